#!/usr/bin/env python3
"""An archive for everybody who may appear in a story: the body, its margin in white, and the faces, each at rest and
in motion. Those who go to sea have a second one, in oilskins."""
import pathlib
import sys

PICTURES = pathlib.Path(__file__).resolve().parents[4] / 'pictures'
sys.path[:0] = [str(PICTURES), str(PICTURES / 'people')]
from actors import BODY, FACE, FACES, NAMES, actor
from easel import WHO, silhouette, svg, write

COLUMNS, ROWS = 4, 3


def faces(name, in_oilskins):
    _, _, width, height = FACE
    cells = [actor(name, mood, moving, in_oilskins) for mood in FACES for moving in (False, True)]
    placed = ''.join(
        f'<svg x="{i % COLUMNS * width}" y="{i // COLUMNS * height}" width="{width}" height="{height}" '
        f'viewBox="{" ".join(map(str, FACE))}">{cell}</svg>'
        for i, cell in enumerate(cells)
    )
    return svg(COLUMNS * width, ROWS * height, placed)


def write_archive(archive, name, in_oilskins):
    folder, (_, _, width, height) = pathlib.Path(sys.argv[1], archive), BODY
    body = actor(name, in_oilskins=in_oilskins)
    write(folder, 'body', svg(width, height, body, BODY))
    write(folder, 'margin', svg(width // 2, height // 2, silhouette(body, '#FFFFFF', 6), BODY))
    write(folder, 'faces', faces(name, in_oilskins))


for name in NAMES:
    write_archive(name.lower(), name, in_oilskins=False)
for name in [*WHO, 'Keeper']:
    write_archive(f'{name.lower()}_oilskins', name, in_oilskins=True)
