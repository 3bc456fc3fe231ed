#!/usr/bin/env python3
"""What every story needs: the plates under its words, the cursor, the signs beside people's heads, and the weather.
The plates measure 128 x 128 with their shadow, and the library stretches what lies between their corners."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).resolve().parents[5] / 'pictures'))
from easel import *
from gouge import drop, sparkle
from plates import plate


def square(colour, corner, edge, rule=None):
    return svg(*plate(122, 122 - edge, colour, (corner,), edge, shadow=True, rule=rule))


def sign(drawing):
    return svg(140, 140, cut_out(drawing, 5))


def mark(d, colour, dot):
    return cord(d, colour, 16, 4.5) + flat(circle(*dot, 11), colour, 4.5)


PICTURES = dict(
    sheet=square(PAPER, 18, 6, dark(PAPER, 0.3)),
    name=square(INK, 14, 0, light(INK, 0.45)),
    choice=square(PAPER, 12, 6),
    marked=square(LAMP, 12, 6),
    cursor=svg(40, 48, solid('M6,6 L34,24 L6,42Z', CORAL, 4, (3, 3), 2)),
    alarm=sign(solid('M60,14 L94,18 L76,88 L60,86Z', CORAL, 4.5, (6, 4), 3) + flat(circle(64, 112, 12), CORAL, 4.5)),
    query=sign(mark('M46,46 Q48,22 72,23 Q97,25 95,47 Q93,61 79,68 Q69,73 69,84', LAMP, (68, 117))),
    drop=sign(solid(drop(70, 84, 26), light(BLUE, 0.55), 4.5, (7, 6), 4)),
    note=sign(
        solid('M52,34 L112,20 V92 H102 V44 L62,54 V106 H52Z', SEA, 4.5, None, 2)
        + solid(oval(44, 106, 18, 14), SEA, 4.5, (5, 4), 3)
        + solid(oval(94, 92, 18, 14), SEA, 4.5, (5, 4), 3)
    ),
    rain=svg(24, 96, stroke('M19,6 L5,90', light(BLUE, 0.2), 9) + stroke('M18,6 L4,88', light(FOG, 0.7), 3.5)),
    flake=svg(26, 26, flat(circle(13, 13, 10), mix(PAPER, '#FFFFFF', 0.6), 1.5)),
    spark=svg(64, 64, flat(sparkle(32, 32, 29), LAMP, 2.5) + fill(sparkle(32, 32, 15), PAPER)),
)

for name, picture in PICTURES.items():
    write(sys.argv[1], name, picture)
