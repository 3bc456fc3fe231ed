#!/usr/bin/env python3
"""What the tower's beasts drop, in four grades, what waits at its top, and the equipment that is made from it, in three.

Each is drawn in a square of 128 about its middle, and numbered as in its table."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[1]))
from gouge import *

GRADES = mix(ICE, BLUE, 0.2), GLASS, mix(BLUE, PLUM, 0.4), LAMP  # mist, fog, storm, dawn
MAKES = (WOOD, PAPER), (BLUE, FOG), (LAMP, CORAL)  # the stuff and the trimming
GLINTS = fill(sparkle(-44, -44, 16) + sparkle(48, 40, 11), GLOW)


def thing(d, colour, over=''):
    return mass(d, colour, over, 8)


# ---- materials


def fang(colour):
    return thing(blob('-30,-44! 30,-44! 26,10 -14,56! -8,4'), PAPER) + bit(round_box(-38, -54, 76, 26, 10), colour)


def eyeball(colour):
    return thing(circle(0, 0, 48), PAPER) + eye(-4, 0, 28, colour=colour)


def meat(colour):
    bone = wire('M10,10L38,38', PAPER, 10) + bit(circle(46, 36, 10), PAPER) + bit(circle(36, 46, 10), PAPER)
    cut = fill(oval(-20, -20, 18, 14), mix(colour, PAPER, 0.5))
    return bone + thing(blob('-50,-24 -24,-50 18,-34 26,26! -34,18'), mix(colour, CORAL, 0.3), cut)


def hide(colour):
    outline = twin('0,-54 16,-40! 50,-46! 34,-10 36,16 52,46! 14,40! 0,56')
    return thing(outline, colour, spots('-12,-14 14,-2 -8,18 12,-24', mix(colour, INK, 0.4), 6))


def fur(colour):
    tuft = blob('-14,50! -50,-20! -24,-8! -22,-50! 0,-22! 22,-54! 26,-12! 52,-24! 14,50!')
    return thing(tuft, colour, stroke('M-6,30L-14,0M6,30L12,-6', INK, 3)) + bit(box(-20, 34, 40, 16, 3), CORAL)


def soul(colour):
    flame = blob('6,-58! 36,-8 38,30 0,54 -38,30 -32,-16! -16,-4!')
    return thing(flame, colour, fill(oval(0, 26, 22, 20), PAPER)) + spots('-9,24 9,24', INK, 4)


# ---- equipment


def weapon(make, stuff, trim):
    blades = (
        '0,-52! 16,-14 11,20! -11,20! -13,-14',
        '0,-72! 22,-26! 7,-32! 6,20! -6,20! -7,-32! -22,-26!',
        '0,-74! 15,-52! 13,26! -13,26! -15,-52!',
    )
    blade = thing(blob(blades[make]), (PAPER, PAPER, GLOW)[make])
    return put(wire('M0,24V62', stuff, 8) + blade + bit(box(-24, 18, 48, 12, 3), trim), 0, 0, 1, 42)


def headgear(make, stuff, trim):
    if make == 0:
        return thing(twin('0,-54! 36,-18 40,24! 54,48! 0,52'), stuff) + flat(oval(0, 4, 22, 26), NIGHT, 4)
    if make == 1:
        crown = thing(twin('0,-42 54,-24! 38,14! 0,14'), stuff) + bit(box(-40, 4, 80, 16, 3), trim)
        return crown + bit(twin('0,20 42,20! 0,44'), IRON) + bit(circle(0, -16, 10), LAMP)
    return thing(poly('-54,-30 -26,-4 0,-50 26,-4 54,-30 42,42 -42,42'), stuff) + bit(circle(0, 14, 17), ICE)


def armour(make, stuff, trim):
    if make == 0:
        apron = thing(twin('0,-32 22,-32! 26,-6! 42,0! 40,54! 0,54'), stuff)
        return wire('M-16,-32Q0,-74 16,-32', trim, 3) + apron + bit(box(-18, 14, 36, 24, 3), trim)
    coat = twin('0,-38! 18,-52! 42,-42! 58,16! 40,22! 32,-6! 36,54! 0,54')
    rings = stroke(''.join(f'M-30,{y}' + 'q7.5,14 15,0' * 4 for y in (-18, 0, 18)), mix(stuff, INK, 0.5), 3)
    return thing(coat, stuff, (spots('0,-18 0,0 0,18', LAMP, 5), rings)[make - 1]) + bit(box(-36, 34, 72, 12), trim)


def shoes(make, stuff, trim):
    top = -6 - 22 * make
    shoe = thing(f'M-44,{top}H4V4Q54,6 54,44H-44Z', stuff)
    wing = bit(blob('-10,0! -34,-26 -62,-24! -50,-10! -58,-2! -36,12'), PAPER) * (make == 2)
    return shoe + bit(round_box(-50, top - 6, 60, 18, 7), trim) + bit(box(-46, 40, 102, 10, 2), IRON) + wing


def accessory(make, stuff, trim):
    if make == 0:
        return stroke('M0,-8L-30,-54H30Z', INK, 4) + thing(circle(0, 16, 36), MIST, curl(0, 16, 22))
    if make == 1:
        return wire(circle(0, 20, 30), trim, 9) + bit(box(-16, -20, 32, 16, 3), stuff) + bit(drop(0, -32, 13), LAMP)
    dawn = fill(rays(0, 34, 60, 10), stuff) + fill(circle(0, 34, 18), trim) + fill(box(-50, 36, 100, 30), SEA)
    bottle = twin('0,-42 14,-42! 14,-24! 42,6 34,52! 0,52')
    return thing(bottle, GLOW, dawn) + bit(box(-17, -56, 34, 18, 3), WOOD)


def print_one(name, drawing):
    write(sys.argv[1], name, svg(160, 160, drawing, (-64, -64, 128, 128)))


def morning():
    sun = fill(rays(0, 22, 64, 10), LAMP) + thing('M-38,22a38,38 0 0 1 76,0Z', GLOW)
    return sun + bit(box(-58, 22, 116, 14, 3), SEA)


MATERIALS = fang, eyeball, meat, hide, fur, soul
EQUIPMENT = weapon, headgear, armour, shoes, accessory
for grade, colour in enumerate(GRADES):
    for kind, draw in enumerate(MATERIALS, 1):
        print_one(f'mat_{grade * len(MATERIALS) + kind}', draw(colour) + GLINTS * (colour == LAMP))
print_one('mat_25', morning())
for make, inks in enumerate(MAKES):
    for kind, draw in enumerate(EQUIPMENT, 1):
        print_one(f'item_{make * len(EQUIPMENT) + kind}', draw(make, *inks) + GLINTS * (make == 2))
for kind, draw in enumerate(EQUIPMENT, 1):
    print_one(f'slot_{kind}', folk.silhouette(draw(1, *MAKES[1]), FOG))
