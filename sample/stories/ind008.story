# A stray ewe: agility or vitality.
background bg004
music J7_BGM_068
character main left amazed
move main alarm
line
    ja 迷い羊がいる。本人は迷っているつもりがない。頭を下げて、こちらを見た。
    en A lost ewe, who does not consider herself lost. She lowers her head.
    zh 一隻迷路的羊，但她不覺得自己迷路。她低下了頭。
choice agi
    ja かわして囲いへ走る
    en Dodge, and race her to the fold
    zh 閃開，搶先跑向羊圈
choice vit
    ja 腹で受け止める
    en Take it in the stomach
    zh 用肚子擋下來

label agi
character main right glad
line
    ja 羊は囲いの中まで追ってきた。あなたは塀を跳び越えた。牧羊とはこういうものだ。
    en She chases you into the fold. You leave by the wall. This is called shepherding.
    zh 她一路追進羊圈，你翻牆而出。這就叫牧羊。
end

label vit
sound QAV_SE_146
shake
face main wink shiver
line
    ja 三度目の頭突きで、羊はあなたを門柱と認め、おとなしく背中をこすった。
    en After the third try she decides that you are a gatepost, and follows you home to scratch on.
    zh 撞了三次，她認定你是根門柱，乖乖跟著你回去蹭癢。
