#!/usr/bin/env python3
"""The signs of a training run: squares, commands, equipment, chests, presents and cards. python3 signs.py OUTDIR

Each is drawn on 64 x 64 and printed on 128 x 128, with room for what reaches over its edge."""
import os
import sys

sys.path.insert(0, os.path.join(os.path.dirname(os.path.abspath(__file__)), '..'))
from easel import *  # noqa: E402


def s(d, colour, over='', shade=(3, 3)):
    return solid(d, colour, 4, shade, 2, over)


def plain(d, colour, line=4):
    return flat(d, colour, line)


def turned(drawing, angle, scale=1, x=32, y=32):
    return icon(drawing, x, y, 64 * scale, angle)


def flame(x, y, size, colour=LAMP):
    return put(fill('M0,-16 q17,20 0,31 q-17,-11 0,-31Z', colour), x, y, size)


def sword(blade=PAPER, guard=LAMP):
    return (
        plain('M32,-4 L40,7 V40 H24 V7Z', blade)
        + fill('M32,2 L38,8 V38 H32Z', dark(blade, 0.18))
        + cord('M32,46 V60', BROWN, 5)
        + cord('M19,43 H45', guard, 5)
    )


def chest(body=GINGER, band=LAMP, mark=None):
    bands = fill('M13,0 h7 v64 h-7Z M44,0 h7 v64 h-7Z', band)
    out = s('M6,30 H58 V56 H6Z', body, bands) + s('M6,30 V22 Q6,9 19,9 H45 Q58,9 58,22 V30Z', light(body, 0.15), bands)
    return out + (mark or plain('M26,25 h12 v15 h-12Z', PAPER, 3.5) + stroke('M32,31 v4', width=3))


QUERY = (
    plain(circle(32, 34, 15), PAPER, 3.5)
    + stroke('M27,30 q0,-6 5,-6 q6,0 6,5 q0,3 -6,6', width=4)
    + fill(circle(32, 42, 2.6), INK)
)


def open_chest():
    lid = s('M10,30 L6,6 H58 L54,30Z', BROWN)
    gold = ''.join(plain(circle(x, y, 7), LAMP, 3) for x, y in at('19,30 45,30 32,26'))
    return lid + gold + s('M6,33 H58 V58 H6Z', GINGER, fill('M13,0 h7 v64 h-7Z M44,0 h7 v64 h-7Z', LAMP))


def crystal(colour):
    return plain('M32,2 L44,17 L39,58 H25 L20,17Z', colour) + fill('M31,7 L23,18 L27,50 L31,19Z', light(colour, 0.6))


def crystals():
    return (
        turned(crystal(CORAL), -34, 0.82, 17, 38)
        + turned(crystal(LEAF), 34, 0.82, 47, 38)
        + turned(crystal(light(BLUE, 0.1)), 0, 1)
    )


def smile(x, y, colour, r=17):
    return (
        plain(circle(x, y, r), colour)
        + fill(circle(x - 6, y - 3, 2.6) + circle(x + 6, y - 3, 2.6), INK)
        + stroke(f'M{x - 6},{y + 5} q6,6 12,0', width=3)
    )


def small_card(colour=PAPER, mark=CORAL):
    return plain(cut(14, 6, 36, 52, 5), colour) + flame(32, 33, 1.05, mark)


def boot(colour):
    return s(
        'M16,6 H40 V34 Q58,38 59,50 V58 H14Z',
        colour,
        fill('M0,51 H64 V64 H0Z', INK, 0.6) + fill('M0,0 H64 V15 H0Z', PAPER),
    )


PIPS = {
    1: '0,0',
    2: '-1,-1 1,1',
    3: '-1,-1 0,0 1,1',
    4: '-1,-1 1,-1 -1,1 1,1',
    5: '-1,-1 1,-1 0,0 -1,1 1,1',
    6: '-1,-1 -1,0 -1,1 1,-1 1,0 1,1',
}


def pips(number):
    """The one is the lamp's flame."""
    return (
        flame(32, 32, 1.25, CORAL)
        if number == 1
        else fill(' '.join(circle(32 + 14 * a, 32 + 14 * b, 5.6) for a, b in at(PIPS[number])), INK)
    )


def die_face(number):
    return s(cut(4, 4, 56, 56, 8), PAPER) + pips(number)


def die(top=5, line=3.5):
    left, right = {1: (2, 3), 2: (3, 1), 3: (1, 2), 4: (2, 1), 5: (1, 3), 6: (3, 2)}[top]
    outline = (
        'M29,2.5 Q32,1 35,2.5 L57,14 Q60,16 60,19 V45 Q60,48 57,50 '
        'L35,61.5 Q32,63 29,61.5 L7,50 Q4,48 4,45 V19 Q4,16 7,14Z'
    )
    side = lambda n, m: f'<g transform="matrix({m})">{pips(n)}</g>'
    faces = fill('M0,14 L32,31 V66 H0Z', WHEAT) + fill('M64,14 L32,31 V66 H64Z', dark(WHEAT, 0.22))
    faces += (
        side(top, '.4375 .234 -.4375 .234 32 1')
        + side(left, '.4375 .234 0 .49 4 16.5')
        + side(right, '.4375 -.234 0 .49 32 31.5')
    )
    return (
        fill(outline, PAPER)
        + within(outline, faces)
        + stroke('M6,17 L32,31 L58,17 M32,31 V61', width=line / 2)
        + stroke(outline, width=line)
    )


def shield(colour=BLUE):
    return s(
        'M32,4 Q44,11 56,10 Q58,46 32,61 Q6,46 8,10 Q20,11 32,4Z', colour, fill('M32,0 H64 V64 H32Z', INK, 0.15)
    ) + flame(32, 31, 0.9, PAPER)


ANCHOR = cord('M32,17 V56 M20,25 H44 M9,39 Q14,56 32,56 Q50,56 55,39', PAPER, 6) + cord(circle(32, 10, 6), PAPER, 3)
ARROW = 'M32,2 L60,32 H44 V46 H20 V32 H4Z'
MASK = (
    plain('M8,2 Q12,16 22,17 H42 Q52,16 56,2 Q64,18 57,32 Q58,52 32,63 Q6,52 7,32 Q0,18 8,2Z', FOG, 3)
    + plain('M13,26 L29,34 Q20,43 13,26Z M51,26 L35,34 Q44,43 51,26Z', LAMP, 3)
    + fill('M19,46 H45 Q40,57 32,58 Q24,57 19,46Z', INK)
    + fill('M22,45 l4,8 l3,-8Z M35,45 l3,8 l4,-8Z', PAPER)
)
AWNING = ''.join(
    plain(f'M{12 + 10 * i},6 h10 L{17 + 15 * i},22 a7.5,8 0 0 1 -15,0Z', PAPER if i % 2 else CORAL, 3.5)
    for i in range(4)
)
DOOR = plain('M10,60 V26 Q10,4 32,4 Q54,4 54,26 V60Z', PAPER) + plain(
    'M18,60 V27 Q18,12 32,12 Q46,12 46,27 V60Z', LAMP, 3
)
DOOR += plain('M18,60 V27 Q18,17 27,13 L31,22 V52Z', BROWN, 3)

# family: shape of the block, ink, sign
SQUARES = dict(
    Start=('round', BLUE, ANCHOR),
    Level=('cut', light(BLUE, 0.06), plain(ARROW, PAPER) + plain('M20,52 h24 v9 h-24Z', LAMP)),
    Ability=('cut', PAPER, crystals()),
    AbilityDouble=(
        'cut',
        light(SEA, 0.55),
        turned(crystals(), 0, 0.9, 27, 29)
        + plain(circle(50, 48, 15), LAMP)
        + stroke('M44,44 q1,-5 6,-5 q7,1 5,7 L44,56 H57', width=4.5),
    ),
    Event=(
        'round',
        LAMP,
        plain('M32,5 Q58,5 58,27 Q58,49 33,49 L17,61 L19,47 Q6,42 6,27 Q6,5 32,5Z', PAPER)
        + stroke('M32,15 V28', CORAL, 9)
        + fill(circle(32, 40, 4.8), CORAL),
    ),
    Friend=('round', ROSE, smile(45, 27, LAMP) + smile(20, 37, PAPER)),
    FreeCard=(
        'square',
        light(SEA, 0.08),
        turned(small_card(LAMP, PAPER), 16, 1, 42, 33) + turned(small_card(), -12, 1, 24, 32),
    ),
    CardShop=('square', SEA, AWNING + turned(small_card(), 0, 0.62, 32, 46)),
    EquipmentShop=('square', LEAF, AWNING + turned(ICONS['coin_island'], 0, 0.62, 32, 46)),
    RandomTreasure=('square', STRAW, chest(BROWN, GINGER, QUERY)),
    Treasure=('square', BROWN, chest(LAMP, CORAL)),
    Entrance=('square', SLATE, DOOR),
    BattleZako=('toothed', CORAL, turned(sword(), 42, 1.02)),
    BattleKyouteki=('toothed', dark(PLUM, 0.1), turned(sword(), -42, 1.02) + turned(sword(), 42, 1.02)),
    BattleBoss=('toothed', NIGHT, MASK),
)

SPARK = plain(star(32, 32, 30, 11), LAMP)
MOON = s('M36,5 A27,27 0 1 0 59,40 A22,22 0 0 1 36,5Z', LAMP) + plain(star(50, 16, 11, 4), PAPER, 3)
HEART = s('M32,58 Q2,38 5,20 Q9,4 23,7 Q29,9 32,16 Q35,9 41,7 Q55,4 59,20 Q62,38 32,58Z', CORAL)
PIN = s('M32,62 L13,32 A22,22 0 1 1 51,32Z', CORAL) + plain(circle(32, 22, 8), PAPER, 3.5)
CENTRE = cord(circle(32, 32, 19) + ' M32,3 v16 M32,45 v16 M3,32 h16 M45,32 h16', PAPER, 3, 2.5) + plain(
    circle(32, 32, 5), CORAL, 3
)
BEYOND = s('M60,32 L14,58 L24,32 L14,6Z', LAMP)
FLAG = cord('M14,5 V59', WOOD, 3) + s('M17,8 Q28,2 38,9 T59,9 L52,22 L59,35 Q48,41 38,35 T17,34Z', CORAL)
COMMANDS = dict(
    Throw=die(),
    Cards=SQUARES['FreeCard'][2],
    Skills=crystals(),
    Status=s('M7,60 Q7,38 32,38 Q57,38 57,60Z', BLUE)
    + plain(circle(32, 27, 14), INKS['wheat'])
    + s('M10,24 L18,16 Q20,3 32,3 Q44,3 46,16 L54,24 Q32,16 10,24Z', LAMP),
    Rest=MOON,
    Leave=ICONS['title'],
)
TYPES = dict(
    Sports=turned(s('M25,-2 H39 Q43,22 35,30 V66 H29 V30 Q21,22 25,-2Z', WOOD, fill('M0,8 H64 V16 H0Z', CORAL)), 42)
    + turned(s('M25,-2 H39 Q43,22 35,30 V66 H29 V30 Q21,22 25,-2Z', PAPER, fill('M0,8 H64 V16 H0Z', CORAL)), -42),
    Intelligence=ICONS['records'],
    Variety=s(star(32, 34, 31, 15, 5), LAMP),
)


def coat(colour, over=''):
    return s('M22,7 Q32,16 42,7 L56,15 L62,40 L51,42 L49,32 L52,59 H12 L15,32 L13,42 L2,40 L8,15Z', colour, over)


def shafted(head, colour=WOOD):
    return turned(cord('M32,8 V70', colour, 5) + head, 42)


def bottle(colour):
    return s(
        'M26,10 H38 V22 Q52,28 52,42 Q52,60 32,60 Q12,60 12,42 Q12,28 26,22Z',
        light(FOG, 0.5),
        fill('M0,36 H64 V64 H0Z', colour),
    ) + plain('M24,3 h16 v8 h-16Z', WOOD, 3.5)


def parcel(colour, ribbon):
    band = fill('M27,0 h10 v64 h-10Z', ribbon)
    bow = plain('M32,19 Q12,20 15,8 Q22,0 32,19 Q42,0 49,8 Q52,20 32,19Z', ribbon, 3.5)
    return s('M10,30 H54 V59 H10Z', colour, band) + s('M6,19 H58 V31 H6Z', colour, band) + bow


def fish(colour):
    return s(
        'M3,32 Q22,8 46,28 L61,17 L57,32 L61,47 L46,36 Q22,56 3,32Z', colour, stroke('M22,20 q6,12 0,24', PAPER, 3)
    ) + fill(circle(14, 30, 2.6), INK)


BUTTONS = fill(circle(32, 26, 2.6) + circle(32, 37, 2.6) + circle(32, 48, 2.6), INK)
WEAPONS = {
    'Stick': turned(s('M27,-4 H38 L36,68 H29Z', WOOD, stroke('M20,8 l24,8 M20,24 l24,8 M20,40 l24,8', CORAL, 6)), 42),
    'Oar': shafted(s('M23,-6 H41 Q45,20 32,30 Q19,20 23,-6Z', WOOD, fill('M0,2 H64 V10 H0Z', BLUE))),
    'Boat hook': shafted(cord('M32,20 V-4 M32,18 Q50,18 46,4', FOG, 4)),
    'Mallet': shafted(s('M13,2 H51 V24 H13Z', GINGER, fill('M18,0 h5 v30 h-5Z M41,0 h5 v30 h-5Z', FOG))),
    'Harpoon': shafted(s('M32,-10 L45,22 L32,15 L19,22Z', FOG), BROWN),
    'Cutlass': turned(sword(), 42),
}
ARMOUR = {
    'Shirt': coat(PAPER, stroke('M0,24 H64 M0,36 H64 M0,48 H64', BLUE, 5)),
    'Jersey': coat(LEAF, stroke('M0,32 l8,-6 l8,6 l8,-6 l8,6 l8,-6 l8,6 l8,-6 l8,6', PAPER, 3.5)),
    'Cork vest': coat(GINGER, stroke('M24,16 V60 M32,16 V60 M40,16 V60 M12,38 H52', BROWN, 3)),
    'Pea coat': coat(BLUE) + BUTTONS.replace(INK, LAMP),
    'Oilskin': coat(LAMP) + BUTTONS,
    'Diving suit': coat(SLATE) + plain(circle(32, 16, 13), LAMP) + plain(circle(32, 16, 6), light(SEA, 0.4), 3),
}
EXTRAS = {
    'Cap': s('M10,44 Q10,14 32,14 Q54,14 54,44Z', CORAL)
    + s('M7,42 H57 V55 H7Z', PAPER)
    + plain(circle(32, 10, 7), PAPER),
    "Sou'wester": s('M2,50 L14,34 Q14,10 32,10 Q50,10 50,34 L62,50 Q32,40 2,50Z', LAMP)
    + stroke('M15,34 Q32,28 49,34', width=3),
    'Socks': s(
        'M22,4 H44 V40 Q44,48 36,53 L22,60 Q8,58 11,46 L22,37Z',
        PAPER,
        stroke('M0,12 H64 M0,24 H64 M0,36 H64', CORAL, 6),
    ),
    'Boots': boot(LAMP),
    'Compass': s(circle(32, 34, 26), LAMP)
    + plain(circle(32, 34, 18), PAPER, 3)
    + fill('M42,22 L36,38 L28,30Z', CORAL)
    + fill('M22,46 L36,38 L28,30Z', INK),
}
SPECIAL = {
    'Salt rake': shafted(cord('M14,14 H50 M14,14 V0 M26,14 V0 M38,14 V0 M50,14 V0', LAMP, 3), CORAL),
    'Fog horn': s('M4,40 Q30,42 44,8 L61,38 Q34,58 4,49Z', LAMP, stroke('M26,30 l6,26', CORAL, 5))
    + turned(plain(oval(32, 32, 7, 19), CORAL), -29, 1, 52, 23),
    'Eel fork': shafted(cord('M18,-2 Q18,22 32,22 Q46,22 46,-2 M32,22 V-6', LAMP, 4), CORAL),
    'Gold bridle': cord('M18,8 Q0,40 20,56 M46,8 Q64,40 44,56', LAMP, 8)
    + fill(''.join(circle(x, y, 2) for x, y in at('14,18 11,31 14,45 50,18 53,31 50,45')), INK)
    + cord('M20,56 H44', CORAL, 6),
    'First lamp': ICONS['lamp'],
}
CHESTS = {
    'Chest': chest(),
    'Open': open_chest(),
    'Coins': ''.join(turned(ICONS['coin_island'], 0, 0.66, x, y) for x, y in at('32,20 19,43 45,43')),
    'Mine': stroke(' '.join(f'M32,32 L{x},{y}' for x, y in ring(8, 28)), width=7)
    + s(circle(32, 32, 21), SLATE)
    + plain(circle(32, 32, 7), CORAL, 3),
    'Alarm': plain(circle(32, 54, 7), INK) + s('M6,50 Q15,42 15,28 Q16,7 32,7 Q48,7 49,28 Q49,42 58,50Z', CORAL),
    'Rust': turned(sword(GINGER, SLATE), 42)
    + fill(circle(40, 22, 3) + circle(47, 14, 2.4) + circle(33, 30, 2.4), BROWN),
    'Sleep': bottle(PLUM) + stroke('M46,4 h12 l-12,13 h12', width=4),
}
PRESENTS = {
    'Parcel': parcel(light(SEA, 0.2), PAPER),
    'Rare': parcel(CORAL, LAMP),
    'Mitten': s(
        'M18,50 L16,40 Q2,30 8,24 Q13,22 19,30 Q16,4 36,4 Q56,6 48,50Z',
        CORAL,
        stroke('M18,24 l8,-6 l8,6 l8,-6 l8,6', PAPER, 3.5),
    )
    + s('M15,48 H51 V60 H15Z', PAPER),
    'Tea': cord('M46,28 Q62,28 58,42 Q55,49 45,48', PAPER, 3)
    + s('M8,22 H48 V50 Q48,59 38,59 H18 Q8,59 8,50Z', BLUE, fill('M0,34 H64 V42 H0Z', PAPER))
    + stroke('M20,15 q-5,-6 0,-12 M34,15 q-5,-6 0,-12', width=3.5),
    'Shell': s(
        'M24,58 L22,50 Q2,38 4,24 Q16,4 32,5 Q48,4 60,24 Q62,38 42,50 L40,58Z',
        ROSE,
        stroke('M32,52 V4 M28,52 L14,12 M36,52 L50,12', PAPER, 3),
    ),
    'Clover': stroke('M32,32 Q34,50 46,60', width=5)
    + ''.join(s(circle(x, y, 12), LEAF) for x, y in ring(4, 15, 31, 28, 0.5)),
    'Key': turned(cord('M32,22 V64 M32,52 h12 M32,62 h12', LAMP, 5) + cord(circle(32, 10, 10), LAMP, 5), 42),
}


FERRY = (
    cord('M32,4 V44', WOOD, 2)
    + s('M35,6 Q56,22 54,38 H35Z', PAPER, fill('M0,22 H64 V29 H0Z', CORAL))
    + s('M28,12 L12,38 H28Z', LAMP)
    + s('M3,44 H61 Q57,59 46,59 H18 Q7,59 3,44Z', BLUE)
)
CARDS = {
    'Steps': boot(LAMP),
    'Tailwind': turned(die(), -12, 0.8, 39, 32) + stroke('M0,22 h11 M-2,34 h12 M2,46 h12', width=4),
    'Ferry': FERRY,
    'Anywhere': turned(ICONS['voyage'], 0, 1, 32, 38) + turned(PIN, 0, 0.6, 36, 16),
    'Whetstone': turned(sword(), 42) + turned(SPARK, 0, 0.42, 13, 14),
    'Soup': s('M4,30 H60 Q58,52 44,55 V60 H20 V55 Q6,52 4,30Z', CORAL, fill('M0,37 H64 V43 H0Z', PAPER))
    + stroke('M18,22 q-6,-8 0,-16 M32,22 q-6,-9 0,-19 M46,22 q-6,-8 0,-16', width=4),
    'Fish': turned(fish(light(BLUE, 0.3)), -24),
}
MARKS = dict(
    attack=turned(sword(), 42), defence=shield(), heart=HEART, spark=SPARK, moon=MOON, pin=PIN, centre=CENTRE,
    beyond=BEYOND, flag=cut_out(FLAG, 2),
)  # fmt: skip
FAMILIES = dict(
    square={family: sign for family, (_, _, sign) in SQUARES.items()},
    command=COMMANDS,
    type=TYPES,
    die={str(number): die(number) for number in PIPS},
    face={str(number): die_face(number) for number in PIPS},
    weapon=WEAPONS,
    armour=ARMOUR,
    extra=EXTRAS,
    special=SPECIAL,
    chest=CHESTS,
    present=PRESENTS,
    card=CARDS,
    fragment={colour: ICONS[f'fragment_{colour}'] for colour in ('red', 'blue', 'green')},
)


def snake_case(name):
    return re.sub(r' |(?<=[a-z])(?=[A-Z])', '_', name.replace("'", '')).lower()


if __name__ == '__main__':
    named = {f'{family}_{snake_case(name)}': sign for family, of in FAMILIES.items() for name, sign in of.items()}
    for name, sign in (named | MARKS).items():
        write(sys.argv[1], name, svg(128, 128, icon(sign, 64, 64, 116)))
