# Berries on the heath: hit points or agility.
background bg004
music J7_BGM_068
character main left glad
move main lean
line
    ja 熟れた苔桃の茂み。向こう側から、雷鳥も同じことを考えている。
    en A bank of ripe bilberries. On the far side, a grouse has had the same idea.
    zh 一叢熟透的越橘。對面有隻松雞，跟你想的一樣。
choice hp
    ja 座ってたっぷり食べる
    en Sit down and have a good meal
    zh 坐下來好好吃一頓
choice agi
    ja 鳥より速く摘む
    en Pick faster than the bird
    zh 摘得比鳥快

label hp
face main glad note
line
    ja 真ん中で出会った。どちらも口が紫で、どちらも元気いっぱいだ。
    en You meet in the middle, both purple, both in excellent health.
    zh 你們在中間碰頭，嘴都是紫的，氣色都很好。
end

label agi
face main wink hop
line
    ja 四百対三百九十八。雷鳥は数え直しを求めている。
    en Four hundred to three hundred and ninety-eight. The grouse wants a recount.
    zh 四百比三百九十八。松雞要求重新計票。
