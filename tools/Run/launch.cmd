@rem Starts the launcher, which builds everything but itself: a program that runs can't be overwritten.
@echo off
setlocal
set "CALLED_FROM=%CD%"
set DOTNET_NOLOGO=1
set DOTNET_GENERATE_ASPNET_CERTIFICATE=false
set DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=true
rem A later SDK brings only its own runtime.
set DOTNET_ROLL_FORWARD=Major
cd /d "%~dp0..\.."
if "%~1 %~2"=="play --help" findstr /b /c:"| `./play" README.md & exit /b
set launcher=build\launcher\Run.dll
set status=1
if not exist %launcher% goto build
dotnet %launcher% is-current 2>nul
if %errorlevel%==0 goto run

:build
set sdk=
for /f "delims=." %%v in ('dotnet --list-sdks 2^>nul') do if %%v geq 10 set sdk=yes
if not defined sdk goto missing
if not exist %launcher% echo Getting everything ready. That takes some minutes now, and seconds from then on. 1>&2
dotnet build tools\Run -c Release -o build\launcher --nologo -v q 1>&2
if not %errorlevel%==0 goto end
dotnet %launcher% mark-current

:run
dotnet %launcher% %*
set status=%errorlevel%
goto end

:missing
echo The .NET 10 SDK is missing. Please install it, and start again. 1>&2

:end
if %status%==0 exit /b 0
rem After a double click the console would close on what has gone wrong. Only then does the command that opened it end in " ".
set "ending=%CMDCMDLINE:~-3%"
if "%ending:"=-%"=="- -" pause
exit /b %status%
