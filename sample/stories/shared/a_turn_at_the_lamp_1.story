# In the lamp room with the bell, and one match. It goes three ways.
background bg007
background off
music QAV_BGM_001
tint A0AAD8 0
room lamp_room dark
figure first left
figure tavenrok right
way speech
way moths
line tavenrok
    ja 今夜はお前がともせ。マッチは一本。それが伝統だ。
    en Tonight you light her. One match. That is the tradition.
    zh 今晚由你點燈。只有一根火柴，這是傳統。
line
    ja マッチは折れた。
    en The match broke.
    zh 火柴斷了。
line tavenrok
    ja 箱ごと渡すのも伝統だ。一本目で点けた者はおらん。
    en The whole box is tradition, too. Nobody has ever done it with the first.
    zh 再給一整盒，也是傳統。從來沒人第一根就點著。
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
figure first left cheer
line first
    ja ……点いた。あんなに遠くまで。この手から。
    en There. Look how far it goes. And it started in my hand.
    zh ……亮了。照得那麼遠。是從我手裡出去的。
line tavenrok
    ja 眉毛はまた生える。おめでとう、灯台守。
    en The eyebrows grow back. Good evening, keeper.
    zh 眉毛會再長的。晚安，守燈人。
end

label speech
line tavenrok
    ja 今夜はお前の番だ。演説を用意した。九枚ある。
    en Tonight it's your turn. I have prepared a speech. There are nine pages.
    zh 今晚輪到你了。我準備了一篇演講，共九頁。
line first
    ja 読んでるあいだに、ともしていいですか？
    en May I light it while you read?
    zh 你念的時候，我可以先點燈嗎？
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
figure first left cheer
line tavenrok
    ja 「辛抱について」の章が、まるごと余ったぞ。
    en That leaves me with the whole chapter on patience.
    zh 害我整章「談耐心」都沒用上。
line first
    ja 聞かせてください。夜は長いので。
    en Do read it. It's a long night.
    zh 念給我聽吧，反正夜還長。
end

label moths
line tavenrok
    ja 灯をともすのは難しくない。敵は風と、湿気と、緊張と、蛾だけだ。
    en There's nothing to it. All you need to fear is wind, damp, nerves and moths.
    zh 點燈不難。要提防的只有風、濕氣、緊張，還有飛蛾。
line first
    ja 蛾？
    en Moths?
    zh 飛蛾？
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
moths 11
figure first left cheer
line
    ja 灯がともると、蛾が十一匹、時間どおりに現れた。
    en The lamp was lit, and eleven of them arrived, as if by appointment.
    zh 燈一亮，十一隻飛蛾準時到場。
line tavenrok
    ja お前の客だ。手を振ってやれ。
    en Your public. Do wave.
    zh 你的觀眾來了。揮揮手吧。
