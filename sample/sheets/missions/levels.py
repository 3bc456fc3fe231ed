#!/usr/bin/env python3
"""The tower's two hundred floors and the arena's ten, in groups of ten. The menu lists them from the top down."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[2]))
from tables import BACKGROUND, write_table

TOP_FLOOR, LAST_LEVEL, STRONGEST = 200, 210, 30
ARENA = 21  # its group
NOBODY = 0

# Each floor has one mission of each row: one of pace or care, one of the party, one of skill.
MISSIONS = (
    (1001, 2001, 3001),
    (7001, 8001, 9001, 13001),
    (11001, 6001, 10001, 5001, 4001, 14001, 12001),
)
# The first floors ask nothing that a single apprentice of any inclination can't do.
FIRST_MISSIONS = {1: (1001, 13001, 5001), 2: (2001, 13001, 6001), 3: (3001, 13001, 14001)}
# From a floor on, another takes the place of a mission: further up, even the best equipment keeps off less, and nobody
# can spare the enemies' weaknesses.
FURTHER_UP = {3001: {190: 3003, 175: 3002}, 12001: {190: 11001}}


def group_of(level):
    return (level + 9) // 10


def leader(level):
    """The strongest enemy of a level. Every tenth floor borrows one from further up."""
    if level > TOP_FLOOR:
        return 3 * (level - TOP_FLOOR)
    return min(1 + (level - 1) * (STRONGEST - 1) // TOP_FLOOR + (level % 10 == 0), STRONGEST)


def waves(level):
    best = leader(level)
    lesser = [max(best - 1 - (level + i) % 3, 1 + i % 2) for i in range(3)]
    if level <= 5:  # for a party of one or two
        return [[lesser[0], NOBODY, NOBODY], [lesser[1], NOBODY, NOBODY], [best, lesser[1], NOBODY]]
    return [[lesser[0], lesser[1], NOBODY], [lesser[1], lesser[2], lesser[0]], [lesser[0], best, lesser[2]]]


def group_row(group):
    tower = 'Arena' if group == ARENA else 'Tower'
    return [group, (group + 4) // 5, f'tower_group_{group}', tower, 10 * group - 9]


def missions_of(level):
    missions = FIRST_MISSIONS.get(level) or [row[(level - 1) % len(row)] for row in MISSIONS]
    return [next((other for floor, other in FURTHER_UP.get(mission, {}).items() if level >= floor), mission)
            for mission in missions]


def level_row(level):
    in_arena = level > TOP_FLOOR
    name = '<monster>' if in_arena else f'enter_dungeon_menu_floor {level}'
    met = sorted({enemy for wave in waves(level) for enemy in wave} - {NOBODY, leader(level)}, reverse=True)
    icons = [leader(level)] + ([] if in_arena else met[:2])
    coin, coins = (2, 1 + level // 50) if level % 10 == 0 else (3 if level % 5 == 0 else 1, 5 + level // 20)
    return [level, group_of(level), None, name, *missions_of(level), '/'.join(map(str, icons)), coin, coins]


def wave_rows(level):
    background = f'battle_bg_{(group_of(level) + 4) % 8:03}'
    for wave, (first, second, third) in enumerate(waves(level), 1):
        yield [100 * level + wave, level, wave, 0, first, None, second, None, third, None, background]


write_table(
    'groups',
    'group:i,tab:i>missions/tabs,text>texts/out_game_all,tower,first level:i>missions/levels',
    map(group_row, range(ARENA, 0, -1)),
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
