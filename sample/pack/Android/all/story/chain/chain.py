#!/usr/bin/env python3
"""Draws the chain of arguments: python3 chain.py OUTDIR

All pieces lie in one picture of 4 x 3 cells: two links, four tokens, and in the last row a gleam."""
import sys
from pathlib import Path

sys.path.insert(0, str(Path(__file__).resolve().parents[5] / 'pictures'))
from gouge import *  # noqa: E402

CELL = 256


def token(drawing):
    ring = wire(circle(0, -108, 11), FOG, 5)
    return ring + solid(circle(0, 12, 108), WOOD) + flat(circle(0, 12, 88), PAPER, 4) + put(drawing, 0, 12)


def boat():
    sail = bit('M4,-64V16H56Z', PAPER) + bit('M-6,-44V16H-44Z', LAMP)
    return sail + bit('M-62,22H62L42,54H-42Z', MOSS)


def pieces():
    flat_link = wire(round_box(-104, -52, 208, 104, 52), FOG, 30) + stroke('M-96,-26Q-84,-56 -50,-58H30', PAPER, 7)
    edge_link = solid(round_box(-120, -20, 240, 40, 20), FOG, shade=(4, 10))
    tokens = boat(), lantern(0, -66, 1.5), anchor(0, -58, 0.64, 0, SLATE), lifebuoy(0, 0, 48)
    rows = (flat_link, edge_link), [token(drawing) for drawing in tokens]
    out = ''.join(
        put(drawing, (column + 0.5) * CELL, (row + 0.5) * CELL)
        for row, drawings in enumerate(rows)
        for column, drawing in enumerate(drawings)
    )
    gleam = 'M520,516h70l-110,248h-70Z M610,516h22l-110,248h-22Z'
    return svg(4 * CELL, 3 * CELL, out + fill(gleam, '#FFFFFF', 0.8))


def night():
    frame = -1200, -720, 2400, 1440
    return svg(2400, 1440, fill(box(*frame), NIGHT) + fill(rays(0, 0, 2200, 14), mix(NIGHT, SEA, 0.4)), frame)


if __name__ == '__main__':
    write(sys.argv[1], 'pieces', pieces())
    write(sys.argv[1], 'night', night())
