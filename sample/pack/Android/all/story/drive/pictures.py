#!/usr/bin/env python3
"""Draws the driving game: python3 pictures.py OUTDIR

What stands beside the road are the board's cut-outs, each with its foot on the lower edge."""
import pathlib
import sys

SAMPLE = pathlib.Path(__file__).resolve().parents[5]
sys.path[:0] = [str(SAMPLE), str(SAMPLE / 'pictures')]
from diorama import drawings as cut_outs  # noqa: E402
from diorama.drawings import *  # noqa: E402
from ostwick import HORIZON, HOURS, islands, sky, waves  # noqa: E402
from plates import plate  # noqa: E402

DUSK = HOURS['title']
SAND = mix(PAPER, WOOD, 0.35)


def standing(drawing, width, height, below=3, sharpness=4):
    return svg(width * sharpness, height * sharpness, drawing, (-width / 2, below - height, width, height))


def evening():
    water = fill(box(-1200, HORIZON, 2400, 650), SEA) + dotted(box(-1200, HORIZON, 2400, 90), light(SEA, 0.35))
    return svg(2400, 1120, sky(DUSK) + islands(DUSK) + water + waves(DUSK), (-1200, HORIZON - 470, 2400, 1120))


def lane():
    """Seen from above; it is driven from the bottom up."""
    ruts = ''.join(fill(box(x, 0, 26, 256), dark(SAND, 0.07)) for x in (40, 190))
    pebbles = ''.join(fill(oval(x, y, 4, 3), dark(SAND, 0.2)) for x, y in at('22,30 100,70 150,170 232,110 78,214 172,22'))
    kerbs = ''.join(fill(box(x, y, 9, 64), CORAL if y % 128 else PAPER) for x in (0, 247) for y in range(0, 256, 64))
    return svg(256, 256, fill(box(0, 0, 256, 256), SAND) + ruts + pebbles + kerbs)


def planks():
    boards = (fill(box(0, y, 256, 29), WOOD if y % 64 else light(WOOD, 0.2)) for y in range(0, 256, 32))
    return svg(256, 256, fill(box(0, 0, 256, 256), dark(WOOD, 0.5)) + ''.join(boards))


def line(colour):
    return svg(16, 128, fill(box(0, 0, 16, 128), colour, 0.01) + fill(box(1, 8, 14, 44) + box(1, 72, 14, 44), colour))


def railing(colour, posts_end):
    """One stretch from the side, 16 x 4 units; the road lies at three eighths of its height."""
    posts = ''.join(flat(box(x - 8, 18, 16, posts_end - 18), colour, 5) for x in range(64, 1024, 128))
    return svg(1024, 256, flat(box(-9, 30, 1042, 12), colour, 5) + flat(box(-9, 62, 1042, 12), colour, 5) + posts)


def pot():
    belly = solid('M10,26 H54 Q62,56 44,58 H20 Q2,56 10,26Z', CORAL, 4, (5, 4), 3)
    return belly + flat('M6,26 Q32,6 58,26Z', PAPER, 4) + flat(circle(32, 12, 5), LAMP, 3)


def way():
    dots = ''.join(fill(circle(x, 66, 4), FOG) for x in range(40, 620, 24))
    band = flat(cut(14, 48, 650, 36, 10), INK, 4)
    return svg(700, 110, band + dots + put(cut_out(cut_outs.lighthouse(lit=True), 8), 660, 102, 0.42))


def arrow(side):
    return svg(160, 160, solid(circle(80, 80, 72), PAPER) + put(solid('M-18,-36 L36,0 L-18,36Z', CORAL, 5, (5, 4), 3), 80, 80, flip=side < 0))


def result():
    width, height, face = plate(594, 208, PAPER, (18,), 6, shadow=True, rule=dark(PAPER, 0.3))
    return svg(width, height, face + ''.join(fill(star(127 + 170 * i, 106, 72, 34, 5), dark(PAPER, 0.14)) for i in range(3)))


def cell():
    corners = 'M0,-1 L1,-.5 V.5 L0,1 L-1,.5 V-.5Z'
    return svg(128, 128, fill(box(-1, -1, 2, 2), NIGHT) + put(stroke(corners, mix(NIGHT, SEA, 0.6), 0.05), 0, 0, 0.84), (-1, -1, 2, 2))


PICTURES = dict(
    sky=evening(),
    lane=lane(),
    planks=planks(),
    line=line(PAPER),
    line_lit=line(LAMP),
    fence=railing(PAPER, 110),
    railing=railing(CORAL, 270),
    pine=standing(pine(), 88, 132),
    rowan=standing(rowan(), 96, 120),
    bush=standing(bush(), 76, 46),
    lamp=standing(lamp_post(), 36, 94),
    haystack=standing(haystack(), 64, 64),
    sheep=standing(cut_out(sheep(), 2), 66, 55, 6, 6),
    boat=standing(boat(), 140, 140, 13, 3),
    buoy=standing(buoy(), 68, 78, 12, 2),
    stack=standing(stack(), 68, 106, 7, 3),
    lighthouse=standing(lighthouse(lit=True), 88, 234, 10),
    coin=svg(192, 192, ICONS['coin_gold'], (0, 0, 64, 64)),
    steam=svg(96, 96, fill(lobed(48, 48, 34, 30, 6), PAPER)),
    shadow=svg(128, 128, fill(cut(26, 8, 76, 112, 16), INK, 0.25)),
    cell=cell(),
    pot=svg(96, 96, cut_out(pot(), 3), (-4, -2, 72, 72)),
    way=way(),
    purse=svg(*plate(234, 104, PAPER, (14,), 6, shadow=True)),
    disc=svg(260, 260, solid(circle(130, 130, 122), LAMP, 6) + flat(circle(130, 130, 98), PAPER)),
    left=arrow(-1),
    right=arrow(1),
    result=result(),
    star=svg(160, 160, solid(star(80, 84, 72, 34, 5), LAMP, 5, (8, 6))),
)

for name, picture in PICTURES.items():
    write(sys.argv[1], name, picture)
