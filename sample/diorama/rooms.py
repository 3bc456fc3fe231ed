"""The five buildings from inside: a floor and two walls, cut open in the night."""
from dataclasses import dataclass

import boards
from easel import *
from signs import ARMOUR, EXTRAS, PRESENTS, WEAPONS, bottle, fish

from . import blocks, sight
from .geometry import ellipse, level, rectangle
from .pieces import Planting, cut_out_object, obstacle, shadow_of, spots
from .stage import BEHIND, LINE, Model, drawn, group, in_drawing

WALL, SLAB, CAMERA = 1.7, -0.35, 12
WEST, NORTH, EAST = -1.3, -1.2, 5.5

# ---- what hangs on the walls, by its distance from the wall's left end


def pane(x):
    stars = fill(star(x - 14, -112, 9, 3) + star(x + 16, -78, 6, 2), PAPER)
    d = f'M{x - 32},-56 V-110 Q{x},-156 {x + 32},-110 V-56Z'
    sill = cord(f'M{x - 40},-52 h80', WOOD, 5, 2.4)
    bars = cord(d + f' M{x},-56 V-132 M{x - 32},-94 h64', PAPER, 3, 2.4)
    return fill(d, mix(NIGHT, BLUE, 0.5)) + stars + bars + sill


def shelf(x, *things):
    row = ''.join(icon(thing, x + 38 * (i - len(things) / 2 + 0.5), -98, 38) for i, thing in enumerate(things))
    return row + cord(f'M{x - 22 * len(things)},-76 h{44 * len(things)}', WOOD, 6, 3)


def books(x):
    pick, spines = random.Random(x), ''
    for y in -10, -56, -102:
        for i in range(8):
            height, colour = pick.randrange(26, 38), pick.choice((CORAL, SEA, LAMP, PAPER, BLUE))
            spines += flat(box(x - 52 + 13 * i, y - height, 13, height), colour, 2)
    return flat(box(x - 60, -150, 120, 150), BROWN, 3) + spines


def wheel(x, y, r, colour):
    return flat(star(x, y, r, r * 0.8, 12), colour, 3) + flat(circle(x, y, r * 0.3), INK, 2)


def clock(x):
    dial = flat(circle(x, -104, 32), LAMP, 3) + flat(circle(x, -104, 24), PAPER, 2)
    return dial + stroke(f'M{x},-122 v18 l12,8', width=3.5)


def framed(x, sign, ground):
    frame = flat(box(x - 34, -134, 68, 62), GINGER, 3) + flat(box(x - 27, -127, 54, 48), ground, 2)
    return frame + icon(sign, x, -103, 40)


def hearth(x):
    joints = stroke(' '.join(f'M{x - 44 + y % 36 * 2},{-y} h22' for y in range(98, 170, 18)), dark(CORAL, 0.4), 2.4)
    breast = flat(box(x - 50, -175, 100, 175), light(CORAL, 0.1), 3) + joints
    fire = flat(f'M{x - 32},0 V-44 Q{x},-78 {x + 32},-44 V0Z', NIGHT, 3)
    fire += flat(f'M{x},-52 Q{x + 26},-22 {x + 16},-2 H{x - 16} Q{x - 26},-22 {x - 8},-34Z', LAMP, 2)
    return breast + fire + cord(f'M{x - 58},-80 h116', WOOD, 7, 3)


def bunting(first, last):
    flags = (flat(f'M{x},-158 h24 l-12,24Z', (CORAL, PAPER, LAMP)[x // 32 % 3], 2) for x in range(first, last, 32))
    return stroke(f'M{first - 10},-158 H{last + 20}', width=2.4) + ''.join(flags)


PIPES = cord('M0,-140 H190 V-40 H330 V-140 H760', GINGER, 12, 3)

# ---- furniture


def table(model, c, z, colour):
    for leg in -0.28, 0.28:
        model.cord([(c + leg, 0, z + 0.2), (c + leg, 0.2, z + 0.2)], BROWN, 0.05)
    model.prism(rectangle(c - 0.36, z - 0.27, c + 0.36, z + 0.27), 0.22, 0.3, colour, dark(colour))


def bed(model, c, z, blanket):
    parts = (-0.42, -0.36, 0.46, SLATE), (-0.36, -0.1, 0.24, PAPER), (-0.1, 0.42, 0.22, blanket)
    for north, south, height, colour in parts:
        model.prism(rectangle(c - 0.26, z + north, c + 0.26, z + south), 0, height, colour, dark(colour, 0.2))


def crate(model, c, z, colour):
    model.prism(rectangle(c - 0.26, z - 0.26, c + 0.26, z + 0.26), 0, 0.42, WOOD, colour)
    for side in -0.22, 0.22:
        model.stroke([(c + side, 0.05, z + 0.26), (c - side, 0.37, z + 0.26)], BROWN, 0.03)


def rug(c, z, colour):
    """A drawing for the floor."""
    fringe = stroke(' '.join(f'M-64,{y} H64' for y in range(-28, 29, 8)), PAPER, 3)
    zigzag = stroke('M-30,7' + ' l10,-14 l10,14' * 3, LAMP, 5)
    cloth = flat(box(-55, -34, 110, 68), colour, 2.6) + stroke('M-43,-31 V31 M43,-31 V31', PAPER, 5)
    return put(fringe + cloth + zigzag, c * 100, z * 100)


@dataclass
class Room:
    floor: str
    tile: str
    tile_size: tuple
    wall: str
    back: str
    left: str
    master: str  # where the boss stands, and how large
    furniture: tuple  # what, its places, its ink
    on_floor: dict
    on_tables: dict
    printed: str = ''


ROOMS = dict(
    Cottage=Room(
        WOOD, mix(WOOD, GINGER, 0.3), (2, 0.3), WHEAT,
        back=pane(90) + icon(ARMOUR['Oilskin'], 200, -90, 70) + framed(330, ICONS['voyage'], light(SEA, 0.5))
        + hearth(480) + shelf(610, PRESENTS['Tea'], bottle(MOSS)),
        left=pane(150) + shelf(300, ICONS['lamp'], PRESENTS['Mitten']) + pane(450),
        master='3.9,2,1',
        furniture=((bed, '0.1,-0.55', CORAL), (table, '4.8,0.2 1.4,4.3', PAPER)),
        on_floor=dict(
            logs='2.85,-0.7,0.8', barrel='-0.85,1.2,1 5.05,4.3,0.9', sacks='-0.8,3.9,0.9', creels='0.1,4.5,0.9',
        ),
        on_tables=dict(tea='4.65,0.25,1 1.25,4.35,0.9', green_bottle='4.95,0.25,1', lantern='1.55,4.35,0.9'),
        printed=rug(3.55, -0.2, CORAL) + rug(2.6, 4.25, SEA),
    ),
    BeachHouse=Room(
        STRAW, light(STRAW, 0.3), (0.3, 2), light(SEA, 0.4),
        back=pane(110) + cord(circle(255, -90, 26), CORAL, 14, 3) + pane(400)
        + framed(560, fish(BLUE), PAPER) + bunting(20, 660),
        left=icon(WEAPONS['Oar'], 140, -86, 110) + pane(300) + icon(EXTRAS["Sou'wester"], 450, -96, 56)
        + bunting(20, 580),
        master='0.55,1.9,1',
        furniture=((table, '2.4,-0.4 3.4,4.3', light(SEA, 0.3)),),
        on_floor=dict(
            buoy='1.4,-0.4,0.9', rack='0.1,-0.5,0.9', parasol='-0.7,0.6,0.9', seal='2.2,4.5,0.8', creels='4.7,4.4,0.9',
            anchor='5.1,-0.5,0.9', gull='-0.85,4.4,-0.9',
        ),
        on_tables=dict(shell='2.25,-0.35,1 3.55,4.35,0.9', blue_bottle='2.55,-0.35,1', compass='3.25,4.35,0.9'),
        printed=rug(1, 4.3, BLUE),
    ),
    Hospital=Room(
        light(SEA, 0.62), light(SEA, 0.42), (0.5, 0.5), light(FOG, 0.4),
        back=shelf(130, bottle(CORAL), bottle(MOSS), bottle(BLUE)) + framed(270, PRESENTS['Clover'], PAPER)
        + pane(420) + pane(580),
        left=pane(130) + clock(290) + pane(450),
        master='-0.3,2,0.85',
        furniture=((bed, '2.9,-0.55 3.8,-0.55 4.7,-0.55 4.75,2.3', SEA), (table, '2.6,0.9 -0.4,3.9', PAPER)),
        on_floor=dict(fern='5.1,0.8,1 -0.95,-0.6,1', lamp='2.1,-0.7,0.9', sacks='5.05,4.4,0.8'),
        on_tables=dict(red_bottle='2.45,0.95,1 -0.25,3.95,1', blue_bottle='2.75,0.95,1', tea='-0.55,3.95,1'),
        printed=rug(3.9, 0.9, MOSS),
    ),
    QuibbelHouse=Room(
        PLUM, dark(PLUM, 0.2), (0.5, 0.5), dark(SEA, 0.1),
        back=books(110) + clock(250) + pane(380) + framed(490, EXTRAS['Compass'], PAPER) + books(605),
        left=books(110) + clock(260) + pane(380) + books(510),
        master='4.6,3.1,0.95',
        furniture=((table, '4.6,-0.3 0.2,3.7 -0.4,1.6', BROWN),),
        on_floor=dict(lamp='-0.9,0.7,0.9 5.15,0.7,0.9', fern='-0.9,4.4,1 4.6,4.5,0.9'),
        on_tables=dict(
            book='4.45,-0.25,1 0.05,3.75,1', globe='4.78,-0.25,1.1', compass='0.38,3.75,0.9', lantern='-0.4,1.65,1',
        ),
        printed=rug(1.4, 3.1, SEA),
    ),
    Factory=Room(
        SLATE, dark(SLATE, 0.15), (1, 1), dark(CORAL, 0.15),
        back=PIPES + wheel(440, -76, 50, FOG) + wheel(520, -50, 34, LAMP) + clock(260) + pane(620)
        + wheel(90, -70, 36, FOG),
        left=PIPES + wheel(460, -70, 44, LAMP) + clock(260) + wheel(540, -48, 30, FOG),
        master='2.5,0.7,1',
        furniture=((crate, '4.7,-0.5 4.1,-0.45 4.8,0.3 3.9,2.9 4.6,3.3 0.2,5.3', GINGER), (table, '4.3,4.9', FOG)),
        on_floor=dict(
            barrel='3.4,-0.5,1 5.05,1.7,1 -0.8,5.2,0.9', brazier='4.1,1.7,0.8', sacks='3.3,4.2,0.8',
            anchor='-0.9,-0.4,0.9',
        ),
        on_tables=dict(lantern='4.15,4.95,1', compass='4.45,4.95,0.9'),
    ),
)  # fmt: skip


def floor_drawing(room, squares):
    across, deep = room.tile_size
    tiles = ' '.join(
        drawn(rectangle(WEST + across * i, NORTH + deep * j, WEST + across * (i + 1), NORTH + deep * (j + 1)))
        for i in range(int(7 / across) + 1)
        for j in range(int(8 / deep) + 1)
        if (i + j) % 2
    )
    shadows = [shadow_of(*spot) for spot in spots(room.on_floor)]
    for _, places, _ in room.furniture:
        shadows += [rectangle(c - 0.22, z - 0.2, c + 0.44, z + 0.4) for c, z in at(places)]
    shadows += [rectangle(WEST, NORTH, EAST, NORTH + 0.22), rectangle(WEST, NORTH, WEST + 0.3, 8)]
    return (
        fill(box(-200, -200, 900, 1000), room.floor)
        + fill(tiles, room.tile)
        + room.printed
        + blocks.ways(squares, PAPER, dark(CORAL, 0.2))
        + fill(' '.join(map(drawn, shadows)), INK, 0.2)
    )


def draw_wall(model, start, end, colour, hung):
    length = math.dist(start, end)
    along = (end[0] - start[0]) / length, 0, (end[1] - start[1]) / length
    stripes = stroke(' '.join(f'M{x},-180 V0' for x in range(0, 800, 36)), dark(colour, 0.1), 3)
    paper = fill(box(-20, -190, 820, 210), colour) + fill(box(-20, -38, 820, 58), dark(colour, 0.25)) + stripes
    outline = rectangle(0, -WALL * 100, length * 100, 0)
    model.print(paper + hung, outline, (start[0], 0, start[1]), along, (0, -1, 0), (140 if along[0] else 90, 130))
    model.stroke(level((start, end), 0) + level((end, start), WALL), closed=True)


def shell(stage, name, room, squares):
    model = Model(stage, f'{name.lower()}_room')
    south = max(z for _, z in squares) + 0.9
    outline = rectangle(WEST, NORTH, EAST, south)
    model.print(floor_drawing(room, squares), in_drawing(outline), (0, 0, 0), pixels=(140, 90))
    model.walls(outline, SLAB, 0, BROWN)
    model.stroke(level(outline, 0), closed=True)
    draw_wall(model, (WEST, south), (WEST, NORTH), dark(room.wall, 0.25), room.left)
    draw_wall(model, (WEST, NORTH), (EAST, NORTH), room.wall, room.back)
    model.cord(level(((WEST, south), (WEST, NORTH), (EAST, NORTH)), WALL), PAPER, 0.08, LINE)
    for draw, places, colour in room.furniture:
        for c, z in at(places):
            draw(model, c, z, colour)
    for layer, (radius, part) in enumerate(((5.2, 0.22), (6.8, 0.12)), 1):
        glow = ellipse(1.6, 1, radius, radius * 1.25, 64)
        model.polygon(BEHIND, level(glow, SLAB - 0.02 * layer), mix(NIGHT, BLUE, part))
    return model.object('Room')


def set_up(stage):
    """Writes a scene for each building, and gives the roots of their maps."""
    maps = []
    for number, (name, room) in enumerate(ROOMS.items(), 1):
        of_room = boards.boards()[name]
        squares = [(-block.x, block.z) for block in of_room]
        planting = Planting()
        planting.add_all(room.on_floor, 0)
        planting.add_all(room.on_tables, 0.3)
        things = [shell(stage, name, room, squares), *planting.objects]
        stage.scenes[name] = {'Inside': {'tag': 'SubSceneObject', 'SceneTagger': {'TagName': name}, 'children': things}}

        [(c, z, size)] = at(room.master)
        master = f'master_{number}', (c, 0, z), size
        stage.faults += sight.faults(planting.obstacles + [obstacle(*master)], squares, CAMERA)
        squares_object = blocks.squares_object(of_room, cut_out_object(*master))
        maps.append(group(name, [squares_object], active=False, Backdrop={'Color': NIGHT}))
    return maps
