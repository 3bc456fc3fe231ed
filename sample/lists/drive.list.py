"""The driving game standing still: three stretches of road on a meadow, the cart, a sheep and a barrel before it, steam,
a coin in the upper left corner of the screen and one white cell in the upper right."""
from lettering import numbers
from little_games import opening

ARCHIVE = 'story/drive'


def placed(x, y, z, size=1):
    columns = (size, 0, 0, 0), (0, size, 0, 0), (0, 0, size, 0), (x, y, z, 1)
    return ' '.join(f'matrix {{ val: {list(column)} }}' for column in columns)


def picture(field, file):
    return f'{field}_qlt_path: "{ARCHIVE}" {field}_file_path: "{file}"'


def road(z):
    files = dict(lane='lane', line='line', edge='fence')
    pictures = ' '.join(picture(f'{kind}_tex_{slot}', file) for kind, file in files.items() for slot in (0, 1))
    return f'road {{ {pictures} {placed(0, 0, z)} crv: 3 und: 2 }}'


def meadow():
    corners = [n for z in range(40) for far in (2, 0) for x in (-30, 30) for n in (x, -0.2, 2 * z + far)]
    return f'ground {{ pos: {numbers(corners)} color: {[0x00FF00FF] * 160} }}'


def cell():
    corners = (0, 0), (0, -100), (87, -50), (87, 50), (0, 100), (-87, 50), (-87, -50), (0, 0)
    first = [n for x, y in corners for n in (1800 + x, 110 + y, 0.5, 0.5)]
    return f'hexagon {{ uuid: "cell" color: -1 posuv: {numbers(first + [0] * 2016)} }}'


def lines():
    yield from opening(ARCHIVE, 'story/soup_cart', 'story/selmar_enemy_barrel')
    yield 'NerveloopInfo {'
    yield '  state: 2 camera { position_y: 4 direction_x: 11 } pool { hash: 1 type: 3 file_path: "selmar_enemy_barrel" }'
    yield from (f'  {road(z)}' for z in (0, 16, 32))
    yield f'  {meadow()}'
    yield f'  model {{ uuid: "barrel" hash: 1 {placed(3, 0, 16)} }}'
    yield f'  model {{ uuid: "sheep" hash: 2 color: -1 {picture("tex", "sheep")} {placed(-3, 0, 16, 2)} }}'
    yield f'  player {{ enable: true file_path: "soup_cart" {picture("shadow", "shadow")} shadow_scale: 2 {placed(0, 0, 9)}'
    yield f'    parts {{ node_name: "Pot" enable: true {placed(0, 0.8, -0.85)} }}'
    yield f'    parts {{ node_name: "zinnik_driving" enable: true {placed(5, 5, 5)} }}'
    yield '    parts { node_name: "zinnik_startled" } parts { node_name: "zinnik_glad" } }'
    yield f'  particle {{ uuid: "steam" is_3d: true color: -1 {picture("tex_0", "steam")} {placed(2, 4, 12, 0.5)}'
    yield '    posuv: [-1, 1, 0, 0, 0,  1, 1, 0, 1, 0,  -1, -1, 0, 0, 1,  1, -1, 0, 1, 1] }'
    yield f'  particle {{ uuid: "coin" color: -1 {picture("tex_0", "coin")}'
    yield '    posuv: [0, 0, 0, 0,  200, 0, 1, 0,  0, 200, 0, 1,  200, 200, 1, 1] }'
    yield f'  {cell()}'
    yield '}'
