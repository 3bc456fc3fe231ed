"""What the people of Ostwick wear, hold and look like. All is drawn for a figure that stands on (0, 0), is 600 units tall
and looks at us: its eyes lie at -496, its shoulders at -390."""
import math
import os
import sys

sys.path.insert(0, os.path.join(os.path.dirname(os.path.abspath(__file__)), '..'))
from press import *  # noqa: E402

# Cloth and hair are never as dark as the outline.
INKS = dict(
    ink='#38466A',
    paper=PAPER,
    lamp=LAMP,
    sea=SEA,
    coral=CORAL,
    blue=BLUE,
    moss=MOSS,
    fog=FOG,
    night='#2C3554',
    brown='#7A4430',
    ginger='#C9762B',
    straw='#E2BE78',
    rose='#D98C74',
    slate='#66788A',
    plum='#74405A',
    wheat='#E9D3A0',
)
SKINS = dict(zip('12345', ('#F2D6B5', '#E6BE94', '#C98F62', '#96643F', '#754B35')))


def dots(places, colour, r=6):
    return ''.join(f'<circle cx="{x}" cy="{y}" r="{r}" fill="{colour}"/>' for x, y in places)


def limb(a, bend, b, wide, narrow):
    """The outline of a sleeve from a to b."""

    def normal(p, q):
        x, y = q[0] - p[0], q[1] - p[1]
        length = math.hypot(x, y)
        return -y / length, x / length

    def at(p, n, w):
        return f'{p[0] + n[0] * w:.0f},{p[1] + n[1] * w:.0f}'

    first, last = normal(a, bend), normal(bend, b)
    mid = (first[0] + last[0]) / 2, (first[1] + last[1]) / 2
    w = (wide + narrow) / 2 / (mid[0] ** 2 + mid[1] ** 2)
    return (
        f'M{at(a, first, wide)} Q{at(bend, mid, w)} {at(b, last, narrow)} L{at(b, last, -narrow)} '
        f'Q{at(bend, mid, -w)} {at(a, first, -wide)} Q{at(a, (-first[1], first[0]), wide * .8)} {at(a, first, wide)}Z'
    )


# --- hair: what hangs behind the body, and what lies on the head -------------------------------------------------

HAIR_BEHIND = {
    'long': 'M-98,-560 Q-132,-440 -116,-300 Q-60,-276 0,-280 Q60,-276 116,-300 Q132,-440 98,-560Z',
    'bob': 'M-100,-560 Q-128,-470 -112,-396 Q0,-376 112,-396 Q128,-470 100,-560Z',
    'waves': 'M-96,-570 Q-136,-530 -122,-480 Q-146,-440 -122,-400 Q-138,-350 -96,-336 H96 Q138,-350 122,-400 Q146,-440 122,-480 Q136,-530 96,-570Z',
    'tail': 'M70,-590 Q170,-610 176,-500 Q180,-420 138,-380 Q132,-440 112,-480 Q90,-520 70,-530Z',
    'afro': 'M-96,-440 Q-160,-450 -152,-516 Q-172,-586 -112,-622 Q-72,-690 0,-676 Q72,-690 112,-622 Q172,-586 152,-516 Q160,-450 96,-440Z',
    'curls': 'M-90,-420 Q-140,-424 -130,-470 Q-158,-500 -130,-540 Q-140,-590 -96,-604 H96 Q140,-590 130,-540 Q158,-500 130,-470 Q140,-424 90,-420Z',
    'locs': 'M-96,-580 L-126,-340 H-100 L-92,-372 L-82,-322 H-56 L-48,-360 H48 L56,-322 H82 L92,-372 L100,-340 H126 L96,-580Z',
}
HAIR = {
    'short': 'M-99,-482 Q-116,-560 -88,-598 Q-46,-640 24,-630 Q106,-622 104,-540 Q104,-508 97,-482 Q84,-508 80,-546 Q36,-540 -4,-574 Q-32,-536 -82,-532 Q-84,-506 -99,-482Z',
    'crop': 'M-98,-500 Q-108,-620 0,-622 Q108,-620 98,-500 Q90,-548 66,-562 Q0,-576 -66,-562 Q-90,-548 -98,-500Z',
    'long': 'M-102,-440 Q-122,-560 -84,-600 Q0,-652 84,-600 Q122,-560 102,-440 Q92,-520 56,-560 Q24,-590 0,-590 Q-60,-560 -80,-520 Q-92,-480 -102,-440Z',
    'bob': 'M-104,-436 Q-126,-560 -84,-602 Q0,-650 84,-602 Q126,-560 104,-436 Q90,-470 86,-528 Q0,-508 -86,-528 Q-90,-470 -104,-436Z',
    'waves': 'M-104,-460 Q-122,-500 -108,-540 Q-112,-600 -60,-622 Q0,-650 64,-620 Q112,-600 108,-540 Q122,-500 104,-460 Q88,-500 78,-536 Q30,-548 -20,-590 Q-40,-546 -82,-528 Q-88,-490 -104,-460Z',
    'tail': 'M-98,-490 Q-112,-600 -40,-624 Q60,-644 96,-586 Q110,-540 98,-490 Q88,-540 40,-574 Q-40,-560 -80,-536 Q-90,-510 -98,-490Z',
    'afro': 'M-100,-470 Q-126,-520 -100,-560 Q-96,-610 -44,-612 Q0,-640 44,-612 Q96,-610 100,-560 Q126,-520 100,-470 Q90,-520 76,-540 Q50,-566 24,-552 Q0,-570 -24,-552 Q-50,-566 -76,-540 Q-90,-520 -100,-470Z',
    'buns': 'M-98,-486 Q-116,-600 -40,-622 Q0,-632 40,-622 Q116,-600 98,-486 Q84,-550 0,-590 Q-84,-550 -98,-486Z',
    'mop': 'M-102,-476 Q-124,-540 -104,-580 L-116,-606 L-78,-606 Q-60,-646 -30,-640 L-24,-660 Q30,-660 50,-630 L86,-634 L84,-604 Q122,-570 102,-476 L86,-520 L70,-504 L54,-540 L34,-512 L8,-544 L-16,-512 L-38,-542 L-58,-508 L-80,-524Z',
    'quiff': 'M-97,-492 Q-112,-556 -88,-586 Q-96,-632 -30,-640 Q52,-664 104,-616 Q88,-612 88,-596 Q110,-556 97,-492 Q90,-534 74,-548 Q30,-536 -6,-562 Q-40,-546 -72,-546 Q-90,-526 -97,-492Z',
    'curls': 'M-100,-470 Q-132,-510 -102,-544 Q-116,-590 -70,-600 Q-60,-640 -10,-628 Q40,-650 62,-608 Q114,-600 102,-548 Q130,-510 100,-470 Q82,-486 86,-520 Q60,-520 52,-546 Q28,-528 6,-550 Q-20,-528 -42,-546 Q-56,-520 -84,-522 Q-82,-486 -100,-470Z',
}
HAIR |= {'bun': HAIR['buns'], 'locs': HAIR['tail'], 'braid': HAIR['long'].replace('-440', '-470'), 'twin': HAIR['buns']}


def hair_behind(style, colour):
    if style in ('buns', 'bun'):
        places = ((-84, -622, 40), (84, -622, 40)) if style == 'buns' else ((0, -652, 42),)
        return ''.join(solid(circle(*p), colour, shade=(12, 10)) for p in places)
    return solid(HAIR_BEHIND[style], colour, shade=(18, 8)) if style in HAIR_BEHIND else ''


def hair_front(style, colour, under_hat):
    if under_hat and style in ('mop', 'quiff'):
        style = 'short'
    return solid(HAIR[style], colour, shade=(12, 6)) if style in HAIR else ''


def hair_over(style, colour, trim):
    """Braids lie on the coat."""
    out = ''
    for side in {'braid': (-1,), 'twin': (-1, 1)}.get(style, ()):
        for x, y in ((84, -322), (88, -356), (92, -390), (94, -424)):
            x *= side
            out += solid(
                f'M{x - 22},{y} q4,-26 24,-26 q24,2 22,28 q-4,24 -24,26 q-20,-4 -22,-28Z', colour, shade=(9, 6)
            )
        x = 84 * side
        out = (
            solid(f'M{x - 12},-300 h22 l12,38 q-24,10 -44,0Z', colour, shade=(8, 3))
            + out
            + flat(f'M{x - 15},-306 h30 v12 h-30Z', trim, 4)
        )
    return out


# --- hats ----------------------------------------------------------------------------------------------------------

OPEN_HATS = 'none', 'flowers', 'goggles', 'band'  # the hair on top shows


def flower(x, y, colour, r=13):
    petals = ' '.join(
        circle(round(x + r * math.cos(a), 1), round(y + r * math.sin(a), 1), round(r * 0.72, 1))
        for a in (0.3, 1.55, 2.8, 4.1, 5.3)
    )
    return flat(petals, colour, 4) + fill(petals, colour) + flat(circle(x, y, round(r * 0.55, 1)), LAMP, 3)


def hat(kind, c, trim):
    brim = (
        lambda y, w: f'M{-w},{y} Q{-w},{y - 24} -84,{y - 22} H84 Q{w},{y - 24} {w},{y} Q{w},{y + 22} 0,{y + 24} Q{-w},{y + 22} {-w},{y}Z'
    )
    if kind == 'souwester':
        return (
            solid(
                'M-150,-506 Q-98,-548 -90,-600 Q-78,-676 0,-678 Q78,-676 90,-600 Q98,-548 150,-506 Q80,-540 0,-540 Q-80,-540 -150,-506Z',
                c,
                shade=(22, 6),
                rim=6,
            )
            + stroke('M-91,-592 Q0,-572 91,-592')
            + stroke('M-30,-668 Q-40,-630 -36,-582 M30,-668 Q40,-630 36,-582', width=3)
        )
    if kind == 'cap':
        return (
            solid('M-104,-556 Q-140,-606 -106,-640 Q0,-690 112,-640 Q140,-606 104,-556Z', c, shade=(18, 8))
            + flat('M-100,-580 Q0,-604 100,-580 V-548 Q0,-572 -100,-548Z', INK)
            + solid(
                'M-98,-550 Q0,-578 104,-550 Q96,-520 70,-520 Q0,-542 -66,-520 Q-94,-520 -98,-550Z',
                INKS['ink'],
                shade=None,
            )
            + solid(circle(0, -598, 17), LAMP, 4, (6, 5), 3)
            + stroke('M0,-606 v16 M-6,-594 q6,6 12,0', width=3)
        )
    if kind in ('beanie', 'bobble'):
        ribs = ''.join(stroke(f'M{x},-578 q{x // 30},16 0,40', width=3) for x in range(-84, 96, 24))
        out = solid(
            'M-102,-552 Q-112,-680 0,-684 Q112,-680 102,-552Z',
            c,
            shade=(18, 8),
            over=''
            if kind == 'beanie'
            else stroke(
                'M-120,-610 L-90,-640 L-60,-610 L-30,-640 L0,-610 L30,-640 L60,-610 L90,-640 L120,-610', PAPER, 8
            ),
        )
        if kind == 'bobble':
            flap = 'M{0},-566 Q{1},-500 {2},-452 Q{3},-440 {4},-470 Q{5},-520 {6},-560Z'
            for side in (-1, 1):
                out = solid(flap.format(*(side * x for x in (108, 122, 104, 88, 82, 78, 76))), c, shade=(6, 5)) + out
            out += solid(circle(0, -692, 26), PAPER, shade=(8, 7))
        return out + solid(
            'M-108,-582 Q0,-604 108,-582 Q114,-556 106,-534 Q0,-556 -106,-534 Q-114,-556 -108,-582Z',
            c if kind == 'beanie' else PAPER,
            shade=(12, 5),
            over=ribs,
        )
    if kind == 'garden':
        return hat('straw', c, trim) + ''.join(
            flower(x, y, k) for x, y, k in ((-66, -598, PAPER), (-38, -586, CORAL), (-8, -582, LAMP))
        )
    if kind == 'straw':
        weave = ''.join(stroke(f'M-170,{y} Q0,{y + 22} 170,{y}', mix(c, INK, 0.3), 2) for y in range(-660, -520, 13))
        return solid(brim(-562, 168), c, shade=(14, 7), over=weave) + solid(
            'M-84,-572 Q-86,-676 0,-680 Q86,-676 84,-572 Q0,-548 -84,-572Z',
            c,
            shade=(18, 4),
            over=weave + stroke('M-96,-592 Q0,-566 96,-592', CORAL, 20),
        )
    if kind == 'bowler':
        return solid(
            'M-88,-570 Q-92,-690 0,-692 Q92,-690 88,-570Z',
            c,
            shade=(18, 6),
            over=stroke('M-96,-586 Q0,-566 96,-586', trim, 16),
        ) + solid(
            'M-134,-584 Q-120,-556 -80,-562 Q0,-580 80,-562 Q120,-556 134,-584 Q130,-532 84,-536 Q0,-552 -84,-536 Q-130,-532 -134,-584Z',
            c,
            shade=(10, 6),
        )
    if kind == 'beret':
        return (
            solid(
                'M-104,-560 Q-150,-620 -76,-650 Q40,-690 124,-640 Q152,-600 104,-560 Q0,-590 -104,-560Z',
                c,
                shade=(18, 8),
            )
            + flat('M-104,-566 Q0,-594 104,-566 V-544 Q0,-570 -104,-544Z', PAPER)
            + solid(circle(12, -672, 18), trim if trim != c else LAMP, shade=(6, 5))
        )
    if kind == 'hood':
        return solid(
            'M-116,-430 Q-146,-680 0,-690 Q146,-680 116,-430 Q104,-400 78,-396 Q92,-430 90,-500 Q84,-594 0,-596 Q-84,-594 -90,-500 Q-92,-430 -78,-396 Q-104,-400 -116,-430Z',
            c,
            shade=(16, 8),
            rim=6,
        ) + stroke('M0,-688 V-600', width=4)
    if kind == 'shawl':
        dotted = dots(
            [
                (x, y)
                for x, y in at(
                    '-70,-620 -20,-650 40,-640 88,-590 -104,-560 110,-520 -112,-480 104,-450 -60,-380 0,-362 60,-384 -20,-610 30,-600'
                )
            ],
            PAPER,
            6,
        )
        return solid(
            'M-106,-440 Q-140,-670 0,-676 Q140,-670 106,-440 Q120,-370 60,-352 L20,-300 L0,-340 L-24,-304 L-60,-352 Q-120,-370 -106,-440 Q-60,-390 0,-392 Q60,-390 90,-450 Q100,-588 0,-590 Q-100,-588 -90,-450Z',
            c,
            shade=(14, 8),
            rim=5,
            over=dotted,
        )
    if kind == 'fur':
        tuft = 'M-112,-536 Q-128,-560 -112,-580 Q-120,-612 -84,-610 Q-66,-634 -40,-614 Q-20,-636 4,-616 Q30,-636 48,-612 Q76,-630 90,-608 Q122,-608 112,-578 Q128,-556 112,-536 Q90,-548 70,-540 Q40,-560 0,-548 Q-40,-560 -70,-540 Q-90,-548 -112,-536Z'
        out = solid('M-94,-590 Q-96,-680 0,-684 Q96,-680 94,-590Z', trim, shade=(16, 6))
        for side in (-1, 1):
            x = lambda v: side * v
            out += solid(
                f'M{x(116)},-560 Q{x(134)},-520 {x(118)},-490 Q{x(124)},-450 {x(98)},-440 Q{x(76)},-446 {x(82)},-490 Q{x(80)},-530 {x(84)},-560Z',
                c,
                shade=(6, 6),
            )
        return out + solid(tuft, c, shade=(10, 8))
    if kind == 'kerchief':
        return solid(
            'M84,-570 Q146,-580 150,-540 Q120,-530 100,-544 Q136,-510 126,-476 Q96,-490 88,-540Z', c, shade=(6, 5)
        ) + solid(
            'M-104,-548 Q-112,-668 0,-672 Q112,-668 104,-548 Q50,-588 0,-588 Q-50,-588 -104,-548Z',
            c,
            shade=(18, 6),
            over=dots(
                [
                    (x, y)
                    for x, y in ((-70, -590), (-40, -630), (0, -604), (10, -650), (50, -620), (80, -584), (-84, -620))
                ],
                PAPER,
                7,
            ),
        )
    if kind == 'wrap':
        return solid(
            'M-104,-544 Q-146,-640 -70,-690 Q0,-730 70,-690 Q146,-640 104,-544 Q50,-580 0,-578 Q-50,-580 -104,-544Z',
            c,
            shade=(20, 8),
            rim=5,
            over=stroke(
                'M-130,-590 Q-20,-640 60,-720 M-110,-552 Q40,-620 120,-660 M0,-576 Q80,-590 130,-610',
                trim if trim != c else CORAL,
                12,
            ),
        ) + solid('M-30,-700 Q-60,-750 -10,-748 Q40,-756 34,-704 Q0,-684 -30,-700Z', c, shade=(8, 6))
    if kind == 'flowers':
        return ''.join(
            flower(x, y, k)
            for x, y, k in (
                (-84, -566, CORAL),
                (84, -566, CORAL),
                (-58, -598, PAPER),
                (58, -598, PAPER),
                (-22, -614, BLUE),
                (22, -614, CORAL),
            )
        )
    if kind == 'goggles':
        return (
            stroke('M-98,-556 Q0,-590 98,-556', INK, 22)
            + stroke('M-98,-556 Q0,-590 98,-556', INKS['brown'], 12)
            + ''.join(
                solid(circle(x, -578, 27), c, shade=(7, 6))
                + flat(circle(x, -578, 16), SEA, 4)
                + stroke(f'M{x - 8},-580 l7,-7', PAPER, 4)
                for x in (-34, 36)
            )
        )
    if kind == 'band':
        return solid('M-102,-570 Q0,-608 102,-570 L100,-544 Q0,-582 -100,-544Z', c, shade=(8, 4))
    if kind == 'bicorne':
        return (
            solid(
                'M-170,-560 Q-120,-600 -96,-650 Q0,-730 96,-650 Q120,-600 170,-560 Q80,-560 0,-580 Q-80,-560 -170,-560Z',
                c,
                shade=(18, 8),
                rim=5,
                over=stroke('M-190,-556 Q-80,-574 0,-594 Q80,-574 190,-556', LAMP, 12),
            )
            + solid(circle(0, -636, 20), CORAL, shade=(6, 5))
            + flat(circle(0, -636, 8), PAPER, 4)
        )
    return ''


# --- clothes -------------------------------------------------------------------------------------------------------

HEMS = dict(
    long=-118,
    duffle=-160,
    pea=-176,
    poncho=-190,
    apron=-206,
    stripes=-206,
    yoke=-206,
    cable=-200,
    bib=-214,
    vest=-206,
    waist=-206,
    smock=-116,
    wrap=-130,
    overall=-206,
)
TWO_COLOURS = 'bib', 'vest', 'waist'  # their sleeves have the second colour


def torso(wide, hem):
    top, low = 56 * wide, (62 + (398 + hem) / 8) * wide
    side = (top + low) / 2 + 14 * wide
    return (
        f'M{-top:.0f},-398 H{top:.0f} Q{side:.0f},{(hem - 398) // 2} {low:.0f},{hem} Q0,{hem + 22} {-low:.0f},{hem} '
        f'Q{-side:.0f},{(hem - 398) // 2} {-top:.0f},-398Z'
    )


def coat(kind, colour, trim, wide):
    hem = HEMS[kind]
    over = after = ''
    if kind == 'long':
        after = stroke(f'M6,-380 V{hem + 10}') + ''.join(
            flat(f'M-20,{y - 7} h38 v14 h-38Z', trim, 4) for y in (-330, -270, -210)
        )
        after += solid('M36,-206 h44 l3,42 h-48Z', colour, 4, (5, 4), 3)
    if kind == 'pea':
        after = stroke(f'M14,-330 V{hem + 10}') + ''.join(
            flat(circle(x, y, 7), trim, 4) for x in (-30, 34) for y in (-310, -262, -214)
        )
        after += solid('M-54,-398 L-8,-326 L-44,-300 L-72,-350Z', colour, 5, (5, 5), 4) + solid(
            'M54,-398 L14,-326 L48,-300 L72,-350Z', colour, 5, (5, 5), 4
        )
    if kind == 'duffle':
        after = stroke(f'M4,-380 V{hem + 10}') + ''.join(
            stroke(f'M-34,{y} H42', trim, 5) + flat(f'M-14,{y - 6} h34 v12 h-34Z', PAPER, 4) for y in (-330, -280, -230)
        )
    if kind == 'stripes':
        over = ''.join(stroke(f'M-130,{y} Q0,{y + 24} 130,{y}', trim, 14) for y in range(-380, -180, 34))
    if kind == 'yoke':
        over = ''.join(stroke(f'M-110,{y} Q0,{y + 70} 110,{y}', trim, 5) for y in (-392, -346)) + dots(
            [(x, -346 - x * x // 90) for x in range(-80, 90, 20)], trim, 5
        )
        over += stroke(f'M-120,{hem - 14} Q0,{hem + 8} 120,{hem - 14}', trim, 6)
    if kind == 'apron':
        after = stroke('M-34,-392 L-40,-330 M34,-392 L40,-330', trim, 9) + solid(
            f'M-46,-334 H46 L50,-270 Q78,-262 82,{hem + 44} Q0,{hem + 62} -82,{hem + 44} Q-78,-262 -50,-270Z',
            trim,
            5,
            (14, 5),
            3,
        )
        after += stroke('M-30,-238 H30 V-204 Q0,-196 -30,-204Z', width=4)
    if kind == 'bib':
        after = solid(
            f'M-44,-338 H44 L50,-262 Q84,-250 {84 * wide:.0f},{hem + 8} Q0,{hem + 24} {-84 * wide:.0f},{hem + 8} Q-84,-250 -50,-262Z',
            colour,
            5,
            (14, 5),
        )
        after += (
            stroke('M-36,-330 L-46,-396 M36,-330 L46,-396', INK, 18)
            + stroke('M-36,-330 L-46,-396 M36,-330 L46,-396', colour, 9)
            + dots([(-36, -326), (36, -326)], LAMP, 6)
        )
        after += stroke('M-24,-310 H24 V-280 H-24Z', width=4)
    if kind == 'cable':
        over = ''.join(
            stroke(
                ' '.join(f'{"M" if i == 0 else "L"}{x + (9 if i % 2 else -9)},{-400 + i * 22}' for i in range(10)),
                mix(colour, INK, 0.3),
                4,
            )
            for x in (-56, -18, 22, 60)
        )
        over += stroke(f'M-120,{hem - 16} Q0,{hem + 6} 120,{hem - 16}', mix(colour, INK, 0.3), 4)
    if kind == 'smock':
        over = (
            dots([(x + (y // 34 % 2) * 22, y) for y in range(-370, -100, 34) for x in range(-110, 120, 44)], trim, 6)
            + stroke('M-130,-262 Q0,-240 130,-262', INK, 4)
            + stroke(f'M-130,{hem - 12} Q0,{hem + 10} 130,{hem - 12}', trim, 12)
        )
    if kind == 'wrap':
        after = (
            stroke(f'M-40,-396 L26,-250 L30,{hem + 12}')
            + solid('M-50,-400 L-14,-340 L18,-266 L-4,-262 L-60,-360Z', colour, shade=(5, 5))
            + solid('M50,-400 L-6,-306 L18,-268 L66,-360Z', colour, shade=(5, 5))
        )
        after += solid(
            f'M{-78 * wide:.0f},-262 Q0,-238 {78 * wide:.0f},-262 V-236 Q0,-212 {-78 * wide:.0f},-236Z',
            trim,
            shade=(6, 4),
        ) + flat('M6,-250 h28 v26 h-28Z', PAPER, 4)
    if kind == 'overall':
        after = (
            stroke(f'M0,-380 V{hem + 16}', width=4)
            + stroke(f'M{-70 * wide:.0f},-238 Q0,-218 {70 * wide:.0f},-238', INK, 20)
            + stroke(f'M{-70 * wide:.0f},-238 Q0,-218 {70 * wide:.0f},-238', trim, 10)
        )
        after += solid('M18,-340 H58 V-306 Q38,-296 18,-306Z', colour, 4, (5, 4), 2) + flat(
            'M-50,-334 h26 v14 h-26Z', trim, 4
        )
    if kind == 'waist':
        after = solid(
            f'M-56,-398 L-30,-398 L0,-300 L30,-398 L56,-398 Q{78 * wide:.0f},-300 {80 * wide:.0f},{hem - 6} L22,{hem + 26} L4,{hem + 8} L-14,{hem + 26} L{-80 * wide:.0f},{hem - 6} Q{-78 * wide:.0f},-300 -56,-398Z',
            colour,
            shade=(14, 6),
        ) + stroke(f'M2,-298 V{hem + 8}', width=4)
        after += dots([(-14, y) for y in (-280, -252, -224)], LAMP, 5)
    if kind == 'vest':
        after = ''.join(
            solid(
                f'M{a:.0f},-392 Q{(a + b) / 2:.0f},-404 {b:.0f},-392 L{b * 1.16:.0f},-226 Q{(a + b) / 2 * 1.16:.0f},-212 {a * 1.16:.0f},-226Z',
                colour,
                shade=(7, 5),
            )
            for a, b in ((-62 * wide, -30 * wide), (-30 * wide, -2), (2, 30 * wide), (30 * wide, 62 * wide))
        )
        after += ''.join(
            stroke(f'M{-72 * wide:.0f},{y} Q0,{y + 18} {72 * wide:.0f},{y}', INK, 15)
            + stroke(f'M{-72 * wide:.0f},{y} Q0,{y + 18} {72 * wide:.0f},{y}', PAPER, 6)
            + flat(f'M-10,{y} h20 v18 h-20Z', LAMP, 4)
            for y in (-336, -268)
        )
    if kind == 'poncho':
        return solid(
            'M-50,-398 H50 L132,-236 L0,-172 L-132,-236Z',
            colour,
            shade=(20, 8),
            over=''.join(
                stroke(f'M-140,{y} L0,{y + 66} L140,{y}', trim, w) for y, w in ((-262, 10), (-284, 4), (-330, 6))
            ),
        )
    return solid(torso(wide, hem), trim if kind in TWO_COLOURS else colour, shade=(20, 8), over=over) + after


def neck(kind, colour):
    if kind == 'scarf':
        return (
            solid('M20,-384 L48,-296 L84,-306 L54,-392Z', colour, shade=(8, 3))
            + stroke('M52,-310 L76,-317', PAPER, 5)
            + solid(
                'M-62,-410 Q0,-382 62,-410 Q78,-390 62,-370 Q0,-340 -62,-370 Q-78,-390 -62,-410Z', colour, shade=(8, 9)
            )
        )
    if kind == 'roll':
        return solid(
            'M-52,-412 Q0,-388 52,-412 Q60,-392 52,-374 Q0,-350 -52,-374 Q-60,-392 -52,-412Z', colour, shade=(8, 6)
        )
    if kind == 'collar':
        return solid('M-50,-404 L0,-378 L-30,-344 L-64,-380Z', colour, shade=(4, 4), rim=3) + solid(
            'M50,-404 L0,-378 L30,-344 L64,-380Z', colour, shade=(4, 4), rim=3
        )
    if kind == 'bow':
        return solid(
            'M0,-378 L-44,-400 Q-54,-376 -44,-350Z M0,-378 L44,-400 Q54,-376 44,-350Z', colour, shade=(5, 5)
        ) + solid(circle(0, -376, 12), colour, shade=(4, 4), rim=3)
    if kind == 'kerchief':
        return solid(
            'M-58,-404 Q0,-378 58,-404 Q64,-380 10,-352 L0,-316 L-10,-352 Q-64,-380 -58,-404Z', colour, shade=(8, 8)
        ) + dots([(-30, -380), (0, -366), (30, -380), (0, -340)], PAPER, 4)
    return ''


def legs(colour, boots, wide, hip):
    w = 58 * wide
    out = solid(
        f'M{-w:.0f},{hip} H{w:.0f} L{w - 4:.0f},-50 H10 L0,-140 L-10,-50 H{4 - w:.0f}Z', colour, shade=(8, 2), rim=3
    )
    for side in (-1, 1):
        x = lambda v: f'{side * v:.0f}'
        boot = f'M{x(6)},-78 H{x(w + 2)} V-40 Q{x(w + 30)},-34 {x(w + 32)},0 H{x(6)}Z'
        out += solid(boot, boots, shade=(10, 8)) + stroke(f'M{x(6)},-12 H{x(w + 30)}', width=4)
    return out


# --- faces ---------------------------------------------------------------------------------------------------------

MOODS = {  # left eye, right eye, brows (inner end raised by), mouth
    'plain': ('dot', 'dot', 0, 'M-14,-444 q22,14 42,-3'),
    'glad': ('arc', 'arc', -3, 'open'),
    'fierce': ('dot', 'dot', -12, 'open'),
    'sad': ('dot', 'dot', 10, 'M-14,-438 q20,-14 40,0'),
    'wink': ('dot', 'arc', 0, 'M-14,-446 q24,18 44,-6'),
    'angry': ('dot', 'dot', -12, 'M-16,-440 q22,-8 44,2'),
    'amazed': ('wide', 'wide', 7, 'round'),
}
GAPS = dict(  # mouths that even a beard lets through
    round='M-3,-434 a11,13 0 1 1 22,0 a11,13 0 1 1 -22,0Z',
    ajar='M-10,-446 Q8,-442 27,-448 Q25,-424 8,-424 Q-8,-425 -10,-446Z',
    pout='M-9,-430 Q-6,-449 8,-448 Q23,-449 25,-429 Q8,-423 -9,-430Z',
)
FACE = 'M-94,-520 C-94,-632 94,-632 94,-520 C94,-440 54,-400 0,-400 C-54,-400 -94,-440 -94,-520Z'
SQUARE = 'M-94,-530 C-94,-632 94,-632 94,-530 L92,-450 C88,-412 44,-400 0,-400 C-44,-400 -88,-412 -92,-450Z'


MARKS = """
    freckles blush lash scar old earring patch specs halfspecs hook broadnose
    stubble thin goatee mutton walrus full
""".split()  # what `marks` may hold


def beard(marks, colour):
    out = ''
    if 'full' in marks:
        out += solid(
            'M-96,-500 Q-84,-470 -58,-470 Q0,-486 62,-470 Q86,-470 96,-500 Q104,-388 50,-366 Q6,-346 -44,-366 Q-104,-388 -96,-500Z',
            colour,
            shade=(16, 10),
        )
    if 'mutton' in marks:
        out += solid(
            'M-96,-510 Q-78,-480 -58,-452 Q-44,-424 -52,-408 Q-92,-410 -98,-450Z', colour, shade=(5, 5)
        ) + solid('M96,-510 Q84,-480 72,-452 Q58,-424 62,-408 Q92,-410 98,-450Z', colour, shade=(5, 5))
    if 'goatee' in marks:
        out += solid('M-12,-424 Q10,-434 32,-424 Q34,-392 10,-376 Q-14,-392 -12,-424Z', colour, shade=(6, 6), rim=3)
    if {'walrus', 'full'} & marks:
        out += solid(
            'M8,-470 Q40,-486 58,-452 Q62,-438 48,-432 Q22,-434 8,-450 Q-8,-434 -32,-432 Q-48,-438 -42,-452 Q-24,-486 8,-470Z',
            colour,
            5,
            (7, 5),
            3,
        )
    if {'thin', 'goatee'} & marks:
        out += fill(
            'M9,-460 Q34,-474 54,-452 Q30,-454 9,-454 Q-12,-454 -36,-452 Q-16,-474 9,-460Z', mix(colour, INK, 0.5)
        )
    if 'stubble' in marks:
        out += dots([(x, y) for y in (-424, -434) for x in range(-40 + y % 20, 56, 16)], INK, 2)
    return out


def one_eye(kind, x):
    if kind == 'dot':
        return f'<ellipse cx="{x}" cy="-496" rx="7" ry="10" fill="{INK}"/>'
    if kind == 'wide':
        return flat(circle(x, -497, 14), PAPER, 4) + fill(circle(x + 1, -497, 6), INK)
    return stroke(f'M{x - 11},-496 q11,8 22,0' if kind == 'shut' else f'M{x - 11},-492 q11,-14 22,0')


def gap(mouth):
    return solid(GAPS[mouth], mix(CORAL, INK, 0.6), 4, None, 0, fill(circle(8, -416, 16), CORAL))


def face(mood, marks, skin, hair):
    """The mood is one of MOODS, by its name or written out."""
    left, right, tilt, mouth = MOODS.get(mood, mood)
    out = ''
    if 'blush' in marks:
        out += f'<g opacity=".4">{dots([(-54, -464), (70, -464)], CORAL, 14)}</g>'
    if 'freckles' in marks:
        out += dots(
            [(-46, -474), (-58, -468), (-38, -464), (52, -474), (64, -468), (44, -464)], mix(skin, CORAL, 0.6), 3.4
        )
    if 'scar' in marks:
        out += stroke('M58,-530 L70,-468 M56,-488 l16,-4 M60,-474 l14,-4', mix(skin, CORAL, 0.6), 4)
    for x, eye in ((-28, left), (44, right)):
        out += one_eye(eye, x)
        if 'lash' in marks and eye != 'wide':
            side = -1 if x < 0 else 1
            out += stroke(f'M{x + 6 * side},-500 l{8 * side},-1', width=4)
    out += stroke(
        f'M-44,{-525 + tilt // 2} Q-30,-532 -14,{-526 - tilt} M60,{-525 + tilt // 2} Q46,-532 30,{-526 - tilt}',
        mix(hair, INK, 0.5),
        7,
    )
    if 'old' in marks:
        out += stroke('M-62,-486 l-8,-3 M-62,-478 l-8,3 M78,-486 l6,-3 M78,-478 l6,3', width=3)
    nose = 'M12,-496 q20,20 -2,24'
    if 'hook' in marks:
        nose = 'M12,-504 Q34,-482 26,-468 Q16,-462 6,-470'
    if 'broadnose' in marks:
        nose = 'M-4,-478 Q-10,-464 4,-466 Q10,-460 18,-466 Q32,-464 26,-478'
    hidden = {'full', 'walrus'} & marks
    if not hidden and mouth not in GAPS:
        out += (
            solid(
                'M-18,-452 Q8,-440 36,-454 Q32,-418 8,-418 Q-14,-420 -18,-452Z',
                PAPER,
                shade=None,
                over=fill('M-20,-432 Q8,-440 40,-432 V-410 H-20Z', CORAL),
            )
            if mouth == 'open'
            else stroke(mouth)
        )
    out += beard(marks, hair)
    if mouth in GAPS:
        out += f'<g transform="translate(0 {12 if hidden else 0})">{gap(mouth)}</g>'
    out += stroke(nose)
    lens = lambda d: f'<path d="{d}" fill="{PAPER}" fill-opacity=".45" stroke="{INK}" stroke-width="4"/>'
    if 'halfspecs' in marks:
        out += ''.join(lens(f'M{x - 22},-488 h44 q0,26 -22,26 q-22,0 -22,-26Z') for x in (-28, 44)) + stroke(
            'M-6,-486 q14,-8 28,0', width=4
        )
    if 'specs' in marks:
        out = (
            ''.join(lens(circle(x, -496, 25)) for x in (-28, 44))
            + stroke('M-3,-498 q11,-7 22,0 M-53,-498 L-90,-504 M69,-498 L90,-504', width=4)
            + out
        )
    if 'patch' in marks:
        out += stroke('M-92,-548 L92,-470', width=5) + flat(
            'M-50,-516 Q-28,-524 -6,-506 Q-6,-474 -28,-472 Q-50,-478 -50,-516Z', INKS['ink']
        )
    return out


def head(p, mood='plain', view='front'):
    """Seen from the front, from behind, or turned to the left."""
    skin, marks, hair = p['skin'], p['marks'], p['haircolour']
    shape = SQUARE if {'full', 'walrus', 'hook', 'broadnose', 'mutton'} & marks else FACE
    out = solid(circle(-92, -488, 17), skin, shade=None, rim=3) + solid(
        circle(92, -488, 17), mix(skin, INK, 0.2), shade=None, rim=0
    )
    hat_ = hat(p['hat'], p['hatcolour'], p['trim'])
    if view == 'back':
        covered = p['hatcolour'] if p['hat'] in ('hood', 'shawl') else skin if p['hair'] == 'bald' else hair
        crown = (
            hair_front(p['hair'], hair, p['hat'] not in OPEN_HATS)
            + fill('M-88,-520 C-86,-606 86,-606 88,-520 V-470 H-88Z', hair)
            if covered == hair
            else ''
        )
        return out + solid(shape, covered, shade=(16, 8)) + crown + hat_
    if view == 'left':
        back = (
            solid('M0,-622 Q112,-620 102,-500 Q98,-440 66,-424 Q30,-470 40,-540Z', hair, shade=(10, 8))
            if p['hair'] != 'bald'
            else ''
        )
        turned = f'<g transform="translate(-36 0) scale(.92 1)">{face(mood, marks, skin, hair)}</g>'
        return (
            solid(shape, skin, shade=(16, 8))
            + back
            + turned
            + f'<g transform="translate(-10 0)">{hair_front(p["hair"], hair, p["hat"] not in OPEN_HATS)}</g>'
            + hat_
        )
    out += solid(shape, skin, shade=(16, 8))
    if 'earring' in marks:
        out += f'<path d="{circle(-96, -462, 9)}" fill="none" stroke="{INK}" stroke-width="9"/><path d="{circle(-96, -462, 9)}" fill="none" stroke="{LAMP}" stroke-width="4"/>'
    return out + face(mood, marks, skin, hair) + hair_front(p['hair'], hair, p['hat'] not in OPEN_HATS) + hat_


# --- tools and arms ------------------------------------------------------------------------------------------------

HANG, UP, STAFF, HOLD, DOWN = (164, -404), (150, -462), (146, -290), (76, -258), (124, -222)
BENDS = {HANG: (100, -336), UP: (128, -340), STAFF: (116, -336), HOLD: (136, -296), DOWN: (126, -306)}
WOOD, BRONZE = '#D9B072', mix(LAMP, CORAL, 0.25)


def pole(top, colour=WOOD):
    return solid(f'M134,-4 L140,{top} H156 L150,-4Z', colour, shade=(6, 0))


def handle(x, y, half, rise, width=5):
    return stroke(
        f'M{x - half},{y} Q{x - half},{y - rise} {x},{y - rise} Q{x + half},{y - rise} {x + half},{y}', width=width
    )


def card(angle, colour, mark):
    return (
        f'<g transform="translate(44 -236) rotate({angle})">'
        + solid('M-24,-104 H24 V-18 H-24Z', PAPER, 4, (5, 4), 0)
        + fill(mark, colour)
        + '</g>'
    )


FLAME = 'M0,-82 q22,30 0,46 q-22,-16 0,-46Z'
TOOLS = {  # where the right hand is, and what it holds
    'none': (DOWN, ''),
    'lantern': (
        HANG,
        stroke('M136,-346 q32,-96 64,0', width=6)
        + solid('M134,-342 h68 l8,84 h-84Z', LAMP, shade=(9, 0))
        + fill('M168,-324 q24,36 0,54 q-24,-18 0,-54Z', PAPER)
        + flat('M124,-342 l20,-26 h48 l20,26Z', INK)
        + solid('M120,-260 h96 v16 h-96Z', CORAL, shade=None, rim=3),
    ),
    'fish': (
        HANG,
        stroke('M164,-404 V-360', width=4)
        + solid(
            'M164,-366 Q206,-320 182,-250 L206,-214 H126 L148,-250 Q124,-320 164,-366Z',
            SEA,
            over=stroke('M130,-310 q34,20 70,0 M130,-286 q34,20 70,0', PAPER, 4),
        )
        + dots([(158, -336)], PAPER, 6),
    ),
    'bell': (
        HANG,
        handle(166, -368, 12, 34, 9)
        + flat(circle(168, -268, 13), INK)
        + solid(
            'M118,-276 Q132,-290 134,-324 Q138,-372 168,-372 Q198,-372 202,-324 Q204,-290 218,-276Z',
            LAMP,
            shade=(14, 5),
        )
        + stroke('M130,-304 H206', width=4),
    ),
    'basket': (
        HANG,
        handle(164, -330, 44, 78, 12)
        + solid(circle(140, -334, 16), CORAL)
        + solid(circle(172, -338, 18), LAMP)
        + solid(circle(196, -330, 14), MOSS)
        + solid(
            'M108,-334 H220 L208,-264 H120Z',
            WOOD,
            shade=(12, 6),
            over=stroke('M100,-314 H230 M100,-294 H230', INKS['brown'], 4)
            + stroke('M132,-340 V-250 M152,-340 V-250 M172,-340 V-250 M192,-340 V-250', INKS['brown'], 3),
        ),
    ),
    'spyglass': (
        UP,
        solid('M134,-470 L150,-540 L182,-532 L166,-462Z', LAMP)
        + solid('M148,-534 L164,-606 L206,-596 L188,-524Z', INKS['ink'], shade=(6, 0))
        + stroke('M160,-600 L210,-588', LAMP, 10),
    ),
    'flag': (
        UP,
        stroke('M150,-430 V-676', INK, 12)
        + solid(
            'M156,-672 Q200,-690 232,-666 Q256,-650 284,-662 V-582 Q256,-570 232,-586 Q200,-610 156,-592Z',
            BLUE,
            shade=(10, 9),
            over=stroke('M150,-632 Q200,-650 232,-626 Q256,-610 290,-622', PAPER, 20),
        ),
    ),
    'wrench': (
        UP,
        solid(
            'M138,-440 L150,-560 Q120,-590 146,-624 L152,-594 L176,-590 L186,-618 Q212,-580 176,-556 L164,-438Z',
            FOG,
            shade=(8, 4),
        ),
    ),
    'hammer': (
        UP,
        solid('M140,-430 L150,-570 H168 L162,-430Z', WOOD, shade=(6, 0))
        + solid('M112,-606 L186,-614 L214,-590 L210,-568 L114,-562Z', INKS['slate'], shade=(8, 10)),
    ),
    'brush': (
        UP,
        solid('M142,-430 L148,-560 H164 L160,-430Z', WOOD, shade=(6, 0))
        + flat('M138,-582 h36 v24 h-36Z', FOG, 4)
        + solid('M136,-580 Q128,-620 158,-660 Q186,-626 176,-580Z', CORAL, shade=(8, 6))
        + fill('M178,-560 q10,18 0,26 q-10,-8 0,-26Z', CORAL),
    ),
    'gull': (
        UP,
        stroke('M146,-470 V-494 M162,-470 V-494', CORAL, 6)
        + solid(
            'M110,-560 Q102,-600 136,-602 Q160,-600 162,-560 Q210,-560 252,-520 Q190,-488 150,-490 Q112,-500 110,-560Z',
            PAPER,
            shade=(10, 8),
        )
        + solid('M154,-552 Q210,-560 264,-522 Q206,-510 170,-518 Q150,-530 154,-552Z', FOG, shade=(6, 5))
        + flat('M112,-582 L84,-572 L112,-562Z', LAMP, 4)
        + dots([(128, -580)], INK, 5),
    ),
    'kite': (
        UP,
        stroke('M150,-462 Q196,-520 214,-570', width=3)
        + solid(
            'M214,-690 L258,-636 L214,-560 L170,-636Z',
            CORAL,
            shade=(8, 6),
            over=fill('M214,-690 L258,-636 H214Z M214,-560 L170,-636 H214Z', LAMP),
        )
        + stroke('M214,-560 q-20,16 0,30 t0,30', BLUE, 6),
    ),
    'oar': (
        STAFF,
        pole(-520)
        + solid(
            'M148,-700 Q184,-690 176,-590 Q172,-530 154,-506 H140 Q122,-530 120,-590 Q114,-690 148,-700Z',
            CORAL,
            shade=(10, 5),
            over=stroke('M100,-640 H200', PAPER, 18),
        ),
    ),
    'hook': (
        STAFF,
        pole(-580)
        + solid('M138,-576 V-640 L150,-676 L160,-640 Q196,-632 200,-596 Q180,-610 160,-608 V-576Z', FOG, shade=(6, 5)),
    ),
    'broom': (
        STAFF,
        pole(-540)
        + solid(
            'M122,-540 H174 L196,-650 H102Z',
            LAMP,
            shade=(12, 0),
            over=stroke('M124,-660 L134,-540 M148,-660 V-540 M174,-660 L162,-540', INKS['brown'], 4),
        )
        + stroke('M120,-556 H178', CORAL, 10),
    ),
    'staff': (
        STAFF,
        stroke('M142,-6 L146,-600 Q148,-668 190,-662 Q224,-650 206,-616', INK, 24)
        + stroke('M142,-6 L146,-600 Q148,-668 190,-662 Q224,-650 206,-616', WOOD, 13),
    ),
    'net': (
        STAFF,
        pole(-520)
        + f'<ellipse cx="150" cy="-590" rx="58" ry="72" fill="{PAPER}" fill-opacity=".35" stroke="{INK}" stroke-width="16"/><ellipse cx="150" cy="-590" rx="58" ry="72" fill="none" stroke="{CORAL}" stroke-width="7"/>'
        + stroke(
            'M106,-630 L172,-524 M98,-596 L150,-516 M126,-652 L198,-540 M154,-660 L206,-580 M194,-630 L128,-524 M202,-596 L150,-516 M174,-652 L102,-540 M146,-660 L94,-580',
            width=2,
        ),
    ),
    'shovel': (
        STAFF,
        pole(-530)
        + solid('M112,-530 H184 V-606 Q180,-650 148,-664 Q116,-650 112,-606Z', INKS['slate'], shade=(10, 8))
        + stroke('M148,-540 V-600', width=4),
    ),
    'anchor': (
        STAFF,
        f'<path d="{circle(146, -318, 17)}" fill="none" stroke="{INK}" stroke-width="16"/><path d="{circle(146, -318, 17)}" fill="none" stroke="{FOG}" stroke-width="7"/>'
        + solid(
            'M138,-300 H156 V-50 Q192,-58 196,-96 L182,-90 L204,-130 L226,-92 L212,-94 Q206,-24 147,-10 Q88,-24 82,-94 L68,-92 L90,-130 L112,-90 L98,-96 Q102,-58 138,-50Z',
            FOG,
            shade=(7, 6),
        )
        + solid('M112,-276 h70 v15 h-70Z', WOOD, shade=None),
    ),
    'umbrella': (
        STAFF,
        stroke('M146,-6 V-286 Q146,-322 122,-318', INK, 16)
        + stroke('M146,-270 V-286 Q146,-322 122,-318', WOOD, 7)
        + solid('M134,-262 H160 L178,-120 L148,-44 L118,-120Z', CORAL, shade=(9, 4))
        + stroke('M147,-258 V-60', width=3),
    ),
    'book': (
        HOLD,
        solid('M-24,-322 L84,-314 L76,-204 L-32,-212Z', CORAL, shade=(8, 6))
        + stroke('M-4,-292 L62,-287 M-6,-274 L40,-270', PAPER, 7),
    ),
    'mug': (
        HOLD,
        stroke('M56,-300 q44,6 4,44', INK, 18)
        + stroke('M56,-300 q44,6 4,44', PAPER, 8)
        + solid('M-6,-316 H62 V-242 Q28,-230 -6,-242Z', PAPER, shade=(10, 4), over=stroke('M-10,-272 H70', BLUE, 10))
        + stroke('M14,-330 q-8,-12 2,-22 M40,-330 q-8,-12 2,-22', PAPER, 5),
    ),
    'map': (
        HOLD,
        solid(
            'M-60,-318 Q10,-340 86,-318 L80,-212 Q10,-232 -54,-212Z',
            INKS['wheat'],
            shade=(8, 6),
            over=fill('M-70,-290 Q-10,-310 0,-270 Q-20,-230 -60,-240Z', SEA, 0.6)
            + stroke('M10,-250 Q30,-290 56,-280', CORAL, 5),
        )
        + stroke('M50,-304 l12,12 M62,-304 l-12,12', CORAL, 5),
    ),
    'cards': (HOLD, card(-34, CORAL, FLAME) + card(-8, BLUE, FLAME) + card(18, SEA, FLAME)),
    'cake': (
        HOLD,
        solid('M-14,-290 Q-10,-340 34,-340 Q78,-340 82,-290Z', CORAL, shade=(10, 4))
        + solid(
            'M-10,-292 H78 L68,-244 H0Z',
            PAPER,
            shade=(9, 4),
            over=stroke('M12,-300 l6,60 M34,-300 V-240 M56,-300 l-6,60', FOG, 5),
        )
        + solid(circle(34, -348, 11), LAMP, 4),
    ),
    'bottle': (
        HOLD,
        solid(
            'M-46,-296 Q-46,-314 -28,-314 H48 L62,-296 H86 V-270 H62 L48,-252 H-28 Q-46,-252 -46,-270Z',
            mix(FOG, PAPER, 0.4),
            shade=(6, 6),
            over=fill('M-50,-270 H50 V-250 H-50Z', SEA)
            + fill('M-24,-274 H20 L12,-262 H-18Z', CORAL)
            + fill('M-2,-304 L14,-278 H-2Z M-6,-300 L-18,-278 H-6Z', PAPER)
            + stroke('M-4,-306 V-274', width=3),
        )
        + solid('M84,-300 h16 v34 h-16Z', WOOD, 4, None, 2),
    ),
    'crab': (
        HOLD,
        stroke('M-20,-250 l-24,16 M-26,-266 l-30,2 M74,-250 l20,14 M-10,-290 l-22,-26 M60,-290 l22,-26', INK, 13)
        + stroke('M-20,-250 l-24,16 M-26,-266 l-30,2 M-10,-290 l-22,-26 M60,-290 l22,-26', CORAL, 5)
        + solid(
            'M-34,-268 Q-26,-300 24,-302 Q76,-300 82,-268 Q66,-238 24,-236 Q-18,-238 -34,-268Z', CORAL, shade=(9, 7)
        )
        + ''.join(
            solid(
                f'M{x},-316 q{-a},-4 {-a},-30 l{a},10 l{a * .6:.0f},-14 q{a * .6:.0f},28 {-a * .6:.0f},34Z',
                CORAL,
                4,
                None,
                2,
            )
            for x, a in ((-34, 20), (88, 20))
        )
        + dots([(12, -284), (38, -284)], INK, 5),
    ),
    'bucket': (
        DOWN,
        handle(126, -176, 36, 52, 5)
        + solid('M88,-180 H164 L154,-104 H98Z', INKS['slate'], shade=(10, 0), over=stroke('M80,-140 H170', PAPER, 6))
        + solid('M106,-182 q-4,-26 16,-32 q-2,16 6,20 q8,-8 20,-4 q2,10 -4,16Z', SEA, 4, None, 2),
    ),
    'watering': (
        HANG,
        stroke('M196,-300 L250,-364', INK, 20)
        + stroke('M196,-300 L250,-364', SEA, 9)
        + solid('M236,-386 L276,-356 L262,-344 L230,-370Z', SEA, 4, None, 2)
        + handle(158, -340, 34, 62, 16)
        + handle(158, -340, 34, 62, 6).replace(INK, SEA)
        + solid('M114,-344 H202 L208,-256 H108Z', SEA, shade=(14, 0), over=stroke('M100,-322 H220', PAPER, 6))
        + flower(156, -290, LAMP, 12),
    ),
    'purse': (
        DOWN,
        solid(
            'M104,-196 Q126,-184 148,-196 Q180,-150 166,-118 Q126,-96 86,-118 Q74,-150 104,-196Z', WOOD, shade=(12, 8)
        )
        + stroke('M102,-192 Q126,-180 150,-192', CORAL, 9)
        + flat(circle(126, -142, 14), LAMP, 4),
    ),
    'oilcan': (
        DOWN,
        handle(126, -182, 30, 44, 7)
        + stroke('M156,-150 L204,-216', INK, 16)
        + stroke('M156,-150 L204,-216', FOG, 6)
        + solid('M88,-178 Q126,-200 164,-178 V-106 H88Z', CORAL, shade=(12, 0))
        + stroke('M88,-138 H164', PAPER, 8),
    ),
    'rope': (
        DOWN,
        f'<path d="{circle(128, -176, 46)} {circle(134, -170, 40)}" fill="none" stroke="{INK}" stroke-width="22"/><path d="{circle(128, -176, 46)} {circle(134, -170, 40)}" fill="none" stroke="{WOOD}" stroke-width="11"/>'
        + f'<path d="{circle(128, -176, 46)}" fill="none" stroke="{INKS["brown"]}" stroke-width="3" stroke-dasharray="2 12"/>',
    ),
    'concertina': (
        HOLD,
        solid(
            'M-46,-312 Q-30,-296 -16,-312 Q0,-296 14,-312 Q30,-296 46,-312 V-216 Q30,-232 14,-216 Q0,-232 -16,-216 Q-30,-232 -46,-216Z',
            PAPER,
            shade=None,
            over=stroke('M-30,-320 V-200 M0,-320 V-200 M30,-320 V-200', CORAL, 9),
        )
        + solid('M-46,-322 L-78,-306 V-224 L-46,-206Z M46,-322 L78,-306 V-224 L46,-206Z', INKS['brown'], shade=(6, 5))
        + dots([(-62, -284), (-62, -264), (-62, -244), (62, -284)], LAMP, 4),
    ),
    'cat': (
        HOLD,
        solid(
            'M-64,-270 Q-74,-220 -10,-208 Q70,-204 84,-250 Q80,-300 20,-300 Q-40,-306 -64,-270Z',
            INKS['ginger'],
            shade=(12, 9),
            over=stroke('M20,-310 l6,30 M44,-310 l4,30 M66,-300 l0,30', INKS['brown'], 6),
        )
        + solid(
            'M-66,-318 L-62,-360 L-38,-338 H-8 L16,-360 L20,-318 Q18,-276 -22,-274 Q-62,-276 -66,-318Z',
            INKS['ginger'],
            shade=(8, 6),
        )
        + dots([(-40, -316), (-6, -316)], INK, 5)
        + stroke('M-28,-302 l5,5 l5,-5 M-23,-297 v6', width=3)
        + stroke('M-60,-302 l-16,-4 M-60,-294 l-16,4 M14,-302 l16,-4 M14,-294 l16,4', width=3),
    ),
}


def arm(hand, bend, colour, skin, side=1, thing=''):
    """A sleeve, what the hand holds, and the hand; side -1 is the figure's right."""
    return (
        solid(
            limb((side * 60, -360), (side * bend[0], bend[1]), (side * hand[0], hand[1]), 27, 23), colour, shade=(8, 9)
        )
        + thing
        + solid(circle(side * hand[0], hand[1], 20), skin, shade=(6, 5), rim=3)
    )
