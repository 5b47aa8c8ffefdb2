@setlocal & cd /d "%~dp0" && dotnet run -c Release --project tools/Run -- bench %*
