# A squirrel's savings: agility or luck.
background bg006
music QLM_BGM_036
character main left cross
move main alarm
line
    ja リスがサイコロを持っていった。木の実だと思っている。それも上等の。
    en A squirrel has taken your die. It believes that it has found a very advanced nut.
    zh 松鼠把骰子叼走了。牠以為那是一顆很先進的堅果。
choice agi
    ja 枝から枝へ追いかける
    en Chase it through the branches
    zh 在樹枝間追牠
choice lck
    ja 当てずっぽうに掘る
    en Dig anywhere and hope
    zh 隨便挖，碰運氣

label agi
face main glad hop
line
    ja 七本目の木で追いついた。リスは弟子入りを考えている。
    en You catch up in the seventh tree. The squirrel asks who trained you.
    zh 追到第七棵樹就追上了。松鼠想拜你為師。
end

label lck
sound QAV_SE_027
face main glad hop note
line
    ja 一掘りで出た。クルミ九つと、誰かのスプーンも。目は六だった。
    en First try: nine walnuts, a teaspoon, and the die. It shows six.
    zh 一挖就中：九顆核桃、一支茶匙，還有骰子。六點朝上。
