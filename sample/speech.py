# How people sound. Nobody here speaks a language of the players, so everybody mumbles: a vowel for each syllable of the
# line, with the speaker's pitch and haste.
import math
import os
import struct

RATE = 16000
TABLE = 512  # samples of one period

# Where the mouth lets sound through, in hertz.
VOWELS = {'a': (800, 1200), 'e': (500, 1900), 'i': (300, 2300), 'o': (500, 900), 'u': (330, 800)}

LOUDNESS = {'osk': 12000}  # he mumbles, and the game turns him up
SPEAKERS = {  # pitch in hertz, seconds a syllable
    'runa': (230, 0.13),
    'osk': (118, 0.17),
    'tavenrok': (150, 0.2),
    'bronze': (92, 0.24),
    'pier': (262, 0.34),  # somebody who calls across the water
}


def period(vowel, pitch):
    samples = [0.0] * TABLE
    for harmonic in range(1, int(3600 / pitch) + 1):
        loud = sum(math.exp(-((harmonic * pitch - formant) / 160) ** 2) / (1 + i) for i, formant in enumerate(VOWELS[vowel]))
        loud = (loud + 0.03) / harmonic ** 0.3
        for i in range(TABLE):
            samples[i] += loud * math.sin(2 * math.pi * harmonic * i / TABLE)
    peak = max(map(abs, samples))
    return [sample / peak for sample in samples]


def speak(line, pitch, length):
    sound, phase = [], 0.0
    syllables = [letter for letter in line if letter in VOWELS or letter == ' ']
    for number, vowel in enumerate(syllables):
        if vowel == ' ':
            sound += [0.0] * int(RATE * length * 0.25)
            continue
        tone = pitch * (1.12 - 0.24 * number / len(syllables) + 0.05 * (ord(vowel) % 3))  # it falls towards the end
        table = period(vowel, tone)
        count = int(RATE * length * (1.6 if number == len(syllables) - 1 else 1))
        for i in range(count):
            swell = min(1, i / 200, (count - i) / 500)
            phase = (phase + tone * (1 + 0.012 * math.sin(i / 420)) * TABLE / RATE) % TABLE
            sound.append(0.7 * swell * table[int(phase)])
    return sound


def write(path, speaker, line):
    os.makedirs(os.path.dirname(path), exist_ok=True)
    sound = [int(LOUDNESS.get(speaker, 18000) * sample) for sample in speak(line, *SPEAKERS[speaker])]
    size = 2 * len(sound)
    with open(path, 'wb') as file:
        file.write(struct.pack('<4sI4s4sIHHIIHH4sI', b'RIFF', 36 + size, b'WAVE', b'fmt ', 16, 1, 1, RATE, 2 * RATE, 2, 16,
                               b'data', size))
        file.write(struct.pack(f'<{len(sound)}h', *sound))
