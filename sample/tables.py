"""For the scripts that write long tables."""
import pathlib
import sys

BACKGROUND = 'background>pack/Android/all/minigame/rsc/bg/#/#.svg'  # a column of battles


def write_table(name, columns, rows):
    """Into the folder that the builder names. None is an empty cell."""

    def cell(value):
        text = '' if value is None else f'{value:g}' if isinstance(value, float) else str(value)
        return '"' + text.replace('"', '""') + '"' if ',' in text else text

    lines = [columns] + [','.join(map(cell, row)) for row in rows]
    path = pathlib.Path(sys.argv[1], name + '.csv')
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_text('\n'.join(lines) + '\n', encoding='utf-8')


def write_texts(name, rows):
    write_table(name, 'key,ja,en,zh', rows)
