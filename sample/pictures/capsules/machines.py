"""The capsules and the shop's four machines. Machines stand on (0, 0); what moves is a drawing of its own."""
import random

from gouge import *

PLAIN = dict(red=CORAL, green=LEAF, blue=BLUE, yellow=GLOW)
RAINBOW = CORAL, LAMP, LEAF, GLASS, BLUE
SEAM = 'q-12.5,16 -25,0' * 4 + 'Z'  # the cups meet in a row of waves


def top_cup(kind, line):
    marks = stroke('M-36,-16Q-30,-34 -14,-39', PAPER, 6)
    if kind == 'gold':
        marks += fill(star(10, -22, 15, 7, 5), PAPER)
    if kind == 'rainbow':
        marks = ''.join(fill(box(-50 + 20 * i, -50, 21, 62), ink) for i, ink in enumerate(RAINBOW)) + marks
    return solid('M-50,0a50,50 0 0 1 100,0' + SEAM, PLAIN.get(kind, LAMP), line, (8, 0), 0, marks)


def bottom_cup(kind, line):
    ink, dots = dict(gold=(EMBER, PAPER), rainbow=(PAPER, LAMP)).get(kind, (PAPER, WHEAT))
    return solid('M-50,0a50,50 0 0 0 100,0' + SEAM, ink, line, (9, 7), 0, spots('-24,24 0,30 24,24', dots, 5))


def capsule(x, y, r, kind, turn=0):
    return put(bottom_cup(kind, 200 / r) + top_cup(kind, 200 / r), x, y, r / 50, turn)


def heap(glass, y, width, rows, kinds, seed=1):
    """Capsules behind glass."""
    dice = random.Random(seed)
    balls = ''
    for row in range(rows):
        for x in range(-width // 2, width // 2, 55):
            place = x + 27 * (row % 2) + dice.randint(-4, 4), y - row * 46 + dice.randint(-6, 6)
            balls += capsule(*place, 28, dice.choice(kinds), dice.randint(-60, 60))
    return solid(glass, mix(ICE, PAPER, 0.4), 5, (14, 10), 5, balls)


def crank(colour):
    spokes = ''.join('M0,0L%s,%s' % polar(0, 0, 56, angle) for angle in range(0, 360, 60))
    return wire(spokes, colour, 7) + wire(circle(0, 0, 40), colour, 8) + bit(circle(0, 0, 12), CORAL)


def coin_sign(x, y, coin, s):
    return put(ICONS['coin_' + coin], x - 32 * s, y - 32 * s, s)


def cabinet():
    shelves = ''
    for i, (name, ink) in enumerate(zip('Runa Osk Maren Isbet Harro Odda'.split(), (ICE, SEA, None, GLOW, None, LAMP))):
        x, y = -116 + i % 3 * 80, -446 + i // 3 * 122
        person = put(folk.bolder(folk.figure(WHO[name]), 2), x + 36, y + 98, 0.135) if ink else ''
        shelves += flat(round_box(x, y, 72, 102, 6), ink or NIGHT, 3) + person
    out = ''.join(bit(box(x, -24, 46, 24), IRON) for x in (-134, 88))
    out += mass(box(-152, -520, 304, 500, 14), BLUE, depth=18)
    shelves += wire('M-130,-336H130M-130,-214H130', WOOD, 8)
    out += solid(box(-128, -460, 256, 256, 8), MIST, 5, None, 0, shelves)
    out += ''.join(bit(circle(-104 + i * 46, -166, 16), ink) for i, ink in enumerate((PAPER, GLASS, LAMP)))
    out += bit(box(60, -190, 64, 56, 8), FOG) + stroke('M92,-178v32', width=8)
    out += flat(box(-110, -112, 220, 62, 10), NIGHT)
    out += put(bit(box(-30, -30, 60, 70, 6), LAMP, fill(drop(0, 8, 12), CORAL)), -10, -64, 1, 12)
    stripes = ''.join(f'M{-146 + i * 41.7},-570h41.7L{-176 + (i + 1) * 50.3},-490v40h-50.3v-40Z' for i in (0, 2, 4, 6))
    awning = 'M-146,-566H146L176,-490' + 'a25.1,22 0 0 1 -50.3,0' * 7 + 'Z'
    return out + mass(awning, PAPER, fill(stripes, CORAL), 8)


def bell_machine(gape=0):
    """Tavenrok's own, in tin: it takes silver and spits."""
    out = ''.join(mass(poly('30,-40 90,-40 116,0 30,0', side), CORAL, depth=7) for side in BOTH)
    out += heap(circle(0, -416, 136), -310, 280, 4, list(PLAIN)) + stroke('M-106,-452Q-94,-494 -58,-514', PAPER, 10)
    brow = stroke('M-130,-286Q0,-262 130,-286', SLATE, 8)
    out += mass(twin('0,-316 92,-306 124,-230 130,-130 158,-66! 0,-44'), FOG, brow, 22)
    bands = ''.join(fill(box(x - 20, -90, 40, 90), PAPER) for x in (-110, 0, 110))
    out += mass('M-166,-78Q0,-40 166,-78Q180,-56 164,-38Q0,0 -164,-38Q-180,-56 -166,-78Z', CORAL, bands, 8)
    tongue = fill(oval(0, -82 + gape, 40, 24), CORAL)
    out += solid(oval(0, -126 + gape / 2, 50 + gape / 2, 46 + gape / 2), NIGHT, 5, None, 0, tongue)
    look = (0, 0.4) if gape else (0.2, 0.1)
    out += eye(-44, -232, 22, None if gape else SLATE, 0, 0.42, look, PAPER)
    out += eye(44, -232, 24, None, look=look, colour=PAPER)
    out += ''.join(mass(tube('6,-178,15 46,-170,21 88,-160,13 112,-184,3', side), PAPER, depth=6) for side in BOTH)
    return out + coin_sign(0, -196, 'silver', 0.8)


def bell_cap():
    return put(folk.hat('cap', BLUE, LAMP), 44, -4, 0.92, -6)


def gold_machine(lit=False):
    """A lighthouse."""
    out = mass(box(-150, -50, 300, 50, 12), IRON, spots('-120,-24 -60,-24 0,-24 60,-24 120,-24', LAMP, 6), 8)
    stripes = fill('M-130,-250L130,-330v44L-130,-206ZM-130,-120L130,-200v44L-130,-76Z', EMBER)
    out += mass(twin('0,-350 86,-350! 98,-190 126,-48! 0,-48'), LAMP, stripes, 22)
    out += flat('M-42,-48V-100Q0,-156 42,-100V-48Z', PAPER if lit else NIGHT)
    out += heap(box(-100, -520, 200, 166, 10), -384, 220, 3, ('gold', 'rainbow', 'rainbow'), 4)
    out += wire('M-100,-516V-360M100,-516V-360', LAMP, 8)
    out += mass(poly('-138,-366 138,-366 112,-334 -112,-334'), LAMP, depth=7)
    ribs = stroke('M-20,-602Q-56,-570 -58,-516M20,-602Q56,-570 58,-516', EMBER, 5)
    return out + mass(twin('0,-604 70,-580 126,-516!'), LAMP, ribs, 16)


def gold_star():
    gleams = ''.join(
        bit(tube(f'124,{y},2 186,{y + (y + 446) * 0.7},8', side), GLOW) for side in BOTH for y in (-482, -446, -410)
    )
    return gleams + bit(star(0, -622, 30, 14, 5), PAPER)


def burst(y):
    """What is left on top of a machine whose lamp has blown."""
    sparks = ''.join(bit(sparkle(x, y + up, r), PAPER) for x, up, r in at('-110,-20,22 104,-44,28 60,-92,14'))
    return bit(star(0, y, 84, 40, 9), LAMP) + fill(star(0, y, 46, 22, 9), PAPER) + sparks


def shell_machine(awake=False):
    """Felnia, a scallop who sleeps on her pearls."""
    out = ''.join(
        wire(curve('110,-40 150,-120 146,-200', side) + curve('148,-110 182,-140 184,-176', side), CORAL, 14)
        for side in BOTH
    )
    ribs = '-186,-380 -166,-480 -98,-552 0,-578 98,-552 166,-480 186,-380'
    grooves = stroke(''.join(f'M0,-220L{x},{y}' for x, y in at(ribs)), CORAL, 6)
    out += mass(billow(f'0,-200! {ribs}!'), ROSE, grooves, 14)
    out += heap(circle(0, -366, 118), -280, 240, 3, list(PLAIN), 7) + stroke('M-90,-400Q-78,-440 -46,-456', PAPER, 10)
    out += mass(twin('0,-200 70,-190 90,-70 130,0! 0,0'), SEA, dotted(box(-140, -200, 280, 200), GLASS), 16)
    out += flat('M-40,-14V-56Q0,-106 40,-56V-14Z', NIGHT)
    face = ''.join(fill(circle(side * 98, -204, 15), CORAL, 0.5) for side in BOTH)
    for side in BOTH:
        lashes = ''.join(curve(line, side) for line in ('30,-232 52,-218 76,-232', '42,-221 38,-209', '62,-221 66,-209'))
        face += eye(side * 52, -228, 22, None, look=(0, 0.2), colour=PAPER) if awake else stroke(lashes)
    face += bit(oval(0, -176, 14, 17) if awake else 'M-18,-182q9,-12 18,-3q9,-9 18,3q-18,20 -36,0Z', CORAL)
    lower_shell = billow('172,-276 150,-196 84,-150 0,-136 -84,-150 -150,-196 -172,-276!')
    out += mass(lower_shell, mix(ROSE, PAPER, 0.45), face, 14)
    pearls = ''.join(bit(circle(x, -276, 15), PAPER) for x in range(-162, 163, 27))
    return out + pearls + coin_sign(104, -84, 'coral', 0.9)
