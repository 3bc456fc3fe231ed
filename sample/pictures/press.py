"""The hand press: the inks and the printing tricks that all drawing scripts share."""
import os
import re
from itertools import count

INK, PAPER, LAMP, SEA, CORAL = '#1D2740', '#F5EBD5', '#F0B02E', '#22696F', '#BF3F2B'
BLUE, MOSS, FOG, NIGHT = '#2F5C96', '#4F6F2A', '#AFC0C6', '#131A2C'

_ids = count(1)


def mix(a, b, part):
    """Colour a with a part of colour b printed over it."""
    pairs = zip(bytes.fromhex(a[1:]), bytes.fromhex(b[1:]))
    return '#' + ''.join(f'{round(x + (y - x) * part):02X}' for x, y in pairs)


def at(places):
    """Places written as 'x,y x,y'; more numbers may follow each."""
    return [tuple(float(n) if '.' in n else int(n) for n in place.split(',')) for place in places.split()]


def circle(x, y, r):
    return f'M{x - r},{y} a{r},{r} 0 1 1 {2 * r},0 a{r},{r} 0 1 1 {-2 * r},0Z'


def solid(d, fill, line=5, shade=(12, 9), rim=4, over=''):
    """A printed shape: its colour sits a little low and right of its outline, so that paper shows on the upper left;
    the lower right lies in shade. `over` is drawn on the colour and cut off at the outline."""
    i = next(_ids)
    dark = mix(fill, INK, 0.24)
    low = (
        f'<use href="#p{i}" fill="{dark}"/><use href="#p{i}" x="{-shade[0] - rim}" y="{-shade[1] - rim}" fill="{fill}"/>'
        if shade
        else f'<use href="#p{i}" fill="{fill}"/>'
    )
    return (
        f'<clipPath id="c{i}"><path id="p{i}" d="{d}"/></clipPath><g clip-path="url(#c{i})">'
        f'<use href="#p{i}" fill="{PAPER}"/><g transform="translate({rim} {rim})" clip-path="url(#c{i})">{low}</g>{over}</g>'
        f'<use href="#p{i}" fill="none" stroke="{INK}" stroke-width="{line}"/>'
    )


def flat(d, fill, line=5):
    return f'<path d="{d}" fill="{fill}" stroke="{INK}" stroke-width="{line}"/>'


def fill(d, colour, opacity=1):
    return f'<path d="{d}" fill="{colour}"' + (f' opacity="{opacity}"' if opacity < 1 else '') + '/>'


def stroke(d, colour=INK, width=5):
    return f'<path d="{d}" fill="none" stroke="{colour}" stroke-width="{width}"/>'


def pattern(colour):
    """The one pattern for fog, water and night, to be used as url(#dots)."""
    places = f'{circle(6, 6, 2.4)} {circle(18, 18, 2.4)}'
    return f'<pattern id="dots" width="24" height="24" patternUnits="userSpaceOnUse"><path d="{places}" fill="{colour}"/></pattern>'


def _own_ids(body):
    """Numbers a picture's ids anew, so that it stays the same whatever was drawn before it."""
    new = {}
    for name in re.findall(r' id="([a-z]+\d+)"', body):
        new.setdefault(name, f'i{len(new)}')
    return re.sub(r'( id="|href="#|url\(#)([a-z]+\d+)\b', lambda use: use[1] + new.get(use[2], use[2]), body)


def svg(width, height, body, box=None):
    box = box or (0, 0, width, height)
    return (
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" viewBox="{" ".join(map(str, box))}">'
        f'<g stroke-linejoin="round" stroke-linecap="round">{_own_ids(body)}</g></svg>\n'
    )


def write(folder, name, text):
    path = os.path.join(folder, name + '.svg')
    os.makedirs(os.path.dirname(path), exist_ok=True)
    with open(path, 'w', encoding='utf-8') as file:
        file.write(text)
