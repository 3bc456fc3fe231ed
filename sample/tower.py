"""Who lives in the tower of trials, room by room, and who meets the party on which floor."""
from dataclasses import dataclass

TOP_FLOOR, FLOORS_IN_ROOM = 200, 10
FIRST_BACKDROP = 100  # each room has two, by lamp and by moon; those of other battles have lower numbers


@dataclass
class Room:
    name: str
    common: tuple  # four beasts by their pictures, small ones
    strong: tuple  # two
    ruler: int  # waits on the tenth floor


ROOMS = (
    Room('The Cellar', (1, 2, 3, 4), (10, 9), 13),
    Room('The Oil Store', (3, 4, 1, 7), (12, 10), 14),
    Room('The Coal Hole', (8, 2, 5, 3), (9, 11), 15),
    Room('The Porch', (2, 6, 1, 7), (13, 12), 18),
    Room('The Kitchen', (8, 5, 4, 2), (11, 14), 19),
    Room('The Larder', (5, 4, 1, 7), (9, 18), 16),
    Room('The Net Loft', (6, 4, 2, 7), (13, 11), 20),
    Room('The Workshop', (3, 8, 6, 5), (12, 15), 17),
    Room('The Bunks', (4, 3, 6, 2), (10, 16), 21),
    Room('The Library', (7, 2, 8, 4), (15, 12), 22),
    Room('The Chart Room', (2, 7, 4, 1), (13, 17), 19),
    Room('The Long Stair', (3, 6, 8, 2), (16, 12), 20),
    Room('The Weight Shaft', (1, 4, 7, 3), (17, 13), 21),
    Room('The Clockwork', (8, 5, 6, 3), (18, 17), 22),
    Room('The Horn Room', (2, 4, 7, 8), (14, 11), 23),
    Room('The Watch Room', (3, 4, 6, 5), (16, 10), 19),
    Room('The Gallery', (2, 7, 4, 1), (15, 13), 21),
    Room('The Lens', (2, 8, 6, 4), (12, 18), 20),
    Room('The Lamp Room', (5, 2, 8, 3), (14, 17), 23),
    Room('The Weathervane', (2, 6, 7, 4), (16, 15), 24),
)

# Three waves for each floor of a room: a to d are its common beasts, S and T the strong ones, R is the ruler. No two
# neighbours are alike, and any five in a row show all of the room.
FLOORS = (
    'ab cab aSc',
    'bc dTd bcd',
    'S abd cSd',
    'cd Tc dTa',
    'ac bSd TbS',
    'Tb cad bTc',
    'da Sc STd',
    'bcd aTb cSd',
    'dS Tb aTS',
    'ab ScT aRb',
)
# The first floors are for a party of one or two.
FIRST_FLOORS = 'a b ac', 'b c ba', 'c d cb', 'd a dcb', 'ab cd dSa'

PLACES = 'abcdSTR'
MIRRORS_FROM = 21  # below this floor nobody is felled by their own spell
GREAT_ONES = {50: 66, 100: 67, 150: 68, 200: 69}  # rulers with ids of their own: the rules let these strike twice

ARENA = (13, 14, 15, 16, 17, 18, 19, 20, 21, 22)  # one for each of its levels, in whose order they are numbered from 1


def room_of(floor):
    return (floor + FLOORS_IN_ROOM - 1) // FLOORS_IN_ROOM


def picture_of(room, place):
    home = ROOMS[room - 1]
    return (*home.common, *home.strong, home.ruler)[PLACES.index(place)]


def id_of(floor, place):
    """The same beast is stronger in each room. In the first one those of the first floors are weaker still."""
    if place == 'R' and floor in GREAT_ONES:
        return GREAT_ONES[floor]
    step = 0 if floor <= len(FIRST_FLOORS) else room_of(floor)
    return 100 + 10 * step + PLACES.index(place)


def places(floor):
    forms = (*FIRST_FLOORS, *FLOORS[len(FIRST_FLOORS):]) if floor <= FLOORS_IN_ROOM else FLOORS
    return forms[(floor - 1) % FLOORS_IN_ROOM].split()


def waves(floor):
    return [[id_of(floor, place) for place in wave] for wave in places(floor)]


def folk():
    """Everybody's id and picture, with the floor that tells how strong they are, and their place there, or A in the
    arena."""
    for level, picture in enumerate(ARENA, 1):
        yield level, picture, level * TOP_FLOOR // len(ARENA), 'A'
    met = set()
    for floor in range(1, TOP_FLOOR + 1):
        for place in sorted({*''.join(places(floor))}):
            if id_of(floor, place) not in met:
                yield id_of(floor, place), picture_of(room_of(floor), place), floor, place
            met.add(id_of(floor, place))
