#!/bin/sh
# Adds the game to the desktop's menu, with its icon. Run it again when the folder has moved.
here=$(cd "$(dirname "$0")" && pwd) || exit 1
menu=${XDG_DATA_HOME:-$HOME/.local/share}/applications
mkdir -p "$menu" || exit 1
{
  grep -v -e '^Exec=' -e '^Icon=' "$here/club.crumb.game.desktop"
  printf 'Exec="%s/CrumbClub"\nIcon=%s/club.crumb.game.png\n' "$here" "$here"
} >"$menu/club.crumb.game.desktop"
