#!/usr/bin/env python3
"""The pieces of the sea chart that stories unroll: python3 chart.py OUTDIR"""
import sys
from pathlib import Path

sys.dont_write_bytecode = True
PICTURES = Path(__file__).resolve().parents[5] / 'pictures'
sys.path.insert(0, str(PICTURES))
from press import *  # noqa: E402
from scenes.chart import coast, rose  # noqa: E402

DEEP = mix(SEA, NIGHT, 0.35)  # dark, because the route is a line of light
SAND, TURF, HEATH, ROCK = mix(PAPER, LAMP, 0.35), mix(MOSS, PAPER, 0.25), mix(CORAL, BLUE, 0.5), mix(FOG, INK, 0.35)
CELL = 256


def small(d, colour):
    return solid(d, colour, 4, (5, 3), 2)


def lighthouse(x, y, is_lit=False):
    glow = fill('M0,-62 L-74,-82 V-44Z M0,-62 L74,-82 V-44Z', LAMP) if is_lit else ''
    band = fill('M-20,-34 H20 V-20 H-20Z', CORAL if is_lit else ROCK)
    tower = solid('M-14,0 L-9,-52 H9 L14,0Z', PAPER, 4, (4, 0), 0, over=band)
    lamp = flat('M-9,-52 V-70 H9 V-52Z', LAMP if is_lit else INK, 4) + flat('M-13,-70 L0,-84 L13,-70Z', CORAL, 4)
    return f'<g transform="translate({x} {y})">{glow}{tower}{lamp}</g>'


def house(x, y, colour):
    walls = small(f'M{x - 14},{y} v-22 l14,-16 l14,16 v22Z', colour)
    return walls + fill(f'M{x - 4},{y - 20} h8 v10 h-8Z', LAMP)


def pine(x, y):
    return small(f'M{x - 17},{y} l10,-20 h-6 l13,-28 l13,28 h-6 l10,20Z', mix(MOSS, SEA, 0.5))


def heap(x, y, width, height, colour):
    return small(f'M{x - width},{y} Q{x},{y - 2 * height} {x + width},{y}Z', colour)


def cliff():
    return small('M-56,46 L-44,-6 H30 L52,46Z', PAPER) + small('M-47,2 l4,-16 h72 l6,16Z', TURF)


def island(seed, ground, sights):
    shoal = fill(coast(0, 24, 58, seed, 15), SEA)
    return shoal + solid(coast(0, 24, 58, seed), ground, 4, (8, 7), 3) + sights


ISLANDS = (
    island(3, TURF, lighthouse(22, 14, True) + house(-42, 36, CORAL) + house(-8, 52, BLUE) + house(34, 58, SEA)),
    island(5, SAND, lighthouse(-30, 20) + heap(26, 28, 24, 26, PAPER) + heap(-2, 56, 20, 20, PAPER)),
    island(2, TURF, lighthouse(28, 18) + heap(-26, 30, 30, 24, HEATH) + heap(14, 56, 26, 18, HEATH)),
    island(7, FOG, cliff() + lighthouse(-4, -10)),
    island(4, TURF, lighthouse(4, 8) + pine(-40, 34) + pine(42, 40) + pine(-6, 60)),
    island(6, ROCK, small('M-52,50 L-30,6 L-16,-18 H20 L34,14 L54,50Z', ROCK) + lighthouse(2, -14)),
)


def fog():
    bands = 'M-84,-14 H30 M-30,10 H92 M-66,34 H22'
    return pattern(PAPER) + f'<g opacity=".88">{stroke(bands, FOG, 26)}{stroke(bands, "url(#dots)", 26)}</g>'


def marks():
    """Four by two cells: the six islands in their order, fog, the compass rose."""
    cells = [*ISLANDS, fog(), rose(0, 0, 100)]
    middle = lambda i: f'{(i % 4 + 0.5) * CELL} {(i // 4 + 0.5) * CELL}'
    return ''.join(f'<g transform="translate({middle(i)})">{cell}</g>' for i, cell in enumerate(cells))


def sea():
    """Two tiles side by side, one calm and one with a wave."""
    grid = stroke('M0,0 H400 M0,200 H400 M0,0 V200 M200,0 V200 M400,0 V200', mix(DEEP, PAPER, 0.14), 4)
    wave = stroke('M256,108 q11,-16 22,0 q11,16 22,0 q11,-16 22,0', mix(DEEP, PAPER, 0.32), 6)
    return fill('M0,0 H400 V200 H0Z', DEEP) + grid + wave


def roller():
    knobs = small(circle(30, 18, 14), LAMP) + small(circle(30, 702, 14), LAMP)
    return knobs + solid('M8,28 H52 V692 H8Z', PAPER, 5, (12, 0), 0)


def boat():
    sails = small('M52,10 L84,62 H52Z', PAPER) + small('M46,22 V62 H20Z', LAMP)
    return sails + small('M10,68 H90 L76,90 H24Z', CORAL)


for name, width, height, body in (
    ('marks', 4 * CELL, 2 * CELL, marks()),
    ('sea', 400, 200, sea()),
    ('roller', 60, 720, roller()),
    ('boat', 100, 100, boat()),
):
    write(sys.argv[1], name, svg(width, height, body))
