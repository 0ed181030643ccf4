#!/usr/bin/env python3
"""Turns tables of languages into the catalogue the game embeds.

usage: make_language_catalogue.py TABLES > src/Localisation/Languages/languages.json

TABLES is a text with one pipe table each for general fields, units of durations, long months and short
months (in this order for the months). Rows start with the language's key; texts stand in double quotes.
"""
import json
import re
import sys

WORDS = {"none": None, "true": True, "false": False, "empty": "", "one space": " "}


def cells(line):
    return [cell.strip(" ") for cell in line.strip("\n |").split("|")]


def value(cell):
    cell = cell.strip("`")
    return WORDS[cell] if cell in WORDS else cell.strip('"')


def tables(lines):
    """Yields the column names and rows of every table whose first column is the key."""
    table = []
    for line in [*lines, ""]:
        if line.startswith("|"):
            table.append(cells(line))
        elif table:
            if table[0][0] == "Key" and table[2][0].startswith('"'):
                yield [name.replace("`", "") for name in table[0]], table[2:]
            table = []


def camel(name):
    return "am" if name == "AM" else "pm" if name == "PM" else name[0].lower() + name[1:]


def main(path):
    languages = {}
    months = iter(["longMonths", "shortMonths"])
    with open(path, encoding="utf-8") as file:
        for columns, rows in tables(file):
            month_field = next(months) if columns[1] == "1" else None
            for key, *row in rows:
                language = languages.setdefault(value(key), {"title": "", "dateFormat": {"longMonths": None, "shortMonths": None}})
                if month_field:
                    language["dateFormat"][month_field] = [value(cell) for cell in row]
                    continue
                for column, cell in zip(columns[1:], row, strict=True):
                    unit = re.fullmatch(r"(Long|Short) (\w+)", column)
                    if unit:
                        language.setdefault("timeSpanFormat" + unit[1], {})[camel(unit[2])] = value(cell)
                    elif column in ("DateFormat", "TimeFormat", "Is24Hour", "AM", "PM", "UseMonthNames"):
                        language["dateFormat"][camel(column)] = value(cell)
                    else:
                        language[camel(column)] = value(cell)
    print("{")
    print(",\n".join(f"  {json.dumps(key)}: {json.dumps(language, ensure_ascii=False)}" for key, language in languages.items()))
    print("}")


if __name__ == "__main__":
    if len(sys.argv) != 2:
        sys.exit(__doc__)
    main(sys.argv[1])
