# Thirty fragments. Crodel reads the broken edge.
background bg004
music J7_BGM_068
character crodel right cross
character maren left
line crodel
    ja ……かけらか。やらん。
    en Hm. The fragment. No.
    zh ……碎片啊。不給。
move maren query
line maren
    ja 理由を聞いても？
    en May one ask why?
    zh 可以問為什麼嗎？
move crodel lean
face maren amazed
line crodel
    ja 調べた。知りたくないことが分かった。……構えろ。
    en Had a look at it. Didn't like what I saw. Fists up.
    zh 看過了。看出不想知道的事。……動手吧。
battle
face crodel sad
face maren plain
line crodel
    ja 縁を見ろ。朝はひとりでに割れたんじゃない。叩かれた。一撃だ。
    en Look at the edge. That morning didn't crack. It was struck. Once.
    zh 看斷口。那個早晨不是自己裂的，是被敲碎的。一下。
move maren lean
line maren
    ja 傷に何か光ってる。金？
    en There's something yellow in the dent. Gold?
    zh 凹痕裡有東西在發亮。金子？
face maren amazed alarm
line crodel
    ja 真鍮だ。
    en Brass.
    zh 黃銅。
sound QAV_SE_024
face maren sad
line
    ja 海の向こうで、夕食の鐘が鳴った。二人とも、何も言わなかった。
    en Across the water the bell rang for supper. Neither of them said anything.
    zh 海的那頭響起晚餐的鐘聲。兩個人都沒說話。
line crodel
    ja ……いい音なんだ。困ったことに。
    en Lovely tone. That's the trouble.
    zh ……聲音真好。麻煩就在這裡。
