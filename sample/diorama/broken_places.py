"""The places of the broken world, whose inks have slipped. Their numbers follow those of the others."""
from gouge import harpoon

from .places import *


def larger(place):
    """So that its edges can slip."""
    return put(place, -38.4, -21.6, 1.04)


def misprinted(place):
    """The red and the blue ink have slipped off the lines, to the left and to the right, and bare paper shows. Yellow
    and the lines stay."""
    sheet = 'filterUnits="userSpaceOnUse" x="0" y="0" width="1920" height="1080" color-interpolation-filters="sRGB"'
    only = lambda ink, opacity: (
        f'<feColorMatrix in="SourceGraphic" values="1 0 0 0 0 0 1 0 0 0 0 0 1 0 0 {opacity}" result="{ink}"/>'
    )
    red, blue = only('red', '12 -16 4 0 -1.3'), only('blue', '-12 0 12 0 -1.75')
    rest = '<feComposite in="SourceGraphic" in2="red" operator="out"/><feComposite in2="blue" operator="out"/>'
    plates = ('plate1', red), ('plate2', blue), ('plate3', red + blue + rest)
    out = ''.join(f'<filter id="{name}" {sheet}>{ink}</filter>' for name, ink in plates)
    out += f'<defs><g id="place1">{larger(place)}</g></defs>' + fill(box(0, 0, 1920, 1080), PAPER)
    for plate, slip, way in (3, 0, 'normal'), (1, -22, 'multiply'), (2, 22, 'multiply'):
        printed = f'<g filter="url(#plate{plate})"><use href="#place1" x="{slip}"/></g>'
        out += f'<g style="mix-blend-mode:{way}">{printed}</g>'
    return out


def smudges():
    """The sixty-one who heard the bell: their colours, without the lines."""
    them = [p for p in people.APPRENTICES if p['name'] != 'Linnet']
    rows = (them[:31], 660, 34), (them[31:], 735, 65)
    out = ''
    for row, y, first in rows:
        for i, who in enumerate(row):
            smudge = silhouette(people.pawn(who), who['coatcolour'])
            out += f'<g opacity="0.8">{put(smudge, first + 62 * i, y + i * 5 % 4 * 6, 0.3)}</g>'
    return out


def three_sheep():
    """One, whose inks have slipped."""
    it = piece('sheep', '1492,672,1.9')
    return put(silhouette(it, CORAL), -92, 0) + put(silhouette(it, BLUE), 92, 0) + it


def linnet_with_harpoon():
    """It has pulled back."""
    her = WHO['Linnet'] | dict(hair='crop', tool='none')
    hand, bend = people.STAFF, people.BENDS[people.STAFF]
    spikes = polygon(polar(0, -520, (215 - abs(i - 13) * 37 % 60) if i % 2 else 118, 9 * i - 117) for i in range(27))
    hair = solid(spikes, her['haircolour'], 5, (16, 8), 4)
    held = people.arm(hand, bend, her['coatcolour'], her['skin'], 1, put(harpoon(), hand[0], -96, 1.35))
    return hair + people.figure(her, 'amazed', parts=('body',)) + held


def struck_by_lightning(is_pulled_out=False):
    """The salt pans. Round the harpoon all colours fit, as far as the register mark."""
    at_scorch = lambda drawing, size=1, turn=0: put(drawing, 1240, 694, size, turn)
    scorch = fill(star(0, 0, 190, 104, 9, 8, 0.5), INK, 0.4) + fill(star(0, 0, 120, 62, 7, 0, 0.4), INK)
    place = lambda: salt_pans(at_scorch(f'<g transform="scale(1 0.3)">{scorch}</g>'))
    ring = circle(1240, 504, 270)
    ticks = ''.join(f'M{1240 + a * 246},{504 + b * 246} l{a * 48},{b * 48}' for a, b in at('1,0 -1,0 0,1 0,-1'))
    out = misprinted(place()) + within(ring, larger(place())) + stroke(ring + ticks, width=4)
    if is_pulled_out:
        return out + at_scorch(linnet_with_harpoon(), 0.73)
    bolts = 'M-102,-182 l-40,-30 l8,30 l-42,-24 M96,-80 l40,-22 l-4,26 l40,-14 M-60,-342 l-32,-32 l2,28 l-30,-14'
    bolts = stroke(bolts, INK, 16) + stroke(bolts, LAMP, 8)
    return out + at_scorch(harpoon(), 1.15, 7) + at_scorch(fill(oval(0, 9, 53, 12), INK) + bolts)


def ferry():
    hull = solid('M-80,-26 H86 L66,4 H-62Z', INKS['ink'], 4, (8, 0), 3)
    hull += solid(box(-46, -54, 92, 28), PAPER, 4, (6, 0), 2)
    windows = fill(' '.join(circle(x, -40, 6) for x in (-30, -10, 10, 30)), LAMP)
    return put(smoke(), 14, -86, 0.9) + solid(box(-4, -88, 24, 34), CORAL, 4, (6, 0), 2) + hull + windows


def old_evening():
    """What the plates throw on the fog over the quay: a game of cards, before the keeper rowed out."""
    sunset = fill(box(400, 0, 1100, 900), light(LAMP, 0.5)) + fill(circle(960, 420, 250), light(LAMP, 0.3))
    sunset += fill(box(400, 420, 1100, 500), light(SEA, 0.3)) + put(ferry(), 960, 428, 0.9) + floor(590, WOOD)
    bell = put(people.tavenrok('sly'), 750, 672, 0.62)
    bell += fill(star(690, 470, 26, 6) + star(842, 560, 18, 5) + star(700, 620, 14, 4), '#FFFFFF')
    keeper = put(people.figure(people.KEEPER, 'glad'), 1160, 676, 0.6, flip=True)
    card = lambda ink: flat(box(-15, -10, 30, 20), PAPER, 3) + fill(circle(0, 0, 5), ink)
    cards = put(card(CORAL), 930, 540, 1, -14) + put(card(BLUE), 966, 544, 1, 6) + put(card(SEA), 996, 536, 1, 20)
    scene = tinted(sunset + bell + keeper + piece('barrel', '960,690,4.4') + cards, light(LAMP, 0.5), 0.4)

    banks = lambda places: ''.join(put(fog_bank(n), x, y, size) for n, (x, y, size) in enumerate(at(places)))
    fog = lobed(960, 420, 400, 262, 19)
    out = misprinted(quay()) + banks('600,560,2.6 1330,560,2.6 480,760,2.4 1440,760,2.4')
    out += stroke(fog, light(FOG, 0.5), 66) + stroke(fog, light(FOG, 0.75), 30) + within(fog, put(scene, 36, 0))
    return out + banks('640,800,2 1290,800,2 960,840,2.4')


def open_sea(gap=True):
    """Off the chalk cliffs at night. Where the blue has slid off, there is bare paper, and somebody rows."""
    blues = [mix(NIGHT, BLUE, part) for part in (0.35, 0.5, 0.66, 0.84)]
    out = sky((*blues, light(FOG, 0.5)), 1010, 130, 120) + stars(60, 300) + water(330, dark(SEA, 0.3), FOG, 1010)
    chalk, seam = mix(light(FOG, 0.5), BLUE, 0.14), mix(FOG, BLUE, 0.24)
    seams = ''.join(fill(f'M{x},200 l40,0 l-12,150 l18,160 h-60 l10,-150Z', seam) for x in (1660, 1790, 1900))
    seams += fill('M1440,180 H1960 V262 Q1760,244 1500,330Z', dark(MOSS, 0.3))
    cliff = 'M1520,500 L1546,360 L1590,270 Q1760,206 1960,196 V520 H1730 L1718,440 Q1680,380 1646,440 L1634,506Z'
    out += piece('tower', '1790,236,0.9', NIGHT, 0.3) + solid(cliff, chalk, 5, (14, 0), 6, seams)
    out = misprinted(out + fill(nick(1470, 512, 560, 16), FOG))
    if not gap:
        return out
    hole = (
        'M520,560 Q590,520 650,470 Q700,420 790,430 Q850,400 940,392 Q1040,380 1110,402 Q1200,398 1262,440 '
        'Q1330,452 1376,500 Q1430,520 1490,530 Q1420,560 1370,580 Q1320,640 1230,640 Q1150,676 1040,668 '
        'Q930,690 830,660 Q720,660 670,610 Q600,590 520,560Z'
    )
    swell = ' '.join(crest(x, y, 130, 10) for x, y in at('640,560 800,470 790,620 1190,470 1260,580 1060,640'))
    slid = f'<g style="mix-blend-mode:multiply">{put(fill(hole, light(SEA, 0.1)), 130, 0)}</g>'
    return out + slid + fill(hole, PAPER) + fill(swell, FOG) + green_boat(1010, 624, 2.9)


# By their number, from 13.
BROKEN_PLACES = (
    lambda: misprinted(quay()), lambda: misprinted(mess_hall(guests=smudges())), struck_by_lightning,
    lambda: struck_by_lightning(is_pulled_out=True), open_sea, lambda: open_sea(gap=False),
    lambda: misprinted(heath(three_sheep())), lambda: misprinted(lantern_rock()), old_evening,
)  # fmt: skip
