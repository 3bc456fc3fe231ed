"""The places of the stories, each one opaque picture of 1920 x 1080.

People stand left and right and the text sheet covers the lowest third, so each has its subject in the upper middle."""
from easel import *
from ostwick import crest, nick
from signs import PRESENTS, bottle, fish

from .drawings import FIR, LINE, STONE, flying_gull, fog_bank, lobed, smoke
from .islands import HUB
from .pieces import PIECES

DUSK = mix(INK, BLUE, 0.3)
SAND = mix(PAPER, LAMP, 0.26)
DAWN = light(ROSE, 0.45), mix(ROSE, PAPER, 0.72), light(LAMP, 0.52), light(LAMP, 0.2)


def piece(name, places, haze=None, part=0.0):
    """Cut-outs of the board at 'x,y,size', with the outline of a large picture; `haze` moves them into the distance."""
    out = ''
    for x, y, size in at(places):
        drawing = re.sub(
            rf'stroke-width="({LINE}|{LINE * 0.85})"', f'stroke-width="{min(4, 5 / abs(size)):.2f}"', PIECES[name].drawing
        )
        out += put(tinted(drawing, haze, part) if haze else drawing, x, y, abs(size), flip=size < 0)
    return out


def sky(inks, x, y, step=190):
    """Rings round a sun or moon, from the outermost ink inwards."""
    ground, *rings, core = inks
    out = fill(box(0, 0, 1920, 1080), ground)
    out += ''.join(fill(circle(x, y, 70 + step * (len(rings) - i) ** 1.25), c) for i, c in enumerate(rings)) + fill(
        circle(x, y, 96), core
    )
    clouds = at('60,150,420,12 260,182,300,8 700,96,380,10 1240,210,460,13 1480,178,300,8 1560,70,280,9')
    return out + fill(' '.join(nick(*c) for c in clouds), light(rings[1], 0.4))


def stars(count_, low):
    pick = random.Random(2)
    return fill(
        ' '.join(
            star(pick.randrange(1920), pick.randrange(low), r, r / 2.6) for r in pick.choices((4, 5, 9), k=count_)
        ),
        PAPER,
    )


def ridge(y, height, seed, colour, line=0, length=420):
    points = [
        (x, round(y - height * (math.sin(x / length + seed) + 0.4 * math.sin(x / length * 2.3 + seed * 3))))
        for x in range(-40, 1961, 20)
    ]
    d = polygon(points + [(1960, 1120), (-40, 1120)])
    return solid(d, colour, line, None, 7) if line else fill(d, colour)


def water(y, colour, glint, x=960):
    pick = random.Random(y)
    out = fill(box(0, y, 1920, 1080), light(colour, 0.16)) + dotted(box(0, y, 1920, 90), light(colour, 0.4))
    out += ridge(y + 90, 8, 1, colour, length=60) + ridge(y + 230, 12, 2, dark(colour, 0.2), length=80)
    out += fill(
        ' '.join(
            nick(x - w / 2 + pick.randrange(-40, 40), y + 12 + i * (13 + i), w, 6)
            for i in range(13)
            for w in [pick.randrange(110, 220) + i * 14]
        ),
        glint,
    )
    return out + fill(
        ' '.join(crest(pick.randrange(1900), y + 30 + d, 60 + d / 2, 6 + d / 26) for d in range(0, 420, 14)),
        light(colour, 0.6),
    )


def tufts(low, high, colour, blossoms=(PAPER, CORAL), count_=60):
    pick = random.Random(low)
    spots = [(pick.randrange(1920), pick.randrange(low, high)) for _ in range(count_)]
    out = stroke(
        ''.join(f'M{x},{y}q-2,-16 -10,-22M{x},{y}q0,-18 2,-28M{x},{y}q4,-14 12,-20' for x, y in spots), colour, 4
    )
    return out + ''.join(
        fill(circle(x + 2, y - 30, 6) + circle(x - 11, y - 23, 5), pick.choice(blossoms)) for x, y in spots[::2]
    )


def gable(x, y, w, h, wall, roof):
    """A harbour house from the front, with its lamps lit."""
    pane = lambda a, b: flat(box(a - 14, b, 28, 38), LAMP, 4) + stroke(f'M{a},{b} v38 M{a - 14},{b + 19} h28', width=3)
    top = y - h
    out = solid(box(x + w * 0.66, top - w * 0.55, 24, w * 0.5), dark(wall), 5, (6, 0), 3) + put(
        tinted(smoke(), ROSE, 0.3), x + w * 0.66 + 12, top - w * 0.56, 1.5
    )
    boards_ = stroke(' '.join(f'M{x},{b} h{w}' for b in range(y - 22, top - w, -22)), dark(wall, 0.14), 2.5)
    out += solid(f'M{x},{y} V{top} L{x + w / 2},{top - w * 0.55} L{x + w},{top} V{y}Z', wall, 5, (14, 0), 4, boards_)
    out += cord(f'M{x - 8},{top + 8} L{x + w / 2},{top - w * 0.55} L{x + w + 8},{top + 8}', roof, 11, 4.5) + flat(
        circle(x + w / 2, top - w * 0.17, 12), LAMP, 4
    )
    out += ''.join(pane(x + w * a, b) for b in range(top + 16, y - 100, 62) for a in (0.3, 0.7))
    return out + flat(f'M{x + w * 0.18},{y} v-48 q18,-22 36,0 v48Z', roof, 4) + pane(x + w * 0.7, y - 62)


def bunting(x0, y0, x1, y1, sag, flags=12):
    place = lambda t: (x0 + (x1 - x0) * t, y0 + (y1 - y0) * t + sag * 4 * t * (1 - t))
    out = stroke(f'M{x0},{y0} Q{(x0 + x1) / 2},{(y0 + y1) / 2 + 2 * sag} {x1},{y1}', width=4)
    for i in range(flags):
        (a, b), (c, d) = place((i + 0.2) / flags), place((i + 0.8) / flags)
        out += flat(
            f'M{a:.0f},{b:.0f} L{c:.0f},{d:.0f} L{(a + c) / 2:.0f},{(b + d) / 2 + 46:.0f}Z',
            (CORAL, PAPER, LAMP, SEA)[i % 4],
            4,
        )
    return out


def floor(y, colour):
    seams = ' '.join(f'M{960 + x},{y} L{960 + x * 2.1},1090' for x in range(-1000, 1001, 92))
    return solid(box(-20, y, 1960, 500), colour, 5, None, 8, stroke(seams, dark(colour, 0.35), 4))


def quay():
    out = sky(
        (mix(NIGHT, BLUE, 0.5), mix(BLUE, CORAL, 0.4), light(CORAL, 0.14), mix(CORAL, LAMP, 0.6), LAMP, PAPER),
        800,
        560,
        130,
    ) + stars(40, 130)
    out += fill('M1190,150 L1940,60 V220Z', mix(LAMP, CORAL, 0.25)) + fill(
        'M1190,150 L1940,112 V172Z', light(LAMP, 0.4)
    )
    out += fill('M380,562 Q470,500 560,512 Q640,520 690,562Z', mix(BLUE, CORAL, 0.3)) + water(
        560, dark(SEA, 0.25), LAMP, 800
    )
    facets = fill('M960,650 L1040,520 L1090,500 L1050,580 L1040,650Z', light(STONE, 0.2)) + fill(
        'M1130,540 L1180,520 L1200,660 H1120Z', dark(STONE, 0.4)
    )
    out += solid(
        'M950,650 L1036,500 Q1200,440 1400,480 L1940,470 V660Z',
        dark(STONE, 0.25),
        5,
        None,
        6,
        facets + fill('M1000,400 H1940 V520 H1400 Q1200,480 1020,530Z', dark(MOSS, 0.25)),
    )
    out += (
        piece('pine', '1330,490,1.3 1400,500,1', DUSK, 0.3)
        + piece('beacon', '1190,490,2.08')
        + fill(nick(900, 652, 520, 8), light(SEA, 0.5))
    )
    out += piece('boat', '900,690,1.9') + piece('dinghy', '600,664,1.2') + piece('buoy', '1110,700,1.3')
    right = (1360, 150, 170, BLUE, PAPER), (1516, 190, 250, PAPER, CORAL), (1712, 210, 210, CORAL, INKS['ink'])
    left = (-30, 200, 270, SEA, PAPER), (176, 170, 200, LAMP, BLUE), (352, 140, 140, PAPER, CORAL)
    out += ''.join(
        gable(x, 760, w, h, mix(wall, DUSK, 0.25), mix(roof, DUSK, 0.2)) for x, w, h, wall, roof in left + right
    )
    out += floor(752, mix(WOOD, DUSK, 0.22)) + piece('barrel', '560,790,2.2 1290,790,2') + piece('gull', '560,716,-1.7')
    out += piece('lamp', '700,780,2.5') + piece('sacks', '1210,796,2') + bunting(-20, 60, 760, -10, 70, 11)
    return out + put(flying_gull(), 880, 170, 1.2) + put(flying_gull(), 970, 124, 0.8)


def garden():
    out = sky((light(FOG, 0.3), light(FOG, 0.6), PAPER, light(LAMP, 0.6), LAMP), 560, 330) + ridge(
        520, 30, 1, light(SEA, 0.5)
    )
    out += (
        piece('beacon', '1500,540,1.5', FOG, 0.45)
        + ridge(600, 26, 3, mix(MOSS, LAMP, 0.1), 5)
        + piece('rowan', '250,680,4.4 1720,660,-3.6')
    )
    panes = stroke(
        ' '.join(f'M{x},300 V700' for x in range(800, 1160, 64)) + ' M700,480 H1220 M700,580 H1220', PAPER, 8
    )
    vines = ''.join(
        fill(lobed(x, y, 60, 70, 9), light(MOSS, 0.3))
        + fill(circle(x - 14, y - 20, 9) + circle(x + 22, y + 8, 9), CORAL)
        for x, y in at('800,610 1120,590 1060,650')
    )
    out += solid('M736,690 V480 L960,310 L1184,480 V690Z', light(SEA, 0.6), 5, (22, 0), 6, vines + panes) + cord(
        'M720,490 L960,306 L1200,490', PAPER, 12, 5
    )
    out += solid('M910,690 V540 Q960,490 1010,540 V690Z', CORAL) + flat(circle(960, 570, 22), LAMP)
    out += cord('M0,640 H730 M0,680 H730 M1190,640 H1920 M1190,680 H1920', PAPER, 7, 4)
    out += ''.join(
        solid(f'M{x},710 V610 l13,-16 l13,16 V710Z', PAPER, 4, (6, 0), 0)
        for x in [*range(20, 720, 56), *range(1210, 1920, 56)]
    )
    out += (
        ridge(706, 6, 0, mix(MOSS, LAMP, 0.22), 5)
        + fill('M910,704 H1010 Q1040,860 1300,1080 H620 Q900,860 910,704Z', SAND)
        + piece('hive', '1290,760,2.4')
    )
    beds = [
        (x + row_ * 30, 790 + row_ * 120, 96 + row_ * 30)
        for row_ in range(3)
        for x in [*range(0, 800 - row_ * 130, 90 + row_ * 20), *range(1380, 1920, 90 + row_ * 20)]
    ]
    return out + ''.join(
        icon(
            people.bolder(ICONS['garden'], 0.55).replace(CORAL, (CORAL, PAPER, ROSE, light(BLUE))[i % 4]),
            x,
            y - 40,
            size,
        )
        for i, (x, y, size) in enumerate(beds)
    )


def hung_up(kind, colour, trim):
    """A coat of the people's, on a peg at (0, 0)."""
    sleeves = (solid(people.limb((x * 56, -366), (x * 96, -290), (x * 98, -206), 27, 23), colour) for x in (-1, 1))
    return put(''.join(sleeves) + people.coat(kind, colour, trim, 0.9), 0, 396) + flat(circle(0, 0, 13), LAMP)


def coats():
    """The one in the middle was out for forty years, and drips."""
    out = solid(box(556, 206, 808, 34), BROWN, 5, (6, 5))
    for x, *coat in (
        (630, 'duffle', SEA, PAPER),
        (795, 'stripes', PAPER, CORAL),
        (1125, 'pea', BLUE, PAPER),
        (1290, 'yoke', MOSS, LAMP),
        (960, 'long', LAMP, INKS['ink']),
    ):
        out += put(hung_up(*coat), x, 226, 0.9)
    drops = (f'M{x},{y} q9,15 0,22 q-9,-7 0,-22Z' for x, y in at('898,496 910,532 1016,504'))
    return out + put(people.hat('souwester', LAMP, PAPER), 960, 520, 0.56) + fill(''.join(drops), light(FOG, 0.4))


def bowl():
    """Kept warm by a knitted hat."""
    knitted = stroke(' '.join(f'M{x},-48 q{-x * 0.3},-26 {-x * 0.7},-44' for x in range(-32, 33, 16)), dark(CORAL), 3)
    return (
        solid('M-48,-46 H48 Q46,0 18,0 H-18 Q-46,0 -48,-46Z', PAPER, 4, (7, 4), 2, stroke('M-60,-26 H60', BLUE, 8))
        + solid('M-44,-46 Q-42,-96 0,-98 Q42,-96 44,-46Z', CORAL, 4, (7, 4), 2, knitted)
        + flat(box(-50, -54, 100, 15, 4), LAMP, 4)
        + flat(circle(0, -102, 13), LAMP, 4)
    )


def mess_hall(by_day=False, guests=''):
    air, tide = (light(BLUE, 0.6), light(SEA, 0.2)) if by_day else (mix(NIGHT, BLUE, 0.4), dark(SEA))
    sun_and_gull = fill(circle(-34, 4, 26), LAMP) + put(flying_gull(), 30, -46, 0.7)
    heaven = sun_and_gull if by_day else fill(star(-30, -50, 14, 5) + star(44, -16, 9, 3), PAPER)
    wall = dark(BROWN, 0.3)
    out = fill(box(0, 0, 1920, 1080), wall) + ''.join(
        fill(circle(960, 380, r), mix(wall, GINGER, k)) for r, k in ((860, 0.2), (620, 0.42))
    )
    out += stroke(' '.join(f'M{x},0 V760' for x in range(30, 1920, 93)), dark(wall, 0.4), 4) + floor(
        740, mix(WOOD, BROWN, 0.45)
    )
    sheet = 'M620,150 Q960,180 1300,150 L1290,590 Q960,610 630,590Z'
    film = within(
        cut(670, 205, 580, 350, 24),
        put(
            tinted(
                sky((FOG, light(FOG, 0.4), light(FOG, 0.7), PAPER), 700, 600)
                + water(620, SEA, PAPER, 700)
                + piece('boat', '1200,800,4'),
                FOG,
                0.3,
            ),
            650,
            205,
            0.33,
        ),
    )
    film_night = solid(sheet, PAPER, over=film) + cord('M520,110 L620,150 M1400,110 L1300,150', WOOD, 5)
    out += (
        (coats() if by_day else film_night)
        + guests
        + solid(box(-20, 50, 1960, 64), BROWN)
        + bunting(-20, 116, 560, 116, 50, 8)
        + bunting(1360, 116, 1940, 116, 50, 8)
    )
    for x in 250, 1670:
        out += solid(circle(x, 400, 130), LAMP) + solid(
            circle(x, 400, 104),
            air,
            shade=None,
            rim=0,
            over=put(heaven, x, 400) + fill(box(x - 120, 430, 240, 100), tide),
        )
    out += ''.join(stroke(f'M{x},116 V270') + icon(people.bolder(ICONS['lamp'], 0.6), x, 320, 120) for x in (500, 1420))
    out += (
        cord('M560,720 V880 M1360,720 V880', BROWN, 30, 5)
        + solid('M520,680 H1400 L1460,750 H460Z', WOOD)
        + solid(box(460, 750, 1000, 26), GINGER)
    )
    things = (
        (PRESENTS['Tea'], 640, 80),
        (PRESENTS['Tea'].replace(BLUE, CORAL), 1180, 80),
        (fish(FOG), 1290, 90),
    )
    out += ''.join(icon(people.bolder(d, 0.8), x, 716 - size * 0.42, size) for d, x, size in things)
    return (
        out
        + solid('M870,630 H1050 Q1064,720 1010,724 H910 Q856,720 870,630Z', INKS['ink'])
        + cord('M862,630 H1058', FOG, 10, 5)
        + put(smoke(), 940, 620, 1.8)
        + (put(bowl(), 772, 716) if by_day else icon(people.bolder(bottle(MOSS), 0.8), 760, 672, 104))
    )


def salt_pans(stores=piece('salt', '1200,612,2.2') + piece('sacks', '1310,616,1.8') + piece('gull', '1204,516,1.3')):
    out = (
        sky((light(SEA, 0.55), light(SEA, 0.75), PAPER, light(LAMP, 0.55), PAPER), 1300, 250)
        + water(480, SEA, PAPER, 1300)
        + piece('tower', '500,560,1.3', FOG, 0.4)
    )
    out += ridge(570, 10, 2, mix(LEAF, LAMP, 0.3), 5) + tufts(600, 1080, dark(LEAF, 0.35))
    spread = lambda x, y: (round(960 + (x - 960) * (y - 300) / 330), y)
    for j, (far, near) in enumerate(((630, 690), (712, 810), (840, 1020))):
        for i, x in enumerate(range(100, 1800, 290)):
            brine = (light(ROSE, 0.25), light(SEA, 0.5), light(ROSE, 0.5))[(i + j) % 3]
            d = polygon([spread(x, far), spread(x + 262, far), spread(x + 262, near), spread(x, near)])
            out += (
                stroke(d, INK, 22)
                + fill(d, brine)
                + stroke(d, PAPER, 13)
                + fill(nick(*spread(x + 50, (far + near) // 2), 120 + 50 * j, 6), PAPER)
            )
    return (
        out
        + piece('mill', '960,610,3.1')
        + piece('sails', f'960,{610 - 100 * HUB * 3.1:.0f},3.1')
        + piece('salt', '700,612,2.6 600,616,1.8')
        + stores
    )


def heath(animals=piece('hive', '1560,720,1.8') + piece('sheep', '1440,740,2 480,720,-1.6')):
    bloom = mix(PLUM, ROSE, 0.42)
    out = sky((mix(FOG, ROSE, 0.3), light(ROSE, 0.4), light(ROSE, 0.65), light(LAMP, 0.6), PAPER), 960, 420) + ridge(
        490, 44, 0.4, mix(FOG, PLUM, 0.25), length=300
    )
    out += (
        put(fog_bank(1), 300, 560, 2.2)
        + put(fog_bank(4), 1560, 560, 2)
        + ridge(570, 30, 2.6, light(bloom, 0.2), length=340)
        + ridge(660, 36, -0.7, bloom, 5)
    )
    out += piece('menhir', '640,660,2.2 1280,690,-2.4 850,650,3.2 1070,656,-3.2') + solid(
        'M790,366 L800,310 L1120,300 L1134,362Z', STONE
    )
    out += ridge(800, 24, 4, dark(bloom, 0.14), 5) + fill(
        'M930,650 H990 Q1080,760 980,860 Q940,960 1160,1080 H700 Q700,930 880,820 Q990,740 930,650Z', SAND
    )
    out += tufts(700, 1080, dark(PLUM, 0.3), (light(ROSE, 0.5), LAMP), 90)
    return out + piece('heather', '200,760,3 1700,800,3.4 560,900,3.6 1380,980,4.4 120,1060,5') + animals


def chalk_cliffs():
    out = sky(
        (light(BLUE, 0.35), light(BLUE, 0.55), light(BLUE, 0.75), PAPER, light(LAMP, 0.4)), 420, 190, 150
    ) + water(520, SEA, PAPER, 420)
    seams = ''.join(
        fill(f'M{x},260 l50,0 l-16,210 l22,230 h-76 l14,-200Z', light(FOG, 0.4)) for x in range(1010, 1900, 190)
    )
    seams += stroke(
        ' '.join(f'M{x},{y} h34' for y in (430, 520, 600) for x in range(800 + y % 70, 1900, 110)), SLATE, 5
    ) + fill('M700,200 H1960 V330 Q1400,300 1100,350 Q900,370 700,384Z', light(LEAF, 0.1))
    out += fill(nick(640, 700, 1400, 26), PAPER) + solid(
        'M740,690 L780,480 L830,340 Q1100,270 1400,250 L1940,230 V700 H1040 L1020,560 Q960,450 890,560 L870,696Z',
        PAPER,
        5,
        (16, 0),
        6,
        seams,
    )
    out += (
        piece('tower', '1180,310,1.25')
        + piece('sheep', '1400,290,1.1 1500,280,-1')
        + fill(nick(440, 664, 260, 14), PAPER)
        + piece('chalk', '630,660,2.5 510,664,-1.5')
    )
    out += (
        ridge(850, 40, 1.2, light(LEAF, 0.15), 5)
        + tufts(920, 1080, dark(LEAF, 0.3))
        + piece('thrift', '240,900,3 1600,930,3.4')
    )
    return out + ''.join(put(flying_gull(), x, y, s) for x, y, s in at('700,260,1.6 820,190,1.1 580,330,1'))


def pinewood():
    glade = light(LAMP, 0.55)
    out = sky((light(FIR, 0.35), light(FIR, 0.55), mix(light(FIR, 0.6), LAMP, 0.3), glade, PAPER), 960, 400, 130)
    for y, size, part, step in (620, 2.6, 0.7, 150), (690, 3.8, 0.38, 230):
        spots = ' '.join(
            f'{x},{y},{size + 0.4 * math.sin(x):.1f}' for x in range(-20, 1960, step) if abs(x - 960) > size * 56
        )
        out += silhouette(piece('pine', spots), mix(FIR, glade, part)) + ridge(y - 10, 12, y, mix(FIR, glade, part))
    out += (
        ridge(730, 14, 1, light(FIR, 0.08), 5)
        + fill('M920,716 H1010 Q1000,860 1340,1080 H560 Q940,880 920,716Z', STRAW)
        + tufts(790, 1080, dark(FIR, 0.4), (LAMP,))
    )
    out += (
        piece('maple', '1260,770,3.2')
        + piece('lamp', '820,760,2.8')
        + piece('logs', '640,780,2.2')
        + piece('sign', '1090,770,2.2')
        + piece('pine', '330,860,6.6 1640,880,7 40,1000,8.4 1920,1020,8.6')
    )
    return out + piece('toadstools', '520,960,3.4 1420,1000,-4')


def lantern_rock():
    night = mix(NIGHT, BLUE, 0.2)
    out = (
        sky((NIGHT, night, mix(NIGHT, BLUE, 0.42), mix(NIGHT, BLUE, 0.66), light(FOG, 0.5)), 960, 170, 130)
        + stars(70, 480)
        + water(600, dark(SEA, 0.55), FOG)
    )
    out += piece('tower', '960,450,1.9', NIGHT, 0.35)
    for depth, base in enumerate((430, 540, 660)):
        for i in range(-3 - 2 * depth, 4 + 2 * depth):
            x, y, ink = (
                918 + 84 * i,
                base + abs(i) * (34 - 9 * depth) + i * 37 % 3 * 12,
                mix(INKS['ink'], SLATE, 0.2 * depth),
            )
            out += solid(f'M{x},{y} h84 V900 h-84Z', ink, 5, (22, 0), 0) + flat(
                f'M{x},{y} l20,-14 h44 l20,14 l-20,14 h-44Z', light(ink, 0.25)
            )
    out += piece('brazier', '792,560,1.8 1128,560,1.8') + ''.join(
        put(tinted(fog_bank(x, 2), night, 0.3), x, y, s)
        for x, y, s in at('160,760,2.4 1740,770,2.6 520,900,2.6 1400,910,2.6')
    )
    return (
        out
        + ridge(890, 12, 2, dark(SLATE, 0.45), 5, 130)
        + piece('basalt', '110,1040,4 1800,1060,-4.6')
        + piece('rock', '420,1020,3 1480,1000,2.4', NIGHT, 0.35)
    )


def isle(x, y, width, height, colour, things):
    """What stands on it is drawn before its slope, and so grows out of it."""
    rise = f'q{width * 0.12},{-height} {width * 0.42},{-height} q{width * 0.4},{height * 0.1} {width * 0.58},{height}'
    slope = solid(f'M{x - width / 2},{y} {rise}Z', colour, 4, (12, 4), 3)
    return things + slope + fill(nick(x - width * 0.56, y + 3, width * 1.1, 7), PAPER)


def crowd():
    """The sixty-one who were missing, each in their own colours."""
    pick, out = random.Random(3), ''
    for i in range(61):
        x, y = 930 + i * 8.4, 578 + i % 3 * 9 + pick.randrange(4) + abs(i - 30) // 6
        coat, hat = pick.sample((CORAL, LAMP, BLUE, SEA, PAPER, PLUM, ROSE), 2)
        out += flat(f'M{x - 7:.0f},{y} l2,-17 h10 l2,17Z', coat, 2.2) + flat(circle(round(x), y - 22, 6.5), hat, 2.2)
    return out


def first_morning(boat=''):
    """From the gallery of Lantern Rock: no fog, the other five islands, and a lamp that nobody needs."""
    out = sky((light(BLUE, 0.42), *DAWN, PAPER), 780, 300, 118) + water(450, light(SEA, 0.12), PAPER, 780)
    stones = piece('menhir', '548,452,0.7 590,446,0.85 632,452,-0.7', ROSE, 0.3)
    pines = piece('pine', '935,462,0.7 972,456,0.85 1014,452,1 1056,458,0.8 1090,466,0.6', ROSE, 0.25)
    mill = piece('mill', '390,518,1.15') + piece('sails', f'390,{518 - 100 * HUB * 1.15:.0f},1.15')
    out += isle(590, 474, 250, 34, light(PLUM, 0.3), stones) + isle(1010, 472, 240, 26, light(FIR, 0.25), pines)
    out += isle(380, 540, 340, 30, mix(LEAF, LAMP, 0.3), mill + piece('salt', '298,524,0.9 478,526,0.8'))
    seams = stroke(' '.join(f'M{x},{y} h18' for y in (474, 500) for x in range(1400 + y % 40, 1780, 60)), SLATE, 3)
    grass = fill('M1380,380 H1820 V452 Q1600,424 1380,466Z', LEAF)
    cliff = 'M1380,530 L1396,450 Q1560,400 1790,436 L1812,530Z'
    out += piece('tower', '1640,434,0.85') + solid(cliff, PAPER, 4, (12, 4), 3, seams + grass)
    out += fill(nick(1350, 533, 480, 7), PAPER)
    houses = (
        (930, 566, 170, 150, SEA, PAPER),
        (1014, 560, 170, 200, LAMP, BLUE),
        (1098, 556, 140, 150, PAPER, CORAL),
        (1270, 556, 170, 170, BLUE, PAPER),
        (1354, 564, 170, 130, CORAL, INKS['ink']),
    )
    town = ''.join(put(gable(0, 0, w, h, wall, roof), x, y, 0.46) for x, y, w, h, wall, roof in houses)
    town += piece('beacon', '1216,560,1.5').replace(LAMP, light(SEA, 0.62))
    out += isle(1180, 620, 680, 70, light(MOSS, 0.1), town) + crowd() + boat
    out += cord(' '.join(f'M{x},690 V800' for x in range(60, 1920, 150)), CORAL, 12, 5)
    out += cord('M-20,690 H1940', LAMP, 16, 5) + floor(790, WHEAT)
    gulls = at('1130,190,1.6 1250,130,1.1 470,230,1.2 560,170,0.8')
    return out + ''.join(put(flying_gull(), x, y, s) for x, y, s in gulls)


def green_boat(x, y, size):
    """With the keeper in it."""
    back = flat('M-14,-24 Q-17,-48 0,-50 Q17,-48 14,-24Z', LAMP, 3)
    plait = ''.join(flat(circle(0, y, r), FOG, 2.4) for y, r in ((-26, 2.4), (-32, 3.6), (-39, 4.2)))
    arms = cord('M-11,-42 Q-22,-38 -22,-28 M11,-42 Q22,-38 22,-28', LAMP, 5, 2.4)
    souwester = flat('M-19,-48 Q-9,-54 -10,-60 Q-8,-72 0,-72 Q8,-72 10,-60 Q9,-54 19,-48 Q0,-42 -19,-48Z', LAMP, 3)
    lantern = cord('M48,-24 V-62', WOOD, 2, 2) + fill(circle(48, -52, 15), LAMP, 0.35)
    lantern += flat('M43,-45 l1,-13 h8 l1,13Z', LAMP, 2.4)
    rower = back + plait + arms + souwester + lantern
    oars = cord('M-16,-32 L-76,0 M16,-32 L78,-2', WOOD, 4, 2.5) + cord('M-62,-7 L-78,1 M64,-9 L80,-1', WOOD, 9, 2.5)
    boat = piece('dinghy', '0,0,1').replace(CORAL, MOSS)
    return put(people.bolder(rower + boat + oars, min(1, 1.7 / size)), x, y, size)


def boat_comes_home():
    """The same morning, a little later."""
    return first_morning(green_boat(734, 640, 0.95))


def steps(by_day=False):
    """The green boat lies at its rope. In the evening all six lamps are lit."""
    up = 130 if by_day else 0  # by day the text sheet covers the lowest third
    if by_day:
        out = sky((light(BLUE, 0.42), *DAWN, PAPER), 960, 300, 130) + water(560 - up, light(SEA, 0.12), PAPER)
        out += ''.join(put(flying_gull(), x, y, s) for x, y, s in at('700,150,1.6 800,90,1.1 1230,190,1.3'))
    else:
        night = mix(NIGHT, BLUE, 0.4), mix(NIGHT, BLUE, 0.75)
        glow = mix(BLUE, ROSE, 0.4), mix(ROSE, CORAL, 0.3), mix(CORAL, LAMP, 0.6), LAMP, PAPER
        out = sky((*night, *glow), 960, 560, 120) + stars(60, 330) + water(560, dark(SEA, 0.28), LAMP)
    lamp = lambda *where: piece(*where).replace(LAMP, light(SEA, 0.62)) if by_day else piece(*where)
    far = ''
    for x, y, width, height, size in at(
        '190,588,330,34,1.5 560,574,240,26,1.1 960,568,150,14,0.7 1330,574,250,30,1.1 1700,592,360,40,1.6'
    ):
        tower = lamp('beacon', f'{x - width * 0.06},{y - height * 0.8},{size}')
        far += isle(x, y, width, height, light(MOSS, 0.1) if by_day else mix(DUSK, MOSS, 0.25), tower)
    far += piece('dinghy', '900,860,5.4').replace(CORAL, MOSS)
    near = flat('M1306,960 V850 q24,-16 48,0 V960Z', WOOD) + cord('M1130,800 Q1230,900 1330,880', STRAW, 8, 4)
    near += piece('barrel', '1500,990,5 560,960,3') + lamp('lamp', '330,1000,4.6')
    if not by_day:
        near += ''.join(icon(people.bolder(PRESENTS['Tea'], 0.8), x, 800, 90) for x in (1450, 1550))
    return out + put(far, 0, -up) + floor(900 - up, WHEAT if by_day else mix(WOOD, DUSK, 0.3)) + put(near, 0, -up)


# By their number.
PLACES = (
    quay, garden, mess_hall, salt_pans, heath, chalk_cliffs, pinewood, lantern_rock, first_morning, boat_comes_home,
    lambda: mess_hall(by_day=True), steps, lambda: steps(by_day=True),
)  # fmt: skip
