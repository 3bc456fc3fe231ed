#!/usr/bin/env python3
"""For the screens before a run: the quay at sunrise, suns for behind a portrait, seals and small plates."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[1]))
from easel import *
from plates import plate
from signs import TYPES

RARITIES = {'n': (FOG, INK), 'r': (BLUE, PAPER), 's': (SEA, PAPER), 'u': (LAMP, INK)}  # ground and letter
INCLINATIONS = {'sports': CORAL, 'intelligence': SEA, 'variety': LAMP}
GROUNDS = {'n': light(FOG, 0.6), 'r': light(BLUE, 0.45), 's': light(SEA, 0.4), 'u': CORAL}
# Strokes in a box of 20 x 24 about its middle.
LETTERS = {
    'n': 'M-8,11 V-11 L8,11 V-11',
    'r': 'M-7,11 V-11 H1 Q8,-11 8,-4.5 Q8,2 1,2 H-7 M1,2 L8,11',
    's': 'M7,-8 Q4,-11 0,-11 Q-7,-11 -7,-5.5 Q-7,-2 0,0 Q8,2 8,6 Q8,11 0,11 Q-5,11 -8,8',
    'u': 'M-8,-11 V3 Q-8,11 0,11 Q8,11 8,3 V-11',
}
LOCK = (
    cord('M20,30 V20 Q20,8 32,8 Q44,8 44,20 V30', FOG, 4)
    + solid(cut(12, 28, 40, 30, 5), LAMP, 4, (3, 3), 2)
    + stroke('M32,39 v8', width=5)
)
LEFT, TOP, WIDTH, HEIGHT = -1200, -720, 2400, 1440  # of a backdrop
SUN, HORIZON, BOARDS = (-584, -40), 120, 290


def sky():
    out = fill(box(LEFT, TOP, WIDTH, HEIGHT), light(LAMP, 0.15))
    out += ''.join(fill(circle(*SUN, radius), light(LAMP, part)) for radius, part in ((900, 0.28), (560, 0.42)))
    clouds = at('-1100,-600,420,12 -900,-566,300,8 -260,-444,380,10 280,-620,460,13 520,-580,300,8 640,-470,280,9')
    return out + fill(' '.join(nick(*cloud) for cloud in clouds), light(LAMP, 0.7))


def sea():
    pick = random.Random(4)
    crest_line = [(x, round(HORIZON + 84 + 8 * math.sin(x / 60))) for x in range(LEFT, 1201, 20)]
    swell = polygon(crest_line + [(1200, 720), (LEFT, 720)])
    out = fill(box(LEFT, HORIZON, WIDTH, 600), light(SEA, 0.16))
    out += dotted(box(LEFT, HORIZON, WIDTH, 90), light(SEA, 0.4))
    glints = [
        nick(SUN[0] - 90 - 12 * i + pick.randrange(-40, 40), HORIZON + 12 + 17 * i, 180 + 24 * i, 6) for i in range(10)
    ]
    crests = [nick(pick.randrange(LEFT, 1200), HORIZON + 100 + pick.randrange(60), 90, 6) for _ in range(26)]
    return out + fill(swell, SEA) + fill(' '.join(crests), light(SEA, 0.5)) + fill(' '.join(glints), PAPER)


def planks():
    return solid(box(LEFT - 20, BOARDS, WIDTH + 40, 500), WOOD, 5, None, 8, floorboards(BOARDS, dark(WOOD, 0.35), 4))


def halo(colour, rays):
    """A sun in the card's ink. The rarer the card, the more rays."""
    outline = star(360, 360, 356, 316, rays) if rays else circle(360, 360, 320)
    rings = fill(circle(360, 360, 270), light(colour, 0.55)) + fill(circle(360, 360, 200), light(colour, 0.78))
    return svg(720, 720, fill(outline, light(colour, 0.25)) + dotted(outline, light(colour, 0.5)) + rings)


def ground(rarity):
    """Of a card's thumbnail."""
    field = fill(box(0, 0, 160, 160), GROUNDS[rarity]) + fill(circle(80, 80, 56), light(GROUNDS[rarity], 0.35))
    return svg(160, 160, flat(box(3, 3, 154, 154, 11), RARITIES[rarity][0]) + within(box(12, 12, 136, 136, 6), field))


def letter(rarity, x, y, scale):
    return put(stroke(LETTERS[rarity], RARITIES[rarity][1], 4.5), x, y, scale)


def dotted_place(size):
    outline = cut(0, 0, size, size, 8)
    return svg(size, size, fill(outline, dark(PAPER, 0.18)) + dotted(outline, dark(PAPER, 0.3), 0.6))


def empty_slot():
    ground = fill(cut(1, 1, 126, 126, 13), dark(FOG, 0.3)) + fill(cut(5, 5, 118, 118, 11), FOG)
    return svg(128, 128, ground + dotted(cut(12, 12, 104, 104, 8), light(FOG, 0.5), 0.6))


PICTURES = {
    'sky': svg(WIDTH, HORIZON - TOP + 4, sky(), (LEFT, TOP, WIDTH, HORIZON - TOP + 4)),
    'quay': svg(WIDTH, -TOP - HORIZON, sea() + planks(), (LEFT, HORIZON, WIDTH, -TOP - HORIZON)),
    'lock': svg(64, 64, LOCK),
    'sail': svg(128, 128, icon(ICONS['voyage'], 64, 64, 124)),
    'place': dotted_place(84),
    'slot': empty_slot(),
    'cursor': svg(152, 152, cord(cut(8, 8, 136, 136, 16), CORAL, 9, 3.5) + stroke(cut(16, 16, 120, 120, 11), PAPER, 4)),
    'veil': svg(48, 48, fill(cut(0, 0, 48, 48, 6), light(FOG, 0.3), 0.72)),
    'tab': svg(64, 64, fill(cut(0, 0, 64, 90, 12), INK) + fill(cut(4, 4, 56, 90, 10), PAPER)),
    'tag_sports': svg(*plate(56, 56, CORAL, (8,))),
    'row_lit': svg(*plate(56, 56, light(LAMP, 0.55), (8,))),
    'shelf': svg(*plate(56, 56, light(WHEAT, 0.4), (8,))),
    'count': svg(*plate(44, 44, INK, (8,))),
}
for name, colour in INCLINATIONS.items():
    PICTURES[f'halo_{name}'] = halo(light(colour, 0.3), 0)
    PICTURES[f'type_{name}'] = svg(48, 48, icon(cut_out(TYPES[name.title()], 2), 24, 24, 42))
for (name, (colour, _)), rays in zip(RARITIES.items(), (0, 12, 20, 32)):
    if rays:
        PICTURES[f'halo_{name}'] = halo(CORAL if name == 'u' else colour, rays)
    PICTURES[f'ground_{name}'] = ground(name)
    PICTURES[f'seal_{name}'] = svg(108, 108, solid(star(54, 54, 50, 41, 12), colour) + letter(name, 54, 54, 1.6))
    PICTURES[f'letter_{name}'] = svg(44, 44, flat(cut(2, 2, 40, 40, 7), colour, 4) + letter(name, 22, 22, 0.9))

for name, picture in PICTURES.items():
    write(sys.argv[1], name, picture)
