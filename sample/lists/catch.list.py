"""The game of catch: three fish leap out of the harbour, and Tavenrok gets each with his net."""
from math import atan2, cos, sin

from little_games import backdrop, opening, part, sprite

LEAPS = (0.5, 470), (1.5, 720), (2.5, 580)  # when and where
FLIGHT, JUMP = 0.9, 0.6  # seconds; the net is highest in the middle of a jump
SEA_LEVEL, NET = 740, (1080, 320)
CHEER, END = 3.8, 5
WAITING, PLAYING = 3, 4


def fish(start, flown):
    def place(share):
        return start + (NET[0] - start) * share, SEA_LEVEL + (NET[1] - SEA_LEVEL) * share - 1500 * share * (1 - share)

    (x, y), ahead = place(flown), place(flown + 0.01)
    turn = atan2(ahead[1] - y, ahead[0] - x) - 0.35  # in its picture it dives a little
    half = min(40 + 300 * flown, 110)  # it comes nearer
    corners = (half, -half), (-half, -half), (half, half), (-half, half)
    turned = [(x + a * cos(turn) - b * sin(turn), y + a * sin(turn) + b * cos(turn)) for a, b in corners]
    return sprite('story/slot', 'fish', turned, order=40)


def motion(time):
    if time >= CHEER:
        return 'cheer'
    return 'jump' if any(abs(time - leap - FLIGHT) < JUMP / 2 for leap, _ in LEAPS) else 'wait'


def lines():
    yield from opening('story/catcher', 'story/slot', 'story/bg000')
    for step in range(END * 30):
        time = step / 30
        flying = [fish(start, flown) for leap, start in LEAPS if 0 < (flown := part(time, leap, leap + FLIGHT)) < 1]
        yield f'SpriteList {{ {backdrop("story/bg000", "bg000")} {" ".join(flying)} }}'
        yield (
            f'CatchGameInfo {{ state: 1 game_state: {PLAYING if step else WAITING} '
            f'model {{ enable: true model_path: "story/catcher.fbx" animation_name: "{motion(time)}.anim" }} }}'
        )
        yield 'frames 2'
