"""The drawings of the paper cut-outs. Each stands on (0, 0); 100 units are the distance between two squares."""
from easel import *
from ostwick import crest, nick
from signs import WEAPONS, shield

LINE = 3.2
STONE = mix(FOG, INK, 0.22)
FIR = mix(MOSS, SEA, 0.55)
MIST = light(FOG, 0.86), light(FOG, 0.48), FOG, mix(FOG, SLATE, 0.4)


def s(d, colour, over='', shade=(6, 4)):
    return solid(d, colour, LINE, shade, 2.5, over)


def plain(d, colour):
    return flat(d, colour, LINE * 0.85)


def pole(d, colour=WOOD, width=4):
    return cord(d, colour, width, 2.6)


def lobed(x, y, a, b, lobes, turn=0.0):
    """An oval with a scalloped edge: crowns, fleeces, smoke."""
    points = [(x + u * a / 100, y + v * b / 100) for u, v in ring(lobes, 100, 0, 0, turn)]
    r = 1.85 * (a + b) / lobes
    return (
        f'M{points[-1][0]:.1f},{points[-1][1]:.1f}'
        + ''.join(f' A{r:.1f},{r:.1f} 0 0 1 {u:.1f},{v:.1f}' for u, v in points)
        + 'Z'
    )


def specks(places, colour, r=3):
    return fill(' '.join(circle(x, y, r) for x, y in at(places)), colour)


def pine(colour=FIR):
    def tier(y, w, h):
        hem = ' '.join(f'q{-w / 3},{sag} {-w * 2 / 3},{drop}' for sag, drop in ((7, 1), (9, 0), (6, -1)))
        waist = y - h * 0.35
        return s(f'M0,{y - h} Q{w * .4},{waist} {w},{y} {hem} Q{-w * .4},{waist} 0,{y - h}Z', colour, shade=(11, 3))

    return s('M-5,0 V-24 H5 V0Z', BROWN, shade=None) + tier(-18, 39, 62) + tier(-48, 31, 54) + tier(-76, 22, 48)


def rowan(colour=MOSS, berries=CORAL):
    trunk = s('M-8,0 Q-3,-20 -5,-48 H6 Q4,-20 9,0Z', BROWN, shade=(4, 0))
    leaves = fill(lobed(-11, -80, 20, 14, 7), mix(colour, LAMP, 0.3)) + stroke(
        'M4,-52 q6,6 12,0 M-24,-54 q6,6 12,0 M14,-70 q6,6 12,0', dark(colour, 0.4), 2.4
    )
    return (
        trunk
        + s(lobed(0, -68, 38, 32, 9), colour, leaves, (9, 8))
        + specks('-20,-66 -14,-62 8,-84 14,-88 20,-58 -2,-60', berries, 3.2)
    )


def bush(colour=MOSS, blossom=LAMP):
    d = 'M-28,0 A12,12 0 0 1 -22,-21 A14,14 0 0 1 2,-30 A13,13 0 0 1 22,-19 A11,11 0 0 1 28,0Z'
    return s(d, colour) + specks('-17,-12 -8,-24 2,-14 12,-21 17,-9', blossom, 2.8)


def reeds():
    stems = 'M-8,0 Q-9,-18 -15,-30 M0,0 V-40 M8,0 Q9,-16 15,-27'
    return stroke(stems + ' M-4,0 Q-12,-10 -22,-12 M4,0 Q12,-8 22,-9', dark(MOSS, 0.4), 3) + pole(
        'M-14,-28 l-4,-9 M0,-36 v-11 M14,-25 l4,-9', GINGER, 3
    )


def salt_heap():
    return s(
        'M-32,0 Q-16,-16 -6,-40 Q0,-48 6,-40 Q16,-16 32,0 Q0,9 -32,0Z',
        PAPER,
        fill('M3,-46 Q6,-16 12,8 H40 V-46Z', light(FOG, 0.25)) + specks('-12,-8 -5,-20 -2,-5', FOG, 1.6),
        None,
    )


def sheep():
    return (
        stroke('M-12,-10 V0 M-4,-10 V1 M8,-10 V1 M15,-10 V0', width=4)
        + s(lobed(2, -21, 21, 13, 9), PAPER, shade=(4, 4))
        + plain('M-30,-22 Q-29,-36 -19,-35 Q-11,-32 -14,-23 Q-22,-12 -30,-22Z', INKS['ink'])
        + stroke('M-16,-33 l7,-3', width=4)
        + specks('-23,-27', PAPER, 1.8)
    )


def gull():
    body = 'M-12,-27 Q-11,-36 -4,-34 Q1,-32 0,-24 L22,-22 Q12,-7 -2,-8 Q-14,-11 -12,-27Z'
    return (
        stroke('M-2,-8 V0 M4,-8 V0', CORAL, 2.4)
        + plain('M-12,-30 l-9,3 l9,3Z', LAMP)
        + plain(body, PAPER)
        + fill('M-1,-21 L21,-21 Q8,-8 -1,-21Z', SLATE)
        + specks('-7,-29', INK, 1.5)
    )


def flying_gull():
    return flat('M0,-2 Q-10,-24 -36,-12 Q-16,-6 -3,9 H4 Q18,-8 36,-18 Q10,-26 0,-2Z', PAPER, 2.2)


def barrel():
    return s(
        'M-13,0 Q-19,-17 -13,-34 H13 Q19,-17 13,0 Q0,5 -13,0Z',
        GINGER,
        stroke('M-18,-9 q18,6 36,0 M-18,-25 q18,6 36,0', width=2.4),
    ) + plain(oval(0, -34, 13, 4.5), WOOD)


def sacks():
    sack = s(
        'M-15,0 Q-20,-22 -6,-28 L-10,-36 H10 L6,-28 Q20,-22 15,0Z', WHEAT, fill('M-20,-16 h40 v6 h-40Z', BLUE), (4, 2)
    )
    return put(sack, 12, -3, 0.95, 8) + put(sack, -10, 1)


def lamp_post():
    return (
        pole('M0,0 V-58', INKS['ink'], 2.5)
        + plain('M-7,-56 L-10,-74 H10 L7,-56Z', LAMP)
        + fill('M0,-71 q6,8 0,12 q-6,-4 0,-12Z', PAPER)
        + plain('M-13,-74 L0,-85 L13,-74Z', CORAL)
    )


def signpost():
    return (
        pole('M0,0 V-56')
        + s('M-14,-56 H18 L28,-48 L18,-40 H-14Z', PAPER, shade=None)
        + s('M14,-35 H-18 L-28,-27 L-18,-19 H14Z', CORAL, shade=None)
    )


def fish_rack():
    fish = plain('M0,0 Q9,12 2,24 L6,31 H-6 L-2,24 Q-9,12 0,0Z', FOG)
    return pole('M-38,0 L-32,-52 M38,0 L32,-52 M-40,-46 H40') + ''.join(put(fish, x, -43) for x in (-20, -6, 8, 22))


def rock(colour=STONE):
    facets = fill('M-30,0 L-16,-30 L2,-36 L-2,-18 L-14,0Z', light(colour, 0.4)) + fill(
        'M14,-30 L34,4 H10 L6,-16Z', dark(colour)
    )
    return s('M-28,0 L-24,-16 L-13,-30 L4,-34 L18,-25 L29,0 Q0,7 -28,0Z', colour, facets, None)


def sea_rock(colour=STONE):
    return fill(oval(0, 1, 44, 12), PAPER) + put(rock(colour), 22, -2, 0.55) + put(rock(colour), -4, 2)


def stack(colour=PAPER):
    """A needle of rock: chalk in the sea, a standing stone on the heath."""
    return s(
        'M-22,0 L-18,-44 L-12,-52 L-9,-86 L6,-94 L15,-64 L17,-36 L24,0 Q0,6 -22,0Z',
        colour,
        stroke('M-20,-24 l20,3 M-2,-46 l18,-2 M-10,-68 l12,1', dark(colour, 0.35), 2.4),
        (11, 0),
    )


def beehive():
    return (
        pole('M-12,0 v-10 M12,0 v-10')
        + s(
            'M-18,-10 Q-20,-46 0,-46 Q20,-46 18,-10Z',
            LAMP,
            stroke('M-20,-20 h40 M-20,-29 h40 M-20,-38 h40', GINGER, 2.2),
        )
        + fill('M-5,-10 a5,7 0 0 1 10,0Z', INK)
    )


def toadstools():
    one = s('M-4,0 V-16 H4 V0Z', PAPER, shade=None) + s(
        'M-17,-15 Q-14,-34 0,-34 Q14,-34 17,-15Z', CORAL, specks('-7,-23 4,-28 8,-20', PAPER, 2.4), (3, 2)
    )
    return put(one, -8, 0) + put(one, 16, 2, 0.7)


def logs():
    return ''.join(
        plain(circle(x, y, 10), WOOD) + stroke(circle(x, y, 4), BROWN, 2)
        for x, y in at('-20,-10 0,-10 20,-10 -10,-27 10,-27 0,-44')
    )


def brazier():
    return (
        pole('M-10,0 L0,-26 L10,0', SLATE, 2.5)
        + s(
            'M0,-72 Q22,-48 12,-34 H-12 Q-20,-46 -8,-56 Q-2,-58 0,-72Z',
            LAMP,
            fill('M0,-52 q10,12 0,20 q-10,-8 0,-20Z', PAPER),
            None,
        )
        + plain('M-18,-36 H18 Q14,-22 0,-22 Q-14,-22 -18,-36Z', SLATE)
    )


def buoy():
    cage = (
        pole('M-13,-14 L-5,-48 H5 L13,-14', CORAL, 2)
        + plain('M-7,-22 q1,-14 7,-14 q6,0 7,14Z', LAMP)
        + plain(circle(0, -54, 6), LAMP)
    )
    float_ = s('M-22,-16 H22 Q22,2 0,3 Q-22,2 -22,-16Z', CORAL, fill('M-6,-20 h12 v30 h-12Z', PAPER), (4, 2))
    return fill(oval(0, 0, 31, 8), PAPER) + put(cage + float_, 0, 0, 1, 8)


def boat(hull=CORAL, rigged=True):
    rig = pole('M0,-18 V-118', WOOD, 2.5) + plain('M2,-120 l22,6 l-22,7Z', CORAL)
    rig += s('M6,-104 Q54,-70 50,-32 H6Z', PAPER, fill('M0,-68 h70 v14 h-70Z', CORAL)) + s(
        'M-6,-94 L-44,-32 H-6Z', LAMP
    )
    body = s(
        'M-58,-28 Q0,-14 62,-30 Q56,0 36,3 H-36 Q-52,0 -58,-28Z', hull, stroke('M-58,-19 Q0,-5 62,-21', PAPER, 3.5)
    )
    return fill(oval(2, 2, 66, 9), PAPER) + rig * rigged + body


def seal():
    return s(
        'M-26,0 Q-30,-22 -24,-34 Q-16,-46 -6,-36 Q-2,-22 14,-16 L26,-14 L34,-26 L38,-8 Q20,4 -26,0Z',
        SLATE,
        specks('-2,-12 8,-8 -10,-18', FOG, 1.8),
    ) + specks('-21,-32 -12,-33 -17,-27', INK, 1.9)


def wave(colour=PAPER):
    return fill('M-40,0 Q-22,-2 -12,-14 Q-2,-24 10,-17 Q0,-16 1,-9 Q6,0 40,0 Q0,8 -40,0Z', colour)


def crests():
    """The marks on the open water. The last is the sun's."""
    pale = light(SEA, 0.4)
    return (
        wave(),
        fill(crest(-45, 0, 90, 9), PAPER),
        fill(nick(-35, 0, 70, 5), pale),
        fill(nick(-25, 0, 50, 4) + nick(-5, 9, 44, 4), pale),
        fill(nick(-46, 0, 92, 6), LAMP),
    )


def fence():
    rails = pole('M-38,-22 L38,-20 M-38,-10 L38,-9', light(WOOD), 2.6)
    return rails + pole('M-30,0 V-30 M0,1 V-28 M30,0 V-31')


def haystack():
    straws = stroke('M-12,-12 l-3,8 M2,-26 l1,9 M12,-13 l3,8 M-8,-28 l-3,7', GINGER, 2.2)
    return pole('M0,-38 V-52', BROWN, 2) + s('M-26,0 Q-28,-36 0,-43 Q28,-36 26,0 Q0,6 -26,0Z', STRAW, straws)


def stump():
    bark = s('M-19,0 Q-12,-6 -13,-20 H13 Q12,-6 20,0 Q0,6 -19,0Z', BROWN, shade=(4, 0))
    return bark + plain(oval(0, -20, 13, 5), WOOD) + stroke(oval(0, -20, 5, 1.8), BROWN, 1.6)


def fern():
    frond = plain('M0,0 Q-9,-16 0,-36 Q9,-16 0,0Z', LEAF) + stroke('M0,-4 V-26', dark(LEAF, 0.4), 1.4)
    return ''.join(put(frond, 0, 0, size, turn) for size, turn in at('0.8,-62 0.8,62 0.95,-30 0.95,30 1,0'))


def fox():
    tail = s('M6,-3 Q34,2 33,-26 Q18,-26 8,-12Z', GINGER, fill('M24,-30 h14 v16Z', PAPER), None)
    body = s('M-13,0 Q-15,-18 -8,-26 H4 Q14,-14 13,0Z', GINGER, fill(oval(-6, -14, 5, 10), PAPER), (3, 0))
    cheeks = fill('M-22,-34 L-6,-27 L12,-34 V0 H-22Z', PAPER)
    head = s('M-18,-50 L-9,-42 H-1 L8,-50 L9,-32 L-6,-22 L-19,-32Z', GINGER, cheeks, None)
    return tail + body + head + specks('-11,-35 0,-35 -6,-25', INK, 1.7)


def puffin():
    white = fill(oval(-6, -13, 7, 10) + oval(-4, -30, 6, 5), PAPER)
    body = s('M-10,-4 Q-14,-20 -9,-32 Q0,-42 8,-31 Q15,-16 13,-4 Q2,1 -10,-4Z', INKS['ink'], white, None)
    feet, beak = stroke('M-4,-2 v3 h-5 M5,-2 v3 h-5', CORAL, 2.6), plain('M-10,-35 Q-22,-30 -10,-24Z', CORAL)
    return feet + body + beak + specks('-4,-31', INK, 1.5)


def creels():
    mesh = stroke('M-9,0 V-24 M0,0 V-26 M9,0 V-24 M-20,-8 H20 M-20,-16 H20', BROWN, 1.8)
    creel = s('M-18,0 Q-20,-25 0,-25 Q20,-25 18,0Z', STRAW, mesh, (3, 2))
    return put(creel, 13, -2, 0.9) + put(creel, -12, 1) + plain(circle(27, -3, 5.5), CORAL)


def old_anchor():
    iron = pole('M0,-44 V-2 M-12,-34 H12 M-22,-18 Q-16,0 0,-1 Q16,0 22,-18', GINGER, 4)
    return put(iron + pole(circle(0, -50, 5), GINGER, 1.5), 0, 0, 1, 14)


def tent():
    cloth = s('M-46,0 L-6,-62 H10 L48,0Z', WHEAT, fill('M-50,-14 H50 v6 H-50Z', CORAL), (12, 0))
    return pole('M-6,-56 L-12,-74 M-6,-56 L2,-74', BROWN, 2) + cloth + plain('M-22,0 L-7,-40 L6,0Z', INKS['ink'])


def parasol():
    gores = fill('M0,-80 L-22,-44 H-8Z M0,-80 L8,-44 H22Z', PAPER)
    return put(pole('M0,0 V-60', WOOD, 2.5) + s('M-38,-50 Q0,-102 38,-50 Q0,-44 -38,-50Z', CORAL, gores), 0, 0, 1, -10)


def lighthouse(lit=False, band=CORAL):
    """Dark, until the island's Grivvel has fallen."""
    bands = ''.join(fill(f'M-50,{y} Q0,{y + 14} 50,{y} v26 Q0,{y + 40} -50,{y + 26}Z', band) for y in (-116, -62))
    out = s(
        'M-20,-138 H20 Q23,-60 35,0 Q0,14 -35,0 Q-23,-60 -20,-138Z',
        PAPER,
        bands + fill('M7,-140 H50 V20 H14Z', INK, 0.22),
        None,
    )
    out += plain('M-14,6 v-18 q9,-13 18,0 v19Z', BROWN) + plain('M-10,-66 v-9 q4,-7 8,0 v9Z', LAMP if lit else INK)
    out += plain('M-15,-144 V-178 H15 V-144Z', LAMP if lit else INKS['ink']) + (
        fill(circle(0, -163, 9), PAPER) if lit else stroke('M-8,-160 l9,-11', FOG, 2.4)
    )
    out += stroke('M-28,-144 v-13 H28 v13 M-14,-144 v-13 M0,-144 v-13 M14,-144 v-13', width=2.2) + plain(
        'M-32,-145 H32 L23,-134 H-23Z', INK
    )
    return out + s('M-22,-177 Q-18,-202 0,-203 Q18,-202 22,-177Z', band) + stroke('M0,-204 v-12', width=3)


def sails():
    """About their hub."""
    sail = (
        pole('M0,0 V-66', BROWN, 2)
        + plain('M2,-18 H21 V-68 H2Z', PAPER)
        + stroke('M2,-31 h19 M2,-43 h19 M2,-55 h19', SLATE, 1.6)
        + fill('M3.5,-66.5 h16 v10 h-16Z', CORAL)
    )
    return ''.join(put(sail, 0, 0, 1, 32 + 90 * i) for i in range(4)) + plain(circle(0, 0, 6), LAMP)


def windmill():
    """Pumps brine into the pans. Its sails are a cut-out of their own."""
    out = s(
        'M-19,-84 H19 L31,0 Q0,11 -31,0Z',
        BLUE,
        stroke('M-40,-20 q40,10 80,0 M-40,-42 q40,10 80,0 M-40,-64 q40,10 80,0', dark(BLUE, 0.4), 2),
        (11, 0),
    )
    cap = s('M-25,-82 Q-20,-112 0,-114 Q20,-112 25,-82 Q0,-76 -25,-82Z', CORAL)
    return out + plain('M-10,5 v-18 q8,-11 16,0 v18Z', LAMP) + cap


def stall(keeper, colour=CORAL):
    out = s('M-50,-30 V-104 H50 V-30Z', mix(BROWN, GINGER, 0.25), shade=None) + put(
        people.bolder(people.pawn(keeper), 2.4), -6, -2, 0.2
    )
    out += icon(shield(), 34, -62, 26) + icon(WEAPONS['Cutlass'], -38, -60, 30, -42) + pole('M-52,0 V-108 M52,0 V-108')
    out += s('M-56,2 V-30 H56 V2Z', WOOD, stroke('M-56,-19 H56 M-56,-8 H56', GINGER, 2)) + icon(
        ICONS['coin_island'], 0, -14, 26
    )
    return out + ''.join(
        plain(f'M{-48 + 16 * i},-134 h16 L{-44 + 22 * i},-104 a11,10 0 0 1 -22,0Z', PAPER if i % 2 else colour)
        for i in range(6)
    )


def smoke():
    return ''.join(fill(lobed(x, y, r, r * 0.8, 6), PAPER) for x, y, r in at('2,-8,5 11,-24,8 29,-41,12'))


def curl(x, y, r):
    return (
        f'M{x - r},{y + r * .2} a{r},{r} 0 1 1 {r * 1.75},{r * .45} a{r * .6},{r * .6} 0 0 1 {-r * 1.05},{-r * .55} '
        f'a{r * .32},{r * .32} 0 0 1 {r * .6},{-r * .05}'
    )


def fog_bank(seed, tone=0, width=260):
    """Opaque, with a scalloped back and a flat, dotted foot."""
    pick, colour = random.Random(seed), MIST[tone]
    lobes, x = [], -width / 2 + 20
    while x < width / 2 - 10:
        r = 14 + 34 * math.cos(x / width * 2.9) * pick.uniform(0.65, 1.1)
        lobes.append((round(x), round(-r * 0.85 - 4), round(r)))
        x += r * 1.2
    foot = f'M{-width / 2 - 24},-18 h{width + 48} a9,9 0 0 1 0,18 h{-width - 48} a9,9 0 0 1 0,-18Z'
    d = ' '.join(circle(*lobe) for lobe in lobes) + foot
    lit = fill(' '.join(circle(x - 3, y - 5, r - 4) for x, y, r in lobes), colour)
    inner = lit + dotted(box(-width, -22, 2 * width, 30), mix(colour, SLATE, 0.4), 0.42)
    inner += stroke(
        ' '.join(curl(x, y - 4, r * 0.5) for x, y, r in lobes[1::2] if r > 24), mix(colour, SLATE, 0.45), 2.8
    )
    return stroke(d, mix(SLATE, colour, 0.25), 5) + fill(d, mix(colour, BLUE, 0.15)) + within(d, inner)


def drawing_in_fog(drawing):
    """Four greys by lightness; the lamp's ink shines through."""
    greys = dark(SLATE, 0.35), SLATE, mix(FOG, SLATE, 0.62), MIST[3], FOG
    grey = lambda c: c if c == LAMP else greys[min(4, sum(bytes.fromhex(c[1:])) // 150)]
    return re.sub(r'"(#[0-9A-Fa-f]{6})"', lambda m: f'"{grey(m[1])}"', drawing)
