"""The special weapons, as large as the screen shows them when they are found. They stand around (0, 0)."""
from gouge import *

LEAN = dict(turn=40)  # of what has a shaft
METAL, DEEP = mix(LAMP, GLOW, 0.25), mix(LAMP, CORAL, 0.55)


def shaft(top):
    """With a grip of cord, and a cap at its lower end."""
    wood, grip = f'0,{top},13 0,262,15', '0,90,17 0,190,17'
    out = mass(tube(wood, **LEAN), CORAL, hoops(wood, 6, DEEP, 4, 0.3, **LEAN), 8)
    out += mass(tube(grip, **LEAN), WHEAT, hoops(grip, 0.9, BROWN, 4, 0.4, **LEAN), 8)
    return out + mass(tube('0,252,19 0,272,19', **LEAN), METAL, depth=8)


def prong(places):
    return mass(tube(places, **LEAN), METAL, depth=6)


def salt_rake():
    tines = ''.join(prong(f'{x},-150,13 {x},-210,11 {x * 1.04:.0f},-286,4') for x in (-132, -66, 0, 66, 132))
    beam = mass(poly('-166,-172 166,-172 166,-122 60,-122 22,-84 -22,-84 -60,-122 -166,-122', **LEAN), METAL, depth=10)
    rivets = spots(' '.join(f'{x},{y}' for x, y, *_ in points('-132,-147 -66,-147 0,-147 66,-147 132,-147', **LEAN)), DEEP, 7)
    salt = ''.join(bit(sparkle(x, y, r), PAPER) for x, y, r in at('246,-70,26 28,-262,20 214,-236,30'))
    return shaft(-100) + tines + beam + rivets + salt


def gold_bridle():
    strap = lambda line, width=26: wire(line, METAL, width) + stroke(line, DEEP, 4)
    reins = wire(curve('-124,176 -136,250 0,286 136,250 124,176'), CORAL, 16)
    out = reins + strap(curve('-134,-120 -112,-226 0,-268 112,-226 134,-120'))
    out += ''.join(strap(curve('134,-120 150,20 124,150', side)) for side in BOTH)
    out += strap(curve('-134,-120 0,-84 134,-120')) + strap(curve('-142,50 0,96 142,50'))
    out += wire('M-110,172Q0,204 110,172', FOG, 14)
    for side in BOTH:
        out += wire(circle(side * 124, 168, 32), METAL, 12)
        out += ''.join(bit(circle(side * x, y, 20), CORAL) for x, y in at('134,-120 142,50'))
    return out + mass(star(0, -92, 46, 30, 8), METAL, fill(drop(0, -84, 13), CORAL), 8)


def eel_fork():
    out = prong('0,-90,15 0,-200,13 0,-292,3')
    for s in BOTH:
        out += prong(f'{14 * s},-96,17 {84 * s},-112,17 {104 * s},-190,14 {92 * s},-282,3')
        out += prong(f'{94 * s},-236,7 {62 * s},-200,2') + prong(f'{2 * s},-250,7 {30 * s},-212,2')
    return shaft(-70) + out + mass(tube('0,-110,26 0,-64,22', **LEAN), METAL, depth=8)


def fog_horn():
    horn = '-226,150,16 -110,150,28 20,84,52 120,-40,92'
    bands = stroke('M-120,100V200M-22,16L102,116', CORAL, 22)
    out = wire(curve('-110,176 -60,262 60,220 64,120'), CORAL, 12)
    out += mass(tube('-262,146,26 -238,150,22'), METAL, depth=8) + mass(tube(horn), METAL, bands, 22)
    mouth = solid(oval(0, 0, 46, 122), DEEP, 5, None, 0, fill(oval(10, 6, 26, 92), NIGHT))
    out += put(solid(oval(0, 0, 62, 142), METAL) + mouth, 160, -96, 1, -52 + 90)
    return out


def first_lamp():
    out = wire(curve('-84,-176 -70,-270 0,-292 70,-270 84,-176'), IRON, 10)
    glass = poly('-112,-100 112,-100 136,176 -136,176')
    light = fill(circle(0, 56, 130), GLOW) + fill(circle(0, 60, 84), PAPER)
    light += flat(drop(0, 84, 44), EMBER) + fill(drop(0, 96, 24), GLOW)
    out += solid(glass, LAMP, 5, None, 4, light) + stroke('M-84,-60L-98,110', PAPER, 10)
    out += ''.join(wire(f'M{side * 60},-100L{side * 74},176', IRON, 5) for side in BOTH)
    out += mass(poly('-140,-92 -66,-182 66,-182 140,-92'), IRON, depth=12) + bit(box(-34, -206, 68, 26, 6), METAL)
    return out + mass(box(-156, 168, 312, 46, 10), CORAL, depth=12) + mass(box(-120, 212, 240, 30, 8), METAL, depth=8)


SPECIAL_WEAPONS = salt_rake, gold_bridle, eel_fork, fog_horn, first_lamp
