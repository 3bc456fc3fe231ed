"""A small map, a sea of tiles with two boats on it, and lines of light across it."""
from lettering import colour
from little_games import opening


def quad(left, top, size, u=(0, 1)):
    corners = (left, top), (left + size, top), (left, top + size), (left + size, top + size)
    points = ' '.join(f'xy {{ x: {x} y: {y} }}' for x, y in corners)
    return f'quads {{ {points} uv {{ x: {u[0]} }} uv {{ x: {u[1]} y: 1 }} }}'


def sprite(number, picture, material, quads):
    return (
        f'sprites {{ header {{ sort_order_no: {number} }} id: {number} qlt_path: "story/chart" file_path: "{picture}" '
        f'{" ".join(quads)} quad_draw_count: {len(quads)} vertex_hash: 1 material_hash: {material} '
        + 'color_mul { r: 255 g: 255 b: 255 a: 255 } ' * 4
        + 'shader { flash_pixel_shader_type: PixelShaderTypeTexture blend_param_src_color: SpDrawStateBlendSrcAlpha '
        'blend_param_dest_color: SpDrawStateBlendInvSrcAlpha scissor2d: [0, 0, 1920, 1080] } }'
    )


def line(order, rgba, start, end):
    return f'lines {{ header {{ sort_order_no: {order} }} color: {colour(rgba)} pos: {[*start, *end, 0, 0, 0, 0]} }}'


def lines():
    yield from opening('story/chart')
    places = [(x, y) for x in range(0, 1920, 120) for y in range(0, 1080, 120)]
    tiles = [quad(x, y, 120, (0, 0.5) if (x + y) % 360 else (0.5, 1)) for x, y in places]
    yield 'RscMapSpriteList {'
    yield sprite(1, 'sea', 7, tiles)
    yield sprite(2, 'boat', 0, [quad(200, 100, 400)])
    yield sprite(3, 'boat', 0, [quad(1300, 600, 400)])
    yield '}'
    yield f'LineList {{ {line(5, 0xFF0000FF, (-1, -1), (1, 1))} {line(5, 0x00FF00FF, (1 / 32, -1), (1 / 32, 1))} }}'
