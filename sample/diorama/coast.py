"""Land and the water round it. A coast is made of discs, melted together."""
import math
import random
from functools import cached_property
from itertools import cycle

from easel import INK, LAMP, LEAF, PAPER, SEA, dark, light, mix

from .geometry import SHORE, USUAL_VIEW, WATER, counter_clockwise, is_seen, level, pairs, plus, runs, unit, with_hole
from .stage import LINE

SAND = mix(PAPER, LAMP, 0.26)
# How far from the coast each band of water reaches. The last is the surf.
SHALLOWS = (1.5, SEA), (0.92, light(SEA, 0.15)), (0.52, mix(light(SEA, 0.34), LEAF, 0.08)), (0.32, PAPER)
LAYER = 0.006  # between sheets that lie on one another


def ripple(c, z):
    waves = math.sin(2.1 * c + 1.3 * z) + math.sin(1.1 * c - 2.7 * z + 2) + 0.6 * math.sin(4.3 * c + 3.7 * z + 1)
    return waves / 2.6


def blob(c, z, a, b, points=26):
    edge = ((math.cos(t), math.sin(t)) for t in (math.tau * i / points for i in range(points)))
    return [(c + a * u * k, z + b * v * k) for u, v in edge for k in [1 + 0.2 * ripple(c + u * 1.2, z + v * 1.2)]]


class Land:
    def __init__(self, discs):
        """Each is (column, z, radius)."""
        self.discs = discs

    def distance(self, c, z):
        """How far a place lies outside."""
        melted = sum([math.exp(-6 * (math.hypot(c - a, z - b) - r)) for a, b, r in self.discs])
        return -math.log(melted) / 6 + 0.11 * ripple(c, z)

    def outline(self, away=0, step=0.14):
        """Walks once round, that far from the land."""
        c, z, radius = min(self.discs, key=lambda disc: disc[0] - disc[2])
        c -= radius + away
        points = []
        while len(points) < 8 or math.dist((c, z), points[0]) > step * 0.9:
            if len(points) > 2000:
                raise ValueError(f'the coast near {points[0]} does not close')
            for _ in range(2):
                here = self.distance(c, z)
                outwards = unit((self.distance(c + 0.01, z) - here, self.distance(c, z + 0.01) - here))
                c, z = plus((c, z), outwards, away - here)
            points.append((c, z))
            c, z = c - outwards[1] * step, z + outwards[0] * step
        return counter_clockwise(points)

    def places(self, across, deep, margin):
        """A lattice over the land and its margin, every other row set off by half."""
        west, east = min(c - r for c, _, r in self.discs), max(c + r for c, _, r in self.discs)
        north, south = min(z - r for _, z, r in self.discs), max(z + r for _, z, r in self.discs)
        for row in range(math.floor((north - margin) / deep), math.ceil((south + margin) / deep)):
            for column in range(math.floor((west - margin) / across), math.ceil((east + margin) / across)):
                yield (column + row % 2 / 2) * across, row * deep


class Coast:
    """Turf on a cliff round the squares and further `land`, with `beaches` at its foot."""

    def __init__(self, squares, land, beaches):
        self.turf = Land([(c, z, 0.72) for c, z in squares] + land)
        self.beaches = beaches
        self.dry = Land(self.turf.discs + [(c, z, r - 0.15) for beach in beaches for c, z, r in beach])

    @cached_property
    def edge(self):
        return self.turf.outline(step=0.12)


def draw_water(model, coast):
    outlines = [coast.dry.outline(away, 0.16 + away / 6) for away, _ in SHALLOWS]
    # A band reaches a little under the next one.
    holes = [coast.dry.outline(away - 0.1, 0.3) for away, _ in SHALLOWS[1:]] + [coast.turf.outline(0.04, 0.2)]
    for i, ((_, colour), outline, hole) in enumerate(zip(SHALLOWS, outlines, holes)):
        model.sheet(with_hole(outline, hole), WATER - LAYER * (len(SHALLOWS) - i), colour)
    for c, z in coast.dry.places(0.21, 0.135, 1):
        if 0.58 < coast.dry.distance(c, z) < 0.89:
            model.speck((c, WATER - 0.03, z), 0.019, light(SHALLOWS[1][1], 0.25))
    model.stroke(level(outlines[3], WATER), PAPER, 0.02, closed=True, lift=0.02)
    draw_breakers(model, level(outlines[2], WATER))


def draw_breakers(model, line):
    start, dashes = 0, cycle(((4, 1), (1, 1), (6, 3)))
    while start < len(line) - 8:
        length, gap = next(dashes)
        model.stroke(line[start : start + length + 1], PAPER, 0.04)
        start += length + gap


def draw_beaches(model, coast):
    for discs in coast.beaches:
        edge = Land(discs).outline()
        model.sheet(edge, SHORE, SAND)
        for a, b in pairs(edge):
            model.face(level((a, b), SHORE) + level((b, a), WATER), dark(SAND, 0.25))
        model.stroke(level(edge, WATER), closed=True)
        model.stroke(level(edge, SHORE), closed=True, width=LINE * 0.7)


def normals_of(outline):
    return [unit((b[1] - a[1], a[0] - b[0])) for a, b in zip(outline[-1:] + outline, outline[1:] + outline[:1])]


def draw_cliffs(model, coast, rock, turf, seed):
    """Three tiers of facets, light to the left, under a lip of turf."""
    pick, rim = random.Random(seed), coast.edge[::2]
    normals = normals_of(rim)
    shown = [n[0] * USUAL_VIEW.back[0] + n[1] * USUAL_VIEW.back[2] for n in normals]

    def tier(out, height, rough):
        places = (plus(p, n, out + pick.uniform(-0.03, 0.03) * (out > 0)) for p, n in zip(rim, normals))
        return [(c, height + pick.uniform(-rough, rough), z) for c, z in places]

    tiers = tier(-0.03, -0.02, 0), tier(0.04, -0.29, 0.06), tier(0.12, -0.54, 0.05), tier(0.17, WATER, 0)
    for i in range(len(rim)):
        if not is_seen(normals[i]):
            continue
        lit = -normals[i][0] * 0.3 + pick.choice((-0.14, 0, 0, 0.16))
        tone = light(rock, lit * 1.3) if lit > 0 else dark(rock, -lit)
        for upper, lower, colour in zip(tiers, tiers[1:], (tone, dark(tone, 0.13), dark(tone, 0.42))):
            model.face([upper[i - 1], upper[i], lower[i], lower[i - 1]], colour)
        if shown[i - 1] * shown[i] < 0:  # the cliff turns away here
            model.stroke([corners[i] for corners in tiers])
        elif pick.random() < 0.22:
            model.stroke([corners[i] for corners in tiers[: pick.choice((2, 3))]], dark(rock, 0.65), 0.014, lift=0.02)
    for foot in runs(tiers[-1], [is_seen(normal) for normal in normals]):
        model.stroke(foot, width=LINE * 1.1)
    draw_lip(model, coast.edge, turf)


def draw_lip(model, edge, colour):
    normals, top = normals_of(edge), level(edge, 0)
    overhang = [plus(point, normal, 0.04) for point, normal in zip(edge, normals)]
    hem = [(c, -0.1 - 0.035 * math.sin(i * 2), z) for i, (c, z) in enumerate(overhang)]
    for i in range(len(edge)):
        if is_seen(normals[i]):
            model.face([top[i - 1], top[i], hem[i], hem[i - 1]], colour)
    for stretch in runs(hem, [is_seen(normal) for normal in normals]):
        model.stroke(stretch, width=LINE * 0.8, lift=0.03)
    model.stroke(top, INK, LINE * 1.1, closed=True)
