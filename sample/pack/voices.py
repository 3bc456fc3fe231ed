#!/usr/bin/env python3
# The voices of the stories.
import os
import sys

sys.path.append(os.path.join(os.path.dirname(os.path.abspath(__file__)), '..'))
import speech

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

for (speaker, number), languages in LINES.items():
    for language, line in languages.items():
        path = os.path.join(sys.argv[1], 'Android', language, 'sound', 'voice', f'vic_{speaker}_{number:03}.wav')
        speech.write(path, speaker, line)
