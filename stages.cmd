@"%~dp0tools\Run\launch.cmd" stages %*
