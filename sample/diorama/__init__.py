"""The board as a pop-up book on the sea: its pictures, meshes, materials and scenes, all made from one plan.

Points are (column, height, z) in board units; a column is -x, and the turf lies at height 0. Drawings have 100 units to
one of the board. The builder asks for each kind of file through a small script in the folder of that kind."""
import os
import sys

sys.path.append(os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', 'pictures'))

from . import blocks, islands, pieces, rooms, sea  # noqa: E402
from .stage import Stage, group  # noqa: E402


def build():
    stage = Stage()
    pieces.print_all(stage)
    land, coasts = islands.set_up(stage)
    main_map = group('MainMap', [sea.open_sea(stage, coasts), *land], Backdrop={'Color': sea.DEEP})
    stage.scenes['QavMainGame'] = {
        'MapDataLoader': {'MasuSelecter': blocks.kinds_of_squares(stage)},
        'Maps': {'children': [main_map, *rooms.set_up(stage)]},
    }
    if stage.faults:
        sys.exit('\n'.join(stage.faults))
    return stage
