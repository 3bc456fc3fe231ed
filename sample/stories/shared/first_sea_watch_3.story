# In oilskins that have stood many watches, hold a kitten, or hear a voice.
background bg000
music J7_BGM_069
character first middle
oilskins first
way sleeve
way boat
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
end

label sleeve
move first query
line
    ja 初めての海の見張り。借りた合羽は袖が長く、奥に何かいた。
    en First sea watch. The borrowed oilskin had very long sleeves, and there was something in one of them.
    zh 第一次守海。借來的雨衣袖子很長，裡面有東西。
face first amazed
line first
    ja 子猫だ。
    en It's a kitten.
    zh 是小貓。
face first glad
line
    ja 子猫は一時間ごとに袖を替えた。おかげで、どちらの手も温かかった。
    en Every hour the kitten changed sleeves, so that each hand had a turn.
    zh 小貓每小時換一隻袖子，兩隻手輪流暖。
face first wink nod
line
    ja 日誌には「見張り、二名」とある。
    en In the log it says: "On watch, two."
    zh 日誌上寫著：「守海：兩名。」
end

label boat
move first lean
line
    ja 初めての海の見張り。無灯火の舟が右へ行き、左へ行き、また右へ行った。
    en First sea watch. A boat without a light went by to the right, then to the left, then to the right.
    zh 第一次守海。有艘沒點燈的小船往右去，往左去，又往右去。
face first cross hop alarm
line first
    ja おーい！ 港はこっちだよ！
    en Ahoy! The harbour's over here!
    zh 喂！港口在這邊！
face first amazed
line
    ja 「釣りだよ！」と海が怒鳴った。「静かに！」
    en "We're fishing!" roared the sea. "Shh!"
    zh 「我們在釣魚！」海上吼了回來。「小聲點！」
face first plain nod
line
    ja 残りの見張りは、小声で行われた。
    en The rest of the watch was kept in a whisper.
    zh 後半夜的守海，全程以氣音進行。
