#!/usr/bin/env python3
"""The scenes of the three capsule machines, with their performances. The clips are in assets/capsules.py.

A performance is the machine's own prelude, the drop of the capsules, and then the same opening for each of them."""
import json
import pathlib
import sys

DIRECTOR = 'QavGachaMachinePlayableDirectorManager'
LIGHTS = 'QavGachaMachineCapsuleLightEffectManager'
FELNIA = 'QavGachaMachinePorrinAnimatorController'
SECTIONS = 'QavGachaMachineTimelineManager'
STAGE = 'Stage'
CAPSULES = [f'Capsule{place}' for place in range(10)]
LUCKY, MIREL = 1, 2  # rows of the machine's table, after the plain performance


class Timeline:
    """Written from beginning to end: what is added happens at `now`, or so much later."""

    def __init__(self):
        self.now, self.tracks, self.signals = 0, {}, []

    def play(self, clip, on=STAGE, after=0, track=None):
        cuts = self.tracks.setdefault(track or on, dict(Name=track or on, Target=on, Cuts=[]))['Cuts']
        cuts.append(dict(Start=round(self.now + after, 3), Clip=clip))

    def call(self, *operations, after=0):
        self.signals += [dict(Time=round(self.now + after, 3), Do=operation) for operation in operations]

    def direct(self, *operations, after=0):
        self.call(*(f'{DIRECTOR}.{operation}' for operation in operations), after=after)

    def sound(self, name, after=0):
        self.direct(f'OnPlaySE({name})', after=after)

    def wait(self, seconds):
        self.now += seconds

    def director(self, active=False):
        signals = sorted(self.signals, key=lambda signal: signal['Time'])
        fields = dict(Tracks=list(self.tracks.values()), Signals=signals, Length=round(self.now, 3))
        return dict(active=active, TimelineDirector=fields)


def pay(t, machine):
    t.play(f'coin_into_{machine}')
    t.sound('QAV_SE_197', after=0.85)
    t.wait(1.1)


def silver_prelude(t, lucky):
    t.play('bell_clicks')
    t.sound('QAV_SE_198')
    t.wait(1)
    if lucky:
        t.play('bell_chokes')
        t.sound('QAV_SE_199', after=0.2)
        t.wait(1.7)
    t.play('bell_spits')
    t.wait(0.25)


def gold_prelude(t, lucky):
    t.play('tower_turns')
    t.sound('QAV_SE_190')
    t.wait(1.7)
    if lucky:
        t.play('tower_bursts')
        t.sound('QAV_SE_199', after=0.2)
        t.wait(1.7)
    t.play('tower_opens')
    t.wait(0.25)


def coral_prelude(t, lucky):
    t.call(f'{FELNIA}.OnShake')
    t.play('shell_dives')
    t.sound('QAV_SE_191', after=0.3)
    t.wait(1.5)
    if lucky:
        t.call(f'{FELNIA}.OnShakeLoop')
        t.play('shell_blushes')
        t.sound('QAV_SE_199', after=0.2)
        t.wait(1.5)


PRELUDES = dict(silver=silver_prelude, gold=gold_prelude, coral=coral_prelude)


def drop(t, machine, turns, landed=f'{LIGHTS}.OnShowCupsuleDownLight'):
    t.play('tray_of_one' if turns == 1 else 'tray_of_ten', track='Tray')
    for place in range(turns):
        t.play(f"{machine}_drops_{'one' if turns == 1 else place}", CAPSULES[place])
        t.call(landed, after=0.4)
        t.wait(0.15)
    t.wait(0.7)
    t.play('night_falls')
    t.wait(0.35)


def open_capsule(t, place, turns):
    t.direct('SetCapsuleColorAndOpenLight(Opening)')
    t.play('capsule_rises' if turns == 1 else f'capsule_rises_{place}')
    t.sound('QAV_SE_189' if turns == 1 else 'QAV_SE_188', after=0.25)
    t.wait(1.45 if turns == 1 else 0.6)
    t.direct('CheckMirel', 'SetupNextReward')
    t.call('Opening.TimelineDirector.Play')
    t.direct('PlayShowRewardSe')
    t.wait(1.7 if turns == 1 else 1.15)
    t.direct('MirelCanPlayNextCupsule', 'ResetGachaModel', 'ShowRewardDone')
    t.call('Opening.TimelineDirector.Stop')
    t.wait(0.05)


def performance(machine, kind, turns):
    t = Timeline()
    pay(t, machine)
    PRELUDES[machine](t, kind == LUCKY)
    drop(t, machine, turns)
    for place in range(turns):
        open_capsule(t, place, turns)
    t.wait(1)
    return t.director()


def opening(t):
    """Its first two tracks are bound anew for each capsule."""
    t.play('rays_come', 'CommonRays')
    t.play('glitter_comes', 'NoGlitter', after=0.2)
    t.play('capsule_parts')
    return t


def reward(t, after=0):
    t.play('reward_grows', 'Reward', after)
    return t


def mirel(calls):
    t = Timeline()
    t.play('mirel_waters')
    t.sound('QAV_SE_191', after=0.8)
    if calls:
        t.direct('MirelChangeCapsuleToGold', after=1.7)
        t.direct('MirelShowCard', 'MirelEnd', after=2.65)
    return t.director()


def admiration():
    t = Timeline()
    t.play('reward_is_admired', 'Reward', after=0.6)
    return t.director()


def reset(machine):
    t = Timeline()
    t.play(f'{machine}_rests')
    if machine == 'coral':
        t.call(f'{FELNIA}.OnIdle')
    return t.director()


def stage(machine):
    kinds = range(3 if machine == 'coral' else 2)
    timelines = dict(Opening=reward(opening(Timeline()), 0.15).director(active=True), Reset=reset(machine))
    for kind in kinds:
        timelines |= {f'One{kind}': performance(machine, kind, 1), f'Ten{kind}': performance(machine, kind, 10)}
    model = dict(use=f'capsule_machine_{machine}')
    root = {
        'use': 'capsule_stage',
        DIRECTOR: dict(One_PerformanceList=[f'One{k}' for k in kinds], Ten_PerformanceList=[f'Ten{k}' for k in kinds]),
        'QavGachaMachineCapsuleColorManager': dict(CapusuleMesh=CAPSULES),
        'children': {
            'Scenery/Place': dict(children=dict(Model=model)),
            'Tray': dict(children={name: dict(use='capsule_model', active=False) for name in CAPSULES}),
            'Timelines': dict(children=timelines),
        },
    }
    if machine == 'coral':
        model['Animator'] = dict(Controller='felnia')
        timelines |= dict(Watering=mirel(True), Admiration=admiration())
        root[FELNIA] = dict(animator='Model')
        root[DIRECTOR] |= dict(MirelIndex=MIREL + 1, MirelDirector='Watering', ShowCardDirector='Admiration')
    else:
        root[DIRECTOR] |= dict(CommonLightModel='Lamp', BrokenLightModel='Burst')
    if machine == 'silver':
        add_sections(root, timelines)
    return {STAGE: root}


def add_sections(root, timelines):
    """The same moves once more, as short timelines for the player that strings sections together."""

    def section(name, write, *arguments):
        t = Timeline()
        write(t, *arguments)
        timelines[name] = t.director()
        return dict(Director=name)

    def turn(t, lucky):
        pay(t, 'silver')
        silver_prelude(t, lucky)

    def out(t, turns):
        t.call(f'{SECTIONS}.SetCapsuleOutClolor')
        drop(t, 'silver', turns, f'{DIRECTOR}.OnPlaySE(QAV_SE_195)')

    def rise(t):
        t.call(f'{SECTIONS}.SetNextCapsuleUpClolor', f'{SECTIONS}.SetNextReward')
        t.play('capsule_rises')
        t.wait(1.3)
        t.call(f'{SECTIONS}.ShowMirel')
        t.wait(0.1)
        opening(t)
        t.tracks = {name: t.tracks[name] for name in ('CommonRays', 'NoGlitter', STAGE)}
        t.call(f'{SECTIONS}.ShowReward', after=0.15)
        t.wait(1.5)
        t.call(f'{SECTIONS}.ResetGachaModel', f'{SECTIONS}.PlayOnLastCardTimeline(Reset)')

    hard_turn = section('HardTurn', turn, True) | dict(Rarity='REWARD_CARD_S', Probability=50)
    firsts = dict(Turn=[section('Turn', turn, False), hard_turn], Out=[section('Out', out, 1)])
    rises = [section('Rise', rise)]
    section('Show', reward)
    timelines['Watering'] = mirel(False)
    special = dict(isUsed=True, Probability=50, TargetRewardType='REWARD_CARD_S', InsertName='Out')
    root[SECTIONS] = dict(
        ClipsOne=[dict(Name=name, Clips=clips) for name, clips in (firsts | dict(Rise=rises)).items()],
        TenReplaceSection=[
            dict(ReplaceName='Out', Section=dict(Name='Out', Clips=[section('OutTen', out, 10)])),
            dict(ReplaceName='Rise', Section=dict(Name='Rise', IsLoop=True, LoopTime=10, Clips=rises)),
        ],
        LucklyClip=special | dict(InsertClip=section('Choke', lambda t: t.play('bell_chokes'))),
        NoSpeciallyClip=special | dict(isSpHappen=True, IsCapuseluShowGoldLight=True),
        ReplaceBindingItemList=[
            dict(
                WantChangeBindDirector='Rise',
                bindingItems=['CommonRays', 'NoGlitter'],
                GlodBindingItems=['GoldRays', 'Glitter'],
            )
        ],
        CardDirectorList=['Show', 'Show'],
        PresentDirectorList=['Show', 'Show'],
        MirelDirector='Watering',
        CardImage='CardView',
        PresentImage='PresentView',
        RisingCapsule='OpenCapsule',
        CapsuleOut10Meshs=CAPSULES,
        CapsuleMaterial=[f'capsules/top_{colour}' for colour in ('red', 'green', 'blue', 'yellow')],
        WhiteMaterials='capsules/bottom_white',
        GoldMaterials='capsules/top_gold',
        GoldWhiteMaterials='capsules/bottom_gold',
        LightModel='Lamp',
        BrokenLightModel='Burst',
    )


for scene, machine in dict(VendingTQM='silver', VendingGTQ='gold', VendingTQY='coral').items():
    pathlib.Path(sys.argv[1], scene + '.yaml').write_text(json.dumps(stage(machine), indent=1))
