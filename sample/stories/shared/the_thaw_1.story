# The thaw in the garden, in three ways. The answers are for red, blue and green fragments.
background bg001
music QAV_BGM_000
character first left
character mirel right
way spade
way hedgehog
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
    ja 緑のもののそばにしゃがむ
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
end

label spade
line mirel
    ja 雪どけ。やることは百、鋤は一本。どれから始める？
    en The thaw. There are a hundred things to do, and one spade. What will you begin with?
    zh 融雪了。要忙的有一百件，鏟子只有一把。從哪件開始？
choice dig
    ja 赤土に豆の溝を掘る
    en Dig a bean trench in the red clay
    zh 在紅土上挖豆子溝
choice sky
    ja 青い空を読む
    en Read the blue sky
    zh 看藍天算天氣
choice talk
    ja 緑の芽に声をかける
    en Have a word with the green shoots
    zh 跟綠芽聊聊

label dig
sound QAV_SE_146
shake
face first glad
face mirel amazed
line mirel
    ja 頼んだのは溝。これは港。
    en I asked for a trench. This is a harbour.
    zh 我要的是溝。這是港口。
end

label sky
face first wink nod
line first
    ja 三時十五分に雨。
    en Rain at a quarter past three.
    zh 三點一刻會下雨。
weather rain
face first amazed
line mirel
    ja いま、三時十五分。
    en It is a quarter past three.
    zh 現在就是三點一刻。
end

label talk
face first glad
face mirel wink
line mirel
    ja 話しかけたでしょ。その芽、もう口答えする。
    en You've been talking to them. That one answers back.
    zh 你跟它們聊過天吧？那棵已經會頂嘴了。
end

label hedgehog
line mirel
    ja 雪どけで、はりねずみが起きた。機嫌が悪い。何か出してやって。
    en The thaw has woken the hedgehog, and he's in a mood. Do offer him something.
    zh 雪一融，刺蝟就醒了，起床氣很重。拿點什麼招待牠吧。
choice apple
    ja 赤いりんご
    en A red apple
    zh 紅蘋果
choice soup
    ja 青い皿のスープ
    en Soup in the blue saucer
    zh 藍碟子裡的湯
choice seat
    ja 緑のベンチの席
    en A seat on the green bench
    zh 綠長椅上的位子

label apple
face first amazed
line first
    ja 食べながら中に入って、そのまま着て帰った。
    en He ate his way in. Then he went home in it.
    zh 牠一路吃進去，就穿著蘋果回家了。
end

label soup
face first amazed
face mirel glad
line first
    ja 飲んで、すすいで、棚に戻した。……育ちがいい。
    en He drank it, rinsed the saucer and put it away. He's been nicely brought up.
    zh 喝完，沖乾淨，還放回架上。……家教真好。
end

label seat
face first glad
line
    ja 間を少し空けて、並んで座った。はりねずみとは、それが礼儀だ。
    en They sat side by side, with a gap. That is good manners, with a hedgehog.
    zh 兩位並肩坐著，中間空了一點。跟刺蝟相處，這是禮貌。
