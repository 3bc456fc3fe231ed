# In the lamp room, the last examination has one question. There are three of it.
background bg007
background off
music QAV_BGM_001
tint A0AAD8 0
room lamp_room dark
figure first left
figure tavenrok right
way practical
way kettle
line tavenrok
    ja 最後の試験だ。船が一隻も来ない晩は、どうする？
    en The last examination. What do you do on a night when no ship is coming?
    zh 最後一道考題。沒有船要來的晚上，你怎麼做？
line first
    ja ともします。
    en Light it.
    zh 點燈。
line tavenrok
    ja なぜだ。油の無駄だぞ。
    en Why? It's a waste of oil.
    zh 為什麼？浪費油啊。
line first
    ja 来ないかどうかは、こっちからは分からないから。
    en Because you can't tell that from here.
    zh 因為從這裡看不出來，是不是真的沒有船。
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
figure first left cheer
line tavenrok
    ja 合格だ。……わしは錆びておらん。これは結露だ。
    en Pass. And this is condensation. It's common in brass.
    zh 及格。……這是水氣，黃銅本來就會這樣。
end

label practical
line tavenrok
    ja 最後の試験は実技だ。ともせ。
    en The last examination is a practical one. Light it.
    zh 最後一關考實作。點燈。
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
figure first left cheer
line first
    ja ……これだけですか？
    en Is that all?
    zh ……就這樣？
line tavenrok
    ja これだけだ。毎晩な。難しいのは、そこだ。
    en That's all. Every night. That is the difficult bit.
    zh 就這樣。每晚都要。難就難在這裡。
end

label kettle
line tavenrok
    ja 最後の試験だ。灯室でいちばん大事な物は？
    en The last examination. What is the most important thing in a lamp room?
    zh 最後一道考題。燈室裡最重要的是什麼？
line first
    ja 登っていく人です。
    en Whoever comes up the stairs.
    zh 爬上來的那個人。
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
figure first left cheer
line tavenrok
    ja 正解は「やかん」だ。……いや、そっちのほうがいいな。書き直しておく。
    en The answer is "the kettle". But I like yours. I'll have the book changed.
    zh 標準答案是「燒水壺」。……不過你的比較好，我去改課本。
