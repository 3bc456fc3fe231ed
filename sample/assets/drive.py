#!/usr/bin/env python3
"""The driving game's road, cart, barrel and gate: python3 drive.py OUTDIR"""
import json
import sys
from math import cos, sin
from pathlib import Path

SAMPLE = Path(__file__).resolve().parents[1]
sys.path[:0] = [str(SAMPLE), str(SAMPLE / 'pictures')]
from catcher import ball, rod, turned  # noqa: E402
from easel import BLUE, CORAL, FOG, INK, LAMP, PAPER, WOOD, dark, light  # noqa: E402
from model import Mesh, write  # noqa: E402

# ---- the road. The story library lays it with the same measures: story/drive/course.h.

LENGTH, TURN, RISE, HALF_ROAD = 16, 0.07, 0.55, 4.4
ROWS, PARTS, USED_PARTS = 5, 27, 2  # the causeway and the bridge


def strips(slope, curve, edges, lengthwise=False):
    """Each strip runs between two edges, (aside, height). Its picture lies along it, or with `lengthwise` on its side."""
    points, uvs = [], []
    for pair in edges:
        for row in range(ROWS):
            part = row / (ROWS - 1)
            turn = curve * TURN * part
            chord = LENGTH * part * (sin(turn / 2) / (turn / 2) if turn else 1)
            for across, (aside, height) in enumerate(pair):
                x, z = chord * sin(turn / 2) + aside * cos(turn), chord * cos(turn / 2) - aside * sin(turn)
                points.append([round(n, 4) for n in (x, slope * RISE * part * part * (3 - 2 * part) + height, z)])
                uvs.append([part, across] if lengthwise else [across, part])
    return dict(xyz=points, uv=uvs)


def triangles(strip_count):
    firsts = (2 * (strip * ROWS + row) for strip in range(strip_count) for row in range(ROWS - 1))
    return [first + corner for first in firsts for corner in (0, 2, 1, 1, 2, 3)]


def table(edges, **how):
    shapes = (strips(slope, curve, edges, **how) for slope in range(-2, 3) for curve in range(-3, 4))
    return [shape if part < USED_PARTS else dict(xyz=[]) for shape in shapes for part in range(PARTS)]


def route():
    lane = [((-HALF_ROAD, 0), (HALF_ROAD, 0))]
    lines = [((aside - 0.09, 0.03), (aside + 0.09, 0.03)) for aside in (-1.3, 1.3)]
    railings = [((aside, -2.5), (aside, 1.5)) for aside in (-HALF_ROAD, HALF_ROAD)]
    return dict(
        m_LaneVertex=table(lane),
        m_LineVertex=table(lines),
        m_EdgeVertex=table(railings, lengthwise=True),
        m_LaneIndeces=[dict(value=triangles(1))] * PARTS,
        m_LineIndeces=[dict(value=triangles(2))] * PARTS,
        m_EdgeIndeces=triangles(2),
    )


# ---- models

OUTLINE = 0.035
LARGER = 2.7  # turned parts are made so much smaller and then enlarged, which gives them that outline


def block(mesh, low, high, colour):
    """With a hull in ink around it, of which only the far side is drawn."""

    def sides(grown):
        (a, b, c), (x, y, z) = [n - grown for n in low], [n + grown for n in high]
        yield [(a, y, c), (a, y, z), (x, y, z), (x, y, c)], light(colour, 0.25)
        yield [(a, b, c), (a, y, c), (x, y, c), (x, b, c)], colour
        yield [(a, b, z), (a, y, z), (a, y, c), (a, b, c)], colour
        yield [(x, b, c), (x, y, c), (x, y, z), (x, b, z)], dark(colour)
        yield [(x, b, z), (x, y, z), (a, y, z), (a, b, z)], dark(colour)
        yield [(a, b, z), (a, b, c), (x, b, c), (x, b, z)], dark(colour)

    for corners, shade in sides(0):
        mesh.face(corners, shade)
    for corners, _ in sides(OUTLINE):
        mesh.face(corners[::-1], INK)


def round_part(mesh, profile, place=lambda x, y, z: (x, y, z)):
    small = [(radius / LARGER, height / LARGER, colour) for radius, height, colour in profile]
    turned(mesh, small, lambda *point: place(*(n * LARGER for n in point)))
    return mesh


def cart():
    mesh = Mesh('drive_cart')
    block(mesh, (-0.8, 0.45, -1.5), (0.8, 0.75, 1.5), WOOD)
    for side in -1, 1:
        block(mesh, (0.76 * side - 0.05, 0.8, -1.5), (0.76 * side + 0.05, 1.05, 1.5), BLUE)
        block(mesh, (0.6 * side - 0.1, 0.52, -1.6), (0.6 * side + 0.1, 0.68, -1.54), LAMP)
    block(mesh, (-0.7, 0.8, 0.3), (0.7, 1.15, 0.9), WOOD)
    return mesh


def wheels():
    """Two on one axle, along x."""
    mesh = Mesh('drive_wheels')
    tyre, spokes = (dark(FOG, 0.55), dark(FOG, 0.75)), (LAMP, CORAL)
    profile = [(0, -0.12, spokes), (0.4, -0.12, INK), (0.5, -0.12, tyre), (0.5, 0.12, INK), (0.4, 0.12, spokes), (0, 0.12, INK)]
    for side in -1, 1:
        round_part(mesh, profile, lambda x, y, z: (y + side, -x, z))
    return mesh


def pot():
    profile = [(0, 0, CORAL), (0.45, 0, CORAL), (0.6, 0.15, CORAL), (0.63, 0.3, PAPER), (0.63, 0.4, CORAL), (0.56, 0.6, INK)]
    return round_part(Mesh('drive_pot'), [*profile, (0.6, 0.66, INK), (0.5, 0.66, LAMP), (0, 0.62, LAMP)])


def lid():
    mesh = round_part(Mesh('drive_lid'), [(0, 0, FOG), (0.58, 0, PAPER), (0.4, 0.13, PAPER), (0, 0.2, PAPER)])
    return round_part(mesh, [(0, 0.18, LAMP), (0.06, 0.18, LAMP), (0.12, 0.3, LAMP), (0, 0.36, LAMP)])


def barrel():
    staves = WOOD, dark(WOOD, 0.12)
    profile = [(0, 0, WOOD), (0.6, 0, staves), (0.72, 0.3, INK), (0.75, 0.42, staves), (0.8, 0.85, staves), (0.75, 1.28, INK)]
    return round_part(Mesh('drive_barrel'), [*profile, (0.72, 1.4, staves), (0.6, 1.7, INK), (0.54, 1.7, light(WOOD)), (0, 1.7, WOOD)])


def gate():
    mesh, half = Mesh('drive_gate'), HALF_ROAD + 0.5
    for side in -1, 1:
        round_part(mesh, rod(7.2, 0.28, [CORAL, PAPER] * 4), lambda x, y, z: (x + half * side, y - 0.2, z))
        ball(mesh, (half * side, 7.3, 0), 0.45, LAMP)
    size = 2 * half / 14
    for column in range(14):
        for row in range(2):
            x, y, colour = -half + column * size, 5.4 + row * size, PAPER if (column + row) % 2 else INK
            mesh.face([(x, y, 0), (x, y + size, 0), (x + size, y + size, 0), (x + size, y, 0)], colour)
            z = row * size
            mesh.face([(x * 0.87, 0.05, z), (x * 0.87, 0.05, z + size), ((x + size) * 0.87, 0.05, z + size), ((x + size) * 0.87, 0.05, z)], colour)
    return mesh


if __name__ == '__main__':
    out = Path(sys.argv[1])
    write(out / 'drive.glb', [cart(), wheels(), pot(), lid(), barrel(), gate()])
    (out / 'drive_route.yaml').write_text(json.dumps({'drive_route': {'NerveloopModelData': route()}}))
