# The snow gives things back. The answers are for red, blue and green fragments.
background bg001
music QAV_BGM_000
character first left
character mirel right
line mirel
    ja 雪がとけて、冬じゅうの落とし物が出てきた。あそこに三つ、頭を出してる。
    en The snow is giving back what it borrowed. There are three things poking out over there.
    zh 雪融了，把借走的東西都還了回來。那邊有三樣冒出頭了。
choice red
    ja 赤いものを引き抜く
    en Tug at the red thing
    zh 拔那個紅的
choice blue
    ja 青いものを調べる
    en Examine the blue thing
    zh 查看那個藍的
choice green
    ja 緑のものにかがむ
    en Kneel by the green thing
    zh 蹲下看那個綠的

label red
sound QAV_SE_146
shake
face first amazed
line first
    ja 手袋だ。手押し車がついてる。
    en A mitten. With a wheelbarrow attached.
    zh 是手套。還連著一台手推車。
end

label blue
face first wink drop
line first
    ja 秋の帳面だ。このころは、何も分かってなかったんだな。
    en My notebook. Goodness, I knew nothing in the autumn.
    zh 是我的筆記本。原來秋天的我什麼都不懂。
end

label green
face mirel glad
face first glad
line mirel
    ja あなたが初日に踏んだ球根。許してくれたみたい。
    en That's the bulb you trod on, your first day. It has decided to overlook it.
    zh 那是你第一天踩到的球莖。看來它不計較了。
