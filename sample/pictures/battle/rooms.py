"""The rooms of the tower of trials, from the cellar to the weathervane, in the manner of the other places.

Foes stand before the middle of the wall: there is only what is calm. What tells a room hangs high or stands aside."""
from grounds import *

BRASS, STEEL, TIMBER = mix(LAMP, BROWN, 0.45), mix(SLATE, FOG, 0.2), mix(BROWN, NIGHT, 0.25)


# --- things, which stand on (0, 0) or hang from it -------------------------------------------------------------------


def several(thing, places):
    """At 'x,y x,y'; a third number is the size."""
    return ''.join(put(thing, *place) for place in at(places))


def heap(thing, width, height, rows=3):
    """Stands on (0, 0) in the middle of its lowest row."""
    middle = lambda row, i: (i - (rows - row - 1) / 2) * width
    return ''.join(put(thing, middle(row, i), -row * height) for row in range(rows) for i in range(rows - row))


def shelf(width, *things):
    step = width / len(things)
    board = flat(box(-width / 2, 0, width, 16), TIMBER)
    return ''.join(put(thing, step * (i + 0.5) - width / 2, 0) for i, thing in enumerate(things)) + board


def cask():
    staves = stroke('M-30,-140V0M0,-140V0M30,-140V0', mix(WOOD, NIGHT, 0.5), 3)
    lid = mass(circle(0, -70, 66), mix(WOOD, BROWN, 0.5), staves + stroke(circle(0, -70, 54), IRON, 7))
    return lid + bit(circle(0, -34, 9), WHEAT)


def can(colour):
    spout = wire('M20,-44L44,-84', STEEL, 5)
    return spout + mass(round_box(-28, -66, 56, 66, 10), colour, fill(box(-28, -40, 56, 12), PAPER), 8, 4)


def drum(colour):
    return mass(round_box(-54, -150, 108, 150, 12), colour, stroke('M-54,-104h108M-54,-50h108', width=4))


def jar(colour):
    glass = mass(round_box(-24, -58, 48, 58, 12), colour, fill(box(-14, -46, 8, 30), PAPER), 7, 4)
    return glass + bit(box(-20, -70, 40, 14), PAPER)


def coal():
    face = fill(poly('-26,-22 4,-38 10,-16 -18,-8'), SLATE, 0.6)
    return flat(poly('-40,4 -34,-26 2,-44 34,-28 42,2 4,12'), mix(NIGHT, SLATE, 0.2), 4) + face


def ham():
    knot = wire('M0,0V44', WOOD, 5)
    return knot + mass(twin('0,36! 16,60 44,110 30,160 0,172'), ROSE, fill(oval(0, 150, 22, 12), PAPER))


def onions():
    onion = bit(billow('0,-24! 22,0 0,20 -22,0'), EMBER)
    return wire('M0,0V130', STRAW, 5) + several(onion, '-14,50 16,72 -14,96 14,122 0,146')


def pan(r=40):
    return wire('M0,0V60', IRON, 8) + mass(circle(0, 60 + r, r), EMBER, stroke(circle(0, 60 + r, r - 11), width=3))


def float_of_glass(colour):
    net = stroke('M-40,60Q0,90 40,60M-26,30Q0,100 -20,98M26,30Q0,100 20,98', WOOD, 3)
    return wire('M0,0V24', WOOD, 5) + mass(circle(0, 62, 40), colour, net + fill(circle(-14, 48, 9), PAPER))


def net(width, depth):
    """Hangs in a bow between two beams."""
    edge = f'M0,0Q{width / 2},{2 * depth} {width},0Z'
    knots = range(-depth, width + depth, 44)
    strings = ''.join(f'M{x},-20l{depth},{depth * 1.3}M{x},-20l{-depth},{depth * 1.3}' for x in knots)
    return inside(edge, stroke(strings, WOOD, 3)) + wire(edge[:-1], WOOD, 6)


def bunk():
    bed = mass(box(-170, -34, 340, 34), TIMBER) + mass(round_box(-160, -66, 90, 36, 14), PAPER, depth=7)
    cover = mass(round_box(-74, -68, 234, 40, 14), SEA, depth=8)
    return bed + cover


def weight(length):
    iron = mass('M-46,%d h92l14,130h-120Z' % length, STEEL, depth=16)
    return wire(f'M0,-20V{length - 20}', WOOD, 8) + wire(circle(0, length - 14, 14), IRON, 7) + iron


def horn(r):
    """Its mouth, towards the party."""
    rims = ''.join(stroke(circle(0, 0, r * part), mix(BRASS, NIGHT, 0.5), 4) for part in (0.86, 0.7))
    return mass(circle(0, 0, r), BRASS, rims) + flat(circle(0, 0, r * 0.5), NIGHT)


def telescope():
    legs = wire('M0,-190L-60,0M0,-190L60,0M0,-190V0', WOOD, 8)
    tube_of_brass = mass(box(-110, -18, 150, 36, 5), BRASS) + mass(box(40, -26, 100, 52, 5), SEA)
    return legs + put(tube_of_brass, 0, -205, 1, -20)


def hammer():
    return wire('M0,0V110', WOOD, 9) + mass(box(-36, 8, 72, 34, 6), STEEL, depth=7)


def saw():
    blade = flat('M-16,30H16L26,160l-8,-6l-8,10l-8,-10l-8,10l-8,-10l-8,10Z', STEEL)
    return blade + mass(round_box(-24, 0, 48, 40, 14), WOOD)


def spanner():
    return wire('M0,40V130', STEEL, 12) + flat('M-26,0V30L0,50L26,30V0L10,18H-10Z', STEEL)


def scroll():
    return mass(round_box(-12, -130, 24, 130, 8), PAPER, stroke('M-12,-70h24', CORAL, 8), 7, 4)


def vane():
    """A fish that swims into the wind."""
    arms = wire('M0,0V-250M-80,-70H80', IRON, 8) + several(bit(circle(0, 0, 12), BRASS), '-80,-70 80,-70 0,-130')
    return arms + fish(0, -262, 3, 0, BRASS)


# --- what spans a wall -----------------------------------------------------------------------------------------------


def carved(d, wall_ink, width=14):
    """Lines that are calm enough to lie behind faces."""
    return stroke(d, mix(wall_ink, NIGHT, 0.5), width)


def vaults(ink):
    arches = ''.join(f'M{x},{FLOOR}V330a290,250 0 0 1 580,0V{FLOOR}' for x in (-360, 220, 800, 1380))
    return carved(arches, ink, 30)


def beams(ink):
    rafters = ''.join(f'M{x},-20l{lean},{FLOOR + 20}' for x, lean in at('180,-150 620,-150 1560,150 1900,150'))
    return carved(rafters + 'M-20,150H1940', ink, 34)


def rail(y=160):
    return wire(f'M-20,{y}H1940', IRON, 8)


def books(ink):
    dice, out = random.Random(6), ''
    for y in range(96, FLOOR + 1, 132):
        x = -10
        while x < 1920:
            wide, high = dice.randint(22, 46), dice.randint(74, 108)
            cover = dice.choice((CORAL, BLUE, MOSS, PLUM, WHEAT))
            out += fill(box(x, y - high, wide - 4, high), mix(cover, ink, 0.5 if abs(x - LIGHT_X) > 760 else 0.86))
            x += wide + dice.choice((0, 0, 0, 0, 30))
        out += carved(f'M-20,{y + 6}H1940', ink, 14)
    return out


def chart(ink):
    """Coasts and courses on a sheet as wide as the wall."""
    sheet = mix(ink, PAPER, 0.35)
    coast = blob('420,150! 640,150! 700,240 640,330 720,420 600,520 420,560!')
    coast += blob('1240,420 1340,360 1460,400 1480,500 1340,540')
    courses = ''.join(f'M{LIGHT_X},330L%s,%s' % polar(LIGHT_X, 330, 210, a) for a in range(0, 360, 45))
    lines = fill(coast, mix(sheet, MOSS, 0.35)) + stroke(courses + circle(LIGHT_X, 330, 150), mix(sheet, INK, 0.25), 4)
    return flat(box(420, 150, 1080, 420), sheet, 4) + inside(box(420, 150, 1080, 420), lines)


def stair(ink):
    steps = ''.join(f'L{x},{FLOOR - 26 - (x + 60) * 0.3:.0f}h64' for x in range(-60, 1960, 64))
    flight = f'M-60,{FLOOR}' + steps + f'V{FLOOR}Z'
    slits = ''.join(flat(round_box(x, y, 40, 130, 20), ICE) for x, y in at('380,190 800,60'))
    return fill(flight, mix(ink, NIGHT, 0.3)) + carved(flight, ink, 6) + slits


def lens(ink):
    glass = mix(ink, ICE, 0.5)
    rings = ''.join(stroke(circle(LIGHT_X, 330, r), mix(ink, ICE, 0.75), 9) for r in range(90, 700, 62))
    ribs = wire(''.join(f'M{x},-20Q{x + bow},{FLOOR / 2} {x},{FLOOR}' for x, bow in at('330,-150 1850,150')), BRASS, 18)
    return fill(circle(LIGHT_X, 330, 640), glass, 0.4) + rings + ribs


def panes(ink):
    """The lantern's windows, with their slanting bars."""
    bars = ''.join(f'M{x},-20l330,{FLOOR + 20}M{x + 330},-20l-330,{FLOOR + 20}' for x in range(-230, 1920, 330))
    return carved(bars, ink, 12)


def dial_work(ink):
    far = ''.join(gear(*place, BRASS, ink) for place in at('880,300,150 1180,210,90 1300,440,130 640,480,80'))
    near = ''.join(gear(*place, BRASS, ink) for place in at('60,300,190 330,120,90 1880,470,130 1750,150,110'))
    return f'<g opacity=".25">{far}</g>' + near


# --- the rooms -------------------------------------------------------------------------------------------------------


def indoors(colour, things, floor, floor_colour, *width, pattern=bricks):
    """By the light of a lamp, and by that of the moon."""
    for light, blue in (GLOW, 0), (ICE, 0.5):
        ink = mix(colour, BLUE, blue)
        yield wall(ink, light) + pattern(ink) + things(ink) + floor(mix(floor_colour, BLUE, 0.7 * blue), *width)


def outdoors(things, floor, hours=('dusk', 'night')):
    for hour in hours:
        far = mix(SKIES[hour][1], SKIES[hour][0], 0.5)
        yield sky(hour) + hills(far) + water(mix(SEA, NIGHT, 0.4), hour) + things + floor


def boards(ink):
    return stroke(''.join(f'M{x},0V{FLOOR}' for x in range(50, 1920, 130)), mix(ink, NIGHT, 0.4), 2)


def portholes(places):
    return ''.join(window(circle(x, 330, 86), f'M{x - 86},330h172M{x},244v172', x, BROWN) for x in places)


POSTS = ''.join(mass(box(x, -20, 60, 700), TIMBER) for x in (20, 410, 1480, 1850))
PORCH = POSTS + mass(box(-20, 120, 1960, 50), TIMBER)
BARS = wire('M-20,470H1940M-20,545H1940' + ''.join(f'M{x},470V640' for x in range(60, 1940, 200)), STEEL, 12)
SHELVES = '200,300 200,470 1710,300'

ROOMS = {  # the wall's colour, what tells the room, and the floor
    'The Cellar': indoors(
        mix(SLATE, MOSS, 0.4),
        lambda ink: vaults(ink) + several(heap(cask(), 140, 122), '170,626 1760,626') + lantern(510, 60, 1.5),
        flagstones, mix(SLATE, BROWN, 0.4), 200,
    ),
    'The Oil Store': indoors(
        mix(MOSS, NIGHT, 0.3),
        lambda ink: several(shelf(380, *map(can, (CORAL, LAMP, SEA, CORAL))), SHELVES)
        + several(drum(SEA), '60,640 1850,640') + several(drum(CORAL), '180,650 1730,650'),
        planks, mix(BROWN, MOSS, 0.3), 130,
    ),
    'The Coal Hole': indoors(
        mix(CORAL, NIGHT, 0.75),
        lambda ink: flat(poly('60,-20 330,-20 470,190 330,250'), STEEL)
        + several(heap(coal(), 76, 44, 7), '170,640 1800,640'),
        flagstones, mix(NIGHT, SLATE, 0.45), 170,
    ),
    'The Porch': outdoors(PORCH + several(lantern(0, 0, 1.5), '330,170 1420,170'), planks(mix(BROWN, WOOD, 0.3), 130)),
    'The Kitchen': indoors(
        mix(EMBER, BROWN, 0.5),
        lambda ink: rail() + several(pan(), '380,160 480,160,0.8 570,160 1330,160,0.8 1430,160')
        + several(shelf(300, *map(jar, (PAPER, CORAL, PAPER, LAMP))), '150,330 150,480 1780,330'),
        chequers, mix(WHEAT, BROWN, 0.3),
        pattern=lambda ink: bricks(ink, 80, 80),
    ),
    'The Larder': indoors(
        mix(WHEAT, BROWN, 0.6),
        lambda ink: rail() + several(ham(), '400,160 560,160,0.8 1400,160 1640,160,0.9')
        + several(onions(), '480,160 1520,160 1310,160')
        + several(shelf(300, *map(jar, (MOSS, CORAL, LAMP, PLUM))), '150,330 150,480 1790,330'),
        planks, mix(WOOD, BROWN, 0.5), 130,
        pattern=boards,
    ),
    'The Net Loft': indoors(
        mix(GLASS, BROWN, 0.5),
        lambda ink: beams(ink) + several(net(560, 110), '-40,150 1400,150')
        + several(float_of_glass(GLASS), '600,150 1340,150,0.8') + several(float_of_glass(CORAL), '690,150,0.7 60,330'),
        planks, mix(BROWN, SEA, 0.25), 110,
        pattern=boards,
    ),
    'The Workshop': indoors(
        mix(SLATE, WOOD, 0.5),
        lambda ink: rail(190) + several(saw(), '380,190 1500,190') + several(hammer(), '480,190 1390,190 1790,190')
        + several(spanner(), '570,190 1610,190 90,190')
        + put(shelf(400, can(CORAL), jar(PAPER), can(LAMP)), 200, 480),
        planks, mix(WOOD, SLATE, 0.4), 170,
        pattern=boards,
    ),
    'The Bunks': indoors(
        mix(SEA, BROWN, 0.5),
        lambda ink: portholes((600, 1450)) + several(bunk(), '170,330 170,590 1750,330 1750,590')
        + wire('M350,150V626M1570,150V626', TIMBER, 16),
        planks, mix(BROWN, SLATE, 0.3), 110,
        pattern=boards,
    ),
    'The Library': indoors(mix(BROWN, PLUM, 0.3), books, planks, mix(BROWN, EMBER, 0.3), 150, pattern=boards),
    'The Chart Room': indoors(
        mix(SEA, SLATE, 0.3),
        lambda ink: chart(ink) + several(shelf(300, *[scroll()] * 6), '170,330 170,560 1760,330'),
        planks, mix(BROWN, SEA, 0.2), 150,
        pattern=boards,
    ),
    'The Long Stair': indoors(mix(FOG, SLATE, 0.6), stair, flagstones, mix(SLATE, FOG, 0.3), 150),
    'The Weight Shaft': indoors(
        mix(PLUM, SLATE, 0.4),
        lambda ink: carved('M420,-20V626M1500,-20V626', ink, 26) + several(weight(300), '120,0 1810,0')
        + several(weight(180), '300,0 1640,0') + several(weight(90), '540,0,0.8 1400,0,0.8'),
        flagstones, mix(STEEL, PLUM, 0.3), 260,
    ),
    'The Clockwork': indoors(mix(LAMP, BROWN, 0.75), dial_work, planks, mix(BROWN, LAMP, 0.2), 170, pattern=boards),
    'The Horn Room': indoors(
        mix(CORAL, BROWN, 0.5),
        lambda ink: wire('M-20,560H420V-20M1940,560H1540V-20', BRASS, 30) + several(horn(150), '210,330 1760,330')
        + several(horn(76), '420,170 1540,170'),
        planks, mix(BROWN, CORAL, 0.2), 170,
    ),
    'The Watch Room': indoors(
        mix(BLUE, SLATE, 0.4),
        lambda ink: portholes((520, 760, 1400, 1640)) + put(telescope(), 220, 640, 1.3)
        + put(shelf(260, jar(CORAL), *[scroll()] * 3), 1800, 500),
        planks, mix(WOOD, BLUE, 0.3), 130,
        pattern=boards,
    ),
    'The Gallery': outdoors(BARS, flagstones(STEEL, 220), ('noon', 'storm')),
    'The Lens': indoors(mix(SEA, GLASS, 0.5), lens, chequers, mix(BRASS, SLATE, 0.4), pattern=lambda ink: ''),
    'The Lamp Room': indoors(
        mix(LAMP, CORAL, 0.4),
        lambda ink: panes(ink) + several(lantern(0, 0, 2.4), '410,-10 1440,-10') + wire('M-20,540H1940', BRASS, 18),
        flagstones, mix(BRASS, BROWN, 0.5), 220,
        pattern=lambda ink: '',
    ),
    'The Weathervane': outdoors(
        put(vane(), 420, 640, 1.6), flagstones(mix(SLATE, PLUM, 0.4), 120), ('heather', 'storm')
    ),
}  # fmt: skip
