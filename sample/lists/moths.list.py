"""Three moths, two units wide, ten before the camera: a plain one, a red one that faces it, and a blue one in space."""
from little_games import opening

FLAT = 'pos: [-100, -75, 0, 0,  100, -75, 1, 0,  -100, 75, 0, 1,  100, 75, 1, 1]'
BLENDED = 'shader { blend_param_src_color: SpDrawStateBlendSrcAlpha blend_param_dest_color: SpDrawStateBlendInvSrcAlpha }'


def placed(x):
    columns = (1, 0, 0, 0), (0, 1, 0, 0), (0, 0, 1, 0), (x, 0, 0, 1)
    return ' '.join(f'matrix_3d {{ val: {list(column)} }}' for column in columns) + ' float_data: [0, 0, 0, 0, 0, 0, 1, 1, 1]'


def moth(number, more):
    return f'  sprite3ds {{ id: {number} vertex_hash: 1 qlt_path: "story/moths" file_path: "moth" {BLENDED} {more} }}'


def lines():
    red, blue = 0xFF0000FF - 2**32, 0x0000FFFF
    yield from opening('story/moths')
    yield 'CameraList { camera { position_x: 0.0001 position_z: -10 fov_y: 48 screen0_x: -960 } }'
    yield 'Sprite3dList {'
    yield moth(1, f'{FLAT} {placed(-3)}')
    yield moth(2, f'{FLAT} {placed(0)} is_billbord: true vcolor: {[red] * 4}')
    corners = 'pos: [2, 0.75, 0, 0, 0,  4, 0.75, 0, 1, 0,  2, -0.75, 0, 0, 1,  4, -0.75, 0, 1, 1]'
    yield moth(3, f'is_3d_vertex: true {corners} vcolor: {[blue] * 4}')
    yield '}'
