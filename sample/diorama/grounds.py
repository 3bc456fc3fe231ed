"""What is printed on the turf. Each feature is drawn about (0, 0), in a width and a depth."""
from easel import *

from .coast import blob
from .drawings import STONE
from .stage import drawn

BRINES = light(ROSE, 0.3), light(SEA, 0.5), light(SEA, 0.32), light(ROSE, 0.1), light(ROSE, 0.45), light(SEA, 0.5)
GLINTS = 'M-26,-8 h20 M2,8 h24 M-18,13 h8'


def filled(d, water):
    """Below its bank, which casts a shade."""
    return within(d, fill(d, dark(water, 0.22)) + put(fill(d, water), 4, 7) + stroke(GLINTS, light(water, 0.7), 3))


def pan(w, d, number):
    basin = flat(cut(-w / 2, -d / 2, w, d, 6), PAPER, 3)
    return basin + filled(cut(7 - w / 2, 7 - d / 2, w - 14, d - 14, 6), BRINES[number % len(BRINES)])


def pond(w, d, number):
    outline = drawn(blob(0, 0, w / 200, d / 200))
    pads = ''.join(flat(oval(x * w, y * d, 8, 6), LEAF, 2) for x, y in at('0.22,-0.14 0.3,0.04'))
    return stroke(outline, STRAW, 14) + filled(outline, light(SEA, 0.28)) + stroke(outline, INK, 3) + pads


def bed(w, d, number):
    """Of cabbages, or of pumpkins."""
    crop = (LEAF, GINGER)[number % 2]
    rows = [-d / 2 + 16 + 24 * i for i in range(int((d - 8) / 24))]
    heads = ' '.join(circle(-w / 2 + 16 + 22 * i, y, 7.5) for y in rows for i in range(int((w - 10) / 22)))
    furrows = stroke(' '.join(f'M{-w / 2 + 8},{y + 4} h{w - 16}' for y in rows), dark(BROWN, 0.3), 5)
    return flat(cut(-w / 2, -d / 2, w, d, 6), light(BROWN, 0.1), 3) + furrows + flat(heads, crop, 2.2)


def hill_figure(w, d, number):
    """A fish, cut into the chalk."""
    fish = 'M-50,0 Q-14,-36 26,-4 L50,-20 L44,0 L50,20 L26,4 Q-14,36 -50,0Z'
    marks = stroke('M-22,-13 q8,13 0,26 M-4,-11 q7,11 0,22 M11,-6 q4,6 0,12', LEAF, 3) + fill(circle(-34, -2, 3), LEAF)
    return f'<g transform="scale({w / 100} {d / 50})">{flat(fish, PAPER, 1.6)}{marks}</g>'


def causeway(w, d, number):
    """The heads of basalt columns."""
    pick, out = random.Random(number), ''
    for j in range(-4, 5):
        for i in range(-8, 9):
            x, y = (i + j % 2 / 2) * 28, j * 24.2
            if math.hypot(x / w, y / d) < pick.uniform(0.4, 0.52):
                out += flat(polygon(ring(6, 15.5, x, y)), pick.choice((SLATE, STONE, INKS['ink'], dark(SLATE))), 2.2)
    return out


def stones(w, d, number):
    """To step on, along the longer side."""
    steps = int(max(w, d) / 24)
    places = [((i / steps - 0.5) * w + 4 * math.sin(i * 2.4), (i / steps - 0.5) * d) for i in range(steps + 1)]
    return flat(' '.join(oval(x, y, 10, 7.5) for x, y in places), light(FOG, 0.4), 2)


FEATURES = dict(pans=pan, ponds=pond, beds=bed, figures=hill_figure, causeways=causeway, stones=stones)


def features(plan):
    """By kind, each with its places 'column,z,width,depth'."""
    return ''.join(
        put(FEATURES[kind](w * 100, d * 100, number), c * 100, z * 100)
        for kind, places in plan.items()
        for number, (c, z, w, d) in enumerate(at(places))
    )


def upright(drawing, c, z):
    """A small drawing, stretched and turned so that it seems to stand."""
    return f'<g transform="translate({c * 100:.0f} {z * 100:.0f}) rotate(-13.6) scale(1 1.6)">{drawing}</g>'


def meadow(edge, turf, patch, blossoms, seed):
    """Patches, tufts and flowers, and a light rim on the upper left."""
    pick, (columns, rows) = random.Random(seed), zip(*edge)
    anywhere = lambda: (pick.uniform(min(columns), max(columns)), pick.uniform(min(rows), max(rows)))
    area = int((max(columns) - min(columns)) * (max(rows) - min(rows)))
    tuft = stroke('M0,0 l-5,-9 M0,0 v-12 M0,0 l5,-9', dark(patch, 0.4), 2)
    blooms = [fill(circle(0, 0, 2.6) + circle(8, -4, 2.2) + circle(10, 4, 2), colour) for colour in blossoms]
    marks = fill(' '.join(drawn(blob(*anywhere(), pick.uniform(0.5, 1), 0.4)) for _ in range(area // 3)), patch)
    marks += ''.join(upright(pick.choice([tuft] * 3 + blooms), *anywhere()) for _ in range(area * 4))
    d = drawn(edge)
    rim = stroke(d, light(turf, 0.6), 30) + fill(d, light(turf, 0.6))
    return rim + put(fill(d, turf) + within(d, marks), 5, 7)
