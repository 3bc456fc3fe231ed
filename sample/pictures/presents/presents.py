#!/usr/bin/env python3
"""The 17 presents, in the order of their table. Each is drawn in a box of 64 x 64."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[1]))
from easel import *
from signs import PRESENTS


def thing(outline, colour, over=''):
    return solid(outline, colour, 4, (3, 3), 2, over)


def turned(drawing, degrees):
    return icon(drawing, 32, 32, 64, degrees)


def mug(colour):
    handle = cord('M46,28 Q62,28 58,42 Q55,49 45,48', PAPER, 3)
    return handle + thing('M8,20 H48 V50 Q48,59 38,59 H18 Q8,59 8,50Z', colour, fill(box(0, 32, 64, 8), PAPER))


FISH = flat('M22,42 Q30,33 38,41 L43,37 V47 L38,43 Q30,51 22,42Z', BLUE, 2)
OIL = thing(box(26, 3, 12, 9), WOOD) + thing(
    'M25,11 H39 V20 Q49,23 49,32 V56 Q49,61 44,61 H20 Q15,61 15,56 V32 Q15,23 25,20Z',
    LAMP,
    fill(box(0, 32, 64, 20), PAPER) + FISH,
)
PENCIL = turned(
    thing('M23,42 L32,63 L41,42Z', WHEAT, fill(box(0, 54, 64, 10), INK))
    + thing(box(23, 14, 18, 28), LAMP, stroke('M32,14 V42', dark(LAMP), 2.5))
    + thing('M23,14 V8 Q23,3 28,3 H36 Q41,3 41,8 V14Z', ROSE),
    40,
)
VANE = 'M32,-2 Q50,12 44,30 L38,33 L43,36 Q40,48 32,52 Q20,46 20,30 L26,27 L20,23 Q21,8 32,-2Z'
FEATHER = turned(
    thing(VANE, PAPER, fill(box(0, -4, 64, 18), SLATE)) + stroke('M32,14 V66', width=3),
    38,
)
HOLES = fill(' '.join(circle(x, y, 1.8) for x, y in [*ring(6, 10, 27, 37), (27, 37)]), BROWN)
BISCUIT = thing(star(40, 24, 20, 18, 14), dark(WHEAT, 0.1)) + thing(star(27, 37, 23, 21, 14), WHEAT, HOLES)
LOGBOOK = (
    thing('M12,50 H54 V60 H17 Q12,60 12,55Z', PAPER)
    + thing('M11,10 Q11,4 17,4 H54 V51 H17 Q11,51 11,56Z', SEA, fill(box(0, 0, 19, 64), dark(SEA, 0.4)))
    + flat('M36,13 Q47,28 43,35 Q36,43 29,35 Q25,28 36,13Z', LAMP, 3)
    + flat('M42,52 V63 L46,60 L50,63 V52Z', CORAL, 2.5)
)
TOKEN = stroke('M32,18 Q16,6 26,3 Q44,0 32,18', CORAL, 3) + thing(
    'M24,12 H40 L50,24 V60 H14 V24Z',
    WOOD,
    fill(circle(32, 20, 3), INK) + flat(star(32, 42, 13, 6, 5), LAMP, 2.5),
)
WHELK = thing(
    'M56,6 Q58,18 52,22 Q58,34 48,40 Q46,56 26,58 L7,58 Q4,38 20,24 Q26,12 38,15 Q44,6 56,6Z',
    WHEAT,
    stroke('M38,15 Q48,16 52,22 M22,22 Q42,22 48,40', BROWN, 3)
    + flat('M10,55 Q12,34 26,34 Q38,40 30,51 Q22,56 10,55Z', ROSE, 3),
)
MUGS = icon(mug(CORAL), 44, 24, 42, 10) + put(icon(mug(BLUE), 0, 0, 44, 10), 21, 39, flip=True)
SATCHEL = (
    cord('M14,28 Q14,5 32,5 Q50,5 50,28', BROWN, 3)
    + thing(cut(6, 24, 52, 36, 6), STRAW)
    + thing('M6,28 Q6,22 12,22 H52 Q58,22 58,28 V40 Q32,50 6,40Z', MOSS)
    + flat(box(27, 38, 10, 12), LAMP, 3)
)
WHISTLE = stroke('M46,24 Q62,16 52,7 Q40,3 44,24', CORAL, 3) + thing(
    'M4,24 H42 Q58,24 58,41 Q58,57 42,57 Q26,57 26,38 L4,36Z',
    FOG,
    fill(box(20, 22, 9, 8), INK) + fill(circle(42, 41, 6), dark(FOG, 0.4)),
)
WEATHERCOCK = (
    stroke('M32,38 V62 M10,52 H54', width=4)
    + flat('M52,46 L62,52 L52,58Z M4,46 H10 L15,52 L10,58 H4 L8,52Z', CORAL, 2.5)
    + flat('M40,10 Q38,2 44,4 Q48,0 50,9Z', CORAL, 2.5)
    + thing('M8,10 Q22,4 26,22 H36 Q36,8 45,8 Q51,9 51,13 L58,16 L50,19 Q52,40 32,41 Q16,40 16,26 Q8,24 8,10Z', LAMP)
    + fill(circle(45, 14, 1.8), INK)
)
APPOINTMENT = turned(
    thing(
        'M4,14 H60 V27 Q54,32 60,37 V50 H4 V37 Q10,32 4,27Z',
        PAPER,
        fill('M19,22 h7 v7 h7 v7 h-7 v7 h-7 v-7 h-7 v-7 h7Z', CORAL)
        + stroke('M38,25 q3,-4 6,0 t6,0 M38,33 h12 M38,41 h8', width=2.5),
    ),
    -14,
)

ALL = [
    PRESENTS['Mitten'], OIL, PENCIL, PRESENTS['Tea'], FEATHER, PRESENTS['Clover'], BISCUIT, LOGBOOK, PRESENTS['Rare'],
    TOKEN, PRESENTS['Key'], WHELK, MUGS, SATCHEL, WHISTLE, WEATHERCOCK, APPOINTMENT,
]  # fmt: skip

for number, drawing in enumerate(ALL):
    write(sys.argv[1], f'present_{number}', svg(128, 128, icon(drawing, 64, 64, 114)))
