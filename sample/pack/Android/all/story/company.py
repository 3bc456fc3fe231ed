#!/usr/bin/env python3
"""An archive for everybody who may appear in a story: the body, its margin in white, and the faces, each at rest and
in motion."""
import pathlib
import sys

PICTURES = pathlib.Path(__file__).resolve().parents[4] / 'pictures'
sys.path[:0] = [str(PICTURES), str(PICTURES / 'people')]
from actors import BODY, FACE, FACES, NAMES, actor
from easel import silhouette, svg, write

COLUMNS, ROWS = 4, 3


def faces(name):
    _, _, width, height = FACE
    cells = [actor(name, mood, moving) for mood in FACES for moving in (False, True)]
    placed = ''.join(
        f'<svg x="{i % COLUMNS * width}" y="{i // COLUMNS * height}" width="{width}" height="{height}" '
        f'viewBox="{" ".join(map(str, FACE))}">{cell}</svg>'
        for i, cell in enumerate(cells)
    )
    return svg(COLUMNS * width, ROWS * height, placed)


for name in NAMES:
    folder, (_, _, width, height) = pathlib.Path(sys.argv[1], name.lower()), BODY
    write(folder, 'body', svg(width, height, actor(name), BODY))
    write(folder, 'margin', svg(width // 2, height // 2, silhouette(actor(name), '#FFFFFF', 6), BODY))
    write(folder, 'faces', faces(name))
