#!/usr/bin/env python3
"""The pictures of the training cards, by their numbers, and the plates that cards lie on. python3 cards.py OUTDIR

A sign is drawn on 64 x 64 and stands on a tile whose ink tells the card's family."""
import os
import sys

sys.path.insert(0, os.path.join(os.path.dirname(os.path.abspath(__file__)), '..'))
from easel import *  # noqa: E402
from signs import CARDS, FERRY, FLAG, HEART, MOON, PIN, SPARK, boot, die, fish, flame, plain, s, shield, smile, turned

WALK, WIND, FLIGHT, CROSSING = light(LAMP, 0.35), light(SEA, 0.55), light(BLUE, 0.5), light(SEA, 0.3)
DRILL, HELP, CHARM, GOODS, COMPANY = light(LEAF, 0.45), light(CORAL, 0.55), dark(BLUE, 0.45), WHEAT, light(ROSE, 0.35)
WATER = light(BLUE, 0.2)

# Numerals are one stroke each, around (0, 0) and 20 high.
NUMERALS = {
    '0': oval(0, 0, 6, 10),
    '1': 'M-5,-6 L1,-10 V10',
    '2': 'M-6,-5 Q-5,-10 0,-10 Q8,-9 5,-1 L-6,10 H7',
    '3': 'M-6,-7 Q0,-13 5,-8 Q8,-2 -1,-1 Q9,0 6,7 Q1,13 -6,7',
    '4': 'M3,10 V-10 L-7,4 H8',
    '5': 'M6,-10 H-4 L-5,-1 Q7,-4 6,5 Q4,13 -6,8',
    '6': 'M4,-10 Q-6,-8 -6,3 Q-6,10 0,10 Q6,10 6,4 Q6,-2 0,-2 Q-5,-2 -6,3',
    'x': 'M-4,-2 l8,9 M4,-2 l-8,9',
}


def seal(text, colour, x=46, y=46):
    """A number on a round stamp."""
    size = 0.95 if len(text) == 1 else 0.72
    marks = ''.join(put(stroke(NUMERALS[sign], PAPER, 5), 16 * i, 0) for i, sign in enumerate(text))
    return plain(circle(x, y, 18), colour, 3.5) + put(marks, x - 8 * size * (len(text) - 1), y, size)


def steps(count):
    shoe = put(boot(CORAL if count < 30 else BROWN), 56, -2, 0.95, flip=True)
    return shoe + seal(str(count), BLUE if count else SLATE, 52, 46)


def wind(power):
    gusts = ['M-2,26 h12', 'M0,14 h12', 'M0,38 h11', 'M6,3 h14'][: power - 1]
    return stroke(' '.join(gusts), width=3.5) + turned(die(power), -12, 0.72, 35, 24) + seal(f'x{power}', CORAL)


def waves(y, colour=WATER):
    return plain(f'M-8,{y}' + ' q5,-6 10,0 q5,6 10,0' * 4 + ' V74 H-8Z', colour, 3)


def pine(x, y, size):
    return put(plain('M0,-22 L8,-8 H4 L11,3 H-11 L-4,-8 H-8Z', MOSS, 3), x, y, size)


def house(x, y, roof):
    return put(plain('M-8,0 V-11 H8 V0Z', PAPER, 3) + plain('M-11,-11 L0,-21 L11,-11Z', roof, 3), x, y)


def lighthouse(x, y, size):
    tower = s('M-10,0 L-6,-36 H6 L10,0Z', PAPER, fill('M-12,-14 h24 v8 h-24Z M-12,-30 h24 v8 h-24Z', CORAL), None)
    return put(tower + plain('M-6,-36 v-8 h12 v8Z', LAMP, 3) + plain('M-9,-44 L0,-52 L9,-44Z', CORAL, 3), x, y, size)


def crossing(landmark, ground=LEAF):
    shore = plain('M16,52 Q18,36 32,35 H58 Q70,36 72,52Z', ground, 3)
    return landmark + shore + waves(52) + turned(FERRY, -5, 0.62, 16, 45)


def better(sign):
    return turned(sign, 0, 0.92, 28, 30) + turned(plain('M32,4 L60,34 H44 V60 H20 V34 H4Z', CORAL, 8), 0, 0.4, 54, 53)


SUNRISE = (
    cord(' '.join(f'M32,42 L{x},{y}' for x, y in ring(12, 34, 32, 42)), LAMP, 3, 2)
    + s(circle(32, 42, 20), LAMP)
    + waves(46)
    + stroke('M22,56 h20 M27,63 h10', LAMP, 3)
)
GULL = (
    s('M34,34 Q40,10 62,4 Q58,30 44,42Z', FOG)
    + plain('M9,29 L-2,35 L10,37Z', LAMP, 3)
    + s('M8,32 Q10,22 20,26 L30,34 L62,44 L50,48 L56,54 Q22,58 14,42 Q8,39 8,32Z', PAPER)
    + s('M26,40 Q20,16 30,0 Q46,18 42,44Z', PAPER, fill('M10,0 H50 V12 H10Z', SLATE))
    + fill(circle(15, 31, 2), INK)
)
FESTIVAL_MASK = (
    s('M10,2 L24,14 H40 L54,2 Q62,24 56,38 Q44,58 32,62 Q20,58 8,38 Q2,24 10,2Z', PAPER)
    + stroke('M13,12 l4,6 M51,12 l-4,6 M32,18 v8 M14,40 l8,3 M50,40 l-8,3', CORAL, 4)
    + stroke('M17,29 q5,0 9,5 M47,29 q-5,0 -9,5', width=4)
    + fill(oval(32, 52, 4, 3), INK)
)
ROSETTE = (
    plain('M20,36 L12,62 L23,57 L29,64 L33,40Z M44,36 L52,62 L41,57 L35,64 L31,40Z', CORAL, 3.5)
    + s(star(32, 26, 25, 20, 12), LAMP)
    + stroke('M22,27 l7,7 l13,-15', width=5.5)
)
LIFEBUOY = (
    stroke(circle(32, 32, 22), INK, 20)
    + stroke(circle(32, 32, 22), PAPER, 13)
    + f'<path d="{circle(32, 32, 22)}" fill="none" stroke="{CORAL}" stroke-width="13" stroke-linecap="butt" '
    'stroke-dasharray="17.28" stroke-dashoffset="8.64"/>'
    + turned(HEART, 0, 0.3)
)
BOND = (
    turned(s('M10,4 H54 V60 H10Z', PAPER) + stroke('M18,15 H46 M18,24 H46 M18,33 H32', width=3), -7)
    + turned(ICONS['coin_island'], 0, 0.52, 46, 47)
)
ENVELOPE = s('M2,12 H62 V52 H2Z', PAPER) + stroke('M3,13 L32,36 L61,13', width=3)
LETTER = turned(ENVELOPE + plain(star(32, 35, 12, 9, 8), CORAL, 3), -10)
ROPE = ''.join(cord(oval(32, y, 23, 10), STRAW, 5, 3) for y in (42, 32, 22)) + cord('M10,24 Q0,44 8,60', STRAW, 5, 3)
SWIMMER = smile(32, 34, light(BLUE, 0.6), 20) + s('M11,28 Q12,8 32,8 Q52,8 53,28Z', CORAL)
SWIMMER += plain('M2,54 q5,-7 10,0 q5,6 10,0 q5,-7 10,0 q5,6 10,0 q5,-7 10,0 q5,6 10,0 V63 H2Z', WATER, 3.5)
STAIRS = s('M2,60 V46 H16 V33 H30 V20 H44 V7 H60 V60Z', PAPER, stroke('M10,62 L64,12', CORAL, 6))
HOLED_STONE = (
    cord('M32,30 L18,0 M32,30 L46,0', CORAL, 2, 2)
    + s('M8,40 Q8,18 32,17 Q58,18 57,42 Q54,61 30,61 Q8,58 8,40Z', FOG)
    + plain(oval(32, 35, 7, 6), DRILL)
)
TAR = shield(SLATE) + fill(
    'M10,11 Q22,12 32,5 Q44,12 55,11 V27 q-4,5 -7,-3 v10 q-4,5 -7,0 V20 H22 v9 q-4,5 -7,0 q-2,-5 -5,-3Z', INK
)
COTTAGE = put(house(0, 0, CORAL), 24, 60, 2.1) + plain('M19,60 V45 h10 V60Z', LAMP, 3)
OLD_FISH = (
    stroke('M18,16 q-5,-5 0,-9 q4,-4 0,-8 M34,16 q-5,-5 0,-9 q4,-4 0,-8 M50,16 q-5,-5 0,-9 q4,-4 0,-8', MOSS, 3.5)
    + cord('M18,40 H52 M27,29 q4,11 0,22 M36,30 q4,10 0,20 M45,33 q3,7 0,14', PAPER, 2.5, 2.5)
    + s('M51,40 L63,28 V52Z M1,40 Q8,26 20,25 V55 Q8,54 1,40Z', light(MOSS, 0.4), shade=None)
    + stroke('M10,35 l5,5 m0,-5 l-5,5', width=2.5)
)
SALT_HEAPS = plain('M22,37 L35,14 L48,37Z', PAPER, 3) + plain('M42,37 L54,20 L66,37Z', PAPER, 3)
HEATHER = ''.join(plain(circle(x, y, r), light(PLUM, 0.3), 3) for x, y, r in at('46,22,11 33,30,9 58,30,9 45,33,7'))
CLIFF = s('M26,50 L29,14 H62 L66,50Z', PAPER, fill('M0,0 H80 V21 H0Z', LEAF) + stroke('M42,26 v12 M53,24 v9', FOG, 3))

SIGNS = {
    **{number: (WALK, steps(number)) for number in range(7)},
    7: (WALK, steps(30)),
    **{6 + power: (WIND, wind(power)) for power in range(2, 6)},
    12: (CHARM, SUNRISE),
    13: (COMPANY, smile(46, 42, LAMP) + smile(18, 42, PAPER) + turned(PIN, 0, 0.42, 32, 11)),
    14: (COMPANY, turned(MOON, 0, 0.56, 46, 15) + COTTAGE),
    15: (FLIGHT, GULL),
    17: (GOODS, FESTIVAL_MASK),
    18: (CHARM, ROSETTE),
    19: (HELP, turned(FLAG, -6, 1, 26, 31) + turned(fish(PAPER), -6, 0.42, 31, 20) + seal('x2', BLUE)),
    20: (CHARM, LIFEBUOY),
    21: (FLIGHT, turned(ICONS['shop'], -6, 0.92, 29, 30) + turned(ICONS['coin_island'], 0, 0.44, 51, 50)),
    22: (GOODS, BOND),
    23: (CROSSING, crossing(SALT_HEAPS, STRAW)),
    24: (CROSSING, crossing(put(house(0, 0, BLUE), 56, 36, 1.1) + put(house(0, 0, CORAL), 37, 36, 1.35))),
    25: (CROSSING, crossing(HEATHER)),
    26: (CROSSING, CLIFF + waves(52) + turned(FERRY, -5, 0.62, 16, 45)),
    27: (CROSSING, crossing(pine(57, 33, 1.1) + pine(39, 32, 1.4))),
    28: (CROSSING, crossing(lighthouse(46, 38, 0.78), SLATE)),
    29: (FLIGHT, cord(circle(32, 44, 17) + ' M6,44 h8 M50,44 h8', PAPER, 2.5, 2.5) + turned(PIN, 0, 0.78, 32, 22)),
    30: (FLIGHT, ICONS['voyage']),
    31: (DRILL, better(ROPE)),
    32: (DRILL, better(SWIMMER)),
    33: (DRILL, better(ICONS['records'])),
    34: (DRILL, better(turned(ICONS['lamp'], 0, 0.95, 26, 34) + turned(MOON, 0, 0.4, 56, 10))),
    35: (DRILL, better(STAIRS)),
    36: (DRILL, better(HOLED_STONE)),
    37: (HELP, turned(s('M4,22 H60 V42 H4Z', SLATE), -12, 0.7, 42, 52) + CARDS['Whetstone']),
    38: (HELP, TAR + turned(SPARK, 0, 0.36, 52, 48)),
    39: (HELP, CARDS['Soup']),
    40: (GOODS, CARDS['Fish'] + turned(SPARK, 0, 0.3, 12, 10)),
    41: (GOODS, OLD_FISH),
    42: (COMPANY, LETTER),
}

TILE = cut(5, 5, 246, 246, 22)


def tile(ground, sign):
    halo = fill(circle(128, 128, 104), light(ground, 0.22))
    return svg(256, 256, fill(TILE, ground) + within(TILE, halo + icon(sign, 128, 128, 190)) + stroke(TILE, width=7))


def plate(colour, rule):
    """A card without its picture. It is stretched."""
    shadow = fill(cut(9, 9, 117, 117, 14), INK, 0.3)
    return svg(128, 128, shadow + flat(cut(3, 3, 117, 117, 14), colour) + stroke(cut(11, 11, 101, 101, 10), rule, 2))


def table():
    rule = stroke(cut(15, 15, 98, 98, 20), light(SEA, 0.35), 3)
    return svg(128, 128, flat(cut(4, 4, 120, 120, 26), SEA, 6) + rule)


if __name__ == '__main__':
    out = sys.argv[1]
    for number, (ground, sign) in SIGNS.items():
        write(out, f'card_{number}', tile(ground, sign))
    write(out, 'blank', tile(FOG, flame(32, 32, 1.6, PAPER)))
    write(out, 'plate', plate(PAPER, dark(PAPER, 0.18)))
    write(out, 'plate_lit', plate(LAMP, PAPER))
    write(out, 'table', table())
