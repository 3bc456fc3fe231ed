#!/usr/bin/env python3
"""The opening film: opening/00.svg and on, thirty pictures a second, all drawn with the title's inks.

The lamp is lit, its light opens the night, and the game's name stands in it: the O is the lamp of the tower. All else
stays as dark as the screens before and after it, so that no window shows its edges."""
import math
import os
import sys

sys.dont_write_bytecode = True
HERE = os.path.dirname(os.path.abspath(__file__))
sys.path.insert(0, os.path.join(HERE, '../pictures'))
sys.path.insert(0, os.path.join(HERE, '../pictures/scenes'))
from ostwick import HOURS, crest, islands, sea, sky  # noqa: E402
from press import *  # noqa: E402

RATE, SECONDS = 30, 2.8
HOUR = HOURS['title']
SIZE = 0.66  # of the name
NAME_AT = -754 * SIZE, -200  # the upper left of its letters
FLAME = NAME_AT[0] + 1125 * SIZE, NAME_AT[1] + 132 * SIZE
LIGHT = 430  # how far it reaches
SEA_AT = 40, 20  # where the title's scene lies in it


def part(time, begin, end):
    """How much of a movement is over; it begins and ends gently."""
    share = min(max((time - begin) / (end - begin), 0), 1)
    return share * share * (3 - 2 * share)


def name():
    with open(os.path.join(HERE, '../pictures/title/logo.svg'), encoding='utf-8') as file:
        drawing = file.read()
    return drawing[drawing.index('>', drawing.index('<svg')) + 1 : drawing.rindex('</svg>')]


def tower():
    """From the O down to its rock."""
    x, top, foot = FLAME[0], NAME_AT[1] + 240 * SIZE, 214
    wall = f'M{x - 50},{top} H{x + 50} L{x + 70},{foot} H{x - 70}Z'
    bands = fill(f'M{x - 90},{top + 64} h180 v48 h-180Z M{x - 90},{top + 164} h180 v48 h-180Z', CORAL)
    shade = fill(f'M{x + 16},{top} H{x + 90} V{foot} H{x + 26}Z', INK, 0.22)
    rock = f'M{x - 150},{foot + 26} L{x - 118},{foot - 10} L{x - 74},{foot - 30} H{x + 78} L{x + 108},{foot - 4} L{x + 156},{foot + 26}Z'
    return (
        solid(wall, PAPER, 5, None, 5, bands + shade)
        + solid(f'M{x - 10},{top + 146} v-22 q10,-14 20,0 v22Z', LAMP, 4, None, 2)
        + solid(rock, mix(FOG, INK, 0.4), 5, (14, 10), 5)
    )


def water(time):
    """Crests that drift past, and light on them."""
    rows = ((150, 90, 9, 230, -1), (232, 130, 12, 300, 1), (318, 170, 15, 360, -1))
    crests = ' '.join(
        crest(x + way * 26 * time + 3 * y % 140, y + 5 * math.sin(2.4 * time + x), wide, high)
        for y, wide, high, step, way in rows
        for x in range(-600, 600, step)
    )
    x, foot = FLAME[0], 246
    glints = ' '.join(
        f'M{x - wide / 2 + 12 * math.sin(3 * time + y):.0f},{foot + y} q{wide / 2:.0f},-7 {wide:.0f},0 q{-wide / 2:.0f},7 {-wide:.0f},0Z'
        for y, wide in ((8, 250), (30, 170), (54, 210), (82, 120), (112, 150))
    )
    return fill(crests, HOUR['crest']) + fill(glints, LAMP)


def beams(time):
    x, y = FLAME
    arm = f'M0,0 L{-1100},-150 V150Z M0,0 L1100,-150 V150Z'
    core = f'M0,0 L{-1100},-60 V60Z M0,0 L1100,-60 V60Z'
    turn = 74 - 48 * part(time, 0.6, SECONDS)
    return f'<g transform="translate({x} {y}) rotate({turn:.1f})">{fill(arm, LAMP, 0.45)}{fill(core, PAPER, 0.4)}</g>'


def flame(size):
    return (
        f'<g transform="translate({FLAME[0]} {FLAME[1]}) scale({size * SIZE:.3f}) translate(-1125 -132)">'
        + fill('M1128,66 Q1162,122 1154,160 Q1144,186 1125,186 Q1106,186 1097,160 Q1094,132 1110,112 Q1124,94 1128,66Z', LAMP)
        + fill('M1127,118 Q1144,146 1136,164 Q1125,174 1114,164 Q1110,146 1127,118Z', PAPER)
        + '</g>'
    )


def picture(time):
    opens = part(time, 0.6, 1.25) - part(time, 2.25, 2.62)
    lit = 1.25 * part(time, 0.3, 0.46) - 0.25 * part(time, 0.46, 0.6) - part(time, 2.62, 2.74)
    night = fill('M-960,-540 H960 V540 H-960Z', mix(NIGHT, '#000000', part(time, 2.5, SECONDS - 0.04)))
    if opens <= 0:
        return night + flame(lit)

    def ring(reach):
        middle = [at * (1 - opens * opens) for at in FLAME]
        return circle(round(middle[0]), round(middle[1]), round(reach * opens))

    scene = (
        f'<g transform="translate({SEA_AT[0]} {SEA_AT[1]})">{sky(HOUR)}</g>'
        + beams(time)
        + f'<g transform="translate({SEA_AT[0]} {SEA_AT[1]})">{islands(HOUR)}{sea(HOUR)}</g>'
        + tower()
        + water(time)
    )
    return (
        night
        + fill(ring(LIGHT + 44), mix(NIGHT, BLUE, 0.25))
        + f'<clipPath id="light"><path d="{ring(LIGHT)}"/></clipPath><g clip-path="url(#light)">{scene}</g>'
        + f'<clipPath id="near"><path d="{ring(LIGHT * 1.5)}"/></clipPath><g clip-path="url(#near)">'
        + f'<g transform="translate({NAME_AT[0]} {NAME_AT[1]}) scale({SIZE})">{name()}</g></g>'
        + flame(lit)
    )


for number in range(round(RATE * SECONDS)):
    write(sys.argv[1], f'opening/{number:02}', svg(1280, 720, picture(number / RATE), (-960, -540, 1920, 1080)))
