"""No scenery may hide a square, not even from the low camera. This finds what does."""
import math

from .geometry import BLOCK, View, pairs, turn

SIGN = (0, 0), (-0.2, -0.1), (0.2, -0.1), (-0.2, 0.2), (0.2, 0.2)  # the points of a square that must be seen
IN_VIEW = 4.5  # the pawn stands at most this far from a square that it may want to see


class Obstacle:
    """`corners` gives for a view the points between which it stands."""

    def __init__(self, name, foot, corners):
        self.name, self.foot, self.corners = name, foot, corners

    def hidden_square(self, squares, camera_height):
        c, _, z = self.foot
        for square in squares:
            if not (0 < z - square[1] < 8 and abs(c - square[0]) < 5):
                continue
            for view in views_of(square, squares, camera_height):
                outline = hull([view.on_screen(point) for point in self.corners(view)])
                sign = (view.on_screen((square[0] + a, BLOCK, square[1] + b)) for a, b in SIGN)
                if any(all(turn(p, q, point) > 0 for p, q in pairs(outline)) for point in sign):
                    return square
        return None


def views_of(square, squares, height):
    near = [other for other in squares if math.dist(other, square) <= IN_VIEW]
    outermost = {max(near, key=lambda p: a * p[0] + b * p[1]) for a in (-1, 1) for b in (-1, 1)}
    return [View(height, (c, BLOCK, z)) for c, z in outermost]


def hull(points):
    def half(ordered):
        chain = []
        for point in ordered:
            while len(chain) > 1 and turn(chain[-2], chain[-1], point) <= 0:
                chain.pop()
            chain.append(point)
        return chain[:-1]

    return half(sorted(points)) + half(sorted(points, reverse=True))


def faults(obstacles, squares, camera_height):
    found = ((obstacle, obstacle.hidden_square(squares, camera_height)) for obstacle in obstacles)
    return [f'{it.name} at {it.foot[0]:g},{it.foot[2]:g} hides the square {square}' for it, square in found if square]
