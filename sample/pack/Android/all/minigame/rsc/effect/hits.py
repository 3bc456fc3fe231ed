#!/usr/bin/env python3
"""What blows and skills look like: python3 hits.py OUTDIR

Each is a row of frames of 320 x 320, drawn around (0, 0). sheets/effects/particles.csv says how they are played."""
import sys
from pathlib import Path

sys.path.insert(0, str(Path(__file__).resolve().parents[6] / 'pictures'))
from gouge import *  # noqa: E402

FRAME = 320
VENOM, DUSK = mix(PLUM, ROSE, 0.25), mix(BLUE, PAPER, 0.35)


def turned(drawing, degrees):
    return put(drawing, 0, 0, 1, degrees)


def around(drawing, radius, angles, scale=1):
    """Copies on a circle, each with its top outwards."""
    return ''.join(put(drawing, *polar(0, 0, radius, angle), scale, angle) for angle in angles)


def burst(size, points=10, turn=8, colours=(CORAL, LAMP, PAPER)):
    outer, middle, inner = (star(0, 0, size * k, size * k * 0.48, points, turn, 0.3) for k in (1, 0.75, 0.44))
    return flat(outer, colours[0]) + fill(middle, colours[1]) + fill(inner, colours[2])


def spokes(start, end, width, angles, colour=LAMP):
    spoke = bit(tube(f'0,{-start},1 0,{-(start + 2 * end) / 3},{width} 0,{-end},1'), colour)
    return ''.join(turned(spoke, angle) for angle in angles)


def glint(x, y, size, colour=LAMP):
    return bit(sparkle(x, y, size), colour)


# --- blows ---------------------------------------------------------------------------------------------------------


def blow():
    fan = range(36, 360, 51)
    return (
        bit(tube('120,-130,1 30,-30,16 -90,90,1'), PAPER) + flat(star(0, 0, 70, 24, 4, 15), PAPER),
        burst(146),
        wire(circle(0, 0, 72), PAPER, 10) + spokes(60, 136, 12, fan),
        spokes(104, 152, 7, fan),
    )


def slash():
    def cut(width, colour=PAPER):
        return solid(tube(f'132,-140,1 28,-6,{width} -136,132,1'), colour, 5, (8, 6), 0)

    return (
        solid(tube('132,-140,1 84,-66,13 20,0,1'), PAPER, 5, (6, 4), 0),
        cut(30, LAMP) + fill(tube('116,-118,1 28,-6,15 -116,116,1'), PAPER),
        put(burst(96, 8, 20), 14, 4) + cut(15),
        cut(5) + glint(-58, -44, 30) + glint(78, 62, 24) + glint(4, 104, 16, PAPER),
    )


def critical():
    cross = ''.join(turned(bit(tube('0,-156,1 0,0,17 0,156,1'), PAPER), angle) for angle in (40, -40))
    fan = range(10, 360, 30)
    return (
        cross,
        flat(star(0, 0, 160, 84, 14, 0, 0.25), NIGHT) + burst(128, 14, 0, (PAPER, PAPER, LAMP)),
        flat(star(0, 0, 160, 96, 14, 13, 0.2), NIGHT) + burst(146, 12) + flat(star(0, 0, 84, 16, 4), PAPER, 4),
        wire(circle(0, 0, 92), CORAL, 14) + spokes(70, 152, 9, fan) + glint(0, 0, 52, PAPER),
        spokes(120, 158, 5, fan, CORAL) + glint(0, 0, 26),
    )


def smash():
    def dust(spread, size):
        puff = vapour(billow('-40,16! -30,-12 4,-24 36,-8 42,16!'))
        return ''.join(put(puff, side * spread, 104, size) for side in BOTH)

    def crown(height):
        tips = f'-128,112 -140,{90 - height * 0.4} -78,70 -84,{70 - height * 0.8} -30,40 0,{60 - height} 30,40'
        return poly(tips + f' 84,{70 - height * 0.8} 78,70 140,{90 - height * 0.4} 128,112')

    def flare(height):
        inner = put(fill(crown(height), LAMP), 0, 30, 0.72) + put(fill(crown(height), PAPER), 0, 64, 0.4)
        return flat(crown(height), CORAL) + inner

    streaks = ''.join(bit(tube(f'{x},-150,1 {x},{y},{r} {x},{y + 50},1'), PAPER) for x, y, r in at('-52,-40,8 52,-56,8 0,20,22'))
    return (
        streaks,
        wire(oval(0, 112, 104, 20), PAPER, 8) + flare(130),
        wire(oval(0, 112, 146, 30), PAPER, 8) + flare(210) + dust(96, 1.1),
        spokes(70, 150, 9, (-64, -32, 0, 32, 64)) + dust(104, 1.3),
        dust(122, 0.8),
    )


# --- elements ------------------------------------------------------------------------------------------------------


def ice():
    def shard(x, y, s, turn):
        how = dict(x=x, y=y, s=s, turn=turn)
        facet = fill(poly('0,0 0,-170 30,-126 30,0', **how), mix(BLUE, PAPER, 0.45))
        return solid(poly('0,0 -22,-40 -18,-130 0,-170 22,-126 24,-40', **how), PAPER, 4, None, 0, facet)

    def flake(x, y, s):
        return put(wire(''.join('M0,0L%s,%s' % polar(0, 0, 26, a) for a in range(0, 360, 60)), PAPER, 5), x, y, s)

    def cluster(size):
        shards = ((-44, 0.55), (44, 0.55), (-22, 0.8), (24, 0.76), (0, 1))
        return flat(oval(0, 116, 136, 26), ICE, 4) + ''.join(shard(a * 1.1, 122, size * k, a) for a, k in shards)

    return (
        flat(oval(0, 116, 110, 22), ICE, 4) + flake(0, 0, 1.8) + flake(-90, -70, 0.7) + flake(86, -50, 0.8),
        cluster(0.8),
        cluster(1.5) + flake(-110, -110, 0.8) + flake(116, -90, 0.6),
        cluster(1.42) + glint(-8, -104, 44, PAPER),
        ''.join(shard(*polar(0, 0, 84, a), 0.36, a + 20) for a in range(10, 360, 50)) + flake(0, 0, 0.8),
    )


def thunder():
    cloud = solid(billow('-100,-100 -64,-128 10,-134 76,-124 104,-96 40,-88 -40,-88'), SLATE, 5, (8, 8), 3)
    bolt = '-10,-110 56,-110 20,-34 66,-40 -6,56 26,54 -40,146 -18,76 -56,78 -6,-6 -54,2'

    def sparks(radius):
        return put(around(wire('M0,0l12,-16l-16,-8l12,-20', LAMP, 6), radius, (-100, -50, 50, 100)), 0, 60)

    strike = flat(star(-20, 106, 54, 26, 9), PAPER, 4) + solid(poly(bolt, s=1.06), LAMP, 5, (6, 4), 6)
    return (
        wire('M10,-90l-18,34l22,8l-16,36', LAMP, 6) + cloud,
        flat(poly(bolt), PAPER) + cloud,
        strike + sparks(74) + cloud,
        flat(poly(bolt, -1, s=0.9), PAPER) + sparks(90) + cloud,
        sparks(104) + glint(0, 50, 44),
    )


def wind():
    def whirl(rings, lift, step):
        out = ''
        for i in range(rings):
            w, y, x = 44 + i * 23 + lift * 0.3, 110 - i * 52 - lift, (8, -8)[(i + step) % 2]
            gust = tube(
                f'{x + w * .3},{y - 22},1 {x + w},{y - 8},7 {x + w * .4},{y + 14},15 {x - w * .6},{y + 10},12 '
                f'{x - w},{y - 10},6 {x - w * .5},{y - 24},1'
            )
            out += solid(gust, (PAPER, mix(GLASS, PAPER, 0.45))[i % 2], 4, (3, 4), 0)
        return out + around(bit(nick(-18, 0, 36, 18), LEAF), 128, [a + step * 30 for a in (80, 200, 260)[: step + 1]])

    return [whirl(rings, lift, step) for step, (rings, lift) in enumerate(at('2,0 4,0 5,0 5,0 2,150'))]


# --- what helps ----------------------------------------------------------------------------------------------------


def healing():
    places = at('0,10,26 -84,50,17 86,36,19 -50,-30,11 54,-44,12')

    def meadow(count, sunk, size, ring):
        out = wire(oval(0, 112, ring, 22), LEAF, 7)
        for x, y, r in places[:count]:
            y += sunk
            out += wire(f'M{x},{y}V112', LEAF, 4) + put(bit(nick(0, 0, 36, 20), LEAF), x, (y + 122) / 2, 1, -30)
            out += flower(x, y, PAPER, r * size)
        return out

    glints = ''.join(glint(x, y - 84, r * 1.9, mix(LEAF, PAPER, 0.4)) for x, y, r in places)
    return meadow(1, 80, 0.6, 70), meadow(3, 30, 1, 116), meadow(5, -26, 1.25, 136), meadow(5, -34, 1.15, 140), glints


def arrows(colour, ring, turn):
    arrow = bit(poly('0,-52 40,-4 17,-4 17,44 -17,44 -17,-4 -40,-4'), colour)

    def rising(height, size, reach):
        places = ((-92, 44, 0.7), (92, 26, 0.7), (0, 0, 1.25))
        return (wire(oval(0, 116, reach, 20), ring, 7) if reach else '') + ''.join(
            put(arrow, x, y - height, size * s) for x, y, s in places
        )

    frames = rising(-70, 0.6, 70), rising(-26, 0.95, 116), rising(24, 1.1, 138), rising(66, 1, 0), rising(108, 0.55, 0)
    return [turned(frame, turn) for frame in frames]


def barrier():
    shield = 'M0,-112L96,-76Q100,62 0,116Q-100,62 -96,-76Z'

    def shining(x):
        shine = fill(poly('0,-130 46,-130 -44,130 -90,130', x=x), PAPER, 0.75)
        return solid(shield, BLUE, 6, (14, 10), 5, put(stroke(shield, PAPER, 8), 0, 0, 0.74) + shine)

    return (
        put(shining(-300), 0, 0, 0.45),
        wire(circle(0, 0, 128), DUSK, 8) + put(shining(-70), 0, 0, 1.12),
        wire(circle(0, 0, 148), DUSK, 4) + shining(20),
        shining(100) + glint(84, -84, 44, PAPER),
        wire(shield, DUSK, 5) + glint(-70, 60, 24, PAPER),
    )


def revival():
    def light(reach, turn):
        return flat(star(0, 10, reach, reach * 0.62, 12, turn), GLOW, 4) + fill(circle(0, 10, reach * 0.5), PAPER)

    return (
        lantern(0, -10, 1.1, SLATE),
        light(84, 0) + lantern(0, -52, 1.3),
        light(128, 15) + lantern(0, -68, 1.6),
        light(148, 0) + lantern(0, -68, 1.6),
        spokes(100, 152, 6, range(15, 360, 30)) + glint(0, 0, 60),
    )


def inspiration():
    book = 'M-4,-30Q-40,-58 -88,-44V48Q-40,34 -4,60ZM4,-30Q40,-58 88,-44V48Q40,34 4,60Z'
    lines = stroke(''.join(f'M{side * 20},{y}q{side * 22},-14 {side * 50},-8' for side in BOTH for y in (-10, 12, 34)), SEA, 5)
    opened = flat('M-100,-34H100V64H-100Z', SEA) + solid(book, PAPER, 5, (6, 6), 0, lines)
    return (
        put(opened, 0, 70, 0.6),
        put(opened, 0, 70) + glint(0, -50, 54),
        put(burst(112, 8, 0, (SEA, LAMP, PAPER)), 0, -40) + put(opened, 0, 84, 0.9),
        burst(154, 8, 22, (SEA, LAMP, PAPER)),
        around(glint(0, 0, 26), 118, range(0, 360, 45)),
    )


# --- what harms ----------------------------------------------------------------------------------------------------


def poison():
    def bubbles(places):
        return ''.join(
            bit(circle(x, y, r), (VENOM, LEAF)[i % 2]) + fill(circle(x - r * 0.3, y - r * 0.35, r * 0.2), PAPER)
            for i, (x, y, r) in enumerate(at(places))
        )

    def pool(width):
        return flat(oval(0, 112, width, width * 0.2), VENOM, 4)

    pops = ''.join(put(spokes(20, 44, 4, range(0, 360, 60), VENOM), x, y) for x, y in at('-6,-84 -92,-10 90,-34'))
    return (
        bit(drop(0, -40, 40), VENOM),
        pool(100) + bubbles('0,78,30 -58,92,18 56,90,20'),
        pool(136) + bubbles('0,14,48 -80,56,28 78,42,32 -34,96,14'),
        pool(124) + bubbles('-6,-70,60 -92,-4,36 90,-24,38 -30,60,20 40,78,14'),
        pool(70) + pops,
    )


def sleep():
    moon = bit('M10,-76A76,76 0 1 0 76,26A62,62 0 0 1 10,-76Z', LAMP) + stroke('M-50,8q12,12 24,0', INK, 5)
    snores = [put(wire('M-14,-14H14L-14,14H14', DUSK, 7), x, y, s, 10) for x, y, s in at('48,-26,0.7 86,-70,1.0 122,-120,1.3')]
    pillow = vapour(billow('-112,112! -96,76 -34,58 34,62 96,76 112,112!'))
    return [
        put(moon, -16, 6, size, turn) + pillow * (count < 4) + ''.join(snores[max(count - 3, 0) : count])
        for count, (size, turn) in enumerate(at('0.6,-30 1.05,-10 1,8 1,-6 0.5,10'))
    ]


EFFECTS = {
    'effect_001': blow(),
    'effect_002': slash(),
    'effect_003': critical(),
    'effect_004': smash(),
    'effect_005': ice(),
    'effect_006': thunder(),
    'effect_007': wind(),
    'effect_008': healing(),
    'effect_009': poison(),
    'effect_010': arrows(LAMP, CORAL, 0),
    'effect_011': sleep(),
    'effect_012': barrier(),
    'effect_013': revival(),
    'effect_014': arrows(VENOM, SLATE, 180),
    'effect_053': inspiration(),
}


def strip(frames):
    cell = box(-FRAME / 2, -FRAME / 2, FRAME, FRAME)
    cells = (put(inside(cell, put(frame, 0, 0, 0.94)), FRAME * (i + 0.5), FRAME / 2) for i, frame in enumerate(frames))
    return svg(FRAME * len(frames), FRAME, ''.join(cells))


if __name__ == '__main__':
    for name, frames in EFFECTS.items():
        write(sys.argv[1], name, strip(frames))
