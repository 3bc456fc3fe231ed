# Two towns, two names, one knot.
background bg000
music J7_BGM_066
character first left cross
character second right
line first
    ja 舟をつなぐなら「ばあさんの肘」結び。うちでは常識。
    en You tie up a boat with a Widow's Elbow. Everybody knows that.
    zh 繫船就該用「寡婦肘」結，這是常識。
face second cross lean
line second
    ja 「眠り鰻」に決まってる。ほら、こう。
    en With a Sleeping Eel. Look. Like so.
    zh 當然是「睡鰻」結。你看，這樣。
face first amazed
face second amazed
line
    ja 一時間の議論のすえ、並べてみた。同じ結び目だった。
    en After an hour they laid the two side by side. It was the same knot.
    zh 吵了一個鐘頭，擺在一起一比，是同一種結。
face first glad query
line first
    ja どっちも正しかったわけだ。で、舟は？
    en So we were both right. Where's the boat?
    zh 所以我們都對。那船呢？
sound QAV_SE_191
face second sad drop
face first sad drop
line
    ja 泳ぎ方については、意見が一致した。
    en On swimming they found themselves in complete agreement.
    zh 至於該怎麼游泳，兩人倒是意見一致。
