#!/usr/bin/env python3
"""The library's two lists: its events with the story of each, and who may appear.

An event plays the story of its own name. While it has none, it shares one of those that are called any_…."""
import pathlib
import sys

HERE = pathlib.Path(__file__).parent
sys.path.insert(0, str(HERE.parent))
import events
from cast import CAST

WITH_ONE_BATTLE = 'sto006 sto007 sto008 sto010 sto011 sto018'.split()
SHARED = {
    'ind': 'any_individual',
    'sto': 'any_story',
    'fri': 'any_friend',
    'dan': 'any_friend',
    'srr': 'any_watch',
    'urr': 'any_watch',
    'sea': 'any_season',
    'hap': 'any_happening',
    'tut': 'any_tutorial',
}
STAFF = [
    ('tavenrok', 100, 'タヴェンロック', 'Tavenrok', '塔文洛克'),
    ('mirel', 101, 'ミレル', 'Mirel', '米蕾兒'),
]


def write(name, lines):
    pathlib.Path(sys.argv[1], name).write_text('\n'.join(lines) + '\n', encoding='utf-8')


def shared_story(event):
    return 'any_duel' if event.id in WITH_ONE_BATTLE else SHARED[event.id[:3]]


own = sorted(path.stem for path in HERE.iterdir() if path.suffix == '.story' and not path.stem.startswith('any_'))
write('events.txt', own + [f'{event.id} {shared_story(event)}' for event in events.ALL if event.id not in own])

people = [(p.name.lower(), p.id, p.ja, p.name, p.zh) for p in CAST] + STAFF
write('people.txt', [f'{who} {number}\n    ja {ja}\n    en {en}\n    zh {zh}' for who, number, ja, en, zh in people])
