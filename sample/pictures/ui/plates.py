#!/usr/bin/env python3
"""Draws the plates under buttons, panels, tabs, rows and gauges: python3 plates.py OUTDIR

The game stretches them; slices.csv says where their borders end."""
import os
import sys

sys.dont_write_bytecode = True
sys.path.insert(0, os.path.join(os.path.dirname(os.path.abspath(__file__)), '..'))
from press import *  # noqa: E402


def cut(x, y, w, h, left, right=None, low=None):
    """A sheet with cut corners."""
    right = left if right is None else right
    l, r = (left, right) if low is None else (low, low)
    return f'M{x + left},{y} H{x + w - right} L{x + w},{y + right} V{y + h - r} L{x + w - r},{y + h} H{x + l} L{x},{y + h - l} V{y + left}Z'


def plate(w, h, fill, corners=(12,), edge=0, drop=0, shadow=False, ink=INK, rule=None):
    """A face of w x h on its lower edge. A pressed one has dropped onto the edge; a rule runs inside a panel's border."""

    def sheet(inset, dx=0, dy=0):
        cuts = [max(c - inset * 0.6, 0) if c else 0 for c in corners]
        return cut(inset + dx, inset + drop + dy, w - 2 * inset, h - 2 * inset, *cuts)

    out = f'<path d="{sheet(0, 6, edge + 6)}" fill="{INK}" opacity=".2"/>' if shadow else ''
    out += f'<path d="{sheet(0, 0, edge)}" fill="{ink}"/><path d="{sheet(0)}" fill="{ink}"/>'
    # the colour lies between a paper rim on the upper left and a shade on the lower right; dark grounds stay plain
    rim, shade = (fill, fill) if fill in (INK, NIGHT, ink) else (mix(fill, PAPER, 0.75), mix(fill, INK, 0.14))
    out += f'<clipPath id="face"><path d="{sheet(4)}"/></clipPath><g clip-path="url(#face)"><path d="{sheet(0)}" fill="{rim}"/>'
    out += f'<path d="{sheet(4, 3, 3)}" fill="{shade}"/><clipPath id="lit"><path d="{sheet(4, 3, 3)}"/></clipPath>'
    out += f'<path d="{sheet(4, -3, -3)}" fill="{fill}" clip-path="url(#lit)"/></g>'
    if rule:
        out += f'<path d="{sheet(10)}" fill="none" stroke="{rule}" stroke-width="2"/>'
    return w + 6 * shadow, h + drop + edge + 6 * shadow, out


PICTURES = {
    'panel': plate(72, 72, PAPER, (18,), 6, shadow=True, rule=mix(PAPER, INK, 0.3)),
    'panel_title': plate(72, 64, INK, (18, 18, 0), rule=mix(INK, PAPER, 0.45)),
    'title': plate(72, 72, INK, (14,), rule=mix(INK, PAPER, 0.45)),
    'notice': plate(72, 72, NIGHT, (16,), ink=PAPER, rule=mix(NIGHT, LAMP, 0.8)),
    'speech': plate(72, 72, PAPER, (12,), 4, shadow=True),
    'tab_on': plate(64, 64, PAPER, (12, 12, 0), ink=PAPER),
    'tab_off': plate(64, 64, INK, (12, 12, 0), ink=PAPER),
    'row': plate(56, 56, PAPER, (8,)),
    'row_focus': plate(56, 56, LAMP, (8,)),
    'cell_full': plate(34, 46, SEA, (7,)),
    'cell_empty': plate(34, 46, mix(PAPER, INK, 0.12), (7,)),
    'gauge_frame': plate(56, 56, NIGHT, (12,), ink=PAPER),
    'gauge_fill': plate(40, 32, LAMP, (6,), ink=NIGHT),
    'key': plate(56, 52, PAPER, (10,), 6),
    'shoulder_l': plate(72, 44, FOG, (20, 6, 6), 4),
    'shoulder_r': plate(72, 44, FOG, (6, 20, 6), 4),
}
for rarity, colour in zip('nrsu', (FOG, BLUE, SEA, LAMP)):
    PICTURES[f'tag_{rarity}'] = plate(56, 56, colour, (8,))
for name, size, corners in ('button', 64, (12,)), ('small_button', 48, (8,)):
    states = {
        '': plate(size, size, PAPER, corners, 6, shadow=True),
        '_focus': plate(size, size, LAMP, corners, 6, shadow=True),
        '_pressed': plate(size, size, LAMP, corners, 2, 4),
        '_disabled': plate(size, size, FOG, corners),
    }
    for state, (_, _, face) in states.items():  # all of one size, so that the game can exchange them
        PICTURES[name + state] = size + 6, size + 12, face

if __name__ == '__main__':
    for name, picture in PICTURES.items():
        write(sys.argv[1], name, svg(*picture))
