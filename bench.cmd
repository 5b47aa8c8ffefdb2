@"%~dp0tools\Run\launch.cmd" bench %*
