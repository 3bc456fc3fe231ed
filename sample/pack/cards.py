#!/usr/bin/env python3
"""Each apprentice's cards: four rarities, nine frames, the large sea watch, and the band of an awakening.

The rarer a card, the more of a story it tells: a likeness, the home town, the sea watch, the dawn.
Frames are keepsakes."""
import pathlib
import re
import sys

SAMPLE = pathlib.Path(__file__).parents[1]
sys.path += [str(SAMPLE), str(SAMPLE / 'pictures')]
from cast import CAST, FRAMES
from gouge import *
from people import at_rest, bolder, figure, in_oilskins, rings

WIDTH, HEIGHT = 480, 672
CARD = box(3, 3, 474, 666, 30)
FIELD = box(28, 28, 424, 616, 18)
WITH_RIM = -5, -7, 490, 686  # clear all round, so that a tilted card has smooth edges
MIDDLE = 240, 330  # of a keepsake


def likeness(p, y, size, mood='plain'):
    """Head and shoulders, with the eyes at that height."""
    return put(figure(at_rest(p), mood), 240, y + 496 * size, size)


def ground(colour):
    return fill(box(0, 0, WIDTH, HEIGHT), colour)


def swell(y, colour, step=120, shift=0):
    wave = f'q{step * .55},4 {step * .8},{-step * .36}q{-step * .04},{step * .3} {step * .2},{step * .36}'
    crest = f'M{-step - shift},{y}' + wave * (WIDTH // step + 3)
    return fill(crest + 'V700H-200Z', colour) + stroke(crest, PAPER, 6)


def gull(x, y, size=1):
    return fill(blob('-40,-6! -18,-16 0,0! 18,-18 42,-10! 18,-8 0,10! -18,-6', 1, x, y, size), PAPER)


def flames(n, colour=INK):
    """The rarity, at the foot of the card."""
    w = 36 * n + 24
    drops = ''.join(drop(240 + 36 * (i - (n - 1) / 2), 645, 10) for i in range(n))
    return flat(f'M{240 - w / 2},618h{w}l16,22l-16,22h{-w}l-16,-22Z', colour) + fill(drops, LAMP)


# --- rarities --------------------------------------------------------------------------------------------------------


def plain_card(p):
    scene = ground(PAPER) + dotted(FIELD, FOG) + fill(circle(240, 300, 176), MIST) + likeness(p, 300, 1.08)
    return flat(CARD, FOG, 6) + inside(FIELD, scene) + stroke(FIELD) + flames(1)


def harbour(town):
    sky, roof = ((mix(GLASS, PAPER, 0.6), MOSS), (ICE, SLATE), (GLOW, EMBER), (mix(ROSE, PAPER, 0.5), CORAL))[town - 1]
    out = ground(sky) + fill(circle(120, 150, 64), PAPER) + gull(380, 90) + gull(320, 130, 0.7)
    for i, x in enumerate(range(10, WIDTH, 92)):
        top = 330 - (i * 36 if town == 4 else (i * town * 37 + 20) % 90)  # Gull Stairs climbs
        windows = ''.join(box(x + a, top + b, 16, 24) for a in (16, 52) for b in (18, 62))
        out += fill(f'M{x},460V{top}h86V460Z', mix(PAPER, roof, 0.18 * (i % 3)))
        out += fill(f'M{x - 6},{top}l49,-60l49,60Z', roof) + fill(windows, mix(BLUE, sky, 0.3))
    out += fill(box(0, 440, WIDTH, 110), SEA) + fill(nick(30, 470, 90, 8) + nick(360, 490, 90, 8), PAPER)
    return out + flat(box(-9, 530, 500, 160), WOOD) + stroke('M0,566H480M0,610H480', BROWN, 3) + lifebuoy(74, 520, 30)


def home_card(p, town):
    scene = harbour(town) + shadow(236, 606, 200) + put(figure(p, 'wink'), 226, 606, 0.76)
    border = flat(CARD, BLUE, 6) + stroke(box(15, 15, 450, 642, 24), PAPER, 3)
    return border + inside(FIELD, scene) + stroke(FIELD) + flames(2)


def watch_card(p):
    night = mix(SEA, NIGHT, 0.7)
    rain = stroke(''.join(f'M{i * 97 % 520},{i * 61 % 460}l-18,48' for i in range(26)), GLASS, 4)
    lightning = fill(poly('90,20 140,20 106,100 134,98 60,220 84,128 58,130'), PAPER)
    scene = ground(night) + fill(circle(354, 460, 330), mix(night, SEA, 0.6)) + fill(circle(354, 460, 220), SEA)
    scene += rain + lightning + swell(500, mix(SEA, NIGHT, 0.3), 200, 60) + rings(354, 460, (GLASS, PAPER), 66)
    scene += put(figure(in_oilskins(p), 'angry'), 176, 722, 0.92, 5) + swell(620, SEA, 160)
    sides = [f'30,{y},8 240,{y},8 450,{y},8' for y in (28, 644)] + [f'{x},30,8 {x},336,8 {x},640,8' for x in (28, 452)]
    ropes = ''.join(rope(side, WHEAT) for side in sides)
    knots = ''.join(bit(circle(x, y, 19), WHEAT) + curl(x, y, 12, 1, BROWN, 3) for x in (32, 448) for y in (32, 640))
    return flat(CARD, GLASS, 6) + inside(FIELD, scene) + ropes + knots + flames(3)


def dawn_card(p):
    """Its figure steps out of the frame."""
    scene = ground(CORAL) + fill(rays(240, 430, 700, 18, 5), EMBER) + rings(240, 430, (LAMP, GLOW, PAPER), 76)
    scene += swell(560, SEA) + swell(630, mix(SEA, INK, 0.3), 120, 60) + gull(90, 130, 1.1)
    out = flat(CARD, LAMP, 6) + dotted(box(8, 8, 464, 656, 28), PAPER) + inside(FIELD, scene) + stroke(FIELD)
    for x, y in at('40,40 440,40 40,632 440,632'):
        out += bit(star(x, y, 36, 20, 8), LAMP) + bit(circle(x, y, 12), CORAL)
    for colour, *place in ('red', 40, 420, 0.9, -10), ('blue', 384, 470, 1, 10), ('green', 380, 96, 0.8, 14):
        out += put(ICONS['fragment_' + colour], *place)
    waving = p if p['left'] == 'both' else p | dict(left='wave')
    out += put(figure(waving, 'glad'), 252, 626, 0.84, -6)
    return out + fill(sparkle(60, 330, 24) + sparkle(420, 400, 20), PAPER) + flames(4, CORAL)


# --- frames: each keepsake takes the person and its own colour -------------------------------------------------------


def seen_through(shape, p, mood, back=PAPER, y=330, size=0.86):
    return inside(shape, ground(back) + likeness(p, y, size, mood)) + stroke(shape)


def hoop(r, width, colour):
    return stroke(circle(*MIDDLE, r), INK, width + 10) + stroke(circle(*MIDDLE, r), colour, width)


def around(r, n, turn=0):
    return [polar(*MIDDLE, r, turn + i * 360 / n) for i in range(n)]


def in_lifebuoy(p, colour):
    dashes = ' stroke-dasharray="138.2" stroke-dashoffset="-69" stroke-linecap="butt"/>'
    buoy = hoop(176, 56, PAPER) + stroke(circle(*MIDDLE, 176), colour, 56).replace('/>', dashes)
    return swell(540, BLUE) + seen_through(circle(*MIDDLE, 150), p, 'glad', ICE) + buoy + swell(590, SEA, 120, 50)


def in_porthole(p, colour):
    out = stroke('M0,110H480M0,560H480', INK, 4) + seen_through(circle(*MIDDLE, 160), p, 'plain', GLASS)
    out += hoop(180, 44, colour) + ''.join(bit(circle(x, y, 9), PAPER) for x, y in around(180, 12))
    return out + fish(110, 600, 1.2, 0, LAMP) + fish(380, 72, 1, 0, CORAL, -1)


def on_stamp(p, colour):
    edge = 'M60,86' + 'h10a10,10 0 0 0 20,0' * 12 + 'v10a10,10 0 0 0 0,20' * 16
    edge += 'h-10a10,10 0 0 0 -20,0' * 12 + 'v-10a10,10 0 0 0 0,-20' * 16 + 'Z'
    postmark = circle(372, 520, 62) + circle(372, 520, 46)
    postmark += ''.join(f'M130,{y}q25,-20 50,0t50,0t50,0' for y in (560, 586))
    return flat(edge, PAPER, 4) + seen_through(box(92, 118, 296, 416), p, 'plain', colour, 320, 0.92) + stroke(postmark)


def in_wheel(p, colour):
    spokes = ''.join(wire(f'M240,330L{x},{y}', colour, 24) for x, y in around(218, 8, 22.5))
    studs = ''.join(bit(circle(x, y, 8), PAPER) for x, y in around(160, 8, 22.5))
    return spokes + seen_through(circle(*MIDDLE, 146), p, 'angry') + hoop(160, 32, colour) + studs


def in_scallop(p, colour):
    rim = '56,220 130,128 240,96 350,128 424,220'
    ribs = stroke(''.join(f'M240,560L{x},{y}' for x, y in at(rim)), width=4)
    upper = mass(billow(f'240,560! 44,350 {rim} 436,350!'), colour, ribs)
    ribs = stroke('M140,470l50,120M340,470l-50,120M240,470V600', width=4)
    lower = mass(billow('430,470 380,560 290,596 190,596 100,560 50,470!'), colour, ribs)
    pearl = bit(circle(372, 446, 30), PAPER)
    return upper + inside(box(0, 0, WIDTH, 520), likeness(p, 330, 0.86, 'wink')) + lower + pearl


def in_bottle(p, colour):
    glass = twin('0,-260 46,-260! 48,-190 140,-130 160,-40 160,220 130,270! 0,270', x=240, y=350)
    within = ground(mix(colour, PAPER, 0.6)) + likeness(p, 390, 0.82, 'sad') + swell(570, SEA, 80)
    within += stroke('M104,480V320q0,-60 46,-80', PAPER, 12)
    cork, lip = bit(box(204, 48, 72, 50, 8), WOOD), bit(round_box(182, 86, 116, 26, 12), colour)
    return cork + inside(glass, within) + wire(glass, colour, 8) + lip


def in_wreath(p, colour):
    out = seen_through(circle(*MIDDLE, 164), p, 'glad')
    for i, (x, y) in enumerate(around(178, 20)):
        out += put(bit(nick(-44, 0, 88, 46), (MOSS, LEAF)[i % 2]), x, y, 1, i * 18 + (30, -30)[i % 2])
    return out + ''.join(flower(x, y, (colour, PAPER)[i % 2], 22) for i, (x, y) in enumerate(around(178, 8, 22)))


def on_kite(p, colour):
    kite = poly('240,50 440,280 240,580 40,280')
    out = fill(billow('30,560 70,510 150,520 180,570!') + billow('320,120 350,70 420,76 450,124!'), PAPER)
    out += stroke('M240,580Q330,650 450,530')
    for x, y, ink in (290, 610, PAPER), (360, 596, CORAL), (420, 560, PAPER):
        out += put(bit('M0,0L-26,-16V16L26,-16V16Z', ink), x, y, 1, 60)
    cloth = fill(kite, PAPER) + fill('M240,280V0H480V280H0V600H240Z', colour) + likeness(p, 300, 0.8, 'wink')
    return out + inside(kite, cloth) + wire(kite, WOOD, 9)


def in_lantern(p, colour):
    pane = poly('110,190 370,190 400,540 80,540')
    out = wire('M180,120Q240,-10 300,120', colour, 10) + seen_through(pane, p, 'glad', GLOW, 370, 0.8)
    out += wire(pane, colour, 10) + mass(poly('80,196 170,108 310,108 400,196'), colour)
    return out + mass(box(56, 536, 368, 56, 12), colour)


KEEPSAKES = (  # with the colours of the ground and of the thing
    (in_lifebuoy, ICE, CORAL),
    (in_porthole, IRON, EMBER),
    (on_stamp, CORAL, GLASS),
    (in_wheel, SEA, WOOD),
    (in_scallop, GLASS, ROSE),
    (in_bottle, WHEAT, MOSS),
    (in_wreath, PLUM, CORAL),
    (on_kite, mix(BLUE, PAPER, 0.3), CORAL),
    (in_lantern, INK, GLASS),
)


def thumbnail(p, frame, is_golden):
    """The keepsake alone: what isn't owned yet is shown as a silhouette."""
    keepsake, _, colour = KEEPSAKES[frame - 1]
    drawing = keepsake(p, LAMP if is_golden else colour)
    see_through = re.sub(ground('COLOUR').replace('COLOUR', '#[0-9A-F]{6}'), '', drawing)
    return svg(160, 224, bolder(inside(FIELD, see_through), 1.6), (0, 0, WIDTH, HEIGHT))


def frame_card(p, frame, is_golden):
    keepsake, back, colour = KEEPSAKES[frame - 1]
    inner = box(18, 18, 444, 636, 22)
    if not is_golden:
        field = ground(back) + dotted(FIELD, mix(back, PAPER, 0.3)) + keepsake(p, colour)
        return flat(CARD, PAPER, 6) + inside(inner, field) + stroke(inner, width=4)
    field = ground(EMBER) + fill(rays(*MIDDLE, 600, 16), GLOW) + fill(circle(*MIDDLE, 236), NIGHT) + keepsake(p, LAMP)
    glitter = ''.join(bit(sparkle(*place), PAPER) for place in at('60,70,44 420,110,30 424,596,42 60,560,26'))
    return flat(CARD, LAMP, 6) + inside(inner, field) + stroke(inner, width=4) + glitter


# --- large pictures --------------------------------------------------------------------------------------------------


def on_watch(p):
    """Alone on deck, with the lamp."""
    night = mix(SEA, NIGHT, 0.6)
    out = fill(box(0, 0, 960, 1080), night) + rings(664, 590, [mix(night, LAMP, k) for k in (0.16, 0.34, 0.6)], 170)
    for y, colour in (620, mix(SEA, NIGHT, 0.35)), (710, mix(SEA, INK, 0.2)):
        out += fill(f'M-60,{y} ' + 'q80,-44 160,0 t160,0 ' * 4 + 'V1100 H-60Z', colour)
    planks = stroke(''.join(f'M{480 + x},840 L{480 + 2 * x},1100' for x in range(-400, 401, 100)), BROWN)
    out += solid('M-20,880 Q480,820 980,880 V1100 H-20Z', WOOD, shade=None, rim=8, over=planks)
    return svg(960, 1080, out + put(figure(in_oilskins(p)), 440, 1010, 1.36))


def awakening(p):
    """The face of somebody who awakes in battle. The screen lays it on a band."""
    return svg(1200, 400, put(figure(at_rest(p), 'fierce'), 600, 1087, 1.77))


def write_cards_of(apprentice, folder):
    p, number = WHO[apprentice.name], f'{apprentice.id:03}'
    rarities = dict(n=plain_card(p), r=home_card(p, apprentice.town), s=watch_card(p), u=dawn_card(p))
    for rarity, card in rarities.items():
        write(folder, f'card_{rarity}_Image/card_{rarity}_{number}', svg(WIDTH, HEIGHT, card, WITH_RIM))
    for frame in FRAMES:
        how = p, frame, frame == apprentice.golden_frame
        write(folder, f'card_w_Image/card_w_{number}_{frame:03}', svg(WIDTH, HEIGHT, frame_card(*how), WITH_RIM))
        write(folder, f'waku_card_thumbnail/card_thumbnail_w_{number}_{frame - 1}', thumbnail(*how))
    write(folder, f'card_s_details_Image/card_s_details_{number}', on_watch(p))
    write(folder, f'ext_battle_kakusei_face/cutin_chara_{number}', awakening(p))


for apprentice in CAST:
    write_cards_of(apprentice, pathlib.Path(sys.argv[1], 'static/all'))
