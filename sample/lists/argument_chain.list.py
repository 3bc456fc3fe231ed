"""A chain of arguments: links fly in and join, a token drops from every fourth, and a gleam runs along the whole."""
from math import atan2, cos, sin

from lettering import WHITE, colour, numbers
from little_games import backdrop, opening, part

LINKS, PITCH, DISTANCE = 17, 0.62, 10
END = 4.6  # seconds
COLUMNS, ROWS = 4, 3  # of cells in the picture
CORNERS = (-1, 1), (1, 1), (-1, -1), (1, -1)


def piece(number, cell, place, turn, half, time, opacity, hangs=0):
    """A square with a cell of the picture. It turns about its middle, or about a point so far above that."""
    gleam = min(max(1.5 + 0.6 * (place[0] - 12 * (time - 3.6)), 0), COLUMNS - 1)
    points, uv = [], []
    for x, y in CORNERS:
        points += x * half, y * half - hangs, 0
        across, up = (x + 1) / 2, (y + 1) / 2
        uv += (cell[0] + across) / COLUMNS, (ROWS - 1 - cell[1] + up) / ROWS, (gleam + across) / COLUMNS, up * 0.32
    columns = (cos(turn), sin(turn), 0, 0), (-sin(turn), cos(turn), 0, 0), (0, 0, 1, 0), (*place, 1)
    matrix = ' '.join(f'matrix {{ val: {numbers(column)} }}' for column in columns)
    return (
        f'draw {{ no: {number} qlt_path: "story/chain" file_path: "pieces" pos: {numbers(points)} uv: {numbers(uv)} '
        f'color: {[WHITE, colour(0xFFFFFF00 + round(255 * opacity))] * 4} {matrix} }}'
    )


def height(x, time):
    return 0.2 + 0.05 * x * x + 0.08 * sin(x - 3 * time) * (1 - part(time, 2.5, END))


def link(number, time):
    x = (number - LINKS // 2) * PITCH
    turn = atan2(height(x + 0.1, time) - height(x - 0.1, time), 0.2)
    arrived = part(time, number * 0.1, number * 0.1 + 0.5)
    far = (1 - arrived) ** 2
    edge_on = number % 2  # and in front of its neighbours
    place = x + 3 * far, height(x, time) + 3 * far * sin(number * 2.4), -5 * far - 0.05 * edge_on
    return piece(number, (edge_on, 0), place, turn + 4 * far, 0.52, time, arrived)


def token(number, time):
    x = (2 + 4 * number - LINKS // 2) * PITCH
    since = time - 1 - 0.45 * number
    swing = 0.9 * cos(7 * since) * 0.3 ** max(since, 0)
    return piece(LINKS + number, (number, 1), (x, height(x, time) - 0.22, -0.2), swing, 0.95, time, part(since, 0, 0.2), 0.8)


def lines():
    yield from opening('story/chain')
    yield f'SpriteList {{ {backdrop("story/chain", "night")} }}'
    yield f'CameraList {{ camera {{ position_x: 0.001 position_z: {-DISTANCE} fov_y: 54 screen0_x: -960 }} }}'
    for step in range(round(END * 30) + 1):
        pieces = [link(number, step / 30) for number in range(LINKS)] + [token(number, step / 30) for number in range(4)]
        yield f'RhetoforgeChainEp6Info {{ state: 1 {" ".join(pieces)} }}'
        yield 'frames 2'
