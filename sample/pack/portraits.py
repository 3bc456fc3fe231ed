#!/usr/bin/env python3
"""Each apprentice as a pawn, an opponent, a face, four thumbnails and five portraits."""
import pathlib
import sys

SAMPLE = pathlib.Path(__file__).parents[1]
sys.path += [str(SAMPLE), str(SAMPLE / 'pictures')]
from cast import CAST
from gouge import *
from people import PAWN_BOX, at_rest, bolder, cut_out, figure, in_oilskins, pawn, sheet

PORTRAIT_FOLDERS = {1: 1, 2: 2, 3: 4, 4: 3}  # by town
MOODS = dict(N='plain', R='wink', S='plain', U='glad')


def face(p):
    return svg(160, 160, bolder(figure(at_rest(p)), 1.3), (-135, -665, 270, 270))


def opponent(p):
    """The pawn as it stands in a battle, and as large."""
    return svg(576, 576, cut_out(bolder(pawn(p, arms='ready'), 1.3), 8), PAWN_BOX)


def thumbnail(p, rarity):
    """It lies on setup/ground_RARITY."""
    who = at_rest(in_oilskins(p) if rarity == 'S' else p)
    return svg(160, 160, bolder(inside(box(12, 12, 136, 136, 6), put(figure(who, MOODS[rarity]), 79, 322, 0.45)), 1.4))


def busts(p):
    """By the number of the face. 500 is that of the S card."""
    looks = {'000': (p, 'plain'), '001': (p, 'glad'), '002': (p, 'sad'), '500': (in_oilskins(p), 'plain')}
    return {n: svg(900, 1200, figure(at_rest(who), mood), (-240, -760, 480, 640)) for n, (who, mood) in looks.items()}


for apprentice in CAST:
    p, number = WHO[apprentice.name], f'{apprentice.id:03}'
    figures = pathlib.Path(sys.argv[1], 'static/all/character')
    write(figures, f'dot_{number}', sheet(p))
    write(figures, f'dot_face_{number}', face(p))
    write(figures, f'rival_{number}', opponent(p))
    write(figures, f'CharacterU{number}', svg(720, 960, figure(p), (-270, -735, 570, 760)))
    for rarity in MOODS:
        write(figures, f'CardThumbnail{rarity}{number}', thumbnail(p, rarity))
    folder = 3 if apprentice.id == 20 else PORTRAIT_FOLDERS[apprentice.town]
    for face_number, bust in busts(p).items():
        write(sys.argv[1], f'Android/all/minigame/rsc/illust_chara/{folder}/bustup_{number}_{face_number}', bust)
