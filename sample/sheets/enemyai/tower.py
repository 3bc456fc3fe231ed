#!/usr/bin/env python3
"""The habits of the tower's common beasts."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[2]))
from tables import write_table
from tower import GREAT_ONES, MIRRORS_FROM, folk

TURNS = ['turn', 'skill (-1 attacks; -2 waits)', 'note', 'weight']
MIRRORS = 4, 12  # by their pictures

mirrors = [id for id, picture, floor, _ in folk() if picture in MIRRORS and floor >= MIRRORS_FROM]
others = [id for id, *_ in folk() if id not in mirrors and id not in GREAT_ONES.values()]
write_table(
    'tower_mirrors',
    'label,...',
    [
        ['Spells bounce off them every third turn'],
        ['enemies', *mirrors],
        TURNS,
        [1, 560, 'mirror', 100],
        [2, -1, 'attack', 100],
        [3, -1, 'attack', 100],
    ],
)
write_table(
    'tower_folk',
    'label,...',
    [['Without turns of their own these follow the common table'], ['enemies', *others], TURNS],
)
