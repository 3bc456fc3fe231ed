"""Puts a wrong name into one cell of each column that names something, and prints the places of these cells. A column
that names something without saying so in its header is a fault of its own."""
import pathlib
import re
import sys

# Where no header tells of the name: a cell as it stands, and spoilt.
STRIP = 'keyiconcolor=255/255/255&textcolor=245/235/213&backgroundsprite=ui/notice'
ODD_CELLS = (
    ('battlecast/dictionary', '44', '9944'),
    ('characters/characters', '000/001/500', '000/001/900'),
    ('characters/frame_effects', 'Runa_1', 'Rnua_1'),
    ('chests/contents', 'card_29', 'card_99'),
    ('chests/contents', 'equip_4', 'equip_99'),
    ('enemyai/salt_tiger', '1004', '1994'),
    ('enemyai/salt_tiger', '71', '9971'),
    ('equipment/training', 'dungeon_stage_21&PELLUN_TORA', 'dungeon_stage_921&PELLUN_TORA'),
    ('equipment/training', 'dungeon_stage_41&PELLUN_HEBI', 'dungeon_stage_41&PELLUN_EBI'),
    ('events/thumbnails', '5', '95'),
    ('events/thumbnails', '61', '961'),
    ('events/thumbnails', '500', '900'),
    ('guides/screens', STRIP, STRIP + 's'),
    ('missions/levels', 'enter_dungeon_menu_floor 7', 'enter_dungeon_menu_flor 7'),
)


def wrong_name(column, number):
    """No two are alike: the builder tells of a common mistake only once."""
    if ':skill' in column:
        return f'SKILL_ID_ANSATSU_LV{1 + number % 10}'  # there is such a skill, but it has no row
    return f'98{number:04}' if ':i' in column else f'nowhere_{number}'


root = pathlib.Path(sys.argv[1])
files = {}
for path in sorted(root.glob('*/**/*.csv')):
    if path.name != 'index.csv' and path.relative_to(root).parts[0] not in ('helptexts', 'credits'):
        files[path] = [line.split(',') for line in path.read_text(encoding='utf-8').splitlines()]

names = {row[0] for rows in files.values() for row in rows[1:]}
names |= {file.stem for folder in root.parent.iterdir() for file in folder.rglob('*.*')}
spoilt = []
columns = set()
for path, (header, *rows) in files.items():
    name = path.relative_to(root).with_suffix('')
    if name.parts[0] == 'texts' or not rows:
        continue
    for cell, column in enumerate(header):
        if re.search('>|:(k|masu)', column):
            of_table = *name.parts[:2], cell
            if of_table not in columns:
                columns.add(of_table)
                spoilt.append((path, len(rows), cell, wrong_name(column, len(columns))))
        elif ':' not in column and cell > 0 and column != 'screen':  # those are the code's: tests/check_names.sh
            cells = [text for row in rows for text in row[cell : None if column == '...' else cell + 1]]
            words = {word for text in cells for word in text.split('|') if len(word) > 1 and not word.isdigit()}
            if words and words <= names:
                sys.exit(f'{path}: which names does the column {column} hold? Give it a target')
    for table, sound, wrong in ODD_CELLS:
        if table == str(name):
            line, row = next((line, row) for line, row in enumerate(rows, 1) if sound in row)
            spoilt.append((path, line, row.index(sound), wrong))

for path, line, cell, wrong in spoilt:
    files[path][line][cell] = wrong
for path, line, cell, _ in spoilt:
    print(f'{path}:{line + 1}:{1 + sum(len(before) + 1 for before in files[path][line][:cell])}')
for path in {path for path, *_ in spoilt}:
    path.write_text('\n'.join(map(','.join, files[path])) + '\n', encoding='utf-8')
