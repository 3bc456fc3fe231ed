# Runa's sea watch, in oilskins. It goes three ways.
background bg007
music ZR5_BGM_047
character runa left
oilskins runa
character tavenrok right
way walk
way out
line tavenrok
    ja 初めての海の見張りだ。今夜は月もない。怖くはないか。
    en Your first sea watch, and not even a moon. You're not afraid?
    zh 第一次守海，今晚連月亮都沒有。怕不怕？
face runa wink
line runa
    ja 暗いほうが、灯はよく見えるでしょ。
    en The darker it is, the better they see the lamp.
    zh 越黑，燈才看得越清楚啊。
character tavenrok off
face runa plain
line
    ja 真夜中、彼女は自分のランタンを消し、海とにらめっこをした。先に目をそらしたのは海だった。
    en At midnight she put out her own lantern, and looked at the sea. The sea looked away first.
    zh 半夜她把自己的提燈也熄了，跟大海對看。先移開視線的是大海。
face runa glad
line runa
    ja スープにしよう。まだ熱い。
    en Soup, now. It's still hot.
    zh 來喝湯吧。還是熱的。
end

label walk
move runa query
line runa
    ja 見張りって、立ってるだけ？ 歩きながらじゃだめ？
    en Must one stand still for this? I see better when I walk.
    zh 守海只能站著嗎？不能邊走邊看？
face tavenrok cross
line tavenrok
    ja 規則では、ここからそこまでだ。
    en From here to there. Those are the rules.
    zh 照規定，從這裡走到那裡為止。
face runa glad
line
    ja 見張りが明けると、そこには道ができていた。
    en By the end of the watch there was a road.
    zh 下哨的時候，那裡已經走出了一條路。
face tavenrok wink
line tavenrok
    ja 海図に描いておいた。
    en I've had it put on the chart.
    zh 我已經叫人畫進海圖了。
end

label out
line
    ja 初めての海の見張り。夜中に、灯台の灯が消えた。
    en First sea watch. In the middle of the night the lamp went out.
    zh 第一次守海。半夜，燈塔的燈滅了。
face runa glad
line runa
    ja よかった。やっと見える。
    en Good. Now I can see.
    zh 太好了，這下看得清楚了。
face runa plain lean
line
    ja 灯が直るまでに、彼女は船を二隻と、氷山を一つ見つけた。
    en Before it was mended she had found two ships and an iceberg.
    zh 燈修好之前，她找到了兩艘船和一座冰山。
face tavenrok cross
line tavenrok
    ja わざと消すのは禁止だ。
    en You may not put it out on purpose.
    zh 不准故意把燈弄熄。
