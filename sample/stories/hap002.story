# Tavenrok comes for a third of the purse. The dawn card turns it round.
background bg002
music J7_BGM_088
character main left
character tavenrok right glad
chance 50 trick
move tavenrok lean
face main amazed
line tavenrok
    ja 財布の抜き打ち検査だ。重すぎると、海に落ちたとき危ない。
    en Purse inspection. A heavy one is a danger if you fall in.
    zh 突擊檢查錢包。太重的話，落水很危險。
goto taken

label trick
face tavenrok wink
line tavenrok
    ja 手品を見せよう。財布を貸せ。一枚引け。それは忘れろ。
    en A card trick. Lend me your purse. Pick a card. Now forget the card.
    zh 變個魔術給你看。錢包借我。抽一張牌。好，把牌忘掉。

label taken
sound QAV_SE_036
holding dawn caught
character tavenrok off
face main sad drop
line
    ja 鐘は去った。いつもより、じゃらじゃらした音色で。
    en He went off, ringing rather more than usual.
    zh 鐘走了，一路叮叮噹噹，比平常響得多。
end

label caught
character tavenrok right amazed
flash lamp
move tavenrok shiver alarm
face main glad
line tavenrok
    ja まぶしい！ そのカードをしまえ！ ……いかん、わしのぶんまでこぼれた。
    en That card! Put it away, it's too bright! Oh, now I've dropped my own.
    zh 好刺眼！把那張卡收起來！……糟，連我自己的都掉了。
