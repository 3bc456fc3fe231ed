#!/usr/bin/env python3
"""Draws Ostwick at several hours, in layers that the game can move: python3 ostwick.py OUTDIR

(0, 0) is the centre of the screen and y grows downwards; each layer's viewBox says where it lies."""
import math
import os
import random
import sys

sys.dont_write_bytecode = True
sys.path.insert(0, os.path.join(os.path.dirname(os.path.abspath(__file__)), '..'))
from press import *  # noqa: E402

HORIZON = 70
LAMP_AT = 430, -306  # the light of the tower
REACH = 2400  # of its beam: past the sides of the widest displays
SUN_AT = -330, HORIZON

HOURS = {
    'title': dict(  # dusk
        sky=[
            mix(NIGHT, BLUE, 0.25),
            mix(NIGHT, BLUE, 0.5),
            mix(BLUE, CORAL, 0.45),
            mix(CORAL, PAPER, 0.12),
            mix(CORAL, LAMP, 0.6),
            LAMP,
        ],
        sun=PAPER,
        stars=True,
        far=mix(BLUE, INK, 0.45),
        near=mix(INK, BLUE, 0.25),
        mist=mix(CORAL, PAPER, 0.45),
        sea=[mix(SEA, INK, 0.25), mix(SEA, INK, 0.42), mix(SEA, INK, 0.58)],
        glint=LAMP,
        crest=mix(SEA, PAPER, 0.55),
        night=0.34,
        beam=0.62,
        core=PAPER,
    ),
    'menu': dict(  # a clear morning, an hour before anybody puts out the lamp
        sky=[
            mix(FOG, PAPER, 0.45),
            mix(FOG, PAPER, 0.62),
            mix(FOG, PAPER, 0.8),
            PAPER,
            mix(PAPER, LAMP, 0.22),
            mix(PAPER, LAMP, 0.42),
        ],
        sun=LAMP,
        stars=False,
        far=mix(FOG, PAPER, 0.25),
        near=mix(FOG, SEA, 0.35),
        mist=PAPER,
        sea=[mix(SEA, PAPER, 0.2), SEA, mix(SEA, INK, 0.16)],
        glint=PAPER,
        crest=PAPER,
        night=0,
        beam=0.42,
        core=LAMP,
    ),
    'credits': dict(  # night, far out at sea
        sky=[
            NIGHT,
            mix(NIGHT, BLUE, 0.12),
            mix(NIGHT, BLUE, 0.22),
            mix(NIGHT, BLUE, 0.32),
            mix(NIGHT, BLUE, 0.45),
            mix(NIGHT, BLUE, 0.6),
        ],
        sun=mix(BLUE, FOG, 0.25),
        stars=True,
        far=mix(NIGHT, BLUE, 0.3),
        near=mix(NIGHT, BLUE, 0.08),
        mist=mix(NIGHT, FOG, 0.3),
        sea=[mix(SEA, NIGHT, 0.62), mix(SEA, NIGHT, 0.74), mix(SEA, NIGHT, 0.84)],
        glint=mix(SEA, FOG, 0.2),
        crest=mix(SEA, NIGHT, 0.3),
        night=0.5,
        beam=0.26,
        core=PAPER,
    ),
}


def nick(x, y, w, h):
    """The mark of a gouge."""
    return f'M{x:.0f},{y:.0f} q{w / 2:.0f},{-h:.0f} {w:.0f},0 q{-w / 2:.0f},{h:.0f} {-w:.0f},0Z'


def crest(x, y, w, h):
    """A small wave, thick in the middle."""
    p = lambda a, b: f'{x + a * w:.0f},{y + b * h:.0f}'
    return f'M{p(0, 0)} Q{p(.25, -1)} {p(.5, -.1)} Q{p(.75, .7)} {p(1, -.1)} Q{p(.75, 1.2)} {p(.5, .4)} Q{p(.25, -.4)} {p(0, 0)}Z'


def sky(hour):
    night, *rings = hour['sky']
    out = pattern(mix(night, PAPER, 0.3)) + f'<path d="M-1200,-720 H1200 V{HORIZON + 20} H-1200Z" fill="{night}"/>'
    for ring, radius in zip(rings, (1130, 790, 600, 420, 260)):
        out += fill(circle(*SUN_AT, radius), ring)
    out += fill(circle(*SUN_AT, 130), hour['sun'])
    if hour['stars']:
        pick = random.Random(7)
        stars = ((pick.randrange(-1190, 1190), pick.randrange(-710, -200)) for _ in range(150))
        out += fill(
            ' '.join(circle(x, y, pick.choice((2, 2, 3, 4))) for x, y in stars if math.dist((x, y), SUN_AT) > 640),
            PAPER,
        )
    clouds = at(
        '-1120,-210,460,14 -820,-178,300,9 -250,-330,420,13 60,-300,260,8 560,-120,520,15 760,-92,320,9 -640,-60,300,10 -20,-30,260,8 980,-420,300,10'
    )
    return out + fill(' '.join(nick(*c) for c in clouds), mix(rings[2], PAPER, 0.5))


def islands(hour):
    """The five other islands, whose lamps are out."""
    h = HORIZON + 6
    far = (
        f'M-1210,{h} V{h - 46} Q-1120,{h - 70} -1040,{h - 40} Q-960,{h - 60} -880,{h}Z '  # Saltern
        f'M-820,{h} Q-760,{h - 96} -650,{h - 104} Q-540,{h - 96} -480,{h}Z '  # Heather
        f'M760,{h} L790,{h - 84} Q900,{h - 120} 1010,{h - 92} L1040,{h - 60} L1210,{h - 40} V{h}Z'
    )  # Chalk
    near = f'M-240,{h} Q-200,{h - 40} -130,{h - 50} Q-20,{h - 74} 70,{h - 40} Q140,{h - 34} 190,{h}Z'  # Pinewood
    near += (
        f' M-1010,{h + 4} L-984,{h - 62} L-950,{h - 120} L-916,{h - 96} L-890,{h - 40} L-850,{h + 4}Z'  # Lantern Rock
    )
    trees = ' '.join(
        f'M{x},{h - 40} l{w},0 l{-w / 2:.0f},{-t}Z'
        for x, w, t in at('-150,26,62 -124,24,50 -96,30,78 -66,24,58 -34,28,70 -8,24,46 22,26,56 50,20,40')
    )
    tower = (
        lambda x, y, s: f'M{x - 7 * s},{y} L{x - 5 * s},{y - 46 * s} H{x - 8 * s} V{y - 52 * s} H{x - 5 * s} V{y - 64 * s} L{x},{y - 74 * s} L{x + 5 * s},{y - 64 * s} V{y - 52 * s} H{x + 8 * s} V{y - 46 * s} H{x + 5 * s} L{x + 7 * s},{y}Z'
    )
    mist = ' '.join(
        f'M{x},{h + 8} q{w * .1:.0f},{-t} {w * .3:.0f},{-t} h{w * .4:.0f} q{w * .2:.0f},0 {w * .3:.0f},{t}Z'
        for x, w, t in ((-1210, 520, 22), (-760, 460, 16), (-280, 560, 20), (640, 600, 24))
    )
    return (
        fill(far, hour['far'])
        + fill(tower(-1110, h - 58, 0.8) + tower(-650, h - 100, 0.8) + tower(900, h - 108, 0.9), hour['far'])
        + fill(near, hour['near'])
        + fill(trees, hour['near'])
        + fill(tower(-940, h - 108, 1) + tower(106, h - 38, 0.9), hour['near'])
        + fill(mist, hour['mist'], 0.85)
    )


def sea(hour):
    near, mid, front = hour['sea']
    out = (
        pattern(mix(near, PAPER, 0.35))
        + f'<path d="M-1200,{HORIZON} H1200 V720 H-1200Z" fill="{near}"/><path d="M-1200,{HORIZON} H1200 V220 H-1200Z" fill="url(#dots)" opacity=".7"/>'
    )
    for y, colour in (190, mid), (380, front):
        swell = ''.join(f' q100,{-26 - y // 20} 200,0 t200,0' for _ in range(6))
        out += fill(f'M-1200,{y}{swell} V720 H-1200Z', colour)
    glints = []
    for row in range(15):  # the sun's path on the water widens towards us
        y, w = HORIZON + 14 + row * (9 + row * 1.5), 150 + row * 20
        glints += [
            nick(
                SUN_AT[0] - w / 2 + 34 * math.sin(row * 2.1),
                y,
                w * (0.55 + 0.4 * math.sin(row * 1.7) ** 2),
                5 + row * 0.5,
            )
        ]
        glints += [nick(SUN_AT[0] + w * (0.35 if row % 2 else -0.75), y + 6, w * 0.3, 4 + row * 0.3)]
    return out + fill(' '.join(glints), hour['glint'])


def waves(hour):
    pick = random.Random(4)
    rows = [
        crest(x + pick.randrange(-50, 50), y + pick.randrange(-8, 8), w, h)
        for y, w, h, step in at('110,60,6,210 160,90,9,270 236,130,13,360 330,180,17,430 450,240,22,520 600,300,26,600')
        for x in range(-1230 + y % 170, 1230, step)
    ]
    return fill(' '.join(rows), hour['crest'])


def lighthouse(ink):
    x, y = LAMP_AT
    wall = f'M{x - 44},{y + 64} H{x + 44} Q{x + 52},{y + 250} {x + 76},{y + 386} Q{x},{y + 408} {x - 76},{y + 386} Q{x - 52},{y + 250} {x - 44},{y + 64}Z'
    bands = ''.join(
        fill(
            f'M{x - 90},{y + a} Q{x},{y + a + 24} {x + 90},{y + a} V{y + b} Q{x},{y + b + 26} {x - 90},{y + b}Z',
            ink(CORAL),
        )
        for a, b in ((112, 178), (246, 316))
    )
    bands += fill(
        f'M{x + 14},{y + 60} H{x + 90} V{y + 420} H{x + 30} Q{x + 34},{y + 200} {x + 14},{y + 60}Z', INK, 0.22
    )
    windows = ''.join(
        solid(f'M{x - 24 - w},{t + 28} v-18 q{w},-14 {2 * w},0 v18Z', LAMP, 4, None, 2)
        for t, w in ((y + 190, 8), (y + 84, 7))
    )
    rail = stroke(
        ' '.join(f'M{x + a},{y + 50} v-26' for a in range(-60, 61, 20)) + f' M{x - 64},{y + 24} h128', width=4
    )
    return (
        solid(wall, ink(PAPER), 5, None, 5, bands)
        + windows
        + solid(f'M{x - 20},{y + 398} v-40 q20,-26 40,0 v40Z', ink(BLUE), 5, (5, 0), 3)
        + solid(f'M{x - 32},{y + 44} V{y - 34} H{x + 32} V{y + 44}Z', LAMP, 5, None, 0)
        + f'<circle cx="{x}" cy="{y}" r="19" fill="{PAPER}"/>'
        + stroke(f'M{x - 11},{y - 34} V{y + 40} M{x + 11},{y - 34} V{y + 40}', width=3)
        + rail
        + solid(f'M{x - 72},{y + 48} h144 l-16,20 h-112Z', ink(INK), 5, None, 0)
        + solid(
            f'M{x - 44},{y - 32} Q{x - 36},{y - 84} {x},{y - 88} Q{x + 36},{y - 84} {x + 44},{y - 32}Z',
            ink(CORAL),
            5,
            (12, 4),
            4,
        )
        + stroke(f'M{x},{y - 90} v-34 M{x - 20},{y - 112} h40 l-9,-7 M{x + 20},{y - 112} l-9,7', width=4)
        + fill(circle(x, y - 92, 7), INK)
    )


def cottage(x, y, w, h, roof, ink):
    door = f'M{x + w * .16:.0f},{y} v-{h * .62:.0f} h{w * .2:.0f} v{h * .62:.0f}Z'
    return (
        solid(f'M{x + w * .72:.0f},{y - h - 20} v-{h * .72:.0f} h18 v{h * .72:.0f}Z', ink(CORAL), 5, (5, 0), 3)
        + solid(f'M{x},{y} v-{h} h{w} v{h}Z', ink(PAPER), 5, (12, 0), 4)
        + fill(door, INK)
        + solid(f'M{x + w * .54:.0f},{y - h * .3:.0f} v-{h * .38:.0f} h{w * .24:.0f} v{h * .38:.0f}Z', LAMP, 4, None, 0)
        + solid(
            f'M{x - 12},{y - h + 6} L{x + w * .2:.0f},{y - h * 1.75:.0f} H{x + w * .8:.0f} L{x + w + 12},{y - h + 6}Z',
            roof,
            5,
            (12, 6),
            4,
        )
    )


def pine(x, y, s, ink):
    p = lambda a, b: f'{x + a * s:.0f},{y + b * s:.0f}'
    side = ((22, -84), (12, -84), (30, -48), (16, -48), (38, -12))
    d = f'M{p(0, -130)} L' + ' '.join(p(*a) for a in side) + ' ' + ' '.join(p(-a, b) for a, b in reversed(side)) + 'Z'
    return fill(f'M{x - 5},{y} h10 v-20 h-10Z', INK) + solid(d, ink(mix(MOSS, SEA, 0.5)), 5, (10, 4), 4)


def fence(posts, ink):
    rails = ''.join(
        ' '.join(('M' if i == 0 else 'L') + f'{x},{y - up}' for i, (x, y) in enumerate(posts)) for up in (16, 32)
    )
    return (
        stroke(rails, INK, 11)
        + stroke(rails, ink(PAPER), 4)
        + ''.join(solid(f'M{x - 6},{y} V{y - 40} l6,-7 l6,7 V{y}Z', ink(PAPER), 4, (3, 0), 2) for x, y in posts)
    )


def hill(hour):
    ink = lambda colour: mix(colour, mix(INK, BLUE, 0.3), hour['night'])
    back, front, path, rock = (
        ink(MOSS),
        ink(mix(MOSS, LAMP, 0.16)),
        ink(mix(PAPER, LAMP, 0.2)),
        ink(mix(FOG, INK, 0.25)),
    )
    dark, light = mix(rock, INK, 0.35), mix(rock, PAPER, 0.4)
    cliff = (
        fill('M-40,470 L110,270 L190,140 L320,90 L262,196 L286,236 L214,300 L226,344 L150,470Z', rock)
        + fill('M110,280 L190,140 L236,116 L190,220 L150,262 L140,330 L60,400Z', light)
        + fill('M214,300 L226,344 L150,470 H110 L170,352Z M262,196 L286,236 L214,300 L226,232Z', dark)
    )
    shore = (
        fill('M-300,770 L-222,560 L-130,474 L0,400 L30,430 L-30,480 L-14,530 L-84,590 L-60,660 L-110,770Z', rock)
        + fill('M-222,560 L-130,474 L-20,420 L-70,476 L-108,500 L-130,560 L-196,640 L-240,700Z', light)
        + fill('M-30,480 L-14,530 L-84,590 L-66,530Z M-84,590 L-60,660 L-110,770 H-150 L-112,660Z', dark)
    )
    tufts = ''.join(
        f'M{x},{y}q-2,-16 -10,-22M{x},{y}q0,-18 2,-28M{x},{y}q4,-14 12,-20'
        for x, y in at(
            '70,440 160,420 236,396 60,560 120,640 180,500 660,420 760,470 720,560 830,400 900,520 1010,440 1090,560 820,640 960,660 320,180 380,260 1120,240'
        )
    )
    flowers = at(
        '96,470 112,458 130,474 210,450 226,462 700,450 716,440 860,470 876,456 892,472 1000,500 770,590 786,602 330,236 346,246'
    )
    stones = ' '.join(
        nick(x, y, w, 5)
        for x, y, w in at(
            '470,350,50 520,372,40 380,430,60 330,470,50 400,500,70 440,560,60 540,620,70 430,650,60 480,130,20 520,230,30 470,170,24 505,290,26'
        )
    )
    return (
        solid(
            'M-40,470 L110,280 L190,140 Q230,118 300,104 Q430,70 560,104 Q700,150 840,156 C980,162 1080,132 1200,132 H1230 V760 H0Z',
            back,
            5,
            None,
            7,
            over=cliff,
        )
        + pine(760, 170, 1, ink)
        + pine(830, 176, 0.8, ink)
        + pine(1130, 160, 1.1, ink)
        + pine(1180, 176, 0.8, ink)
        + fill('M412,92 Q440,150 520,200 Q590,250 540,340 L460,330 Q520,260 460,210 Q390,160 376,92Z', path)
        + lighthouse(ink)
        + cottage(574, 190, 120, 62, ink(BLUE), ink)
        + cottage(900, 236, 150, 74, ink(CORAL), ink)
        + fence(((600, 262), (660, 268), (720, 276), (780, 282), (840, 284)), ink)
        + solid(
            'M-300,770 L-222,560 L-130,474 Q0,392 160,360 Q420,310 700,340 C860,358 1040,312 1200,312 H1230 V760Z',
            front,
            5,
            None,
            8,
            over=shore
            + fill(
                'M460,300 Q560,360 420,400 Q240,450 330,540 Q400,620 360,770 H700 Q680,600 560,520 Q480,460 590,410 Q680,360 540,300Z',
                path,
            ),
        )
        + fill(stones, ink(mix(PAPER, INK, 0.3)))
        + stroke(tufts, ink(mix(MOSS, INK, 0.5)), 4)
        + fill(' '.join(circle(x, y, 5) for x, y in flowers), ink(CORAL))
        + fill(' '.join(circle(x + 8, y + 9, 4) for x, y in flowers[::2]), ink(PAPER))
    )


def fog(hour):
    """Banks that drift between the islands and us."""

    def bank(x, y, w):
        bars = ((0, 0, 1), (0.12, -17, 0.5), (-0.1, 17, 0.7), (0.3, 34, 0.45))
        return ' '.join(
            f'M{x + a * w:.0f},{y + b} h{w * c:.0f} a9,9 0 0 1 0,18 h{-w * c:.0f} a9,9 0 0 1 0,-18Z' for a, b, c in bars
        )

    banks = ' '.join(bank(*b) for b in ((-1180, 40, 420), (-560, 66, 300), (-60, 34, 360), (700, 50, 460)))
    return (
        pattern(hour['far']) + fill(banks, hour['mist'], 0.92) + f'<path d="{banks}" fill="url(#dots)" opacity=".35"/>'
    )


def boat(hour):
    """A herring boat on its way home."""
    ink = lambda colour: mix(colour, mix(INK, BLUE, 0.3), hour['night'])
    x, y = -90, 214
    return (
        fill(
            ' '.join(nick(x + a, y + b, w, 5) for a, b, w in ((-80, 12, 150), (-50, 26, 120), (-20, 40, 60))),
            hour['sea'][2],
        )
        + stroke(f'M{x},{y - 24} V{y - 150}', width=6)
        + solid(
            f'M{x + 8},{y - 142} Q{x + 74},{y - 90} {x + 66},{y - 40} H{x + 8}Z',
            ink(PAPER),
            4,
            (8, 4),
            4,
            fill(f'M{x},{y - 92} h90 v20 h-90Z', ink(CORAL)),
        )
        + solid(f'M{x - 8},{y - 124} L{x - 54},{y - 40} H{x - 8}Z', ink(LAMP), 4, (6, 3), 3)
        + solid(
            f'M{x - 78},{y - 34} Q{x},{y - 18} {x + 84},{y - 38} Q{x + 78},{y + 4} {x + 48},{y + 8} H{x - 48} Q{x - 70},{y + 4} {x - 78},{y - 34}Z',
            ink(BLUE),
            4,
            (8, 8),
            4,
        )
        + fill(nick(x - 96, y + 9, 190, 5), hour['crest'])
    )


def keepers_boat():
    """Lies at the foot of the hill once she is back. Like the herring boat's, its waterline is at 214."""
    wood = mix(mix(LAMP, CORAL, 0.3), PAPER, 0.4)
    hull = 'M-132,146 Q0,184 140,142 Q126,204 84,222 H-82 Q-118,206 -132,146Z'
    inside = solid('M-132,146 Q0,118 140,142 Q0,190 -132,146Z', mix(MOSS, INK, 0.45), 5, None, 0)
    oars = ''.join(stroke(d, INK, 17) + stroke(d, wood, 8) for d in ('M-96,158 L92,128', 'M-70,164 L112,140'))
    rope = 'M132,150 Q168,214 236,206'
    ripples = fill(' '.join(nick(x, y, w, 5) for x, y, w in ((-150, 230, 330), (-90, 244, 220))), mix(SEA, INK, 0.3))
    stripe = stroke('M-140,166 Q0,204 150,162', PAPER, 11)
    return ripples + stroke(rope, INK, 13) + stroke(rope, PAPER, 5) + inside + oars + solid(hull, MOSS, 5, (12, 8), 4, stripe)


def beam(hour):
    """One arm of light, to be turned about its left end."""
    x, y = LAMP_AT
    return fill(f'M{x},{y - 8} L{x + REACH},{y - 265} V{y + 265} L{x},{y + 8}Z', LAMP, hour['beam']) + fill(
        f'M{x},{y - 3} L{x + REACH},{y - 112} V{y + 112} L{x},{y + 3}Z', hour['core'], round(hour['beam'] * 0.6, 2)
    )


LAYERS = {  # in the order in which they lie on each other
    'sky': (sky, (-1200, -720, 2400, 810)),
    'beam': (beam, (LAMP_AT[0], LAMP_AT[1] - 265, REACH, 530)),
    'islands': (islands, (-1200, -120, 2400, 210)),
    'sea': (sea, (-1200, HORIZON, 2400, 650)),
    'waves': (waves, (-1260, 90, 2520, 560)),
    'fog': (fog, (-1260, 10, 2520, 120)),
    'boat': (boat, (-190, 60, 200, 200)),
    'hill': (hill, (-300, -440, 1500, 1160)),
}


def far_out(hour):
    """The same place as one picture, from so far away that only the lamp is bright."""
    x, y, scale = 690, HORIZON - 58, 0.36
    lamp = x, y + (LAMP_AT[1] - 90) * scale
    arms = ''.join(
        f'<g transform="translate({lamp[0]} {lamp[1]:.0f}) scale({side} {scale}) rotate(-3) translate({-LAMP_AT[0]} {-LAMP_AT[1]})">{beam(hour)}</g>'
        for side in (-1.2, 1.2)
    )
    shore = f'M{x - 300},-720 H{x + 300} V-200 L{x + 250},{HORIZON - 46} Q{x + 274},{HORIZON - 30} {x + 284},{HORIZON + 22} H{x - 300}Z'
    ripples = ' '.join(
        nick(x + a, HORIZON + b, w, 5) for a, b, w in ((-190, 22, 480), (-60, 38, 260), (-120, 54, 200), (20, 70, 160))
    )
    return (
        sky(hour)
        + arms
        + islands(hour)
        + sea(hour)
        + f'<clipPath id="shore"><path d="{shore}"/></clipPath>'
        + f'<g clip-path="url(#shore)"><g transform="translate({x} {y}) scale({scale}) translate({-LAMP_AT[0]} -90)">{hill(hour)}</g></g>'
        + fill(ripples, hour['glint'])
        + waves(hour)
    )


if __name__ == '__main__':
    for name in 'title', 'menu':
        for layer, (draw, box) in LAYERS.items():
            write(sys.argv[1], f'{name}_{layer}', svg(box[2], box[3], draw(HOURS[name]), box))
    write(sys.argv[1], 'keepers_boat', svg(400, 150, keepers_boat(), (-156, 108, 400, 150)))
    write(sys.argv[1], 'credits', svg(2400, 1440, far_out(HOURS['credits']), (-1200, -720, 2400, 1440)))
