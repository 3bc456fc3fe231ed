"""The cut-outs as pictures of the game, and the objects that show them."""
from collections import namedtuple

from beasts.bestiary import BEASTS, beast
from easel import *
from signs import EXTRAS, PRESENTS, bottle

from .drawings import *
from .geometry import USUAL_VIEW, ellipse, plus
from .sight import Obstacle
from .stage import LEAVES, in_game

# `reach` to each side and `height` hold the drawing. `motion` is in the words of the class CutOut; the wind
# sways what is leafy.
Piece = namedtuple('Piece', 'drawing reach height motion below is_leafy', defaults=({}, 14, False))
BOBS, SWAYS, BREATHES = {'Rock': 3, 'Seconds': 3.6}, {'Rock': 1, 'Seconds': 5}, {'Swell': 0.03, 'Seconds': 3}
FLICKERS, SLIDES = {'Swell': 0.03, 'Seconds': 0.7}, {'Drift': 0.1, 'Seconds': 7}
WINDS = [{'MotionSpeed': speed, 'MotionRange': reach} for speed, reach in ((1.2, 0.05), (1.8, 0.07), (2.6, 0.09))]
LARGEST = 512  # pixels; larger pictures would not share a texture, and cost a drawing call each
FIRST_MASTER, FIRST_GRIVVEL = 14, 19  # among the beasts
FOG_BANKS = 4


def figure(number, scale, weight, finish):
    _, _, left, right, height = BEASTS[number - 1]
    drawing = put(finish(people.bolder(beast(number), weight)), 0, 0, scale)
    return Piece(drawing, round(max(left, right) * scale) + 5, round(height * scale) + 5, BREATHES)


def grivvel(island):
    piece = figure(FIRST_GRIVVEL + island - 1, 0.3, 1.35, lambda drawing: cut_out(drawing, 8))
    bed = fill(''.join(oval(x, abs(x) % 3, 17, 7 - abs(x) / 30) for x in range(-80, 81, 20)), MIST[0])
    return piece._replace(drawing=piece.drawing + bed)


def trinket(sign):
    return Piece(icon(sign, 0, -14, 30), 18, 32)


PIECES = dict(
    pine=Piece(pine(), 43, 128, SWAYS), rowan=Piece(rowan(), 48, 110, is_leafy=True),
    maple=Piece(rowan(GINGER, LAMP), 48, 110, is_leafy=True), birch=Piece(rowan(LEAF, PAPER), 48, 110, is_leafy=True),
    gorse=Piece(bush(), 35, 38), heather=Piece(bush(mix(PLUM, ROSE, 0.35), light(ROSE, 0.5)), 35, 38),
    thrift=Piece(bush(LEAF, PAPER), 35, 38), fern=Piece(fern(), 32, 40, SWAYS), reeds=Piece(reeds(), 26, 53, BOBS),
    toadstools=Piece(toadstools(), 32, 38), stump=Piece(stump(), 24, 29), logs=Piece(logs(), 33, 57),
    salt=Piece(salt_heap(), 36, 48), haystack=Piece(haystack(), 30, 57), hive=Piece(beehive(), 23, 50),
    rock=Piece(rock(), 33, 38), skerry=Piece(sea_rock(), 46, 38), chalk=Piece(stack(), 27, 98),
    menhir=Piece(stack(STONE), 27, 98), basalt=Piece(stack(INKS['ink']), 27, 98),
    sheep=Piece(sheep(), 34, 42), gull=Piece(gull(), 26, 39), fox=Piece(fox(), 37, 54), puffin=Piece(puffin(), 21, 42),
    seal=Piece(seal(), 42, 45, BOBS), flying_gull=Piece(flying_gull(), 40, 26, {'Drift': 0.3, 'Rock': 6, 'Seconds': 6}),
    barrel=Piece(barrel(), 20, 42), sacks=Piece(sacks(), 32, 42), creels=Piece(creels(), 36, 30),
    lamp=Piece(lamp_post(), 17, 89), sign=Piece(signpost(), 32, 62), rack=Piece(fish_rack(), 46, 58),
    fence=Piece(fence(), 43, 37), anchor=Piece(old_anchor(), 32, 60), tent=Piece(tent(), 52, 80),
    parasol=Piece(parasol(), 50, 80), brazier=Piece(brazier(), 22, 76, FLICKERS), buoy=Piece(buoy(), 34, 64, BOBS),
    boat=Piece(boat(BLUE), 70, 126, BOBS), dinghy=Piece(boat(CORAL, False), 70, 34, BOBS),
    smoke=Piece(smoke(), 46, 56, {'Rock': 7, 'Swell': 0.08}),
    mill=Piece(windmill(), 35, 118), sails=Piece(sails(), 72, 72, {'Rock': 8, 'Seconds': 5}, 72),
    beacon=Piece(lighthouse(True), 39, 220), tower=Piece(lighthouse(False, SLATE), 39, 220),
    pine_in_fog=Piece(drawing_in_fog(pine()), 43, 128), tower_in_fog=Piece(drawing_in_fog(lighthouse()), 39, 220),
    tea=trinket(PRESENTS['Tea']), shell=trinket(PRESENTS['Shell']), compass=trinket(EXTRAS['Compass']),
    book=trinket(ICONS['records']), globe=trinket(ICONS['globe']), lantern=trinket(ICONS['lamp']),
    green_bottle=trinket(bottle(MOSS)), red_bottle=trinket(bottle(CORAL)), blue_bottle=trinket(bottle(BLUE)),
)  # fmt: skip
for keeper, awning in dict(Tessun=CORAL, Varlo=CORAL, Lumfy=SEA, Crodel=BLUE, Zinnik=LAMP).items():
    PIECES[f'stall_{keeper.lower()}'] = Piece(stall(WHO[keeper], awning), 70, 138)
for n in range(1, 6):
    PIECES[f'grivvel_{n}'] = grivvel(n)
    PIECES[f'master_{n}'] = figure(FIRST_MASTER + n - 1, 0.26, 1.6, lambda drawing: cut_out(drawing, 10))
for n in range(2, 6):
    PIECES[f'grivvel_in_fog_{n}'] = figure(FIRST_GRIVVEL + n - 1, 0.3, 1.35, drawing_in_fog)
for n in range(FOG_BANKS):
    for tone in 0, 1:
        PIECES[f'fog_{tone}_{n}'] = Piece(fog_bank(n, tone), 168, 104, SLIDES, 4)


def print_all(stage):
    for name, (drawing, reach, height, _, below, _) in PIECES.items():
        frame = -reach, -height, 2 * reach, height + below
        pixels = min(1.75, LARGEST / max(frame[2:]))
        stage.pictures[name] = svg(round(frame[2] * pixels), round(frame[3] * pixels), drawing, frame)


def obstacle(name, foot, size):
    """Most pieces are narrower at the top."""
    piece = PIECES[name]
    reach, height = piece.reach * abs(size) / 100 * 0.85, piece.height * abs(size) / 100 * 0.95
    outline = [(side * x * reach, y * height) for side in (-1, 1) for x, y in ((1, 0), (0.9, 0.55), (0.3, 1))]
    return Obstacle(name, foot, lambda view: [view.facing(foot, x, y) for x, y in outline])


def cut_out_object(name, foot, size=1, **motion):
    """A negative size mirrors it. It stands a little towards the camera, so that the ground does not cut its foot."""
    piece = PIECES[name]
    height = round((piece.height + piece.below) / 100 * abs(size), 4)
    look = {'SpriteRenderer': {'Sprite': f'board/{name}', 'Height': height, 'FacesCamera': True}}
    if piece.is_leafy:
        look['SpriteRenderer']['Materials'] = [LEAVES]
        look['PalmTreeLeafWindEffect'] = {'replaceMaterialName': LEAVES, 'WindSettings': WINDS}
    return {
        'name': name,
        'position': in_game(plus(foot, USUAL_VIEW.back, 0.14)),
        'scale': [math.copysign(1, size), 1, 1],
        'CutOut': {**piece.motion, **motion},
        **look,
    }


class Planting:
    """The cut-outs of an island or a room."""

    def __init__(self):
        self.objects, self.obstacles = [], []

    def add(self, name, foot, size=1, **motion):
        self.objects.append(cut_out_object(name, foot, size, **motion))
        self.obstacles.append(obstacle(name, foot, size))
        return self.objects[-1]

    def add_all(self, places, height):
        """By name, each with its places 'column,z,size'."""
        for name, c, z, size in spots(places):
            self.add(name, (c, height, z), size)


def spots(places):
    return [(name, c, z, size) for name, of_name in places.items() for c, z, size in at(of_name)]


def shadow_of(name, c, z, size):
    """Its outline on the ground."""
    reach = min(PIECES[name].reach * 0.75, 56) * abs(size) / 100
    return ellipse(c + 0.08, z + 0.01, reach, reach * 0.45, 14)
