#!/usr/bin/env python3
# The voices of the stories: a few whole lines, and everybody's calls, with which a line without a recording begins.
import os
import re
import sys

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [os.path.join(HERE, '..', folder) for folder in ('', 'pictures', 'pictures/people')]
import speech
from easel import WHO

LINES = {
    ('runa', 1): {'jp': 'saigo no fune da ne nabe o motte', 'us': 'yu ar da last bot tek da pot'},
    ('runa', 2): {'jp': 'hai', 'us': 'yes'},
    ('runa', 3): {'jp': 'oyasumi', 'us': 'gud nait'},
    ('osk', 1): {'jp': 'mado kara mieru kedo', 'us': 'ai kan si dat from da windo'},
    ('osk', 2): {'jp': 'naite nai shio da', 'us': 'ai am not kraing dat is solt'},
    ('osk', 3): {'jp': 'arigato', 'us': 'tank yu'},
    ('tavenrok', 1): {'jp': 'kakeru ka', 'us': 'ker tu bet'},
    ('tavenrok', 2): {'jp': 'hoho yoi nagi da', 'us': 'hoho a fain kalm'},
    ('bronze', 1): {'jp': 'kakeru ka'},  # the bell's other voice
    ('bronze', 2): {'jp': 'hoho yoi nagi da'},
}

MELODIES = (0, 4), (3, 0), (0, -5), (0, 7), (5, 0, 2), (0, 0, -3), (-4, 3), (7, 2)


def voice_of(person):
    """From a large body comes a low voice, and from a small mouth a bright one."""
    id, lift = person['id'], person['lift']
    pitch = (225 if 'lash' in person['marks'] else 128) / person['wide'] ** 0.7
    size = 1 + lift / 160
    return speech.Voice(pitch * size ** 1.5 * 2 ** ((id * 5 % 9 - 4) / 30), 0.1 + 0.012 * (id * 3 % 7),
                        size * (1.1 if 'lash' in person['marks'] else 0.95), MELODIES[id * 3 % len(MELODIES)])


def calls_of(name):
    """Made of the sounds of the name: three ways to say something, a question and an exclamation."""
    parts = re.findall(r'[^aeiou]*[aeiou](?:[^aeiou](?![aeiou]))*', re.sub(r'y(?![aeiou])', 'i', name))
    first, last = parts[0], parts[-1]
    whole = ''.join(parts[:2])
    return {
        'jp': (whole, f'{last} ne', f'{first} sa', f'{first} ka', f'{last} yo'),
        'us': (whole, f'so {last}', f'wel {first}', f'e {first}', f'he{first}'),
    }


ENDINGS = 0.9, 0.85, 0.95, 1.45, 1.15

people = {name.lower(): voice_of(person) for name, person in WHO.items()}
people |= speech.VOICES
del people['pier']

folder = os.path.join(sys.argv[1], 'Android')
for (speaker, number), languages in LINES.items():
    for language, line in languages.items():
        path = f'{folder}/{language}/sound/voice/vic_{speaker}_{number:03}.wav'
        speech.write(path, people[speaker], line, loudness=0.7)
for speaker, voice in people.items():
    for language, calls in calls_of('tavenrok' if speaker == 'bronze' else speaker).items():
        if (speaker, language) == ('bronze', 'us'):
            continue
        for number, (call, ending) in enumerate(zip(calls, ENDINGS), 1):
            path = f'{folder}/{language}/sound/voice/vic_{speaker}_call_{number}.wav'
            speech.write(path, voice, call, ending, 0.6 if number == 5 else 0.5)
