"""Vectors, outlines, and triangles to fill them."""
import heapq
import math

WATER, SHORE, BLOCK = -0.72, -0.6, 0.15  # heights: the sea, beaches, the top of a square


def dot(a, b):
    return sum(x * y for x, y in zip(a, b))


def plus(a, b, times=1):
    return tuple(x + y * times for x, y in zip(a, b))


def unit(a):
    length = math.hypot(*a) or 1
    return tuple(x / length for x in a)


def pairs(points):
    """Each point with the next, and the last with the first."""
    return zip(points, [*points[1:], points[0]])


def level(outline, height):
    return [(c, height, z) for c, z in outline]


def moved(outline, c, z, size=1):
    return [(c + a * size, z + b * size) for a, b in outline]


def bevelled(half, corner, deep=None):
    """A rectangle about the origin, with its corners cut."""
    a, b = half, deep or half
    return [
        (corner - a, -b), (a - corner, -b), (a, corner - b), (a, b - corner),
        (a - corner, b), (corner - a, b), (-a, b - corner), (-a, corner - b),
    ]  # fmt: skip


def rectangle(west, north, east, south):
    return [(west, north), (east, north), (east, south), (west, south)]


def ellipse(c, z, a, b, points=24):
    return [(c + a * math.cos(t), z + b * math.sin(t)) for t in (math.tau * i / points for i in range(points))]


class View:
    """The board's camera, at a height of 7 when a turn begins, 20 after the throw, and 12 in buildings."""

    def __init__(self, height, target=(0, 0, 0)):
        self.eye = plus(target, (4.12, height, 17))
        back = self.back = unit((4.12, height, 17))
        right = self.right = unit((back[2], 0, -back[0]))
        self.up = right[2] * back[1], right[0] * back[2] - right[2] * back[0], -right[0] * back[1]

    def depth(self, point):
        return dot(plus(self.eye, point, -1), self.back)

    def on_screen(self, point):
        from_eye, depth = plus(point, self.eye, -1), self.depth(point)
        return dot(from_eye, self.right) / depth, dot(from_eye, self.up) / depth

    def facing(self, foot, x, y):
        """A point of a card that stands on `foot` and faces this camera."""
        return plus(plus(foot, self.right, x), self.up, y)


USUAL_VIEW = View(12)  # what doesn't turn with the camera is made for this one


def is_seen(normal):
    """Whether the camera can ever see an upright face that looks that way."""
    return dot(normal, (USUAL_VIEW.back[0], USUAL_VIEW.back[2])) > -0.3


def runs(outline, chosen):
    """The unbroken stretches of an outline. `chosen` says for each point whether the way to the next belongs to one."""
    found = []
    for i, (here, there) in enumerate(pairs(outline)):
        if chosen[i] and (i == 0 or not chosen[i - 1]):
            found.append([here])
        if chosen[i]:
            found[-1].append(there)
    return found


def turn(a, b, c):
    return (b[0] - a[0]) * (c[1] - a[1]) - (b[1] - a[1]) * (c[0] - a[0])


def counter_clockwise(outline):
    return outline if sum(turn((0, 0), a, b) for a, b in pairs(outline)) > 0 else outline[::-1]


def with_hole(outline, hole):
    """One outline for both, joined by a slit."""
    outline, hole = counter_clockwise(outline), counter_clockwise(hole)[::-1]
    first = hole.index(min(hole))
    near = min(range(len(outline)), key=lambda i: math.dist(outline[i], hole[first]))
    return outline[: near + 1] + hole[first:] + hole[: first + 1] + outline[near:]


def triangles(outline):
    """Cuts off corner after corner, always by the shortest cut: long slivers are slow to draw."""
    points = counter_clockwise(outline)
    before = {i: (i - 1) % len(points) for i in range(len(points))}
    after = {i: (i + 1) % len(points) for i in range(len(points))}
    corner = lambda i: (points[before[i]], points[i], points[after[i]])
    cut_at = lambda i: (math.dist(points[before[i]], points[after[i]]), i)

    def is_ear(a, b, c):
        inside = lambda p: turn(a, b, p) > 0 and turn(b, c, p) > 0 and turn(c, a, p) >= 0 and p not in (a, c)
        return turn(a, b, c) >= 0 and not any(inside(points[i]) for i in dents)

    dents = {i for i in after if turn(*corner(i)) < 0}
    found, cuts, count_at_refill = [], [], None
    while len(after) > 2:
        if not cuts:
            if count_at_refill == len(after):
                raise ValueError(f'the outline crosses itself near {points[next(iter(after))]}')
            cuts, count_at_refill = sorted(map(cut_at, after)), len(after)
        length, i = heapq.heappop(cuts)
        if i not in after or (length, i) != cut_at(i) or not is_ear(*corner(i)):
            continue
        found.append(corner(i))
        left, right = before.pop(i), after.pop(i)
        after[left], before[right] = right, left
        for neighbour in left, right:
            heapq.heappush(cuts, cut_at(neighbour))
            if turn(*corner(neighbour)) >= 0:
                dents.discard(neighbour)
    return found
