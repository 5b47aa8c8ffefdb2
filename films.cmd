@"%~dp0tools\Run\launch.cmd" films %*
