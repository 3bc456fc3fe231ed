"""What the recorded lists of letters share."""


def colour(rgba):
    """0xRRGGBBAA as the signed number that the lists hold."""
    return rgba - (rgba >> 31 << 32)


WHITE, PAPER, LAMP, CORAL, BLUE = map(colour, (0xFFFFFFFF, 0xF5EBD5FF, 0xF0B02EFF, 0xBF3F2BFF, 0x2F5C96FF))


def codes(text):
    return [ord(letter) for letter in text]


def numbers(values):
    return [round(value, 3) for value in values]


FONTS = ' '.join(f'fonts {{ font_name: {codes(name)} }}' for name in ('text', 'bold'))
