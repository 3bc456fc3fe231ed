#!/usr/bin/env python3
"""The enemies of the tower and of the board, and who meets the player together on which square."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[2]))
from dataclasses import dataclass, field

from boards import INDOORS
from tables import BACKGROUND, write_table
from tower import GREAT_ONES, MIRRORS_FROM, TOP_FLOOR, folk

ELEMENTS = 'blows ice thunder wind'.split()
AILMENTS = 'poison sleep blindness confusion curse dismay death weakening'.split()
BLOW, HAIL, CHARGE, GUARD = 'SEIKENDUKI', 'HAYABUSAGERI', 'NETSUITAME', 'CHOBOUGYO'
ICE, PACK_ICE, THUNDER, WIND = 'HYOSUITOUKETU', 'HYOSUITOUKETU_ZEN', 'SODENMAHI', 'GYAKURYUHUNSHA'
POISON, SLEEP, HEAL, CALL = 'KYOSEIMOUDOKU', 'KYOSEISUIMIN', 'HATSUGENCHIRYO', 'TARIKIHONGAN'
STANCE, BREAKER, MIRROR = 'MUJINGIRI', 'SAMIDAREKEN', 'MAHOHANSYA_LV10'

BEASTS = {  # by picture: name, what hurts it twice as much, what half as much, and its skills
    1: ('Pail Crab', 'thunder', None, []),
    2: ('Gull Thief', 'ice', 'wind', []),
    3: ('Lost Boot', 'wind', 'thunder', [BLOW]),
    4: ('Brolly Jelly', 'wind', 'ice', [POISON]),
    5: ('Tinned Three', 'thunder', None, [HAIL]),
    6: ('Granny Knot', 'ice', None, [SLEEP]),
    7: ('Puffer Float', 'wind', 'thunder', [POISON]),
    8: ('Kettle Snail', 'ice', 'wind', [WIND, GUARD]),
    9: ('Barrel Walrus', 'thunder', 'ice', [BLOW]),
    10: ('Empty Oilskin', 'wind', 'ice', [ICE]),
    11: ('Prize Lobster', 'thunder', None, [HAIL, GUARD]),
    12: ('False Light', 'wind', 'thunder', [THUNDER, SLEEP]),
    13: ('Deep Diver', 'thunder', 'ice', [BLOW, ICE]),
    14: ('Mother Stove', 'ice', None, [CHARGE, BLOW]),
    15: ('Sand King', 'wind', 'thunder', [WIND, CALL]),
    16: ('Night Matron', 'thunder', None, [SLEEP, POISON, HEAL]),
    17: ('Tide Clock', 'thunder', 'ice', [PACK_ICE, GUARD]),
    18: ('The Canner', 'ice', 'wind', [HAIL, THUNDER]),
    19: ('Salt Tiger', 'wind', 'ice', [BLOW, CHARGE]),
    20: ('Hawser Snake', 'ice', 'thunder', [POISON, BLOW]),
    21: ('Sailcloth Bird', 'thunder', 'wind', [WIND, HAIL]),
    22: ('Wreck Horse', 'thunder', 'ice', [BLOW, PACK_ICE]),
    23: ('The Snuffer', None, None, [THUNDER, PACK_ICE, BLOW]),
    24: ('Tavenrok', None, None, [BLOW, THUNDER, CHARGE]),
    25: ('Zinnik', None, None, [POISON, SLEEP, WIND]),
    26: ('Varlo', None, None, [HAIL, ICE]),
    27: ('Crodel', None, None, [CHARGE, BLOW, GUARD]),
    28: ('Tessun', None, None, [THUNDER, PACK_ICE, HEAL]),
    29: ('The Snuffer', None, None, [THUNDER, PACK_ICE, BLOW]),  # misprinted, as the hidden boss
    30: ('Tavenrok', None, None, [BLOW, THUNDER, CHARGE]),  # on the Rock, and in the lamp room
    31: ('Tavenrok', None, None, [BLOW, THUNDER, CHARGE]),
}
PICTURE = 'picture:i>pack/static/all/enemy/enemy_###.svg'


@dataclass
class Enemy:
    id: int
    picture: int
    name_key: int  # some keys make automatic play treat it as a boss
    hp: float
    attack: float
    defence: float
    skill_level: int = 1
    role: int = 0
    experience: int = 0
    coins: int = 0
    drops: list = field(default_factory=list)  # what, and its chance in percent
    is_boss: bool = False
    skills: list = field(default_factory=list)  # in place of those of its picture
    cp: tuple = (5, 2)  # at first, and more each turn
    luck: int = 0  # half of the attack, unless it is given
    holds_mirror: bool = False
    build: tuple = (1, 1, 1, 1)  # how blows, defence against them, spells and defence against those differ

    def row(self):
        name, weakness, strength, skills = BEASTS[self.picture]
        attack, defence = round(self.attack), round(self.defence)
        figures = [round(figure * part) for figure, part in zip([attack, defence] * 2, self.build)]
        stats = [round(self.hp), *self.cp, *figures, attack, self.luck or max(attack // 2, 1)]
        elements = [2 if e == weakness else 0.5 if e == strength else 1 for e in ELEMENTS]
        if self.holds_mirror:  # automatic play aims its spells at others, and what comes back is halved
            elements = [2, 0.5, 0.5, 0.5]
        ailments = [(0 if a == 'death' else 0.4) if self.is_boss else 1 for a in AILMENTS]
        skills = self.skills or skills
        levels = [skill if '_LV' in skill else f'{skill}_LV{self.skill_level}' for skill in skills]
        known = padded([(f'SKILL_ID_{skill}', None) for skill in levels], 4, 2)
        drops = padded([(what, None, chance) for what, chance in self.drops], 5, 3)
        summons = (1 if self.id >= 1000 else 2) if CALL in skills else None
        worth = [self.experience, self.coins, *drops, None]
        looks = [self.picture, summons, f'NAME_{self.name_key:03}']
        return [self.id, name, None, self.role, *stats, *elements, *ailments, *known, *worth, *looks]


def padded(groups, count, width):
    cells = [cell for group in groups for cell in group]
    return cells + [None] * (count * width - len(cells))


def write_enemies(table, dropped, enemies):
    columns = ['id:i,name,memo,role:i,HP:i,CP:i,CP recovery:i,STR:i,VIT:i,INT:i,END:i,AGI:i,LCK:i']
    columns += [f'{name}:f' for name in ELEMENTS + AILMENTS] + ['skill:skill?>skills/skills,-'] * 4
    columns += ['experience:i,coins:i'] + [f'drop:i?>{dropped},-,percent:i?'] * 5
    columns += ['-', PICTURE, 'summons?>enemies/summons,text>texts/enemy_names']
    write_table(table, ','.join(columns), [enemy.row() for enemy in enemies])


# --- the tower -------------------------------------------------------------------------------------------------------

# HP, attack and defence of a common beast on these floors; between them they change evenly. Where a room's beasts are
# easy prey together, it begins with a step.
STRENGTH = {
    1: (40, 14, 8),
    6: (110, 50, 50),
    10: (270, 95, 98),
    11: (265, 91, 112),
    15: (325, 109, 120),
    25: (335, 103, 122),
    45: (535, 133, 159),
    60: (710, 162, 193),
    75: (870, 185, 225),
    95: (1100, 209, 258),
    111: (1310, 231, 295),
    121: (1285, 222, 288),
    140: (1420, 235, 318),
    141: (1470, 243, 329),
    150: (1640, 262, 360),
    151: (1910, 297, 405),
    180: (1850, 280, 389),
    182: (1980, 298, 410),
    200: (2060, 296, 412),
}
# HP and attack, in common beasts: of the strong ones, the rulers, the arena's, and the great ones, who strike twice.
RANKS_IN_TOWER = {
    'S': (2, 1.15), 'T': (2, 1.15), 'R': (5, 1.2), 'A': (5, 1.2), 66: (7, 0.95), 67: (6, 1), 68: (4, 1.1),
    69: (7.5, 1.1),
}  # fmt: skip

# HP, blows, defence against them, spells and defence against those, in ordinary ones
SHELL, SWIFT = (0.8, 1, 1.7, 0.8, 0.6), (0.95, 1.15, 0.8, 0.8, 1)
SPELLS, HEAVY = (1, 0.8, 0.9, 1.2, 1.6), (1.1, 1.1, 1.1, 0.7, 0.7)
BUILDS = {
    1: SHELL, 2: SWIFT, 4: SPELLS, 6: SPELLS, 7: SWIFT, 8: SHELL, 9: HEAVY, 10: SPELLS, 11: SHELL, 12: SPELLS,
    13: HEAVY, 14: HEAVY, 16: SPELLS, 17: SHELL, 19: SWIFT, 20: HEAVY, 21: SWIFT, 22: SHELL, 23: SPELLS,
}  # fmt: skip
SKILLS_IN_TOWER = {  # in place of those that the board knows
    4: [MIRROR, POISON],
    12: [MIRROR, THUNDER],
    15: [WIND, POISON],
    22: [MIRROR, PACK_ICE, BLOW],
    23: [STANCE, THUNDER, PACK_ICE],
    24: [CALL, HAIL, THUNDER],
}

MATERIALS_FROM = 1, 40, 85, 125  # the floors where each grade of six begins
# What the great ones always leave. A Morning waits at the top.
GREAT_DROPS = {50: [(18, 100)], 100: [(24, 100)], 150: [(24, 75), (172, 25)], TOP_FLOOR: [(25, 100)]}


def strength_on(floor):
    floors = list(STRENGTH)
    upper = next((f for f in floors if f >= floor), floors[-1])
    lower = next((f for f in reversed(floors) if f <= floor), floors[0])
    share = (floor - lower) / max(upper - lower, 1)
    return [a + (b - a) * share for a, b in zip(STRENGTH[lower], STRENGTH[upper])]


def of_the_tower(id, picture, floor, place):
    is_great = id in GREAT_ONES.values()
    hp, attack, defence = strength_on(floor)
    more_hp, more_attack = RANKS_IN_TOWER.get(id if is_great else place, (1, 1))
    firmness, *build = BUILDS.get(picture, (1, 1, 1, 1, 1))
    grade = sum(floor >= begin for begin in MATERIALS_FROM) - 1
    drops = [(6 * grade + 1 + (picture + i) % 6, chance) for i, chance in ((5, 45), (2, 20))]
    drops += [(171, 10)] + [(172, 5)] * (grade == 3)
    return Enemy(
        id, picture, picture, hp * more_hp * firmness, attack * more_attack, defence,
        drops=GREAT_DROPS[floor] if is_great else drops, is_boss=place == 'R',
        skills=SKILLS_IN_TOWER.get(picture, []), cp=(15, 4) if is_great else (5, 2), luck=1, build=build,
        holds_mirror=MIRROR in SKILLS_IN_TOWER.get(picture, []) and floor >= MIRRORS_FROM,
    )


# --- the board -------------------------------------------------------------------------------------------------------

ISLANDS = (  # pictures of two common enemies, the strong one, the building's boss and the Grivvel; the last two's keys
    (1, 2, 9, 14, 19, 46, 98),
    (3, 4, 10, 15, 20, 48, 104),
    (5, 6, 11, 16, 21, 50, 100),
    (7, 8, 12, 17, 22, 52, 102),
    (4, 7, 13, 18, 23, 54, 106),
)
RANKS = (  # HP and attack by island; experience and coins on the first; and the role, counted from the island's first
    (((20, 5), (40, 11), (60, 17), (80, 23), (100, 29)), 80, 60, 0),
    (((16, 6), (32, 13), (48, 20), (64, 27), (80, 34)), 80, 70, 0),
    (((45, 6), (120, 14), (160, 20), (220, 28), (750, 48)), 100, 150, 1),
    (((70, 8), (140, 17), (210, 26), (280, 35), (900, 52)), 140, 300, 2),
    # The Grivvels, meant for a trainee with their special weapon, who strikes double and takes a fifth.
    (((280, 60), (640, 95), (1100, 135), (2400, 165), (4500, 290)), 200, 500, 3),
)
STRONG, BUILDINGS_BOSS, GRIVVEL = 2, 3, 4
FIRST_WEAPON, FIRST_ARMOUR, FIRST_EXTRA, FIRST_SPECIAL_WEAPON = 0, 6, 12, 17


def of_island(n):
    *pictures, boss_key, grivvel_key = ISLANDS[n - 1]
    keys = [*pictures[:3], boss_key, grivvel_key]
    drops = {
        0: [(FIRST_ARMOUR + n - 1, 8)],
        1: [(FIRST_WEAPON + n - 1, 8)],
        STRONG: [(FIRST_EXTRA + n - 1, 25)],
        BUILDINGS_BOSS: [(FIRST_SPECIAL_WEAPON + n - 1, 100)],
        GRIVVEL: [],
    }
    for rank, (strengths, experience, coins, role) in enumerate(RANKS):
        yield Enemy(
            1000 + 5 * (n - 1) + rank, pictures[rank], keys[rank], *strengths[n - 1], 6 * n - 2,
            skill_level=(n + 1) // 2, role=4 * (n - 1) + role, experience=experience * (n + 1) // 2, coins=coins * n,
            drops=drops[rank], is_boss=rank >= BUILDINGS_BOSS,
        )


OTHERS = (
    Enemy(1025, 29, 108, 3600, 62, 40, 4, role=20, experience=300, coins=5000, is_boss=True),
    # Rivals take the trainee's stats and the challenger's looks when the fight begins.
    *(
        Enemy(
            1026 + i, 1 + i % 2, 25, 60, 12, 8, role=21 + i, experience=100, coins=200,
            skills=[STANCE, BREAKER],
        )
        for i in range(3)
    ),
    # The shopkeepers, who meet whole parties of finished apprentices.
    Enemy(1029, 25, 110, 900, 40, 30, 2, role=24, is_boss=True),
    Enemy(1030, 26, 111, 1400, 52, 40, 3, role=25, is_boss=True),
    Enemy(1031, 27, 112, 2000, 64, 56, 4, role=26, is_boss=True),
    Enemy(1032, 28, 113, 2600, 76, 60, 5, role=27, is_boss=True),
    # The introduction's opponent, and Tavenrok three times, who meets one apprentice of the bug world alone.
    Enemy(1033, 9, 114, 90, 9, 6, role=28),
    Enemy(1034, 24, 115, 340, 24, 8, role=28, experience=200, is_boss=True),
    Enemy(1035, 30, 116, 380, 16, 10, role=28, is_boss=True),
    Enemy(1036, 31, 117, 700, 31, 12, 2, role=28, is_boss=True),
)

BUILDINGS, OSTWICK, OSTWICK_AT_NIGHT = (6, 8, 9, 10, 11), 5, 7  # backgrounds; 0 to 4 are the other islands
HIDDEN_AND_STORY_BATTLES = (  # group, background, enemies
    (20, OSTWICK_AT_NIGHT, [1025]),
    (31, OSTWICK, [1000, 1033, 1001]),
    (32, OSTWICK, [1029]),
    (33, 0, [1030]),
    (34, 1, [1031]),
    (35, 2, [1032]),
    (36, OSTWICK_AT_NIGHT, [1031, 1032]),
    (37, OSTWICK, [1034]),
    (38, OSTWICK_AT_NIGHT, [1035]),
    (39, OSTWICK_AT_NIGHT, [1036]),
)


def battles_of_island(n):
    """A square's group is the role of its enemies, in a building INDOORS more. The first island sends its common ones
    alone."""
    one, other, strong, boss, grivvel = range(1000 + 5 * (n - 1), 1000 + 5 * n)
    group, outdoors, building = 4 * (n - 1), n - 1, BUILDINGS[n - 1]
    for first, background in (group, outdoors), (group + INDOORS, building):
        yield from ((first, background, enemies) for enemies in [[one], [other]] + [[one, other]] * (n > 1))
        yield from ((first + 1, background, enemies) for enemies in [[strong]] + [[strong, one]] * (n > 1))
    yield group + 2, building, [boss]
    yield group + 3, outdoors, [grivvel]


def battle_rows(battles):
    """The first battle of a group has the group's number as its id, the others 100 and 200 more."""
    groups = []
    for group, background, enemies in battles:
        fighters = padded([(None, enemy) for enemy in enemies], 3, 2)
        yield [group + 100 * groups.count(group), None, None, *fighters, group, f'battle_bg_{background:03}']
        groups.append(group)


write_enemies('menu', 'materials/materials', (of_the_tower(*beast) for beast in folk()))
write_enemies('board', 'equipment/training', [*(enemy for n in range(1, 6) for enemy in of_island(n)), *OTHERS])
write_table(
    'battles',
    'id:i,square,type,-,enemy:i>enemies/board' + ',-,enemy:i?>enemies/board' * 2 + ',group:i,' + BACKGROUND,
    battle_rows([*(battle for n in range(1, 6) for battle in battles_of_island(n)), *HIDDEN_AND_STORY_BATTLES]),
)
