#!/usr/bin/env python3
"""The clips of the shop and of the machines' performances; scenes/Vending.py puts them on timelines.

A clip whose fields begin with a name plays on the whole stage, the others on the object that a track is bound to."""
import json
import pathlib
import sys

STALLS = -690, -230, 230, 690
MOUTHS = dict(silver=[0, -280], gold=[0, -320], coral=[0, -390])  # where capsules come out
SLOTS = dict(silver=[0, -158], gold=[0, -98], coral=[156, -326])  # where coins go in
SMALL = 0.27  # a capsule on the tray
APART = 138  # on the tray, whose end is clear of the strip for gamepads
PLACES = [APART * (place - 4.5) for place in range(10)]
clips = {}


def clip(name, fields):
    clips[name] = {'Clip': {'Fields': fields}}


def sized(keys, ease='OutQuad'):
    return {time: [size, size, 1] for time, size in keys.items()} | {'Ease': ease}


def seen(begin, end=None):
    return {0: begin == 0, begin: True} | ({end: False} if end else {})


def wobble(begin, end, swings, angle):
    step = (end - begin) / (swings + 1)
    return {begin: 0} | {round(begin + step * (i + 1), 3): angle * (-1) ** i for i in range(swings)} | {end: 0}


def hidden(*names):
    return {f'{name}/Active': {0: False} for name in names}


def shop():
    for stall, x in enumerate(STALLS):
        clip(f'shop_near_{stall}', {
            'View/Scale': sized({0: 1, 0.6: 1.7}, 'InQuad'),
            'View/AnchoredPosition': {0: [0, 0], 0.6: [-x * 1.4, 0], 'Ease': 'InQuad'},
        })  # fmt: skip
        words = {f'About{other}/Active': {0: other == stall} for other in range(len(STALLS))}
        clip(f'shop_banner_{stall}', words | {f'About{stall}/Text.Color.a': {0: 0, 0.2: 1}})


def machines():
    way = {0: -440, 0.5: 0, 'Ease': 'InOutSine'}
    to_the_middle = {f'{name}/AnchoredPosition.x': way for name in ('Place', 'Ring', 'Pool')}
    for coin, slot in SLOTS.items():
        clip(f'coin_into_{coin}', to_the_middle | {
            'Coin/Image.Sprite': {0: f'capsules/coin_{coin}'},
            'Coin/Active': seen(0.3, 0.9),
            'Coin/AnchoredPosition.x': {0.3: -700, 0.9: slot[0], 'Ease': 'Linear'},
            'Coin/AnchoredPosition.y': {0.3: -300, 0.6: 120, 0.9: slot[1], 'Ease': 'InOutSine'},
            'Coin/Rotation.z': {0.3: 540, 0.9: 0, 'Ease': 'Linear'},
            'Coin/Scale': sized({0.3: 1.5, 0.9: 0.6}, 'InQuad'),
        })  # fmt: skip
    clip('bell_clicks', {
        'Crank/Rotation.z': {0: 0, 0.1: -20, 0.3: -20, 0.4: -40, 0.6: -40, 0.7: -60},
        'Body/Rotation.z': {0: 0, 0.08: 3, 0.3: 0, 0.38: -4, 0.6: 0, 0.68: 5, 0.9: 0},
    })  # fmt: skip
    clip('bell_chokes', {
        'Body/Rotation.z': wobble(0.3, 1.2, 14, 2.5),
        'Body/Scale': {0.3: [1, 1, 1], 1.2: [1.14, 0.88, 1], 1.3: [0.94, 1.08, 1], 1.5: [1, 1, 1]},
        'Crank/Rotation.z': {0.3: -60, 1.2: -780, 'Ease': 'InQuad'},
        'Lamp/AnchoredPosition': {1.2: [0, 0], 1.6: [160, 700]},
        'Burst/Active': seen(1.2),
    })  # fmt: skip
    clip('bell_spits', {
        'Body/Scale': {0: [1, 1, 1], 0.2: [1.1, 0.9, 1], 0.28: [0.95, 1.06, 1], 0.4: [1, 1, 1]},
        'Figure/Image.Sprite': {0: 'capsules/silver', 0.2: 'capsules/silver_open'},
    })  # fmt: skip
    clip('tower_turns', {
        'Dusk/Active': seen(0),
        'Dusk/Image.Color.a': {0: 0, 0.5: 0.85},
        'Crank/Rotation.z': {0: 0, 1.6: -720, 'Ease': 'InOutSine'},
        'Beams/Active': seen(0.4),
        'Beams/Scale.x': {0.4: 0, 0.7: 1, 1: 0.05, 1.2: 1, 1.4: 0.05, 1.6: 1, 'Ease': 'InOutSine'},
    })  # fmt: skip
    clip('tower_bursts', {
        'Beams/Rotation.z': {0: 0, 1.2: -1080, 'Ease': 'InQuad'},
        'Body/Rotation.z': wobble(0.4, 1.2, 12, 1.5),
        'Lamp/Active': seen(0, 1.2),
        'Burst/Active': seen(1.2),
        'Dusk/Image.Color': {1.19: '#131A2CD9', 1.2: '#F5EBD5FF', 1.6: '#F0B02EB0'},
    })  # fmt: skip
    clip('tower_opens', {'Figure/Image.Sprite': {0: 'capsules/gold', 0.2: 'capsules/gold_open'}})
    for name, ink in ('shell_dives', '#2F5C96'), ('shell_blushes', '#E8A08C'):
        clip(name, {
            'Dusk/Active': seen(0),
            'Dusk/Image.Color': {0: '#2F5C9680' if name == 'shell_blushes' else ink + '00', 0.5: ink + '80'},
            'Bubbles/Active': seen(0, 1.5),
            'Bubbles/AnchoredPosition.y': {0: -900, 1.5: 900, 'Ease': 'Linear'},
            'Bubbles/AnchoredPosition.x': wobble(0, 1.5, 4, 30) | {'Ease': 'InOutSine'},
            'Bubbles/Scale': sized({0: 1.2, 1.5: 1.7}),
        })  # fmt: skip


def drops():
    """Capsules leave the machine: ten line up on the tray, a single one comes to the middle."""
    for machine, (x, y) in MOUTHS.items():
        for place in range(10):
            clip(f'{machine}_drops_{place}', {
                'Active': seen(0),
                'AnchoredPosition.x': {0: x, 0.4: PLACES[place], 'Ease': 'Linear'},
                'AnchoredPosition.y': {0: y, 0.15: y + 130, 0.4: -440, 'Ease': 'InOutSine'},
                'Rotation.z': {0: 360 if place > 4 else -360, 0.4: 0},
                'Scale': sized({0: 0.12, 0.4: SMALL}),
            })  # fmt: skip
        clip(f'{machine}_drops_one', {
            'Active': seen(0),
            'AnchoredPosition': {0: [x, y], 0.15: [x, y + 130], 0.4: [0, -440], 'Ease': 'InOutSine'},
            'Rotation.z': {0: 360, 0.4: 0},
            'Scale': sized({0: 0.12, 0.4: SMALL}),
        })  # fmt: skip
    clip('tray_of_one', {'Gleams/AnchoredPosition.x': {0: -APART / 2}})
    clip('tray_of_ten', {'Gleams/AnchoredPosition.x': {0: -5 * APART}})
    dark = {'Night/Active': seen(0), 'Night/Image.Color.a': {0: 0, 0.3: 1}}
    clip('night_falls', dark | {'Scenery/Active': seen(0, 0.3)})


def openings():
    clear = hidden('CommonRays', 'GoldRays', 'RainbowRays', 'Glitter', 'Reward')
    closed = {f'OpenCapsule/{cup}/{field}': {0: rest} for cup in ('TopCup', 'BottomCup')
              for field, rest in (('AnchoredPosition', [0, 0]), ('Rotation.z', 0))}  # fmt: skip

    def rises(name, x, end, swings, *emptied):
        clip(name, clear | closed | hidden(*emptied) | {
            'OpenCapsule/Active': seen(0),
            'OpenCapsule/AnchoredPosition': {0: [x, -440], 0.22: [0, 20]},
            'OpenCapsule/Scale': sized({0: SMALL, 0.22: 1}),
            'OpenCapsule/Rotation.z': wobble(0.25, end, swings, 14) | {'Ease': 'InOutSine'},
            'Shakes/Active': seen(0.25, end),
        })  # fmt: skip

    rises('capsule_rises', 0, 1.25, 4, 'Capsule0', 'Gleams')
    for place in range(10):
        rises(f'capsule_rises_{place}', PLACES[place], 0.55, 2, f'Capsule{place}')
    clip('capsule_parts', {
        'OpenCapsule/TopCup/AnchoredPosition': {0: [0, 0], 0.25: [-190, 330], 0.5: [-420, 900]},
        'OpenCapsule/TopCup/Rotation.z': {0: 0, 0.5: 70},
        'OpenCapsule/BottomCup/AnchoredPosition': {0: [0, 0], 0.25: [40, -220], 0.5: [140, -900]},
        'OpenCapsule/BottomCup/Rotation.z': {0: 0, 0.5: -30},
        'OpenCapsule/Active': seen(0, 0.5),
        'Flash/Active': seen(0, 0.4),
        'Flash/Scale': sized({0: 0.3, 0.25: 1.5, 0.4: 0.8}),
    })  # fmt: skip
    clip('rays_come', {'Active': seen(0)})
    clip('glitter_comes', {'Active': seen(0), 'Scale': sized({0: 0.3, 0.3: 1.1, 0.6: 1, 0.9: 1.12, 1.2: 1})})
    growth = sized({0: 0.3, 0.3: 1}, 'OutBack')
    clip('reward_grows', {'Active': seen(0), 'Scale': growth, 'Rotation.z': {0: -14, 0.3: 2}})
    nearer = sized({0: 1, 0.4: 1.12, 1.3: 1.12, 1.6: 1})
    clip('reward_is_admired', {'Scale': nearer, 'Rotation.z': wobble(0, 1.6, 2, -3)})
    clip('mirel_waters', {
        'Mirel/Active': seen(0, 2.6),
        'Mirel/AnchoredPosition.x': {0: -1300, 0.7: -480, 2.1: -480, 2.6: -1300, 'Ease': 'InOutSine'},
        'Mirel/AnchoredPosition.y': {0: -220, 0.12: -190, 0.24: -220, 0.36: -190, 0.48: -220, 0.6: -190, 0.7: -220},
        'Can/Rotation.z': {0.7: 0, 0.9: -30, 1.7: -30, 1.9: 0},
        'Drops/Active': seen(0.9, 1.7),
        'Drops/AnchoredPosition.y': {0.9: 400, 1.29: 340, 1.3: 400, 1.7: 340, 'Ease': 'Linear'},
        'OpenCapsule/Scale': sized({1: 1, 1.6: 0.88, 1.7: 1.25, 2: 1}),
        'Flash/Active': seen(1.65, 1.85),
        'Flash/Scale': sized({1.65: 0.7, 1.85: 1.1}),
    })  # fmt: skip
    props = 'Night', 'Dusk', 'Beams', 'Bubbles', 'Coin', 'Mirel', 'Shakes', 'Flash', 'OpenCapsule', 'Burst'
    for machine in MOUTHS:
        clip(f'{machine}_rests', clear | hidden(*props, *(f'Capsule{place}' for place in range(10))) | {
            'Scenery/Active': seen(0),
            'Gleams/Active': seen(0),
            'Lamp/Active': seen(0),
            'Lamp/AnchoredPosition': {0: [0, 0]},
            'Body/Scale': sized({0: 1}),
            'Figure/Image.Sprite': {0: f'capsules/{machine}'},
            'Dusk/Image.Color': {0: '#131A2C00'},
        } | {f'{name}/Rotation.z': {0: 0} for name in ('Body', 'Crank', 'Beams')}
          | {f'{name}/AnchoredPosition.x': {0: -440} for name in ('Place', 'Ring', 'Pool')})  # fmt: skip


for family in shop, machines, drops, openings:
    family()
pathlib.Path(sys.argv[1], 'capsule_clips.yaml').write_text(json.dumps(clips, indent=1))
