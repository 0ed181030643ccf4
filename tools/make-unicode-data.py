#!/usr/bin/env python3
"""Writes the table of character properties that right-to-left text needs.

Reads the Unicode Character Database as Debian's package `unicode-data` installs it:
    tools/make-unicode-data.py /usr/share/unicode > src/UiToolkit/Text/Bidi/UnicodeData.txt
The copyright years in licences/Unicode.txt must include that of the data (version 15.0.0 is from 2022).
"""
import re
import sys
from pathlib import Path

# The letters of Arabic itself are in the second range; those of Persian, Urdu, Kurdish and others in the first.
LETTER_FORMS = (range(0xFB50, 0xFC00), range(0xFE80, 0xFEF5))
LAM_ALEF_ISOLATED, LAM_ALEF_FINAL = 0xFEFB, 0xFEFC


def rows(path):
    for line in path.read_text(encoding="utf-8").splitlines():
        fields = [field.strip() for field in line.split("#")[0].split(";")]
        if len(fields) > 1:
            yield fields


def bidi_classes(source):
    spans = []
    for codes, name in rows(source / "extracted" / "DerivedBidiClass.txt"):
        first, _, last = codes.partition("..")
        first, last = int(first, 16), int(last or first, 16)
        if first <= 0xFFFF and name != "L":
            spans.append([first, min(last, 0xFFFF), name])
    spans.sort()
    merged = []
    for span in spans:
        if merged and merged[-1][1] + 1 == span[0] and merged[-1][2] == span[2]:
            merged[-1][1] = span[1]
        else:
            merged.append(span)
    return merged


def arabic_letters(source):
    letters = {}
    for fields in rows(source / "UnicodeData.txt"):
        code = int(fields[0], 16)
        # What stands for two letters at once doesn't match.
        match = re.fullmatch(r"<(\w+)> (\w{4})", fields[5])
        if match and any(code in forms for forms in LETTER_FORMS):
            form, letter = match.groups()
            letters.setdefault(int(letter, 16), {})[form] = code
    for letter, forms in sorted(letters.items()):
        isolated = forms["isolated"]
        final = forms.get("final", isolated)
        yield letter, isolated, forms.get("initial", isolated), forms.get("medial", final), final
    yield LAM_ALEF_ISOLATED, LAM_ALEF_ISOLATED, LAM_ALEF_ISOLATED, LAM_ALEF_FINAL, LAM_ALEF_FINAL


def main():
    source = Path(sys.argv[1])
    print("# Made by tools/make-unicode-data.py; do not edit.")
    print("# class: first, last, bidirectional class (every other character is L)")
    for first, last, name in bidi_classes(source):
        print(f"class {first:04X} {last:04X} {name}")
    print("# letter: character, isolated, initial, medial and final form")
    for forms in arabic_letters(source):
        print("letter", *(f"{code:04X}" for code in forms))
    print("# bracket: character, its partner, opening (o) or closing (c)")
    for code, partner, kind in rows(source / "BidiBrackets.txt"):
        print("bracket", code, partner, kind)


main()
