"""The icons of a battle, 64 x 64: statuses, inclinations, commands. Harmful statuses point down, helpful ones up."""
from gouge import *


def harm(mark, colour=PLUM):
    return flat('M10,4H54L60,10V42L32,62L4,42V10Z', colour, 4) + put(mark, 32, 29)


def boon(mark, colour=SEA):
    return flat('M10,60H54L60,54V22L32,2L4,22V54Z', colour, 4) + put(mark, 32, 37)


def cutout(d):
    return fill(d, PAPER)


def scratch(d, width=5):
    return stroke(d, PAPER, width)


FIST = cutout(round_box(-15, -14, 30, 22, 6) + box(-10, 10, 20, 7))
SHIELD = 'M0,-18L16,-12Q16,10 0,18Q-16,10 -16,-12Z'
BOOK = 'M-2,-9Q-10,-16 -20,-13V11Q-10,8 -2,15ZM2,-9Q10,-16 20,-13V11Q10,8 2,15Z'
STATUSES = dict(
    poison=harm(cutout(drop(-5, 5, 12) + circle(14, -10, 5) + circle(16, 4, 3)) + spots('-10,4 0,4', MOSS, 3), MOSS),
    void=harm(scratch(circle(0, 0, 14)) + scratch('M-16,16L16,-16'), IRON),
    sleep=harm(scratch('M-17,-4h15l-15,17h15') + scratch('M5,-16h12l-12,13h12', 4), BLUE),
    blind=harm(
        cutout('M-21,0Q0,-24 21,0Q0,24 -21,0Z') + fill(circle(0, 0, 7), INK) + stroke('M-15,16L15,-16', CORAL, 6), IRON
    ),
    confusion=harm(curl(1, 1, 18, 1, PAPER, 5)),
    curse=harm(cutout('M-15,16V-3a15,15 0 0 1 30,0V16l-7,-6l-8,7l-8,-7Z') + spots('-6,-3 6,-3', PLUM, 4)),
    dismay=harm(cutout(billow('-18,2 -10,-10 8,-12 18,2!')) + scratch('M-10,8l-2,7M1,8l-2,10M12,8l-2,7', 4), SLATE),
    death=harm(
        cutout(circle(0, -4, 15) + box(-9, 4, 18, 13))
        + spots('-6,-3 6,-3', NIGHT, 4.5)
        + stroke('M-3,12v6M3,12v6', NIGHT, 2),
        NIGHT,
    ),
    weakened=harm(cutout('M-7,-17H7V0H17L0,19L-17,0H-7Z'), CORAL),
    all_down=harm(scratch('M-15,-14L0,-2L15,-14M-15,2L0,14L15,2', 7), CORAL),
    excitement=boon(
        fill('M2,-22Q22,0 13,11Q0,23 -13,11Q-19,0 -8,-9Q-6,-2 -3,-2Q3,-10 2,-22Z', LAMP) + cutout(drop(0, 9, 5))
    ),
    str_up=boon(FIST + stroke('M-7,-14v10M0,-14v10M7,-14v10', SEA, 2.5)),
    vit_up=boon(cutout(SHIELD)),
    int_up=boon(cutout(BOOK)),
    end_up=boon(scratch('M0,-14V16M-9,-8H9M-16,5Q0,28 16,5') + cutout(circle(0, -16, 5))),
    agi_up=boon(cutout('M-17,15Q-14,-12 20,-17Q17,-7 6,-4L14,-3Q9,5 0,6L6,8Q-2,15 -17,15Z')),
    lck_up=boon(cutout(''.join(circle(x, y, 8) for x in (-8, 8) for y in (-9, 7)))),
    all_up=boon(scratch('M-15,14L0,2L15,14M-15,-2L0,-14L15,-2', 7)),
    faint=harm(fill(star(-10, -6, 13, 6, 5) + star(12, -8, 9, 4, 5) + star(5, 11, 11, 5, 5), LAMP)),
    reflection=boon(cutout(oval(0, -1, 14, 18)) + stroke('M-6,0L4,-11M-3,9L7,-2', BLUE, 3), BLUE),
    awakened=boon(fill(star(0, -1, 22, 11, 8), CORAL) + cutout(circle(0, -1, 8)), LAMP),
    barrier=boon(scratch('M-19,14a19,24 0 0 1 38,0Z', 4) + cutout(circle(0, 6, 6)), BLUE),
)

INCLINATIONS = dict(sports=CORAL, intelligence=SEA, variety=LAMP)


def inclination(kind):
    mark = dict(
        sports=FIST + stroke('M-7,-14v10M0,-14v10M7,-14v10', CORAL, 2.5),
        intelligence=cutout(BOOK),
        variety=fill(star(0, 0, 21, 10, 5), INK),
    )[kind]
    return flat(circle(32, 32, 28), INCLINATIONS[kind], 4) + put(mark, 32, 32)


COMMANDS = dict(
    attack=bit(blob('58,4! 58,20 44,38 30,46! 21,37! 40,22'), PAPER)
    + wire('M22,44L10,56', CORAL, 5)
    + wire('M15,33L33,51', LAMP, 4),
    skill=bit(sparkle(27, 35, 27), BLUE) + bit(sparkle(50, 14, 13), LAMP),
    awaken=flat(star(32, 32, 31, 19, 10), CORAL, 4) + flat(circle(32, 32, 14), LAMP, 4),
    flag=wire('M14,58V8', WOOD, 3) + bit('M18,8Q30,2 38,9T58,10V34Q46,40 38,33T18,32Z', PAPER),
    tasks=bit(box(10, 5, 44, 54, 5), PAPER)
    + stroke('M18,20l5,5l7,-10M18,42l5,5l7,-10', MOSS, 4)
    + stroke('M36,22h10M36,44h10', width=4),
    back=wire('M22,22H40a15,15 0 0 1 0,30H24', PAPER, 6) + bit(poly('4,22 26,6 26,38'), PAPER),
)
