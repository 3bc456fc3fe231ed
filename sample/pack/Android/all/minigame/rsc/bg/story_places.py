#!/usr/bin/env python3
"""The places of the stories, each a bundle of its own: python3 story_places.py OUTDIR"""
import sys
from pathlib import Path

sys.dont_write_bytecode = True
SAMPLE = Path(__file__).resolve().parents[6]
sys.path[:0] = [str(SAMPLE), str(SAMPLE / 'pictures')]
from diorama.broken_places import BROKEN_PLACES, PLACES, svg, write  # noqa: E402

for number, draw in enumerate(PLACES + BROKEN_PLACES):
    name = f'bg{number:03}'
    write(sys.argv[1], f'{name}/{name}', svg(1920, 1080, draw()))
