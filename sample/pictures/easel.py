"""What the drawings of a training run share besides the press: more inks, shapes, and ways to place and overprint.

Importing it also opens the other folders of drawings to `import`."""
import math  # noqa: F401
import os
import random  # noqa: F401
import re
import sys
from itertools import count

sys.dont_write_bytecode = True
HERE = os.path.dirname(os.path.abspath(__file__))
sys.path += [os.path.join(HERE, folder) for folder in ('people', 'ui', 'icons', 'scenes', 'signs')]

import people  # noqa: E402
from icons import ICONS, polygon, ring  # noqa: E402, F401
from people import cut_out, silhouette  # noqa: E402, F401
from plates import cut  # noqa: E402, F401
from press import *  # noqa: E402
from wardrobe import INKS, WOOD  # noqa: E402, F401

BROWN, GINGER, STRAW, ROSE, SLATE, PLUM, WHEAT = map(INKS.get, 'brown ginger straw rose slate plum wheat'.split())
LEAF = '#6F9440'


class Everybody(dict):
    """The figures by their names."""

    def __missing__(self, name):
        with open(people.__file__, encoding='utf-8') as source:
            line = next(number for number, text in enumerate(source, 1) if text.startswith('PEOPLE'))
        raise SyntaxError(f'nobody in PEOPLE is called {name}', (people.__file__, line, 1, None))


WHO = Everybody((p['name'], p) for p in people.APPRENTICES)
_names = count(1)


def light(colour, part=0.3):
    return mix(colour, PAPER, part)


def dark(colour, part=0.24):
    return mix(colour, INK, part)


def put(drawing, x, y, scale=1, turn=0, flip=False):
    across = -scale if flip else scale
    return f'<g transform="translate({x:.1f} {y:.1f}) rotate({turn}) scale({across:.4f} {scale:.4f})">{drawing}</g>'


def icon(drawing, x, y, size=64, turn=0):
    """A drawing of 64 x 64 with its middle at (x, y)."""
    return put(put(drawing, -32, -32), x, y, size / 64, turn)


def within(d, drawing):
    i = next(_names)
    return f'<clipPath id="within{i}"><path d="{d}"/></clipPath><g clip-path="url(#within{i})">{drawing}</g>'


def box(x, y, w, h, c=0):
    """A sheet, perhaps with cut corners."""
    if not c:
        return f'M{x},{y} h{w} v{h} h{-w}Z'
    return f'M{x + c},{y}H{x + w - c}l{c},{c}V{y + h - c}l{-c},{c}H{x + c}l{-c},{-c}V{y + c}Z'


def oval(x, y, a, b):
    return f'M{x - a:.1f},{y:.1f} a{a:.1f},{b:.1f} 0 1 1 {2 * a:.1f},0 a{a:.1f},{b:.1f} 0 1 1 {-2 * a:.1f},0Z'


def polar(x, y, r, degrees):
    """Degrees run clockwise from the top."""
    return round(x + r * math.sin(math.radians(degrees)), 1), round(y - r * math.cos(math.radians(degrees)), 1)


def star(x, y, outer, inner, n=4, turn=0, ragged=0):
    radius = lambda i: inner if i % 2 else outer * (1 - ragged * (i * 0.37 % 1))
    return 'M' + 'L'.join('%s,%s' % polar(x, y, radius(i), turn + i * 180 / n) for i in range(2 * n)) + 'Z'


def nick(x, y, w, h):
    """What a gouge leaves: pointed at both ends."""
    return f'M{x},{y}q{w / 2},{-h} {w},0q{-w / 2},{h} {-w},0Z'


def floorboards(top, colour, width=3):
    """The joints of a floor from its far edge on. Boards lie across, so that they go on beside their reflection."""
    eye, near = top - 275, [275 / (1 - 0.066 * row) for row in range(10)]
    out = ''.join(f'M-1240,{eye + y:.0f}H1240' for y in near[1:])
    for row, (y, nearer) in enumerate(zip(near, near[1:])):
        ends = (x for x in range(-1000 + row * 170 % 460, 1100, 460) if abs(x * nearer) < 1160 * 275)
        out += ''.join(f'M{x * y / 275:.0f},{eye + y:.0f}L{x * nearer / 275:.0f},{eye + nearer:.0f}' for x in ends)
    return stroke(out, colour, width)


def cord(d, colour, width, line=3.5):
    """A stroke with an outline: rope, pole, rail."""
    return stroke(d, INK, width + 2 * line) + stroke(d, colour, width)


def dotted(d, colour, pitch=1.0):
    i = next(_names)
    tile = pattern(colour).replace('id="dots"', f'id="dotted{i}" patternTransform="scale({pitch})"')
    return f'{tile}<path d="{d}" fill="url(#dotted{i})"/>'


def tinted(drawing, colour, part):
    """Every ink overprinted with a part of another: dusk, distance, fog."""
    return re.sub(r'"(#[0-9A-Fa-f]{6})"', lambda m: f'"{mix(m[1], colour, part)}"', drawing)
