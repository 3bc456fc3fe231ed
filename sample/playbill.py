"""Which story an event plays.

One without a story of its own plays the one in stories/shared/ that is named after its English title, with its own
people in the roles first, second and third. Where a title has several stories, first_frost_1 and so on, the
apprentices take turns."""
import pathlib
import re
import sys

STORIES = pathlib.Path(__file__).parent / 'stories'
OWN = {path.stem for path in STORIES.glob('*.story')}
SHARED = sorted((STORIES / 'shared').glob('*.story'))
ROLES = 'first', 'second', 'third'


def shared_story(event):
    name = re.sub(r'\W+', '_', event.title[1].lower())
    stories = [path for path in SHARED if re.fullmatch(name + r'(_\d+)?', path.stem)]
    if not stories or not event.people:
        sys.exit(f'{event.id} needs {event.id}.story, or people and shared/{name}.story')
    return stories[event.people[0].id % len(stories)]


def story_of(event):
    if event.id in OWN:
        return (STORIES / f'{event.id}.story').read_text(encoding='utf-8')
    names = {role: person.name.lower() for role, person in zip(ROLES, event.people)}
    text = shared_story(event).read_text(encoding='utf-8')
    return re.sub(r'^(\w+) (\w+)', lambda m: f'{m[1]} {names.get(m[2], m[2])}', text, flags=re.MULTILINE)


def place_of(event):
    """The number of the place at which its story begins."""
    return int(re.search(r'^background bg(\d+)', story_of(event), re.MULTILINE)[1])


def face_of(event, person):
    """With which they come in."""
    entrance = re.search(rf'^character {person.name.lower()} \w+ (\w+)', story_of(event), re.MULTILINE)
    return entrance[1] if entrance else 'plain'
