#!/usr/bin/env python3
"""Runa on the soup cart: python3 drive.py OUTDIR"""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).resolve().parents[1]))
from easel import *  # noqa: E402

POSES = dict(driving=dict(view='back'), startled=dict(mood='amazed', arms='up'), glad=dict(mood='glad', arms='up'))

for name, pose in POSES.items():
    write(sys.argv[1], name, svg(400, 520, cut_out(people.pawn(WHO['Runa'], **pose), 9), (-200, -500, 400, 520)))
write(sys.argv[1], 'sparks', svg(128, 128, flat(star(0, 0, 58, 22, 7), LAMP, 4) + fill(star(0, 0, 28, 12, 7), PAPER), (-64, -64, 128, 128)))
