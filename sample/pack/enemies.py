#!/usr/bin/env python3
"""The enemies as battles show them: the beasts, then the shopkeepers whom a party may meet, the hidden boss, and
Tavenrok when he has lost."""
import pathlib
import sys

PICTURES = pathlib.Path(__file__).parents[1] / 'pictures'
sys.path += [str(PICTURES), str(PICTURES / 'beasts')]
from bestiary import BEASTS, tavenrok_all_in, tavenrok_frightened
from easel import silhouette
from gouge import BLUE, CORAL, WHO, put, svg, write
from people import figure


def standing(drawing, reach, height):
    return svg(2 * reach, height, drawing, (-reach, 4 - height, 2 * reach, height))


pictures = [standing(draw(), max(left, right), height) for _, draw, left, right, height in BEASTS]
for name in 'Zinnik', 'Varlo', 'Crodel', 'Tessun':
    pictures.append(standing(put(figure(WHO[name], 'angry'), 0, 0, 0.68), 210, 510))
_, snuffer, reach, _, height = BEASTS[22]  # misprinted: the inks of the bug world no longer meet
slipped = put(silhouette(snuffer(), CORAL), -22, -16) + put(silhouette(snuffer(), BLUE), 22, 0)
pictures.append(standing(slipped + put(snuffer(), 0, -8), reach + 22, height + 16))
pictures += [standing(tavenrok_all_in(lost_much=True), 453, 643), standing(tavenrok_frightened(), 260, 640)]
for number, picture in enumerate(pictures, 1):
    write(sys.argv[1], f'static/all/enemy/enemy_{number:03}', picture)
