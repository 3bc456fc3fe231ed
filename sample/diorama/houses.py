"""The houses of the islands: boxes under roofs, with their doors and windows printed on."""
from easel import *

from .drawings import STONE
from .geometry import plus, rectangle
from .sight import Obstacle
from .stage import LINE

EAVES = 0.09


def window(x, y, w=20, h=30):
    bars = stroke(f'M{x},{y} v{-h} M{x - w / 2},{y - h / 2} h{w}', width=2)
    return flat(box(x - w / 2, y - h, w, h), LAMP, 3) + bars


def door(x, colour, w=28, h=60):
    leaf = flat(f'M{x - w / 2},0 v{14 - h} q{w / 2},-26 {w},0 v{h - 14}Z', colour, 3)
    return leaf + fill(circle(x + w / 4, -h * 0.4, 2.6), LAMP)


class Site:
    """Where a house is built, and how large. Its parts are placed from the middle of its floor."""

    def __init__(self, model, planting, name, foot, size):
        self.model, self.planting, self.name, self.foot, self.size = model, planting, name, foot, size

    def at(self, *offset):
        return plus(self.foot, offset, self.size)

    def stands_between(self, points):
        self.planting.obstacles.append(Obstacle(self.name, self.foot, lambda view: points))

    def house(self, place, measures, wall, roof, front='', side='', pitch=0.7, ridge=0):
        """With its gable towards us. `front` and `side` are drawn from the middle of the wall's foot; `ridge` moves the
        ridge from the middle (0) to the right eaves (1)."""
        w, h, d = measures[0] / 2, measures[1], measures[2] / 2
        corner = lambda *offset: self.at(*plus(place, offset))
        gable = [(-w, 0), (w, 0), (w, h), (ridge * w, h + pitch), (-w, h)]
        on_paper = lambda outline: [(x * 100, -y * 100) for x, y in outline]
        ground = lambda colour: fill(box(-200, -400, 400, 500), colour)
        shade = stroke(polygon(on_paper(gable[2:]))[:-1], dark(wall, 0.22), 30)
        right, down = (self.size, 0, 0), (0, -self.size, 0)

        self.model.print(ground(wall) + shade + front, on_paper(gable), corner(0, 0, d), right, down, (140, 140))
        flank = on_paper(rectangle(-d, 0, d, h))
        self.model.print(ground(dark(wall, 0.3)) + side, flank, corner(w, 0, 0), (0, 0, -self.size), down, (60, 140))
        self.model.face([corner(-w, y, z) for z, y in rectangle(-d, 0, d, h)], wall, LINE)
        self.model.stroke([corner(x, y, d) for x, y in gable], closed=True)
        self.model.stroke([corner(w, 0, d), corner(w, 0, -d), corner(w, h, -d)])
        for eaves, colour in (-w - EAVES, light(roof, 0.14)), (w + EAVES, dark(roof, 0.2)):
            self.slope(corner, (ridge * w, h + pitch + 0.08), (eaves, h - 0.02), d, colour)
        self.stands_between([corner(x, y + 0.05, z) for x, y in gable for z in (-d, d)])

    def slope(self, corner, ridge, eaves, d, colour):
        """Half a roof."""

        def point(part, z, drop=0):
            x, y = plus(ridge, plus(eaves, ridge, -1), part)
            return corner(x, y - drop, z)

        front = d + EAVES
        self.model.face([point(0, -front), point(1, -front), point(1, front), point(0, front)], colour)
        rows = [(point(part, -d), point(part, d)) for part in (0.25, 0.5, 0.75)]
        joints = [
            (point(row / 4 + 0.03, z), point(row / 4 + 0.22, z))
            for row in range(4)
            for z in ((tile + 0.3 + row % 2 / 2) / 1.5 * d - d for tile in range(3))
        ]
        for line in rows + joints:
            self.model.stroke(line, dark(colour, 0.3), LINE / 2, lift=0.02)
        self.model.stroke([point(0, front), point(0, -front), point(1, -front), point(1, front)])
        board = [point(0, front), point(1, front), point(1, front, 0.1), point(0, front, 0.1)]
        self.model.face(board, PAPER, LINE * 0.8)

    def block(self, place, half, deep, height, top, side):
        c, low, z = self.at(*place)
        outline = rectangle(c - half * self.size, z - deep * self.size, c + half * self.size, z + deep * self.size)
        self.model.prism(outline, low, low + height * self.size, top, side)
        self.stands_between([(a, low + up * self.size, b) for a, b in outline for up in (0, height)])

    def chimney(self, place, height, colour, half=0.09):
        self.block(place, half, half, height, INK, colour)
        self.planting.add('smoke', self.at(*plus(place, (0, height, 0))), self.size * height ** 0.5 * 0.65)


def school(site):
    bell = flat('M-10,-70 q2,-22 10,-22 q8,0 10,22Z', LAMP, 3)
    front = door(-20, CORAL, h=46) + window(24, -16) + bell
    site.house((0, 0, 0), (1.1, 0.6, 0.8), PAPER, BLUE, front, window(0, -16), 0.5)


def cottage(site):
    beams = stroke('M-60,-72 H60', BROWN, 6) + flat(circle(0, -98, 11), LAMP, 3)
    front = beams + door(-20, BLUE) + window(26, -24, 24)
    site.house((0, 0, 0), (1.15, 0.78, 0.8), PAPER, CORAL, front, window(0, -22, 26), 0.62)
    site.chimney((0.3, 1, 0.15), 0.36, STONE)


def beach_house(site):
    stripes = fill(' '.join(box(x, -170, 14, 170) for x in range(-49, 50, 28)), light(SEA, 0.1))
    lifebelt = cord(circle(0, -100, 12), CORAL, 7, 2.4)
    for c, z in at('0.6,-0.3 -0.6,0.65 0,0.65 0.6,0.65'):
        site.model.cord([site.at(c, 0, z), site.at(c, 0.26, z)], BROWN, 0.06)
    site.block((0, 0.3, 0.12), 0.7, 0.6, 0.08, WOOD, BROWN)
    site.house((0, 0.38, 0), (1, 0.85, 0.75), PAPER, LAMP, stripes + door(0, CORAL, 32) + lifebelt, window(0, -26), 0.5)


def hospital(site):
    leaf = flat(oval(0, -108, 20, 25), MOSS, 3) + fill('M0,-126 q22,22 0,36 q-22,-14 0,-36Z', PAPER)
    for c in -0.68, 0.68:
        site.house((c, 0, -0.1), (0.6, 0.72, 0.7), light(FOG, 0.6), SEA, window(0, -20, 26, 34), window(0, -20), 0.34)
    site.house((0, 0, 0), (0.8, 1.25, 0.9), PAPER, SEA, door(0, MOSS, 38, 66) + leaf, '', 0.5)


def quibbel_house(site):
    front = door(-18, PLUM) + window(22, -26) + window(-22, -88) + put(window(0, 0), 20, -98, 1, 9)
    site.house((-0.15, 0, 0), (1, 1.3, 0.8), WHEAT, PLUM, front, '', 0.75, -0.4)
    site.house((0.62, 0, 0.15), (0.46, 1.6, 0.46), ROSE, PLUM, window(0, -110, 16) + window(0, -44, 16), '', 0.8, 0.5)


def factory(site):
    joints = ' '.join(f'M{x + y % 28},{-y} h12' for y in range(10, 120, 14) for x in (-34, 4))
    bricks = stroke(joints, dark(CORAL, 0.3), 2.4)
    site.chimney((-0.45, 0, -0.6), 2, CORAL, 0.13)
    for i, front in enumerate((window(0, -26, 34, 36), door(0, INKS['ink'], 36), window(0, -26, 34, 36))):
        place, hall = (0.58 * (i - 1), 0, 0), (0.58, 0.85, 0.85)
        site.house(place, hall, light(CORAL, 0.1), SLATE, bricks + front, window(0, -26, 40), 0.42, 0.8)


HOUSES = dict(
    School=school, Cottage=cottage, BeachHouse=beach_house, Hospital=hospital, QuibbelHouse=quibbel_house,
    Factory=factory,
)  # fmt: skip
