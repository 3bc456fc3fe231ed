#!/usr/bin/env python3
"""The lists of records that the debug menu reads: the menu of all tools from debug_menu.txt, and chapters to jump to."""
import pathlib
import struct
import sys

CHAPTERS = "Prologue", "Chapter 1", "Chapter 2"
NAME, ACTION, SHORTCUT = 1, 2, 4  # numbers of fields


def field(number, text):
    data = text.strip().encode()
    if len(data) > 127:
        raise ValueError(f"too long for a label: {text}")
    return bytes((number << 3 | 2, len(data))) + data if data else b""


def write_list(kind, records):
    path = pathlib.Path(sys.argv[1]) / f"static/all/master/debug_{kind}.pb"
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_bytes(b"C\0" + b"".join(struct.pack("<I", len(record)) + record for record in records))


lines = (pathlib.Path(__file__).resolve().parents[1] / "debug_menu.txt").read_text(encoding="utf-8").splitlines()
entries = [line.split("|") for line in lines if line.strip() and not line.startswith("#")]
write_list("DebugMenuInfo", [b"".join(map(field, (NAME, ACTION, SHORTCUT), entry)) for entry in entries])
write_list("SpRemoteDebug", [field(NAME, chapter) for chapter in CHAPTERS])
