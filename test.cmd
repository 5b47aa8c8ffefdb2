@"%~dp0tools\Run\launch.cmd" test %*
