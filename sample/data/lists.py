#!/usr/bin/env python3
"""Encodes the recorded lists of sample/lists/ as the story library would send them: Lists/NAME.batch."""
import re
import runpy
import struct
import subprocess
import sys
import tempfile
from pathlib import Path

LISTS = Path(__file__).parents[1] / "lists"
SCHEMA = Path(__file__).parents[2] / "schema"
FRAME_START = b"\x10\x01"


def record(name, message):
    name = f"Msg.{name}".encode()
    return struct.pack("<i", len(name)) + name + struct.pack("<i", len(message)) + message


def take_number(data, at):
    number = shift = 0
    while True:
        number |= (data[at] & 127) << shift
        at, shift = at + 1, shift + 7
        if data[at - 1] < 128:
            return number, at


def encode(file, text, kinds):
    """Has protoc read the text as one message with a field for each kind; gives each kind's messages in order."""
    imports = "".join(f'import "{proto.name}";' for proto in SCHEMA.glob("*.proto") if proto.read_bytes())
    fields = "".join(f"repeated .Msg.{kind} {kind} = {number};" for number, kind in enumerate(kinds, 1))
    with tempfile.TemporaryDirectory() as folder:
        Path(folder, "recording.proto").write_text(f'syntax = "proto3";{imports}message Recording {{{fields}}}')
        done = subprocess.run(["protoc", f"-I{folder}", f"-I{SCHEMA}", "--encode=Recording", "recording.proto"],
                              input=text.encode(), capture_output=True)
    if done.returncode != 0:
        mistakes = [line for line in done.stderr.decode().splitlines() if "warning" not in line]
        sys.exit("\n".join(re.sub("^input", str(file), line) for line in mistakes))
    messages = {kind: [] for kind in kinds}
    at = 0
    while at < len(done.stdout):
        tag, at = take_number(done.stdout, at)
        length, at = take_number(done.stdout, at)
        messages[kinds[(tag >> 3) - 1]].append(done.stdout[at:at + length])
        at += length
    return messages


def batch(file, text):
    entries = re.findall(r"^([A-Z]\w*) *\{|^frames (\d+)", text, re.MULTILINE)
    kinds = sorted({kind for kind, _ in entries if kind})
    messages = encode(file, re.sub(r"^frames \d+", "", text, flags=re.MULTILINE), kinds)
    return b"".join(record(kind, messages[kind].pop(0)) if kind else record("FrameInfo", FRAME_START) * int(frames)
                    for kind, frames in entries)


def main(out):
    out.mkdir()
    sys.path.insert(0, str(LISTS))
    for file in sorted(LISTS.iterdir()):
        if file.suffix == ".list":
            text = file.read_text()
        elif file.name.endswith(".list.py"):
            text = "\n".join(runpy.run_path(str(file))["lines"]())
        else:
            continue
        (out / (file.name.partition(".")[0] + ".batch")).write_bytes(batch(file, text))


main(Path(sys.argv[1]) / "Lists")
