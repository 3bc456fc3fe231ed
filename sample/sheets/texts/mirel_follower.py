#!/usr/bin/env python3
"""The texts of the achievements that belong to one apprentice."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[2]))
from cast import CAST
from tables import write_texts

GOAL = '<performance_pow>'

write_texts(
    'mirel_follower/people',
    [
        (f'mirel_{27 + p.id}', f'{p.ja}の物語を{GOAL}話見る', f"See {GOAL} of {p.name}'s stories", f'看過{GOAL}則{p.zh}的故事')
        for p in CAST
    ],
)
