# The last hut: hit points or endurance.
background bg007
music ZR5_BGM_047
character main left
weather snow
move main shiver
line
    ja 地図の端に小屋がある。寝台が一つ、乾パンが一缶、そして窓辺に消えかけのろうそく。
    en At the edge of the map, a hut: one bunk, one tin of biscuit, and a candle in a broken window.
    zh 地圖盡頭有間小屋：一張床、一罐餅乾，破窗邊點著一根蠟燭。
choice hp
    ja 食べて、よく眠る
    en Eat, and sleep like a stone
    zh 吃飽，好好睡一覺
choice end
    ja 夜通し炎を手で守る
    en Shield the flame all night
    zh 整夜用手護著燭火

label hp
weather off
face main glad nod
line
    ja 宿帳には四十年ぶん、同じ一言。「助かった」。あなたもそう書いた。
    en Everybody in the visitors' book has written the same thing: "Better now." So do you.
    zh 留言簿上每個人都寫著同一句：「好多了。」你也這麼寫。
end

label end
face main glad
line
    ja 腕の感覚がなくなったころ、沖で小さな灯が二度またたいた。
    en About the time your arms go numb, a small light far out blinks twice.
    zh 手臂麻到沒知覺時，遠方海上有個小光點眨了兩下。
