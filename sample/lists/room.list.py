"""The lamp room with two people, who have the pick colours red and green, and three things to look into."""
from little_games import opening

ONE = 'scale { x: 1 y: 1 z: 1 } visible: true'


def person(archive, number, x, z, colour):
    return (
        f'models {{ qlt_path: "{archive}" file_path: "model" model_no: {number} position {{ x: {x} z: {z} }} {ONE} '
        f'chara: true billboard: true collision: true camera_bit: 7 offscr_color: {colour} color: {0x555555FF} '
        'fade_normal: 1 }'
    )


def thing(part, number, x, y, z):
    return (
        f'models {{ qlt_path: "story/lamp_room" file_path: "{part}" model_no: {number} '
        f'position {{ x: {x} y: {y} z: {z} }} {ONE} object: true collision: true }}'
    )


def lines():
    yield from opening('story/lamp_room', 'story/stand_001', 'story/stand_100')
    yield 'CameraList { camera { position_x: 0.01 position_y: 2.3 position_z: -8.3 rotation_x: 7 fov_y: 54 screen0_x: -960 } }'
    yield 'ModelList {'
    yield f'  models {{ qlt_path: "story/lamp_room" file_path: "model" {ONE} }}'
    yield '  ' + person('story/stand_001', 1, -1.9, -0.9, 0xFF0000FF - 2**32)
    yield '  ' + person('story/stand_100', 2, 1.7, -0.9, 0x00FF00FF)
    yield '  ' + thing('|Turning|Lens', 1, 0.01, 1.95, 0)
    yield '  ' + thing('|Barrel', 2, 3.15, 0.9, 0.9)
    yield '  ' + thing('|Oil', 3, -3.2, 0.5, 1.2)
    yield '  models { qlt_path: "ANIM_story/lamp_room" file_path: "night" }'
    yield '}'
    yield 'frames 1'
