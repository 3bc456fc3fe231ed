# Tavenrok comes for a third of the purse. The dawn card turns it round.
music J7_BGM_088
character main left
character tavenrok right glad
way trick
way lifeboat
way toll
way bank
way hand
move tavenrok lean
face main amazed
line tavenrok
    ja 財布の抜き打ち検査だ。重すぎると、海に落ちたとき危ない。
    en Purse inspection. A heavy one is a danger if you fall in.
    zh 突擊檢查錢包。太重的話，落水很危險。
sound QAV_SE_036
holding dawn caught
character tavenrok off
face main sad drop
line
    ja 鐘は去った。いつもより、じゃらじゃらした音色で。
    en He went off, ringing rather more than usual.
    zh 鐘走了，一路叮叮噹噹，比平常響得多。
end

label trick
face tavenrok wink
line tavenrok
    ja 手品を見せよう。財布を貸せ。カードを一枚引け。それは忘れろ。
    en A card trick. Lend me your purse. Pick a card. Now forget the card.
    zh 變個魔術給你看。錢包借我。抽一張牌。好，把牌忘掉。
sound QAV_SE_036
holding dawn caught
character tavenrok off
face main sad query
line
    ja カードは、きれいに忘れた。財布のほうは、そうはいかない。
    en You have forgotten the card. The purse is proving harder.
    zh 牌忘得一乾二淨。錢包倒是忘不掉。
end

label lifeboat
face tavenrok plain
line tavenrok
    ja 救命艇の募金だ。
    en I am collecting for the lifeboat.
    zh 我在替救生艇募款。
move main query
line main
    ja 救命艇なんて、ありませんよ。
    en We haven't got a lifeboat.
    zh 我們沒有救生艇啊。
sound QAV_SE_036
holding dawn caught
face tavenrok wink nod
face main sad drop
line tavenrok
    ja だから急いでおる。
    en Then you see how urgent it is.
    zh 所以我才這麼急。
end

label toll
face tavenrok plain
line tavenrok
    ja この道は有料だ。
    en There is a toll on this road.
    zh 這條路要收過路費。
face main amazed query
line main
    ja いつからですか？
    en Since when?
    zh 從什麼時候開始的？
sound QAV_SE_036
holding dawn caught
face tavenrok glad lean
face main sad drop
line tavenrok
    ja お前の財布が見えたときからだ。
    en Since I saw your purse.
    zh 從我看見你的錢包開始。
end

label bank
face tavenrok plain
line tavenrok
    ja 銀行を始めた。お前が最初の客だ。
    en I have opened a bank. You are my first customer.
    zh 我開了一家銀行，你是第一位客人。
move main query
line main
    ja いつ返してもらえますか？
    en When can I have it back?
    zh 錢什麼時候能領回來？
sound QAV_SE_036
holding dawn caught
face tavenrok glad lean
face main sad drop
line tavenrok
    ja 朝になったらな。
    en In the morning.
    zh 天亮就還你。
end

label hand
face tavenrok wink
line tavenrok
    ja お前のコインは、どっちの手だ？
    en Which hand is your coin in?
    zh 猜猜看，你的硬幣在我哪隻手裡？
move main query
line main
    ja ……こっち？
    en That one?
    zh ……這隻？
sound QAV_SE_036
holding dawn caught
face tavenrok glad nod
face main sad drop
line tavenrok
    ja 当たりだ。では、残りはどこだ？
    en Quite right. Now, where are the others?
    zh 猜對了。那其他的呢？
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
