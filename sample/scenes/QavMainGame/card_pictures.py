#!/usr/bin/env python3
"""The list of the cards' pictures, by their numbers."""
import pathlib
import sys

PICTURES = pathlib.Path(__file__).parents[2] / 'pictures'
sys.path[:0] = [str(PICTURES), str(PICTURES / 'cards')]
from cards import SIGNS

names = [f'cards/card_{number}' if number in SIGNS else 'cards/blank' for number in range(max(SIGNS) + 1)]
scene = f'CardPictures: {{CardPictures: {{Sprites: [{", ".join(names)}]}}}}\n'
pathlib.Path(sys.argv[1], 'card_pictures.yaml').write_text(scene)
