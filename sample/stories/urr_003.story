# Maren lights the lamp. It goes three ways.
background bg007
background off
music QAV_BGM_001
tint A0AAD8 0
room lamp_room dark
figure maren left
figure tavenrok right
way oil
way match
line maren
    ja ともす前に、目方を量っておくね。……よし。
    en I'll just weigh it before I light it. Right.
    zh 點燈之前，我先秤秤它多重。……好。
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
figure maren left cheer
line maren
    ja 同じ目方だ。光は、おまけだね。
    en It weighs just the same. The light's thrown in.
    zh 一樣重。光是附送的。
end

label oil
line tavenrok
    ja 油は一晩でどれだけ要る。最後の試験だ。
    en How much oil does one night take? This is the last examination.
    zh 一個晚上要多少油？這是最後一道考題。
line maren
    ja 柄杓で四杯。それと、スプーンに半分。
    en Four ladles. And half a spoon.
    zh 四勺。再加半匙。
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
figure maren left cheer
line
    ja 灯は見張りの最後の一分まで燃えた。一分も余らなかった。
    en The lamp burned to the last minute of the watch, and not one longer.
    zh 燈一直燒到下哨的最後一分鐘，一分也沒多。
line tavenrok
    ja ……その半分は、わしも知らんかった。
    en I never knew about the half.
    zh ……那半匙，連我都不知道。
end

label match
line maren
    ja マッチは一本で〇・一グラム。燃えたら、その重さはどこへ行くんだろうね。
    en A match weighs next to nothing. Still, where does it go, when it's burnt?
    zh 一根火柴零點一克。燒掉以後，重量去哪了呢？
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
view left 3
figure maren left cheer
line maren
    ja ああ、あそこだ。
    en Oh. There it is.
    zh 啊，在那裡。
