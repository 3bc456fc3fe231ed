# Osk's sea watch, in oilskins. It goes three ways.
background bg005
music ZR5_BGM_045
tint 8FA6DC 0
character osk left
oilskins osk
character tavenrok right
way land
way sandwiches
line osk
    ja 海を見るのは慣れてる。渡し守を十二年やった。
    en I know about watching the sea. I had twelve years on the ferry.
    zh 看海我拿手。渡船撐了十二年。
character tavenrok off
line
    ja 九時、船が一隻、沖へ出ていった。甲板で誰かが手を振っていた。
    en At nine o'clock a ship went out. Somebody on deck was waving.
    zh 九點，一艘船出海了。甲板上有人揮手。
face osk sad drop
line osk
    ja 知らない人だ。……潮だ、これは。
    en I don't even know them. This is salt.
    zh 又不認識。……這是海水。
character tavenrok right glad
line tavenrok
    ja 日誌には「九時、満潮」と書いておけ。
    en Put it in the log: "Nine o'clock, high water."
    zh 日誌就寫「九點，漲潮」吧。
end

label land
face osk amazed hop alarm
line osk
    ja 陸だ！ 陸が見えるぞ！
    en Land! I can see land!
    zh 陸地！看到陸地了！
face tavenrok amazed
line tavenrok
    ja 足の下だ。
    en You are standing on it.
    zh 你就站在上面。
face osk sad drop
line osk
    ja ……いつもは、舟から見てたもので。
    en I've always seen it from the boat.
    zh ……以前都是從船上看的。
face tavenrok glad nod
line tavenrok
    ja まあ、確かめておくに越したことはない。
    en Well. It's good to have it confirmed.
    zh 也好，有人確認過總是比較安心。
end

label sandwiches
face osk plain
line osk
    ja サンドイッチを二人ぶん作ってきた。誰か来るかもしれない。
    en I've made sandwiches for two. Somebody might come.
    zh 我做了兩人份的三明治。說不定有人會來。
character tavenrok off
face osk sad
line
    ja 十一時になっても、誰も来なかった。
    en By eleven nobody had come.
    zh 到了十一點，誰也沒來。
character tavenrok right
line tavenrok
    ja わしは食えん。だが、隣にはいられる。
    en I can't eat. But I can sit.
    zh 我不能吃。不過可以坐旁邊。
face osk sad drop
line osk
    ja ……塩をかけすぎた。
    en I've put too much salt in these.
    zh ……我鹽放太多了。
