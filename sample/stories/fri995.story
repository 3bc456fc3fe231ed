# Carrying wood, for strength. It comes often, so it goes three ways.
background bg006
music QLM_BGM_036
character main left
character mirel right
way twice
way asleep
line mirel
    ja 薪は、持てるだけ持って。
    en Take as much wood as you can carry.
    zh 柴能拿多少就拿多少。
face main sad drop
line main
    ja これで限界。
    en This is as much as I can carry.
    zh 這已經是極限了。
face mirel wink
face main amazed
line mirel
    ja しゃべれるなら、あと二本。
    en If you can say so, there's room for two more.
    zh 還能說話，就再加兩根。
end

label twice
line mirel
    ja 薪は三度暖めてくれる。割るとき、運ぶとき、燃やすとき。
    en Wood warms you three times. Chopping, carrying, burning.
    zh 柴會暖你三次：劈的時候、搬的時候、燒的時候。
face main glad
line main
    ja 運び終わった。燃やしていい？
    en It's all carried. When do we burn it?
    zh 搬完了。什麼時候燒？
face mirel wink
face main sad drop
line mirel
    ja 小屋を間違えてる。四度目ね。
    en That's the wrong shed. Four times.
    zh 你搬錯棚子了。那就四次。
end

label asleep
face main sad query
line main
    ja この丸太、やけに重い。それに温かい。
    en This log is very heavy. And rather warm.
    zh 這根木頭特別重，而且溫溫的。
face main amazed alarm
line mirel
    ja 穴熊が寝てるの。起こさないで、元の所へ。
    en There's a badger asleep in it. Take it back, and mind the bumps.
    zh 裡面有隻獾在睡覺。搬回去，別晃到牠。
