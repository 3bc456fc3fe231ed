# The last examination has one question.
background bg000
music QAV_BGM_001
character first left
character tavenrok right
line tavenrok
    ja 最後の試験だ。船が一隻も来ない晩は、どうする？
    en The last examination. What do you do on a night when no ship is coming?
    zh 最後一道考題。沒有船要來的晚上，你怎麼做？
move first nod
line first
    ja ともします。
    en Light it.
    zh 點燈。
face tavenrok cross lean
line tavenrok
    ja なぜだ。油の無駄だぞ。
    en Why? It's a waste of oil.
    zh 為什麼？浪費油啊。
face first cross
face tavenrok amazed
line first
    ja 来ないかどうかは、こっちからは分からないから。
    en Because you can't tell that from here.
    zh 因為從這裡看不出來，是不是真的沒有船。
sound QAV_SE_038
face first glad
flash lamp
weather sparks
face tavenrok glad drop
line tavenrok
    ja 合格だ。……わしは錆びておらん。これは結露だ。
    en Pass. And this is condensation. It's common in brass.
    zh 及格。……這是水氣，黃銅本來就會這樣。
