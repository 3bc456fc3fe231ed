#!/usr/bin/env python3
"""Draws everybody on Ostwick from one figure, and writes the figures of the menu. pack/portraits.py and
pack/cards.py make the apprentices' pictures from it.

A figure stands on (0, 0), is 600 units tall without its hat, and looks at us. Each line of PEOPLE is one person."""
import re
import sys

sys.dont_write_bytecode = True
from wardrobe import *  # noqa: E402

# name      build skin  hair           hat              coat, colour, trim    neck            legs  boots  tool      left   marks
PEOPLE = '''
Runa        mid   2  braid  coral    souwester lamp   long    blue  lamp    scarf    coral  ink   lamp   lantern   hip    freckles blush lash
Osk         broad 4  short  night    cap       blue   pea     ink   lamp    roll     paper  slate coral  spyglass  down   full
Maren       slim  1  long   straw    none      -      apron   moss  paper   collar   paper  brown paper  fish      hip    blush
Tolv        broad 3  crop   night    beanie    coral  stripes paper sea     none     -      ink   sea    wrench    down   walrus broadnose
Isbet       mid   5  afro   night    none      -      yoke    coral paper   none     -      blue  lamp   mug       down   lash earring
Harro       tall  2  short  fog      none      -      bib     blue  paper   kerchief coral  blue  ink    oar       hip    hook stubble
Finka       slim  3  buns   brown    none      -      duffle  lamp  paper   scarf    sea    sea   coral  flag      hip    lash earring
Dagny       mid   1  bun    paper    none      -      poncho  sea   lamp    none     -      ink   brown  book      down   halfspecs old
Ulben       broad 1  bald   ginger   none      -      waist   brown paper   bow      coral  slate ink    bell      hip    mutton blush
Sanna       slim  4  locs   night    band      coral  overall sea   lamp    kerchief lamp   sea   ink    oilcan    down   lash
Pelle       small 2  mop    ginger   none      -      cable   paper fog     none     -      moss  brown  kite      wave   freckles thin
Yrsa        broad 1  twin   straw    bobble    blue   vest    coral lamp    none     -      ink   blue   hook      hip    blush broadnose
Korvin      tall  3  tail   night    bowler    ink    wrap    plum  lamp    scarf    lamp   ink   ink    umbrella  down   goatee hook
Nilla       mid   5  waves  brown    straw     wheat  smock   lamp  paper   collar   paper  coral paper  basket    hip    lash
Brandt      broad 2  short  paper    souwester sea    long    sea   coral   none     -      ink   coral  net       down   full old
Esker       slim  2  quiff  night    none      -      pea     coral paper   roll     ink    ink   lamp   map       hip    specs
Odda        small 1  bob    coral    beret     ink    stripes paper ink     kerchief coral  blue  ink    concertina both  blush lash
Linnet      slim  3  bun    ginger   none      -      wrap    moss  paper   scarf    paper  brown moss   gull      down   freckles
Jorun       tall  4  twin   night    kerchief  coral  bib     coral wheat   none     -      coral ink    broom     hip    lash earring
Tarn        mid   2  long   fog      none      -      poncho  ink   fog     none     -      slate ink    staff     down   old full
Tessun      broad 3  bun    night    none      -      apron   coral wheat   kerchief lamp   ink   brown  purse     hip    lash earring blush
Varlo       slim  1  quiff  ginger   bicorne   plum   waist   plum  paper   bow      lamp   ink   ink    cards     hip    thin hook
Lumfy       broad 2  curls  rose     flowers   coral  smock   rose  paper   collar   paper  paper coral  cake      wave   blush lash
Crodel      broad 4  bald   night    goggles   lamp   apron   slate brown   none     -      ink   ink    hammer    down   full scar
Zinnik      small 2  mop    sea      hood      moss   vest    moss  lamp    none     -      brown brown  bottle    down   freckles stubble
Hedda       tall  1  braid  fog      fur       brown  wrap    blue  paper   none     -      ink   brown  lantern   hip    old
Quill       slim  5  crop   night    none      -      waist   sea   paper   collar   paper  ink   lamp   book      down   specs
Rasmer      mid   3  short  brown    beanie    moss   yoke    fog   ink     none     -      brown moss   rope      down   full
Vilja       small 2  afro   ginger   none      -      overall blue  coral   none     -      blue  coral  brush     hip    specs lash
Anker       broad 5  bald   night    cap       paper  stripes paper blue    none     -      ink   paper  anchor    hip    earring broadnose
Soley       mid   4  waves  night    none      -      smock   coral lamp    scarf    lamp   ink   lamp   bell      wave   lash blush
Gorm        tall  2  long   ginger   none      -      cable   moss  lamp    none     -      ink   brown  oar       down   full
Petra       mid   1  crop   paper    none      -      vest    lamp  ink     roll     blue   blue  blue   hook      hip    scar
Stellan     slim  3  quiff  straw    none      -      long    paper sea     scarf    sea    ink   sea    spyglass  hip    thin
Ione        slim  2  twin   plum     straw     wheat  poncho  coral paper   none     -      moss  brown  bucket    down   specs freckles
Kaspar      broad 1  mop    brown    kerchief  blue   bib     lamp  blue    none     -      lamp  ink    crab      hip    walrus blush
Merle       mid   5  bald   night    wrap      lamp   wrap    sea   lamp    none     -      ink   coral  mug       down   lash earring
Torvi       tall  2  waves  coral    none      -      pea     moss  lamp    scarf    paper  ink   moss   flag      down   hook lash
Bexa        small 4  locs   coral    beret     coral  overall ink   coral   none     -      ink   coral  wrench    hip    specs
Hollis      mid   2  short  straw    bowler    brown  duffle  brown lamp    none     -      moss  ink    cat       both   blush mutton
Nevin       tall  5  short  night    hood      lamp   long    lamp  ink     none     -      ink   ink    lantern   down   goatee
Sigrun      broad 1  bun    straw    none      -      cable   blue  paper   none     -      ink   lamp   anchor    hip    blush scar
Ottilie     mid   1  curls  paper    none      -      smock   plum  paper   collar   paper  ink   plum   umbrella  down   old halfspecs blush
Fenn        slim  3  tail   brown    band      sea    waist   moss  wheat   kerchief coral  brown brown  gull      down   stubble earring
Laska       small 1  bob    night    fur       fog    poncho  lamp  coral   none     -      ink   coral  fish      down   lash earring
Ivo         broad 3  crop   fog      none      -      pea     blue  lamp    roll     coral  slate ink    concertina both  walrus old
Carrow      tall  1  long   night    bicorne   ink    long    coral lamp    bow      paper  ink   ink    map       hip    patch hook
Elspa       mid   4  buns   night    none      -      yoke    lamp  coral   none     -      plum  paper  basket    wave   lash earring
Dunmar      broad 2  bald   brown    none      -      overall moss  lamp    none     -      moss  brown  shovel    hip    full broadnose
Mirka       slim  2  bob    plum     none      -      stripes lamp  ink     scarf    plum   ink   plum   brush     down   specs
Aldous      tall  4  short  paper    bowler    moss   wrap    slate lamp    scarf    coral  ink   ink    book      down   old mutton specs
Wenna       small 2  long   brown    shawl     coral  apron   blue  paper   none     -      brown coral  bucket    down   blush
Jasko       mid   3  mop    night    bobble    lamp   vest    blue  paper   none     -      moss  lamp   rope      hip    freckles goatee
Thora       broad 4  braid  night    none      -      cable   coral paper   none     -      ink   ink    hammer    hip    lash
Pim         small 1  quiff  straw    none      -      bib     moss  paper   bow      blue   moss  paper  bottle    down   thin specs
Rook        tall  5  locs   fog      none      -      duffle  ink   coral   none     -      slate coral  staff     hip    full earring
Selma       mid   3  bald   night    shawl     sea    long    plum  lamp    none     -      ink   lamp   spyglass  down   lash
Ebbe        small 2  curls  straw    beanie    ink    yoke    moss  paper   none     -      ink   straw  crab      wave   blush thin
Corin       slim  4  quiff  coral    goggles   coral  overall fog   ink     kerchief ink    fog   ink    oilcan    hip    stubble
Lunde       broad 1  bob    ginger   straw     straw  bib     sea   coral   none     -      sea   lamp   net       hip    freckles blush
Hask        mid   2  crop   ginger   none      -      pea     slate coral   kerchief coral  ink   brown  cards     down   patch full
Vesper      tall  5  tail   fog      none      -      poncho  plum  lamp    none     -      ink   plum   lantern   down   lash earring
'''


LEFT = dict(
    down=((112, -216), (122, -300)),
    hip=((78, -226), (166, -280)),
    wave=((142, -470), (140, -340)),
    both=((76, -258), (136, -296)),
)


def figure(p, mood='plain', parts=('body', 'arm'), glow=True):
    """A whole person, or only the body or the arm with its tool, so that they can move apart."""
    wide, lift = p['wide'], p['lift']
    sleeve = p['trim'] if p['coat'] in TWO_COLOURS else p['coatcolour']
    hand, thing = TOOLS[p['tool']]
    right = arm(hand, BENDS[hand], sleeve, p['skin'], 1, thing)
    left = arm(*LEFT[p['left']], sleeve, p['skin'], -1)
    both = p['left'] == 'both'
    out = ''
    if 'body' in parts:
        out += f'<g transform="translate(0 {lift})">{hair_behind(p["hair"], p["haircolour"])}</g>'
        out += legs(p['legs'], p['boots'], wide, HEMS[p['coat']] - 20 + lift)
        out += f'<g transform="translate(0 {lift})">{"" if both else left}'
        out += coat(p['coat'], p['coatcolour'], p['trim'], wide) + neck(p['neck'], p['neckcolour'])
        out += head(p, mood) + hair_over(p['hair'], p['haircolour'], p['trim']) + '</g>'
    if 'arm' in parts:
        if p['tool'] == 'lantern' and glow:
            out += fill(circle(168, -300 + lift, 104), LAMP, 0.3)
        out += f'<g transform="translate(0 {lift})">{right}{left if both else ""}</g>'
    return out


# --- Tavenrok ------------------------------------------------------------------------------------------------------


TAVENROK_FACES = dict(  # left eye, right eye, brows, mouth
    sly=('lid', 'open', 'M-66,-304 L-22,-300 M22,-318 Q44,-334 68,-316', 'smirk'),
    glad=('arc', 'arc', 'M-66,-308 Q-44,-324 -24,-312 M22,-312 Q44,-324 66,-308', 'laugh'),
    sad=('lid', 'lid', 'M-68,-298 Q-42,-302 -22,-320 M22,-320 Q42,-302 68,-298', 'frown'),
    wink=('arc', 'open', 'M-66,-300 L-22,-300 M22,-318 Q44,-334 68,-316', 'smirk'),
    angry=('open', 'open', 'M-68,-318 L-18,-294 M18,-294 L68,-318', 'frown'),
    amazed=('wide', 'wide', 'M-66,-316 Q-44,-334 -22,-320 M22,-320 Q44,-334 66,-316', 'round'),
)
BRASS_SHADE = mix(LAMP, CORAL, 0.45)


def tavenrok_eye(kind, x):
    if kind in ('arc', 'shut'):
        return stroke(f'M{x - 20},-268 q20,{-28 if kind == "arc" else 12} 40,0', width=8)
    ball = f'<ellipse cx="{x}" cy="-274" rx="19" ry="23" fill="{PAPER}" stroke="{INK}" stroke-width="5"/>'
    pupil = fill(circle(x, -274, 6) if kind == 'wide' else circle(x + 6, -270, 9), INK)
    lid = solid(f'M{x - 20},-276 Q{x},-312 {x + 20},-276Z', BRASS_SHADE, 5, None, 0)
    return ball + pupil + lid * (kind == 'lid')


def tavenrok_mouth(kind):
    if kind == 'smirk':
        return stroke('M-30,-186 Q20,-164 64,-204', width=7) + flat('M22,-178 l15,-7 l3,15 q-8,6 -15,3Z', PAPER, 4)
    if kind == 'frown':
        return stroke('M-26,-166 Q0,-188 26,-166', width=7)
    hole, tongue = dict(
        laugh=('M-46,-204 Q0,-190 46,-204 Q44,-148 0,-146 Q-44,-148 -46,-204Z', -160),
        ajar=('M-32,-204 H32 Q32,-162 0,-160 Q-32,-162 -32,-204Z', -164),
        round=(circle(0, -176, 19), -158),
    )[kind]
    return solid(hole, INK, 5, None, 0, over=fill(f'M-30,{tongue} Q0,{tongue - 24} 30,{tongue} V-140 H-30Z', CORAL))


def tavenrok_face(left, right, brows, mouth):
    return tavenrok_eye(left, -42) + tavenrok_eye(right, 42) + stroke(brows, width=9) + tavenrok_mouth(mouth)


def tavenrok(mood, face=None):
    """A brass buoy bell with rope arms. He is 'sly' over his cards, or 'glad', and may make another face at that."""

    def rope(d):
        return (
            stroke(d, INK, 26)
            + stroke(d, WOOD, 16)
            + f'<path d="{d}" fill="none" stroke="{INKS["brown"]}" stroke-width="16" stroke-dasharray="3 13" stroke-linecap="butt"/>'
        )

    def glove(x, y):
        return solid(circle(x, y, 25), PAPER, shade=(7, 6)) + stroke(
            f'M{x - 4},{y - 10} v12 M{x + 8},{y - 10} v12', width=4
        )

    brass, deep = LAMP, BRASS_SHADE
    body = 'M-158,-96 Q-132,-124 -130,-220 Q-124,-392 0,-396 Q124,-392 130,-220 Q132,-124 158,-96 Q0,-58 -158,-96Z'
    out = ''
    for side in (-1, 1):
        x = lambda v: side * v
        out += solid(f'M{x(14)},-74 H{x(62)} V-36 Q{x(92)},-32 {x(94)},0 H{x(14)}Z', CORAL, shade=(9, 7)) + stroke(
            f'M{x(14)},-12 H{x(92)}', width=4
        )
    if mood == 'sly':  # one card more than the pack has
        out += rope('M-112,-270 Q-196,-250 -170,-176')
        out += (
            '<g transform="translate(-160 -150) rotate(196)">'
            + solid('M-26,-20 H26 V72 H-26Z', PAPER, 4, (5, 4), 0)
            + fill('M0,0 q24,32 0,50 q-24,-18 0,-50Z', LAMP)
            + '</g>'
            + glove(-166, -166)
        )
    else:
        out += rope('M-112,-280 Q-190,-300 -186,-400') + glove(-186, -410)
    out += stroke('M-30,-394 V-430 Q-30,-452 0,-452 Q30,-452 30,-430 V-394', INK, 26) + stroke(
        'M-30,-394 V-430 Q-30,-452 0,-452 Q30,-452 30,-430 V-394', deep, 15
    )
    out += solid(
        body,
        brass,
        6,
        (30, 8),
        8,
        over=stroke('M-150,-146 Q0,-108 150,-146', deep, 12) + stroke('M-128,-330 Q0,-306 128,-330', deep, 8),
    )
    out += solid(
        'M-166,-114 Q0,-68 166,-114 Q180,-92 164,-74 Q0,-26 -164,-74 Q-180,-92 -166,-114Z',
        CORAL,
        6,
        (10, 10),
        6,
        over=''.join(fill(f'M{x - 20},-130 h40 l{x // 10},110 h-40Z', PAPER) for x in (-110, 0, 110)),
    )
    # a captain's cap, askew
    out += '<g transform="translate(-14 150) rotate(-7 0 -540)">' + hat('cap', BLUE, LAMP) + '</g>'
    out += tavenrok_face(*(face or TAVENROK_FACES[mood]))
    moustache = 'M0,-226 Q34,-250 62,-222 Q82,-206 100,-222 Q98,-182 58,-188 Q22,-190 0,-208 Q-22,-190 -58,-188 Q-98,-182 -100,-222 Q-82,-206 -62,-222 Q-34,-250 0,-226Z'
    out += solid(moustache, PAPER, 5, (6, 6), 3) + solid(circle(0, -240, 17), deep, 5, (5, 5), 4)
    out += rope('M112,-270 Q200,-256 174,-186')
    if mood == 'sly':
        out += ''.join(
            f'<g transform="translate(170 -176) rotate({a})">'
            + solid('M-30,-118 H30 V-26 H-30Z', PAPER, 4, (5, 4), 0)
            + fill('M0,-98 q26,34 0,54 q-26,-20 0,-54Z', c)
            + '</g>'
            for a, c in ((-26, CORAL), (4, BLUE), (34, SEA))
        )
    return out + glove(174, -180)


# --- the pawn on the board: a small figure with a large head --------------------------------------------------------


def pawn(p, view='front', mood='plain', feet=(0, 0), stride=0, arms='down', dip=0):
    """Stands on (0, 0) and fits into 480 units. feet: how high each is lifted; stride: how far apart they are."""
    wide, sleeve = p['wide'], p['trim'] if p['coat'] in TWO_COLOURS else p['coatcolour']
    out = ''
    for side, up in zip((-1, 1), feet):
        x = side * (30 + stride)
        toe = -14 if view == 'left' else 0
        out += stroke(f'M{side * 26},-60 L{x},{-22 - up}', INK, 50) + stroke(
            f'M{side * 26},-60 L{x},{-22 - up}', p['legs'], 32
        )
        out += solid(f'M{x - 24 + toe},{-up} V{-34 - up} H{x + 24} V{-up}Z', p['boots'], shade=(8, 0))
    hands = dict(
        down=((-96, -72), (96, -72)),
        up=((-112, -230), (112, -230)),
        sad=((-70, -50), (70, -50)),
        ready=((-124, -98), (122, -142)),
    )[arms]
    limbs = ''.join(
        stroke(f'M{side * 62 * wide:.0f},-148 L{x},{y}', INK, 50)
        + stroke(f'M{side * 62 * wide:.0f},-148 L{x},{y}', sleeve, 32)
        + solid(circle(x, y, 17), p['skin'], shade=None, rim=0)
        for side, (x, y) in zip((-1, 1), hands)
    )
    tall = 118 / (398 + HEMS[p['coat']])
    body = f'<g transform="translate(0 {-170 + 398 * tall:.0f}) scale(1.02 {tall:.2f})">{coat(p["coat"], p["coatcolour"], p["trim"] if view != "back" else p["coatcolour"], wide)}</g>'
    if view == 'back':
        body = solid(
            f'M{-60 * wide:.0f},-170 H{60 * wide:.0f} L{88 * wide:.0f},-52 H{-88 * wide:.0f}Z',
            p['coatcolour'],
            shade=(18, 6),
        )
    lower = 236 + dip
    behind = f'<g transform="translate(0 {lower})">{hair_behind(p["hair"], p["haircolour"])}</g>'
    front = f'<g transform="translate(0 {lower})">{neck(p["neck"], p["neckcolour"])}{head(p, mood, view)}</g>'
    return out + (
        limbs + body + front + behind * (p['hat'] not in ('hood', 'shawl'))
        if view == 'back'
        else behind + (limbs + body if arms == 'down' else body + limbs) + front
    )


def bolder(drawing, factor):
    """Lines for a picture that is shown small."""
    return re.sub(
        r'stroke-width="([\d.]+)"',
        lambda m: f'stroke-width="{float(m[1]) * factor:g}"' if float(m[1]) < 12 else m[0],
        drawing,
    )


def silhouette(drawing, colour, edge=0):
    """The drawing in one ink, `edge` wider on all sides."""
    drawing = re.sub(r'(fill|stroke)="#\w+"', rf'\1="{colour}"', drawing)
    return re.sub(r'stroke-width="([\d.]+)"', lambda m: f'stroke-width="{float(m[1]) + 2 * edge:g}"', drawing)


def slipped(drawing, left=16, right=18):
    """Somebody whose inks have left their outlines."""
    inks = ((-left, CORAL), (right, BLUE))
    return ''.join(
        f'<g transform="translate({x} 0)" opacity="0.55">{silhouette(drawing, colour)}</g>' for x, colour in inks
    )


def cut_out(drawing, edge):
    """With the margin of paper that scissors leave."""
    return silhouette(drawing, PAPER, edge) + drawing


PAWN_BOX = -248, -477, 496, 496  # what a picture of one shows


def sheet(p):
    """Rows: three steps down, idle; three up, idle; two left, two right; two glad, two sad."""
    steps = dict(feet=(26, 0)), dict(dip=-6), dict(feet=(0, 26))
    left = [pawn(p, 'left', stride=24, feet=(0, 12)), pawn(p, 'left', stride=-12, dip=-6)]
    cells = [pawn(p, **s) for s in steps] + [pawn(p)]
    cells += [pawn(p, 'back', **s) for s in steps] + [pawn(p, dip=7)]
    cells += left + [f'<g transform="scale(-1 1)">{cell}</g>' for cell in left]
    cells += [pawn(p, mood='glad', arms='up'), pawn(p, mood='glad', arms='up', feet=(30, 30), dip=-26)]
    cells += [pawn(p, mood='sad', arms='sad', dip=12), pawn(p, mood='sad', arms='sad', dip=20)]
    view = ' '.join(map(str, PAWN_BOX))
    placed = ''.join(
        f'<svg x="{i % 4 * 480}" y="{i // 4 * 480}" width="480" height="480" viewBox="{view}">{cell}</svg>'
        for i, cell in enumerate(cut_out(bolder(cell, 2.1), 10) for cell in cells)
    )
    return svg(768, 768, placed, (0, 0, 1920, 1920))


BUILDS = dict(slim=(0.9, 0), mid=(1, 0), broad=(1.2, 6), tall=(0.96, -26), small=(0.96, 30))


def person(line, number=0):
    name, build, skin, hair, hc, hat_, htc, coat_, cc, trim, neck_, nc, legs_, boots, tool, left, *marks = line.split()

    def refuse(reason):
        place = open(__file__, encoding='utf-8').read().split(line)[0].count('\n') + 1
        raise SyntaxError(f'{name}: {reason}', (__file__, place, 1, None))

    colours = INKS | {'-': INK}
    words = [(build, BUILDS), (skin, SKINS), (hair, HAIR | {'bald': ''}), (coat_, HEMS), (tool, TOOLS), (left, LEFT)]
    words += [(colour, colours) for colour in (hc, htc, cc, trim, nc, legs_, boots)] + [(mark, MARKS) for mark in marks]
    for word, known in words:
        if word not in known:
            refuse(f'{word} is none of {", ".join(known)}')
    for word, drawing in (hat_, hat(hat_, INK, INK)), (neck_, neck(neck_, INK)):
        if word != 'none' and not drawing:
            refuse(f'nobody wears a {word} there')
    return dict(
        id=number,
        name=name,
        wide=BUILDS[build][0],
        lift=BUILDS[build][1],
        skin=SKINS[skin],
        hair=hair,
        haircolour=colours[hc],
        hat=hat_,
        hatcolour=colours[htc],
        coat=coat_,
        coatcolour=colours[cc],
        trim=colours[trim],
        neck=neck_,
        neckcolour=colours[nc],
        legs=colours[legs_],
        boots=colours[boots],
        tool=tool,
        left=left,
        marks=set(marks),
    )


APPRENTICES = [person(line, number) for number, line in enumerate(PEOPLE.strip().splitlines(), 1)]
MIREL = person(
    'Mirel mid 3 braid ginger garden wheat apron moss wheat kerchief coral brown moss watering hip blush lash'
)
KEEPER = person('Keeper mid 2 braid fog none - cable blue paper kerchief coral ink ink cards hip old lash')


# --- for those who draw them ---------------------------------------------------------------------------------------


def in_oilskins(p):
    """As on the sea watch."""
    return p | dict(
        coat='long',
        coatcolour=LAMP,
        trim=INKS['ink'],
        hat='souwester',
        hatcolour=LAMP,
        neck='scarf',
        neckcolour=CORAL,
        boots=INKS['ink'],
        legs=INKS['ink'],
        tool='lantern',
    )


def at_rest(p):
    """For pictures of the face: hands down, and every head at the same height."""
    return p | dict(tool='none', left='down', lift=0)


def rings(x, y, colours, step):
    return ''.join(fill(circle(x, y, step * (len(colours) - i)), c) for i, c in enumerate(colours))


def menu(out):
    runa = APPRENTICES[0]
    linnet = next(p for p in APPRENTICES if p['name'] == 'Linnet')
    for name, drawing, box in (
        ('runa_body', figure(runa, parts=('body',)), (-160, -700, 320, 710)),
        ('runa_arm', figure(runa, parts=('arm',)), (20, -440, 260, 260)),
        ('mirel', figure(MIREL), (-180, -710, 470, 720)),
        ('tavenrok_sly', tavenrok('sly'), (-230, -560, 520, 570)),
        ('tavenrok_glad', tavenrok('glad'), (-230, -560, 520, 570)),
        ('linnet', figure(linnet, 'sad'), (-230, -710, 470, 720)),
        ('runa_slipped', slipped(figure(runa)), (-180, -710, 470, 720)),
        ('mirel_slipped', slipped(figure(MIREL)), (-180, -710, 470, 720)),
        ('tavenrok_slipped', slipped(tavenrok('sly')), (-250, -560, 560, 570)),
    ):
        write(out, name, svg(box[2], box[3], drawing, box))


if __name__ == '__main__':
    menu(sys.argv[1])
