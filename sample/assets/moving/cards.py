#!/usr/bin/env python3
"""Squares that show a whole texture. One stands on its lower edge, the others lie. python3 cards.py OUTDIR"""
import sys
from pathlib import Path

sys.dont_write_bytecode = True
sys.path.insert(0, str(Path(__file__).resolve().parents[2]))
from model import Mesh, write  # noqa: E402

CORNERS = [(0, 0), (0, 1), (1, 1), (1, 0)]


def lying(name, size):
    card = Mesh(name)
    card.face([((u - 0.5) * size, 0, (v - 0.5) * size) for u, v in CORNERS], uvs=CORNERS)
    return card


standing = Mesh('standing_card')
standing.face([(u - 0.5, v, 0) for u, v in CORNERS], uvs=CORNERS)
write(Path(sys.argv[1]) / 'cards.glb', [standing, lying('lying_card', 1), lying('token_shadow', 0.42)])
