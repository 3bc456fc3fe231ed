#!/usr/bin/env python3
"""The library's two lists, of its events and of who may appear, and a story for every event that has none of its own.

Such an event plays the story in shared/ that is named after its English title, with its own people in the roles
first, second and third. Where a title has several stories, first_frost_1 and so on, the apprentices take turns."""
import pathlib
import re
import sys

HERE = pathlib.Path(__file__).parent
sys.path[:0] = [str(HERE.parent), str(HERE.parent / 'pictures'), str(HERE.parent / 'pictures/people')]
import events
from actors import drop_of
from cast import CAST

SHARED = sorted((HERE / 'shared').glob('*.story'))
ROLES = 'first', 'second', 'third'
STAFF = [
    (100, 'タヴェンロック', 'Tavenrok', '塔文洛克'),
    (101, 'ミレル', 'Mirel', '米蕾兒'),
]


def write(name, lines):
    pathlib.Path(sys.argv[1], name).write_text('\n'.join(lines) + '\n', encoding='utf-8')


def shared_story(event):
    name = re.sub(r'\W+', '_', event.title[1].lower())
    stories = [path for path in SHARED if re.fullmatch(name + r'(_\d+)?', path.stem)]
    if not stories or not event.people:
        sys.exit(f'{event.id} needs {event.id}.story, or people and shared/{name}.story')
    return stories[event.people[0].id % len(stories)]


def cast_in(story, people):
    names = {role: person.name.lower() for role, person in zip(ROLES, people)}
    text = story.read_text(encoding='utf-8')
    return re.sub(r'^(line|character|face|move|slip) (\w+)', lambda m: f'{m[1]} {names.get(m[2], m[2])}', text, flags=re.MULTILINE)


own = {path.stem for path in HERE.glob('*.story')}
sharing = [event for event in events.ALL if event.id not in own]
for event in sharing:
    write(f'{event.id}.story', cast_in(shared_story(event), event.people).splitlines())
write('events.txt', sorted(own) + [event.id for event in sharing])

people = [(p.id, p.ja, p.name, p.zh) for p in CAST] + STAFF
write('people.txt', [f'{en.lower()} {n} {drop_of(en)}\n    ja {ja}\n    en {en}\n    zh {zh}' for n, ja, en, zh in people])
