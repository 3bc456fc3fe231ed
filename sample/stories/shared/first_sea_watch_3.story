# In oilskins that have stood many watches.
background bg000
music J7_BGM_069
character first middle
oilskins first
move first query
line
    ja 初めての海の見張り。借りた合羽のポケットに、紙切れが入っていた。
    en First sea watch. In the pocket of the oilskin there was a scrap of paper.
    zh 第一次守海。雨衣口袋裡有張紙條。
line
    ja 「二時ごろ、辞めたくなる。反対のポケットを見よ」
    en "At about two you will want to give up. See other pocket."
    zh 「兩點左右你會想放棄。請看另一個口袋。」
face first sad drop
line first
    ja ばかばかしい。……いま何時だろう。二時五分か。
    en What nonsense. What's the time? Five past two. Well.
    zh 無聊。……現在幾點？兩點零五分啊。
face first glad note
line
    ja 飴が一つあった。見張りが明けると、新しい飴を買って、同じ所に入れた。
    en It was a toffee. When the watch was over, a new toffee went into the same pocket.
    zh 裡面是一顆太妃糖。下哨之後，同一個口袋裡又放進了一顆新的。
