#!/usr/bin/env python3
"""What is printed in the lamp room: a face of the lens, what hangs on two of its walls, people's shadows, the press."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).resolve().parents[1]))
from easel import *  # noqa: E402
from gouge import *  # noqa: E402


def lens(bright, flame, spark):
    """A bull's eye between two flights of prisms. It is as wide as the face's middle, and narrows with it."""
    outline = 'M67,0 H209 L276,200 V560 L224,704 H52 L0,560 V200Z'
    prisms = [*range(0, 200, 40), *range(560, 704, 36)]
    out = fill(box(0, 0, 276, 704), bright)
    for y in prisms:
        out += fill(box(0, y, 276, 20), light(GLASS, 0.55)) + stroke(f'M0,{y} H276', mix(GLASS, INK, 0.3), 4)
    eye = ''.join(
        fill(circle(138, 380, radius), colour) + stroke(circle(138, 380, radius), EMBER, 4)
        for radius, colour in ((200, flame), (160, bright), (122, flame), (86, bright), (50, spark))
    )
    out += within(box(0, 200, 276, 360), fill(box(0, 200, 276, 360), bright) + eye + fill(sparkle(138, 380, 74), spark))
    frame = outline + ' M0,200 H276 M0,560 H276'
    return svg(276, 704, out + stroke(frame, INK, 32) + stroke(frame, EMBER, 14) + stroke(outline, INK, 5))


def door():
    boards = stroke('M-50,0 V-480 M0,0 V-480 M50,0 V-480', dark(CORAL, 0.45), 4)
    leaf = solid('M-104,0 V-360 Q-104,-470 0,-470 Q104,-470 104,-360 V0Z', CORAL, 8, over=boards)
    port = flat(circle(0, -350, 52), LAMP, 7) + flat(circle(0, -350, 35), mix(NIGHT, BLUE, 0.5), 6)
    hinges = ''.join(flat(f'M-104,{y} h70 l16,11 l-16,11 h-70Z', IRON, 6) for y in (-260, -90))
    return leaf + port + hinges + flat(circle(68, -200, 14), LAMP, 6) + lifebuoy(0, -590, 58)


def pegs():
    """One of them has waited forty years for its coat."""
    dial = flat(circle(0, -600, 72), LAMP, 8) + flat(circle(0, -600, 54), PAPER, 5) + stroke('M-4,-642 L0,-600 V-566', width=8)
    rail = solid(box(-140, -470, 280, 38), BROWN, 7, (6, 5))
    scarf = 'M72,-452 H104 L122,-260 H92 L88,-360 L82,-290 H54Z'
    stripes = stroke(' '.join(f'M40,{y} h100' for y in range(-410, -260, 40)), PAPER, 14)
    knobs = ''.join(flat(circle(x, -451, 13), LAMP, 6) for x in (-88, 0, 88))
    return dial + rail + lantern(-88, -455, 1.7) + solid(scarf, SEA, 7, (6, 4), over=stripes) + knobs


def press():
    """What prints the mornings."""
    leg = 'M62,-214 H104 L118,-90 Q124,-40 150,-22 V0 H92 V-22 Q98,-60 88,-100Z'
    out = cord('M-104,-80 H104', IRON, 14, 5)
    for side in BOTH:
        column = solid(box(81, -404, 30, 200), IRON, 6, (7 * side, 0))
        column += ''.join(flat(box(76, y, 40, 14), LAMP) for y in (-398, -230))
        out += put(solid(leg, IRON, 6, (9 * side, 0)) + column, 0, 0, flip=side < 0)
    out += solid('M-112,-262 H112 L146,-204 H-146Z', WOOD, 6, (10, 3))
    out += solid(box(-150, -206, 300, 26), CORAL, 6, (8, 4))
    out += cord('M0,-400 V-330', LAMP, 22, 5) + stroke('M-9,-386 l18,8 M-9,-368 l18,8 M-9,-350 l18,8', width=4)
    out += solid('M-66,-334 H66 L78,-306 H-78Z', FOG, 6, (8, 4))
    sun = fill(rays(0, -430, 30, 12), LAMP) + flat(circle(0, -430, 13), LAMP, 5)
    beam = 'M-136,-398 V-424 Q-120,-436 -84,-436 Q-50,-474 0,-474 Q50,-474 84,-436 Q120,-436 136,-424 V-398Z'
    return out + solid(beam, CORAL, 7, (9, 6), over=sun)


def plates():
    """The red one and the blue one, on the press's bed."""
    plate = lambda x: f'M{x - 78},-256 H{x + 62} L{x + 80},-212 H{x - 96}Z'
    sun = fill('M-24,-212 Q-16,-242 10,-242 Q36,-242 44,-212Z', light(BLUE, 0.55))
    return solid(plate(-20), CORAL, 5, (8, 3)) + solid(plate(26), BLUE, 5, (8, 3), over=sun)


def lever():
    """It turns about (0, 0)."""
    return wire('M0,0H-168', IRON, 13) + flat(circle(0, 0, 15), LAMP) + solid(circle(-186, 0, 25), LAMP, 6, (7, 7))


write(sys.argv[1], 'lens', lens(GLOW, LAMP, '#FFFFFF'))
write(sys.argv[1], 'lens_out', lens(mix(GLASS, SLATE, 0.5), mix(SEA, SLATE, 0.5), mix(GLASS, PAPER, 0.4)))
write(sys.argv[1], 'shadow', svg(128, 104, fill(oval(0, 0, 62, 50), INK, 0.24), (-64, -52, 128, 104)))
for name, drawing in ('door', door()), ('pegs', pegs()):
    write(sys.argv[1], name, svg(300, 720, drawing, (-150, -714, 300, 720)))
for name, drawing, (x, y, width, height) in (
    ('press', press(), (-160, -480, 320, 488)),
    ('plates', plates(), (-124, -264, 240, 60)),
    ('lever', lever(), (-218, -32, 242, 64)),
    ('harpoon', harpoon(), (-64, -364, 168, 384)),
):
    write(sys.argv[1], name, svg(width * 5 // 4, height * 5 // 4, drawing, (x, y, width, height)))
