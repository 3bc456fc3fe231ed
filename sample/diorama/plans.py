"""The six islands: their inks, their land, and the place of everything on them.

Places are 'column,z' and a radius or a size; a negative size mirrors a cut-out. The camera looks north, to smaller z
and a little to the left, and from low down a thing hides the ground for three times its height. So what is tall stands
north of the squares, to their left, or down on a beach. The build fails when something hides a square."""
from dataclasses import dataclass, field

from easel import *

from .coast import SAND
from .drawings import FIR, STONE
from .geometry import SHORE, WATER


def nothing():
    return field(default_factory=dict)


@dataclass
class Plan:
    name: str
    turf: str
    patch: str
    rock: str
    way: str
    blossoms: tuple
    land: str  # discs, besides those under the squares
    beaches: tuple = ()
    stairs: str = ''
    roads: str = ''  # 'column,first z,last z'
    houses: tuple = ()  # name, foot, size
    ground: dict = nothing()
    ashore: dict = nothing()
    on_beach: dict = nothing()
    afloat: dict = nothing()
    aloft: dict = nothing()
    grivvel: tuple = ()  # foot, size
    fog: str = ''  # discs that it covers besides the island
    in_fog: dict = nothing()


PLANS = [
    Plan(
        'Ostwick', mix(MOSS, LAMP, 0.16), MOSS, STONE, SAND, (PAPER, CORAL),
        land='1.5,2,1.6 3.5,2,1.6 6.2,2.6,1 6.3,1.2,0.7 -1.1,3.7,0.95 -1,1.2,0.8 0.9,-1.1,1 2.5,-0.9,0.9 4,-0.9,0.9',
        roads='0,4.4,6.6 5,4.4,6.6',
        houses=(('School', (1, 0, -1.2), 1),),
        ground=dict(beds='1.25,1.1,1.05,0.78 1.25,2.05,1.05,0.78', ponds='3.3,1.45,1.6,1', stones='2.2,2.2,0.15,2.1'),
        ashore=dict(
            beacon='3.7,-1,1.2', stall_tessun='-1.2,3.95,0.85', rowan='6.7,2.9,0.95 -1.2,1.4,0.9',
            pine='6.7,1.3,1 2.4,-1.1,0.9', logs='3,3.2,0.6', brazier='3.6,2.9,0.6', barrel='4.1,3.2,0.75',
            sign='6,3.35,0.7', sheep='1.6,3.1,0.75', thrift='0.95,3.2,0.7 4.6,-0.85,0.7', reeds='4.15,1.9,0.7',
            gull='2.95,-0.75,0.8',
        ),
        afloat=dict(boat='7.6,-0.8,0.9', buoy='-2.9,0.2,0.8', skerry='-3.3,3.4,0.9'),
        aloft=dict(flying_gull='5.6,-1.4,0.6'),
    ),
    Plan(
        'Saltern', mix(LEAF, LAMP, 0.3), mix(LEAF, LAMP, 0.1), mix(GINGER, WHEAT, 0.42), light(SAND, 0.25),
        (PAPER, CORAL),
        land='1.5,8.5,1.2 3.5,8.5,1.2 1.5,11,1 3.5,11,1 -1.2,11.7,0.95 -1,9.9,0.7 -1.2,8.2,0.95 7.9,6.3,1.05 '
        '9.1,6.9,0.9 5.7,8,0.6 7,6.2,0.75',
        beaches=('1.9,13.45,0.7 0.9,13.7,0.85 0.1,13.4,0.65 2.7,13.1,0.5',),
        stairs='2,12.5',
        roads='7,7.4,14.6',
        houses=(('Cottage', (0.95, SHORE, 13.95), 0.8),),
        ground=dict(
            pans='1.25,8.08,1.08,0.74 2.4,8.08,1.08,0.74 1.25,8.88,1.08,0.74 2.4,8.88,1.08,0.74 1.25,11,1.08,0.66 '
            '2.4,11,1.08,0.66'
        ),
        ashore=dict(
            stall_varlo='-1.2,11.95,0.85', mill='3.7,9.35,0.55', salt='3.55,11.25,0.7 4.1,11.35,0.8',
            sacks='-0.85,9.1,0.7', rowan='-1.5,8,1.05 -1.05,8.6,-0.85', gorse='-1.75,8.7,0.8 5.95,8.25,0.8',
            thrift='-0.95,7.3,0.7', sheep='-1.15,9.9,-0.9', barrel='-1.9,12.15,0.9',
            lamp='-0.6,6.75,0.9 5.55,6.45,0.75', tower='9.5,7.15,1.05', rock='8.5,7.45,0.7', gull='-0.75,12.6,-0.8',
        ),
        on_beach=dict(rack='2.8,13.35,0.7', gull='1.95,13.85,0.8'),
        afloat=dict(boat='-3.3,7.9,0.85', dinghy='-1.2,13.5,0.6', buoy='8.1,9.2,0.9', skerry='10.4,4.4,0.9'),
        aloft=dict(flying_gull='9.9,5.9,0.7 10.4,5.5,0.5'),
        grivvel=((7.9, 0, 6.08), 1.05),
    ),
    Plan(
        'Heather', mix(PLUM, ROSE, 0.42), mix(PLUM, ROSE, 0.2), mix(SLATE, BROWN, 0.3), SAND, (light(ROSE, 0.5), LAMP),
        land='5.5,16,1 3.2,16,0.6 1.4,17.9,1.15 2.4,17.4,0.8 8.2,16,0.95 9.2,16.6,0.95 8.3,17.5,0.95 6.4,17.9,0.75',
        beaches=('1.5,15.9,0.8 2.3,15.7,0.6 0.6,16.3,0.6', '3.6,18.6,0.8 4,19.1,0.7 2.9,19.2,0.6'),
        stairs='4.05,17.6',
        roads='5,19.4,21.6',
        houses=(('BeachHouse', (1.7, SHORE, 15.75), 0.8), ('Hospital', (1.25, 0, 18.1), 0.85)),
        ground=dict(ponds='5.5,15.98,1.55,0.6', stones='2.25,17.7,0.3,-1'),
        ashore=dict(
            heather='3.15,16.2,0.75 6,18.1,0.7 8,16.5,0.8 9.75,17,0.7 0.5,18.65,0.7 8.05,15.5,0.6',
            hive='6.55,18.2,0.75 7,18.1,0.65', menhir='8.2,17.2,0.5 8.75,17.05,-0.58 8.05,17.8,-0.4 8.85,17.75,0.45',
            tower='9.3,16.2,0.9',
            reeds='6.3,16.3,0.6', sheep='2.2,18.45,-0.75', lamp='2.45,16.9,0.7',
        ),
        on_beach=dict(stall_lumfy='3.35,19.35,0.8', parasol='0.2,16.3,0.8', barrel='2.55,19.35,0.8'),
        afloat=dict(dinghy='-0.9,17.2,0.6', seal='10.3,18.6,0.8', skerry='10.9,18.3,0.9', buoy='1.2,20.3,0.8'),
        aloft=dict(flying_gull='10.4,15.6,0.6'),
        grivvel=((7.3, WATER, 20.1), 0.85),
        fog='10.6,11.2,1.5 10.2,13.2,1.6 8.3,14.2,1.2 12,12,1.4 6.4,14.7,0.9 9.8,14.8,1.4',
        in_fog=dict(grivvel_in_fog_2='9.9,12.75,1.4', pine_in_fog='4.9,15.45,0.85 5.45,15.6,0.8'),
    ),
    Plan(
        'Chalk', light(LEAF, 0.3), light(LEAF, 0.1), PAPER, light(FOG, 0.7), (PAPER, CORAL, BLUE),
        land='4,23,1.2 8.3,22.7,1.05 7.4,23.6,0.9 0.2,24.9,1.25 0.7,22.4,0.9 0.4,23.5,0.8 6.3,24.9,0.85 7.6,24.6,0.8',
        beaches=('4,25.6,0.8 4.6,26,0.75 3.4,26,0.55',),
        stairs='3.7,24.6',
        roads='2,25.4,27.6',
        houses=(('QuibbelHouse', (8.4, 0, 22.85), 0.68),),
        ground=dict(figures='3.75,23,2,0.85', ponds='7.4,24.35,0.95,0.7', stones='7.6,22.9,0.7,1'),
        ashore=dict(
            tower='0.6,22.3,0.9', sheep='5.1,23.3,0.75 6.2,25.2,0.8 6.85,23.6,-0.7',
            thrift='8.95,23.25,0.7 1.1,23.4,0.7', haystack='0.35,23.5,0.8', fence='6.85,25.35,0.7',
            puffin='8,24.9,0.8 5.65,25,-0.7', birch='-0.3,23.3,0.7',
        ),
        on_beach=dict(stall_crodel='4.65,26.2,0.8', creels='3.4,26.15,0.8'),
        afloat=dict(chalk='9.3,25.4,1.2 10,25,-0.8 8.7,26.2,0.6', boat='-2.6,22.4,-0.8'),
        aloft=dict(flying_gull='9.9,23.6,0.6 10.5,23.9,0.45'),
        grivvel=((0, 0, 25.3), 0.85),
        in_fog=dict(grivvel_in_fog_3='1,23.6,1.2', tower_in_fog='9.3,23.4,0.8'),
    ),
    Plan(
        'Pinewood', light(FIR, 0.1), dark(FIR, 0.1), light(BROWN, 0.2), STRAW, (GINGER, PAPER),
        land='2.5,29.5,1.3 -0.2,28.6,1 -0.4,30.3,1.1 5.4,28.4,1 5.7,29.8,1.1 6.6,29,0.9 -0.1,31.8,0.9 5.3,31.3,0.85',
        beaches=('2,32.6,0.8 2.5,33.1,0.7 1.3,33,0.65',),
        stairs='2.75,31.6',
        roads='4,33.4,35.6',
        ground=dict(ponds='2.45,29.15,1.45,0.95', stones='5.3,30.3,1.2,-0.6'),
        ashore=dict(
            pine='-0.7,28.4,1.2 -0.15,28.9,0.9 -1,29.8,1.2 -0.3,30.6,1 -0.55,32,0.9 6,28.5,0.8',
            maple='-1.1,30.9,0.85 6.55,30.2,0.7', toadstools='3.05,30.25,0.75 0.15,32.25,0.7', logs='5.7,31.5,0.6',
            stump='2.4,30.25,0.8 5.1,29.3,0.8', fox='1.85,30.2,0.7', fern='5.05,31.7,0.8 0.2,29.8,0.7 4.9,28.3,0.7',
            reeds='3.2,29.3,0.6', tower='7,29.2,0.95', tent='5.7,29.9,0.62',
        ),
        on_beach=dict(stall_zinnik='1.7,33.25,0.8', logs='2.7,33.3,0.6'),
        afloat=dict(dinghy='-0.9,33.9,0.6', buoy='8.4,31.4,0.8', skerry='-2.6,27.6,0.8'),
        grivvel=((6.15, WATER, 33.7), 0.9),
        in_fog=dict(grivvel_in_fog_4='6.6,30,1.3', pine_in_fog='-0.7,29.2,1.2 0,29.7,1 3,31,1.1'),
    ),
    Plan(
        'LanternRock', mix(SLATE, INK, 0.2), mix(SLATE, INK, 0.4), INKS['ink'], FOG, (FOG, LAMP),
        land='3.5,37,1 7.6,36.6,1.25 6.5,37.6,0.9 0.7,37.9,1 1.2,40.6,1.1 1.7,39.3,0.85 4.3,39.2,0.85 0.8,36.6,0.7',
        beaches=('4.5,41.2,0.8 5.5,41.4,0.95 6.3,41,0.6',),
        houses=(('Factory', (7.75, 0, 36.7), 0.9),),
        ground=dict(causeways='3.5,37,1.8,0.8 1.6,39.5,1.4,1.3 6.5,37.6,1.3,1', ponds='4.35,39.25,0.9,0.6'),
        ashore=dict(
            stall_varlo='0.65,38.1,0.85', tower='0.85,40.9,1', brazier='3.05,37.35,0.5 3.95,37.35,0.5 2.1,41.1,0.7',
            rock='1.6,41.3,0.7 0.7,36.6,0.8', puffin='1.35,36.5,0.75 4.85,39.5,-0.7',
            barrel='8.4,37.4,0.8 8.1,37.55,0.7', creels='6.6,38.1,0.8', anchor='1.75,40.2,0.7',
        ),
        on_beach=dict(anchor='6.6,41.1,-0.8'),
        afloat=dict(
            basalt='7.9,39.8,1.2 8.5,39.4,-0.8 -0.9,40,0.9 -1.4,39.6,-0.6', seal='2.4,43,0.8', buoy='-1.6,36.4,0.8',
        ),
        aloft=dict(flying_gull='-0.6,38.6,0.6'),
        grivvel=((5.35, SHORE, 41.7), 0.9),
        in_fog=dict(grivvel_in_fog_5='7.6,38.2,1.3', tower_in_fog='0.85,38.4,0.9'),
    ),
]  # fmt: skip
