"""One pull of the slot machine's lever: the reels stop one by one on five bells, and coins fall."""
from math import pi, sin

from lettering import LAMP, PAPER, WHITE, colour, numbers
from little_games import opening, part

SYMBOLS = 'bell', 'fish', 'buoy', 'lantern', 'anchor', 'star'
REELS, ON_A_REEL, PITCH = 5, 24, 146
MIDDLE = 960, 520
PULL, WIN, END = 0.5, 3.3, 4.6  # seconds
UNLIT = colour(0x6B7896FF)
HIDDEN = 'sprite {}'


def sprite(picture, x, y, width, height, order, tint=WHITE):
    """With its middle so far from that of the reels."""
    left, top = MIDDLE[0] + x - width / 2, MIDDLE[1] + y - height / 2
    corners = left, top, left + width, top, left, top + height, left + width, top + height
    return (
        f'sprite {{ enable: true sort_order: {order} color: {tint} qlt_path: "story/slot" file_path: "{picture}" '
        f'pos: {numbers(corners)} }}'
    )


def lever(time):
    height = 340 * (1 - 0.7 * sin(pi * part(time, PULL - 0.25, PULL + 0.25)))
    return sprite('lever', 646, 70 - height / 2, 100, height, 1)


def bulb(number, time):
    lit = int(time * 8) % 2 if time > WIN else (number - int(time * 12)) % 4 == 0
    return sprite('bulb', -528 + 96 * number, 294, 48, 48, 3, (LAMP if number % 2 else PAPER) if lit else UNLIT)


def reel_x(reel):
    return (reel - 2) * 212


def symbol(reel, place, time):
    """A reel makes one whole turn, runs a little too far, and comes back to its bell."""
    left = 1 - part(time, PULL, WIN - 0.35 * (REELS - 1 - reel))
    turned = 3 + (ON_A_REEL - 3) * (1 + left * left * (0.45 - 1.45 * left)) - reel % 3 * left**3
    steps = (place + turned + 2) % ON_A_REEL - 2
    if steps > 2:
        return HIDDEN
    size = 140 * (1 + (0.12 * abs(sin((time - WIN) * 2 * pi / (END - WIN))) if time > WIN and place == 0 else 0))
    picture = SYMBOLS[1 + (place * (reel + 1) + reel + place // 5) % 5] if place else 'bell'
    return sprite(picture, reel_x(reel), steps * PITCH, size, size, 5)


def coin(number, time):
    flown = part(time, WIN + number * 0.05, WIN + 0.7 + number * 0.05)
    x = sin(number * 2.4) * (60 + 560 * flown)
    return sprite('coin', x, 380 - 620 * flown + 720 * flown**2, 72, 72, 8) if flown else HIDDEN


def machine(time):
    yield sprite('room', 0, 20, 2400, 1440, 0)
    yield sprite('cabinet', 0, 40, 1440, 1000, 2)
    yield lever(time)
    yield from (bulb(number, time) for number in range(12))
    yield from (sprite('window', reel_x(reel), 0, 200, 440, 4) for reel in range(REELS))
    yield from (symbol(reel, place, time) for reel in range(REELS) for place in range(ON_A_REEL))
    yield from (sprite('shade', reel_x(reel), 0, 200, 440, 6) for reel in range(REELS))
    yield sprite('marks', 0, 0, 1160, 64, 7)
    yield from (coin(number, time) for number in range(12))


def lines():
    yield from opening('story/slot')
    for step in range(round(END * 30) + 1):
        yield f'SlotMachineInfo {{ state: 1 {" ".join(machine(step / 30))} }}'
        yield 'frames 2'
