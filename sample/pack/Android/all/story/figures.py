#!/usr/bin/env python3
"""Everybody as a figure of paper that stands in a room: the models stand_001 and so on, which face along z."""
import json
import pathlib
import sys

SAMPLE = pathlib.Path(__file__).parents[4]
sys.path += [str(SAMPLE), str(SAMPLE / 'pictures')]
from cast import CAST
from gouge import *
from people import MIREL, TAVENROK_FACES, figure, tavenrok

FRAME = -280, -780, 600, 820
SHADOW = {
    'rotation': [90, 0, 0],
    'SpriteRenderer': {'Sprite': 'lamp_room/shadow', 'Height': 0.8, 'Materials': ['figure'], 'SortingOrder': -1},
}
STATES = [
    {'name': 'wait', 'loopAnimation': 'figure_wait', 'isDefaultState': True},
    {'name': 'talk', 'loopAnimation': 'figure_talk'},
    {'name': 'cheer', 'animation': 'figure_cheer', 'loopAnimation': 'figure_wait'},
]

ANIMATED = {'UIPlayable': {'states': STATES}, 'ModelAnimeController': None}

drawings = {apprentice.id: figure(WHO[apprentice.name]) for apprentice in CAST}
drawings |= {100: tavenrok('glad', TAVENROK_FACES['sad']), 101: figure(MIREL)}

for number, drawing in drawings.items():
    name = f'stand_{number:03}'
    folder = pathlib.Path(sys.argv[1], name)
    write(folder, name, svg(480, 656, drawing, FRAME))
    body = {'SpriteRenderer': {'Sprite': name, 'Height': 2.35, 'Materials': ['figure']}}
    model = {'position': [0, 0.02, 0], 'rotation': [0, 180, 0], 'children': {'shadow': SHADOW, 'body': body}}
    (folder / f'{name}.yaml').write_text(json.dumps(ANIMATED | {'children': {'model': model}}))
