#!/usr/bin/env python3
"""The apprentices' short names, and what their rarer cards and their frames say. N cards are in card_lines.csv."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[2]))
from cast import CAST, FRAMES
from tables import write_texts

SHOPKEEPERS = 'Tessun', 'Varlo', 'Lumfy', 'Crodel', 'Zinnik'  # the shops ask for them in capitals

HOME = (  # R cards, three for each town
    (
        ('昆布の匂いがすれば、もう家だ。', 'When you smell kelp,\\nyou are home.', '聞到海帶味，就是到家了。'),
        ('うちの町は、屋根まで緑。', 'In our town\\neven the roofs are green.', '我們鎮上連屋頂都是綠的。'),
        ('桟橋の三枚目は踏まないこと。', 'Never step on the third plank.', '棧橋第三塊板千萬別踩。'),
    ),
    (
        ('灰色にも四十の名前がある。', 'We have forty words for grey.', '光是灰色，我們就有四十種叫法。'),
        ('石の屋根は、雨の音がいい。', 'Rain sounds best on slate.', '雨打在石板屋頂上最好聽。'),
        ('静かな入り江。噂は早いけど。', 'A quiet sound,\\nwith quick gossip.', '海灣很靜，閒話傳得倒快。'),
    ),
    (
        ('嵐の次の朝は、浜が光る。', 'After a storm\\nour beach glitters.', '風暴過後，整片海灘都在發亮。'),
        ('琥珀はポケットで温めるもの。', 'Amber keeps warm in a pocket.', '琥珀要放在口袋裡暖著。'),
        ('夕日だけは、どこにも負けない。', 'Nobody beats our sunsets.', '論夕陽，哪裡都比不上我們。'),
    ),
    (
        ('家まで四百段。忘れ物は禁物。', 'Four hundred steps home.\\nForget nothing.', '回家四百級台階，可別忘東西。'),
        ('昼ごはんは隠して食べる町。', 'Where I live, we hide our lunch.', '在我們那裡，午餐得藏著吃。'),
        ('隣の屋根が、うちの庭。', "The neighbour's roof\\nis our garden.", '鄰居的屋頂就是我家院子。'),
    ),
)
WATCH = (  # S cards
    ('今夜の見張りは引き受けた。', 'I will take the watch tonight.', '今晚由我來守。'),
    ('濡れるのは外側だけ。', 'Only the outside gets wet.', '濕的只是外面。'),
    ('最後の一艘が帰るまで。', 'Until the last boat is in.', '守到最後一艘船回來。'),
    ('吹くなら吹け。火は消さない。', 'Let it blow. The lamp stays lit.', '儘管吹吧，燈不會滅。'),
    ('長靴の中まで海だ。', 'The sea has reached my socks.', '連靴子裡都是海了。'),
    ('雷のおかげでよく見える。', 'Lightning helps with the view.', '多虧閃電，看得真清楚。'),
    ('この灯を、誰かが見ている。', 'Somebody out there\\nsees this light.', '海上有人正望著這盞燈。'),
)
DAWN = (  # U cards
    ('ほら、朝だ。本当にあった。', 'Look: morning. It was real.', '看，是早晨。原來真的有。'),
    ('海って、こんな色だったのか。', 'So that is the colour of the sea.', '原來海是這種顏色。'),
    ('五十の夜、元は取れた。', 'Fifty evenings,\\nand worth each one.', '五十個夜晚，都值得了。'),
    ('灯を消そう。今日はいらない。', 'Put out the lamp.\\nNo need today.', '熄燈吧，今天用不著了。'),
    ('ここから家が見える！', 'I can see home from here!', '從這裡看得到我家！'),
    ('まぶしいだけ。泣いてない。', 'It is only the light in my eyes.', '只是太刺眼，我沒哭。'),
    ('みんなを起こしてこよう。', 'Let us wake the others.', '去把大家叫醒吧。'),
    ('さて、朝ごはんにしよう。', 'And now, breakfast.', '好了，吃早餐吧。'),
)
KEEPSAKES = (
    ('浮き輪', 'Lifebuoy', '救生圈'),
    ('舷窓', 'Porthole', '舷窗'),
    ('切手', 'Stamp', '郵票'),
    ('舵輪', 'Wheel', '舵輪'),
    ('ほたて貝', 'Scallop', '扇貝'),
    ('ガラス瓶', 'Bottle', '玻璃瓶'),
    ('花輪', 'Wreath', '花環'),
    ('凧', 'Kite', '風箏'),
    ('ランタン', 'Lantern', '提燈'),
)
EFFECTS = (  # in the order of FRAME_EFFECTS in characters/characters.py
    ('毎ターンHPが10%回復', 'Regain 10% HP each turn', '每回合恢復10%HP'),
    ('装備の効果 +10%', 'Equipment +10%', '裝備效果 +10%'),
    ('CP回復 +1', 'CP recovery +1', 'CP恢復 +1'),
    ('最大CP +3', 'Maximum CP +3', 'CP上限 +3'),
    ('与えるダメージ +10%', 'Damage dealt +10%', '造成的傷害 +10%'),
    ('受けるダメージ -10%', 'Damage taken -10%', '受到的傷害 -10%'),
    ('覚醒ゲージ +20%', 'Awakening gauge +20%', '覺醒值 +20%'),
    ('ダメージ上限が99999に', 'Damage limit 99999', '傷害上限提高至99999'),
    ('能力の上限が999に', 'Stat limit 999', '能力上限提高至999'),
)


def frame_key(p, frame):
    return f'{p.name}_{frame}' + '_WR' * (frame == p.golden_frame)


def in_turn(lines, p):
    return lines[p.id % len(lines)]


write_texts(
    'character_short_names',
    [(p.name, p.ja, p.name, p.zh) for p in CAST]
    + [(p.name.upper(), p.ja, p.name, p.zh) for p in CAST if p.name in SHOPKEEPERS],
)
write_texts(
    'card_lines/rare',
    [
        (f'{p.name}_{rarity}', *in_turn(lines, p))
        for p in CAST
        for rarity, lines in (('R', HOME[p.town - 1]), ('S', WATCH), ('U', DAWN))
    ],
)
write_texts('frame_card_infos', [(frame_key(p, f), *EFFECTS[p.effect_of(f)]) for p in CAST for f in FRAMES])
write_texts('frame_card_marks', [(frame_key(p, f), *KEEPSAKES[f - 1]) for p in CAST for f in FRAMES])
