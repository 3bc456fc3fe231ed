# Osk's longest night, in three ways. The answers are for red, blue and green fragments.
background bg002
music QAV_BGM_000
character osk left
character tavenrok right
way voices
way tales
line osk
    ja いちばん長い夜だ。映画にしよう。一本しかないから、ゆっくり見る。
    en The longest night. Let's have the film. There's only the one, so we'll take it slowly.
    zh 最長的夜，來看電影吧。只有一部，慢慢看。
choice crank
    ja 顔が赤くなるまで手で回す
    en Crank it by hand, red in the face
    zh 用手搖到滿臉通紅
choice again
    ja 青い場面だけ見直す
    en Just see the blue part again
    zh 只重看藍色的那段
choice seat
    ja 隣の緑の席を空けておく
    en Keep the green chair beside you free
    zh 把旁邊的綠椅子空著

label crank
face osk sad drop
line osk
    ja 回しすぎた。泣ける場面が四秒で終わった。……それでも満ちるんだな、潮は。
    en I cranked too fast. The sad part took four seconds. There was salt all the same.
    zh 搖太快了，感人的那段四秒就演完。……結果還是漲潮了。
end

label again
face osk wink
line osk
    ja 全部青かった。海の映画だから。
    en It was all blue. It's about the sea.
    zh 整部都是藍的。講海的嘛。
end

label seat
face tavenrok sad lean
line tavenrok
    ja ここは空いておるか。……見るだけだ。わしは泣かん。
    en Is this seat taken? I shall only look. I never cry.
    zh 這位子有人嗎？……我只是看看，我不哭的。
end

label voices
face osk sad query
line osk
    ja 長い夜は苦手だ。起きてると、向こう岸で誰かが呼ぶ。
    en I don't like a long night. You lie there, and somebody calls from the other side.
    zh 我怕長夜。躺著躺著，就聽見對岸有人在喊。
choice row
    ja 赤い灯を目ざして漕ぐ
    en Row for the red light
    zh 朝紅燈划過去
choice answer
    ja 青い闇に返事をする
    en Answer, into the blue dark
    zh 朝藍色的夜裡回話
choice kettle
    ja 緑のやかんを火にかける
    en Put the green kettle on
    zh 把綠水壺放上爐子

label row
face osk amazed
face tavenrok glad
line osk
    ja 沖の浮標だった。……あんたのいとこだって。
    en It was a buoy. He says he's a cousin of yours.
    zh 是外海的浮標。……說是你表弟。
end

label answer
face osk glad nod
line
    ja 答えたのは、こだまだった。それでも三十分、話がはずんだ。
    en What answered was his echo. They had half an hour's talk all the same.
    zh 回話的是他自己的回音。就算這樣，也聊了半個鐘頭。
end

label kettle
face osk glad
line osk
    ja 湯が沸いたら、向こう岸が静かになった。あっちも、お茶の時間らしい。
    en The kettle sang, and the other side went quiet. They must be having theirs.
    zh 水一滾，對岸就安靜了。大概那邊也在喝茶。
end

label tales
face osk glad
line osk
    ja いちばん長い夜だ。渡し舟の話をしようか。短いのと、長いのと、沈むのがある。
    en The longest night. I could tell a ferry story. There's a short one, a long one and one that sinks.
    zh 最長的夜，來講渡船的故事吧。有短的、長的，還有會沉的。
choice short
    ja 赤い帽子の客の、短い話
    en The short one, with the red hat
    zh 短的：戴紅帽的客人
choice long
    ja 青い海を渡る、長い話
    en The long one, with the blue sea
    zh 長的：橫渡藍色大海
choice sinking
    ja 緑の舟の、沈む話
    en The one that sinks, with the green boat
    zh 會沉的：綠色小船

label short
face osk sad
line osk
    ja 客が乗った。降りた。……いい人だった。
    en A man got on. He got off. He was a good man.
    zh 有個人上了船，又下了船。……他是個好人。
end

label long
face tavenrok amazed drop
line
    ja 話は二時に港を出た。五時になっても、向こう岸は見えなかった。
    en The story put out at two. At five there was still no sign of the other side.
    zh 故事兩點離港。到了五點，還看不見對岸。
end

label sinking
face tavenrok cross
line tavenrok
    ja 緑の舟は沈まん。……続けろ。
    en Green boats don't sink. Go on.
    zh 綠色的船不會沉。……你繼續講。
