"""The open sea, which is the camera's background with a swell and crests on it, and the evening sky behind Ostwick."""
from easel import *

from .drawings import crests
from .geometry import USUAL_VIEW, WATER
from .stage import BEHIND, Model, group, in_game

DEEP = dark(SEA, 0.16)
WEST, EAST, NORTH, SOUTH, HORIZON = -15, 22, -7, 47, -3.4
REACH = 9  # the sea is cut into reaches this deep, so that only those in view are drawn
CRESTS = 'board_crests'
MARK = 104, 36  # the room for a crest in their common picture; its foot lies 12 above the lower end
SUN = -4.2


def horizon(c):
    """The foot of the sky runs across the view, not along a row."""
    return HORIZON + c * USUAL_VIEW.right[2] / USUAL_VIEW.right[0]


def draw_swell(model, north):
    """It keeps off the sky, whose foot turns a little with the camera."""
    for z in range(north, north + REACH, 3):
        line = [(c / 2, z + 0.22 * math.sin(c * 1.2 + z)) for c in range(2 * WEST, 2 * EAST)]
        for (a, near), (b, far) in zip(line, line[1:]):
            corners = (a, near), (b, far), (b, far + 1.3), (a, near + 1.3)
            model.polygon(BEHIND, [(c, WATER - 0.05, max(row, horizon(c) + 1)) for c, row in corners], dark(SEA, 0.24))


def draw_crest(model, number, c, z, size):
    width, height = MARK[0] * size / 100, MARK[1] * size / 100
    corners = (0, 0), (1, 0), (1, 1), (0, 1)
    points = [USUAL_VIEW.facing((c, WATER, z), (u - 0.5) * width, v * height) for u, v in corners]
    model.polygon(CRESTS, points, uvs=[(u, 1 - (number + 1 - v) / len(crests())) for u, v in corners])


def draw_crests(models, north, coasts):
    """Each of the models drifts in its own time."""
    pick = random.Random(north)
    for row in range(2 * north, 2 * (north + REACH)):
        for column in range(WEST, EAST, 2):
            c, z = column + row % 2 + pick.uniform(-0.4, 0.4), row / 2 + pick.uniform(-0.1, 0.1)
            if pick.random() > 0.42 or z < horizon(c) + 1.5:
                continue
            if all(coast.dry.distance(c, z) > 1.1 for coast in coasts):
                draw_crest(pick.choice(models), pick.randrange(4), c, z, pick.uniform(0.6, 0.9))
    for i in range(18 * (north == NORTH)):
        c = SUN + 0.07 * i + 0.35 * math.sin(i * 2.1)
        draw_crest(models[i % len(models)], 4, c, horizon(SUN) + 0.5 + 0.5 * i, 0.65 + 0.75 * math.sin(i * 1.7) ** 2)


def sky(stage):
    """One card that faces the camera. Here a point is (-x, y, how far behind the card)."""
    model = Model(stage, 'evening_sky', (0, 0, 0))
    inks = PAPER, light(LAMP, 0.25), light(LAMP, 0.5), mix(ROSE, light(LAMP, 0.5), 0.6), mix(ROSE, PAPER, 0.35)
    for x, y, w in at('-7,0.7,2.6 -3.3,0.44,2 1.6,0.9,3.2 4.2,0.6,2 8.5,1.5,3 -10.5,1.7,2.4 5.4,2.3,2.2'):
        cloud = [(w * i / 6, side * 0.04 * math.sin(math.pi * i / 6)) for side in (1, -1) for i in range(7)[::side][:6]]
        model.polygon(BEHIND, [(-x - a, y + b, 0) for a, b in cloud], PAPER)
    for layer, (radius, ink) in enumerate(zip((0.7, 2.1, 4.3, 7.6, 45), inks), 1):
        turns = (math.pi * i / 40 for i in range(41))
        arc = [(-SUN - radius * math.cos(t), radius * math.sin(t), 0.02 * layer) for t in turns]
        model.polygon(BEHIND, arc, ink)
    card = model.object('Sky', position=in_game((0, WATER - 0.05, HORIZON)))
    card['MeshRenderer']['FacesCamera'] = True
    return card


def open_sea(stage, coasts):
    marks = ''.join(put(mark, MARK[0] / 2, MARK[1] * (i + 1) - 12) for i, mark in enumerate(crests()))
    width, height = MARK[0], MARK[1] * len(crests())
    picture = svg(width * 3 // 2, height * 3 // 2, marks, (0, 0, width, height))
    stage.printed_material(CRESTS, picture, Shader='Transparent', Queue=2550)
    objects = [sky(stage)]
    for north in range(NORTH, SOUTH, REACH):
        swell = Model(stage, f'swell_{north}')
        swell.uses(BEHIND)
        drifting = [Model(stage, f'crests_{north}_{i}') for i in range(2)]
        for model in drifting:
            model.uses(CRESTS)
        stage.later(draw_swell, swell, north)
        stage.later(draw_crests, drifting, north, coasts)
        objects.append(swell.object('Swell'))
        objects += [it.object('Crests', CutOut={'Drift': 0.15, 'Seconds': 4 + i}) for i, it in enumerate(drifting)]
    return group('Sea', objects)
