#!/usr/bin/env python3
"""The grids of the boards: for each row of blocks what they are, X where there is none."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[2]))
import boards

for name, blocks in boards.boards().items():
    width = 1 - min(block.x for block in blocks)
    rows = {}
    for block in blocks:
        row = rows.setdefault(block.z, ["X"] * width)
        row[-block.x] = f"{block.kind}|{block.name}" if block.name else block.kind
    lines = [",".join(f"x{column}:masu" for column in range(width))] + [",".join(rows[z]) for z in sorted(rows)]
    pathlib.Path(sys.argv[1], name + ".csv").write_text("\n".join(lines) + "\n")
