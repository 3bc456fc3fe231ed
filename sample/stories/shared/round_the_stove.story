# Three people, and a stove that warms two.
background bg002
music QAV_BGM_000
character first left
character second middle
character third right
move third shiver
line first
    ja このストーブ、暖かいのは二人ぶんだね。
    en This stove has two warm sides.
    zh 這爐子只有兩面是暖的。
face second glad
line second
    ja 五分ごとに回ろう。寒い席の人が話をする。
    en We'll move round every five minutes. Whoever has the cold side tells a story.
    zh 每五分鐘換一次位子。坐冷位子的人講故事。
face third cross lean
face first amazed
face second amazed
line third
    ja じゃあ、こっちから。祖母が灯台で見たものの話。その晩、階段を上ってきたのは……
    en Me, then. One night my grandmother heard wet feet on the tower stairs. The door opened, and there stood...
    zh 那我先。有天晚上，我奶奶聽見燈塔樓梯上有濕答答的腳步聲。門一開，站著的是……
face third wink
line third
    ja 五分だ。
    en That's five minutes.
    zh 五分鐘到了。
face first sad hop
face second sad hop
line
    ja 二人は同時に席を譲り、寒い側で続きを待った。
    en Both of them got up. The stove has seldom been given to anybody so fast.
    zh 另外兩人同時起身讓座。從沒有人這麼快就得到整座爐子。
