"""What the pawn walks on: squares, the band under them, roads and stairs."""
import math
import random

from easel import *
from signs import SQUARES

from .geometry import BLOCK, SHORE, WATER, bevelled, level, moved, rectangle
from .stage import FLAT, LINE, PEN, Model, drawn, group, in_drawing, in_game

DECK = 0.06  # the height of a road
SQUARE_LAYER = 10
SHAPES = dict(
    round=moved(ring(20, 41, 0, 0), 0, 0, 0.01),
    cut=bevelled(0.39, 0.17),
    square=bevelled(0.38, 0.03),
    toothed=moved((p for pair in zip(ring(12, 45, 0, 0), ring(12, 37, 0, 0, 0.5)) for p in pair), 0, 0, 0.01),
)
# The names are those of the table MapTileList. With _G a square is deserted, as in the broken world.
MATERIALS = dict(
    sq_level='Level', sq_start='Start', sq_entrance='Entrance', sq_ability='Ability', sq_ability_double='AbilityDouble',
    sq_event='Event', sq_event_G='Event', sq_friend='Friend', sq_friend_G='Friend', sq_battle='BattleZako',
    sq_strong='BattleKyouteki', sq_boss='BattleBoss', sq_grivvel='BattleBoss', sq_treasure='Treasure',
    sq_chest='RandomTreasure', sq_card='FreeCard', sq_card_shop='CardShop', sq_shop='EquipmentShop',
)  # fmt: skip


def square(stage, name, family):
    """Every square has the same three materials in the same order; the game exchanges the first."""
    shape, colour, sign = SQUARES[family]
    is_boss, is_deserted = family == 'BattleBoss', name.endswith('_G')
    if is_deserted:
        colour, sign = light(FOG, 0.5), people.slipped(sign, 3, 4)
    outline = moved(SHAPES[shape], 0, 0, 1.14 if is_boss else 1)
    top = fill(box(-70, -70, 140, 140), INK) + solid(drawn(outline), colour, 2.8, None, 3.4)
    top += icon(sign, 0, 0, 60)

    model = Model(stage, name)
    model.print(top, in_drawing(outline), (0, BLOCK, 0), pixels=(170, 104), name=name)
    model.uses(FLAT, PEN)
    model.shadow(moved(outline, 0.06, 0.06), 0)
    model.walls(outline, 0, BLOCK, CORAL if is_boss else dark(colour, 0.3))
    model.stroke(level(outline, BLOCK), width=LINE * 0.8, closed=True, lift=0.03)


def kinds_of_squares(stage):
    """The fields of the board's builder."""
    for name, family in MATERIALS.items():
        square(stage, name, family)
    return {'MasuMaterials': list(MATERIALS), 'MasuShapes': list(MATERIALS)}


def squares_object(blocks, figure=None):
    """The blocks of an island or a room, still without a kind. The figure belongs to the boss's square."""
    objects = []
    for block in blocks:
        c, z = -block.x, block.z
        if block.kind == 'Road':
            objects.append({'name': f'Bridge{c}x{z}', 'tag': 'Road', 'position': in_game((c, DECK, z))})
            continue
        objects.append({
            'name': block.name or f'Square{c}x{z}',
            'tag': 'Masu',
            'layer': SQUARE_LAYER,
            'position': in_game((c, BLOCK, z)),
            # They stand still, and are drawn before what drifts on the water: so their picture can be kept.
            'MeshRenderer': {'Mesh': 'sq_level', 'Materials': ['sq_level', FLAT, PEN], 'SortingOrder': -1},
            'BoxCollider': {'Center': [0, -BLOCK / 2, 0], 'Size': [1, BLOCK, 1]},
        })  # fmt: skip
        if figure and block.kind.startswith('BattleBoss'):
            offset = [round(a - b, 4) for a, b in zip(figure['position'], objects[-1]['position'])]
            objects[-1]['children'] = [{**figure, 'name': 'Figure', 'position': offset}]
    return group('Squares', objects)


def ways(squares, colour, border):
    """A drawing: the trodden band under the squares, and a plank from each to its neighbours."""
    links = [(p, q) for p in squares for q in squares if p < q and math.dist(p, q) == 1]

    def band(half, corner):
        tile = bevelled(half, corner)
        stretched = lambda p, q: [(a + (q if a > 0 else p)[0], b + (q if b > 0 else p)[1]) for a, b in tile]
        return ' '.join(drawn(stretched(p, q)) for p, q in links)

    return fill(band(0.55, 0.2), border) + fill(band(0.52, 0.19), colour) + fill(band(0.11, 0), dark(BROWN, 0.1))


def draw_road(model, c, first, last):
    """Planks on stilts, with a rope on each side."""
    pick = random.Random(c)
    model.shadow(rectangle(c - 0.1, first, c + 0.6, last), WATER)
    for i in range(round((last - first) / 0.2)):
        z, west, east = first + i * 0.2, c - 0.31 + pick.uniform(-0.025, 0.025), c + 0.31 + pick.uniform(-0.025, 0.025)
        colour = pick.choice((WOOD, WOOD, light(WOOD), mix(WOOD, GINGER, 0.35)))
        plank = level(rectangle(west, z, east, z + 0.2), DECK)
        model.face(plank, colour)
        model.face([plank[1], plank[2], (east, 0, z + 0.2), (east, 0, z)], BROWN)
        model.stroke(plank[1:] + plank[:1], width=LINE * 0.65)
    posts = [first + 0.3 + 0.7 * i for i in range(int((last - first - 0.4) / 0.7) + 1)]
    for side in c - 0.3, c + 0.3:
        for z, ahead in zip(posts, posts[1:] + [None]):
            model.cord([(side, WATER, z), (side, -0.1, z)], BROWN, 0.06)
            model.cord([(side, DECK, z), (side, 0.3, z)], BROWN, 0.045, 0.022)
            if ahead:
                sag = [(side, 0.27 - 0.1 * math.sin(math.pi * i / 4), z + 0.7 * i / 4) for i in range(5)]
                model.cord(sag, PAPER, 0.022, 0.014)


def draw_stairs(model, c, z, steps=5):
    """From the turf down to a beach."""
    for i in range(steps):
        tread = rectangle(c - 0.24, z + 0.15 * i, c + 0.24, z + 0.15 * i + 0.17)
        model.prism(tread, SHORE * (i + 1) / steps, SHORE * i / steps + 0.02, WOOD, BROWN)
