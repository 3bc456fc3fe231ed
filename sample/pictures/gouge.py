"""Cutting tools for cards, beasts and machines: curves through points, tapering limbs, rope, fog and eyes.

Points are written 'x,y x,y'; a '!' makes a corner, a third number is a radius. Shapes take side, x, y, s and turn,
which move the points and so leave the light where it is."""
import math
from itertools import count

from easel import BROWN, ICONS, INKS, LEAF, PLUM, ROSE, SLATE, STRAW, WHEAT, WHO, WOOD  # noqa: F401
from easel import box, dotted, floorboards, nick, oval, people as folk, polar, put, star, within as inside  # noqa: F401
from press import *
from wardrobe import flower  # noqa: F401

IRON = INKS['ink']
MIST, ICE = mix(FOG, PAPER, 0.55), mix(mix(BLUE, SEA, 0.3), PAPER, 0.6)
EMBER, GLASS, GLOW = mix(LAMP, CORAL, 0.42), mix(SEA, PAPER, 0.3), mix(LAMP, PAPER, 0.5)
BOTH = (-1, 1)
_ids = count(1)


# --- shapes: each gives the text of a path -------------------------------------------------------------------------


def points(places, side=1, x=0, y=0, s=1, turn=0):
    cos, sin = math.cos(math.radians(turn)), math.sin(math.radians(turn))
    out = []
    for place in places.split():
        a, b, r = ([float(n) for n in place.rstrip('!').split(',')] + [0])[:3]
        out.append((x + side * s * (a * cos - b * sin), y + s * (a * sin + b * cos), r * s, place[-1] == '!'))
    return out


def _through(p, closed):
    n = len(p)

    def pull(i):
        if p[i % n][3] or not closed and i in (0, n - 1):
            return 0, 0
        a, b = p[(i - 1) % n], p[(i + 1) % n]
        return (b[0] - a[0]) / 6, (b[1] - a[1]) / 6

    d = f'M{p[0][0]:.1f},{p[0][1]:.1f}'
    for i in range(n if closed else n - 1):
        a, b, u, v = p[i], p[(i + 1) % n], pull(i), pull(i + 1)
        d += f'C{a[0] + u[0]:.1f},{a[1] + u[1]:.1f} {b[0] - v[0]:.1f},{b[1] - v[1]:.1f} {b[0]:.1f},{b[1]:.1f}'
    return d + 'Z' * closed


def blob(places, *how, **more):
    return _through(points(places, *how, **more), True)


def curve(places, *how, **more):
    return _through(points(places, *how, **more), False)


def poly(places, *how, **more):
    return 'M' + 'L'.join(f'{p[0]:.1f},{p[1]:.1f}' for p in points(places, *how, **more)) + 'Z'


def twin(half, **how):
    """A shape with two equal halves, given by its right one from top to bottom."""
    left = [p[1:] if p[0] == '-' else '-' + p for p in reversed(half.split()) if not p.startswith('0,')]
    return blob(half + ' ' + ' '.join(left), **how)


def billow(places, *how, **more):
    """Clockwise points joined by bulging arcs: fog, foam, steam, beards."""
    p = points(places, *how, **more)
    sweep = int((how[0] if how else more.get('side', 1)) > 0)
    d = f'M{p[0][0]:.1f},{p[0][1]:.1f}'
    for a, b in zip(p, p[1:] + p[:1]):
        r = math.dist(a[:2], b[:2]) * 0.56
        d += f'L{b[0]:.1f},{b[1]:.1f}' if a[3] else f'A{r:.1f},{r:.1f} 0 0 {sweep} {b[0]:.1f},{b[1]:.1f}'
    return d + 'Z'


def spine(places, *how, **more):
    """Close samples along a curve: x, y, radius and the direction."""
    p = points(places, *how, **more)
    p = p[:1] + p + p[-1:]
    row = [
        [
            b[k]
            + t
            * (c[k] - a[k] + t * (2 * a[k] - 5 * b[k] + 4 * c[k] - d[k] + t * (3 * (b[k] - c[k]) + d[k] - a[k])))
            / 2
            for k in range(3)
        ]
        for a, b, c, d in zip(p, p[1:], p[2:], p[3:])
        for t in (i / 20 for i in range(20))
    ] + [list(p[-1][:3])]
    out = []
    for i, (x, y, r) in enumerate(row):
        a, b = row[max(i - 1, 0)], row[min(i + 1, len(row) - 1)]
        length = math.dist(a[:2], b[:2]) or 1
        out.append((x, y, max(r, 0.3), (b[0] - a[0]) / length, (b[1] - a[1]) / length))
    return out


def along(places, step, *how, **more):
    """Samples of a spine, `step` radii apart."""
    gone, last = 0, None
    for sample in spine(places, *how, **more):
        gone += math.dist(sample[:2], last) if last else 0
        last = sample[:2]
        if gone >= max(step * sample[2], 7):
            gone = 0
            yield sample


def tube(places, *how, **more):
    """A limb, tail or brush stroke that swells and tapers."""
    p = spine(places, *how, **more)
    edge = lambda k, row: 'L'.join(f'{x + k * r * v:.1f},{y - k * r * u:.1f}' for x, y, r, u, v in row)
    cap = lambda q: f'A{q[2]:.1f},{q[2]:.1f} 0 0 1 '
    return f'M{edge(1, p)}{cap(p[-1])}{edge(-1, p[::-1])}{cap(p[0])}{edge(1, p[:1])}Z'


def round_box(x, y, w, h, r):
    arc = f'a{r},{r} 0 0 1 '
    return f'M{x + r},{y}H{x + w - r}{arc}{r},{r}V{y + h - r}{arc}{-r},{r}H{x + r}{arc}{-r},{-r}V{y + r}{arc}{r},{-r}Z'


def rays(x, y, r, n, turn=0, part=0.5):
    corner = lambda i: '%s,%s' % polar(x, y, r, turn + i * 360 / n)
    return ''.join(f'M{x},{y}L{corner(i)}L{corner(i + part)}Z' for i in range(n))


def sparkle(x, y, r):
    return f'M{x},{y - r}Q{x},{y} {x + r},{y}Q{x},{y} {x},{y + r}Q{x},{y} {x - r},{y}Q{x},{y} {x},{y - r}Z'


def drop(x, y, r):
    return f'M{x},{y - 2 * r}Q{x + r},{y - r * .6} {x + r},{y}a{r},{r} 0 0 1 {-2 * r},0Q{x - r},{y - r * .6} {x},{y - 2 * r}Z'


# --- printed things: each gives SVG --------------------------------------------------------------------------------


def mass(d, colour, over='', depth=14, line=5):
    """Like solid, but the shade also falls on what is printed over the colour."""
    i = next(_ids)
    shade = (
        f'<mask id="m{i}"><path d="{d}" fill="#fff"/><path d="{d}" transform="translate({-depth} {-depth * .7:.1f})"/></mask>'
        f'<path d="{d}" fill="{INK}" opacity=".24" mask="url(#m{i})"/>'
    )
    return solid(d, colour, line, None, 4, over + shade)


def bit(d, colour, over=''):
    """A small printed part."""
    return solid(d, colour, 4, (4, 3), 2, over)


def wire(d, colour, width=7):
    return stroke(d, INK, width + 8) + stroke(d, colour, width)


def spots(places, colour, r=4):
    return fill(''.join(circle(x, y, size or r) for x, y, size, _ in points(places)), colour)


def hoops(places, step, colour, width, slant=0, *how, **more):
    """Lines across a tube."""
    return stroke(
        ''.join(
            f'M{x + r * (v - u * slant):.1f},{y - r * (u + v * slant):.1f}Q{x + u * r * .45:.1f},{y + v * r * .45:.1f} '
            f'{x - r * (v - u * slant):.1f},{y + r * (u + v * slant):.1f}'
            for x, y, r, u, v in along(places, step, *how, **more)
        ),
        colour,
        width,
    )


def rope(places, colour=WOOD, *how, **more):
    r = max(p[2] for p in points(places, *how, **more))
    lay = hoops(places, 1.0, mix(colour, INK, 0.45), max(3, r / 9), 0.55, *how, **more)
    return mass(tube(places, *how, **more), colour, lay, r * 0.4, 5 if r > 9 else 4)


def teeth(places, length, n, colour=PAPER, **how):
    """A row along a curve that runs from left to right; a negative length points up."""
    p = spine(places, **how)
    out = ''
    for i in range(n):
        a, b = p[i * (len(p) - 1) // n], p[(i + 1) * (len(p) - 1) // n]
        k = length * (1, 0.72)[i % 2] / (math.dist(a[:2], b[:2]) or 1)
        tip = (a[0] + b[0]) / 2 - (b[1] - a[1]) * k, (a[1] + b[1]) / 2 + (b[0] - a[0]) * k
        out += flat(f'M{a[0]:.1f},{a[1]:.1f}L{tip[0]:.1f},{tip[1]:.1f}L{b[0]:.1f},{b[1]:.1f}Z', colour, 4)
    return out


def eye(x, y, r, lid=None, slant=0, shut=0.35, look=(-0.15, 0.15), colour=LAMP):
    """The eye of all that the fog dreams: lamp-yellow. A lid that slants towards the nose is cross."""
    px, py = x + look[0] * r, y + look[1] * r
    over = fill(oval(px, py, r * 0.34, r * 0.48), INK) + fill(circle(px - r * 0.14, py - r * 0.14, r * 0.13), PAPER)
    if lid:
        over += flat(poly(f'-2,{2 * shut - 1} 2,{2 * shut - 1} 2,-3 -2,-3', x=x, y=y, s=r, turn=slant), lid, 5)
    return solid(circle(x, y, r), colour, 4, None, 0, over)


def glare(x, y, s=1, side=1, colour=LAMP, turn=0, pupil=True):
    """A fierce eye; its inner corner points against `side`."""
    how = dict(side=side, x=x, y=y, s=s, turn=turn)
    slit = fill(tube('-1,-18,1 -1,2,6 -1,20,1', **how), INK) if pupil else ''
    return solid(blob('-32,12! 0,-6 38,-20! 28,8 2,20', **how), colour, 4, None, 0, slit) + fill(
        tube('-40,16,2 -4,-8,7 50,-29,2', **how), INK
    )


def curl(x, y, r, side=1, colour=SLATE, width=4):
    turns = (polar(0, 0, 105 - i * 7.5, 230 + i * 45) for i in range(12))
    return stroke(curve(' '.join(f'{a},{b}' for a, b in turns), side, x, y, r / 100), colour, width)


def vapour(d, colour=MIST, over=''):
    """Fog has no black outline."""
    return (
        fill(d, mix(colour, GLASS, 0.3))
        + inside(d, put(fill(d, mix(colour, PAPER, 0.4)), -5, -7) + over)
        + stroke(d, mix(SLATE, GLASS, 0.4), 3)
    )


def wisp(x, y, s=1, side=1, turn=0):
    """The rag of fog in which a beast still stands."""
    how = dict(side=side, x=x, y=y, s=s, turn=turn)
    d = billow('-30,12 -14,-14 26,-20 70,-26 92,-4! 122,4! 96,14!', **how)
    middle = points('48,-14', **how)[0]
    return vapour(d, MIST, curl(*middle[:2], 13 * s, side, mix(MIST, SLATE, 0.6), 3))


def fog_bed(w, h, x=0, colour=MIST):
    """The heap of fog out of which the great ones rise."""
    out, line = '', mix(colour, SLATE, 0.6)
    for wide, high, y, tone in (w * 0.9, h, -h * 0.16 - 6, mix(colour, GLASS, 0.45)), (w * 0.76, h * 0.62, 0, colour):
        n = max(3, round(wide / h / 1.15)) + (y == 0)
        top = [
            (
                x + wide * (i / n - 0.5),
                y - 14 - high * (0.3 + 0.16 * (i % 2)) * math.sin(math.pi * (i + 0.2) / (n + 0.4)) ** 0.7,
            )
            for i in range(n + 1)
        ]
        left, right = x - wide / 2, x + wide / 2
        d = billow(
            f'{left - w * .05:.0f},{y - 8:.0f}! '
            + ' '.join(f'{a:.0f},{b:.0f}' for a, b in top)
            + f'! {right + w * .05:.0f},{y - 8:.0f}! {right - 30:.0f},{y:.0f}! {left + 30:.0f},{y:.0f}!'
        )
        marks = ''.join(
            curl((a[0] + b[0]) / 2, (a[1] + b[1]) / 2 - 2, h * 0.15, (1, -1)[i % 2], line)
            for i, (a, b) in enumerate(zip(top, top[1:]))
            if i % 2 == 0
        )
        out += vapour(d, tone, marks if y == 0 else dotted(d, PAPER, 0.8))
    return out


def anchor(x, y, s=1, turn=0, colour=IRON):
    """Hangs from its ring at (x, y) and is 190 long."""
    how = dict(x=x, y=y, s=s, turn=turn)
    hook = '0,10 11,14! 12,150! 48,140 66,112! 48,112! 86,70! 98,126! 84,118! 60,166 0,192!'
    return (
        wire(circle(x, y, 16 * s), colour, 8 * s)
        + mass(twin(hook, **how), colour, depth=7 * s)
        + bit(tube('-44,42,9 44,42,9', **how), WOOD)
    )


def harpoon():
    """The keeper's, with writing on it. Its point is at (0, 14), and it is 370 long."""
    label = flat(box(-15, -232, 30, 74), PAPER, 4)
    label += stroke('M-7,-220h14M-7,-209h11M-7,-198h14M-7,-187h8M-7,-176h12', width=3)
    shaft = wire('M4,-318Q74,-330 66,-250T92,-176', STRAW) + wire('M0,-84V-322', WOOD, 18) + label
    shaft += ''.join(flat(box(-15, y, 30, 16), LAMP, 4) for y in (-318, -112)) + wire(circle(0, -338, 15), LAMP)
    return shaft + solid('M0,14L-18,-34L-56,-92L-20,-70L-16,-100H16L20,-70L56,-92L18,-34Z', FOG, 5, (9, 0))


def lifebuoy(x, y, r):
    ring = lambda colour, width, more='': stroke(circle(x, y, r), colour, width).replace('/>', more + '/>')
    return (
        ring(INK, r * 0.62 + 9)
        + ring(PAPER, r * 0.62)
        + ring(
            CORAL,
            r * 0.62,
            f' stroke-dasharray="{r * math.pi / 4:.1f}" stroke-dashoffset="{r * .39:.1f}" stroke-linecap="butt"',
        )
    )


def lantern(x, y, s=1, light=LAMP):
    """Hangs from (x, y)."""
    return put(
        stroke('M-12,16Q0,-14 12,16', width=5)
        + solid('M-20,28H20L26,72H-26Z', light, 5, None, 0, fill(drop(0, 56, 9), PAPER) if light == LAMP else '')
        + flat('M-26,30L-13,13H13L26,30Z', IRON)
        + flat(box(-30, 72, 60, 10), CORAL),
        x,
        y,
        s,
    )


def fish(x, y, s=1, turn=0, colour=FOG, side=1):
    how = dict(side=side, x=x, y=y, s=s, turn=turn)
    return bit(blob('-40,0! -14,-15 22,-4! 42,-16! 36,0! 42,16! 22,4! -14,15', **how), colour) + fill(
        tube('-25,-3,3 -24,-3,3', **how), INK
    )


def shadow(x, y, w, h=None):
    return fill(oval(x + 6, y, w / 2, h or w / 12), INK, 0.24)
