#!/usr/bin/env python3
import pathlib
import sys

KINDS = ('Road', 'road'), ('Level_1', 'well'), ('Unknow', 'well'), ('CardShop_1', 'shop'), ('Event_1', 'wlel')
rows = ['MasuType:masu,MasuName>texts/ikusei_all'] + [','.join(kind) for kind in KINDS]
pathlib.Path(sys.argv[1], 'MapTileList.csv').write_text('\n'.join(rows) + '\n')
