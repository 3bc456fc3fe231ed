# In oilskins, with a logbook to fill.
background bg005
music ZR5_BGM_045
tint 8FA6DC 0
character first left
oilskins first
character tavenrok right
move first nod
line tavenrok
    ja 初めての海の見張りだな。合羽のボタンを留めろ。起きたことは全部、日誌に書け。
    en Your first sea watch. Button that oilskin. Whatever happens, put it in the log.
    zh 第一次守海吧。雨衣扣好。不管發生什麼，都寫進日誌。
character tavenrok off
line
    ja 「九時、海。十時、海。十一時、あざらしと目が合う。十二時、海」
    en "Nine o'clock, sea. Ten, sea. Eleven, looked at by a seal. Twelve, sea."
    zh 「九點，海。十點，海。十一點，被海豹看了一眼。十二點，海。」
face first sad drop
line first
    ja すみません。何も起きませんでした。
    en I'm sorry. Nothing happened.
    zh 對不起，什麼事都沒發生。
character tavenrok right glad
face first amazed
line tavenrok
    ja 十四隻が通って、何も起きなかった。お前がやったんだ。
    en Fourteen ships went by, and nothing happened. You did that.
    zh 十四艘船經過，什麼事都沒發生。那是你的功勞。
