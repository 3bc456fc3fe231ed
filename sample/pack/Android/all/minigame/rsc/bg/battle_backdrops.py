#!/usr/bin/env python3
"""The backdrops of battles, each a bundle of its own: python3 battle_backdrops.py OUTDIR"""
import sys
from pathlib import Path

sys.dont_write_bytecode = True
PICTURES = Path(__file__).resolve().parents[6] / 'pictures'
sys.path[:0] = [str(PICTURES.parent), str(PICTURES), str(PICTURES / 'battle')]
import tower  # noqa: E402
from grounds import GROUNDS, svg, write  # noqa: E402
from rooms import ROOMS  # noqa: E402

views = list(enumerate(draw() for draw in GROUNDS))
views += enumerate((view for room in tower.ROOMS for view in ROOMS[room.name]), tower.FIRST_BACKDROP)
for number, view in views:
    write(sys.argv[1], f'battle_bg_{number:03}/battle_bg_{number:03}', svg(1920, 1080, view))
