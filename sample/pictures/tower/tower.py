#!/usr/bin/env python3
"""The tower of trials: the jetty at night, the tower itself, and the marks and plates of its screens."""
import pathlib
import random
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[1]))
from gouge import *
from plates import plate

LEFT, TOP, WIDTH, HEIGHT = -1200, -720, 2400, 1440  # of a backdrop
MOON, HORIZON, DECK = (-700, -120), -10, 86
STOREY = 132
INCLINATIONS = {'sports': CORAL, 'intelligence': SEA, 'variety': LAMP}
TROPHIES = {'bronze': mix(EMBER, BROWN, 0.4), 'silver': FOG, 'gold': LAMP, 'platinum': PAPER}


def sky():
    dice = random.Random(3)
    inks = INK, mix(INK, BLUE, 0.45), BLUE, mix(BLUE, FOG, 0.5), FOG, PAPER
    out = fill(box(LEFT, TOP, WIDTH, HEIGHT), NIGHT)
    stars = [(dice.randint(100, 1200), dice.randint(TOP, -60), dice.randint(5, 12)) for _ in range(40)]
    clear_of_panels = (sparkle(x, y, size) for x, y, size in stars if x > 850 or y < -430)
    out += fill(''.join(clear_of_panels), GLOW)
    for ink, radius in zip(inks, (1090, 880, 680, 350, 260, 170)):
        out += dotted(circle(*MOON, radius + 60), ink) * (radius > 300) + fill(circle(*MOON, radius), ink)
    return out + fill(poly('-1200,0 -1060,-110 -960,-40 -900,-70 -780,0 760,0 900,-80 1010,-30 1100,-120 1200,0'), INK)


def sea():
    dice = random.Random(4)
    water = mix(SEA, INK, 0.4)
    crests = (nick(dice.randint(LEFT, 1200), dice.randint(10, 76), dice.randint(70, 170), 6) for _ in range(30))
    glints = (nick(MOON[0] - w / 2 + dice.randint(-70, 70), y, w, 9) for y, w in at('4,420 22,300 40,520 60,360'))
    return (
        fill(box(LEFT, HORIZON, WIDTH, 120), water)
        + fill(''.join(crests), mix(water, PAPER, 0.4))
        + fill(''.join(glints), PAPER)
    )


def deck():
    wood, outline = mix(SLATE, INK, 0.35), box(LEFT, DECK, WIDTH, -TOP - DECK)
    pools = ((410, 240, 0.28), (300, 130, 0))
    light = ''.join(fill(oval(MOON[0], 150, a, b), mix(wood, NIGHT, shade)) for a, b, shade in pools)
    floor = fill(outline, mix(wood, NIGHT, 0.55)) + light + floorboards(DECK, mix(wood, NIGHT, 0.7))
    return inside(outline, floor) + stroke(f'M{LEFT},{DECK}h{WIDTH}')


def window(y, colour):
    return flat(f'M-26,{y - 24}v-50q26,-40 52,0v50Z', colour)


def tower():
    """Five storeys, one for each group of a tab. Something looks out of every window that is still dark."""
    out = mass(blob('-205,140! -190,10 -80,-30 120,-24 205,30 205,140!'), SLATE, depth=30)
    for i in range(5):
        w, y = 150 - i * 15, -i * STOREY
        bricks = stroke(f'M{-w},{y - 40}h50m-20,-36h44M{w},{y - 60}h-56', mix(FOG, SLATE, 0.6), 4)
        wall = poly(f'{-w},{y} {12 - w},{y - STOREY} {w - 12},{y - STOREY} {w},{y}')
        out += mass(wall, (MIST, FOG)[i % 2], bricks, 30) + bit(box(-w - 4, y - 142, 2 * w + 8, 20, 4), CORAL)
        out += window(y, NIGHT) + ''.join(glare(11 * side, y - 60, 0.26, side, pupil=False) for side in BOTH)
    out += mass(poly('-104,-668 0,-770 104,-668'), CORAL) + wire('M0,-770v-40', IRON, 3)
    return out + bit(poly('4,-812 70,-798 4,-782'), LAMP) + put(fog_bed(560, 130), 0, 150)


def trophy(grade, colour):
    """A cup that Mirel has planted; it stands on (0, 0) and is 300 high."""
    blooms = at('0,-270,30 -62,-226,22 62,-230,22 -30,-204,15')[: grade + 1]
    out = ''.join(wire(f'M0,-150Q{x},-180 {x},{y}', LEAF, 6) for x, y, _ in blooms)
    for side in BOTH:
        out += bit(blob('0,-160! 40,-200 96,-190! 56,-160', side), LEAF)
        out += wire(curve('60,-146 104,-140 92,-96 44,-84', side), colour, 10)
    out += ''.join(flower(x, y, ink, r) for ink, (x, y, r) in zip((CORAL, PAPER, ROSE, BLUE), blooms))
    cup = twin('0,-166 76,-166! 62,-96 16,-60! 16,-36! 52,-22! 0,-22')
    out += mass(cup, colour, fill(drop(0, -110, 15), mix(colour, INK, 0.25)))
    return out + bit(box(-64, -24, 128, 24, 4), BROWN)


def burst():
    return fill(''.join(sparkle(*polar(180, 180, 150, turn), 28 - turn % 60 / 3) for turn in range(0, 360, 30)), LAMP)


def ground(colour):
    outline = box(0, 0, 160, 160, 8)
    return svg(160, 160, fill(outline, colour) + dotted(outline, mix(colour, PAPER, 0.3), 0.8))


def mark(drawing):
    return svg(128, 128, drawing, (-32, -32, 64, 64))


PICTURES = {
    'night': svg(WIDTH, HEIGHT, sky() + sea() + deck(), (LEFT, TOP, WIDTH, HEIGHT)),
    'tower': svg(640, 980, tower(), (-320, -824, 640, 980)),
    'light': svg(64, 84, window(0, LAMP) + fill(drop(0, -46, 10), PAPER), (-32, -102, 64, 84)),
    'wisp': svg(240, 100, wisp(0, 0, 1.4), (-56, -64, 240, 100)),
    # A row under them is of paper or, when it is chosen, of gold.
    'star': mark(fill(circle(0, 0, 30), INK) + fill(star(0, 1, 25, 12, 5), LAMP)),
    'star_open': mark(stroke(star(0, 1, 25, 12, 5), mix(SLATE, FOG, 0.3), 3)),
    'tick': mark(flat(circle(0, 0, 27), MOSS, 4) + stroke('M-12,0l9,10l16,-20', PAPER, 6)),
    'score': mark(flat(circle(0, 0, 27), SEA, 4) + stroke('M-13,12v-8M0,12v-16M13,12v-24', PAPER, 7)),
    'previous': svg(56, 56, fill(poly('14,28 42,8 42,48'), PAPER)),
    'next': svg(56, 56, fill(poly('42,28 14,8 14,48'), PAPER)),
    'plus': mark(stroke('M-18,0H18M0,-18V18', SLATE, 7)),
    'burst': svg(360, 360, burst()),
    'plinth': svg(240, 240, fill(star(120, 120, 118, 104, 20), GLOW) + fill(circle(120, 120, 88), mix(GLOW, PAPER, 0.6))),
    'frame': svg(48, 48, stroke(box(2, 2, 44, 44, 9), INK, 4)),
    'cell': svg(48, 48, fill(box(0, 0, 48, 48, 8), mix(PAPER, INK, 0.1))),
    'token': svg(*plate(56, 56, GLASS, (10,))),
    'ground_none': ground(FOG),
}
for name, colour in INCLINATIONS.items():
    PICTURES[f'ground_{name}'] = ground(colour)
for grade, (name, colour) in enumerate(TROPHIES.items()):
    PICTURES[f'trophy_{name}'] = svg(130, 170, trophy(grade, colour), (-130, -330, 260, 340))
    PICTURES[f'trophy_large_{name}'] = svg(390, 510, trophy(grade, colour), (-130, -330, 260, 340))

for name, picture in PICTURES.items():
    write(sys.argv[1], name, picture)
