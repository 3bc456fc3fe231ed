"""Sprite text: plain, with a rim, inverted and with a shadow on the screen, and a row in a group."""
from lettering import FONTS, PAPER, CORAL, LAMP, BLUE, numbers

OUTLINED, INVERTED, SHADOWED = 0x10, 0x40, 0x80


def entry(text, top, flags=0, mode=0, lean=0.0):
    out = f'spritetexts {{ header {{ sort_order_no: 400 }} mode: {mode} font_no: 1'
    for i, letter in enumerate(text):
        left, right, bottom = -0.8 + i * 0.15, -0.63 + i * 0.15, top - 0.3
        corners = left + lean, top, right + lean, top, right, bottom, left, bottom
        out += f' texts {{ code: {ord(letter)} mode: {flags} pos: {numbers(corners)} color: {[PAPER, LAMP, CORAL, BLUE]} }}'
    return out + ' }'


def lines():
    yield 'SpriteTextList { ' + FONTS
    yield entry('あさの ふね', 0.9)
    yield entry('あかね', 0.55, OUTLINED, lean=0.05)
    yield entry('おもわぬ', 0.2, INVERTED)
    yield entry('なかま', -0.15, SHADOWED)
    yield entry('かもめ', -0.5, OUTLINED, mode=3)
    yield '}'
