#!/usr/bin/env python3
"""The tower's two hundred floors and the arena's ten, in groups of ten. The menu lists them from the top down."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[2]))
from tables import BACKGROUND, write_table
from tower import ARENA, FIRST_BACKDROP, FLOORS_IN_ROOM, GREAT_ONES, TOP_FLOOR, id_of, room_of, waves

LAST_LEVEL = TOP_FLOOR + len(ARENA)
ARENA_GROUP = 21
NOBODY = 0

ARENA_BACKDROPS = 5, 7

# Types of missions; the text of each is battle_mission_ and its number.
TURNS, FALLEN, HURT, AILMENTS, HEALS, SKILLS, SPORTS, WITS, VARIETY = range(1, 10)
BLOW, WEAKNESSES, WEAKNESSES_EXACTLY, WELL, AWAKENINGS = range(10, 15)

# What each asks from the first floor on, and from others. `bench/balance/slope` tells who wins such a star by the way.
ASKED = {
    TURNS: {1: 12, 11: 8},
    FALLEN: {1: 1, 101: 0},
    HURT: {1: 300, 11: 700, 61: 1100},
    AILMENTS: {1: 2, 51: 1, 151: 0},
    HEALS: {1: 2, 11: 3},
    SKILLS: {1: 8, 11: 16, 71: 20},
    SPORTS: {1: 2},
    WITS: {1: 2},
    VARIETY: {1: 2},
    BLOW: {1: 100, 10: 500, 21: 900, 51: 1800, 101: 2100, 141: 2500},
    WEAKNESSES: {1: 2, 21: 4, 101: 7},
    WEAKNESSES_EXACTLY: {1: 3, 21: 5, 101: 8},
    WELL: {1: 0},
    AWAKENINGS: {1: 2, 11: 5, 71: 6},
}
# Each floor has one mission of each row: one of pace or care, one of the party, one of skill.
MISSIONS = (
    (TURNS, FALLEN, HURT),
    (SPORTS, WITS, VARIETY, WELL),
    (WEAKNESSES, SKILLS, BLOW, HEALS, AILMENTS, AWAKENINGS, WEAKNESSES_EXACTLY),
)
# The first floors ask nothing that a single apprentice of any inclination can't do.
FIRST_MISSIONS = {1: (TURNS, WELL, HEALS), 2: (FALLEN, WELL, SKILLS), 3: (HURT, WELL, AWAKENINGS)}
# The great ones ask for what it takes to stand up to them.
GREAT_MISSIONS = {
    50: [(FALLEN, 0), (HEALS, 3), (WEAKNESSES, 7)],
    100: [(TURNS, 12), (AILMENTS, 0), (BLOW, 2400)],
    150: [(FALLEN, 0), (SKILLS, 40), (AWAKENINGS, 15)],
    200: [(TURNS, 14), (WELL, 0), (FALLEN, 1)],
}


def missions_of(level):
    """Each as its type and its number."""
    if level in GREAT_MISSIONS:
        return GREAT_MISSIONS[level]
    types = FIRST_MISSIONS.get(level) or [row[(level - 1) % len(row)] for row in MISSIONS]
    return [(type, next(ASKED[type][f] for f in sorted(ASKED[type], reverse=True) if f <= level)) for type in types]


ALL_MISSIONS = sorted({mission for level in range(1, TOP_FLOOR + 1) for mission in missions_of(level)})


def id_of_mission(mission):
    """A mission's type stands in front of the last three digits."""
    return 1000 * mission[0] + ALL_MISSIONS.index(mission) + 1


def mission_row(mission):
    """Who is quick enough at the top lights the lamp. Where nobody may fall or ail, the text says so without a 0."""
    type, number = mission
    text = f'{type}_none' if number == 0 and type in (FALLEN, AILMENTS) else type
    if mission == GREAT_MISSIONS[TOP_FLOOR][0]:
        text = 'top'
    return [id_of_mission(mission), type, f'battle_mission_{text}', number]


def arena_waves(level):
    """The fighter whose name the level bears, with those of the floor that is about as hard."""
    floor = (level - TOP_FLOOR) * TOP_FLOOR // len(ARENA)
    one, other, strong = (id_of(floor, place) for place in 'abS')
    return [[one, other], [one, strong], [other, level - TOP_FLOOR, one]]


def backdrop(level):
    """A room's floors take its two in turn, four floors each."""
    first = FIRST_BACKDROP + 2 * (room_of(level) - 1)
    among = ARENA_BACKDROPS if level > TOP_FLOOR else (first, first + 1)
    return among[(level - 1) % FLOORS_IN_ROOM // 4 % len(among)]


def group_row(group):
    tower = 'Arena' if group == ARENA_GROUP else 'Tower'
    return [group, (group + 4) // 5, f'tower_group_{group}', tower, 10 * group - 9]


def level_row(level):
    if level > TOP_FLOOR:
        name, icons = '<monster>', [level - TOP_FLOOR]
    else:
        met = {enemy for wave in waves(level) for enemy in wave}
        name = f'enter_dungeon_menu_floor {level}'
        icons = sorted(met, key=lambda enemy: (enemy in GREAT_ONES.values(), enemy), reverse=True)[:3]
    missions = [id_of_mission(mission) for mission in missions_of(min(level, TOP_FLOOR))]  # the arena has none
    coin, coins = (2, 1 + level // 50) if level % 10 == 0 else (3 if level % 5 == 0 else 1, 5 + level // 20)
    coins *= 5 if level in GREAT_ONES else 1
    return [level, room_of(level), None, name, *missions, '/'.join(map(str, icons)), coin, coins]


def wave_rows(level):
    for number, wave in enumerate(arena_waves(level) if level > TOP_FLOOR else waves(level), 1):
        first, second, third = wave + [NOBODY] * (3 - len(wave))
        background = f'battle_bg_{backdrop(level):03}'
        yield [100 * level + number, level, number, 0, first, None, second, None, third, None, background]


write_table('missions', 'id:i,type:i,text>texts/out_game_all,threshold:i', map(mission_row, ALL_MISSIONS))
write_table(
    'groups',
    'group:i,tab:i>missions/tabs,text>texts/out_game_all,tower,first level:i>missions/levels',
    map(group_row, range(ARENA_GROUP, 0, -1)),
)
write_table(
    'levels',
    'level:i,group:i>missions/groups,-,name' + ',mission:i>missions/missions' * 3
    + ',icons>enemies/menu,coin:i,coins:i',
    map(level_row, range(LAST_LEVEL, 0, -1)),
)
write_table(
    'waves',
    'id:i,level:i>missions/levels,wave:i,type:i,enemy:i>enemies/menu,-' + ',enemy:i?>enemies/menu,-' * 2
    + ',' + BACKGROUND,
    [row for level in range(1, LAST_LEVEL + 1) for row in wave_rows(level)],
)
