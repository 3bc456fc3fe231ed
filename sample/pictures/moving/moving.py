#!/usr/bin/env python3
"""What moving about the board needs: the die's faces, the marks of a square in reach, a token's shadow and the letter
of challenge. python3 moving.py OUTDIR"""
import os
import sys

sys.path.insert(0, os.path.join(os.path.dirname(os.path.abspath(__file__)), '..'))
from easel import *  # noqa: E402
import signs  # noqa: E402

SIGN = (0, 0, 64, 64)


def die_face(number):
    """Clear round its rim: the die's body shows there as the line between two faces."""
    plate = f'<rect x="1" y="1" width="62" height="62" rx="7" fill="{PAPER}"/>'
    return svg(256, 256, plate + signs.turned(signs.pips(number), 0, 1.3 if number == 1 else 1.12), SIGN)


def mark(shape, size):
    """Its tip is the middle of the lower edge."""
    return svg(128, 128, put(put(cut_out(shape, 3), -32, -62), 32, 59.5, size), SIGN)


def pin(colour, size):
    drop = signs.s('M32,62 L13,32 A22,22 0 1 1 51,32Z', colour) + signs.plain(circle(32, 22, 8), PAPER, 3.5)
    return mark(drop, size)


def chosen():
    """On the one square among the pins that would be taken."""
    return mark(signs.s('M20,6 H44 V32 H58 L32,62 L6,32 H20Z', CORAL), 0.92)


def reach_ring():
    rings = fill(circle(70, 70, 69), PAPER) + flat(circle(70, 70, 63), LAMP, 3.6)
    return svg(256, 256, rings + fill(circle(70, 70, 51), light(LAMP, 0.75)), (0, 0, 140, 140))


def rays():
    """Behind the die when it has come to lie."""
    wedges = ''.join(
        put(flat('M-13,-232 L0,-168 L13,-232Z' if i % 2 else 'M-16,-246 L0,-164 L16,-246Z', PAPER if i % 2 else LAMP), 256, 256, 1, i * 30)
        for i in range(12)
    )
    return svg(512, 512, wedges)


def hurry():
    return svg(64, 64, signs.plain('M8,12 L32,32 L8,52Z', LAMP) + signs.plain('M33,12 L57,32 L33,52Z', LAMP))


def seal(x, y, radius):
    return solid(star(x, y, radius, radius * 0.86, 12), CORAL, shade=(5, 5), rim=3) + icon(
        signs.sword(), x, y, radius * 1.25
    )


def envelope():
    folds = stroke('M8,272 L170,130 M432,272 L270,130', width=4) + flat('M8,8 L220,170 L432,8Z', light(WHEAT, 0.5))
    return svg(440, 280, solid(box(8, 8, 424, 264), PAPER) + folds + seal(220, 158, 52))


def letter():
    """Two crossed blades over some hasty lines; the game signs it."""
    sheet = 'M14,20 L180,10 L350,20 L526,10 L518,300 L528,560 L350,570 L180,558 L12,568 L20,300Z'
    creases = stroke('M180,16 V554 M350,24 V564', dark(PAPER, 0.14), 4)
    blades = ''.join(icon(signs.sword(), 270 + side * 22, 150, 220, side * 40) for side in (-1, 1))
    lines = ''.join(
        stroke(f'M80,{y} ' + 'q12,-16 24,0 t24,0 ' * count, INK, 6) for y, count in ((300, 8), (352, 7), (404, 8))
    )
    return svg(540, 580, solid(sheet, PAPER, over=creases) + blades + lines + seal(440, 486, 46))


if __name__ == '__main__':
    pictures = {f'die_{number}': die_face(number) for number in signs.PIPS} | dict(
        pin=pin(LAMP, 0.66),
        pin_goal=pin(CORAL, 0.86),
        chosen=chosen(),
        reach_ring=reach_ring(),
        shadow=svg(128, 128, fill(circle(64, 64, 62), INK, 0.26)),
        rays=rays(),
        hurry=hurry(),
        envelope=envelope(),
        letter=letter(),
    )
    for name, picture in pictures.items():
        write(sys.argv[1], name, picture)
