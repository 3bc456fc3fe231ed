#!/usr/bin/env python3
"""Draws the icons, each on 64 x 64: python3 icons.py OUTDIR"""
import math
import os
import sys

sys.dont_write_bytecode = True
sys.path.insert(0, os.path.join(os.path.dirname(os.path.abspath(__file__)), '..'))
from press import *  # noqa: E402


def s(d, fill, over='', shade=(4, 4)):
    return solid(d, fill, 4, shade, 2, over)


def line(d, colour=INK, width=4):
    return stroke(d, colour, width)


def ring(n, r, x=32, y=32, turn=0.0):
    return [
        (round(x + r * math.sin(a), 1), round(y - r * math.cos(a), 1))
        for a in (math.tau * (i + turn) / n for i in range(n))
    ]


def polygon(points):
    return 'M' + ' L'.join(f'{x},{y}' for x, y in points) + 'Z'


def coin(face, colour, mark):
    return (
        s(face, colour)
        + f'<path d="{circle(32, 32, 18)}" fill="none" stroke="{INK}" stroke-width="2" opacity=".45"/>'
        + mark
    )


def shard(colour, outline, facets):
    return (
        s(outline, colour, shade=(0, 0))
        + f'<path d="{facets[0]}" fill="{PAPER}" opacity=".55"/><path d="{facets[1]}" fill="{INK}" opacity=".25"/>'
        + f'<path d="{outline}" fill="none" stroke="{INK}" stroke-width="4"/>'
    )


PETALS = ''.join(s(circle(x, y, 8.5), CORAL, shade=(3, 3)) for x, y in ring(5, 11.5, 32, 22))
SPOKES = (
    ''.join(line(f'M32,32 L{x},{y}', width=9) for x, y in ring(8, 25))
    + f'<path d="{circle(32, 32, 17)}" fill="none" stroke="{INK}" stroke-width="12"/>'
)
SPOKES += (
    ''.join(line(f'M32,32 L{x},{y}', LAMP, 3) for x, y in ring(8, 25))
    + f'<path d="{circle(32, 32, 17)}" fill="none" stroke="{LAMP}" stroke-width="5"/>'
)
TRIANGLE = 'M32,6 L60,56 H4Z'

ICONS = {
    # the main menu
    'voyage': s(
        'M5,14 L23,8 L41,15 L59,9 V49 L41,56 L23,49 L5,55Z',
        PAPER,
        f'<path d="M41,0 V60 H70 V0Z" fill="{INK}" opacity=".12"/><path d="M23,0 V60 H0 V0Z" fill="{SEA}" opacity=".35"/>',
    )
    + line('M23,9 V48 M41,16 V55', width=2.5)
    + f'<path d="M12,44 Q22,34 30,40 T46,28" fill="none" stroke="{CORAL}" stroke-width="4" stroke-dasharray="1 7"/>'
    + line('M43,18 l9,9 M52,18 l-9,9', CORAL, 5),
    'tower': s('M10,60 L14,24 H10 V10 H18 V16 H24 V10 H32 V16 H38 V10 H46 V24 H42 L46,60Z', FOG)
    + s('M22,60 V46 q6,-9 12,0 V60Z', INK, shade=None)
    + s('M58,4 L60,16 L42,42 L35,37 L52,10Z', PAPER, shade=(2, 3))
    + line('M31,34 L47,45', width=9)
    + line('M31,34 L47,45', LAMP, 4)
    + line('M38,41 L31,52', width=9)
    + line('M38,41 L31,52', CORAL, 4),
    'shop': s('M10,14 H54 L59,59 H5Z', CORAL, f'<path d="M0,14 H64 V24 H0Z" fill="{INK}" opacity=".25"/>')
    + line('M21,24 Q21,42 32,42 Q43,42 43,24', width=10)
    + line('M21,24 Q21,42 32,42 Q43,42 43,24', LAMP, 4)
    + line('M32,14 V6 M26,14 L22,5 M38,14 L42,5', MOSS, 5),
    'records': s(
        'M32,14 Q18,4 4,10 V52 Q18,46 32,56 Q46,46 60,52 V10 Q46,4 32,14Z',
        PAPER,
        f'<path d="M32,14 Q46,4 60,10 V52 Q46,46 32,56Z" fill="{INK}" opacity=".12"/>',
    )
    + line('M32,14 V55', width=3)
    + line('M11,20 q7,-2 14,1 M11,29 q7,-2 14,1 M11,38 q7,-2 14,1', SEA, 3.5)
    + s('M42,9 L52,7 V30 L47,25 L42,31Z', CORAL, shade=None),
    'garden': line('M32,34 V60')
    + s('M32,56 Q32,42 10,42 Q12,58 32,56Z', MOSS, shade=(2, 3))
    + s('M32,52 Q34,38 54,38 Q52,54 32,52Z', MOSS, shade=(2, 3))
    + PETALS
    + s(circle(32, 22, 6.5), LAMP, shade=(2, 2)),
    'settings': SPOKES + s(circle(32, 32, 7), CORAL, shade=(2, 2)),
    'credits': s('M21,12 L55,5 V18 L21,25Z', CORAL, shade=(0, 4))
    + line('M21,16 V50 M55,8 V43')
    + s('M21,50 a9,8 -20 1 1 -4,-7Z', INK, shade=None)
    + s(circle(14, 51, 8), SEA, shade=(3, 3))
    + s(circle(48, 44, 8), SEA, shade=(3, 3)),
    'title': s('M12,60 V22 Q12,5 32,5 Q52,5 52,22 V60Z', INK, shade=None)
    + s('M18,60 V24 Q18,11 32,11 Q46,11 46,24 V60Z', BLUE, shade=(5, 0))
    + f'<path d="{circle(32, 25, 6)}" fill="{LAMP}" stroke="{INK}" stroke-width="3"/><circle cx="40" cy="42" r="3" fill="{PAPER}"/>'
    + line('M6,60 H58'),
    # what can be paid and collected
    'coin_silver': coin(
        circle(32, 32, 27),
        FOG,
        s('M22,42 Q25,38 25,31 Q25,20 32,20 Q39,20 39,31 Q39,38 42,42Z', PAPER, shade=(2, 2)) + line('M29,46 h6'),
    ),
    'coin_gold': coin(
        circle(32, 32, 27), LAMP, s('M32,17 Q46,32 38,43 Q32,48 26,43 Q18,34 28,27 Q32,24 32,17Z', PAPER, shade=(3, 2))
    ),
    'coin_island': coin(
        circle(32, 32, 27),
        '#C98A4B',
        line('M32,22 V46 M24,28 H40 M20,35 Q22,46 32,46 Q42,46 44,35', PAPER, 5)
        + f'<circle cx="32" cy="19" r="4" fill="none" stroke="{PAPER}" stroke-width="3.5"/>',
    ),
    'coin_coral': coin(
        polygon(ring(8, 29, turn=0.5)), CORAL, line('M20,28 q6,-7 12,0 t12,0 M20,38 q6,-7 12,0 t12,0', PAPER, 5)
    ),
    'fragment_red': shard(
        CORAL, 'M34,4 L56,34 L42,60 L12,50 L18,20Z', ('M34,4 L18,20 L30,32Z', 'M56,34 L42,60 L30,32Z')
    ),
    'fragment_blue': shard(BLUE, 'M32,3 L52,26 L32,61 L12,26Z', ('M32,3 L12,26 L28,28Z', 'M52,26 L32,61 L28,28Z')),
    'fragment_green': shard(
        '#6F9440', 'M20,6 H46 L58,28 L46,56 L18,58 L6,32Z', ('M20,6 L6,32 L28,28Z', 'M58,28 L46,56 L18,58 L28,28Z')
    ),
    # signs
    'warning': s(TRIANGLE, LAMP) + line('M32,24 V38', width=7) + f'<circle cx="32" cy="48" r="4" fill="{INK}"/>',
    'info': s(circle(32, 32, 27), SEA)
    + line('M32,30 V46', PAPER, 7)
    + f'<circle cx="32" cy="19" r="4.5" fill="{PAPER}"/>',
    'question': s(circle(32, 32, 27), BLUE)
    + line('M23,25 Q23,15 32,15 Q41,15 41,24 Q41,30 32,34 V37', PAPER, 7)
    + f'<circle cx="32" cy="48" r="4.5" fill="{PAPER}"/>',
    'new': s('M8,14 L18,4 H46 L56,14 V38 L46,48 H34 L24,60 L25,48 H18 L8,38Z', CORAL)
    + line('M32,13 V27', PAPER, 7)
    + f'<circle cx="32" cy="38" r="4.5" fill="{PAPER}"/>',
    'speaker': s('M6,24 H18 L34,10 V54 L18,40 H6Z', SEA) + line('M42,24 Q48,32 42,40 M50,16 Q62,32 50,48', width=5),
    'globe': s(
        circle(32, 32, 27),
        SEA,
        f'<path d="M10,10 Q28,8 34,18 Q26,24 28,32 Q18,38 14,30 Q4,30 0,20Z M40,34 Q54,28 62,36 Q60,54 46,58 Q36,48 40,34Z" fill="{LAMP}"/>',
    )
    + line('M32,5 Q14,32 32,59 M32,5 Q50,32 32,59 M6,32 H58', width=2),
    'screen': s('M4,12 L10,6 H54 L60,12 V40 L54,46 H10 L4,40Z', INK, shade=None)
    + s(
        'M11,13 H53 V39 H11Z',
        SEA,
        f'<path d="M0,34 L22,22 L34,31 L46,20 L70,36 V50 H0Z" fill="{MOSS}"/><circle cx="42" cy="18" r="4" fill="{LAMP}"/>',
        shade=None,
    )
    + s('M24,46 H40 L44,58 H20Z', FOG, shade=(3, 2)),
    'lamp': line('M18,20 Q32,-6 46,20', width=4)
    + s('M17,26 H47 L51,50 H13Z', LAMP)
    + f'<path d="M32,30 q9,11 0,17 q-9,-7 0,-17Z" fill="{PAPER}"/>'
    + s('M13,26 L22,15 H42 L51,26Z', INK, shade=None)
    + s('M9,50 H55 V58 H9Z', CORAL, shade=None),
}

if __name__ == '__main__':
    for name, shapes in ICONS.items():
        write(sys.argv[1], name, svg(64, 64, shapes))
