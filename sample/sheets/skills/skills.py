#!/usr/bin/env python3
"""Skills and status effects. Each has ten levels, whose values rise evenly from the first to the last."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[2]))
from dataclasses import dataclass

from tables import write_table

LEVELS = range(1, 11)
ENEMY, ENEMIES, FRIEND, SELF = '敵１体（任意）', '敵全体', '味方１人', '自分'
SPORTS, WITS, VARIETY, PASSIVE = 'スポーツ', 'インテリ', 'バラエティ', 'パッシブ'
BLOW = 'Normalx<value1>Return_Int=Set_NormalDamage'
SPELL = 'Magicx<value1>Return_Int=Set_MagicDamage'

LOOKS = {  # effect and sound, by attribute
    '物理': ('effect_001', 'QAV_SE_146'),
    '氷': ('effect_005', 'QAV_SE_180'),
    '雷': ('effect_006', 'QAV_SE_181'),
    '風': ('effect_007', 'QAV_SE_182'),
    '異常': ('effect_009', 'QAV_SE_183'),
    '変化': ('effect_010', 'QAV_SE_184'),
    '回復': ('effect_008', 'QAV_SE_185'),
    '蘇生': ('effect_013', 'QAV_SE_185'),
    '状態異常回復': ('effect_008', 'QAV_SE_185'),
    '': ('', ''),
}
SMASH, SLASH, DOZE, BARRIER = 'effect_004', 'effect_002', 'effect_011', 'effect_012'
OWN_EFFECTS = {  # by base
    10: SMASH, 20: SMASH, 40: SLASH, 50: BARRIER, 80: BARRIER, 90: BARRIER, 260: DOZE, 550: BARRIER,
}
ONLY_CHEAPER = {80, 260, 300, 550}  # by base: what a higher level does is the same, for less CP


@dataclass
class Skill:
    base: int  # its levels have the ids from base + 1
    attribute: str
    target: str
    ai: str
    behaviour: int
    cp: tuple
    value1: tuple
    operation: str
    value2: float = None
    learnable: bool = True


def sets(what, turns=None):
    return f'<value1>Return_Int=Set_{what}' + (f'/EffectTimes={turns}' if turns else '')


def causes(what):
    return f'Return_Int=Set_{what}'


def passive(base, behaviour, value1, operation):
    return Skill(base, '', SELF, '', behaviour, None, value1, operation)


SKILLS = {
    SPORTS: (
        Skill(0, '物理', ENEMY, '攻撃', 1, (4, 14), (1.2, 2.5), BLOW),
        Skill(20, '物理', ENEMY, '攻撃', 2, (5, 15), (1.8, 3.5), BLOW + '/SelfHpx<value2>x1Return_Int=Set_Hp', 0.1),
        Skill(
            40, '物理', ENEMY, '攻撃', 4, (5, 15), (0.47, 0.93),
            '<value2>Return_Int=AttackTimes/Normalx<value1>Return_Int=Set_NormalDamage', 3,
        ),
        Skill(70, '変化', SELF, '攻撃補助', 7, (3, 5), (1.2, 2), sets('Str_Power', 2)),
        Skill(80, '変化', FRIEND, '身代わり', 8, (6, 2), None, sets('DamageDecrease', 1)),
        Skill(90, '変化', SELF, '防御', 9, (3, 5), (20, 80), sets('DamageDecrease_BadStateGard', 1)),
        Skill(  # the first part takes a barrier away, which doesn't hold the second
            10, '物理', ENEMY, '攻撃', 1, (1, 1), (0.9, 0.9),
            'Normalx1Return_Int=Set_NormalDamage/SelfTotalHpx<value1>Return_Int=Set_NormalDamage', learnable=False,
        ),
    ),
    WITS: (
        Skill(120, '氷', ENEMY, '攻撃', 10, (4, 14), (1.2, 2.5), SPELL),
        Skill(130, '氷', ENEMIES, '攻撃', 10, (6, 16), (0.8, 1.7), SPELL),
        Skill(140, '雷', ENEMY, '攻撃', 10, (4, 14), (1.2, 2.5), SPELL),
        Skill(160, '風', ENEMY, '攻撃', 10, (4, 14), (1.2, 2.5), SPELL),
        Skill(210, '異常', ENEMY, '異常', 13, (4, 7), None, causes('POISON')),
        Skill(260, '異常', ENEMY, '異常', 13, (8, 4), None, causes('SLEEP')),
    ),
    VARIETY: (
        Skill(280, '回復', FRIEND, '回復', 15, (4, 9), (20, 80), sets('HpRecover')),
        Skill(290, '蘇生', FRIEND, '復活', 16, (10, 12), (20, 100), sets('Revive')),
        Skill(300, '状態異常回復', FRIEND, '異常回復', 17, (7, 3), None, causes('EFFECT_REMOVE_BAD')),
        Skill(350, '変化', FRIEND, '攻撃補助', 14, (4, 8), (0.3, 1.5), sets('Str_Up', 3)),
        Skill(360, '変化', FRIEND, '防御補助', 14, (4, 8), (0.3, 1.5), sets('Vit_Up', 3)),
        Skill(550, '変化', SELF, '防御補助', 14, (12, 5), None, causes('MAHOHANSYA')),
        Skill(  # the first part is for the shield that shows it
            50, '変化', SELF, '防御', 9, (1, 1), (93, 93),
            causes('VIT_UP') + '/' + sets('DamageDecrease_BadStateGard', 4), learnable=False,
        ),
        Skill(430, '変化', SELF, '攻撃補助', 0, (12, 12), (1, 2), causes('CallHelp'), learnable=False),
    ),
    PASSIVE: (
        passive(440, 20, (1.05, 1.5), sets('Str_Power')),
        passive(450, 21, (1.1, 1.6), sets('Critical_Power')),
        passive(460, 22, (1.05, 1.6), sets('Skill_STRINT_Power')),
        passive(500, 24, (1.1, 1.8), sets('Normal_STRINT_Power')),
        passive(510, 25, (0.05, 0.5), sets('Def_Up')),
        passive(520, 26, (5, 50), sets('BadStateGardRate')),
    ),
}

BASES = [skill.base for skills in SKILLS.values() for skill in skills]
for base in BASES:
    if BASES.count(base) > 1:
        sys.exit(f'two skills have the base {base}')

STATUS_EFFECTS = (
    ('毒', (0.03, 0.12), 'Hpx<value1>x1Return_Int=Set_Hp/EffectTimes=3'),
    ('虚無', (5, 20), sets('KAKUSEI_Down', 3)),
    ('睡眠', (0, 0), 'EffectTimes=2'),
    ('目潰し', (10, 50), sets('Accuracy_Down', 3)),
    ('混乱', (0, 0), 'EffectTimes=2'),
    ('呪い', (0, 0), 'EffectTimes=2'),
    ('落胆', (0, 0), sets('RAKUTAN', 3)),
    ('全ダウン', (5, 30), sets('All_Down', 3)),
    ('興奮', (5, 20), sets('KAKUSEI_UP', 3)),
    ('腕力アップ', (0.3, 1.5), sets('Str_Up', 3)),
    ('体力アップ', (0.3, 1.5), sets('Vit_Up', 3)),
    ('賢さアップ', (0.3, 1.5), sets('Int_Up', 3)),
    ('忍耐アップ', (0.3, 1.5), sets('End_Up', 3)),
    ('素早さアップ', (0.3, 1.5), sets('Agi_Up', 3)),
    ('幸運アップ', (0.3, 1.5), sets('Lck_Up', 3)),
    ('全アップ', (5, 30), sets('ALL_Up', 3)),
    ('気絶', (0, 0), 'EffectTimes=2'),
    ('魔法反射', (0, 0), 'EffectTimes=2'),
)


def at_level(span, level):
    """A span that begins with a whole number stays whole."""
    if not span:
        return None
    first, last = span
    value = first + (last - first) * (level - 1) / 9
    return round(value) if isinstance(first, int) else round(value, 2)


def price(kind, s, level):
    """Red, blue and green fragments. A level that changes nothing is free."""
    if level > 1 and s.base in ONLY_CHEAPER and at_level(s.cp, level) == at_level(s.cp, level - 1):
        return [None] * 3
    if kind == PASSIVE:
        return [level] * 3
    return [level + 2 if kind == colour else None for colour in (SPORTS, WITS, VARIETY)]


def skill_row(kind, s, level):
    """Only the first level says what the skill is."""
    key, situation = f'skill_{s.base}', 'どこでも' if kind == PASSIVE else '戦闘中'
    what = [kind, key, key, s.attribute, situation, s.target]
    effect, sound = LOOKS[s.attribute]
    how = [s.ai, int(s.learnable), s.operation, OWN_EFFECTS.get(s.base, effect), sound, s.behaviour]
    if level > 1:
        what, how = [None] * len(what), [None] * len(how)
    values = [at_level(s.value1, level), s.value2, at_level(s.cp, level) or '-']
    return [s.base + level, *what, level, None, *values, *price(kind, s, level), *how]


def status_row(number, kind, values, operation, level):
    kind, type_id, operation = (kind, number + 1, operation) if level == 1 else (None, None, None)
    return [10 * number + level, kind, None, at_level(values, level), level, None, None, type_id, operation]


write_table(
    'skills',
    'id:i,kind,name?>texts/skill_names,description?>texts/skill_infos,attribute,situation,target,level:i,'
    'effect text,value1:f?,value2:f?,CP,red:i?,blue:i?,green:i?,AI,learnable:i?,operation:op?,'
    'effect?>effects/particles.name,sound?>sounds/se/**/#.tune,behaviour:i?',
    [skill_row(kind, skill, level) for kind, skills in SKILLS.items() for skill in skills for level in LEVELS],
)
write_table(
    'status_effects',
    'id:i,kind,description,value1:f,level:i,effect text,value2:f?,type:i?,operation:op?',
    [status_row(number, *effect, level) for number, effect in enumerate(STATUS_EFFECTS) for level in LEVELS],
)
