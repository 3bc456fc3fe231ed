#!/usr/bin/env python3
"""Draws what the page of a training run shows: the dial, the character's box, the gardener's pictures of every tenth
evening, and those of the tutorials. python3 run.py OUTDIR"""
import os
import sys

sys.dont_write_bytecode = True
FOLDER = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [os.path.join(FOLDER, '..'), os.path.join(FOLDER, '..', '..')]
from easel import *  # noqa: E402

import plates  # noqa: E402
import signs  # noqa: E402
from beasts.bestiary import beast  # noqa: E402
from diorama import drawings as scenery  # noqa: E402
from ostwick import nick  # noqa: E402

INCLINATIONS = dict(none=FOG, sports=CORAL, intelligence=SEA, variety=LAMP)
WIDTH, HEIGHT, HORIZON = 864, 486, 320  # of the large pictures


# --- the dial and the character's box --------------------------------------------------------------------------------


def dial():
    rim = fill(circle(106, 108, 100), INK, 0.2) + fill(circle(100, 100, 100), PAPER) + fill(circle(100, 100, 96), INK)
    return rim + solid(circle(100, 100, 68), PAPER, 4, (4, 4), 0)


def dial_band():
    """The ground of the word below the number."""
    return within(circle(100, 100, 66), fill(box(0, 120, 200, 80), light(LAMP, 0.45)))


def dial_broken():
    """In the bug world the inks of the face no longer meet."""
    slipped = stroke(circle(96, 100, 64), CORAL, 5) + stroke(circle(104, 102, 64), BLUE, 5)
    return slipped + fill(box(58, 128, 70, 6), CORAL) + fill(box(76, 140, 62, 6), BLUE)


FACE = cut(2, 2, 150, 150, 15)


def face_ground(colour):
    """The sea's is lightened, since dark hair would be lost in it."""
    ground = light(colour, 0.45) if colour == SEA else colour
    return within(FACE, fill(FACE, ground) + fill(circle(77, 85, 68), light(ground, 0.4)))


def face_frame():
    """Its corners hide those of the face."""
    return f'<path d="{box(0, 0, 154, 154)} {FACE}" fill="{PAPER}" fill-rule="evenodd"/>' + stroke(FACE, INK, 4)


def buff(kind):
    sign = signs.TYPES.get(kind.title(), signs.SPARK)
    return flat(circle(27, 27, 24), PAPER if kind == 'variety' else LAMP, 4) + icon(sign, 27, 27, 34)


def banner():
    tails = ''.join(
        flat(f'M{x},30 h{70 * side} v88 h{-70 * side} l{22 * side},-44Z', dark(CORAL, 0.1), 4)
        for x, side in ((3, 1), (517, -1))
    )
    return tails + put(plates.plate(452, 104, NIGHT, (14,), 6, ink=PAPER, rule=mix(NIGHT, LAMP, 0.8))[2], 34, 6)


def rays():
    tips = zip(ring(14, 495, 500, 500), ring(14, 495, 500, 500, 0.5))
    beams = ' '.join(f'M500,500 L{a[0]},{a[1]} L{b[0]},{b[1]}Z' for a, b in tips)
    return fill(beams, mix(NIGHT, LAMP, 0.16)) + fill(circle(500, 500, 300), mix(NIGHT, LAMP, 0.26))


def secret_note():
    sheet = 'M14,22 L250,10 L500,20 L744,10 L750,230 L740,446 L480,452 L240,440 L20,450 L10,240Z'
    marks = signs.ANCHOR, signs.MOON, signs.FERRY, signs.SPARK
    code = ''.join(icon(sign, 155 + 150 * i, 262, 112, (-6, 4)[i % 2]) for i, sign in enumerate(marks))
    seal = solid(star(650, 384, 50, 42, 11), CORAL, 4) + signs.flame(650, 384, 1.6, PAPER)
    return solid(sheet, PAPER, 6) + stroke('M90,150 H670 M90,360 H540 M90,396 H420', WHEAT, 8) + code + seal


# --- every tenth evening ---------------------------------------------------------------------------------------------


def framed(drawing):
    edge = cut(2, 2, WIDTH - 4, HEIGHT - 4, 14)
    return within(edge, drawing) + stroke(edge, INK, 4)


def seascape(sky, glow, water, x, y):
    """A sky that is lit from (x, y), and a sea that mirrors it."""
    out = fill(box(0, 0, WIDTH, HEIGHT), sky)
    out += ''.join(fill(circle(x, y, r), mix(sky, glow, part)) for r, part in ((330, 0.16), (200, 0.34), (110, 0.55)))
    sea = fill(box(0, HORIZON, WIDTH, HEIGHT), water)
    sea += dotted(box(0, HORIZON + 2, WIDTH, 46), light(water, 0.25), 0.6)
    for i in range(8):
        width = 60 + 70 * math.sin(i * 1.7) ** 2
        sea += fill(nick(x - width / 2 + 26 * math.sin(i * 2.1), HORIZON + 14 + 19 * i, width, 6), glow)
    return out, sea


def moon(x, y, shadow=200):
    """The earth's shadow lies so far to the right of it."""
    disc = circle(x, y, 52)
    face = fill(disc, PAPER) + fill(circle(x + 16, y - 12, 9) + circle(x - 14, y + 18, 6), WHEAT)
    phase = fill(disc, 'white') + fill(circle(x + shadow, y - 8, 52), 'black')
    return f'<mask id="phase">{phase}</mask><g mask="url(#phase)">{face}</g>'


def stars():
    places = at('70,60,9 190,130,6 310,48,7 470,96,6 560,40,9 790,70,7 730,190,6 110,220,6')
    return fill(' '.join(star(x, y, r, r * 0.36) for x, y, r in places), PAPER)


def islet(x, width, colour, *pieces):
    hill = f'M{x - width},{HORIZON + 34} Q{x - width * 0.7},{HORIZON - 36} {x},{HORIZON - 34} T{x + width},{HORIZON + 34}Z'
    standing = ''.join(put(piece, x + dx, HORIZON - 18, size) for piece, dx, size in pieces)
    return fill(oval(x, HORIZON + 34, width + 22, 8), PAPER) + solid(hill, colour, 4) + standing


def tenth_evening(number):
    boat, beacon, pine = scenery.boat(BLUE), scenery.lighthouse(True), scenery.pine()
    dusk, night = mix(ROSE, PLUM, 0.25), mix(BLUE, NIGHT, 0.55)
    if number == 0:
        sky, sea = seascape(dusk, LAMP, dark(SEA, 0.15), 590, HORIZON)
        sky += fill(circle(590, HORIZON, 60), light(LAMP, 0.5))
        things = islet(170, 200, MOSS, (pine, -90, 0.8), (beacon, 20, 1.2)) + put(boat, 640, 440, 1.5)
    elif number == 1:
        sky, sea = seascape(mix(PLUM, BLUE, 0.5), light(ROSE, 0.3), dark(SEA, 0.3), 650, 120)
        sky += moon(650, 120, -48) + put(scenery.flying_gull(), 170, 110, 1.5) + put(scenery.flying_gull(), 250, 70, 1.1)
        things = put(scenery.buoy(), 720, 420, 1.5) + put(scenery.seal(), 130, 420, 1.7) + put(boat, 400, 440, 2, -4)
    elif number == 2:
        sky, sea = seascape(night, FOG, dark(SEA, 0.5), 432, 130)
        sky += stars() + moon(432, 130)
        things = islet(60, 150, dark(MOSS), (pine, 20, 0.9)) + islet(800, 170, dark(MOSS), (beacon, -30, 0.9))
        things += put(boat, 300, 446, 1.6)
    elif number == 3:
        sky, sea = seascape(NIGHT, mix(FOG, BLUE, 0.4), dark(SEA, 0.62), 200, 110)
        sky += stars() + moon(200, 110, 26)
        banks = at('520,330,1 760,320,0 640,380,1 840,420,0 90,500,1 700,500,0')
        things = ''.join(put(scenery.fog_bank(i, tone), x, y) for i, (x, y, tone) in enumerate(banks))
        things += put(boat, 330, 446, 1.7, 3)
    else:
        sky, sea = seascape(mix(BLUE, ROSE, 0.55), light(LAMP, 0.35), SEA, 250, HORIZON)
        sky += fill(circle(250, HORIZON + 30, 70), PAPER) + put(scenery.flying_gull(), 420, 100, 1.3)
        things = islet(720, 220, MOSS, (beacon, -20, 1.25), (pine, 90, 0.8)) + put(boat, 400, 446, 1.6)
    return framed(sky + sea + things)


# --- the tutorials ---------------------------------------------------------------------------------------------------


def meadow(sky):
    turf = f'M-10,380 Q{WIDTH / 2},330 {WIDTH + 10},380 V{HEIGHT + 10} H-10Z'
    glow = fill(circle(WIDTH / 2, 330, 330), light(sky, 0.3))
    return fill(box(0, 0, WIDTH, HEIGHT), sky) + glow + solid(turf, LEAF, 4, None)


def arrow(x, y):
    return put(solid('M-44,-16 H4 V-38 L48,0 L4,38 V16 H-44Z', PAPER, 4, (4, 4), 2), x, y)


def lesson_shop():
    coins = ''.join(icon(ICONS['coin_island'], x, y, 84) for x, y in at('70,290 130,290 100,230'))
    wares = icon(signs.WEAPONS['Cutlass'], 770, 170, 130) + icon(signs.ARMOUR['Oilskin'], 770, 310, 130)
    stall = put(scenery.stall(WHO['Tessun']), 432, 430, 2.5)
    return framed(meadow(light(LAMP, 0.4)) + stall + coins + arrow(226, 260) + arrow(644, 260) + wares)


def lesson_grivvel():
    chest = icon(signs.open_chest(), 150, 370, 170)
    weapon = fill(star(150, 170, 120, 84, 12), light(LAMP, 0.4)) + icon(signs.SPECIAL['Salt rake'], 150, 170, 170)
    tiger = put(cut_out(beast(19), 7), 630, 450, 0.6)
    return framed(meadow(mix(FOG, SEA, 0.25)) + weapon + chest + tiger + arrow(340, 190) + arrow(340, 280))


def pictures():
    yield 'dial', svg(208, 208, dial())
    yield 'dial_band', svg(200, 200, dial_band())
    yield 'dial_broken', svg(200, 200, dial_broken())
    yield 'dial_mark', svg(12, 30, stroke('M6,6 V24', '#FFFFFF', 11))
    yield 'face_frame', svg(154, 154, face_frame())
    yield 'bar', svg(32, 18, flat(cut(2, 2, 28, 14, 4), dark(PAPER, 0.2), 4))
    yield 'bar_light', svg(8, 24, fill(box(0, 0, 8, 24), '#E4E4E4') + fill(box(0, 0, 8, 8), '#FFFFFF'))
    yield 'tag', svg(*plates.plate(44, 44, INK, (8,)))
    for kind, colour in INCLINATIONS.items():
        yield f'ground_{kind}', svg(154, 154, face_ground(colour))
        yield f'buff_{kind}', svg(54, 54, buff(kind))
    yield 'banner', svg(520, 132, banner())
    gardener = cut_out(people.figure(people.MIREL, 'glad'), 7)
    yield 'gardener', svg(490, 740, gardener, (-190, -720, 490, 740))
    yield 'boat', svg(308, 308, cut_out(scenery.boat(CORAL), 2), (-76, -134, 154, 154))
    yield 'rays', svg(1000, 1000, rays())
    yield 'secret_note', svg(760, 460, secret_note())
    for number in range(5):
        yield f'tenth_{number}', svg(WIDTH, HEIGHT, tenth_evening(number))
    yield 'lesson_shop', svg(WIDTH, HEIGHT, lesson_shop())
    yield 'lesson_grivvel', svg(WIDTH, HEIGHT, lesson_grivvel())


if __name__ == '__main__':
    for name, picture in pictures():
        write(sys.argv[1], name, picture)
