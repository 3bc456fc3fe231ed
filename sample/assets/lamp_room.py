#!/usr/bin/env python3
"""The meshes of the lamp room on Lantern Rock, and of the light that falls on whoever speaks there.

The lens stands at the origin, and the room is open towards the camera."""
import pathlib
import random
import sys

sys.path.insert(0, str(pathlib.Path(__file__).resolve().parents[1]))
from sculpt import Sculpture, around, plus  # noqa: E402, I001
from easel import *  # noqa: E402
from model import Mesh, write as write_meshes  # noqa: E402

EYE = 0, 2.3, -8.3
RADIUS, BAY = 5.5, 18  # of the room; degrees of one window
BAYS = range(-126, 127, BAY)
BLIND = -54, 54  # bays without a window
SILL, EAVES = 1.05, 3.75
BRASS, DEEP = LAMP, mix(LAMP, CORAL, 0.42)
EMBER = mix(LAMP, CORAL, 0.2)
SMOOTH = 'smooth'  # a ring of a profile without a line


def on_wall(degrees, height, inwards=0):
    return around(RADIUS - inwards, degrees, height)


def lit(colour, strength):
    """For what only lightens the things behind it."""
    return mix('#000000', colour, strength)


def floor(room):
    """Boards in rings, lighter towards the lamp, with a compass rose inlaid."""
    pick = random.Random(4)
    rings = 0.9, 2.05, 2.25, 2.9, 3.55, 4.2, 4.85, RADIUS
    for row, (inner, outer) in enumerate(zip(rings, rings[1:])):
        for left in range(-189, 171, BAY):
            board = [around(inner, left), around(outer, left), around(outer, left + BAY), around(inner, left + BAY)]
            wood = mix(mix(STRAW, GINGER, 0.1 + 0.09 * row + pick.random() * 0.14), BROWN, 0.035 * row)
            room.face(board, (SEA, PAPER)[row] if row < 2 else wood)
            room.line(board[1:3], INK if row < 2 else mix(wood, BROWN, 0.7), 2.6, lying=True)
            if row >= 2 and (left // BAY + row) % 2:
                room.line(board[:2], mix(wood, BROWN, 0.7), 2.4, lying=True)
    for turn in range(0, 360, 30):
        tip, root = around(2.0 if turn % 90 == 0 else 1.7, turn, 0.004), around(0.9, turn, 0.004)
        for side, colour in (-15, PAPER), (15, CORAL if turn % 90 == 0 else LAMP):
            room.face([root, tip, around(1.1, turn + side, 0.004)], colour)
            room.line([tip, around(1.1, turn + side, 0.004)], pixels=2.4, lying=True)


def bay(room, middle):
    left, right = middle - BAY / 2, middle + BAY / 2
    shade = lambda colour: mix(colour, INK, 0.2) if middle > 30 else colour

    def at(share, height, inwards=0):
        start = on_wall(left, height, inwards)
        return plus(start, plus(on_wall(right, height, inwards), start, -1), share)

    def panel(first, last, low, high, colour, inwards=0, pixels=3.5):
        corners = [at(first, low, inwards), at(first, high, inwards), at(last, high, inwards), at(last, low, inwards)]
        room.plate(corners, shade(colour), pixels)

    panel(0, 1, 0, SILL, SEA)
    panel(0, 1, 0, 0.16, dark(SEA, 0.4), 0.03)
    panel(0.14, 0.86, 0.32, SILL - 0.26, light(SEA, 0.16), 0.02, 2.6)
    panel(0, 1, SILL - 0.1, SILL + 0.06, CORAL, 0.05)
    panel(0, 1, EAVES, EAVES + 0.22, CORAL, 0.05)
    if middle in BLIND:
        panel(0, 1, SILL, EAVES, WHEAT)
        for share in 0.25, 0.5, 0.75:
            room.line([at(share, SILL + 0.1, -0.05), at(share, EAVES, -0.05)], shade(mix(WHEAT, GINGER, 0.4)), 2)
    else:
        arch = [at(0.5 - 0.5 * math.cos(t), EAVES - 0.72 + 0.62 * math.sin(t)) for t in (math.pi * i / 12 for i in range(13))]
        for a, b in zip(arch, arch[1:]):
            room.face([a, (a[0], EAVES, a[2]), (b[0], EAVES, b[2]), b], shade(WHEAT))
        room.line(arch, pixels=3.5)
        for bar in [at(0.5, SILL + 0.1), at(0.5, EAVES - 0.12)], [at(0.07, EAVES - 0.8), at(0.93, EAVES - 0.8)]:
            room.line(bar, pixels=3)
    panel(0, 0.065, SILL + 0.06, EAVES, PAPER, 0.09, 0)
    panel(0.935, 1, SILL + 0.06, EAVES, light(FOG, 0.55), 0.09, 0)
    for share in 0.065, 0.935:
        room.line([at(share, SILL + 0.06, 0.09), at(share, EAVES, 0.09)], pixels=3.5)
    roof = [on_wall(left, EAVES + 0.22), around(0.5, left, 6.4), around(0.5, right, 6.4), on_wall(right, EAVES + 0.22)]
    room.plate(roof, dark(CORAL, 0.25) if middle // BAY % 2 else mix(WHEAT, BROWN, 0.2))


def bunting(room):
    for first, last in (-99, -63), (-45, -9), (9, 45), (63, 99):
        count = (last - first) // 4
        start, end = on_wall(first, EAVES - 0.05, 0.3), on_wall(last, EAVES - 0.05, 0.3)
        cord = [plus(plus(start, plus(end, start, -1), i / count), (0, -1.7, 0), i / count * (1 - i / count))
                for i in range(count + 1)]  # fmt: skip
        room.line(cord, pixels=2.6)
        for i, (a, b) in enumerate(zip(cord, cord[1:])):
            tip = plus(plus(a, plus(b, a, -1), 0.5), (0, -0.34, 0))
            room.plate([a, b, tip], (CORAL, PAPER, LAMP, SEA)[i % 4], 2.6)


def shell():
    room = Sculpture('lamp_room', EYE)
    floor(room)
    for middle in BAYS:
        bay(room, middle)
    bunting(room)
    return room


def lamp():
    """What stands still round the lens: its pedestal and its cap."""
    brass = Sculpture('lamp_room_lamp', EYE)
    brass.turned([(0.95, 0, INK), (0.95, 0.14, dark(CORAL)), (0.66, 0.14, CORAL), (0.5, 0.3, CORAL, SMOOTH),
                  (0.44, 0.5, CORAL), (0.44, 0.66, PAPER), (0.5, 0.86, CORAL, SMOOTH), (0.72, 1.0, CORAL),
                  (0.72, 1.14, BRASS), (0, 1.14, DEEP)])  # fmt: skip
    brass.turned([(0, 2.88, INK), (0.56, 2.88, DEEP), (0.56, 2.98, BRASS), (0.4, 3.1, CORAL, SMOOTH),
                  (0.12, 3.2, CORAL), (0.12, 6.4, BRASS)])  # fmt: skip
    return brass


def lens():
    """Eight faces with one picture."""
    glass, rings = Mesh('lamp_room_lens'), ((0.56, 1.14), (0.9, 1.5), (0.9, 2.4), (0.46, 2.9))
    for turn in range(0, 360, 45):
        for low, high in zip(rings, rings[1:]):
            corners = (low, -1), (high, -1), (high, 1), (low, 1)
            points = [around(radius, turn + 22.5 * side, height) for (radius, height), side in corners]
            glass.face(points, uvs=[(0.5 + side * radius / 1.8, (height - 1.14) / 1.76) for (radius, height), side in corners])
    return glass


def beams():
    """Two sheets of light, whose ends must not be seen."""
    rays = Mesh('lamp_room_beams')
    for side in -1, 1:
        for near, far in (0.26, 0.7), (0.1, 0.26):
            way = (0.8, near, 0), (1, near, 0.6), (5.2, far, 0)
            for (a, low, bright), (b, high, dim) in zip(way, way[1:]):
                corners = (a, -low), (a, low), (b, high), (b, -high)
                light = [lit(EMBER, bright)] * 2 + [lit(EMBER, dim)] * 2
                rays.face([(side * x, 1.95 + y, 0) for x, y in corners], light)
    return rays


def barrel():
    """The game that was never finished: her hand still lies face down."""
    cask = Sculpture('lamp_room_barrel', EYE, (3.15, 0, 0.9))
    cask.turned([(0.36, 0, INK), (0.43, 0.18, GINGER), (0.445, 0.25, SLATE), (0.47, 0.47, GINGER, SMOOTH),
                 (0.445, 0.68, GINGER), (0.43, 0.75, SLATE), (0.37, 0.92, GINGER), (0, 0.92, STRAW)])  # fmt: skip
    for i, turn in enumerate((-30, -5, 20)):
        foot = -0.1 + 0.1 * i, 0.93 + 0.01 * i, -0.2
        card = [plus(plus(foot, around(x, turn + 90)), around(z, turn)) for x, z in ((-0.1, 0), (-0.1, 0.36), (0.1, 0.36), (0.1, 0))]
        cask.face(card, CORAL)
        cask.line(card, PAPER, 2, closed=True, lying=True)
    return cask


def oil():
    cans = Sculpture('lamp_room_oil', EYE, (-3.2, 0, 1.2))
    for foot, size, colour in ((0, 0, 0.3), 1, BLUE), ((0.5, 0, -0.1), 0.7, MOSS), ((-0.45, 0, -0.25), 0.58, CORAL):
        profile = (0.3, 0, INK), (0.3, 0.24, colour), (0.3, 0.42, PAPER), (0.3, 0.62, colour), (0.1, 0.82, colour)
        profile += (0.1, 0.94, BRASS), (0, 0.94, DEEP)
        cans.turned([(radius * size, height * size, tone) for radius, height, tone in profile], foot, 3.5)
    return cans


def sky(name, centre, rings, sea, clouds):
    """Rings round a light, the sea before them, and banks of cloud on it."""
    view, pick, horizon = Sculpture(name, EYE), random.Random(7), 1.6
    sheet = lambda low, high, z: [(-90, low, z), (-90, high, z), (90, high, z), (90, low, z)]
    view.face(sheet(horizon, 30, 34), rings[0])
    for i, colour in enumerate(rings[1:]):
        view.disc((centre, horizon + 0.6, 33 - 0.4 * i), 2.2 + 3.6 * (len(rings) - 2 - i) ** 1.15, colour)
    view.plate(sheet(-20, horizon, 30), sea, 2, sea)
    for _ in range(90):
        x, y = pick.gauss(centre, 14), pick.uniform(-2.2, horizon - 0.2)
        view.line([(x, y, 29.8), (x + pick.uniform(0.6, 2), y, 29.8)], mix(sea, rings[-1], 0.6), 2.6)
    for row, (colour, height) in enumerate(clouds):
        for i, x in enumerate(range(-60, 61, 2)):
            if abs(x - centre) > 13 - 4 * row:
                view.disc((x + pick.random(), height + pick.uniform(-0.4, 0.3), 28 - 2 * row + i % 3 * 0.3),
                          pick.uniform(1.2, 1.7), colour, dark(colour, 0.3))  # fmt: skip
    return view


def night(name, centre, inks, clouds):
    view, pick = sky(name, centre, inks, dark(SEA, 0.3), clouds), random.Random(11)
    for _ in range(110):
        x, y, size = pick.uniform(-45, 45), pick.uniform(2.4, 9), pick.choice((0.02, 0.02, 0.11))
        view.line([(x - size, y, 30.6), (x + size, y, 30.6)], PAPER, 2.4)
        view.line([(x, y - size, 30.6), (x, y + size, 30.6)], PAPER, 2.4)
    return view


def nights():
    """The ordinary one, and one whose edge turns pink."""
    blues = [mix(NIGHT, BLUE, part) for part in (0.12, 0.26, 0.42, 0.6, 0.8)]
    roses = [mix(BLUE, ROSE, 0.4), mix(BLUE, ROSE, 0.75), light(ROSE, 0.25)]
    clouds = (mix(SLATE, BLUE, 0.3), -0.9), (mix(SLATE, FOG, 0.4), -2)
    return night('lamp_room_night', 0, blues, clouds), night('lamp_room_dawn', -5.2, blues[:3] + roses, ())


def morning():
    inks = [light(BLUE, 0.55), light(ROSE, 0.45), light(ROSE, 0.1), mix(ROSE, LAMP, 0.6), light(LAMP, 0.25), PAPER]
    return sky('lamp_room_morning', -5.2, inks, light(SEA, 0.12), ())


def spotlight():
    """A pool of light on the floor."""
    pool = Mesh('spotlight')
    for radius in 0.95, 0.7:
        pool.face([around(radius, turn, 0.02) for turn in range(0, 360, 10)], lit(PAPER, 0.2))
    return pool


write_meshes(pathlib.Path(sys.argv[1], 'lamp_room.glb'),
             [shell(), lamp(), lens(), beams(), barrel(), oil(), *nights(), morning(), spotlight()])  # fmt: skip
