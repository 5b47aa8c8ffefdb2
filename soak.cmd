@"%~dp0tools\Run\launch.cmd" soak %*
