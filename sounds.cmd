@"%~dp0tools\Run\launch.cmd" sounds %*
