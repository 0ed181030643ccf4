#!/usr/bin/env python3
"""Draws the program's icons for the three desktops from the game's art.

Needs `rsvg-convert` from Debian's package `librsvg2-bin`:
    tools/make-icons.py
"""
import struct
import subprocess
from pathlib import Path

ROOT = Path(__file__).parent.parent
DRAWING = ROOT / "content/art/foods/cupcake_icon.svg"
RELEASE = ROOT / "src/CrumbClub/Release"

WINDOWS_SIZES = (16, 24, 32, 48, 256)
# The pixels behind each of Apple's names; some are the double sizes of sharp screens.
MAC_SIZES = {b"ic11": 32, b"ic12": 64, b"ic07": 128, b"ic08": 256}


def png(size):
    return subprocess.run(["rsvg-convert", "-w", str(size), "-h", str(size), DRAWING], check=True, capture_output=True).stdout


def windows():
    pictures = [(size, png(size)) for size in WINDOWS_SIZES]
    entries, offset = b"", 6 + 16 * len(pictures)
    for size, picture in pictures:
        entries += struct.pack("<BBBBHHII", size % 256, size % 256, 0, 0, 1, 32, len(picture), offset)
        offset += len(picture)
    return struct.pack("<HHH", 0, 1, len(pictures)) + entries + b"".join(picture for _, picture in pictures)


def mac():
    chunks = b""
    for name, size in MAC_SIZES.items():
        picture = png(size)
        chunks += name + struct.pack(">I", 8 + len(picture)) + picture
    return b"icns" + struct.pack(">I", 8 + len(chunks)) + chunks


(RELEASE / "club.crumb.game.ico").write_bytes(windows())
(RELEASE / "club.crumb.game.icns").write_bytes(mac())
(RELEASE / "club.crumb.game.png").write_bytes(png(256))
