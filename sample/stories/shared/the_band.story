# Three players, one tune, roughly.
background bg002
music J7_BGM_088
character first left
character second middle
character third right
move first query
line first
    ja 楽器は手風琴、スプーン、それから……それは何？
    en We have a concertina, two spoons, and what is that?
    zh 樂器有手風琴、兩支湯匙，還有……那是什麼？
face third wink
line third
    ja 予備の霧笛。音は一つだけど、自信がある。
    en The spare foghorn. It has one note, but it's sure of it.
    zh 備用的霧笛。只有一個音，但很有把握。
move second nod note
line second
    ja 最後に一回だけ吹いて。いくよ、一、二、三。
    en Save it for the end. One, two, three.
    zh 留到最後再吹。預備，一、二、三。
sound QAV_SE_190
shake 1
face first amazed
face second amazed
line
    ja 最初に着いたのは手風琴だった。最後の一音で、漁船が三隻入港した。
    en The concertina finished first. On the last note, three trawlers came in.
    zh 手風琴最先奏完。最後一個音響起，三艘漁船進了港。
face second glad
face third glad
face first glad hop
line first
    ja お客さんだ。もう一曲いこう。
    en An audience. From the top.
    zh 有聽眾了。再來一遍。
