#!/usr/bin/env python3
# The film of Ostwick: the sea. A boat crosses it, and the moon rises. Eight seconds of flat inks, as runs of colour in an
# AVI file.
import math
import os
import struct
import sys

WIDTH, HEIGHT, STEP = 640, 360, 2
RATE, FRAMES = 15, 120
INKS = ['131A2C', 'F0B02E', '22696F', '1B4F60', 'F5EBD5', 'BF3F2B', 'AFC0C6']
NIGHT, LAMP, SEA, DEEP, PAPER, CORAL, FOG = range(len(INKS))


def picture(frame):
    """The rows from the top, each as a list of colours, one for each step."""
    time = frame / RATE
    columns = range(0, WIDTH, STEP)
    far = [215 + 7 * math.sin(x / 70 + time) for x in columns]
    near = [268 + 11 * math.sin(x / 95 - 1.4 * time) for x in columns]
    moon, boat = 300 - 30 * time, 40 + 60 * time
    deck = 232 + 7 * math.sin(boat / 70 + time)
    rows = []
    for y in range(HEIGHT):
        row = [DEEP if y > near[i] else SEA if y > far[i] else NIGHT for i in range(len(columns))]

        def paint(left, right, ink, over):
            for i in range(max(0, round(left / STEP)), min(len(row), round(right / STEP))):
                if row[i] in over:
                    row[i] = ink

        if abs(y - moon) < 44:
            half = math.sqrt(44 ** 2 - (y - moon) ** 2)
            paint(470 - half, 470 + half, LAMP, (NIGHT,))
        if y > far[470 // STEP] and y % 16 < 4 and moon < 200:
            paint(470 - (y - 190) / 4, 470 + (y - 190) / 4, LAMP, (SEA,))
        if deck - 90 < y < deck - 8:
            paint(boat + 4, boat + 4 + (y - deck + 90) * 0.7, PAPER, (NIGHT, SEA, LAMP))
            paint(boat - 4 - (y - deck + 90) * 0.35, boat - 4, FOG, (NIGHT, SEA, LAMP))
        if deck - 4 < y < deck + 22:
            paint(boat - 58 + (y - deck), boat + 66 - (y - deck), CORAL, (NIGHT, SEA, LAMP))
        if y % 90 == 40:  # the print's own dots
            row[(y * 7 + 13) % len(row)] = FOG
        rows.append(row)
    return rows


def pack(rows):
    """Runs of one colour, from the lowest row up."""
    data = bytearray()
    for row in reversed(rows):
        at = 0
        while at < len(row):
            end = at
            while end < len(row) and row[end] == row[at] and (end - at + 1) * STEP <= 255:
                end += 1
            data += bytes(((end - at) * STEP, row[at]))
            at = end
        data += b'\0\0'
    return bytes(data + b'\0\1')


def chunk(name, data):
    return name + struct.pack('<I', len(data)) + data + b'\0' * (len(data) % 2)


def group(kind, *parts):
    return chunk(b'LIST', kind + b''.join(parts))


frames = [pack(picture(frame)) for frame in range(FRAMES)]
largest = max(map(len, frames))
palette = b''.join(bytes.fromhex(ink)[::-1] + b'\0' for ink in INKS)
main = struct.pack('<14I', 1000000 // RATE, largest * RATE, 0, 0x10, FRAMES, 0, 1, largest, WIDTH, HEIGHT, 0, 0, 0, 0)
stream = struct.pack('<4s4s10I4H', b'vids', b'mrle', 0, 0, 0, 1, RATE, 0, FRAMES, largest, 0, 0, 0, 0, WIDTH, HEIGHT)
form = struct.pack('<IiiHHIIiiII', 40, WIDTH, HEIGHT, 1, 8, 1, 0, 0, 0, len(INKS), 0) + palette
header = group(b'hdrl', chunk(b'avih', main), group(b'strl', chunk(b'strh', stream), chunk(b'strf', form)))
places, place = [], 4
for frame in frames:
    places.append(struct.pack('<4sIII', b'00dc', 0x10, place, len(frame)))
    place += 8 + len(frame) + len(frame) % 2
movie = group(b'movi', *(chunk(b'00dc', frame) for frame in frames))

os.makedirs(os.path.join(sys.argv[1], 'all/movie'), exist_ok=True)
with open(os.path.join(sys.argv[1], 'all/movie/movie_04.avi'), 'wb') as file:
    file.write(chunk(b'RIFF', b'AVI ' + header + movie + chunk(b'idx1', b''.join(places))))
