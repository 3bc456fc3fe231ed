#!/usr/bin/env python3
"""The meshes of the developers' tools: a hut to combine, and a rainbow to push about."""
import math
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).resolve().parents[1]))
from model import Mesh, write  # noqa: E402

SHADES = "#FFFFFF", "#B8B8B8", "#909090", "#D8D8D8"


def sides(reach):
    corners = [(-reach, -reach), (reach, -reach), (reach, reach), (-reach, reach)]
    return zip(corners, corners[1:] + corners[:1], SHADES)


walls, roof = Mesh("hut_walls"), Mesh("hut_roof")
for (x0, z0), (x1, z1), shade in sides(0.5):
    walls.face([(x0, 0, z0), (x0, 0.8, z0), (x1, 0.8, z1), (x1, 0, z1)], shade)
for (x0, z0), (x1, z1), shade in sides(0.62):
    roof.face([(x0, 0, z0), (0, 0.7, 0), (x1, 0, z1)], shade)


def on_arch(radius, step, steps=32):
    angle = math.pi * step / steps
    return radius * math.cos(angle), radius * math.sin(angle), 0


rainbow = Mesh("test_rainbow")
for band, ink in enumerate(("#2F5C96", "#4F6F2A", "#F0B02E", "#BF3F2B")):
    inner, outer = 2 + band * 0.15, 2.15 + band * 0.15
    for step in range(32):
        rainbow.face([on_arch(inner, step), on_arch(inner, step + 1), on_arch(outer, step + 1), on_arch(outer, step)], ink)

write(pathlib.Path(sys.argv[1]) / "tools.glb", [walls, roof, rainbow])
