# Osk's first frost, in three ways. The answers are for red, blue and green fragments.
background bg000
music J7_BGM_066
character osk left
character mirel right
weather snow
way beard
way glove
line osk
    ja 初霜だ。海が凍ると、渡し守は歩いて渡る。運賃は同じだ。
    en First frost. When the sea freezes, a ferryman walks. The fare's the same.
    zh 初霜。海結冰，渡船的就用走的。船資照收。
choice drag
    ja 赤い舟を引いて渡る
    en Drag the red boat across
    zh 拖著紅船過去
choice listen
    ja 青い氷の音を聞く
    en Listen to the blue ice
    zh 聽藍冰的聲音
choice mallard
    ja 緑の頭の客を乗せる
    en Take the passenger with the green head
    zh 載那位綠頭的客人

label drag
face osk sad drop
line osk
    ja 向こう岸に客はいなかった。でも、いたかもしれないだろ。
    en There was nobody on the other side. There might have been, though.
    zh 對岸沒有客人。不過，說不定會有啊。
end

label listen
face osk sad
face mirel amazed
line osk
    ja 氷が泣いてる。……違う、こっちだ。……違う、潮だ。
    en The ice is crying. No, that's me. No, that's salt.
    zh 冰在哭。……不對，是我。……不對，是海水。
end

label mallard
face osk cross drop
face mirel glad
line
    ja 客は真鴨だった。三往復して、三度とも乗り過ごした。
    en It was a mallard. He took it across three times, and each time it missed its stop.
    zh 是隻綠頭鴨。載了三趟，三趟都坐過站。
end

label beard
face osk cross
line osk
    ja 初霜だ。髭が凍って、口が開かない。ここまで言うのに一時間かかった。
    en First frost. My beard has frozen shut. It took me an hour to say that.
    zh 初霜。鬍子凍住，嘴張不開。光說這句就花了一小時。
choice coals
    ja 赤い炭に顔を寄せる
    en Lean over the red coals
    zh 把臉湊近紅炭火
choice icicles
    ja 青いつららのままにする
    en Leave it, blue icicles and all
    zh 藍冰柱就這麼掛著
choice cosy
    ja 緑の毛糸の袋をかぶせる
    en Put it in a green cosy
    zh 套上綠色毛線套

label coals
face osk glad
line osk
    ja 溶けた。……何か焦げてないか？
    en It's thawed. Is something burning?
    zh 化了。……是不是有什麼燒焦了？
face mirel wink
line mirel
    ja 似合ってる。
    en It suits you.
    zh 這樣挺好看的。
end

label icicles
face osk plain nod
face mirel glad
line
    ja その日は一日、誰もが彼を「閣下」と呼んだ。
    en All that day people called him "Your Excellency".
    zh 那一整天，大家都叫他「閣下」。
end

label cosy
face mirel wink
face osk sad shiver
line osk
    ja 編んでくれたのか。……潮だ。こんな所まで上がってくるとは。
    en You knitted this for me? That's salt. It gets everywhere.
    zh 是特地織給我的？……是海水。怎麼連這裡都有。
end

label glove
face osk sad
line osk
    ja 初霜だ。手袋を片方なくした。……手が寒いだけだ。ほかは何ともない。
    en First frost. I've lost a glove. It's only my hand that minds.
    zh 初霜。手套掉了一隻。……只是手冷而已，沒別的。
choice boat
    ja 赤い舟の下を探す
    en Look under the red boat
    zh 找找紅船底下
choice think
    ja 青い海を見て思い出す
    en Look at the blue sea, and think
    zh 看著藍色的海想一想
choice borrow
    ja 緑の手袋を借りる
    en Borrow a green one
    zh 借一隻綠手套

label boat
face osk sad drop
line osk
    ja あった。鼠が三匹、泊まってた。……出ていけとは言えない。
    en Found it. There are three mice in it. I hadn't the heart.
    zh 找到了。裡面住了三隻老鼠。……我開不了口。
end

label think
face osk plain
line osk
    ja 同じ手に、二つはめてた。
    en I had them both on the same hand.
    zh 兩隻都戴在同一隻手上了。
end

label borrow
face mirel glad
face osk glad
line
    ja 緑の手袋は小さすぎた。彼は春まで、それを胸のポケットに入れていた。
    en The green one was much too small. He wore it in his breast pocket until spring.
    zh 綠手套太小了。他把它放在胸前口袋，一直放到春天。
