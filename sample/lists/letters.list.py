"""Glyph sprites: a ring of letters, and in it a square as a quad and as either triangle."""
from math import cos, sin, tau

from lettering import FONTS, PAPER, CORAL, LAMP, numbers


def glyph(letter, corners, colours=(PAPER, PAPER), mode=0):
    return f'spritemojis {{ mode: {mode} font_no: 1 code: {ord(letter)} pos: {numbers(corners)} color: {list(colours)} }}'


def on_ring(angle):
    for across, out in (-60, 480), (60, 480), (-60, 360), (60, 360):
        yield 960 + across * cos(angle) + out * sin(angle)
        yield 540 + across * sin(angle) - out * cos(angle)


def lines():
    yield f'SpriteTextList {{ {FONTS} }}'
    yield 'SpriteMojiList {'
    ring = 'あさのふねがみなとをおわれる'
    for i, letter in enumerate(ring):
        yield glyph(letter, on_ring(tau * i / len(ring)))
    yield glyph('■', (660, 440, 860, 440, 660, 640, 860, 640), (LAMP, CORAL))
    yield glyph('■', (860, 640, 1060, 640, 1060, 440), (LAMP, CORAL))
    yield glyph('■', (1260, 440, 1260, 640, 1060, 440), (LAMP, CORAL), mode=0x80)
    yield '}'
