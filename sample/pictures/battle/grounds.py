"""The places where battles are fought, each one opaque picture of 1920 x 1080.

The light stands behind the middle enemy, and the ground begins at FLOOR. What is far has no outline."""
import random

from gouge import *
from ostwick import lighthouse

LIGHT_X, LIGHT_Y, SHORE, FLOOR = 1090, 430, 530, 626
LOWER_HALF = box(0, FLOOR, 1920, 460)
SKIES = dict(  # from the top to the light
    dusk=(mix(NIGHT, SEA, 0.45), mix(SEA, INK, 0.2), mix(SEA, PAPER, 0.16), mix(SEA, PAPER, 0.48), GLOW,
          mix(PAPER, LAMP, 0.25), PAPER),
    night=(NIGHT, INK, mix(INK, BLUE, 0.5), BLUE, mix(BLUE, PAPER, 0.3), mix(BLUE, PAPER, 0.6), PAPER),
    heather=(mix(NIGHT, PLUM, 0.6), PLUM, mix(PLUM, ROSE, 0.45), ROSE, mix(ROSE, PAPER, 0.45), mix(ROSE, PAPER, 0.75),
             PAPER),
    noon=(BLUE, *(mix(BLUE, PAPER, part) for part in (0.15, 0.3, 0.5, 0.75)), PAPER, GLOW),
    forest=(mix(NIGHT, MOSS, 0.4), mix(SEA, MOSS, 0.5), mix(GLASS, MOSS, 0.4), mix(LEAF, PAPER, 0.4),
            mix(LEAF, PAPER, 0.7), PAPER, GLOW),
    storm=(mix(NIGHT, PLUM, 0.4), mix(NIGHT, PLUM, 0.8), mix(PLUM, CORAL, 0.5), CORAL, EMBER, LAMP, GLOW),
)  # fmt: skip


# --- what all places share -------------------------------------------------------------------------------------------


def sky(hour):
    inks = SKIES[hour]
    out = fill(box(0, 0, 1920, 1080), inks[0])
    for i, r in enumerate((1040, 830, 630, 450, 310, 190), 1):
        out += dotted(circle(LIGHT_X, LIGHT_Y, r + 60), inks[i]) * (i < 5) + fill(circle(LIGHT_X, LIGHT_Y, r), inks[i])
    gull = '-40,-6! -18,-16 0,0! 18,-18 42,-10! 18,-8 0,10! -18,-6'
    out += fill(''.join(nick(x, y, w, 16) for x, y, w in at('300,206,400 220,238,300 1440,256,330')), inks[4])
    return out + fill(blob(gull, 1, 770, 200, 0.8) + blob(gull, 1, 850, 240, 0.55), inks[0])


def hills(colour):
    left = blob('-40,540! -40,380! 120,350 260,420 420,470 560,490 720,540!')
    return fill(left + blob('1330,540! 1500,490 1660,420 1800,400 1960,430! 1960,540!'), colour)


def dark_tower(colour):
    return fill('M1770,440L1786,300h-12v-12h14v-34l22,-24l22,24v34h14v12h-12L1850,440Z', colour)


def water(colour, hour):
    dice = random.Random(3)
    glitter = (nick(LIGHT_X - w / 2 + dice.randint(-70, 70), y, w, 9) for y, w in at('544,420 562,300 580,520 600,360'))
    ripples = (nick(dice.randint(0, 1900), dice.randint(560, 616), dice.randint(70, 170), 6) for _ in range(22))
    fog = (round_box(x, y, w, 26, 13) for x, y, w in at('-40,500,520 160,524,620 1400,508,560 1260,526,380'))
    return (
        fill(box(0, SHORE, 1920, 200), colour)
        + dotted(box(0, SHORE, 1920, 60), mix(colour, PAPER, 0.3))
        + fill(''.join(glitter), SKIES[hour][5])
        + fill(''.join(ripples), mix(colour, PAPER, 0.5))
        + fill(''.join(fog), mix(MIST, SKIES[hour][3], 0.25))
    )


def ground(colour, marks='', outline=LOWER_HALF, shade=NIGHT):
    """Lit in the middle, and darker towards the party."""
    pools = (
        fill(box(0, 500, 1920, 580), mix(colour, shade, 0.55))
        + fill(oval(LIGHT_X, 700, 1150, 250), mix(colour, shade, 0.28))
        + fill(oval(LIGHT_X, 700, 880, 160), colour)
        + fill(oval(LIGHT_X, 690, 560, 96), mix(colour, GLOW, 0.3))
    )
    return inside(outline, pools + marks) + stroke(outline)


def receding(x, depth):
    """The place on the ground of what lies `x` beside the light at its far end; depth 1 is the lower edge."""
    return round(LIGHT_X + x * (1 + 1.3 * depth)), round(FLOOR + 454 * depth)


def strewn(count, seed):
    """Places on the ground from the far to the near, with the size that things have there."""
    dice = random.Random(seed)
    for depth in sorted(dice.uniform(0.05, 0.95) for _ in range(count)):
        yield dice.randint(0, 1920), round(FLOOR + 454 * depth), 0.6 + 1.3 * depth


def planks(colour, width=90):
    dice, seams = random.Random(3), ''
    for x in range(-1170, 900, width):
        depth = dice.uniform(0.08, 0.5)
        seams += 'M%d,%dL%d,%d' % (*receding(x, 0), *receding(x, 1))
        seams += 'M%d,%dL%d,%d' % (*receding(x, depth), *receding(x + width, depth))
    return ground(colour, stroke(seams, mix(colour, NIGHT, 0.7), 3))


def paving(width, depths=(0, 0.07, 0.17, 0.3, 0.48, 0.7, 1), staggered=False):
    """The corners of each stone or tile, with its column and row."""
    for row, (far, near) in enumerate(zip(depths, depths[1:])):
        for column, x in enumerate(range(-1300 + staggered * (row % 2) * width // 2, 1000, width)):
            corners = receding(x, far), receding(x + width, far), receding(x + width, near), receding(x, near)
            yield poly(' '.join('%d,%d' % corner for corner in corners)), column, row


def flagstones(colour, width):
    joints = ''.join(stone for stone, _, _ in paving(width, staggered=True))
    return ground(colour, stroke(joints, mix(colour, NIGHT, 0.65), 3))


def chequers(colour):
    return ground(colour, fill(''.join(tile for tile, column, row in paving(150) if (column + row) % 2), NIGHT, 0.35))


def railing(colour):
    posts = 360, 850, 1340, 1850
    ropes = ''.join(wire(f'M{x},560Q{x + 245},640 {x + 494},560', mix(WOOD, colour, 0.5), 6) for x in (-130, *posts))
    lashing = lambda x: stroke(f'M{x - 24},556h48M{x - 24},568h48', WOOD, 7)
    post = lambda x: mass(round_box(x - 22, 526, 44, 120, 10), mix(colour, INK, 0.25), lashing(x), 10)
    return ropes + ''.join(map(post, posts))


# --- the islands -----------------------------------------------------------------------------------------------------


def saltern():
    """A jetty before heaps of salt."""
    slope = lambda foot, x, s: poly(f'{foot},0 0,-96 90,0', 1, x, 534, s)
    heap = lambda x, s: fill(slope(-90, x, s), MIST) + fill(slope(20, x, s), FOG)
    boards, far = mix(BROWN, WOOD, 0.3), mix(SEA, NIGHT, 0.4)
    land = hills(far) + dark_tower(mix(far, NIGHT, 0.5))
    land += ''.join(heap(x, s) for x, s in at('110,1.6 300,1.1 1480,0.8'))
    return sky('dusk') + land + water(SEA, 'dusk') + railing(boards) + planks(boards)


def heather():
    """A moor with a wall of loose stones."""
    far, turf, dice = mix(PLUM, NIGHT, 0.25), mix(MOSS, WHEAT, 0.2), random.Random(5)
    land = hills(far) + dark_tower(mix(far, NIGHT, 0.5))
    land += fill(blob('-40,700! -40,500! 400,470 900,540 1400,500 1960,540! 1960,700!'), mix(PLUM, ROSE, 0.3))
    land += dotted(box(0, 545, 1920, 100), ROSE)
    grey = lambda: mix(SLATE, FOG, dice.uniform(0.1, 0.5))
    stones = ''.join(
        mass(round_box(x + row * 40, 596 - row * 34, dice.randint(80, 96), 42, 16), grey(), depth=7, line=4)
        for row in range(2)
        for x in range(-60, 1920, 92)
        if not 640 - row * 150 < x < 1400 + row * 120
    )

    def bush(x, y, s):
        crown = billow('-60,0 -44,-30 0,-44 44,-30 60,0!', 1, x, y, s)
        return solid(crown, mix(PLUM, ROSE, 0.2), 4, (6, 5), 0, dotted(crown, ROSE, 0.7))

    tuft = lambda x, y, s: f'M{x},{y}l{-9 * s},{-16 * s}M{x},{y}v{-22 * s}M{x},{y}l{9 * s},{-16 * s}'
    tufts = ''.join(tuft(*place) for place in strewn(70, 2))
    bushes = ''.join(bush(x, y, s) for x, y, s in at('70,680,1.6 250,660,1.0 1880,690,1.7 330,850,1.5 1760,860,1.8'))
    moor = ground(turf, stroke(tufts, mix(turf, NIGHT, 0.5), 3), shade=mix(NIGHT, PLUM, 0.5))
    return sky('heather') + land + moor + stones + bushes


def chalk():
    """A beach below white cliffs."""
    cliffs = (
        fill(poly('-10,640 -10,150 230,170 280,320 380,350 450,640') + poly('520,560 532,380 584,370 616,560'), PAPER)
        + fill(poly('170,640 230,170 280,320 380,350 450,640') + poly('574,560 584,370 616,560'), FOG)
        + fill(poly('1640,640 1690,330 1770,300 1800,200 1930,180 1930,640'), PAPER)
        + fill(poly('1830,640 1800,200 1930,180 1930,640'), FOG)
        + fill(tube('-10,150,18 120,154,18 232,168,8') + tube('1796,200,8 1860,188,16 1930,180,18'), MOSS)
    )
    sand = mix(WHEAT, STRAW, 0.3)
    shore = blob('-40,1120! -40,620! 400,636 800,614 1300,634 1700,612 1960,626! 1960,1120!')
    pebbles = ''.join(flat(oval(x, y, 11 * s, 6 * s), (PAPER, FOG, SLATE)[x % 3], 3) for x, y, s in strewn(26, 4))
    ribs = fill(''.join(nick(x, y, 110 * s, 6 * s) for x, y, s in strewn(30, 7)), mix(sand, BROWN, 0.45))
    starfish = ''.join(bit(star(x, y, 30, 13, 5, turn), CORAL) for x, y, turn in at('400,800,10 1800,790,40'))
    surf = stroke(shore, PAPER, 34)
    beach = ground(sand, ribs + pebbles + starfish, shore, mix(BROWN, INK, 0.5))
    return sky('noon') + water(SEA, 'noon') + cliffs + surf + beach


def pinewood():
    """A clearing between trunks."""
    pine = '0,-260! 44,-170! 22,-170! 66,-90! 36,-90! 86,0! 0,0!'
    row = lambda places, colour: fill(''.join(twin(pine, x=x, y=640, s=s) for x, s in at(places)), colour)
    wood = row('240,1.5 470,1.2 640,0.9 790,0.7 940,0.5 1240,0.5 1380,0.7 1520,1.0 1700,1.4', mix(GLASS, MOSS, 0.5))
    wood += row('130,2.1 360,1.6 560,1.0 1610,1.2 1810,1.9', mix(MOSS, NIGHT, 0.5))
    soil = mix(BROWN, EMBER, 0.15)
    needles = ''.join(f'M{x},{y}l{22 * s},{(x % 7 - 3) * s}' for x, y, s in strewn(120, 3))
    bark = lambda x: stroke(f'M{x - 20},120v150M{x + 14},330v170M{x - 10},540v110', mix(BROWN, NIGHT, 0.7), 5)
    trunk = '0,-20! 44,-20! 50,600 96,720! 0,730'
    trunks = ''.join(mass(twin(trunk, x=x), mix(BROWN, NIGHT, 0.3), bark(x), 24) for x in (50, 1890))
    bough = '-20,-20 620,-20 480,50 520,70 340,110 370,140 190,160 200,200 -20,230'
    boughs = flat(''.join(poly(bough, side, 960 - side * 960) for side in BOTH), mix(MOSS, NIGHT, 0.62))
    cap = bit('M-34,-22a34,30 0 0 1 68,0Z', CORAL, spots('-14,-34 10,-40 20,-29', PAPER))
    toadstool = bit(box(-9, -26, 18, 28), PAPER) + cap
    toadstools = ''.join(put(toadstool, x, y, s) for x, y, s in at('190,730,1.1 250,750,0.7 1790,770,1.2'))
    clearing = ground(soil, stroke(needles, mix(soil, NIGHT, 0.55), 3))
    return sky('forest') + wood + clearing + trunks + boughs + toadstools


def lantern_rock(hour):
    """Bare slabs in the surf."""
    crags = poly('-10,640 -10,240 70,160 130,330 200,260 290,450 350,400 470,640')
    crags += poly('1440,640 1520,420 1570,470 1640,380 1720,430 1930,420 1930,640')
    near, rock = mix(NIGHT, PLUM, 0.25), mix(SLATE, PLUM, 0.45)
    foam = '-120,0 -90,-50 -30,-100 40,-70 100,-40 130,0!'
    spray = ''.join(
        vapour(billow(foam, 1, x, 650, s), MIST, curl(x, 650 - 44 * s, 24 * s, 1, FOG))
        for x, s in at('430,1.2 1470,1.0 760,0.6')
    )
    ledge = poly('-40,1120 -40,600 260,612 330,640 700,622 760,640 1200,616 1420,640 1560,610 1960,624 1960,1120')
    crack = lambda x, y, s: put(stroke('M0,0l50,8l22,-12l60,10M72,-4l-8,-12', mix(rock, NIGHT, 0.75), 4), x, y, s)
    cracks = ''.join(crack(*place) for place in strewn(22, 8))
    shine, glint = SKIES[hour][4], SKIES[hour][6]
    pool = lambda x, y, w: flat(oval(x, y, w, w / 6), shine, 4) + fill(nick(x - w / 2, y, w, 7), glint)
    pools = pool(330, 790, 110) + pool(1800, 800, 90)
    sea = water(SKIES[hour][1], hour)
    return sky(hour) + sea + fill(crags, near) + dark_tower(near) + spray + ground(rock, cracks + pools, ledge)


def ostwick(hour):
    """The quay, with the last light that burns."""
    far = mix(SKIES[hour][1], SKIES[hour][0], 0.5)
    dim = lambda colour: mix(colour, NIGHT, 0.55 if hour == 'night' else 0.08)
    beam = fill(poly('1810,290 1500,230 1500,330') + poly('1810,290 1930,266 1930,306'), LAMP)
    tower = put(lighthouse(lambda colour: colour), 1552, 474, 0.6)

    def house(x, height, colour):
        panes = ''.join(box(x + a, b, 28, 38) for a in (26, 86) for b in range(FLOOR - height + 30, FLOOR - 60, 76))
        roof = poly('-12,0 70,-84 152,0', 1, x, FLOOR - height)
        front = mass(box(x, FLOOR - height, 140, height), dim(colour), flat(panes, LAMP if hour == 'night' else ICE, 4))
        return front + mass(roof, dim(IRON))

    street = house(-30, 330, CORAL) + house(110, 260, PAPER) + house(250, 190, LAMP)
    stone = mix(IRON, SLATE, 0.5) if hour == 'night' else mix(WHEAT, SLATE, 0.45)
    harbour = sky(hour) + hills(far) + beam + tower + water(dim(SEA), hour)
    return harbour + railing(stone) + street + flagstones(stone, 110)


# --- the buildings ---------------------------------------------------------------------------------------------------


def wall(colour, light=GLOW):
    out = fill(box(0, 0, 1920, 1080), mix(colour, NIGHT, 0.5))
    for r, part in (900, 0), (660, 0.2), (470, 0.45), (310, 0.75):
        ring = mix(colour, light, part * 0.8)
        out += dotted(circle(LIGHT_X, 400, r + 60), ring) + fill(circle(LIGHT_X, 400, r), ring)
    return out


def bricks(colour, width=160, height=78):
    courses = range(FLOOR - height, -height, -height)
    joints = (
        box(x + row % 2 * width // 2, y, width, height)
        for row, y in enumerate(courses)
        for x in range(-width, 1920, width)
    )
    return stroke(''.join(joints), mix(colour, NIGHT, 0.4), 2)


def window(outline, bars, x, frame):
    """Fog stands outside."""
    return solid(outline, BLUE, 5, None, 0, put(fog_bed(260, 80), x, 420)) + wire(outline + bars, frame, 8)


def kitchen():
    timber = mix(BROWN, NIGHT, 0.55)
    out = wall(timber) + stroke(''.join(f'M{x},0V{FLOOR}' for x in range(50, 1920, 130)), mix(timber, NIGHT, 0.4), 2)
    out += ''.join(window(circle(x, 330, 86), f'M{x - 86},330h172M{x},244v172', x, BROWN) for x in (500, 1690))
    copper = lambda x, y, r: mass(circle(x, y, r), EMBER, stroke(circle(x, y, r - 12), width=3))
    pan = lambda x, r: wire(f'M{x},200v70', IRON, 8) + copper(x, 270 + r, r)
    out += wire('M90,200H380', BROWN, 10) + ''.join(pan(x, r) for x, r in at('150,44 250,32 330,38'))
    post = '0,0 90,0 90,70 260,0 330,0 90,160 90,640 0,640'
    out += ''.join(mass(poly(post, side, 960 - side * 970), mix(BROWN, NIGHT, 0.3)) for side in BOTH)
    return out + planks(mix(BROWN, SLATE, 0.3), 130)


def sand_hall():
    sand = mix(WHEAT, BROWN, 0.45)
    arch = lambda x: flat(f'M{x - 110},{FLOOR}V380a110,110 0 0 1 220,0V{FLOOR}Z', mix(sand, NIGHT, 0.7))
    shell = bit(billow('0,22! -26,-4 -12,-22 12,-22 26,-4!'), ROSE, stroke('M0,22l-10,-40M0,22l10,-40', width=2))
    pennant = lambda x, colour: flat(poly('-36,0 36,0 0,80', 1, x, 150), colour, 4)
    out = wall(sand) + bricks(sand, 220, 104) + arch(250) + arch(1760) + stroke('M0,150H1920')
    out += ''.join(pennant(x, (CORAL, PAPER, BLUE)[i % 3]) for i, x in enumerate(range(60, 1920, 120)))
    drifts = fill(''.join(nick(x, y, 150 * s, 8 * s) for x, y, s in strewn(34, 1)), mix(sand, NIGHT, 0.35))
    dunes = blob('-40,1120! -40,560! 200,580 500,630 1100,620 1600,626 1960,560! 1960,1120!')
    return out + ground(mix(WHEAT, BROWN, 0.2), drifts + put(shell, 380, 800) + put(shell, 1790, 780), dunes)


def ward():
    plaster = mix(BLUE, NIGHT, 0.45)
    out = wall(plaster, ICE) + flat(box(-9, 500, 1940, 130), mix(plaster, NIGHT, 0.35))
    for x in 200, 560, 1620:
        out += window(f'M{x - 70},440V230a70,70 0 0 1 140,0V440Z', f'M{x},160V440M{x - 70},300h140', x, FOG)
    bars = 'M-110,90V-60q110,-60 220,0V90' + ''.join(f'M{x},-78V10' for x in (-55, 0, 55))
    pillow, blanket = mass(round_box(-70, -24, 140, 44, 18), PAPER), mass(round_box(-118, 10, 236, 60, 14), SEA)
    bed = wire(bars, FOG, 7) + pillow + blanket
    return out + chequers(mix(FOG, BLUE, 0.4)) + put(bed, 190, 580) + put(bed, 1800, 580)


def gear(x, y, r, metal, behind):
    cog = flat(box(-16, -r - 26, 32, 40, 5), metal)
    cogs = ''.join(put(cog, x, y, 1, a) for a in range(0, 360, 30 if r < 120 else 20))
    holes = ''.join(circle(*polar(x, y, r * 0.55, a), r * 0.2) for a in range(0, 360, 72))
    return cogs + mass(circle(x, y, r), metal, flat(holes, mix(behind, NIGHT, 0.5), 4))


def clock_room():
    stone, brass = mix(SEA, NIGHT, 0.5), mix(LAMP, BROWN, 0.55)
    hours = ''.join(put(stroke('M0,-262V-300', stone, 12), LIGHT_X, 400, 1, a) for a in range(0, 360, 30))
    dial = wire(circle(LIGHT_X, 400, 318), brass, 14) + hours
    gears = ''.join(gear(*place, brass, stone) for place in at('130,330,190 400,520,100 1790,470,170 1600,250,90'))
    return wall(stone) + bricks(stone) + dial + gears + planks(mix(BROWN, SEA, 0.3), 170)


def cannery():
    brick, steel = mix(CORAL, NIGHT, 0.6), mix(SLATE, FOG, 0.2)
    pipes = wire('M-20,250H330q40,0 40,40V640M1940,280H1600q-40,0 -40,-40V-20M470,-20V150q0,40 40,40H1560', steel, 30)
    valve = wire(circle(370, 400, 40) + 'M330,400h80M370,360v80', CORAL, 7)
    label = fill(box(0, 12, 84, 32), CORAL) + fish(42, 28, 0.6, 0, PAPER)
    tin = lambda x, y: put(mass(round_box(0, 0, 84, 56, 8), FOG, label, 8, 4), x, y)
    stack = lambda x: ''.join(tin(x + 43 * row + 86 * i, 590 - 56 * row) for row in range(4) for i in range(4 - row))
    room = wall(brick, EMBER) + bricks(brick, 120, 52) + pipes + valve + flagstones(steel, 260)
    return room + stack(-30) + stack(1620)


def lamp_room():
    """At the top of Lantern Rock, with the night behind glass and the lamp still out."""
    dull, flame = mix(GLASS, SLATE, 0.5), mix(SEA, SLATE, 0.5)
    wood, brass = mix(CORAL, NIGHT, 0.45), mix(LAMP, BROWN, 0.35)
    bars = ''.join(f'M{x},-20V540' for x in range(-30, 1960, 224)) + 'M-20,120H1940'
    eye = ''.join(flat(circle(0, 0, r), ink, 4) for r, ink in ((170, dull), (130, flame), (90, dull), (46, GLASS)))
    prisms = stroke(''.join(f'M-150,{side * y}H150' for side in BOTH for y in (200, 234, 268, 302)), EMBER, 9)
    lens = mass('M-120,-340H120L210,-180V180L120,340H-120L-210,180V-180Z', dull, prisms + eye)
    night = sky('night') + water(mix(SEA, NIGHT, 0.5), 'night')
    sill = mass(box(-20, 520, 1960, 130), wood) + wire('M-20,520H1940', brass, 12)
    return night + wire(bars, brass, 12) + sill + put(lens, LIGHT_X, 330) + planks(mix(WOOD, BROWN, 0.4), 130)


GROUNDS = (  # by their number in the tables
    saltern, heather, chalk, pinewood, lambda: lantern_rock('storm'), lambda: ostwick('noon'), kitchen,
    lambda: ostwick('night'), sand_hall, ward, clock_room, cannery, lamp_room, lambda: lantern_rock('night'),
)  # fmt: skip
