@"%~dp0tools\Run\launch.cmd" play %*
