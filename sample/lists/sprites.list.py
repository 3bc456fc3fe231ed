"""Flat sprites on a dark ground, in two rows of six fields: each shows one thing that a sprite can do."""
from lettering import LAMP, WHITE, colour
from little_games import opening

TEXTURED, MASKED, MASK = 1, 0x1000, 0x2000
BLENDS = {'over': ('SrcAlpha', 'InvSrcAlpha'), 'add': ('SrcAlpha', 'One'), 'multiply': ('DestColor', 'Zero')}
RED, GREEN, BLUE, BLACK = map(colour, (0xFF0000FF, 0x00FF00FF, 0x0000FFFF, 0x000000FF))


def field(number):
    """Left, top, right, bottom."""
    left, top = 60 + number % 6 * 300, 200 + number // 6 * 400
    return left, top, left + 280, top + 280


def sprite(order, box, picture=None, tint=WHITE, kind=None, blend='over', alpha=1, status=TEXTURED, more='', shader=''):
    left, top, right, bottom = box
    pos = [left, top, 0, 0, right, top, 1, 0, left, bottom, 0, 1, right, bottom, 1, 1]
    names = f'qlt_path: "story/chart" file_path: "{picture}"' if picture else 'file_path: "Polygon"'
    source, target = BLENDS[blend]
    return (
        f'sprites {{ header {{ sort_order_no: {order} }} hash: {order} {names} pos: {pos} color_mul: {tint} '
        f'status: {status} render_target_mode: -1 {more} '
        f'shader {{ flash_pixel_shader_type: {kind or int(bool(picture))} '
        f'blend_param_src_color: SpDrawStateBlend{source} blend_param_dest_color: SpDrawStateBlend{target} '
        f'blend_param_dest_alpha: SpDrawStateBlendOne sp_alpha: {alpha} {shader} }} }}'
    )


def picture_mask(box):
    left, top, right, bottom = box
    return (
        'is_mask_shader: true mask_texture_qlt_path: "story/chart" mask_texture_file_path: "boat" '
        f'mask_position: {[left, top, right, top, left, bottom, right, bottom]} mask_vert: [0, 0, 0, 0]'
    )


def lines():
    yield from opening('story/chart')
    yield 'SpriteList {'
    yield sprite(99, (0, 0, 1920, 1080), tint=BLACK, more='is_bg: true')  # behind, whatever its number
    yield sprite(1, field(0), 'boat')
    yield sprite(2, field(1), 'boat', kind=2)  # gray
    yield sprite(3, field(2), 'boat', tint=BLACK, more=f'color_add: {GREEN}')
    yield sprite(4, field(3), tint=RED, alpha=0.333)
    yield sprite(5, field(4), more=f'vcolor: {[RED, RED, BLUE, BLUE]}')
    yield sprite(7, field(5), tint=GREEN, blend='add')
    yield sprite(6, field(5), tint=RED)
    yield sprite(8, field(6), tint=colour(0xFFFF00FF))
    yield sprite(9, field(6), tint=colour(0x00FFFFFF), blend='multiply')
    yield sprite(10, field(7), 'boat', status=TEXTURED | MASK)
    yield sprite(11, field(7), tint=BLUE, status=MASKED)
    yield sprite(12, field(8), tint=RED, shader=picture_mask(field(8)))
    yield sprite(13, field(9), tint=GREEN, shader='scissor2d: [1100, 700, 1920, 800]')
    threshold = 'binary_enabled: true binary_num0: 0.8 binary_num1: 0.85 binary_power: 1'
    yield sprite(14, field(10), 'boat', kind=8, more=threshold)
    yield sprite(15, field(11), 'boat', tint=LAMP, shader='pixel_shader_name: "sp_pixel_shader_n_n_ta_1.pcg"')
    yield '}'
