#!/usr/bin/env python3
"""The card cabinet from close by: its case and awning, the backs of its places, and the marks on them."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[1]))
from gouge import *
from plates import cut, plate

WIDTH, HEIGHT = 1040, 900
SHELVES = (336, 578, 820)  # their upper edges
INCLINATIONS = dict(sports=CORAL, intelligence=SEA, variety=BLUE)


def awning():
    stripes, top, hem = 11, (WIDTH - 120) / 11, (WIDTH - 16) / 11
    outline = f'M60,6H{WIDTH - 60}L{WIDTH - 8},72' + f'a{hem / 2},26 0 0 1 {-hem},0' * stripes + 'Z'
    red = ''.join(f'M{60 + i * top},6h{top}L{8 + (i + 1) * hem},72v40h{-hem}v-40Z' for i in range(0, stripes, 2))
    return mass(outline, PAPER, fill(red, CORAL), 8)


def controls():
    """Lamps, a slot that never wanted a coin, and the hatch with a card in it."""
    lamps = ''.join(bit(circle(946, 170 + i * 62, 20), colour) for i, colour in enumerate((PAPER, GLASS, LAMP)))
    slot = bit(box(908, 370, 76, 84, 8), FOG) + stroke('M946,388v48', width=9)
    card = put(bit(box(-26, -36, 52, 72, 6), LAMP, fill(drop(0, 4, 12), CORAL)), 944, 770, 1, 10)
    return lamps + slot + icon_of_shop() + flat(box(904, 690, 84, 130, 10), NIGHT) + card


def icon_of_shop():
    return bit(circle(946, 570, 40), PAPER) + put(ICONS['shop'], 918, 542, 0.88)


def case():
    feet = ''.join(bit(box(x, HEIGHT - 40, 90, 34), IRON) for x in (70, WIDTH - 160))
    window = box(58, 96, 826, 750, 10)
    boards = ''.join(wire(f'M50,{y + 8}H890', WOOD, 14) for y in SHELVES)
    inner = solid(window, MIST, 5, None, 0, dotted(window, FOG) + boards)
    return svg(WIDTH, HEIGHT, feet + mass(box(28, 50, 984, 824, 18), BLUE, depth=18) + inner + controls() + awning())


def card_ground(colour, frame, rays=''):
    """A keepsake stands on it, or its silhouette."""
    face = box(10, 10, 124, 182, 7)
    field = fill(face, colour) + dotted(face, mix(colour, PAPER, 0.4), 0.7) + inside(face, rays)
    return svg(144, 202, flat(box(3, 3, 138, 196, 12), frame) + field)


def tick():
    return svg(56, 56, flat(circle(28, 28, 24), LAMP, 4) + stroke('M16,28l9,10l16,-20', INK, 6))


PICTURES = {
    'case': case(),
    'picked': tick(),
    'tab_off': svg(64, 64, fill(cut(0, 8, 64, 46, 12, low=0), PAPER) + fill(cut(4, 12, 56, 38, 10, low=0), INK)),
    'place': svg(*plate(56, 56, MIST, (10,))),
    'place_lit': svg(*plate(56, 56, LAMP, (10,))),
}
for name, colour in INCLINATIONS.items():
    PICTURES[f'back_{name}'] = card_ground(mix(colour, PAPER, 0.55), PAPER)
    PICTURES[f'back_rare_{name}'] = card_ground(LAMP, mix(LAMP, colour, 0.25), fill(rays(72, 101, 130, 16), GLOW))

for name, picture in PICTURES.items():
    write(sys.argv[1], name, picture)
