"""Mirel and her twin in the shade walk round the lens. The addresses are those of the command NumberedModels."""
from math import cos, pi, sin

from little_games import backdrop, opening

SIZE = 'scale { x: 0.1 y: 0.1 z: 0.1 }'
WHITE = 'col { r: 255 g: 255 b: 255 a: 255 }'


def walker(number, turn):
    place = f'pos {{ x: {22 * sin(turn):.2f} z: {-22 * cos(turn):.2f} }} rot {{ z: {3 * sin(16 * turn):.2f} }}'
    return f'gmos {{ gmo_no: {number} disp: true rot_type: Billboard eazy_shadow: {number - 2} {place} {SIZE} {WHITE} }}'


def lines():
    yield from opening('story/bg007')
    yield 'LoadModel { address: 4096 model_no: 1 }'
    yield 'LoadModel { address: 4100 model_no: 2 }'
    for number, file in (1, 1), (2, 2), (3, 2):
        yield f'GmoLoad {{ no: {number} file_no: {file} }}'
    yield 'CameraList { camera { position_x: 0.01 position_y: 2.3 position_z: -9 rotation_x: 6 fov_y: 54 screen0_x: -960 } }'
    yield f'SpriteList {{ {backdrop("story/bg007", "bg007")} }}'
    for step in range(240):
        turn = step / 240 * 2 * pi
        yield f'DrawFrame {{ gmos {{ gmo_no: 1 disp: true {SIZE} {WHITE} }} {walker(2, turn)} {walker(3, turn + pi)} }}'
        yield 'frames 2'
    for number in 1, 2, 3:
        yield f'GmoUnload {{ no: {number} }}'
