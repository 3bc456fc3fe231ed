# Runa's longest night, in three ways. The answers are for red, blue and green fragments.
background bg007
music ZR5_BGM_047
character runa left
character tavenrok right
weather snow
way pot
way hands
face runa glad hop
line runa
    ja いちばん長い夜。散歩には、やっとちょうどいい。
    en The longest night. At last, a decent length for a walk.
    zh 最長的夜。散步總算夠長了。
choice over
    ja 赤い崖を越えていく
    en Over the red cliffs
    zh 翻過紅色山崖
choice count
    ja 青い星の下で歩数を数える
    en Count your steps by the blue stars
    zh 在藍星星下數步子
choice company
    ja 緑の長靴の人たちも誘う
    en Take along whoever has green boots on
    zh 約穿綠靴的人一起去

label over
face tavenrok amazed drop
line tavenrok
    ja 島を四周した。先に疲れたのは、夜のほうだ。
    en Four times round the island. It was the night that got tired.
    zh 她繞了島四圈。先累的是夜晚。
end

label count
face runa wink
line runa
    ja 二万六千四百歩。一歩は水たまり。
    en Twenty-six thousand four hundred steps. One was a puddle.
    zh 兩萬六千四百步。其中一步是水坑。
end

label company
face runa glad
face tavenrok glad
line
    ja 八人がついていった。帰りは、彼女が三人おぶっていた。
    en Eight went with her. On the way home she was carrying three.
    zh 有八個人跟她去。回程她背著三個。
end

label pot
face runa plain nod
line runa
    ja いちばん長い夜は、鍋は火にかけたまま、戸は開けたまま。今年は何を入れる？
    en On the longest night the pot stays on and the door stays open. What goes in, this year?
    zh 最長的夜，鍋不離火，門不上鎖。今年湯裡放什麼？
choice beet
    ja 赤いビーツ
    en Red beetroot
    zh 紅甜菜
choice mussels
    ja 青いムール貝
    en Blue mussels
    zh 藍殼淡菜
choice kale
    ja 緑のケール
    en Green kale
    zh 綠甘藍

label beet
face runa amazed
line runa
    ja みんな二杯食べて、薪を割りに行った。夜中の三時に。
    en They had two bowls each and went out to chop wood. At three in the morning.
    zh 每人喝了兩碗，全跑出去劈柴了。半夜三點。
end

label mussels
face runa wink
line runa
    ja 一つだけ煮えてなかった。寝てたみたい。海に返してきた。
    en One of them wasn't done. It was only asleep, so I've put it back.
    zh 有一顆沒煮熟，原來只是在睡覺。我放回海裡了。
end

label kale
face runa glad
face tavenrok glad
line
    ja 開いた戸を、三度叩く音がした。迷った水夫が二人と、山羊。スープは足りた。
    en There were three knocks at the open door: two lost sailors and a goat. There was enough.
    zh 敞開的門響了三次：兩個迷路的水手，一隻山羊。湯夠喝。
end

label hands
face runa glad
line runa
    ja いちばん長い夜。暗いのが怖い人は、手をつないでいいよ。
    en The longest night. Whoever is afraid of the dark may hold my hand.
    zh 最長的夜。怕黑的人可以牽我的手。
choice grip
    ja 赤い手袋の手を取る
    en Take the hand in the red mitten
    zh 牽戴紅手套的手
choice shake
    ja 青い手袋の手を取る
    en Take the hand in the blue mitten
    zh 牽戴藍手套的手
choice rail
    ja 緑の手袋の手を取る
    en Take the hand in the green mitten
    zh 牽戴綠手套的手

label grip
face runa amazed
line runa
    ja 力、強いね。……指、あとで返して。
    en What a grip! I should like my fingers back.
    zh 握得真緊。……手指等一下要還我。
end

label shake
face runa plain nod
line
    ja どちらかの手が震えていた。どちらの手かは、調べないことにした。
    en One of the two hands was shaking. It was agreed not to find out which.
    zh 有一隻手在發抖。兩人說好，不去查是哪一隻。
end

label rail
face tavenrok cross
line tavenrok
    ja わしは怖くない。手すりの代わりだ。
    en I am not afraid. I am using you as a railing.
    zh 我不怕黑。我只是把你當扶手。
