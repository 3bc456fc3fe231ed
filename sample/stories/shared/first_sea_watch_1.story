# In oilskins, with a log to fill, a voice to use or a telescope to lose.
background bg005
music ZR5_BGM_045
tint 8FA6DC 0
character first left
oilskins first
character tavenrok right
way voice
way telescope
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
    ja 十四隻が通って、何も起きなかった。お前の手柄だ。
    en Fourteen ships went by, and nothing happened. You did that.
    zh 十四艘船經過，什麼事都沒發生。那是你的功勞。
end

label voice
line tavenrok
    ja 初めての海の見張りだな。異常があれば叫べ。なければ、「異常なし」と叫べ。
    en Your first sea watch. If there is anything out there, shout. If there is nothing, shout that.
    zh 第一次守海吧。有狀況就喊，沒狀況就喊「沒事」。
character tavenrok off
face first glad hop alarm
line
    ja 「異常なし！」 島じゅうが十五分ごとに飛び起き、胸をなでおろした。
    en "Nothing!" Every quarter of an hour the whole island woke up, and was reassured.
    zh 「沒事！」全島每十五分鐘驚醒一次，然後放下心來。
character tavenrok right sad
line tavenrok
    ja 次からは、異常があるときだけでいい。
    en From now on, only when there is something.
    zh 下次有狀況再喊就好。
face first plain
face tavenrok amazed
line first
    ja 一つだけ、あったんです。起こしたら悪いと思って。
    en There was one thing. I didn't like to wake anybody.
    zh 其實有過一次。可是我怕吵醒大家。
end

label telescope
face tavenrok plain lean
line tavenrok
    ja 初めての海の見張りだな。この望遠鏡は、九人が受け継いできた。落とすなよ。
    en Your first sea watch. This telescope has come down through nine pairs of hands. Don't drop it.
    zh 第一次守海吧。這支望遠鏡傳了九個人，別摔了。
sound QAV_SE_191
face first amazed drop
line
    ja ぽちゃん。
    en Plop.
    zh 撲通。
face first sad
line first
    ja ……底で、よく光ってます。
    en It's very bright down there. I can see it from here.
    zh ……在海底還挺亮的。
face tavenrok wink
line tavenrok
    ja 見張りは蟹に引き継がれたな。あれは几帳面だ。
    en Then the crabs have the watch. They're very thorough.
    zh 那就是螃蟹接班了。牠們很仔細。
