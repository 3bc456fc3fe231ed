"""Sets the islands up from their plans: squares and fog in the board's scene, scenery in a scene for each."""
import boards
from easel import *

from . import blocks, coast, grounds, sight
from .drawings import MIST
from .geometry import BLOCK, SHORE, WATER, rectangle
from .houses import HOUSES, Site
from .pieces import FOG_BANKS, Planting, cut_out_object, obstacle, shadow_of, spots
from .plans import PLANS
from .stage import FLAT, FOG, PEN, Model, drawn, group, in_drawing, in_game

FIRST_IN_FOG = 2
LOW_CAMERA = 7
FOG_LEVEL, SKY_LEVEL, HUB = -0.3, 1.5, 0.88  # heights of the fog's foot, of birds, and of the hub on a mill


def blocks_by_island():
    """A road between two islands belongs to the one that it leaves."""
    found, island = [[] for _ in PLANS], 0
    for block in boards.boards()['MainMap']:
        island = island if block.island is None else block.island
        found[island].append(block)
    return found


class Island:
    def __init__(self, stage, number, of_island):
        self.stage, self.number, self.plan, self.blocks = stage, number, PLANS[number], of_island
        self.name = f'Island0{number}'
        self.squares = [(-block.x, block.z) for block in of_island if block.kind != 'Road']
        self.coast = coast.Coast(self.squares, at(self.plan.land), [at(beach) for beach in self.plan.beaches])
        self.middle = [sum(axis) / len(self.squares) for axis in zip(*self.squares)]
        self.planting = Planting()
        self.until_opened = {'tag': f'IgnoreI0{number}'} if number >= FIRST_IN_FOG else {}

    def model(self, what):
        """Its origin lies at sea level, from where a new island rises."""
        return Model(self.stage, f'{self.plan.name.lower()}_{what}', (0, WATER, 0))

    def house_shadows(self, height):
        return [
            rectangle(c - 0.56 * size, z - 0.36 * size, c + 0.84 * size, z + 0.54 * size)
            for _, (c, low, z), size in self.plan.houses
            if low == height
        ]

    def turf(self):
        plan, model = self.plan, self.model('turf')
        shadows = [shadow_of(*spot) for spot in spots(plan.ashore)] + self.house_shadows(0)
        drawing = (
            grounds.meadow(self.coast.edge, plan.turf, plan.patch, plan.blossoms, plan.name)
            + blocks.ways(self.squares, plan.way, dark(plan.patch, 0.2))
            + grounds.features(plan.ground)
            + fill(' '.join(map(drawn, shadows)), INK, 0.2)
        )
        model.print(drawing, in_drawing(self.coast.edge), (0, 0, 0), pixels=(130, 84))
        return model.object('Turf')

    def shore(self):
        model = self.model('shore')
        model.uses(FLAT, PEN)
        self.stage.later(self.draw_shore, model)
        return model.object('Shore')

    def draw_shore(self, model):
        plan = self.plan
        coast.draw_cliffs(model, self.coast, plan.rock, dark(plan.patch, 0.25), plan.name)
        coast.draw_beaches(model, self.coast)
        coast.draw_water(model, self.coast)
        for outline in [shadow_of(*spot) for spot in spots(plan.on_beach)] + self.house_shadows(SHORE):
            model.shadow(outline, SHORE)

    def timber(self):
        if not self.plan.roads + self.plan.stairs:
            return []
        model = self.model('timber')
        for road in at(self.plan.roads):
            blocks.draw_road(model, *road)
        for stairs in at(self.plan.stairs):
            blocks.draw_stairs(model, *stairs)
        return [model.object('Timber')]

    def houses(self):
        for name, foot, size in self.plan.houses:
            model = self.model(name.lower())
            HOUSES[name](Site(model, self.planting, name, foot, size))
            yield model.object(name)

    def plant(self):
        plan, planting = self.plan, self.planting
        for places, height in (plan.ashore, 0), (plan.on_beach, SHORE), (plan.afloat, WATER):
            planting.add_all(places, height)
        for name, c, z, size in spots(plan.aloft):
            planting.objects.append(cut_out_object(name, (c, SKY_LEVEL, z), size))
        for c, z, size in at(plan.ashore.get('mill', '')):
            planting.objects.append(cut_out_object('sails', (c, 0, z), size, PinnedAt=HUB * size))
        for tower in planting.objects:
            if tower['name'] == 'tower':
                tower['Lighthouse'] = {'Grivvel': f'BattleBoss_{self.number}0', 'Lit': 'board/beacon'}

    def write_scenery(self):
        land = [self.turf(), self.shore(), *self.timber(), *self.houses()]
        self.plant()
        sea_level = in_game((0, WATER, 0))
        for thing in land + self.planting.objects:
            thing['position'][1] = round(thing['position'][1] - sea_level[1], 4)
        whole = group('Land', land + self.planting.objects, position=sea_level, **self.until_opened)
        root = {'tag': 'SubSceneObject', 'SceneTagger': {'TagName': self.name}, 'children': [whole]}
        self.stage.scenes[f'{self.name}_Object'] = {self.plan.name: root}

    def board(self):
        figure = None
        if self.plan.grivvel:
            name = f'grivvel_{self.number}'
            figure = cut_out_object(name, *self.plan.grivvel) | self.until_opened
            self.planting.obstacles.append(obstacle(name, *self.plan.grivvel))
        return group(self.name, [blocks.squares_object(self.blocks, figure)])

    def fog(self, open_squares):
        """Rows of banks on a sheet. One that would hide a square of an earlier island is left out."""
        pick, planting = random.Random(self.plan.name), Planting()
        planting.add_all(self.plan.in_fog, FOG_LEVEL)
        covered = coast.Land(self.coast.turf.discs + at(self.plan.fog))
        for c, z in covered.places(2.05, 0.8, 1):
            c, z = c + pick.uniform(-0.25, 0.25), z + pick.uniform(-0.12, 0.12)
            name, foot = f'fog_{pick.randrange(2)}_{pick.randrange(FOG_BANKS)}', (c, FOG_LEVEL, z)
            if covered.distance(c, z - 0.35) > 0.35:
                continue
            if not obstacle(name, foot, 0.95).hidden_square(open_squares, LOW_CAMERA):
                planting.add(name, foot, 0.95)
        for c, _, end in at(PLANS[self.number - 1].roads):
            planting.add('fog_0_1', (c, FOG_LEVEL, end + 0.2), 0.9)
        for bank in planting.objects:
            bank['SpriteRenderer']['Materials'] = [FOG]
        sheet = Model(self.stage, f'{self.plan.name.lower()}_fog', (self.middle[0], FOG_LEVEL, self.middle[1]))
        sheet.uses(FLAT)
        self.stage.later(lambda: sheet.sheet(covered.outline(-0.25, 0.25), FOG_LEVEL, MIST[1]))
        self.stage.faults += sight.faults(planting.obstacles, open_squares, LOW_CAMERA)
        return group(f'Fog_I{self.number}', [sheet.object('Sheet'), *planting.objects])


def set_up(stage):
    """Gives the objects of the main map."""
    islands = [Island(stage, number, of_island) for number, of_island in enumerate(blocks_by_island())]
    squares_before = lambda number: [square for island in islands[:number] for square in island.squares]
    for island in islands:
        island.write_scenery()
    objects = [island.board() for island in islands]
    objects += [island.fog(squares_before(island.number)) for island in islands[FIRST_IN_FOG:]]
    for island in islands:
        stage.faults += sight.faults(island.planting.obstacles, squares_before(len(islands)), LOW_CAMERA)
    centres = [{'name': str(it.number), 'position': in_game((it.middle[0], BLOCK, it.middle[1]))} for it in islands]
    return objects + [group('Centres', centres)], [island.coast for island in islands]
