#!/usr/bin/env python3
"""How much the squares give. Each kind has four rows, for the rarities N, R, S and U of the trainee's card."""
import pathlib
import sys

LEVELS = (1, 3), (1, 4), (2, 5), (2, 6)  # on Level_1; the upper bound is left out; each further kind adds half a level
FRAGMENTS = 1, 1.5, 2, 3
EVENTS = 1, 1.2, 1.5, 2
FRIENDS = 0.5, 0.6, 0.8, 1
KINDS = [f"Level_{n}" for n in range(1, 6)] + ["Ability", "AbilityDouble", "Event_1", "Friend_1"]

rows = [
    "id:i,MasuType:masu,-,-,min:i,max:i,fragments:f,events:f,friends:f,"
    "friend_reaction:b,down_values:i,down_amount:i,special_event:b,special_factor:i"
]
for kind in KINDS:
    halves = int(kind[-1]) - 1 if kind.startswith("Level") else 0
    twice = 2 if kind == "AbilityDouble" else 1
    for (least, most), fragments, events, friends in zip(LEVELS, FRAGMENTS, EVENTS, FRIENDS, strict=True):
        values = f"{least + halves // 2},{most + (halves + 1) // 2},{fragments * twice:g},{events},{friends}"
        rows.append(f"{len(rows)},{kind},,,{values},False,0,0,False,0")
pathlib.Path(sys.argv[1], "values.csv").write_text("\n".join(rows) + "\n")
