"""A text list: a gradient, the looks of tags, the bold face, and on the right a square to measure by."""
from lettering import FONTS, PAPER, CORAL, LAMP, codes, numbers


def item(text, top, colours=(PAPER, PAPER), font=0, left=200, size=140):
    letters = [c for c in text.rpartition('>')[2] if c != '\n']
    boxes = [(left + i * size * 0.86, top, left + i * size * 0.86 + size, top + size) for i in range(len(letters))]
    return (
        f'texts {{ header {{ sort_order_no: 500 }} font_no: {font} scolor: {CORAL} codes: {codes(text)} '
        f'pos: {numbers(edge for box in boxes for edge in box)} vcolor: {list(colours) * len(letters)} }}'
    )


def lines():
    yield 'TextList { ' + FONTS
    yield item('あさの ふね', 60, (PAPER, LAMP))
    yield item('<CLT=cltSTRONG>あかね', 260, font=1)
    yield item('<CLT=cltMIND>おもわぬ', 460)
    yield item('<CLT=cltAGREE>なかま', 660, font=1)
    yield item('■', 300, (LAMP, CORAL), left=1300, size=400)
    yield '}'
