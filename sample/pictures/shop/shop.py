#!/usr/bin/env python3
"""The shops with their five keepers, the table of the duel, and the signs of two traps. python3 shop.py OUTDIR"""
import os
import sys

sys.dont_write_bytecode = True
sys.path.insert(0, os.path.join(os.path.dirname(os.path.abspath(__file__)), '..'))
from easel import *  # noqa: E402

from signs import ARMOUR, CARDS, EXTRAS, PRESENTS, SPECIAL, WEAPONS, bottle, plain, s, shield, sword, turned  # noqa: E402

WALL = dark(BROWN, 0.25)
POSES = dict(
    calm=dict(mood='plain'), glad=dict(mood='glad', arms='up'), cross=dict(mood='angry'), sad=dict(mood='sad', arms='sad')
)
# The ink of the awning, and what hangs on the wall: upper left, lower left, upper right, lower right.
SHOPS = dict(
    Tessun=(SEA, (WEAPONS['Stick'], ICONS['lamp'], ARMOUR['Shirt'], EXTRAS['Socks'])),
    Varlo=(CORAL, (WEAPONS['Oar'], EXTRAS['Compass'], ARMOUR['Oilskin'], EXTRAS['Boots'])),
    Lumfy=(ROSE, (CARDS['Soup'], PRESENTS['Tea'], ARMOUR['Jersey'], PRESENTS['Mitten'])),
    Crodel=(SLATE, (WEAPONS['Mallet'], shield(), WEAPONS['Harpoon'], WEAPONS['Cutlass'])),
    Zinnik=(PLUM, (bottle(LEAF), bottle(CORAL), SPECIAL['Fog horn'], bottle(BLUE))),
)


def wall():
    """One plank; it is repeated."""
    return svg(96, 256, fill(box(-2, -2, 100, 260), WALL) + fill(box(46, -2, 4, 260), dark(WALL, 0.4)))


def lamplight():
    discs = fill(circle(560, 560, 560), GINGER, 0.2) + fill(circle(560, 560, 330), GINGER, 0.3)
    return svg(560, 560, discs, (0, 0, 1120, 1120))


def counter():
    """A slice of it, which is stretched across."""
    boards = ' '.join(f'M-20,{y} H84' for y in range(114, 520, 70))
    front = solid(box(-40, 34, 144, 520), GINGER, shade=(0, 0), over=stroke(boards, BROWN, 4))
    return svg(64, 520, front + solid(box(-40, 4, 144, 44), WOOD, shade=(0, 9)))


def awning(ink):
    """Two of its flaps; they are repeated."""
    flaps = ((-120, PAPER), (240, ink), (0, ink), (120, PAPER))
    return svg(240, 112, ''.join(solid(f'M{x},-20 h120 V60 a60,46 0 0 1 -120,0Z', c, shade=(0, 10)) for x, c in flaps))


def wall_things(things):
    out = ''
    for thing, (x, y) in zip(things, at('90,100 90,290 670,100 670,290')):
        out += stroke(f'M{x},{y - 84} v40', WHEAT, 4) + flat(circle(x, y - 84, 7), SLATE, 4)
        out += icon(people.bolder(thing, 0.55), x, y, 136)
    return svg(760, 380, out)


def keeper(name, pose):
    """From the hat down to the counter."""
    return svg(520, 470, cut_out(people.pawn(WHO[name], **pose), 6), (-260, -515, 520, 470))


def tray():
    felt = 'M50,34 H1030 L1046,50 V630 L1030,646 H50 L34,630 V50Z'
    return svg(
        1090,
        690,
        solid('M30,4 H1050 L1076,30 V650 L1050,676 H30 L4,650 V30Z', WOOD)
        + flat(felt, SEA)
        + dotted(felt, light(SEA, 0.1), 1.5)
        + stroke('M540,70 V250 M540,430 V610', light(SEA, 0.3), 5)
        + solid(star(540, 340, 70, 50, 10), LAMP, shade=(5, 5))
        + icon(turned(sword(), 42) + turned(sword(), -42), 540, 340, 76),
    )


def stone():
    return s('M5,50 L10,26 L26,11 L47,15 L59,34 L56,53 L30,58Z', FOG, stroke('M26,11 L30,30 L22,38 M30,30 L44,36', width=3))


def empty_bowl():
    bowl = s('M4,30 H60 Q58,52 44,55 V60 H20 V55 Q6,52 4,30Z', SLATE) + plain(oval(32, 30, 28, 8), PAPER)
    return bowl + stroke('M14,12 H44 M22,5 V19 M30,5 V19 M38,7 V17 M14,12 L6,6 M14,12 L6,18', width=3.5) + plain('M44,4 L58,12 L44,20Z', PAPER, 3)


def pictures():
    yield from (('wall', wall()), ('lamplight', lamplight()), ('counter', counter()), ('tray', tray()))
    for name, (ink, things) in SHOPS.items():
        yield f'{name.lower()}_awning', awning(ink)
        yield f'{name.lower()}_things', wall_things(things)
        for pose_name, pose in POSES.items():
            yield f'{name.lower()}_{pose_name}', keeper(name, pose)
    for name, sign in (('trap_stone', stone()), ('trap_hunger', empty_bowl())):
        yield name, svg(128, 128, icon(sign, 64, 64, 116))


if __name__ == '__main__':
    for name, picture in pictures():
        write(sys.argv[1], name, picture)
