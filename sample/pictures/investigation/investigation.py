#!/usr/bin/env python3
"""The signs of the investigation view."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).resolve().parents[1]))
from easel import *  # noqa: E402
from gouge import *  # noqa: E402

GLASS_ON_A_STICK = wire('M40,40 L55,55', BROWN, 7) + flat(circle(27, 27, 20), LAMP, 4) + flat(circle(27, 27, 13), ICE, 3)
PERSON = flat('M10,58 Q10,34 32,34 Q54,34 54,58Z', SEA, 4) + flat(circle(32, 21, 14), WHEAT, 4)
CRATE = flat(box(9, 11, 46, 44), GINGER, 4) + stroke('M9,21 H55 M9,45 H55 M16,45 L48,21', width=3.5)
TICKS = 'M0,-46 V-18 M0,46 V18 M-46,0 H-18 M46,0 H18'

for name, drawing in dict(glass=GLASS_ON_A_STICK, person=PERSON, thing=CRATE).items():
    write(sys.argv[1], name, svg(64, 64, drawing))
write(sys.argv[1], 'glint', svg(64, 64, flat(sparkle(32, 32, 29), PAPER, 3)))
write(sys.argv[1], 'sights', svg(112, 112, cord(circle(0, 0, 32) + TICKS, PAPER, 5), (-56, -56, 112, 112)))
write(sys.argv[1], 'thread', svg(32, 32, fill(box(0, 10, 32, 12), INK) + fill(box(0, 13, 32, 6), LAMP)))
scope = stroke(circle(0, 0, 420), INK, 360).replace('/>', ' opacity="0.55"/>') + cord(circle(0, 0, 244), LAMP, 12, 5)
write(sys.argv[1], 'scope', svg(520, 520, scope, (-260, -260, 520, 520)))
