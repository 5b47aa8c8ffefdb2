@rem Starts the launcher, which builds everything but itself: a program that runs can't be overwritten.
@echo off
setlocal
set "CALLED_FROM=%CD%"
set DOTNET_NOLOGO=1
set DOTNET_GENERATE_ASPNET_CERTIFICATE=false
cd /d "%~dp0..\.."
if "%~1 %~2"=="play --help" findstr /b /c:"| `./play" README.md & exit /b
set launcher=build\launcher\Run.dll
where /q dotnet || echo The .NET 10 SDK is missing. Please install it, and start again. 1>&2
where /q dotnet || exit /b 1
if not exist build\game echo Getting everything ready. That takes some minutes now, and seconds from then on. 1>&2
set current=
if exist %launcher% dotnet %launcher% is-current && set current=yes
rem Not in brackets: an exit from the middle of a block can lose its status.
if not defined current dotnet build tools\Run -c Release -o build\launcher --nologo -v q 1>&2 || exit /b 1
if not defined current dotnet %launcher% mark-current
dotnet %launcher% %*
exit /b %errorlevel%
