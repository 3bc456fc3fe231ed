"""Everybody as the stories show them. Each stands on (0, 0) and is drawn so that the face is at the same place;
story/figure.cpp knows these numbers too."""
from easel import WHO, people, put
from wardrobe import MOODS

BODY = -350, -1050, 770, 1120
FACE = -102, -780, 224, 264  # with an edge of 4 all round
FACES = 'plain', 'glad', 'sad', 'wink', 'angry', 'amazed'
SIZE, TAVENROK_SIZE = 1.4, 1.3

PEOPLE = WHO | {'Mirel': people.MIREL, 'Keeper': people.KEEPER}
NAMES = [*PEOPLE, 'Tavenrok']


def drop_of(name):
    """How much lower the library must put them."""
    return 160 if name == 'Tavenrok' else round(PEOPLE[name]['lift'] * SIZE)


def in_motion(face, mouth):
    """Blinking and speaking at once."""
    left, right, brows, _ = face
    return *(eye if eye == 'arc' else 'shut' for eye in (left, right)), brows, mouth


def actor(name, mood='plain', moving=False, in_oilskins=False):
    if name == 'Tavenrok':
        face = people.TAVENROK_FACES['sly' if mood == 'plain' else mood]
        drawing = people.tavenrok('sly', in_motion(face, 'ajar') if moving else face)
        return put(people.bolder(drawing, 0.8), 8, -338, TAVENROK_SIZE)
    p, face = PEOPLE[name], MOODS[mood]
    if in_oilskins:
        p = people.in_oilskins(p)
    if moving:
        face = in_motion(face, 'pout' if mood in ('sad', 'angry') else 'ajar')
    return put(people.bolder(people.figure(p, face, glow=False), 0.8), 0, -p['lift'] * SIZE, SIZE)
