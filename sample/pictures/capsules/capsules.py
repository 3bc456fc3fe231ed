#!/usr/bin/env python3
"""Draws the harbour shop, its machines and all that their performances show: python3 capsules.py OUTDIR"""
import os
import sys

sys.dont_write_bytecode = True
sys.path.insert(0, os.path.join(os.path.dirname(os.path.abspath(__file__)), '..'))
from gouge import *  # noqa: E402

import machines  # noqa: E402

WALL = mix(SEA, INK, 0.3)
SCREEN = -1200, -720, 2400, 1440
NEAR = 1.5  # machines are drawn as large as they stand on their own screens
MATS = dict(
    n1=mix(CORAL, PAPER, 0.6), n2=mix(SEA, PAPER, 0.6), n3=mix(LAMP, PAPER, 0.6), r=BLUE, s=GLASS, u=LAMP,
    w1=mix(CORAL, PAPER, 0.3), w2=mix(SEA, PAPER, 0.3), w3=WHEAT, wr1=EMBER, wr2=mix(LAMP, SEA, 0.25), wr3=GLOW,
)  # fmt: skip


def picture(drawing, *frame):
    return svg(frame[2], frame[3], drawing, frame)


def round_picture(drawing, radius):
    return picture(drawing, -radius, -radius, 2 * radius, 2 * radius)


def machine(drawing, frame=(-310, -1000, 620, 1010)):
    return picture(put(drawing, 0, 0, NEAR), *frame)


def wall():
    planks = ''.join(f'M{x},-720V220' for x in range(-1140, 1200, 120))
    return fill(box(*SCREEN), WALL) + stroke(planks, mix(WALL, INK, 0.25), 3)


def floor():
    out = flat(box(-1209, 100, 2420, 130), BROWN) + stroke('M-1200,124H1200', mix(BROWN, WOOD, 0.4), 6)
    out += flat(box(-1209, 220, 2420, 520), mix(WOOD, BROWN, 0.35))
    return out + floorboards(220, BROWN)


def bunting():
    out = ''
    for start in -1200, 0:  # hung up at the edges, where a wide window mirrors them
        out += stroke(f'M{start},-430q600,130 1200,0', WHEAT, 4)
        for i in range(1, 14):
            t = i / 14
            flag = bit('M-24,0H24L0,54Z', (CORAL, PAPER, LAMP, BLUE)[i % 4])
            out += put(flag, start + 1200 * t, -430 + 260 * t * (1 - t), 1, 14 - 28 * t)
    return out


def sunburst(ground, inks, count=28, y=0):
    """Rays in these inks, by turns."""
    out = fill(box(*SCREEN), ground)
    for i, ink in enumerate(inks):
        out += fill(rays(0, y, 2200, count // len(inks), 360 * i / count, 0.5 / len(inks)), ink)
    return out


def glitter(ink):
    places = '-430,-250,54 440,-310,70 -520,90,36 500,170,44 -380,330,62 370,370,34 -610,-60,22 620,-80,26'
    return ''.join(bit(sparkle(x, y, r), ink) for x, y, r in at(places))


def watering_can():
    can = wire('M-34,-24Q0,-84 34,-24', SEA, 8) + wire('M40,24L104,-30', SEA, 14) + bit(oval(110, -34, 12, 20), GLASS)
    return can + mass(box(-48, -30, 96, 84, 8), SEA, flower(0, 12, LAMP, 12), 8)


def bubbles():
    places = '-260,200,34 -170,-60,22 -300,-220,44 220,120,40 300,-120,24 150,-260,30 -60,-300,18 330,280,20'
    gleams = ''.join(fill(circle(x - r / 3, y - r / 3, r / 5), PAPER) for x, y, r in at(places))
    return ''.join(stroke(circle(*place), ICE, 6) for place in at(places)) + gleams


def pictures():
    yield 'wall', picture(wall(), -1200, -720, 2400, 830)
    yield 'floor', picture(floor(), -1200, 96, 2400, 624)
    yield 'bunting', picture(bunting(), -1200, -450, 2400, 160)
    rings = folk.rings(0, 0, (mix(WALL, GLASS, 0.35), GLASS, mix(PAPER, LAMP, 0.3)), 140)
    yield 'lamplight', round_picture(rings, 424)
    yield 'pool', picture(fill(oval(0, 0, 290, 60), mix(WOOD, GLOW, 0.5)), -292, -62, 584, 124)

    yield 'cabinet', machine(machines.cabinet())
    yield 'silver', machine(machines.bell_machine())
    yield 'silver_open', machine(machines.bell_machine(26))
    yield 'silver_lamp', machine(machines.bell_cap(), (-310, -1000, 620, 400))
    yield 'silver_burst', machine(machines.burst(-560), (-310, -1020, 620, 340))
    yield 'silver_crank', round_picture(put(machines.crank(WOOD), 0, 0, NEAR), 100)
    yield 'gold', machine(machines.gold_machine())
    yield 'gold_open', machine(machines.gold_machine(True))
    yield 'gold_lamp', machine(machines.gold_star(), (-310, -1000, 620, 460))
    yield 'gold_burst', machine(machines.burst(-622), (-310, -1110, 620, 340))
    wheel = machines.crank(PAPER) + machines.coin_sign(0, 0, 'gold', 0.75)
    yield 'gold_crank', round_picture(put(wheel, 0, 0, NEAR), 100)
    yield 'coral', machine(machines.shell_machine())
    yield 'coral_open', machine(machines.shell_machine(True))
    for coin in 'silver', 'gold', 'coral':
        yield f'coin_{coin}', round_picture(machines.coin_sign(0, 0, coin, 2), 66)

    for kind in *machines.PLAIN, 'gold', 'rainbow':
        yield f'top_{kind}', round_picture(put(machines.top_cup(kind, 2.2), 0, 0, 4), 210)
    for kind in 'white', 'gold', 'rainbow':
        yield f'bottom_{kind}', round_picture(put(machines.bottom_cup(kind, 2.2), 0, 0, 4), 210)
    for name, inks in dict(common=[FOG], gold=[LAMP], rainbow=machines.RAINBOW).items():
        points = 10 // len(inks)
        gleam = ''.join(fill(star(0, 0, 76, 17, points, 36 * i), ink) for i, ink in enumerate(inks))
        gleam = flat(star(0, 0, 76, 47, 10), PAPER if len(inks) > 1 else inks[0], 4) + gleam
        gleam += flat(circle(0, 0, 25), PAPER, 4) * (len(inks) > 1)
        yield f'gleam_{name}', round_picture(gleam, 96)

    yield 'night', picture(fill(box(*SCREEN), NIGHT) + fill(oval(0, 200, 420, 70), IRON), *SCREEN)
    yield 'rays_common', picture(sunburst(WALL, [SEA], 14), *SCREEN)
    yield 'rays_gold', picture(sunburst(LAMP, [GLOW], 14), *SCREEN)
    yield 'rays_rainbow', picture(sunburst(mix(PAPER, LAMP, 0.3), machines.RAINBOW, 20), *SCREEN)
    yield 'rays_night', picture(sunburst(NIGHT, [mix(NIGHT, SEA, 0.4)], 28, 660), *SCREEN)
    banner = -390, -197, 780, 394
    yield 'banner', picture(fill(box(*banner), CORAL) + fill(rays(0, 250, 900, 24), EMBER), *banner)
    yield 'flash', round_picture(fill(star(0, 0, 330, 180, 10), PAPER), 334)
    yield 'glitter', picture(glitter(PAPER), -660, -390, 1320, 810)
    yield 'twinkle', round_picture(bit(sparkle(0, 0, 40), PAPER), 46)
    yield 'beams', picture(fill('M0,0L-1100,-170V170ZM0,0L1100,-170V170Z', GLOW), -1100, -170, 2200, 340)
    yield 'bubbles', round_picture(bubbles(), 360)
    shakes = ''.join(curve('250,-80 274,0 250,80', side) + curve('300,-50 316,0 300,50', side) for side in BOTH)
    yield 'shakes', picture(stroke(shakes, PAPER, 10), -330, -90, 660, 180)
    yield 'mirel', picture(folk.figure(folk.MIREL, 'glad'), -180, -710, 470, 720)
    yield 'can', round_picture(watering_can(), 130)
    yield 'drops', round_picture(''.join(bit(drop(x, y, 11), ICE) for x, y in at('-40,-20 0,16 38,-28')), 64)

    for name, ink in MATS.items():
        yield f'mat_{name}', svg(96, 96, flat(round_box(3, 3, 90, 90, 26), ink))
    yield 'cursor', svg(96, 96, flat(round_box(3, 3, 90, 90, 34), LAMP) + fill(round_box(16, 16, 64, 64, 22), PAPER))
    ribbon = fill(circle(240, 336, 190), GLOW) + stroke('M240,0V146M240,526V672M0,336H50M430,336H480', CORAL, 44)
    ribbon += stroke(circle(240, 336, 190), CORAL, 10)
    card = round_box(3, 3, 474, 666, 30)
    yield 'wrapping', svg(480, 672, solid(card, PAPER, 6, None, 0, dotted(card, WHEAT) + ribbon))


if __name__ == '__main__':
    for name, drawing in pictures():
        write(sys.argv[1], name, drawing)
