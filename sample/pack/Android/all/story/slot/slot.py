#!/usr/bin/env python3
"""Draws the slot machine of the harbour shop: python3 slot.py OUTDIR

sample/lists/slot_machine.list.py puts the pictures in their places."""
import sys
from pathlib import Path

PICTURES = Path(__file__).resolve().parents[5] / 'pictures'
sys.path[:0] = [str(PICTURES), str(PICTURES / 'capsules')]
from gouge import *  # noqa: E402

import capsules  # noqa: E402


def room():
    light = fill(circle(0, -40, 700), PAPER, 0.1) + fill(circle(0, -40, 560), PAPER, 0.1)
    return svg(2400, 1440, capsules.wall() + light + put(capsules.floor(), 0, 150) + capsules.bunting(), capsules.SCREEN)


def awning():
    stripe = lambda x: f'M{x * .9:.0f},-430h108L{x + 120},-320a60,44 0 0 1 -120,0Z'
    return ''.join(solid(stripe(x), (CORAL, PAPER)[i % 2], shade=(12, 9)) for i, x in enumerate(range(-660, 660, 120)))


def cabinet():
    """Around the middle of the reels, whose windows lie on the dark panel."""
    out = shadow(0, 484, 1400, 34)
    out += ''.join(solid(box(x, 420, 150, 64, 10), mix(BLUE, INK, 0.24)) for x in (-560, 410))
    out += solid(box(590, 40, 86, 120, 14), FOG)
    out += solid(box(-610, -360, 1220, 810, 26), BLUE, 6, (26, 14), 6)
    out += solid(box(-566, -256, 1132, 512, 22), LAMP, 5, (10, 8)) + flat(box(-540, -232, 1080, 464, 12), NIGHT)
    out += flat(round_box(-260, 338, 520, 84, 24), NIGHT) + solid(box(-280, 396, 560, 36, 10), FOG, shade=(8, 8))
    out += ''.join(bit(circle(x, 380, 26), colour) for x, colour in ((-500, PAPER), (-430, SEA), (-360, CORAL)))
    out += solid(box(420, 338, 90, 84, 10), FOG) + stroke('M465,358v44', width=10)
    return svg(1440, 1000, out + awning(), (-720, -460, 1440, 1000))


def bell():
    body = 'M-52,34Q-38,22 -37,-10Q-34,-50 0,-50Q34,-50 37,-10Q38,22 52,34Z'
    return wire(circle(0, -54, 8), LAMP, 4) + bit(circle(0, 46, 13), CORAL) + solid(body, LAMP) + bit(box(-56, 28, 112, 14, 5), EMBER)


def pictures():
    symbols = dict(
        bell=bell(),
        fish=fish(0, 0, 1.5, -20, mix(BLUE, PAPER, 0.45)),
        buoy=lifebuoy(0, 0, 42),
        anchor=anchor(0, -54, 0.6, 0, SLATE),
        lantern=lantern(0, -62, 1.45),
        star=solid(star(0, 4, 62, 30, 5), SEA),
    )
    shade = ''.join(fill(box(0, y, 200, h), INK, 0.16) for y, h in ((0, 26), (0, 60), (380, 60), (414, 26)))
    line = ''.join(put(bit('M0,-24L40,0L0,24Z', CORAL), x, 0, flip=x > 0) for x in (-570, 570))
    return {
        **{name: svg(160, 160, drawing, (-80, -80, 160, 160)) for name, drawing in symbols.items()},
        'room': room(),
        'cabinet': cabinet(),
        'lever': svg(100, 340, wire('M0,0V-250', FOG, 14) + solid(circle(0, -270, 40), CORAL), (-50, -320, 100, 340)),
        'bulb': svg(48, 48, bit(circle(24, 24, 17), '#FFFFFF')),
        'window': svg(200, 440, fill(box(0, 0, 200, 440), PAPER)),
        'shade': svg(200, 440, shade),
        'marks': svg(1160, 64, line, (-580, -32, 1160, 64)),
        'coin': svg(72, 72, put(ICONS['coin_gold'], 4, 4)),
    }


if __name__ == '__main__':
    for name, picture in pictures().items():
        write(sys.argv[1], name, picture)
