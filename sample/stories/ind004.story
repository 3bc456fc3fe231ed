# The oil cask: strength or endurance.
background bg000
music J7_BGM_066
character main left sad
move main drop
line
    ja 灯油の樽が着いた。灯台は丘の上。ロバは考えたすえに、断った。
    en The lamp oil has come. The lamp is up the hill. The donkey has thought it over and said no.
    zh 燈油到了。燈塔在山上。驢子考慮過了，說不去。
choice str
    ja 樽ごと担ぐ
    en Lift the whole cask
    zh 整桶扛上去
choice end
    ja 水差しで八十往復する
    en Make eighty trips with a jug
    zh 用水壺跑八十趟

label str
face main glad nod
line
    ja 頂上に着いた。ロバが、後輩を見る目でうなずいた。
    en You reach the top. The donkey nods, as to a colleague.
    zh 到山頂了。驢子朝你點點頭，像在招呼同事。
end

label end
flash lamp
face main glad drop
line
    ja 八十回目に、灯がともった。一滴残らず顔見知りの油だ。
    en On the eightieth the lamp is lit. You know every drop of it personally.
    zh 第八十趟，燈亮了。每一滴油你都認識。
