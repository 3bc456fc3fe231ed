#!/usr/bin/env python3
"""The library's two lists, of its events and of who may appear, and a story for every event that has none of its own."""
import pathlib
import sys

HERE = pathlib.Path(__file__).parent
sys.path[:0] = [str(HERE.parent), str(HERE.parent / 'pictures'), str(HERE.parent / 'pictures/people')]
import events
from actors import drop_of
from cast import CAST
from playbill import OWN, story_of

STAFF = [
    (100, 'タヴェンロック', 'Tavenrok', '塔文洛克'),
    (101, 'ミレル', 'Mirel', '米蕾兒'),
    (102, '灯台守', 'Keeper', '守燈人'),
]


def write(name, lines):
    pathlib.Path(sys.argv[1], name).write_text('\n'.join(lines) + '\n', encoding='utf-8')


sharing = [event for event in events.ALL if event.id not in OWN]
for event in sharing:
    write(f'{event.id}.story', story_of(event).splitlines())
write('events.txt', sorted(OWN) + [event.id for event in sharing])

people = [(p.id, p.ja, p.name, p.zh) for p in CAST] + STAFF
write('people.txt', [f'{en.lower()} {n} {drop_of(en)}\n    ja {ja}\n    en {en}\n    zh {zh}' for n, ja, en, zh in people])
