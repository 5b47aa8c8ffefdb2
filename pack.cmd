@"%~dp0tools\Run\launch.cmd" pack %*
