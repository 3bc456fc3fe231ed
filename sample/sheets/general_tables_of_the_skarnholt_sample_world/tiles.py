#!/usr/bin/env python3
"""The table of all kinds of squares: their picture, their name, who may stand there, and which enemies wait."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[2]))
import boards

def kinds(name, numbers):
    return [f"{name}_{n}" for n in numbers]

# kind, material in diorama/blocks.py, name, whether others may stand there
GROUPS = [
    (kinds("Start", range(1, 4)), "sq_start", "masu_start", False),
    (kinds("Entrance", range(1, 6)), "sq_entrance", "masu_entrance", False),
    (["Road"], "", "masu_road", False),  # is part of its island's picture
    (kinds("Level", range(1, 6)), "sq_level", "masu_level", True),
    (["Ability"], "sq_ability", "masu_ability", True),
    (["AbilityDouble"], "sq_ability_double", "masu_ability_double", True),
    (["Event_1"], "sq_event", "masu_event", True),
    (["Friend_1"], "sq_friend", "masu_friend", True),
    (kinds("BattleZako", range(1, 11)), "sq_battle", "masu_battle", False),
    (kinds("BattleKyouteki", range(1, 11)), "sq_strong", "masu_strong", False),
    (kinds("BattleBoss", range(1, 6)), "sq_boss", "masu_boss", False),
    (kinds("BattleBoss", range(10, 61, 10)), "sq_grivvel", "masu_grivvel", False),
    (kinds("Treasure", range(1, 15)), "sq_treasure", "masu_treasure", False),
    (kinds("RandomTreasure", range(1, 14)), "sq_chest", "masu_chest", False),
    (kinds("FreeCard", range(1, 19)), "sq_card", "masu_card", True),
    (["CardShop_1"], "sq_card_shop", "masu_card_shop", False),
    (kinds("EquipmentShop", range(6)), "sq_shop", "masu_shop", False),
    (kinds("BattleZako", range(100, 105)), "sq_battle", "masu_battle", False),
    (kinds("BattleKyouteki", range(101, 106)), "sq_strong", "masu_strong", False),
]

def battle_group(kind):
    """Each island has four: common, strong, the building's boss, the Grivvel. The last is the hidden boss's. The first
    two have their like indoors, on the kinds 6 to 10."""
    name, _, number = kind.partition("_")
    if not name.startswith("Battle"):
        return ""
    number = int(number)
    if name == "BattleBoss":
        return 4 * number - 2 if number < 10 else min(4 * (number // 10) - 1, 20)
    indoors = boards.INDOORS if 6 <= number <= 10 else 0
    if name == "BattleZako":
        return 4 * ((number if number >= 100 else number - 1) % 5) + indoors
    return 4 * ((number - 1) % 5) + 1 + indoors

known = {kind for group, *_ in GROUPS for kind in group}
for blocks in boards.boards().values():
    for block in blocks:
        if block.kind not in known:
            raise LookupError(f"GROUPS has no {block.kind}, which is drawn in boards.py")

rows = [
    "Key,MasuType:masu,MaterialName?>MasuSelecter.MasuMaterials,AllowSetNpc:b,MasuName>texts/ikusei_all,"
    "Value:i?>enemies/battles.group"
]
for group, material, name, others in GROUPS:
    rows += [f"{kind},{kind},{material},{others},{name},{battle_group(kind)}" for kind in group]
pathlib.Path(sys.argv[1], "MapTileList.csv").write_text("\n".join(rows) + "\n")
