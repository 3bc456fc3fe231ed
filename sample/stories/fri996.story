# Cold water, for vitality and endurance. It comes often, so it goes three ways.
background bg005
music ZR5_BGM_045
character main left sad
character tavenrok right glad
way count
way ice
move tavenrok hop
line tavenrok
    ja 入れ、いい湯加減だ。わしは何十年も浸かっておる。
    en Come in, it's lovely. I've been in for decades.
    zh 下來吧，水溫正好。我都泡幾十年了。
move main shiver
line main
    ja 足の感覚がありません。
    en I can't feel my legs.
    zh 我的腳沒感覺了。
face tavenrok wink
line tavenrok
    ja わしもだ。すぐ慣れる。
    en Nor can I. One manages.
    zh 我也沒有。習慣就好。
end

label count
move main shiver
line tavenrok
    ja 肩まで浸かって百数える。わしが数えてやろう。……九十八、九十九。
    en In to the neck for a count of a hundred. I'll count. Ninety-eight. Ninety-nine.
    zh 泡到脖子，數到一百。我幫你數。……九十八，九十九。
face tavenrok wink
face main amazed shiver alarm
line tavenrok
    ja 九十九といえば、面白い話があってな。
    en Which reminds me of a story.
    zh 說到九十九，我想起一個故事。
end

label ice
weather snow
face main glad
line main
    ja 今日は泳げません。海に蓋がしてあります。
    en No swim today. The sea has a lid on.
    zh 今天不能游，海蓋上蓋子了。
face tavenrok wink
face main sad drop
line tavenrok
    ja そう思って、スプーンを持ってきた。
    en I thought of that. Here's a spoon.
    zh 我就知道，所以帶了湯匙來。
