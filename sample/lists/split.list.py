"""Two cameras share the screen along a slanting line. One sees a red picture above its middle; the other, far to the
right, sees a blue one below."""
from little_games import opening

CAMERAS = """
CameraList {
  camera {
    position_x: 0.0001 position_z: -10 fov_y: 48 screen0_x: -480 screen0_y: -544
    display0_x: -960 display0_y: -544 display1_x: 200 display1_y: -544
    display2_x: -960 display2_y: 544 display3_x: -200 display3_y: 544
  }
  camera {
    cam_no: 1 enable: true position_x: 50 position_z: -10 fov_y: 48 screen0_x: -280 screen0_y: -544
    display0_x: 200 display0_y: -544 display1_x: 960 display1_y: -544
    display2_x: -200 display2_y: 544 display3_x: 960 display3_y: 544
  }
}
"""


def picture(number, colour, left, top, right, bottom):
    corners = [left, top, 0, 0, 0, right, top, 0, 1, 0, left, bottom, 0, 0, 1, right, bottom, 0, 1, 1]
    return (
        f'sprite3ds {{ id: {number} vertex_hash: 1 qlt_path: "story/drive" file_path: "lane" is_3d_vertex: true '
        f'pos: {corners} vcolor: {[colour] * 4} shader {{ blend_param_src_color: SpDrawStateBlendOne }} }}'
    )


def lines():
    yield from opening('story/drive')
    yield f'Sprite3dList {{ {picture(1, 0xFF0000FF - 2**32, -1, 2, 1, 0)} {picture(2, 0x0000FFFF, 44, 0, 51, -2)} }}'
    yield CAMERAS
