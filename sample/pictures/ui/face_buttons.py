#!/usr/bin/env python3
"""Draws the four buttons under the right thumb, one of them lit, the start button and the shoulders: face_buttons.py OUTDIR"""
import os
import sys

PLACES = {'up': (26, 10), 'right': (42, 26), 'down': (26, 42), 'left': (10, 26)}
OPEN = '<svg xmlns="http://www.w3.org/2000/svg" width="52" height="52" stroke="#F5EBD5" stroke-width="3">'

for lit in PLACES:
    dots = ''.join(
        f'<circle cx="{x}" cy="{y}" r="{9 if name == lit else 6}" fill="{"#F0B02E" if name == lit else "#1D2740"}"/>'
        for name, (x, y) in PLACES.items()
    )
    with open(os.path.join(sys.argv[1], f'face_{lit}.svg'), 'w') as file:
        file.write(f'{OPEN}{dots}</svg>')
with open(os.path.join(sys.argv[1], 'pad_start.svg'), 'w') as file:
    file.write(f'{OPEN}<rect x="6" y="15" width="40" height="22" rx="11" fill="#F0B02E"/></svg>')
with open(os.path.join(sys.argv[1], 'pad_shoulders.svg'), 'w') as file:
    keys = ''.join(f'<path d="M{x},36 V{y} Q{x},16 {turn},16 H{end} V36Z" fill="#F0B02E"/>' for x, y, turn, end in
                   ((3, 28, 15, 23), (49, 28, 37, 29)))
    file.write(f'{OPEN}{keys}</svg>')
