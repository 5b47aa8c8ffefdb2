@rem Starts the launcher, which builds everything but itself: a program that runs can't be overwritten.
@echo off
setlocal
set "CALLED_FROM=%CD%"
set DOTNET_NOLOGO=1
set DOTNET_GENERATE_ASPNET_CERTIFICATE=false
set DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=true
cd /d "%~dp0..\.."
if "%~1 %~2"=="play --help" findstr /b /c:"| `./play" README.md & exit /b
set launcher=build\launcher\Run.dll
set status=1
where /q dotnet || echo The .NET 10 SDK is missing. Please install it, and start again. 1>&2
where /q dotnet || goto end
if not exist %launcher% echo Getting everything ready. That takes some minutes now, and seconds from then on. 1>&2
set current=
if exist %launcher% dotnet %launcher% is-current && set current=yes
if not defined current dotnet build tools\Run -c Release -o build\launcher --nologo -v q 1>&2 || goto end
if not defined current dotnet %launcher% mark-current
dotnet %launcher% %*
set status=%errorlevel%

:end
if %status%==0 exit /b 0
rem After a double click the console would close on what has gone wrong. Only then does the command that opened it end in " ".
set "ending=%CMDCMDLINE:~-3%"
if "%ending:"=-%"=="- -" pause
exit /b %status%
