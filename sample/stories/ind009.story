# The hives: luck or strength.
background bg004
music J7_BGM_068
character main left amazed
move main drop
line
    ja 風で巣箱が倒れた。中では四万匹が、犯人を相談している。
    en The wind has tipped a hive over. Inside, forty thousand bees are discussing who did it.
    zh 風吹倒了蜂箱。裡頭四萬隻蜜蜂正在討論是誰幹的。
choice lck
    ja 幸運を祈って手を入れる
    en Reach in and hope
    zh 伸手進去，聽天由命
choice str
    ja 石の台ごと持ち上げる
    en Lift it, stone stand and all
    zh 連石座一起抬起來

label lck
face main glad note
line
    ja 最初に触れたのが女王だった。陛下はあなたを気に入られた。
    en The first bee you touch is the queen. Her Majesty is amused.
    zh 你第一個摸到的就是蜂后。陛下龍心大悅。
end

label str
face main glad hop
line
    ja 蜂蜜だけで樽ひとつぶんある。蜂たちは、風が謝ったのだと結論した。
    en There is a hundredweight of honey in it. The bees conclude that the wind has apologised.
    zh 光蜂蜜就有一百斤。蜜蜂的結論是：風來道歉了。
