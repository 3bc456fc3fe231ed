# Alone at the top, or nearly.
background bg007
music QAV_BGM_001
character first middle
line
    ja 灯をともす番が来た。決まりでは、一人で登ることになっている。
    en The turn at the lamp had come. The rule is that you go up alone.
    zh 輪到自己點燈了。照規矩，得一個人上去。
face first amazed query
line first
    ja 芯は切ってある。油も満タン。ガラスも磨いてある。……誰が？
    en The wick's been trimmed. The oil's full. Somebody has polished the glass.
    zh 燈芯剪好了，油是滿的，玻璃也擦過了。……是誰？
face first wink
line
    ja 階段の下で、大勢が息をひそめる音がした。
    en From the stairs came the sound of a great many people not being there.
    zh 樓梯下傳來一大群人假裝不在的聲音。
sound QAV_SE_038
flash lamp
weather sparks
face first glad hop
line first
    ja 点いたよ！ 一人でできた！
    en It's lit! All by myself!
    zh 點著了！我一個人點的！
line
    ja 「おめでとう」と、誰もいない階段が言った。
    en "Well done," said the empty staircase.
    zh 「恭喜。」空無一人的樓梯說。
