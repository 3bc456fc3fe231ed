#!/usr/bin/env python3
"""Who the apprentices are, how they grow, what they give when they are met, and what their frames do."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[2]))
from cast import CAST, FRAMES, GROWTH_TYPES
from tables import write_table

RARITIES = 'NRSU'
STATS = 'STR VIT INT END AGI LCK'.split()

# How far each stat of a growth type is from an ordinary one (0) to a main one (1). On the board the highest attacks.
TALENTS = {
    '腕力': dict(STR=1),
    '体力': dict(VIT=1, STR=0.4),
    '素早さ': dict(AGI=1, STR=0.4),
    '知力': dict(INT=1),
    '知力腕力': dict(INT=0.85, STR=0.85),
    '知力素早さ': dict(INT=0.85, AGI=0.85),
    '忍耐': dict(END=1, INT=0.4),
    'バランス': dict(STR=0.75, VIT=0.15, INT=0.45, END=0.45, AGI=0.45, LCK=0.45),
    '幸運': dict(LCK=1.4, AGI=0.7),
}

GIFTS = (  # cards, by the rarity of the giver
    (1, 2, 3, 4, 5, 6, 39),
    (8, 37, 38, 39, 13, 21),
    (9, 12, 18, 19, 22, 8),
    (10, 20, 29, 19, 30),
)

FRAME_EFFECTS = (
    'TurnRecover_10', 'Equipment_Power_10', 'MpRecover_Add_1', 'MaxMp_Add_3', 'AtkPower_10', 'DamageDecrease_10',
    'Kakusei_Up_20', 'MaxDamage_99999', 'MaxProperty_999',
)


def by_rarity(*columns):
    return ','.join(f'{rarity} {column}' for column in columns for rarity in RARITIES)


def growth_block(growth, level):
    """The whole stats at that level, not what it adds."""
    ordinary, main = 5 + 0.8 * level, 10 + 1.5 * level
    stats = [int(ordinary + (main - ordinary) * TALENTS[growth].get(stat, 0)) for stat in STATS]
    return [level, 30 + 2 * level, 5 + level // 10, 2 + level // 33, *stats]


def npc_row(p):
    """A gift also rubs off a little of what the giver is best at."""
    talents = TALENTS[p.growth]
    best = max(talents, key=talents.get)
    cards = [gifts[p.id % len(gifts)] for gifts in GIFTS]
    hp, cp = (1, 2, 3, 4), (0, 0, 0, 0)
    stats = [gain for stat in STATS for gain in ((1, 2, 3, 5) if stat == best else (0, 0, 1, 1))]
    return [p.id, p.name, *cards, *hp, *cp, *stats]


write_table(
    'characters',
    'id:i,name>texts/character_names,short name>texts/character_short_names,inclination,growth,card,town:i,'
    'sprite:i>pack/static/all/character/dot_###.svg,faces,' + by_rarity('portrait:v2'),
    [[p.id, p.name, p.name, p.inclination, p.growth, None, p.town, p.id, '000/001/500', *['0/0'] * 4] for p in CAST],
)
write_table(
    'growth',
    ','.join(f'{growth} {column}:i' for growth in GROWTH_TYPES for column in ['level', 'HP', 'CP', 'recovery', *STATS]),
    [[cell for growth in GROWTH_TYPES for cell in growth_block(growth, level)] for level in range(1, 101)],
)
write_table(
    'npcs',
    'id:i>characters/characters,name>texts/character_names,'
    + by_rarity('card:i>cards/cards', *(f'{s}:i' for s in ['HP', 'CP', *STATS])),
    map(npc_row, CAST),
)
write_table(
    'frame_effects',
    'frame,effect',
    [(f'{p.name}_{frame}', FRAME_EFFECTS[p.effect_of(frame)]) for p in CAST for frame in FRAMES],
)
# x, y and scale. All faces are drawn in the same place; U shows the whole figure, of which a battle needs the head.
for table, place_of_u in ('member_portraits', '0/0/1'), ('battle_portraits', '11/-61/1.1875'):
    write_table(
        table,
        'id:i>characters/characters,-,-,-,' + by_rarity('place:v3'),
        [[p.id, None, None, None, *['0/0/1'] * 3, place_of_u] for p in CAST],
    )
