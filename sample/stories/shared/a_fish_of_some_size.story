# Two witnesses agree on their story.
background bg005
music ZR5_BGM_045
character first left sad
character second right
move first lean
line first
    ja 逃げられた。見たよね？ このくらいあった。
    en It got away. You saw it, though? It was this long.
    zh 跑了。你看到了吧？有這麼長。
face second cross
line second
    ja イワシだったよ。
    en It was a sprat.
    zh 那是條小鯡魚。
move first drop
line first
    ja 今週は、いいことが一つもなかったんだ。
    en I've had a very bad week.
    zh 我這星期過得很糟。
background bg002
face second glad hop
face first amazed
line second
    ja みんな聞いて。舟より長かった。片目に傷があって、こっちの名前を知ってた。
    en Listen, everybody. It was longer than the boat. It had one eye, and it knew our names.
    zh 大家聽我說。那條魚比船還長，獨眼，還叫得出我們的名字。
face first wink note
line first
    ja ……そこまでじゃなかったよ。
    en Oh, it wasn't as big as all that.
    zh ……也沒那麼大啦。
