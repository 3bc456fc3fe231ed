"""The boards of a training run, as seen on the screen. The sheet `maps` and the scenes' blocks are both made from here.

A line is a row of blocks, one unit apart; on the main board its first character is the island. Squares are numbered in
reading order, and neighbours are connected. Roads run straight and cost no step.

    S start             L level             Z common enemy          P equipment shop
    N entrance, exit    A, D fragments      K strong enemy          C free card
    E event             F friend            G boss                  T odd chest        B chest with a boss's card
    | road              . nothing

    n the event square where a challenger waits, d the one with the door, k the chest with the key
"""

MAIN = """
0 ECLATF
0 K....L
0 n....C
0 Z....S
0 PALFEZ
  |....|
  |....|
1 ZLCEATLG
1 F....K.|
1 C....D.|
1 LEAZCF.|
1 K....L.|
1 PANETZ.|
  .......|
  .......|
2 ...NLECA
2 ....F..Z
2 ...NPTKC
2 .....L..
2 .....G..
  .....|..
  .....|..
3 ..ACLEFN
3 ..Z...K.
3 ..LTPDC.
3 ..G.....
  ..|.....
  ..|.....
4 .EZCL...
4 .A..F...
4 .L..k...
4 .KPCE...
4 ....L...
4 ....G...
  ....|...
  ....|...
5 ..LEACN.
5 ..T..F..
5 ..PZKL..
5 ...d....
5 ...L....
5 ...G....
"""

BUILDINGS = {
    "Cottage": """
..N..
LZC..
K.L..
ATZGB
....L
""",
    "BeachHouse": """
....N
..CLZ
..A.K
BGLTZ
L....
""",
    "Hospital": """
LB...
.G...
.ZLT.
.K.A.
.CLZN
""",
    "QuibbelHouse": """
NLTZ.
.K.C.
.ZLA.
...G.
..LB.
""",
    "Factory": """
BL...
G....
LZT..
C.K..
ALZ..
..N..
""",
}

NAMES = {"n": ("E", "NpcChallenge"), "d": ("E", "Door"), "k": ("T", "Key")}
KEY_CHEST = 8
INDOORS = 40  # what a battle group has more in a building


def mistake(drawing, z, reason):
    """Tells the line of this file where the row of a board stands."""
    source = open(__file__, encoding="utf-8").read()
    line = source[: source.index(drawing)].count("\n") + z + 2
    raise SyntaxError(reason, (__file__, line, 1, None))


class Block:
    def __init__(self, kind, x, z, island=None, name=""):
        self.kind, self.x, self.z, self.island, self.name = kind, x, z, island, name


class Counters:
    """Gives the kinds that exist in numbers to the squares of all boards in turn."""

    def __init__(self):
        self.chests = (n for n in range(1, 14) if n != KEY_CHEST)
        self.cards = iter(range(1, 19))
        self.entrances = iter(range(1, 6))


def kind_of(letter, name, place, building, counters):
    """`place` is the island or the building, from 1; the first two islands share their enemies."""
    if letter == "N":
        return f"Entrance_{place if building else next(counters.entrances)}"
    if letter == "G":
        return f"BattleBoss_{place if building else place * 10}"
    if letter == "T":
        return f"RandomTreasure_{KEY_CHEST if name == 'Key' else next(counters.chests)}"
    if letter == "C":
        return f"FreeCard_{next(counters.cards)}"
    if letter == "P":
        return f"EquipmentShop_{place}"
    level = max(place, 1)
    return {
        "|": "Road", "S": "Start_1", "E": "Event_1", "F": "Friend_1", "A": "Ability", "D": "AbilityDouble",
        "L": f"Level_{level}", "B": f"Treasure_{level}",
        "Z": f"BattleZako_{level + 5 * building}", "K": f"BattleKyouteki_{level + 5 * building}",
    }[letter]


def read(drawing, counters, building=0):
    blocks = []
    for z, line in enumerate(drawing.strip("\n").split("\n")):
        island = None
        if not building:
            island, line = (int(line[0]) if line[0] != " " else None), line[2:]
        for column, letter in enumerate(line):
            if letter == ".":
                continue
            square, name = NAMES.get(letter, (letter, ""))
            try:
                kind = kind_of(square, name, building or island or 0, bool(building), counters)
            except KeyError:
                mistake(drawing, z, f"no square has the letter {letter}")
            except StopIteration:
                mistake(drawing, z, f"all kinds of {letter} are used up")
            blocks.append(Block(kind, -column, z, island, name))
    expect_one_piece(drawing, blocks)
    return blocks


def expect_one_piece(drawing, blocks):
    left = {(block.x, block.z) for block in blocks}
    reached = [(blocks[0].x, blocks[0].z)]
    while reached:
        x, z = reached.pop()
        if (x, z) in left:
            left.remove((x, z))
            reached += [(x + 1, z), (x - 1, z), (x, z + 1), (x, z - 1)]
    if left:
        mistake(drawing, min(z for _, z in left), "no way leads here from the board's beginning")


def boards():
    """All blocks of each board by its name, in the order of the sheet `maps`."""
    counters = Counters()
    result = {"MainMap": read(MAIN, counters)}
    for number, (name, drawing) in enumerate(BUILDINGS.items(), 1):
        result[name] = read(drawing, counters, number)
    return result
