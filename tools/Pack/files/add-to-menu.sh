#!/bin/sh
# Puts {name} with its icon among the desktop's programs. An entry holds whole paths: run this again after moving the folder.
set -e
here=$(cd "$(dirname "$0")" && pwd)
menu=${XDG_DATA_HOME:-$HOME/.local/share}/applications

# Each value is read with backslashes as escapes, and the command then once more.
value() { printf %s "$1" | sed 's/\\/\\\\/g'; }
word() { value "$(printf %s "$1" | sed 's/["`$\\]/\\&/g; s/%/%%/g')"; }

mkdir -p "$menu"
cat > "$menu/{name}.desktop" <<END
[Desktop Entry]
Type=Application
Name={name}
Exec="$(word "$here/{name}")"
Icon=$(value "$here/data/icon.png")
StartupWMClass={name}
Categories=Game;LogicGame;
Terminal=false
END
echo "{name} is in the menu. Deleting $menu/{name}.desktop takes it out again."
