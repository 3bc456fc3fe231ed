# Ten fragments. Zinnik has bottled his, and there is a sound in it.
background bg000
music J7_BGM_088
character zinnik right glad
character runa left
move zinnik hop
line zinnik
    ja 僕のかけら？ 瓶に入れたよ。どの瓶かは、いい質問だね。
    en My fragment? I put it in a bottle. Which bottle is an excellent question.
    zh 我的碎片？裝進瓶子了。至於哪一瓶，問得好。
sound QAV_SE_191
face runa amazed drop
line
    ja 一本目は酢。二本目は酢だったもの。三本目は逃げた。
    en The first held vinegar. The second had once. The third ran away.
    zh 第一瓶是醋。第二瓶曾經是醋。第三瓶跑了。
face zinnik sad
line zinnik
    ja あった。でも渡したくないな。僕の作った物で、爆発しないのはこれだけなんだ。
    en Here. But I'd rather keep it. It's the only thing I own that has never gone bang.
    zh 找到了。可是我捨不得。我的東西裡，只有它沒爆炸過。
face runa cross
line runa
    ja 棚が待ってる。島の決まりは知ってるでしょ。
    en The shelf is waiting. You know the custom.
    zh 架子在等。島上的規矩你知道的。
face zinnik cross lean alarm
line zinnik
    ja 欲しけりゃ勝て、だね。眉毛に気をつけて！
    en Who wants it must win it. Mind your eyebrows!
    zh 想要就得打贏。小心眉毛！
battle
music J7_BGM_069
face zinnik plain
face runa plain
line zinnik
    ja 持っていきなよ。でもその前に、耳を当ててみて。
    en Take it. But listen to it first.
    zh 拿去吧。不過先貼著耳朵聽聽。
face runa amazed
line
    ja ちゃぷ、きい。ちゃぷ、きい。ずっと遠くで。
    en Splash, squeak. Splash, squeak. A long way off.
    zh 嘩啦，吱。嘩啦，吱。在很遠的地方。
face zinnik sad
line zinnik
    ja 誰かが漕いでる。あの朝、誰かが帰ってくる途中だったんだ。
    en Somebody is rowing. On that morning, somebody was on the way home.
    zh 有人在划船。那天早上，有人正在回家的路上。
