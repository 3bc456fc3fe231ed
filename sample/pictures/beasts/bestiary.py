"""The 24 things that the fog has dreamt: python3 bestiary.py OUTDIR writes enemy_001.svg to enemy_024.svg.

Each stands on (0, 0). All have lamp-yellow eyes and hang on a thread of fog; the great ones rise from a bed of it."""
import os
import sys

sys.path.insert(0, os.path.join(os.path.dirname(os.path.abspath(__file__)), '..'))
from gouge import *  # noqa: E402

# --- common: up to 256 high ----------------------------------------------------------------------------------------


def claw(colour, **how):
    d = blob('0,12 -36,-8 -48,-56 -12,-112! -16,-86! -6,-80! -14,-66! 2,-46! 18,-66 26,-96! 46,-54 34,-8', **how)
    return mass(d, colour, fill(tube('-32,-30,3 -34,-56,5 -26,-78,2', **how), mix(colour, PAPER, 0.5)), 9)


def pail_crab():
    out = wisp(40, -20, 0.85)
    for side in BOTH:
        for leg in '40,-56,10 92,-60,9 118,-4,2', '30,-46,10 72,-40,9 84,-2,2', '20,-40,9 44,-28,8 48,-2,2':
            out += bit(tube(leg, side), CORAL)
    out += bit(tube('-50,-66,11 -96,-74,10 -112,-100,12'), CORAL) + bit(tube('50,-66,9 92,-80,8 102,-96,8'), CORAL)
    out += mass(oval(0, -68, 72, 40), CORAL, fill(oval(0, -24, 52, 20), WHEAT))
    out += flat(blob('-24,-62! 0,-64 26,-66! 16,-48 -14,-46'), NIGHT, 4) + teeth('-22,-62 24,-65', 11, 4)
    out += flat(blob('-78,-112 0,-140 78,-128 62,-86 0,-78 -62,-80'), NIGHT)
    out += eye(-25, -104, 19, NIGHT, 20, 0.25) + eye(27, -108, 19, NIGHT, -20, 0.25)
    bands = (
        stroke('M-80,-158Q0,-186 80,-176', BLUE, 20)
        + stroke('M-70,-196Q0,-218 60,-212', SLATE, 4)
        + stroke('M24,-204l12,8l-8,10', width=3)
    )
    out += mass(blob('-82,-110! -62,-222! -12,-236 40,-234! 80,-128! 0,-132'), FOG, bands, 18)
    out += wire(curve('-84,-110 0,-132 82,-128'), MIST, 7) + bit(star(-34, -206, 17, 8, 5, 12), LAMP)
    return out + claw(CORAL, x=-114, y=-100, s=0.98, turn=-14) + claw(CORAL, side=-1, x=104, y=-94, s=0.48, turn=-24)


def gull_thief():
    out = wisp(30, -16, 0.95)
    for x in -24, 28:
        out += wire(f'M{x},-44V-10', EMBER, 7) + bit(poly('4,-14 16,0 -34,0', x=x), EMBER)
    out += bit(poly('70,-120 148,-158 132,-126 152,-122 128,-100 138,-88 70,-66'), IRON)
    jersey = fill('M-110,-128Q-10,-100 110,-150V0H-110Z', PAPER) + ''.join(
        stroke(f'M-110,{y}Q-10,{y + 28} 110,{y - 22}', INK, 12) for y in (-122, -96, -70)
    )
    jersey += fill('M-100,-196Q-20,-204 80,-188V-166Q-20,-150 -100,-160Z', INK)
    out += flat(blob('50,-180! 92,-212! 84,-186! 110,-178! 80,-168'), INK, 4)
    out += mass(
        blob('-14,-226 42,-206 64,-150 100,-108 72,-52 -4,-34 -72,-58 -88,-116 -72,-164 -60,-208'), PAPER, jersey, 16
    )
    out += mass(blob('14,-118 62,-128 128,-92! 100,-86! 112,-66! 84,-68! 84,-52! 30,-68'), FOG, depth=8)
    out += eye(-44, -180, 16, INK, 22, 0.25) + eye(4, -180, 19, INK, -18, 0.3, (0.3, 0.1))
    out += bit(blob('-26,-142! -60,-118 -112,-112! -76,-138'), LAMP, spots('-84,-120', CORAL, 7)) + fish(
        -88, -108, 1.0, -80, ICE
    )
    out += bit(blob('-20,-146! -44,-166 -104,-166 -132,-148 -132,-130! -112,-142 -66,-140'), LAMP)
    return out + bit(
        blob('-54,-212! -44,-238 -4,-246 34,-232 44,-206! -6,-214'),
        CORAL,
        stroke('M-30,-240l-4,26M-6,-244v30M18,-238l4,28', mix(CORAL, INK, 0.4), 3),
    )


def lost_boot():
    out = solid(billow('34,-220 50,-238 84,-240 100,-220!'), MIST, 4, (4, 4), 2) + flat(
        poly('-112,-112 30,-60 40,-30 -112,-22 -78,-64'), NIGHT
    )
    out += teeth('-122,-24 -50,-24 6,-34', -24, 5) + bit(
        tube('10,-46,9 -50,-52,14 -104,-56,15 -140,-36,12 -142,-22,7'),
        CORAL,
        stroke(curve('-50,-52 -104,-56 -132,-42'), mix(CORAL, INK, 0.4), 3),
    )
    out += teeth('-122,-108 -56,-80 4,-52', 27, 5)
    patch = (
        flat(poly('66,-92 98,-96 100,-62 68,-58'), GLASS, 3)
        + stroke('M62,-84h10M62,-68h10M94,-88h10M94,-72h10', width=3)
        + stroke(curve('-70,-152 -52,-120 -58,-84'), EMBER, 5)
    )
    out += mass(
        blob('14,-208! 112,-214! 102,-124 110,-32! 24,-40! -50,-78 -126,-108! -116,-142 -62,-150 -2,-130 14,-160'),
        LAMP,
        patch,
        18,
    )
    out += mass(blob('112,-38! 114,0! 56,0! 52,-12! -40,-2 -122,-4 -130,-26! -40,-26 22,-42'), IRON, depth=6)
    out += bit(poly('8,-222 118,-228 116,-202 10,-196'), CORAL) + bit(
        tube('96,-226,7 118,-216,8 122,-184,7 134,-160,6 130,-140,2'), MOSS
    )
    return (
        out
        + eye(28, -160, 24, EMBER, 18, 0.26, (-0.3, 0.15), GLOW)
        + eye(74, -162, 16, EMBER, -18, 0.24, (-0.3, 0.15), GLOW)
    )


def brolly_jelly():
    out = wisp(30, -14, 0.8) + wire('M0,-130V-32a19,19 0 0 1 -38,0', WOOD, 9)
    for side in BOTH:
        out += bit(tube('70,-130,9 88,-96,10 74,-62,8 98,-36,6 118,-50,2', side), MIST) + bit(
            tube('34,-130,10 44,-96,11 32,-66,9 56,-30,7 62,-6,2', side), ROSE
        )
    out += (
        bit(drop(-124, -84, 7), ICE)
        + bit(drop(126, -92, 7), ICE)
        + bit(drop(-92, -12, 6), ICE)
        + wire('M0,-224v-20', LAMP, 6)
    )
    panels = ''.join(
        fill(blob('0,-232! 60,-200 84,-110! 40,-110! 30,-190', side), ROSE)
        + stroke(curve('0,-232 30,-190 40,-120', side) + curve('0,-232 60,-200 82,-124', side), width=3)
        for side in BOTH
    )
    out += mass(
        'M-122,-126Q-112,-226 0,-228Q112,-226 122,-126q-20,-16 -41,4q-20,-16 -41,4q-40,-14 -80,0q-21,-20 -41,-4q-21,-20 -41,-4Z',
        PLUM,
        panels,
        16,
    )
    return (
        out
        + eye(-30, -170, 20, PLUM, -16, 0.45)
        + eye(30, -170, 20, PLUM, 16, 0.45)
        + stroke('M-12,-138q12,-12 24,0', PAPER, 4)
        + bit(drop(-44, -138, 5), ICE)
    )


def tinned_three():
    out = wisp(-50, -14, 0.8, -1) + flat(oval(0, -104, 96, 18), NIGHT)
    for x, y, turn, mood in (-54, -86, -17, 0), (54, -82, 16, 2), (0, -108, 0, 1):
        body = mass(
            twin('0,-136 22,-116 33,-66 30,30!'),
            FOG,
            fill('M12,-140Q24,-60 12,40H50V-140Z', BLUE)
            + stroke('M-30,-42q30,16 60,0M-18,-22q7,8 14,0q7,8 14,0', width=3),
            7,
        )
        mouth = (
            stroke('M-12,-60q10,-10 22,0', width=4),
            flat(oval(0, -60, 13, 10), NIGHT, 3) + teeth('-11,-66 11,-66', 8, 2),
            flat(oval(0, -60, 5, 6), NIGHT, 3),
        )[mood]
        lids = ((FOG, 0, 0.5), (FOG, 26, 0.3), (None, 0, 0))[mood]
        out += put(
            body + mouth + eye(-14, -88, 13, *lids) + eye(14, -88, 13, lids[0], -lids[1], lids[2]), x, y, 1, turn
        )
    for x in -44, 44:
        out += bit(poly('-6,-30 6,-30 26,0 0,-8 -26,0', x=x), BLUE)
    out += mass(
        round_box(-98, -102, 196, 80, 18),
        CORAL,
        flat(oval(0, -58, 58, 23), PAPER, 3) + fish(0, -58, 0.9, 0, SEA) + stroke('M-100,-30H100', LAMP, 8),
    )
    return (
        out
        + bit(round_box(-104, -112, 208, 22, 11), MIST)
        + wire('M104,-101h20', LAMP, 6)
        + wire(oval(134, -101, 10, 22), LAMP, 6)
    )


def granny_knot():
    out = (
        wisp(-40, -16, 0.8, -1)
        + wire('M-62,-238L40,-190M60,-240L-36,-188', MIST, 4)
        + bit(circle(-62, -238, 8), CORAL)
        + bit(circle(60, -240, 8), CORAL)
    )
    for side in BOTH:
        out += (
            rope('40,-80,15 88,-62,14 122,-80,12 120,-114,10 100,-116,7', WOOD, side)
            + rope('30,-70,16 56,-28,15 96,-14,12 122,-28,7', WOOD, side)
            + rope('12,-70,15 16,-30,14 38,-10,8', WOOD, side)
        )
    out += mass(circle(0, -206, 28), MIST, curl(0, -204, 16), 8)
    lays = stroke(''.join(f'M-80,{y}Q0,{y - 50} 80,{y + 10}' for y in range(-176, -60, 18)), mix(WOOD, INK, 0.3), 3)
    out += mass(
        oval(0, -134, 70, 62), WOOD, lays + flat('M-80,-140Q-20,-150 0,-186Q20,-150 80,-140V-210H-80Z', MIST, 4)
    )
    out += mass(
        blob('-72,-100! 0,-82 72,-100! 56,-70 0,-46! -56,-70'),
        PLUM,
        spots('-40,-80 -18,-68 18,-68 40,-80', PAPER, 3),
        7,
    ) + bit(circle(0, -76, 8), LAMP)
    for side in BOTH:
        out += eye(side * 28, -134, 20, BROWN, -side * 16, 0.36) + wire(circle(side * 28, -134, 23), CORAL, 2)
    return out + stroke('M-16,-98q16,-12 32,0', width=5) + flat('M4,-103v-9h8v11Z', PAPER, 3)


def puffer_float():
    out = wisp(-10, -18, 0.8) + bit(
        blob('70,-130! 138,-176! 128,-132 140,-88!'), EMBER, stroke('M80,-130l50,-26M80,-130h48M80,-130l50,26', width=3)
    )
    out += solid(star(0, -130, 118, 78, 15, 6), PAPER, 4, (4, 4), 0)
    net = stroke(''.join(f'M{x},-230q50,90 60,200M{x + 60},-230q-50,90 -60,200' for x in range(-130, 90, 44)), WHEAT, 4)
    out += mass(
        circle(0, -130, 88),
        SEA,
        net
        + flat(blob('-100,-128 -40,-132 30,-122 70,-80 20,-30 -80,-50'), GLASS, 4)
        + stroke('M-58,-176q16,-22 42,-28', PAPER, 8),
        16,
    )
    out += (
        bit(poly('-16,-212 -20,-244 20,-244 16,-212'), WOOD)
        + eye(-50, -148, 22, SEA, 20, 0.25)
        + eye(8, -148, 26, SEA, -20, 0.25)
    )
    out += (
        spots('-68,-106,11 22,-98,15', ROSE) + bit(oval(-28, -102, 19, 16), CORAL) + fill(oval(-28, -102, 7, 5), NIGHT)
    )
    return out + bit(blob('48,-108! 90,-108! 84,-88 68,-72!'), EMBER)


def kettle_snail():
    out = solid(billow('112,-186 108,-220 140,-234 160,-206 140,-182'), MIST, 4, (4, 4), 2) + curl(134, -208, 11)
    out += bit(tube('-88,-110,7 -108,-150,6 -112,-176,6'), LEAF) + bit(tube('-70,-110,7 -64,-150,6 -66,-186,6'), LEAF)
    out += mass(
        blob('-84,-128 -52,-110 -40,-60 60,-44 150,-6! 90,0 -60,0 -110,-14 -108,-54 -116,-100'),
        LEAF,
        spots('-70,-40,6 -48,-24,4 -88,-26,4 70,-20,5', MOSS) + stroke('M-120,-8H150', WHEAT, 10),
        9,
    )
    out += (
        wire('M-22,-150C-34,-244 92,-244 78,-150', IRON, 7)
        + wire('M8,-220H50', WOOD, 12)
        + bit(tube('84,-76,18 116,-104,13 118,-146,9 128,-166,9'), CORAL)
    )
    out += mass(
        blob('28,-168 84,-146 106,-84 98,-42! -44,-42! -52,-84 -28,-146'),
        CORAL,
        curl(28, -98, 44, 1, PAPER, 10) + stroke('M-60,-46H110', IRON, 14),
        16,
    )
    out += bit(circle(28, -184, 9), IRON) + bit('M-8,-160q36,-32 72,0Z', PAPER)
    out += eye(-114, -184, 18, LEAF, 20, 0.34) + eye(-66, -194, 20, LEAF, -20, 0.34)
    return out + flat(round_box(-106, -96, 44, 22, 9), PAPER, 4) + stroke('M-92,-96v22M-77,-96v22', width=3)


# --- strong: about 350 high ----------------------------------------------------------------------------------------


def barrel_walrus():
    out = wisp(90, -26, 1) + mass(
        blob('-100,-200 -160,-190 -196,-240 -186,-286! -166,-262! -156,-284! -136,-246 -90,-250'), BROWN, depth=8
    )
    for side in BOTH:
        out += mass(
            blob('20,-40! 80,-40! 124,0! 20,0!', side),
            BROWN,
            stroke(curve('70,-16 76,0', side) + curve('46,-16 48,0', side), width=3),
            7,
        )
    out += mass(
        blob('96,-240 158,-210 184,-140 166,-96! 152,-120! 136,-104! 126,-160'),
        BROWN,
        put(stroke('M0,-14V14M-9,-7H9M-13,5Q0,24 13,5', ICE, 4), 154, -170),
        8,
    )
    hide = mix(BROWN, ROSE, 0.35)
    out += mass(
        twin('0,-326 62,-308 96,-256 122,-190 110,-140!'),
        hide,
        stroke('M-112,-206q14,14 34,16M112,-206q-14,14 -34,16', BROWN, 4),
        18,
    )
    staves = stroke(''.join(f'M{x},-170Q{x * 1.25},-100 {x * .9},-20' for x in range(-90, 91, 36)), BROWN, 4) + ''.join(
        wire(f'M-140,{y}Q0,{y + 28} 140,{y}', SLATE, 12) + spots(f'-70,{y + 11} 0,{y + 14} 70,{y + 11}', PAPER, 3)
        for y in (-150, -66)
    )
    out += mass(twin('0,-160 122,-178! 134,-104 112,-28! 0,-16'), WOOD, staves, 22) + flat(oval(0, -206, 26, 14), NIGHT)
    out += bit(tube('-36,-220,14 -44,-160,11 -34,-92,2'), PAPER) + bit(
        blob('22,-220! 50,-220! 54,-150! 44,-158! 34,-142!'), PAPER, stroke('M20,-180h40', LAMP, 10)
    )
    for side in BOTH:
        out += mass(
            blob('0,-252! 44,-260 78,-230 68,-202 26,-204 0,-220!', side),
            WHEAT,
            fill(''.join(circle(side * x, y, 3) for x, y in at('26,-234 44,-238 56,-222 38,-220')), BROWN),
            6,
        )
    out += (
        bit(twin('0,-266 20,-260 0,-238'), IRON)
        + eye(-36, -280, 16, hide, 22, 0.35)
        + eye(36, -280, 16, hide, -22, 0.35)
    )
    return out + put(
        bit(circle(0, -44, 11), CORAL) + bit(twin('0,-38 56,-26 44,0!'), PAPER) + bit(box(-46, -8, 92, 15, 3), BLUE),
        8,
        -312,
        1,
        8,
    )


def empty_oilskin():
    out = vapour(billow('-70,-100 70,-100 66,-50 30,-20 -20,-22 -60,-50')) + fog_bed(260, 56)
    out += wire('M-112,-10L-150,-310', WOOD, 9) + wire('M-150,-306L-157,-366M-151,-316q-44,-2 -34,-44', FOG, 7)
    out += (
        mass(blob('40,-232 100,-236 152,-262! 170,-206! 112,-180 56,-170'), LAMP, depth=9)
        + flat(tube('153,-256,4 162,-234,8 168,-212,4'), NIGHT, 4)
        + ''.join(
            vapour(tube(f))
            for f in (
                '164,-240,9 178,-268,7 172,-296,2',
                '166,-234,9 192,-256,7 198,-284,2',
                '166,-228,9 190,-228,7 202,-246,2',
            )
        )
    )
    marks = (
        stroke('M4,-220Q14,-150 0,-70', width=4)
        + ''.join(bit(round_box(-10, y, 36, 10, 5), IRON) for y in (-192, -160, -128))
        + flat(poly('-66,-138 -32,-134 -34,-102 -70,-106'), EMBER, 4)
        + spots('62,-108,7 76,-96,5 54,-92,4', PAPER)
    )
    out += mass(
        blob(
            '-52,-240! 56,-240! 76,-160 112,-76! 76,-88! 62,-58! 34,-80! 4,-54! -22,-78! -58,-56! -66,-84! -98,-76! -70,-160'
        ),
        LAMP,
        marks,
        20,
    )
    out += mass(blob('-46,-236 -92,-214 -128,-204! -122,-146! -62,-168'), LAMP, depth=8) + bit(
        billow('-146,-190 -124,-196 -116,-172 -134,-156'), MIST
    )
    out += (
        flat(oval(0, -256, 56, 44), NIGHT)
        + glare(-24, -256, 0.56, -1, pupil=False)
        + glare(24, -256, 0.56, pupil=False)
    )
    for side in BOTH:
        out += bit(poly('2,-208 72,-262 66,-216 26,-196', side), EMBER)
    out += mass(
        blob('-54,-300! -40,-342 4,-354 46,-338 56,-298! 106,-250! 50,-274 0,-282 -50,-278 -92,-266!'),
        LAMP,
        stroke('M-54,-302Q0,-316 56,-300M-14,-352q-8,20 -6,42M22,-350q8,20 6,42', width=4),
    )
    return out + bit(tube('44,-304,5 72,-282,7 76,-250,6 86,-226,2'), MOSS) + bit(drop(108, -44, 6), ICE)


def prize_lobster():
    shell = mix(BLUE, PAPER, 0.12)
    out = wisp(-40, -22, 0.9, -1) + ''.join(
        wire(curve('12,-290 34,-340 90,-362 140,-346', side), EMBER, 3) for side in BOTH
    )
    out += mass(
        blob('70,-40! 130,-92! 146,-62! 166,-50! 150,-26! 156,-2! 80,-6!'),
        shell,
        stroke('M80,-26L146,-62M80,-24H150', width=3),
        6,
    )
    tail = '0,-150,50 -6,-84,44 26,-36,34 84,-26,22'
    for side in BOTH:
        out += wire(curve('36,-130 72,-122 84,-96', side) + curve('36,-152 80,-150 98,-128', side), shell, 6)
    out += mass(tube(tail), shell, hoops(tail, 0.7, INK, 4))
    out += mass(tube('-40,-206,18 -104,-186,15 -128,-216,16'), shell, depth=6) + mass(
        tube('40,-206,18 108,-206,15 132,-250,16'), shell, depth=6
    )
    out += mass(
        twin('0,-318! 16,-290! 46,-268 62,-210 50,-136!'),
        shell,
        flat(twin('0,-206 32,-198 32,-130!'), ICE, 4) + stroke('M-32,-180H32M-32,-160H32M0,-204V-140', width=3),
    )
    out += bit(box(-56, -144, 112, 26, 4), IRON) + lifebuoy(0, -130, 22) + fill(circle(0, -130, 12), LAMP)
    out += (
        eye(-23, -262, 18, shell, 24, 0.3)
        + eye(23, -262, 18, PLUM, -14, 0.55)
        + flat(blob('-24,-232! 26,-236! 16,-216 -16,-214'), PAPER, 4)
        + stroke('M-8,-232v17M9,-234v18', width=3)
    )
    for how in dict(x=-130, y=-206, s=1.02, turn=-18), dict(side=-1, x=132, y=-244, s=0.84, turn=-12):
        out += (
            claw(CORAL, **how)
            + bit(poly('-26,-2 26,-2 22,20 -22,20', **how), PAPER)
            + wire(curve('-44,-44 0,-34 42,-44', **how), LAMP, 6)
        )
    return out


def false_light():
    out = wisp(90, -30, 0.9) + mass(
        blob('120,-150! 208,-236! 196,-186! 214,-156! 196,-130! 206,-80!'),
        PLUM,
        stroke('M130,-150L196,-186M130,-150L196,-130', width=3),
        7,
    )
    out += mass(poly('10,-270 54,-322 66,-276 108,-296 106,-246 146,-248 126,-190'), PLUM, depth=6) + wire(
        curve('-16,-270 -30,-340 -100,-362 -156,-338'), IRON, 7
    )
    out += (
        flat(poly('-130,-200 60,-190 60,-80 -150,-100 -104,-150'), NIGHT)
        + fill(oval(-20, -100, 70, 26), CORAL)
        + teeth('-138,-204 -50,-186 40,-150', 44, 7)
    )
    out += mass(
        blob('-146,-206! -104,-258 -10,-284 84,-254 146,-170 130,-84 60,-44! 46,-146! -50,-188'),
        IRON,
        spots('70,-216,8 96,-190,6 66,-184,5 110,-156,7 30,-256,5 92,-130,5', GLASS),
        18,
    )
    out += teeth('-176,-124 -70,-100 50,-116', -50, 7)
    planks = (
        stroke(curve('-190,-126 -70,-96 90,-118'), CORAL, 30)
        + stroke(curve('-190,-106 -70,-78 90,-100') + curve('-170,-72 -60,-48 90,-68'), width=4)
        + spots('-120,-72 -50,-62 20,-68', INK, 3)
    )
    out += mass(blob('-190,-136! -70,-104 76,-126! 84,-70 50,-22! -60,-14 -146,-48'), PAPER, planks, 16)
    out += wire('M70,-112L116,-62', WOOD, 8) + bit(tube('112,-66,9 146,-26,17'), WOOD)
    return (
        out
        + eye(-76, -238, 18, IRON, 22, 0.25, (-0.3, 0))
        + eye(-6, -226, 31, IRON, -18, 0.24, (-0.3, 0.1))
        + flat(star(-156, -284, 62, 44, 10), GLOW, 0)
        + lantern(-156, -342, 1.05)
    )


def deep_diver():
    canvas = mix(SEA, FOG, 0.45)
    out = (
        wisp(60, -22, 0.9)
        + rope('30,-320,8 96,-340,8 136,-300,8 108,-240,8', CORAL)
        + anchor(-146, -244, 1.24, 0, SLATE)
    )
    for side in BOTH:
        out += mass(tube('36,-110,34 48,-44,28', side), canvas, depth=9) + mass(
            blob('16,-46! 78,-46! 102,-22 102,0! 16,0!', side), IRON, fill(box(-110, -12, 220, 12), EMBER), 7
        )
    out += mass(tube('70,-212,30 124,-168,26 126,-118,22'), canvas, stroke('M104,-160q20,8 44,-8', width=3), 9) + mass(
        circle(126, -100, 26), CORAL, stroke('M118,-96v18M134,-96v18', width=3), 7
    )
    out += mass(
        twin('0,-244 78,-230 88,-160 70,-90 0,-78'),
        canvas,
        flat(box(-100, -128, 200, 22), BROWN, 4) + ''.join(bit(box(x, -134, 26, 34, 4), SLATE) for x in (-56, -13, 30)),
        18,
    )
    out += mass(tube('-70,-212,30 -108,-176,25 -134,-168,21'), canvas, depth=9) + mass(
        circle(-146, -166, 25), CORAL, stroke('M-168,-174h20M-168,-159h20', width=3), 7
    )
    out += mass(
        twin('0,-250 84,-236! 64,-192 0,-174'), EMBER, spots('-60,-214 -32,-196 0,-190 32,-196 60,-214', GLOW, 5), 9
    )
    out += (
        bit(box(-16, -364, 32, 22, 4), LAMP)
        + ''.join(bit(round_box(side * 70 - 12, -304, 24, 48, 8), LAMP) for side in BOTH)
        + mass(circle(0, -282, 68), EMBER)
    )
    pilot = (
        fill(box(-60, -312, 120, 90), SEA)
        + stroke('M-50,-312q12,-8 24,0t24,0t24,0t24,0', PAPER, 4)
        + fish(2, -276, 0.95, 0, CORAL)
        + eye(-14, -280, 12, CORAL, -24, 0.3)
    )
    out += solid(circle(-4, -280, 46), NIGHT, 5, None, 0, pilot) + wire(circle(-4, -280, 48), LAMP, 7)
    return out + bit(circle(-52, -366, 9), ICE) + bit(circle(-74, -346, 6), ICE) + bit(star(52, -58, 16, 7, 5), LAMP)


# --- the masters of the five buildings: about 450 high -------------------------------------------------------------


def mother_stove():
    out = solid(billow('92,-404 90,-440 134,-456 184,-448 204,-412 160,-394'), MIST, 5, (6, 6), 3) + curl(146, -424, 17)
    out += mass(
        tube('56,-290,24 58,-352,24 92,-384,24 112,-396,26'), SLATE, stroke('M30,-330h56M62,-394l30,40', width=4), 9
    )
    for side in BOTH:
        arm = '100,-220,17 160,-196,16 190,-244,15'
        out += mass(blob('60,-70! 110,-70! 112,-34 138,0! 96,0! 84,-36', side), IRON, depth=7) + mass(
            tube(arm, side), SLATE, hoops(arm, 1.3, INK, 3, 0, side), 6
        )
    out += wire('M-190,-250L-198,-320', IRON, 10) + mass(
        circle(-200, -366, 54),
        IRON,
        stroke(circle(-200, -366, 42), SLATE, 4)
        + fill(blob('-226,-376 -204,-396 -176,-380 -178,-348 -214,-342'), PAPER)
        + bit(circle(-200, -368, 12), LAMP),
        8,
    )
    out += (
        wire('M188,-230L210,-330', WOOD, 9)
        + bit(oval(213, -346, 19, 27), WOOD)
        + ''.join(
            bit(
                blob('-22,14 -24,-18 0,-32 22,-18 22,14', side, side * 191, -254),
                CORAL,
                dotted(box(-240, -300, 480, 80), PAPER, 0.7),
            )
            for side in BOTH
        )
    )
    apron = flat(billow('96,-92 60,-62 20,-56 -20,-56 -60,-62 -96,-92!'), PAPER, 4) + spots(
        '-66,-74 -36,-66 0,-62 36,-66 66,-74', CORAL, 4
    )
    out += mass(
        twin('0,-300 104,-300! 130,-200 122,-90 100,-50! 0,-40'),
        IRON,
        apron + spots('-108,-230 -112,-190 -110,-150 108,-230 112,-190 110,-150', FOG, 4),
        22,
    )
    fire = fill(
        blob('-80,-96! -70,-160! -48,-136! -30,-186! -8,-146! 16,-190! 34,-142! 62,-172! 80,-96!'), EMBER
    ) + fill(blob('-50,-96! -32,-140! -12,-120! 12,-154! 28,-118! 46,-134! 54,-96!'), GLOW)
    out += solid(
        twin('0,-192 84,-204! 78,-136 50,-106 0,-102'),
        mix(CORAL, NIGHT, 0.4),
        6,
        None,
        0,
        fire + ''.join(flat(box(x, -210, 20, 42, 4), FOG, 4) for x in range(-66, 60, 28)),
    )
    out += (
        eye(-48, -244, 29, SLATE, 20, 0.3)
        + eye(48, -244, 29, SLATE, -20, 0.3)
        + bit(circle(0, -218, 12), EMBER)
        + bit(box(-130, -314, 260, 26, 8), SLATE)
    )
    return (
        out
        + bit(tube('-76,-336,10 -106,-350,7 -114,-372,5'), PAPER)
        + wire('M-4,-360q30,4 6,32', PAPER, 5)
        + mass(blob('-44,-382 -6,-364 -2,-316! -86,-316! -82,-364'), PAPER, stroke('M-90,-340H0', BLUE, 12), 9)
        + bit(circle(-44, -388, 8), BLUE)
    )


def sand_king():
    sand = lambda d, over='': mass(d, STRAW, dotted(d, mix(STRAW, BROWN, 0.35), 0.8) + over, 18)
    keep = lambda x, y, w, h: poly(
        ' '.join(
            f'{x + a * w},{y + b}'
            for a, b in (
                (-0.58, h),
                (-0.46, 44),
                (-0.56, 36),
                (-0.56, 0),
                (-0.32, 0),
                (-0.32, 16),
                (-0.12, 16),
                (-0.12, 0),
                (0.12, 0),
                (0.12, 16),
                (0.32, 16),
                (0.32, 0),
                (0.56, 0),
                (0.56, 36),
                (0.46, 44),
                (0.58, h),
            )
        )
    )
    out = wire('M128,-300V-376', WOOD, 4) + bit(blob('130,-378! 164,-372 196,-362! 160,-352 130,-344!'), SEA)
    for side in BOTH:
        out += sand(keep(side * 128, -304, 86, 250), flat(f'M{side * 132 - 10},-212v-20q10,-16 20,0v20Z', NIGHT, 3))
    gate = (
        flat('M-58,-70V-140Q0,-210 58,-140V-70Z', NIGHT)
        + fill(oval(0, -72, 36, 22), CORAL)
        + ''.join(
            flat(poly(f'-9,{y} 9,{y} 9,-130 0,-112 -9,-130', x=x), PAPER, 4)
            for x, y in at('-40,-154 -14,-172 14,-172 40,-154')
        )
    )
    out += sand(keep(0, -352, 186, 310), gate)
    out += eye(-40, -256, 26, STRAW, 18, 0.38) + eye(40, -256, 26, STRAW, -18, 0.38)
    for side in BOTH:
        out += bit(tube('4,-204,10 44,-204,17 84,-182,12 108,-198,7 100,-216,2', side), MOSS) + bit(
            tube('14,-278,7 70,-298,9', side), PAPER
        )
    out += bit(star(0, -218, 25, 12, 5), CORAL) + put(
        mass(poly('-54,0 -62,-84 -32,-52 0,-96 32,-52 62,-84 54,0'), CORAL, stroke('M-60,-14H60', LAMP, 14), 10)
        + ''.join(bit(circle(x, y, 9), PAPER) for x, y in at('-62,-88 0,-100 62,-88')),
        -4,
        -340,
        1,
        -6,
    )
    out += wire('M-212,-40V-310', WOOD, 10) + mass(
        twin('0,-410 36,-376 38,-306! 0,-300', x=-212), BLUE, stroke('M-212,-304V-360', width=4), 9
    )
    out += sand(tube('-160,-190,28 -200,-150,26')) + sand(
        round_box(-244, -196, 66, 66, 22), stroke('M-244,-174h28M-244,-153h28', width=4)
    )
    out += sand(tube('160,-190,28 200,-140,28')) + sand(
        round_box(168, -140, 76, 70, 24), stroke('M194,-98v28M218,-98v28', width=4)
    )
    return out + fog_bed(470, 84)


def night_matron():
    out = (
        wire('M-14,-130V-8M-44,-5H14', EMBER, 7)
        + wire('M30,-130L84,-84L24,-62l-8,20', EMBER, 7)
        + wisp(-30, -18, 1, -1)
    )
    out += mass(
        blob('-50,-290 50,-296 112,-226 170,-112! 128,-130! 120,-96! 84,-120! -90,-116! -96,-210'),
        BLUE,
        fill(blob('30,-270 120,-140! 60,-100!'), CORAL),
        16,
    )
    out += mass(
        twin('0,-290 46,-276 66,-190 78,-112! 0,-100', x=-4),
        PAPER,
        flat(box(-80, -214, 160, 16), SEA, 4) + bit(drop(-4, -236, 11), SEA) + flat(box(-30, -172, 52, 40, 5), MIST, 4),
        16,
    )
    out += mass(tube('0,-284,22 34,-322,18 30,-362,17 -4,-384,20'), FOG, depth=8) + bit(
        billow('-34,-296 40,-300 22,-276 -12,-274'), PAPER
    )
    out += fill(tube('10,-400,7 60,-404,7 104,-374,1') + tube('10,-392,6 50,-384,5 80,-350,1'), INK) + mass(
        oval(-16, -388, 44, 34), FOG, depth=9
    )
    out += bit(blob('-46,-396! -110,-378 -184,-340! -110,-356 -42,-366!'), LAMP, stroke('M-46,-380L-176,-344', width=3))
    out += (
        eye(-20, -390, 18, SLATE, -14, 0.45, (-0.35, 0.25))
        + wire('M-66,-388a15,15 0 0 0 30,0Z', GLOW, 1)
        + mass(
            poly('-52,-412 -66,-456 -14,-466 34,-452 18,-410 -16,-418'),
            PAPER,
            stroke('M-64,-438Q-14,-452 34,-434', SEA, 9),
            8,
        )
    )
    out += (
        wire('M-80,-196L-166,-252', MIST, 9)
        + bit(blob('-160,-262! -250,-268! -230,-236 -186,-232'), MIST)
        + bit(billow('-244,-268 -222,-284 -192,-284 -166,-264!'), LEAF)
        + bit(drop(-236, -196, 8), LEAF)
        + bit(circle(-212, -314, 8), LEAF)
    )
    out += mass(blob('-50,-270 -92,-248 -128,-212! -106,-210! -114,-190! -90,-194! -86,-176! -52,-214'), FOG, depth=7)
    label = flat(box(128, -282, 64, 50, 6), PAPER, 4) + fish(160, -257, 0.6, 0, PLUM)
    out += bit(box(146, -372, 28, 24), WOOD) + mass(
        twin('0,-352 18,-352! 18,-322 44,-300 44,-210! 0,-206', x=160), MOSS, label, 10
    )
    return out + mass(blob('44,-270 92,-240 150,-222! 132,-208! 166,-196! 126,-186 70,-200'), FOG, depth=7)


def tide_clock():
    out = wisp(50, -22, 1) + wisp(-50, -22, 0.8, -1)
    for side in BOTH:
        for i in range(5):
            out += mass(
                blob(
                    '0,-18 70,-27 150,-14 176,0! 140,20 60,22 0,16', side, side * 66, -262, 1 - i * 0.06, -42 + i * 25
                ),
                (PLUM, mix(PLUM, ROSE, 0.4))[i % 2],
                stroke(curve('50,0 150,0', side, side * 66, -262, 1 - i * 0.06, -42 + i * 25), WHEAT, 3),
                7,
            )
        out += ''.join(bit(tube(f'42,-40,9 {x},-20,8 {x + 3},-3,3', side), LAMP) for x in (22, 44, 66))
    tide = (
        fill('M-50,-130q16,-14 33,0t33,0t33,0V0H-50Z', SEA)
        + wire('M0,-250L18,-128', LAMP, 4)
        + fish(18, -112, 0.66, -8, LAMP)
    )
    out += mass(
        twin('0,-290 78,-290! 72,-90! 92,-66! 92,-38! 0,-38'),
        BROWN,
        stroke('M-92,-64H92', LAMP, 5) + solid('M-46,-80V-200Q0,-250 46,-200V-80Z', NIGHT, 5, None, 0, tide),
        16,
    )
    out += mass(twin('0,-408 50,-414 122,-462! 112,-400 122,-330 96,-268 0,-250'), BROWN, depth=16) + bit(
        drop(0, -424, 13), LAMP
    )
    for side, hands in (-1, 'l-16,-22M-52,-336l22,8'), (1, 'l4,28M52,-336l24,-14'):
        ticks = stroke(
            ''.join(
                'M%s,%s' % polar(side * 52, -336, 38, a) + 'L%s,%s' % polar(side * 52, -336, 46, a)
                for a in range(0, 360, 30)
            ),
            width=3,
        )
        out += (
            solid(circle(side * 52, -336, 52), PAPER, 5, (5, 5), 0, ticks)
            + flat(circle(side * 52, -336, 30), LAMP, 3)
            + stroke(f'M{side * 52},-336{hands}', width=5)
            + fill(circle(side * 52, -336, 12), INK)
        )
        out += mass(blob('0,-346! 50,-396 132,-424! 108,-384 50,-366', side), WHEAT, depth=5)
    return out + bit(twin('0,-330 18,-308 0,-258!'), EMBER)


def the_canner():
    out = solid(billow('-96,-420 -104,-452 -60,-470 -10,-466 14,-438 -40,-416'), MIST, 5, (6, 6), 3) + curl(
        -52, -442, 15
    )
    for x, top in (-66, -414), (4, -388):
        out += mass(
            poly(f'-22,-290 -17,{top} 17,{top} 22,-290', x=x), CORAL, stroke(f'M{x - 30},{top + 34}h60', PAPER, 14), 9
        ) + bit(box(x - 24, top - 6, 48, 16, 3), IRON)
    out += mass(star(108, -290, 66, 50, 10), LAMP, flat(circle(108, -290, 22), IRON), 8)
    out += (
        wire('M120,-210L176,-390L240,-330', SLATE, 18)
        + stroke('M128,-236l20,-22l-4,-30l20,-22l-4,-30', width=3)
        + bit(circle(176, -390, 16), LAMP)
        + stroke('M240,-330V-250', width=5)
        + wire('M240,-256v16a20,20 0 1 1 -22,24', FOG, 8)
    )
    out += (
        wire('M-120,-220L-196,-190L-214,-256', SLATE, 18)
        + bit(circle(-196, -190, 16), LAMP)
        + mass(
            star(-216, -300, 62, 46, 14),
            FOG,
            flat(circle(-216, -300, 14), CORAL) + stroke(circle(-216, -300, 32), SLATE, 3),
            8,
        )
    )
    out += mass(
        round_box(-164, -70, 328, 68, 34),
        IRON,
        ''.join(bit(circle(x, -36, 21), SLATE) + fill(circle(x, -36, 6), LAMP) for x in range(-126, 127, 63)),
        7,
    )
    rivets = (
        spots(' '.join(f'{x},{y}' for x in (-122, 122) for y in range(-250, -80, 30)), ICE, 4)
        + stroke('M-150,-276H150', width=4)
        + fill(blob('60,-276! 100,-276! 96,-230 84,-250 72,-240'), EMBER)
    )
    out += (
        mass(twin('0,-326 100,-306 140,-240 140,-66! 0,-66'), SEA, rivets, 22)
        + flat(box(-100, -190, 200, 100, 12), NIGHT)
        + fill(box(-92, -140, 184, 46), CORAL)
        + teeth('-96,-188 96,-188', 36, 6, FOG)
    )
    out += ''.join(
        bit(round_box(x, -136, 46, 26, 6), c, stroke(f'M{x + 12},-123h22', INK, 5))
        for x, c in ((-66, LAMP), (14, PAPER))
    )
    out += mass(
        poly('-122,-140 -96,-140 -90,-108 90,-108 96,-140 122,-140 112,-62 -112,-62'),
        LAMP,
        fill(''.join(f'M{x},-60l30,-50h22l-30,50Z' for x in range(-130, 110, 46)), INK),
        8,
    )
    out += (
        eye(-48, -240, 36, IRON, 16, 0.32)
        + wire(circle(-48, -240, 38), FOG, 5)
        + solid(circle(52, -236, 27), LAMP, 5, None, 0, fill('M52,-236L84,-266V-226Z', CORAL))
        + wire(circle(52, -236, 29), FOG, 5)
    )
    return out + stroke('M52,-236l16,-12', width=6) + fill(circle(52, -236, 7), INK) + wisp(150, -20, 0.8)


# --- the five Grivvels and the last opponent: about 620 high -------------------------------------------------------


def tiger_head():
    dark = mix(SEA, NIGHT, 0.55)
    ruff = '0,-120 120,-116 204,-70! 174,-44! 240,4! 190,22! 228,92! 168,84! 178,164! 118,134! 96,210! 52,184! 0,236!'
    out = mass(
        twin(ruff),
        PAPER,
        ''.join(
            fill(
                tube('150,-10,12 186,2,7 220,4,1', s)
                + tube('130,56,12 170,66,7 206,84,1', s)
                + tube('96,104,10 134,122,6 162,150,1', s),
                GLASS,
            )
            for s in BOTH
        ),
        16,
    )
    marks = fill(tube('0,-156,11 0,-110,7 0,-62,1'), dark)
    for side in BOTH:
        out += mass(
            blob('70,-130 104,-190 164,-204! 176,-146 140,-90', side),
            EMBER,
            fill(blob('104,-130 122,-168 154,-180! 154,-140 130,-110', side), dark),
            8,
        )
        marks += fill(blob('24,-30 56,-84 122,-96 124,-40 80,-8', side), PAPER)
        for stripe in (
            '4,-128,3 40,-138,9 88,-120,1',
            '4,-100,3 30,-110,7 64,-100,1',
            '176,-64,13 146,-44,9 122,-12,1',
            '176,-4,13 146,10,9 112,34,1',
            '140,-120,10 118,-112,6 98,-98,1',
        ):
            marks += fill(tube(stripe, side), dark)
    out += mass(twin('0,-152 80,-144 146,-98 168,-20 150,48 100,96 60,130 0,140'), EMBER, marks, 18)
    out += mass(twin('0,60 92,56! 88,130 58,190 0,204'), PAPER, depth=8)
    out += (
        solid(
            twin('0,40 78,46! 72,116 48,166 0,178'),
            NIGHT,
            5,
            None,
            0,
            flat(twin('0,116 34,112 42,160 0,186'), CORAL, 4) + stroke('M0,118v34', mix(CORAL, INK, 0.5), 4),
        )
        + teeth('-30,172 0,178 30,172', -18, 4)
        + teeth('-36,62 0,56 36,62', 22, 4)
    )
    for side in BOTH:
        out += bit(tube('46,160,10 52,140,8 50,116,1', side), PAPER) + bit(
            tube('58,58,15 60,98,11 50,138,1', side), PAPER
        )
    out += mass(
        twin('0,-8 36,-4 82,16 96,48 66,70 26,62 0,46!'),
        PAPER,
        spots('-44,30 -62,36 -48,48 44,30 62,36 48,48', SLATE, 3.5),
        7,
    ) + stroke('M0,20V46')
    out += bit(twin('0,-10 34,-14! 26,10 0,28!'), CORAL) + stroke('M-26,-28q26,-14 52,0M-20,-44q20,-11 40,0', dark, 5)
    for side in BOTH:
        out += glare(side * 70, -48, 1.2, side) + stroke(
            curve('84,30 150,26 214,48', side) + curve('86,46 146,56 196,92', side), INK, 3
        )
    return out


def tiger():
    dark = mix(SEA, NIGHT, 0.55)
    stripes = lambda *rows: fill(''.join(tube(row) for row in rows), dark)

    def paw(x, y):
        d = billow('-76,-10 -62,-62 62,-62 76,-10 28,0 -28,0', x=x, y=y)
        return mass(d, PAPER, stroke(f'M{x - 28},{y}v-34M{x + 28},{y}v-34', width=4), 9) + ''.join(
            bit(tube('0,-14,9 -2,8,7 -12,26,1', x=x + a, y=y), IRON) for a in (-52, 0, 52)
        )

    tail = '230,-220,34 330,-270,32 366,-390,32 340,-500,36 270,-540,34'
    out = mass(tube(tail), EMBER, hoops(tail, 1.7, dark, 20))
    out += mass(
        billow('330,-556 316,-508 276,-490 250,-462 204,-470 192,-520 222,-570 280,-586'),
        PAPER,
        curl(250, -524, 30, -1, GLASS, 7),
        9,
    ) + bit(drop(186, -440, 9), ICE)
    for x, y, s, turn in (
        (190, -360, 0.7, 48),
        (-226, -360, 0.9, -52),
        (130, -420, 0.95, 30),
        (-110, -480, 0.8, -16),
        (0, -480, 0.9, 14),
        (-56, -480, 1.1, -3),
    ):
        out += solid(
            poly('-30,20 -32,-100 0,-146 32,-100 30,20', 1, x, y, s, turn),
            PAPER,
            5,
            None,
            3,
            fill(poly('4,20 0,-146 40,-100 40,20', 1, x, y, s, turn), mix(ICE, BLUE, 0.25))
            + stroke(curve('-32,-100! 2,-84! 32,-100', 1, x, y, s, turn), width=3),
        )
    out += mass(
        blob('-190,-380 -40,-486 110,-450 226,-356 296,-230 306,-90 260,-30 60,-40 -170,-70'),
        EMBER,
        stripes(
            '170,-420,18 170,-350,14 140,-300,1',
            '246,-350,18 226,-290,14 190,-256,1',
            '300,-262,18 262,-216,14 216,-200,1',
            '320,-170,18 276,-140,13 226,-140,1',
        )
        + fill(oval(-50, -110, 130, 130), mix(PAPER, SLATE, 0.4)),
        26,
    )
    out += fog_bed(800, 130, 10)
    out += mass(
        tube('-170,-330,82 -254,-220,68 -280,-80,52'),
        EMBER,
        stripes(
            '-300,-330,16 -254,-300,13 -214,-300,1',
            '-336,-246,16 -280,-222,13 -226,-228,1',
            '-344,-166,15 -296,-148,12 -250,-156,1',
        ),
        22,
    ) + paw(-284, -28)
    out += mass(
        tube('90,-320,84 156,-206,68 140,-80,54'),
        EMBER,
        stripes(
            '206,-310,16 166,-276,13 120,-272,1',
            '236,-222,16 180,-200,13 126,-206,1',
            '220,-140,15 170,-130,12 122,-140,1',
        ),
        22,
    ) + paw(138, -28)
    out += (
        wire('M330,-70L352,-200', WOOD, 6)
        + bit(blob('352,-196! 400,-110! 340,-96!'), PAPER)
        + mass(blob('250,-96! 410,-62! 366,-16 270,-36'), BLUE, stroke('M250,-88L410,-54', CORAL, 14), 7)
        + wisp(280, -18, 1.1)
    )
    return out + put(tiger_head(), -56, -346, 1.02, -6)


def snake():
    hemp, scale = LEAF, MOSS
    out = ''
    for i in range(6):
        a, b = (polar(70, -440, 232 - abs(k - 3) * 9, -34 + k * 30) for k in (i, i + 1))
        out += mass(
            'M%s,%sL%s,%sQ%s,%s %s,%sL%s,%sZ'
            % (
                *polar(70, -440, 70, -34 + i * 30),
                *a,
                *polar(70, -440, 170, -19 + i * 30),
                *b,
                *polar(70, -440, 70, -4 + i * 30),
            ),
            (PLUM, ROSE)[i % 2],
            depth=8,
        )
    for k in range(7):
        out += wire(
            'M%s,%sL%s,%s' % (*polar(70, -440, 70, -34 + k * 30), *polar(70, -440, 246 - abs(k - 3) * 9, -34 + k * 30)),
            WOOD,
            6,
        )
    out += rope('-160,-80,44 -270,-90,34 -322,-130,24 -326,-176,16', hemp) + anchor(-326, -180, 0.86, 184, SLATE)
    out += rope('-120,-170,50 40,-200,52 190,-160,52', scale)
    neck = '30,-130,62 -80,-216,62 -30,-306,60 100,-356,58 146,-450,56 70,-536,54 -40,-530,50'
    out += (
        rope(neck, hemp)
        + inside(
            tube(neck),
            stroke(curve('-110,-150 -138,-230 -60,-352 70,-404 90,-450 50,-484 -20,-480'), INK, 54)
            + stroke(curve('-110,-150 -138,-230 -60,-352 70,-404 90,-450 50,-484 -20,-480'), WHEAT, 46)
            + hoops('-110,-150,24 -138,-230,24 -60,-352,24 70,-404,24 90,-450,24 50,-484,24', 1.2, BROWN, 4),
        )
        + stroke(tube(neck))
        + lifebuoy(120, -226, 36)
    )
    out += rope('-190,-150,48 -90,-118,54 90,-116,54 220,-160,48', hemp) + rope(
        '-250,-96,48 -130,-68,54 130,-68,54 290,-104,48', hemp
    )
    out += ''.join(flower(x, y, ROSE, 10) for x, y in at('196,-190 226,-200 -220,-112 150,-96'))
    out += flat(poly('-256,-510 -60,-506 -50,-470 -210,-384 -160,-450'), NIGHT) + fill(
        poly('-150,-500 -60,-500 -60,-470 -150,-420 -126,-462'), CORAL
    )
    out += bit(
        blob(
            '-90,-470! -180,-452 -250,-462 -300,-446! -352,-468! -316,-436! -346,-402! -294,-430! -246,-444 -176,-434 -90,-454!'
        ),
        CORAL,
    ) + teeth('-212,-388 -150,-416 -96,-460', -24, 5)
    out += mass(
        blob('-10,-510 -70,-492! -134,-432 -226,-390! -206,-362 -120,-378 -36,-428 6,-470'),
        WHEAT,
        stroke('M-160,-410l14,36M-116,-440l22,44M-80,-476l30,42', BROWN, 4),
        9,
    )
    out += (
        teeth('-200,-508 -140,-506 -84,-494', 20, 4)
        + bit(tube('-252,-520,13 -258,-476,9 -238,-432,1'), PAPER)
        + bit(tube('-212,-514,14 -214,-470,10 -192,-432,1'), PAPER)
    )
    out += bit(tube('-80,-586,18 -30,-622,13 20,-660,1'), WHEAT)
    scales = stroke(
        ''.join(f'M{x},{y}q14,10 0,24' for x, y in at('-50,-580 -24,-570 -46,-550 -18,-540 -40,-522')), WHEAT, 4
    ) + fill(tube('-286,-520,6 -160,-508,12 -60,-490,8'), WHEAT)
    out += mass(
        blob('10,-574 -70,-606 -160,-596 -246,-562 -288,-526! -256,-508 -150,-506 -70,-486! -6,-484 24,-524'),
        scale,
        scales,
        12,
    )
    return (
        out
        + glare(-146, -554, 1.25, turn=6)
        + bit(tube('-190,-560,4 -130,-594,13 -70,-636,1'), WHEAT)
        + fill(tube('-258,-540,3 -242,-546,5'), INK)
        + fog_bed(760, 84)
    )


def bird():
    coat = mix(IRON, SEA, 0.15)
    out = wire('M0,-110V-20', WOOD, 30)
    for side in BOTH:
        for i in range(8):
            how = dict(side=side, x=side * (240 - i * 23), y=-520 + i * 20, s=1 - i * 0.025, turn=-26 + i * 15)
            cloth = stroke(
                curve('132,-40 132,40', **how) + ''.join(curve(f'132,{k} 150,{k + 3}', **how) for k in (-20, -2, 16)),
                BROWN,
                3,
            ) + fill(tube('176,-8,6 184,-6,4', **how), INK) * (i % 3 == 0)
            cloth += flat(poly('84,-20 114,-18 112,10 82,8', **how), BLUE, 3) if i % 3 != 1 else ''
            out += mass(
                blob('0,-22! 120,-36 240,-20! 206,-4! 222,12! 190,16! 196,32! 100,34 0,22!', **how),
                (PAPER, mix(CORAL, EMBER, 0.3), WHEAT)[i % 3],
                cloth,
                8,
            )
        out += mass(
            blob(
                '40,-400 130,-480 232,-560! 320,-562! 284,-526! 314,-492! 262,-482! 272,-432! 222,-442! 214,-386! 174,-406! 152,-350! 120,-372! 84,-312! 40,-320',
                side,
            ),
            coat,
            stroke(
                curve('110,-420 130,-400', side) + curve('160,-460 186,-440', side) + curve('210,-500 240,-486', side),
                ICE,
                5,
            ),
            10,
        )
        out += wire(curve('50,-410 226,-566! 372,-618', side), WOOD, 11) + bit(circle(side * 226, -566, 14), LAMP)
    out += (
        mass(twin('0,-220 50,-200 108,-70! 62,-92! 48,-48! 20,-76! 0,-40!'), coat, depth=8)
        + fog_bed(560, 84)
        + wire('M-200,-116L200,-104', WOOD, 20)
        + lantern(-176, -110, 0.8, SLATE)
    )
    for side in BOTH:
        out += wire(curve('44,-200 58,-132', side), EMBER, 16) + ''.join(
            bit(tube(f'58,-136,10 {58 + a},-118,10 {58 + a * 1.1},-82,1', side), EMBER) for a in (-26, 26, 0)
        )
    breast = fill(twin('0,-400 50,-370 58,-280 0,-190!'), PAPER) + stroke(
        ''.join(f'M{x - 12},{y}l12,12l12,-12' for x, y in at('-20,-340 20,-340 0,-312 -24,-288 24,-288 0,-258')),
        coat,
        5,
    )
    out += mass(twin('0,-440 66,-416 96,-330 78,-230 70,-176! 40,-196! 0,-170'), coat, breast, 20)
    out += mass(
        blob(
            '-50,-500 20,-530 62,-480 66,-420 84,-374! 44,-388! 28,-350! 0,-380! -30,-350! -42,-390! -80,-376! -50,-430'
        ),
        coat,
        depth=12,
    )
    out += ''.join(
        mass(tube(f), c, depth=6)
        for f, c in (
            ('30,-540,20 90,-544,17 126,-566,11 168,-558,1', ICE),
            ('20,-560,20 74,-586,17 104,-618,11 150,-626,1', PAPER),
            ('-10,-570,18 22,-608,15 34,-636,9 66,-646,1', ICE),
        )
    )
    out += flat(poly('-50,-530 -150,-510 -132,-462 -30,-486'), NIGHT) + mass(
        blob('-30,-504! -90,-480 -158,-462! -100,-450 -24,-468'), LAMP, depth=6
    )
    out += mass(
        blob('-64,-560 -6,-590 54,-564 66,-510 30,-468 -30,-470 -44,-506!'),
        coat,
        fill(blob('-60,-556 0,-560 40,-556! 16,-514 -40,-500'), PAPER),
        10,
    )
    out += mass(
        blob('-50,-566! -124,-566 -182,-536 -190,-478! -160,-510 -100,-514 -34,-504!'),
        LAMP,
        fill(tube('-96,-546,2 -76,-548,5'), INK),
        8,
    )
    return out + glare(-6, -534, 0.92)


def horse():
    hide = mix(SEA, PAPER, 0.1)
    hoof = lambda **how: bit(
        blob('-22,6! 22,6! 30,50! -6,54 -38,46!', **how), IRON, stroke(curve('-40,44 -6,52 32,48', **how), FOG, 12)
    ) + bit(poly('-18,-14 18,-14 38,26 16,14 8,28 -4,14 -16,24 -28,16', **how), PAPER)
    out = mass(
        blob(
            '332,-270! 262,-330 250,-410! 310,-378 338,-336! 376,-384 434,-392! 412,-314',
        ),
        MOSS,
        stroke('M334,-280L272,-380M338,-280L410,-368', LEAF, 5),
        9,
    )
    tail = '130,-130,90 262,-104,64 340,-186,42 334,-284,18'
    out += mass(tube(tail), hide, hoops(tail, 0.7, ICE, 4), 18)
    for i, (x, y) in enumerate(at('160,-290 130,-350 112,-410 84,-470 50,-520 6,-556 -40,-574')):
        how = dict(x=x, y=y, s=(0.7, 0.85, 1, 1.1, 1.1, 1, 0.8)[i], turn=12 - i * 6)
        out += mass(
            tube('-20,10,34 46,-4,34 104,6,24 150,-14,15 152,-48,9 128,-52,3', **how),
            (PAPER, ICE)[i % 2],
            stroke(curve('20,2 60,0 108,10 144,-10', **how), GLASS, 4),
            9,
        )
    out += mass(tube('-60,-290,50 -170,-322,32 -250,-306,24 -286,-236,18'), mix(hide, INK, 0.25), depth=10) + hoof(
        x=-290, y=-228, turn=18
    )
    hull = flat(blob('-170,-290! 0,-250 250,-290! 250,0! -170,0!'), BROWN) + stroke(
        ''.join(curve(f'-170,{y} 0,{y + 40} 250,{y}') for y in (-240, -196, -152, -108)), mix(BROWN, INK, 0.5), 4
    )
    hull += (
        wire(curve('-170,-290 0,-250 250,-290'), LAMP, 10)
        + ''.join(
            flat(circle(x, y, 17), GLOW) + stroke(circle(x, y, 21), LAMP, 5) for x, y in at('50,-204 120,-212 184,-222')
        )
        + stroke(
            curve('10,-520 30,-420 -20,-330 -60,-270')
            + curve('56,-500 72,-400 50,-320 30,-256')
            + 'M30,-430l40,6M6,-366l56,10M-40,-380l36,24',
            mix(SEA, INK, 0.5),
            4,
        )
        + spots('44,-440,4 58,-438,4 24,-350,4 44,-346,4', ICE)
        + ''.join(bit(star(x, y, r, r * 0.6, 7), PAPER) for x, y, r in at('96,-320,15 118,-296,10 84,-292,9'))
    )
    out += mass(
        blob(
            '-70,-570 20,-556 92,-484 116,-380 168,-286 226,-150 180,-40 20,-30 -90,-130 -130,-250 -86,-336 -22,-410 -40,-460 -110,-480'
        ),
        hide,
        hull,
        26,
    )
    out += mass(tube('-50,-236,46 -150,-244,30 -210,-216,22 -216,-148,17'), hide, depth=12) + hoof(
        x=-216, y=-140, turn=4
    )
    out += (
        bit(blob('-100,-576! -104,-640! -66,-590!'), mix(hide, INK, 0.25))
        + flat(poly('-250,-410 -170,-440 -160,-400 -208,-362'), NIGHT)
        + flat(poly('-252,-404 -204,-412 -202,-396 -244,-386'), PAPER, 4)
    )
    bridle = wire(curve('-226,-482 -190,-446 -160,-386') + curve('-186,-440 -110,-470 -40,-560'), CORAL, 8) + fill(
        tube('-130,-572,8 -190,-512,13 -252,-448,5'), PAPER
    )
    out += mass(
        blob(
            '-40,-590 -112,-584 -176,-530 -240,-466 -280,-434 -278,-404 -252,-398! -184,-420! -218,-366! -196,-352 -146,-404 -80,-416 -30,-464 -18,-540'
        ),
        hide,
        bridle,
        14,
    )
    out += (
        bit(circle(-184, -438, 12), LAMP)
        + fill(tube('-262,-426,4 -246,-438,8'), INK)
        + mass(
            blob('-62,-570! -48,-616 -14,-650! -8,-600 -26,-556!'), hide, fill(tube('-40,-574,6 -22,-620,2'), INK), 6
        )
    )
    out += glare(-122, -522, 1.0, turn=-8) + bit(tube('-66,-584,17 -116,-598,16 -164,-580,9 -190,-590,1'), PAPER)
    return out + fog_bed(660, 120, 90) + bit(drop(-268, -110, 9), ICE) + bit(drop(-306, -130, 6), ICE)


def man():
    coat, skin = mix(IRON, INK, 0.25), mix(FOG, SLATE, 0.35)
    out = wire('M-316,-40L-300,-560Q-298,-620 -240,-612', WOOD, 14) + mass(
        twin('0,-618 18,-596 52,-506! 0,-498', x=-226), EMBER, stroke('M-290,-524q64,18 128,0', LAMP, 9), 12
    )
    buttons = ''.join(bit(circle(side * x, y, 13), LAMP) for side in BOTH for x, y in at('104,-250 100,-190 100,-130'))
    out += mass(
        twin('0,-450 110,-440 214,-396 214,-240 240,-40! 0,-30'),
        coat,
        dotted(box(-260, -200, 520, 200), SLATE) + buttons + stroke('M0,-200V-30'),
        28,
    )
    out += mass(
        tube('-190,-360,58 -250,-250,52 -290,-262,46'), coat, stroke('M-268,-320q26,60 -4,118', LAMP, 10), 16
    ) + mass(round_box(-356, -322, 92, 104, 30), skin, stroke('M-356,-296h52M-356,-270h52M-356,-244h52', width=4), 10)
    out += mass(tube('190,-360,58 268,-270,54 280,-200,50'), coat, stroke('M216,-226q60,-28 120,-6', LAMP, 10), 16)
    out += (
        flat(star(282, -226, 104, 70, 12), GLOW, 0)
        + mass(
            poly('-16,-266 16,-266 26,-170 -26,-170', x=282), PAPER, stroke('M250,-238h64M250,-198h64', CORAL, 18), 8
        )
        + bit(box(268, -290, 28, 24), LAMP)
        + bit(twin('0,-312 22,-290!', x=282), CORAL)
    )
    out += mass(blob('210,-176 282,-180 354,-176 336,-122 282,-104 226,-124'), skin, depth=10) + ''.join(
        bit(tube(f), skin)
        for f in (
            '222,-150,16 204,-190,14 216,-226,10',
            '344,-150,16 364,-194,14 350,-236,10',
            '262,-128,15 258,-176,12',
            '300,-128,15 304,-178,12',
        )
    )
    for side in BOTH:
        out += mass(
            poly('120,-430 160,-452 224,-436 266,-380 238,-366 226,-344 196,-366 170,-350 156,-384', side),
            SLATE,
            depth=9,
        )
    out += bit(box(180, -474, 40, 30), PAPER, fill(box(188, -464, 9, 20), INK)) + bit(
        poly('174,-472 186,-496 214,-496 226,-472'), BLUE
    )
    out += mass(poly('-124,-420 124,-420 136,-330 -136,-330'), PAPER, stroke('M-140,-376H140', CORAL, 34))
    panes = (
        glare(-42, -506, 1.05, -1, pupil=False)
        + glare(42, -506, 1.05, pupil=False)
        + stroke('M0,-580V-420M-90,-556H90', SLATE, 7)
        + stroke('M50,-580l-10,18l14,8', FOG, 3)
    )
    out += solid(poly('-92,-576 92,-576 92,-410 -92,-410'), NIGHT, 6, None, 0, panes) + wire(
        'M-92,-574V-420M92,-574V-420', MIST, 6
    )
    out += wire(
        'M-152,-470H-96M152,-470H96' + ''.join(f'M{side * x},-470v44' for side in BOTH for x in (122, 150)), MIST, 3
    ) + bit(poly('-166,-430 166,-430 146,-408 -146,-408'), IRON)
    beard = billow(
        '-96,-440 -40,-430 40,-430 96,-440 116,-376 96,-312 70,-252 44,-196 -6,-160 -50,-214 -84,-272 -112,-350'
    )
    out += mass(
        beard,
        MIST,
        ''.join(curl(x, y, 21, s) for x, y, s in at('-66,-340,1 62,-338,-1 -30,-280,1 34,-268,-1 0,-208,1')),
        16,
    ) + flat(twin('0,-400 30,-390 34,-356! 0,-364'), NIGHT)
    for side in BOTH:
        out += mass(tube('8,-424,17 56,-412,24 108,-388,16 146,-404,8 146,-428,2', side), PAPER, depth=7)
    out += (
        wire('M0,-650V-682', IRON, 3)
        + bit(circle(0, -654, 11), LAMP)
        + mass(
            poly('0,-650 116,-578 110,-564 -110,-564 -116,-578'),
            CORAL,
            stroke('M0,-650L-44,-564M0,-650L44,-564', width=4) + fill(poly('56,-600 84,-590 72,-570 62,-584'), NIGHT),
            14,
        )
    )
    return out + fog_bed(780, 130)


def tavenrok_all_in(lost_much=False):
    """With all that he can stake, or without his hammer and most of his cards."""
    out = ''
    for i, turn in enumerate((-75, 75, -50, 50, -25, 25, 0)):
        colour = (CORAL, SEA, BLUE, CORAL)[i // 2]
        if lost_much and i < 4:
            continue
        out += put(
            mass(
                round_box(-76, -400, 152, 300, 14),
                PAPER,
                stroke(round_box(-62, -386, 124, 272, 8), colour, 4) + fill(drop(0, -318, 26), colour),
                10,
            ),
            0,
            -236,
            1,
            turn,
        )
    glove = lambda x, y: mass(circle(x, y, 30), PAPER, stroke(f'M{x - 6},{y - 12}v16M{x + 9},{y - 12}v16', width=4), 7)
    head = mass(round_box(-70, -40, 140, 80, 14), BROWN, stroke('M-44,-44v88M44,-44v88', LAMP, 12))
    hammer = wire('M-284,-370L-330,-500', WOOD, 13) + put(head, -336, -520, 1, -20)
    out += rope('-110,-330,13 -230,-340,13 -296,-400,13') + ('' if lost_much else hammer) + glove(-298, -408)
    out += (
        rope('110,-330,13 230,-340,13 296,-400,13')
        + put(
            mass(
                round_box(-52, -52, 104, 104, 18), CORAL, spots('-26,-30 0,-30 26,-30 0,0 -26,30 0,30 26,30', PAPER, 9)
            ),
            326,
            -486,
            1,
            18,
        )
        + glove(300, -410)
    )
    out += (
        rope('-110,-220,13 -250,-170,13 -340,-230,13')
        + anchor(-350, -226, 0.86, 8, SLATE)
        + glove(-346, -234)
        + rope('110,-220,13 250,-160,13 344,-226,13')
        + lantern(352, -222, 1.35)
        + glove(350, -232)
    )
    scowl = ''.join(
        fill(oval(side * 44, -272, 28, 30) + oval(side * 44, -304, 32, 22), LAMP)
        + glare(side * 46, -280, 0.86, side, PAPER)
        + bit(tube('14,-290,7 50,-318,11 92,-328,2', side), PAPER)
        for side in BOTH
    )
    grin = solid(
        blob('-62,-190! 0,-180 66,-194! 40,-144 -34,-142'),
        PAPER,
        5,
        None,
        0,
        fill(box(14, -190, 22, 60), EMBER) + stroke('M-32,-190v50M-9,-190v52M14,-190v52M36,-190v50', width=4),
    )
    moustache = solid(
        'M0,-226Q34,-250 62,-222Q92,-206 116,-244Q116,-178 58,-186Q22,-188 0,-208Q-22,-188 -58,-186Q-116,-178 -116,-244Q-92,-206 -62,-222Q-34,-250 0,-226Z',
        PAPER,
        5,
        (6, 6),
        3,
    )
    out += put(folk.tavenrok('sly') + scowl + grin + moustache + bit(circle(0, -240, 17), EMBER), 0, -34, 1.06)
    return out + fog_bed(640, 70, colour=ICE)


def tavenrok_frightened():
    """He has nothing left but a light."""
    him = folk.tavenrok('glad', folk.TAVENROK_FACES['amazed'])
    return put(him + lantern(182, -158, 1.25), 0, -34, 1.06) + fog_bed(460, 60, colour=ICE)


# name, drawing, its reach to the left and right, the height of its picture (which ends 4 below the feet)
BEASTS = [
    ('Pail Crab', pail_crab, 178, 148, 243),
    ('Gull Thief', gull_thief, 139, 156, 253),
    ('Lost Boot', lost_boot, 158, 144, 256),
    ('Brolly Jelly', brolly_jelly, 135, 137, 255),
    ('Tinned Three', tinned_three, 152, 153, 251),
    ('Granny Knot', granny_knot, 142, 141, 254),
    ('Puffer Float', puffer_float, 122, 144, 254),
    ('Kettle Snail', kettle_snail, 136, 167, 245),
    ('Barrel Walrus', barrel_walrus, 202, 216, 373),
    ('Empty Oilskin', empty_oilskin, 197, 208, 378),
    ('Prize Lobster', prize_lobster, 199, 186, 372),
    ('False Light', false_light, 217, 219, 374),
    ('Deep Diver', deep_diver, 272, 174, 381),
    ('Mother Stove', mother_stove, 259, 236, 475),
    ('Sand King', sand_king, 256, 249, 455),
    ('Night Matron', night_matron, 254, 211, 473),
    ('Tide Clock', tide_clock, 229, 229, 469),
    ('The Canner', the_canner, 281, 268, 490),
    ('Salt Tiger', tiger, 394, 418, 647),
    ('Hawser Snake', snake, 407, 384, 679),
    ('Sailcloth Bird', bird, 452, 452, 654),
    ('Wreck Horse', horse, 345, 439, 673),
    ('The Snuffer', man, 394, 394, 692),
    ('Tavenrok', tavenrok_all_in, 453, 408, 643),
]


def beast(number):
    return BEASTS[number - 1][1]()


if __name__ == '__main__':
    for number, (_, draw, left, right, height) in enumerate(BEASTS, 1):
        half = max(left, right)
        write(sys.argv[1], f'enemy_{number:03}', svg(2 * half, height, draw(), (-half, 4 - height, 2 * half, height)))
