"""The 450 story events: their ids, what their answers bring, and how the gallery names them.

The event sheet, the table of texts and the story library's list are all written from here, so they cannot disagree."""
import sys
from dataclasses import dataclass, field

from cast import CAST

HP, STR, VIT, INT, END, AGI, LCK = range(1, 8)
RED, BLUE, GREEN = range(1, 4)


@dataclass
class Event:
    id: str
    title: tuple  # Japanese, English, Chinese
    people: list = field(default_factory=list)
    cells: tuple = ()  # what the table of its kind holds besides


def titles(text):
    return [tuple(part.strip() for part in line.split('|')) for line in text.strip().splitlines()]


def with_people(prefix, people, pool, turn):
    return Event('_'.join([prefix] + [f'{p.id:03}' for p in people]), pool[turn % len(pool)], people)


# Four for anywhere, then four each for Ostwick and the islands 2 to 5; each with the stats that its two answers raise.
ANSWERS = [
    (STR, INT), (VIT, AGI), (END, LCK), (HP, STR), (STR, END), (INT, LCK), (HP, VIT), (AGI, INT),
    (AGI, VIT), (LCK, STR), (END, INT), (HP, AGI), (STR, AGI), (INT, VIT), (LCK, END), (HP, INT),
    (VIT, STR), (AGI, LCK), (INT, END), (HP, LCK), (END, STR), (INT, AGI), (VIT, LCK), (HP, END),
]  # fmt: skip
INDIVIDUAL_TITLES = titles('''
    流木 | Driftwood | 漂流木
    にわか雨 | A Shower | 驟雨
    霧の中の鐘 | A Bell in the Fog | 霧中的鐘
    誰かの鍋 | Somebody's Pot | 某人的鍋
    油の樽 | The Oil Cask | 油桶
    郵便袋 | The Mailbag | 郵袋
    台所の当番 | Kitchen Duty | 廚房值日
    灯台の階段 | The Tower Stairs | 燈塔的階梯
    迷い羊 | A Stray Ewe | 迷路的羊
    蜂の巣箱 | The Hives | 蜂箱
    泥炭掘り | Cutting Peat | 挖泥炭
    ヒースの実 | Berries on the Heath | 荒原的莓果
    白い崖 | The White Cliff | 白崖
    化石 | A Fossil | 化石
    カモメの卵 | Gulls' Eggs | 海鷗蛋
    石灰の窯 | The Lime Kiln | 石灰窯
    倒れた松 | A Fallen Pine | 倒下的松樹
    リスのへそくり | A Squirrel's Savings | 松鼠的積蓄
    炭焼きの夜 | The Charcoal Watch | 燒炭之夜
    キノコ | Mushrooms | 蘑菇
    古い鎖 | The Old Chain | 舊鎖鏈
    割れたレンズ | A Cracked Lens | 裂開的透鏡
    大波 | The Seventh Wave | 第七道浪
    最後の小屋 | The Last Hut | 最後的小屋
''')
INDIVIDUAL = [
    Event(f'ind{i:03}', title, cells=(i // 4, *pair))
    for i, (title, pair) in enumerate(zip(INDIVIDUAL_TITLES, ANSWERS, strict=True))
]

STORY_TITLES = titles('''
    最後の船 | The Last Boat | 最後一艘船
    オストウィックへようこそ | Welcome to Ostwick | 歡迎來到奧斯特威克
    映画の夜 | Film Night | 電影之夜
    合羽の支給 | Oilskins | 發放雨衣
    五十の夜 | Fifty Evenings | 五十個夜晚
    夜明けのかけら | A Fragment of Dawn | 黎明的碎片
    ジニックのかけら | Zinnik's Fragment | 齊尼克的碎片
    ヴァルロのかけら | Varlo's Fragment | 瓦洛的碎片
    クローデルのかけら | Crodel's Fragment | 克羅德的碎片
    ルムフィのかけら | Lumfy's Fragment | 倫菲的碎片
    テスンのかけら | Tessun's Fragment | 特森的碎片
    ヴェルモロウ | Velmorrow | 維爾莫羅
    鐘の望み | What the Bell Wants | 鐘的心願
    ふたたびオストウィックへ | Ostwick Again | 重返奧斯特威克
    ひとりの見張り | A Watch Alone | 獨自守夜
    雷の銛 | The Lightning Harpoon | 雷之魚叉
    古い灯台守 | The Old Keeper | 老守燈人
    ずれた手がかり | Clues out of Register | 錯位的線索
    鐘の思い出 | What the Bell Remembers | 鐘的回憶
    最後の夜 | The Last Evening | 最後的夜晚
    朝 | Morning | 早晨
    もう少しで朝 | Nearly Morning | 就快天亮
    霧の勝ち | The Fog Has It | 霧贏了
    灯祭り | Lamp Night | 燈節
''')
STORY = [Event(f'sto{n:03}', title) for n, title in zip([*range(21), 97, 98, 99], STORY_TITLES, strict=True)]

PAIR_TITLES = titles('''
    一本の櫂 | One Oar Between Two | 兩人一支槳
    借りた手袋 | Borrowed Mittens | 借來的手套
    夜の見張り | The Middle Watch | 夜半守望
    焦げたスープ | Who Burnt the Soup | 誰燒焦了湯
    結び目 | A Matter of Knots | 繩結之爭
    家からの手紙 | A Letter from Home | 家書
    引き潮 | Low Water | 退潮
    散髪 | The Haircut | 理髮
    ペンキ塗りたて | Wet Paint | 油漆未乾
    いびき | The Snorer | 鼾聲
    逃がした魚 | A Fish of Some Size | 跑掉的魚
    灯火信号 | Signals | 燈號
    最後の一枚 | The Last Biscuit | 最後一片餅乾
    近道 | A Short Cut | 捷徑
''')
GENERAL_TITLES = titles('''
    薪運び | Carrying Wood | 搬柴
    冷たい水 | Cold Water | 冷水
    潮汐表 | The Tide Tables | 潮汐表
    桟橋まで競走 | Race to the Pier | 跑到碼頭
    札遊び | A Hand of Cards | 一局牌
''')
# STR, VIT, INT, END, AGI, LCK
GENERAL_GROWTH = [(3, 1, 0, 0, 0, 0), (0, 2, 0, 2, 0, 0), (0, 0, 3, 1, 0, 0), (1, 0, 0, 0, 3, 0), (0, 0, 1, 0, 0, 3)]
FRIEND = [with_people('fri', [p, CAST[(i + 1) % len(CAST)]], PAIR_TITLES, i) for i, p in enumerate(CAST)] + [
    Event(f'fri{995 + i}', title, cells=growth)
    for i, (title, growth) in enumerate(zip(GENERAL_TITLES, GENERAL_GROWTH, strict=True))
]

TRIO_TITLES = titles('''
    ストーブの周り | Round the Stove | 圍著爐子
    三人で一枚の毛布 | Three to a Blanket | 三人一條毯子
    町自慢 | Whose Town Is Wettest | 誰的家鄉最潮濕
    楽団 | The Band | 樂隊
    びっくり誕生会 | The Surprise | 驚喜
    ピアノ運び | Moving the Piano | 搬鋼琴
''')
GET_TOGETHER = [
    with_people('dan', [CAST[i], CAST[i + 17], CAST[i + 38]], TRIO_TITLES, i // 2) for i in range(0, 24, 2)
]

SR = [with_people('srr', [p], titles('初めての海の見張り | First Sea Watch | 第一次守海'), 0) for p in CAST]
UR = [with_people('urr', [p], titles('灯をともす番 | A Turn at the Lamp | 輪到自己點燈'), 0) for p in CAST]

SEASON_TITLES = titles('''
    初霜 | First Frost | 初霜
    いちばん長い夜 | The Longest Night | 最長的夜
    雪どけ | The Thaw | 融雪
''')
SEASON = [with_people(f'sea{n + 1}', [p], SEASON_TITLES, n) for n in range(3) for p in CAST]
SEASON_ANSWERS = RED, BLUE, GREEN

HAPPENING_TITLES = titles('''
    鐘の荒療治 | The Bell's Cure | 鐘的偏方
    三つの箱 | Three Boxes | 三個箱子
    軽くなった財布 | A Lighter Purse | 變輕的錢包
    クローデルの金床 | Crodel's Anvil | 克羅德的鐵砧
    クローデルの版木 | Crodel's Press | 克羅德的印刷機
    給料日 | Pay Day | 發薪日
    テスンの気まぐれ | Tessun's Whim | 特森的一時興起
    ルムフィの差し入れ | Lumfy Worries | 倫菲的關心
    ジニックの近道 | Zinnik's Short Cut | 齊尼克的捷徑
''')
HAPPENING = [
    Event(f'hap{i:03}', title, cells=(rank,))
    for i, (title, rank) in enumerate(zip(HAPPENING_TITLES, 'Easter A C A B B C C B'.split(), strict=True))
]

TUTORIAL_TITLES = titles('''
    最初の戦い | The First Fight | 第一場戰鬥
    盤の歩き方 | How to Walk a Board | 棋盤的走法
    塔の登り方 | How to Climb the Tower | 如何登塔
    店の使い方 | How to Shop | 如何購物
''')
TUTORIAL = [Event(f'tut{i:03}', title) for i, title in enumerate(TUTORIAL_TITLES)]

IN_GALLERY = FRIEND + GET_TOGETHER + SR + UR + SEASON
ALL = INDIVIDUAL + STORY + IN_GALLERY + HAPPENING + TUTORIAL
IDS = set()
for event in ALL:
    if event.id in IDS:
        sys.exit(f'two events are called {event.id}')
    IDS.add(event.id)
