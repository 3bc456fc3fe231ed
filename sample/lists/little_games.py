"""What the recorded lists of the small games share."""
from lettering import numbers


def opening(*archives):
    """They may still be open from the last time."""
    for mode in 'FileAccessClose', 'FileAccessOpen':
        files = ' '.join(f'file_accesses {{ file_access_mode: {mode} file_path: "{name}.xqc" }}' for name in archives)
        yield f'FileAccessList {{ {files} }}'
    yield 'frames 15'


def part(time, begin, end):
    return min(max((time - begin) / (end - begin), 0), 1)


def sprite(archive, file, corners, order=0, is_backdrop=False):
    """Its corners go row by row."""
    points = [n for (x, y), uv in zip(corners, ((0, 0), (1, 0), (0, 1), (1, 1))) for n in (x, y, *uv)]
    return (
        f'sprites {{ header {{ sort_order_no: {order} }} hash: -1 qlt_path: "{archive}" file_path: "{file}" '
        f'pos: {numbers(points)} color_mul: -1 status: GameFlashParameterStatusTexture render_target_mode: -1 '
        f'is_bg: {is_backdrop} shader {{ flash_pixel_shader_type: PixelShaderTypeTexture sp_alpha: 1 '
        'blend_param_src_color: SpDrawStateBlendSrcAlpha blend_param_dest_color: SpDrawStateBlendInvSrcAlpha '
        'blend_param_src_alpha: SpDrawStateBlendOne blend_param_dest_alpha: SpDrawStateBlendInvSrcAlpha '
        'scissor2d: [0, 0, 0, 0] } }'
    )


def backdrop(archive, file):
    return sprite(archive, file, ((-320, -180), (2240, -180), (-320, 1260), (2240, 1260)), is_backdrop=True)
