# Crodel's anvil: better kit, or worse.
music J7_BGM_074
character main left amazed
character crodel right
move main drop
way blow
way rattle
way errand
way dream
way everything
line crodel
    ja ……その装備、叩かせろ。たいてい良くなる。
    en Let me hit your kit. It mostly helps.
    zh ……讓我敲敲你的裝備。多半會變好。
choice strike
    ja 預ける
    en Hand it over
    zh 交給他
choice decline
    ja 「たいてい」？
    en "Mostly"?
    zh 「多半」？

label decline
face crodel sad
face main plain
line crodel
    ja ……釘でも叩く。
    en Then I'll go and hit a nail.
    zh ……那我去敲釘子。
outcome cancel
end

label strike
sound QAV_SE_147
holding success well
chance 35 ill

label well
face crodel glad
shake
flash lamp
face main glad hop
line crodel
    ja よくやった。……お前じゃない。金床だ。
    en Well done, my beauty. Not you. The anvil.
    zh 真乖。……不是說你，是說鐵砧。
outcome success
end

label ill
sound QAV_SE_151
shake
face crodel sad drop
face main sad
line crodel
    ja ……前からこの形だった。
    en It was always that shape.
    zh ……它本來就是這個形狀。
outcome fail
end

label blow
line crodel
    ja ……今日は、いい一撃があと一つ残ってる。
    en I have one good blow left today.
    zh ……今天還剩一記好錘。
choice spend
    ja 装備に使ってもらう
    en Have it spent on your kit
    zh 用在裝備上
choice save
    ja 明日に取っておいて
    en "Keep it for tomorrow"
    zh 「留到明天吧」

label save
face crodel sad
face main plain
line crodel
    ja ……日持ちしない。
    en They go off.
    zh ……放不到明天。
outcome cancel
end

label spend
sound QAV_SE_147
holding success that_one
chance 35 another

label that_one
face crodel glad nod
shake
flash lamp
face main glad hop
line crodel
    ja ……今のが、それだ。
    en That was the one.
    zh ……就是這一記。
outcome success
end

label another
sound QAV_SE_151
shake
face crodel amazed drop
face main sad
line crodel
    ja ……今のは、違うやつだ。
    en That was a different one.
    zh ……不是這一記。
outcome fail
end

label rattle
move crodel lean
line crodel
    ja ……装備が、がたがた言ってる。
    en Your kit is rattling.
    zh ……你的裝備在響。
choice look
    ja 見てもらう
    en Let him see to it
    zh 請他看看
choice teeth
    ja 鳴っているのは歯です
    en "That's my teeth"
    zh 「響的是我的牙齒」

label teeth
face crodel sad
face main amazed shiver
line crodel
    ja ……歯は、もうやめた。
    en I've given up teeth.
    zh ……牙齒我已經不修了。
outcome cancel
end

label look
sound QAV_SE_147
holding success tightened
chance 35 loosened

label tightened
face crodel glad
shake
flash lamp
face main glad hop
line crodel
    ja ……ねじが一本ゆるんでた。叱っておいた。
    en One loose screw. I've had a word with it.
    zh ……有顆螺絲鬆了。我罵過它了。
outcome success
end

label loosened
sound QAV_SE_151
shake
face crodel sad drop
face main sad
line crodel
    ja ……ねじが一本余ってた。抜いた。……余ってなかった。
    en There was one screw too many. There wasn't.
    zh ……多了一顆螺絲，我拔了。……沒有多。
outcome fail
end

label errand
face crodel cross
line crodel
    ja ……金床をここまで担いできた。無駄足だったと言うな。
    en I've carried the anvil all the way out here. Don't tell me it was for nothing.
    zh ……我把鐵砧一路扛到這裡。別說我白跑一趟。
choice welcome
    ja 叩いてもらう
    en Give it something to do
    zh 給它點事做
choice nothing
    ja 無駄足でした
    en "It was for nothing"
    zh 「你白跑了」

label nothing
face crodel plain
face main sad drop
line crodel
    ja ……じゃあ、そっちの端を持て。
    en Then you take that end.
    zh ……那你抬那一頭。
outcome cancel
end

label welcome
sound QAV_SE_147
holding success sea_air
chance 35 homesick

label sea_air
face crodel glad note
shake
flash lamp
face main glad hop
line crodel
    ja ……海の空気がいいらしい。音が違う。
    en The sea air suits it. Hear that?
    zh ……海風對它有好處。你聽這聲音。
outcome success
end

label homesick
sound QAV_SE_151
shake
face crodel sad drop
face main sad
line crodel
    ja ……金床が、家を恋しがってる。
    en It's homesick.
    zh ……鐵砧想家了。
outcome fail
end

label dream
line crodel
    ja ……お前の装備の夢を見た。
    en I had a dream about your kit.
    zh ……我夢見你的裝備了。
choice true
    ja 正夢にしてもらう
    en Let him make it come true
    zh 請他讓夢成真
choice asleep
    ja 夢のままでいい
    en "Let it stay a dream"
    zh 「當夢就好」

label asleep
face crodel sad
face main plain
line crodel
    ja ……羽があったのに。
    en It had wings.
    zh ……夢裡它有翅膀。
outcome cancel
end

label true
sound QAV_SE_147
holding success as_dreamt
chance 35 awake

label as_dreamt
face crodel glad nod
shake
flash lamp
face main glad hop
line crodel
    ja ……夢のとおりだ。羽は、もう少し待て。
    en Just as I dreamt it. The wings will take a bit longer.
    zh ……跟夢裡一樣。翅膀要再等等。
outcome success
end

label awake
sound QAV_SE_151
shake
face crodel amazed drop
face main sad
line crodel
    ja ……ここで目が覚めたんだった。
    en Now I remember. This is where I woke up.
    zh ……想起來了。夢到這裡，我就醒了。
outcome fail
end

label everything
move crodel nod
line crodel
    ja ……この島のものは、全部叩いた。残りは、お前の装備だ。
    en I've hit everything on this island. Except your kit.
    zh ……這座島上的東西我全敲過了，只剩你的裝備。
choice finish
    ja 仕上げてもらう
    en Let him finish
    zh 讓他敲完
choice leave
    ja 一つくらい残しておいて
    en "Leave yourself something"
    zh 「留一樣別敲吧」

label leave
face crodel sad
face main plain
line crodel
    ja ……気になって眠れない。
    en I shan't sleep.
    zh ……我今晚睡不著了。
outcome cancel
end

label finish
sound QAV_SE_147
holding success finished
chance 35 last

label finished
face crodel glad
shake
flash lamp
face main glad hop
line crodel
    ja ……これで全部だ。いい島になった。
    en That's the lot. It's a good island now.
    zh ……全敲完了。這下是座好島了。
outcome success
end

label last
sound QAV_SE_151
shake
face crodel amazed drop
face main sad
line crodel
    ja ……最後まで残しておいた訳を、思い出した。
    en Now I remember why I'd left it till last.
    zh ……想起來了，我為什麼一直沒敲它。
outcome fail
