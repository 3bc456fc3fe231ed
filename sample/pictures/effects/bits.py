#!/usr/bin/env python3
"""What particles are made of, and the marks of the board's camera: python3 bits.py OUTDIR

The small ones are paper-coloured, to be tinted."""
import sys
from pathlib import Path

sys.path.insert(0, str(Path(__file__).resolve().parents[1]))
from gouge import *  # noqa: E402

WHITE = '#FFFFFF'


def centred(size, drawing):
    return svg(size, size, drawing, (-size / 2, -size / 2, size, size))


def rimmed(d, colour):
    """With a paper margin, to be seen on land and sea."""
    return stroke(d, PAPER, 14) + solid(d, colour, 5, (5, 5), 3)


def waves(size=576):
    """Shades that rise towards the crest of each of six wavy lines; it repeats in both directions."""
    pitch, out = size / 6, fill(box(0, 0, size, size), WHITE)
    for shade in range(240, -1, -16):
        for row in range(7):
            line = 'M' + 'L'.join(
                f'{x},{row * pitch + 14 * math.sin(x * 6 * math.pi / size):.1f}' for x in range(-48, size + 49, 6)
            )
            out += stroke(line, '#' + f'{shade:02X}' * 3, pitch * (shade + 8) / 256)
    return svg(size, size, out)


PICTURES = dict(
    chip=centred(48, flat(poly('0,-20 13,16 -13,16'), WHITE, 4)),
    spark=centred(64, flat(sparkle(0, 0, 28), WHITE, 4)),
    streak=centred(64, flat(tube('0,-24,5 0,-10,7 0,28,1'), WHITE, 4)),
    flame=centred(96, flat(drop(0, 16, 26), LAMP, 5) + fill(drop(0, 22, 13), PAPER)),
    ring=centred(480, wire(circle(0, 0, 228), WHITE, 7)),
    alarm=centred(
        256,
        stroke(star(0, 0, 116, 78, 11), PAPER, 18)
        + solid(star(0, 0, 116, 78, 11), LAMP, 6)
        + flat(tube('0,-48,19 0,-20,15 0,14,8'), CORAL, 6)
        + flat(circle(0, 50, 15), CORAL, 6),
    ),
    beyond=centred(96, rimmed(poly('0,-36 32,2 13,2 13,30 -13,30 -13,2 -32,2'), LAMP)),
    centre=centred(
        128,
        wire(circle(0, 0, 34), PAPER, 5)
        + ''.join(put(flat(poly('0,-24 -11,-54 11,-54'), CORAL, 4), 0, 0, 1, turn) for turn in range(0, 360, 90)),
    ),
    glare=centred(
        256,
        fill(circle(0, 0, 124), LAMP, 0.22) + fill(circle(0, 0, 84), LAMP, 0.3) + fill(star(0, 0, 120, 14, 4), PAPER, 0.8),
    ),
    waves=waves(),
)

if __name__ == '__main__':
    for name, picture in PICTURES.items():
        write(sys.argv[1], name, picture)
