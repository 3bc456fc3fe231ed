#!/usr/bin/env python3
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[2]))
from cast import CAST

pathlib.Path(sys.argv[1], 'beasts.csv').write_text('id:i,name\n' + '\n'.join(f'{i},{name}' for i, name in enumerate(CAST)))
