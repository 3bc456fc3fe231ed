#!/usr/bin/env python3
"""Draws the sea chart behind the help pages: python3 chart.py OUTDIR"""
import math
import os
import sys

sys.dont_write_bytecode = True
sys.path.insert(0, os.path.join(os.path.dirname(os.path.abspath(__file__)), '..'))
from press import *  # noqa: E402

LAND, SHOAL, DEEP = mix(PAPER, LAMP, 0.35), mix(FOG, PAPER, 0.2), mix(FOG, SEA, 0.25)
ISLANDS = (
    (-820, -300, 150, 3),
    (-300, 330, 120, 5),
    (250, -360, 130, 2),
    (560, 180, 170, 7),
    (980, -420, 140, 4),
    (-1000, 380, 110, 6),
)  # the first is Ostwick


def coast(x, y, r, seed, grow=0):
    points = []
    for i in range(28):
        a = math.tau * i / 28
        reach = r * (1 + 0.22 * math.sin(2 * a + seed) + 0.12 * math.sin(5 * a + seed * 2)) + grow
        points.append((x + 1.35 * reach * math.cos(a), y + reach * math.sin(a)))
    mid = lambda p, q: f'{(p[0] + q[0]) / 2:.0f},{(p[1] + q[1]) / 2:.0f}'
    curve = ' '.join(f'Q{p[0]:.0f},{p[1]:.0f} {mid(p, q)}' for p, q in zip(points, points[1:] + points[:1]))
    return f'M{mid(points[-1], points[0])} {curve}Z'


def rose(x, y, r):
    out = f'<circle cx="{x}" cy="{y}" r="{r}" fill="{PAPER}" stroke="{INK}" stroke-width="4"/><circle cx="{x}" cy="{y}" r="{r * .8:.0f}" fill="none" stroke="{INK}" stroke-width="2" stroke-dasharray="2 11"/>'
    for turn, length, light, dark in ((45, 0.66, FOG, SEA), (0, 1.12, LAMP, CORAL)):
        for quarter in range(4):
            arm = f'M0,0 L{-r * .15:.0f},{-r * .15:.0f} L0,{-r * length:.0f}Z'
            out += f'<g transform="translate({x} {y}) rotate({quarter * 90 + turn})">{flat(arm, light, 3)}<g transform="scale(-1 1)">{flat(arm, dark, 3)}</g></g>'
    return out + flat(circle(x, y, round(r * 0.1)), PAPER, 3)


def chart():
    out = pattern(PAPER)
    out += fill('M-1200,-720 H1200 V720 H-1200Z', DEEP)
    for grow, colour in (150, mix(DEEP, SHOAL, 0.5)), (92, SHOAL), (40, mix(SHOAL, PAPER, 0.5)):
        out += fill(' '.join(coast(*island, grow) for island in ISLANDS), colour).replace(
            '/>', ' fill-rule="nonzero"/>'
        )
    out += '<path d="M-1200,-720 H1200 V720 H-1200Z" fill="url(#dots)" opacity=".4"/>'
    out += stroke(
        ' '.join(f'M{x},-720 V720' for x in range(-1080, 1200, 240))
        + ' '
        + ' '.join(f'M-1200,{y} H1200' for y in range(-600, 720, 240)),
        mix(DEEP, INK, 0.3),
        2,
    )
    route = ' '.join(f'{"M" if i == 0 else "L"}{x},{y}' for i, (x, y, _, _) in enumerate(ISLANDS[:5]))
    out += f'<path d="{route}" fill="none" stroke="{CORAL}" stroke-width="7" stroke-dasharray="2 20"/>'
    for x, y, r, seed in ISLANDS:
        out += solid(
            coast(x, y, r, seed),
            LAND,
            5,
            (10, 8),
            5,
            over=stroke(coast(x, y, r * 0.62, seed), mix(LAND, MOSS, 0.5), 4)
            + stroke(coast(x, y, r * 0.3, seed), mix(LAND, MOSS, 0.5), 4),
        )
        out += stroke(f'M{x},{y + 16} V{y - 22}', width=6) + flat(
            circle(x, y - 30, 11), LAMP if x == ISLANDS[0][0] else FOG, 5
        )
    return out + rose(-60, -60, 130)


if __name__ == '__main__':
    write(sys.argv[1], 'help', svg(2400, 1440, chart(), (-1200, -720, 2400, 1440)))
