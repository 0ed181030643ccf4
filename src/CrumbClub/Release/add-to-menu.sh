#!/bin/sh
# Adds the game to the desktop's menu, with its icon. Run it again when the folder has moved.
here=$(cd "$(dirname "$0")" && pwd) || exit 1
menu=${XDG_DATA_HOME:-$HOME/.local/share}/applications
tab=$(printf '\t')

# The signs that mean something else in a value of the entry, and before that in the quotes of a command.
as_value() { sed -e 's/\\/\\\\/g' -e "s/$tab/\\\\t/g" -e '$!s/$/\\n/' | tr -d '\n'; }
as_argument() { sed -e 's/[\\"$`]/\\&/g' -e 's/%/%%/g' | as_value; }

mkdir -p "$menu" || exit 1
{
  grep -v -e '^Exec=' -e '^Icon=' "$here/club.crumb.game.desktop"
  # Some desktops look for the program itself under its name as it is written here, with "%%", so it is only an argument.
  printf 'Exec=sh -c "exec \\\\"\\\\$0\\\\"" "%s/CrumbClub"\n' "$(printf '%s\n' "$here" | as_argument)"
  printf 'Icon=%s/club.crumb.game.png\n' "$(printf '%s\n' "$here" | as_value)"
} >"$menu/club.crumb.game.desktop"
