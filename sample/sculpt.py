"""Things in space that look printed: flat faces in two tones, and ink lines that cover the steps in their edges.

The lines are ribbons, turned to one eye. They hold for a camera that stays within some degrees of it."""
import math

from diorama.geometry import dot, pairs, plus, unit
from easel import INK, PAPER, mix
from model import Mesh

LINES = 1  # the part of a mesh that follows its faces
UP = 0, 1, 0
PIXEL = 1 / 1770  # at a distance of 1


def cross(a, b):
    return a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0]


def around(radius, degrees, height=0):
    """0 degrees is straight ahead, 90 to the right."""
    return radius * math.sin(math.radians(degrees)), height, radius * math.cos(math.radians(degrees))


class Sculpture(Mesh):
    def __init__(self, name, eye, origin=(0, 0, 0)):
        super().__init__(name)
        self.eye = plus(eye, origin, -1)

    def line(self, points, colour=INK, pixels=4, closed=False, lying=False):
        """One that is `lying` stays in the level of its points."""
        for a, b in list(pairs(points))[: None if closed else -1]:
            along, corners = unit(plus(b, a, -1)), []
            for point, end in (a, -1), (b, 1):
                sight = plus(self.eye, point, -1)
                reach, side = math.hypot(*sight) * PIXEL * pixels, unit(cross(along, sight))
                point = plus(point, along, end * reach / 4)
                if lying:
                    level = cross(along, UP)
                    point, side, reach = plus(point, UP, 0.006), level, reach / max(abs(dot(level, side)), 0.2)
                else:
                    point = plus(point, unit(sight), 0.07)
                corners += [plus(point, side, reach * end), plus(point, side, -reach * end)]
            self.face(corners, colour, [(0.5, 0), (0.5, 1), (0.5, 1), (0.5, 0)], LINES)

    def plate(self, points, colour, pixels=4, ink=INK):
        self.face(points, colour)
        if pixels:
            self.line(points, ink, pixels, closed=True)

    def disc(self, centre, radius, colour, ink=None, pixels=2):
        """Upright. Without an ink its edge is only smoothed."""
        steps = range(0, 360, 6 if radius > 2 else 15)
        rim = [plus(centre, (math.cos(math.radians(t)), math.sin(math.radians(t)), 0), radius) for t in steps]
        self.plate(rim, colour, pixels, ink or colour)

    def turned(self, profile, foot=(0, 0, 0), pixels=4):
        """As from a lathe. The profile is (radius, height, colour of what leads there), from the bottom up; a
        ring with a fourth value gets no line."""
        facing = math.degrees(math.atan2(self.eye[0] - foot[0], self.eye[2] - foot[2]))
        at = lambda ring, turn: plus(foot, around(ring[0], facing - turn, ring[1]))
        for low, high in zip(profile, profile[1:]):
            for turn in range(-180, 180, 10):
                tone = high[2]
                if abs(high[1] - low[1]) > 0.01:
                    tone = mix(tone, INK, 0.26) if turn >= 30 else mix(tone, PAPER, 0.4) if turn < -50 else tone
                self.face([at(low, turn), at(high, turn), at(high, turn + 10), at(low, turn + 10)], tone)
        for side in -86, 86:
            self.line([at(ring, side) for ring in profile if ring[0]], pixels=pixels)
        for ring in profile:
            is_smooth = len(ring) > 3
            if ring[0] and not is_smooth:
                self.line([at(ring, turn) for turn in range(0, 360, 10)], pixels=pixels * 0.85, closed=True)
