# One match.
background bg000
music QAV_BGM_001
character first left
character tavenrok right
line tavenrok
    ja 今夜はお前がともせ。マッチは一本。それが伝統だ。
    en Tonight you light her. One match. That is the tradition.
    zh 今晚由你點燈。只有一根火柴，這是傳統。
face first amazed drop
line
    ja マッチは折れた。
    en The match broke.
    zh 火柴斷了。
face tavenrok wink
line tavenrok
    ja 箱ごと渡すのも伝統だ。一本目で点けた者はおらん。
    en So is this box. Nobody has ever done it with the first.
    zh 再給一整盒，也是傳統。從來沒人第一根就點著。
sound QAV_SE_038
flash lamp
weather sparks
face first glad hop
line first
    ja ……点いた。あんなに遠くまで。この手から。
    en There. Look how far it goes. And it started in my hand.
    zh ……亮了。照得那麼遠。是從我手裡出去的。
face tavenrok glad nod
line tavenrok
    ja 眉毛はまた生える。おめでとう、灯台守。
    en The eyebrows grow back. Good evening, keeper.
    zh 眉毛會再長的。晚安，守燈人。
