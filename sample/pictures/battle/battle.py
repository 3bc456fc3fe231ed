#!/usr/bin/env python3
"""Draws the furniture of a battle's screen and its cut-ins: python3 battle.py OUTDIR"""
import os
import random
import sys

sys.dont_write_bytecode = True
sys.path.insert(0, os.path.join(os.path.dirname(os.path.abspath(__file__)), '..'))
from gouge import *  # noqa: E402

from easel import icon  # noqa: E402
from finds import SPECIAL_WEAPONS  # noqa: E402
from marks import COMMANDS, INCLINATIONS, STATUSES, inclination  # noqa: E402

WHITE = '#FFFFFF'
AWAKENING_WORDS = dict(jp=('いま、', '覚醒！'), us=('WIDE', 'AWAKE'), zh=('此刻', '覺醒！'))


# --- plates and marks ------------------------------------------------------------------------------------------------


def member_ground():
    """Behind the portrait. It is light, to be tinted."""
    field = 'M18,2H196V186H18L2,170V18Z'
    return fill(field, '#E4E4E4') + dotted(field, WHITE) + stroke(field, width=5)


def member_plate():
    """In front of the portrait: the sheet with the numbers, the track of the gauge, and the lower edge."""
    sheet = 'M188,4H444L460,20V172L444,188H161Z'
    edge = fill('M2,171L20,186H444L462,170V178L444,196H20L2,178Z', INK)
    track = flat(box(218, 156, 226, 18, 4), NIGHT, 4) + flat(star(197, 165, 16, 10, 10), FOG, 3)
    return edge + solid(sheet, PAPER, 5, (4, 4), 3) + track


def corners():
    corner = lambda a, b: f'M{80 + a * 69},{80 + b * 15}v{b * 36}l{-a * 18},{b * 18}h{-a * 36}'
    frame = ''.join(corner(a, b) for a in BOTH for b in BOTH)
    return stroke(frame, INK, 24) + stroke(frame, LAMP, 12)


def streak():
    """The path of a blow, from left to right."""
    sweep = lambda r: tube(f'4,30,1 220,86,{r * .5} 440,90,{r} 610,34,{r * .9}')
    return flat(sweep(22), LAMP, 4) + fill(sweep(12) + tube('260,128,1 460,128,5 600,84,1'), PAPER)


def puff():
    return vapour(billow('-70,10 -44,-40 20,-52 70,-10 40,40 -30,44'), MIST, curl(0, -4, 24, 1, FOG, 5))


# --- cut-ins ---------------------------------------------------------------------------------------------------------


def fog_edge():
    """The front of a bank of fog that comes from the left."""
    front = ' '.join(f'{300 - 70 * (i % 2)},{y}' for i, y in enumerate(range(-100, 1800, 200)))
    curls = ''.join(curl(x, y, 46, 1, FOG, 8) for x, y in at('170,230 190,640 150,980 190,1400'))
    return flat(billow(front + '! -400,1800! -400,-100!'), MIST, 7) + curls


def lanterns(count):
    return ''.join(lantern(280 + 108 * (i - (count - 1) / 2), 4, 1.4) for i in range(count))


def speed_lines():
    dice = random.Random(1)
    lines = (nick(dice.randint(0, 1300), dice.randint(10, 300), dice.randint(150, 350), 6) for _ in range(30))
    return fill(''.join(lines), PAPER)


def word(text, colour, rim=0):
    outline = f' stroke="{colour}" stroke-width="{rim}"' if rim else ''
    face = 'font-family="Noto Sans CJK JP" font-weight="bold" font-size="216" text-anchor="middle"'
    return svg(900, 300, f'<text x="450" y="230" {face} fill="{colour}"{outline}>{text}</text>')


def special_weapon(drawing):
    glow = fill(star(0, 0, 316, 236, 14), LAMP) + fill(circle(0, 0, 226), mix(PAPER, LAMP, 0.15))
    return svg(640, 640, glow + drawing, (-320, -320, 640, 640))


def pictures():
    for name, drawing in STATUSES.items():
        yield f'status_{name}', svg(80, 80, drawing, (0, 0, 64, 64))
    for name, drawing in (COMMANDS | {kind: inclination(kind) for kind in INCLINATIONS}).items():
        yield name, svg(96, 96, icon(drawing, 48, 48, 90))

    yield 'dark', svg(48, 48, fill(box(0, 0, 48, 48, 14), INK))
    rule = stroke(box(9, 9, 46, 46, 11), mix(NIGHT, LAMP, 0.7), 2)
    yield 'band', svg(64, 64, flat(box(3, 3, 58, 58, 14), NIGHT) + rule)
    yield 'on', svg(32, 32, fill(box(0, 0, 32, 32, 8), LAMP))
    yield 'off', svg(32, 32, fill(box(0, 0, 32, 32, 8), IRON))
    yield 'flash', svg(48, 48, fill(box(0, 0, 48, 48, 12), WHITE))
    yield 'border', svg(72, 72, flat(box(2, 2, 68, 68, 22), LAMP, 4))
    yield 'awake_rim', svg(64, 64, stroke(box(6, 6, 52, 52, 13), CORAL, 11))
    yield 'member_ground', svg(196, 188, member_ground())
    yield 'member_plate', svg(464, 198, member_plate())
    yield 'corners', svg(160, 160, corners())
    yield 'arrow', svg(72, 52, solid('M6,5H66L36,46Z', LAMP, 5, (5, 4), 3))
    yield 'shadow', svg(288, 52, fill(oval(144, 26, 142, 24), INK, 0.26))
    yield 'streak', svg(640, 150, streak())
    yield 'puff', svg(320, 240, puff(), (-106, -84, 212, 159))

    yield 'fog_edge', svg(420, 1600, fog_edge())
    yield 'fog_mass', svg(8, 8, fill(box(0, 0, 8, 8), MIST))
    for count in range(1, 6):
        yield f'wave_{count}', svg(560, 130, lanterns(count))
    yield 'wave_glow', svg(420, 420, fill(star(210, 210, 170, 110, 14), GLOW) + fill(circle(210, 210, 96), PAPER))
    yield 'nobody', svg(8, 8, '')
    yield 'speed_lines', svg(1650, 310, speed_lines())
    for kind, colour in INCLINATIONS.items():
        beams = fill(rays(480, 155, 1400, 18), mix(colour, PAPER if colour == LAMP else LAMP, 0.4))
        yield f'ground_{kind}', svg(8, 8, fill(box(0, 0, 8, 8), colour))
        yield f'rays_{kind}', svg(1350, 310, fill(box(0, 0, 1350, 310), colour) + beams)
    for language, (first, second) in AWAKENING_WORDS.items():
        yield f'wide_{language}', word(first, PAPER)
        yield f'wide_rim_{language}', word(first, INK, 46)
        yield f'awake_{language}', word(second, PAPER)
        yield f'awake_gold_{language}', word(second, LAMP)
        yield f'awake_rim_{language}', word(second, INK, 46)
    for number, draw in enumerate(SPECIAL_WEAPONS):
        yield f'special_{number}', special_weapon(draw())


if __name__ == '__main__':
    for name, picture in pictures():
        write(sys.argv[1], name, picture)
