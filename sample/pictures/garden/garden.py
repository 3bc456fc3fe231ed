#!/usr/bin/env python3
"""Mirel's garden: the morning behind its fence, the gardener, and what grows in her bed."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[1]))
from gouge import *

BACKDROP = LEFT, TOP, WIDTH, HEIGHT = -1200, -720, 2400, 1440
PETALS = dict(red=CORAL, white=PAPER, yellow=LAMP, pink=ROSE, blue=ICE)


def morning():
    sun = folk.rings(-630, 60, (PAPER, mix(PAPER, LAMP, 0.2), mix(PAPER, LAMP, 0.45)), 160)
    gulls = ''.join(
        fill(blob('-40,-6! -18,-16 0,0! 18,-18 42,-10! 18,-8 0,10! -18,-6', 1, x, y, size), SLATE)
        for x, y, size in at('-300,-350,1 -220,-420,0.6 200,-620,0.8')
    )
    return fill(box(*BACKDROP), mix(PAPER, FOG, 0.3)) + sun + gulls + fill(box(LEFT, 20, WIDTH, 240), SEA)


def lawn():
    fence = ''.join(bit(poly('0,170 0,20 18,-4 36,20 36,170', x=x), PAPER) for x in range(LEFT + 11, -140, 58))
    grass = mass('M-1260,150H-1200C-1000,150 -800,106 -600,106S400,150 1200,150H1260V780H-1260Z', MOSS)
    soil = fill(round_box(-1000, 334, 820, 214, 60), mix(MOSS, BROWN, 0.55))
    plinth = mass(box(-480, 180, 220, 120, 8), FOG, stroke('M-480,214H-260', SLATE, 4))
    return fence + grass + soil + shadow(-770, 300, 220) + plinth


def plant(drawing):
    return svg(60, 84, drawing, (-30, -80, 60, 84))


def shoot():
    leaves = ''.join(flat(blob('0,-14! 6,-28 19,-28! 14,-15', side), LEAF, 3) for side in BOTH)
    return plant(stroke('M0,0v-16', INK, 4) + leaves)


PICTURES = {
    'backdrop': svg(WIDTH, HEIGHT, morning() + lawn(), BACKDROP),
    'mirel': svg(404, 619, folk.figure(folk.MIREL, 'glad'), (-180, -710, 470, 720)),
    'shoot': shoot(),
    'row': svg(56, 56, flat(box(2, 2, 52, 52, 9), '#FFFFFF', 4)),
}
for name, colour in PETALS.items():
    PICTURES[f'flower_{name}'] = plant(wire('M0,-2v-44', LEAF, 2) + flower(0, -52, colour, 13))

for name, picture in PICTURES.items():
    write(sys.argv[1], name, picture)
