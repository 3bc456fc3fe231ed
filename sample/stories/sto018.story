# With both plates back on the beach, the bell's memory is printed on the fog.
background bg013
music J7_BGM_069
character linnet left
flash fog
background bg021
waves
wait 1.5
waves off
line
    ja 二枚の版を重ねると、霧に昔の晩が映った。樽の上に札。磨きたての鐘。
    en Held together, the plates threw an old evening on the fog: cards on a barrel, and a bell, newly polished.
    zh 兩塊版一疊，霧上映出一個久遠的夜晚：木桶上的牌，一口剛擦亮的鐘。
line
    ja 沖で汽笛。灯台守が札を伏せる。「鳴らし続けとくれ。朝までには戻る」
    en A ferry hooted. The keeper laid her cards face down. "Keep ringing. I'll be back by morning."
    zh 外海傳來汽笛。守燈人把牌蓋上。「別停，一直敲。我天亮前回來。」
character tavenrok right sad
slip tavenrok
face linnet sad
line tavenrok
    ja 鳴らした。一晩じゅうだ。やがて空が白んで、海には何もなかった。
    en I rang. All night I rang. Then the sky went grey, and there was nothing on the water.
    zh 我敲了，敲了一整夜。後來天邊發白，海上什麼都沒有。
sound QAV_SE_024
background bg013 0.3
blur
shake
face tavenrok cross
line tavenrok
    ja だから、もう一度だけ、思いきり鳴らした。……見るな。これはわしのものだ。
    en So I rang once more, as hard as I could. Don't look at this. It's mine.
    zh 所以我又敲了一下，用盡全力。……別看。這是我的。
battle
face tavenrok sad
face linnet plain lean
line linnet
    ja あの人、まだ漕いでる。明かりさえあれば帰れるの。
    en She's still rowing. All she needs is the light.
    zh 她還在划。只要有光，她就回得來。
line tavenrok
    ja もし違ったら？ ……最後の晩に、岩へ来い。わしは自分では、どけんのだ。
    en And if you're wrong? Come to the Rock on the last evening. I can't get out of the way by myself.
    zh 萬一你錯了呢？……最後一晚到岩上來。我自己是讓不開的。
