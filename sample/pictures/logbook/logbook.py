#!/usr/bin/env python3
"""The logbook: the open book on its desk, the towns' tabs, and what is pasted in."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[1]))
from easel import *
from gouge import BOTH, blob, fog_bed, mass
from plates import plate

TOWNS, TAB_WIDTH, TAB_STEP = 4, 200, 206
PHOTO_PAPER = mix(PAPER, '#FFFFFF', 0.5)


def desk():
    return svg(480, 150, fill(box(0, 0, 480, 150), BROWN) + stroke('M0,75 H480', dark(BROWN, 0.4), 4))


def book():
    cover = solid(cut(4, 8, 1852, 778, 20), SEA, 5, (8, 8), 4)
    leaves = (blob('0,30! 30,16 60,12! 900,12! 900,764! 200,758 0,778!', side, 930) for side in BOTH)
    return svg(1860, 790, cover + ''.join(mass(leaf, PAPER, depth=10) for leaf in leaves))


def tabs(open_town):
    """The open one is of a piece with the page, whose edge lies 12 units above the picture's lower one."""
    out = ''
    for town in range(TOWNS):
        is_open = town == open_town
        top, low, rim, face = (0, 82, INK, PAPER) if is_open else (10, 76, PAPER, INK)
        x, side = town * TAB_STEP, 4
        outline = lambda inset, low: f'M{x + inset},{low}V{top + 14}L{x + 14},{top + inset}H{x + TAB_WIDTH - 14}L{x + TAB_WIDTH - inset},{top + 14}V{low}Z'
        out += fill(outline(0, low), rim) + fill(outline(side, low + 8 * is_open), face)
    return svg(TOWNS * TAB_STEP, 90, out)


def photo_frame():
    """A white border and four corners around a hole of 640 x 360."""
    border = f'<path d="{box(12, 12, 680, 400)} {box(32, 32, 640, 360)}" fill="{PHOTO_PAPER}" fill-rule="evenodd"/>'
    corners = ' '.join(f'M{352 + a * 350},{212 + b * 210} h{-a * 64} l{a * 64},{-b * 64}Z' for a in BOTH for b in BOTH)
    return svg(704, 424, border + stroke(box(12, 12, 680, 400) + box(32, 32, 640, 360), width=4) + fill(corners, INK))


def still_in_the_fog():
    whole = box(0, 0, 640, 360)
    question = stroke('M284,112 Q288,72 324,72 Q360,74 358,108 Q356,130 334,142 Q320,150 320,172', PAPER, 20)
    question += fill(circle(320, 210, 13), PAPER)
    return svg(640, 360, fill(whole, FOG) + dotted(whole, light(FOG, 0.5)) + put(fog_bed(760, 130), 320, 380) + question)


def unlit():
    """A lamp in the dark, as large as the question mark above."""
    metal, glass = (mix(PAPER, '#000000', part) for part in (0.55, 0.82))
    lamp = fill('M30,54Q12,88 30,120H74Q92,88 74,54Z', glass) + stroke('M36,32Q36,6 52,6Q68,6 68,32', metal, 7)
    lamp += fill('M20,54L36,32H68L84,54Z' + box(18, 120, 68, 18), metal) + stroke('M52,120V100', metal, 9)
    return svg(104, 140, lamp)


def bubble():
    return svg(240, 88, flat('M14,3 H226 L237,14 V56 L226,67 H136 L120,84 L104,67 H14 L3,56 V14Z', INK, 4))


PICTURES = {
    'desk': desk(),
    'book': book(),
    'frame': photo_frame(),
    'unknown': still_in_the_fog(),
    'unlit': unlit(),
    'bubble': bubble(),
    'arrow': svg(44, 36, flat('M4,4 H40 L22,32Z', CORAL, 4)),
    'unseen_row': svg(*plate(56, 56, FOG, (8,))),
}
PICTURES |= {f'tabs_{town + 1}': tabs(town) for town in range(TOWNS)}

for name, picture in PICTURES.items():
    write(sys.argv[1], name, picture)
