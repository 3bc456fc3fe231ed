# How people sound. Nobody here speaks a language of the players, so everybody mumbles, each with a pitch, a haste, a
# mouth and a melody of their own.
import math
import os
import random
import struct
from dataclasses import dataclass
from functools import cache

RATE = 16000
TABLE = 512  # samples of one period

# Where the mouth lets sound through, in hertz.
VOWELS = {'a': (800, 1200), 'e': (500, 1900), 'i': (300, 2300), 'o': (500, 900), 'u': (330, 800)}
HUMS = 'mn'
HISSES = 'sfhzvjc'
STOPS = 'ptkbdgqx'  # the lips shut, and open with a small burst


@dataclass(frozen=True)
class Voice:
    pitch: float  # hertz
    syllable: float  # seconds
    mouth: float = 1  # the smaller the person, the higher what it lets through
    melody: tuple = (0,)  # semitones, syllable by syllable
    loudness: float = 0.24


VOICES = {
    'runa': Voice(230, 0.13, 1.12, (0, 3)),
    'osk': Voice(118, 0.17, 0.92, (0, -2), 0.16),  # he mumbles, and the game turns him up
    'tavenrok': Voice(150, 0.2, 0.85, (0, -5, 2)),
    'bronze': Voice(84, 0.24, 0.7, (0, -3)),
    'mirel': Voice(320, 0.1, 1.3, (0, 5, 7)),
    'keeper': Voice(178, 0.15, 0.95, (2, 0, -3)),
    'linnet': Voice(270, 0.13, 1.2, (5, 0)),
    'tessun': Voice(196, 0.18, 1.05, (0, -4)),
    'varlo': Voice(138, 0.12, 0.95, (0, 7)),
    'lumfy': Voice(215, 0.15, 0.95, (0, 4)),
    'crodel': Voice(80, 0.19, 0.8, (0, -1)),
    'zinnik': Voice(172, 0.09, 1.25, (7, 0)),
    'pier': Voice(262, 0.34),  # somebody who calls across the water
}


@cache
def period(mouth, pitch):
    samples = [0.0] * TABLE
    for harmonic in range(1, int(3600 / pitch) + 1):
        loud = sum(math.exp(-((harmonic * pitch - opening) / 160) ** 2) / (1 + i) for i, opening in enumerate(mouth))
        loud = (loud + 0.03) / harmonic ** 0.3
        for i in range(TABLE):
            samples[i] += loud * math.sin(2 * math.pi * harmonic * i / TABLE)
    peak = max(map(abs, samples))
    return [sample / peak for sample in samples]


class Mouth:
    def __init__(self, voice):
        self.voice, self.phase, self.sound = voice, 0.0, []
        self.chance = random.Random(7)

    def sing(self, opening, tone, end, seconds, volume):
        mouth = tuple(hertz * self.voice.mouth for hertz in opening)
        table, count = period(mouth, round(tone / 4) * 4), int(RATE * seconds)
        for i in range(count):
            swell = min(1, (i + 1) / 160, (count - i) / 300)
            now = tone + (end - tone) * i / count
            self.phase = (self.phase + now * (1 + 0.012 * math.sin(i / 420)) * TABLE / RATE) % TABLE
            self.sound.append(volume * swell * table[int(self.phase)])

    def hiss(self, seconds, volume):
        former, count = 0.0, int(RATE * seconds)
        for i in range(count):
            breath = self.chance.uniform(-1, 1)
            self.sound.append(volume * math.sin(math.pi * i / count) * (breath - former) / 2)
            former = breath

    def rest(self, seconds):
        self.sound += [0.0] * int(RATE * seconds)

    def say(self, letter, tone):
        if letter in HUMS:
            self.sing((250, 1100), tone, tone, 0.05, 0.3)
        elif letter in HISSES:
            self.hiss(0.06, 0.3)
        elif letter in STOPS:
            self.rest(0.04)
            self.hiss(0.01, 0.5)
        elif letter in 'lrwy':
            self.sing((350, 1300), tone, tone, 0.03, 0.35)


def speak(line, voice, ending):
    """`ending` is what becomes of the tone in the last syllable: below 1 it falls, above it rises."""
    mouth, number = Mouth(voice), 0
    count = sum(letter in VOWELS for letter in line)
    for letter in line:
        step = voice.melody[min(number, count - 1) % len(voice.melody)]
        tone = voice.pitch * 2 ** (step / 12) * (1.1 - 0.2 * number / count)
        if letter == ' ':
            mouth.rest(voice.syllable * 0.25)
        elif letter in VOWELS:
            number += 1
            last = number == count
            mouth.sing(VOWELS[letter], tone, tone * (ending if last else 1), voice.syllable * (1.6 if last else 1), 0.7)
        else:
            mouth.say(letter, tone)
    return mouth.sound


def write(path, voice, line, ending=0.9, loudness=1):
    os.makedirs(os.path.dirname(path), exist_ok=True)
    sound = speak(line, voice, ending)
    energy = sum(sample * sample for sample in sound) / sum(sample != 0 for sample in sound)
    gain = min(loudness * voice.loudness / math.sqrt(energy), 0.95 / max(map(abs, sound)))
    size = 2 * len(sound)
    with open(path, 'wb') as file:
        file.write(struct.pack('<4sI4s4sIHHIIHH4sI', b'RIFF', 36 + size, b'WAVE', b'fmt ', 16, 1, 1, RATE, 2 * RATE, 2, 16,
                               b'data', size))
        file.write(struct.pack(f'<{len(sound)}h', *(int(32767 * gain * sample) for sample in sound)))
