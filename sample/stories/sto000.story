# The last boat of the autumn. Whoever plays is on it.
background bg000
music J7_BGM_066
caption
    ja オストウィック　秋の終わり
    en Ostwick, the end of autumn
    zh 奧斯特威克　秋末
wait 0.5
line
    ja 灯台が一つ、まだ灯っている。
    ja 今夜から、あれがあなたの職場だ。
    en One lighthouse is still lit.
    en From tonight you work for it.
    zh 還有一座燈塔亮著。
    zh 從今晚起，你就為它工作。
sound QAV_SE_024
character tavenrok right amazed
shake
line tavenrok
    ja 止まれ。……いや、船は止まらんな。ぶつかれ。
    en Halt! No, boats don't halt. Bump, then.
    zh 停下！不，船停不下來。那就撞吧。
face tavenrok glad hop
line tavenrok
    ja わしはタヴェンロック。鐘浮標だ。この島の学校を預かっておる。
    en I am Tavenrok. I am a bell buoy. I keep the school on this island.
    zh 我是塔文洛克，一座鐘浮標。這座島上的學校歸我管。
line tavenrok
    ja 見習いなら大勢いる。足りんのは、海へ連れ出す者だ。それがお前さんだ。
    en Apprentices I have. What I lack is somebody to take them to sea. That is you.
    zh 學徒多得是，就缺一個帶他們出海的人。那就是你。
character runa left wink
face tavenrok plain
voice vic_runa_001
line runa
    ja 最後の船だね。鍋を持って。
    en You are the last boat. Take the pot.
    zh 你是搭最後一班船來的。拿著鍋。
choice carry
    ja 鍋を受け取る
    en Take the pot
    zh 接過鍋
choice ask
    ja どうして鍋を？
    en Why the pot?
    zh 為什麼是鍋？
choice gloves
    ja 手袋を探す
    en Look for gloves
    zh 找手套

label ask
face runa glad
line runa
    ja 灯台は油で灯る。人はスープで灯る。
    en The lamp runs on oil. People run on soup.
    zh 燈靠油發光，人靠湯發熱。
goto camp

label gloves
face runa sad drop
line runa
    ja いい考え。私の時は誰もくれなかった。
    en Good thinking. Nobody gave me any.
    zh 好主意。我來的時候誰也沒給我。
outcome success vit+1
goto camp

label carry
sound QAV_SE_007
face runa wink
line
    ja 鍋は熱かった。歓迎とは、だいたいそういうものだ。
    en The pot was hot. Most welcomes are.
    zh 鍋很燙。熱情的歡迎，多半燙手。
outcome success end+1

label camp
character runa off
character tavenrok middle
line tavenrok
    ja 冬は五十の夜だ。一晩ずつ来る。慌てて数えるな。
    en Winter is fifty evenings. They come one at a time. Don't count ahead.
    zh 冬天有五十個晚上，一個一個來。別急著數。
face tavenrok wink hop
line tavenrok
    ja カードはするか？ しない？ よろしい。では勝てる。
    en Do you play cards? No? Splendid. Then I shall win.
    zh 你玩牌嗎？不玩？好極了，那我贏定了。
