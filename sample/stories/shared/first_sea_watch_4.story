# In oilskins, with a light to report.
background bg003
music J7_BGM_069
tint 8FA6DC 0
character first left amazed
oilskins first
character mirel right
move first hop alarm
line first
    ja 報告！ 東に大きな灯！ まっすぐこっちへ来ます！ 信号に応えません！
    en Large light to the east! Coming straight on! Does not answer signals!
    zh 報告！東方有巨大燈光！正朝這裡來！不回應信號！
line mirel
    ja 月ね。
    en That's the moon.
    zh 那是月亮。
face first sad drop
line first
    ja ……三十分も、進路を変えろと送ってしまった。
    en I've been telling it to alter course for half an hour.
    zh ……我叫它改變航向，叫了半個鐘頭。
face mirel glad
line mirel
    ja 見て。上へよけていく。初めてにしては大手柄よ。合羽は後ろ前だけど。
    en And look, it's going over the top. Not bad for a first watch. Your oilskin's on backwards.
    zh 你看，它從上面繞過去了。第一次守海就立大功。還有，雨衣穿反了。
