# Mushrooms: hit points or luck.
background bg006
music QLM_BGM_036
character main left
move main query
line
    ja キノコが二種類。茶色いのは図鑑に「滋養あり」。光るほうのページは、かじられている。
    en Two kinds of mushroom. The book calls the brown one nourishing. The page on the shiny one has been bitten.
    zh 兩種蘑菇。圖鑑說褐色的很滋補。發光那種的那一頁，被咬掉了。
choice hp
    ja 茶色いのを焼いて食べる
    en Fry up the nourishing ones
    zh 煎滋補的來吃
choice lck
    ja 光るほうに願をかける
    en Make a wish on the shiny one
    zh 對發光的那朵許願

label hp
face main wink shiver
line
    ja 濡れた長靴の味がした。体の隅々まで元気になった。
    en They taste of wet boot, and do you a world of good.
    zh 味道像濕靴子，吃完卻渾身是勁。
end

label lck
sound QAV_SE_152
face main amazed nod alarm
line
    ja かがんだ頭の上を、大きな枝が落ちていった。願いはまだ言っていない。
    en As you bend down, a branch swings through where your head was. You hadn't even wished yet.
    zh 你一彎腰，一根粗枝正好掃過頭頂。願望都還沒許呢。
