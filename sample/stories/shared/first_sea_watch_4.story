# In oilskins, with something to report.
background bg003
music J7_BGM_069
tint 8FA6DC 0
character first left amazed
oilskins first
character mirel right
way breath
way wave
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
end

label breath
move first shiver alarm
line first
    ja 報告！ 暗がりで、何か大きいものが息をしてます！
    en Something very big is breathing out there, in the dark!
    zh 報告！暗處有個很大的東西在呼吸！
line mirel
    ja 海ね。
    en That's the sea.
    zh 那是海。
face first sad query
line first
    ja ……ずっと、ああなんですか？
    en Does it always do that?
    zh ……它一直都這樣嗎？
face mirel wink
line mirel
    ja 止まったら、また報告して。
    en Let me know if it stops.
    zh 哪天停了，再來報告。
end

label wave
face first cross
line first
    ja 報告！ 波を数えました。一つ足りません！
    en I have counted the waves, and there's one missing!
    zh 報告！我數過海浪了，少一道！
move mirel query
line mirel
    ja 数えたの？ 全部？
    en You counted them? All of them?
    zh 你數了？全部？
sound QAV_SE_191
shake 1
face first amazed shiver drop
face mirel amazed
line
    ja ざばん。
    en Whoosh.
    zh 嘩啦。
face mirel glad nod
line mirel
    ja いた。よく見張ってたわね。
    en There it is. Well spotted.
    zh 找到了。看得真仔細。
