#!/usr/bin/env python3
# The film of Ostwick: the sea. A boat crosses it, and the moon rises. Eight seconds of flat inks, as runs of colour in an
# AVI file, in which a frame has only the rows that change.
import math
import os
import re
import struct
import sys

WIDTH, HEIGHT = 1280, 720
RATE, FRAMES = 24, 192
INKS = ['131A2C', 'F0B02E', '22696F', '1B4F60', 'F5EBD5', 'BF3F2B', 'AFC0C6']
NIGHT, LAMP, SEA, DEEP, PAPER, CORAL, FOG = range(len(INKS))


def over(ink, grounds):
    """Paints an ink on some others only, for bytes.translate."""
    return bytes(ink if ground in grounds else ground for ground in range(256))


MOON, GLITTER = over(LAMP, (NIGHT, FOG)), over(LAMP, (SEA,))
BOAT_HIDES = NIGHT, SEA, LAMP, FOG
MAINSAIL, FORESAIL, HULL = (over(ink, BOAT_HIDES) for ink in (PAPER, FOG, CORAL))
STAR = over(FOG, (NIGHT,))
STARS = [(x * 617 % WIDTH, x * x * 53 % 390, 2 + x % 3) for x in range(1, 46)]


def picture(frame):
    """The rows from the top, a byte for each point."""
    time = frame / RATE
    far = [430 + 14 * math.sin(x / 140 + time) for x in range(WIDTH)]
    near = [536 + 22 * math.sin(x / 190 - 1.4 * time) for x in range(WIDTH)]
    moon, boat = 600 - 60 * time, 80 + 120 * time
    deck = 464 + 14 * math.sin(boat / 140 + time)
    for y in range(HEIGHT):
        if y <= 416:
            row = bytes([NIGHT]) * WIDTH
        elif 444 < y <= 514:
            row = bytes([SEA]) * WIDTH
        elif y > 558:
            row = bytes([DEEP]) * WIDTH
        else:
            row = bytes(DEEP if y > near[x] else SEA if y > far[x] else NIGHT for x in range(WIDTH))

        def paint(left, right, ink):
            nonlocal row
            left, right = (min(max(round(x), 0), WIDTH) for x in (left, right))
            if left < right:
                row = row[:left] + row[left:right].translate(ink) + row[right:]

        for x, top, size in STARS:
            if top <= y < top + size:
                paint(x, x + size, STAR)
        if abs(y - moon) < 88:
            half = math.sqrt(88 ** 2 - (y - moon) ** 2)
            paint(940 - half, 940 + half, MOON)
        if y > far[940] and y % 32 < 8 and moon < 400:
            paint(940 - (y - 380) / 4, 940 + (y - 380) / 4, GLITTER)
        if deck - 180 < y < deck - 16:
            paint(boat + 8, boat + 8 + (y - deck + 180) * 0.7, MAINSAIL)
            paint(boat - 8 - (y - deck + 180) * 0.35, boat - 8, FORESAIL)
        if deck - 200 < y < deck:
            paint(boat - 4, boat + 4, HULL)
        if deck - 8 < y < deck + 44:
            paint(boat - 116 + (y - deck), boat + 132 - (y - deck), HULL)
        yield row


def pack(rows, before):
    """Runs of one colour, from the lowest row up. A row that stays is passed over."""
    data, same = bytearray(), 0
    for row, old in zip(reversed(rows), reversed(before)):
        if row == old:
            same += 1
            continue
        data += b'\0\2\0\1' * same
        same = 0
        for run in re.finditer(rb'(.)\1{0,254}', row, re.DOTALL):
            data += bytes((len(run[0]), run[0][0]))
        data += b'\0\0'
    return bytes(data + b'\0\1')


def chunk(name, data):
    return name + struct.pack('<I', len(data)) + data + b'\0' * (len(data) % 2)


def group(kind, *parts):
    return chunk(b'LIST', kind + b''.join(parts))


pictures = [list(picture(frame)) for frame in range(FRAMES)]
frames = [pack(rows, before) for rows, before in zip(pictures, [[None] * HEIGHT, *pictures])]
largest = max(map(len, frames))
palette = b''.join(bytes.fromhex(ink)[::-1] + b'\0' for ink in INKS)
main = struct.pack('<14I', 1000000 // RATE, largest * RATE, 0, 0x10, FRAMES, 0, 1, largest, WIDTH, HEIGHT, 0, 0, 0, 0)
stream = struct.pack('<4s4s10I4H', b'vids', b'mrle', 0, 0, 0, 1, RATE, 0, FRAMES, largest, 0, 0, 0, 0, WIDTH, HEIGHT)
form = struct.pack('<IiiHHIIiiII', 40, WIDTH, HEIGHT, 1, 8, 1, 0, 0, 0, len(INKS), 0) + palette
header = group(b'hdrl', chunk(b'avih', main), group(b'strl', chunk(b'strh', stream), chunk(b'strf', form)))
places, place = [], 4
for number, frame in enumerate(frames):
    places.append(struct.pack('<4sIII', b'00dc', 0 if number else 0x10, place, len(frame)))  # the first is whole
    place += 8 + len(frame) + len(frame) % 2
movie = group(b'movi', *(chunk(b'00dc', frame) for frame in frames))

os.makedirs(os.path.join(sys.argv[1], 'all/movie'), exist_ok=True)
with open(os.path.join(sys.argv[1], 'all/movie/movie_04.avi'), 'wb') as file:
    file.write(chunk(b'RIFF', b'AVI ' + header + movie + chunk(b'idx1', b''.join(places))))
