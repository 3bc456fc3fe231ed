# A light for somebody at home. The answers are for red, blue and green fragments.
background bg000
music J7_BGM_066
character first left
character tavenrok right
weather snow
line tavenrok
    ja 今夜は一人一分、灯を故郷へ向けてよい。色ガラスを選べ。向こうでも見ておる。
    en Tonight everybody may point the lamp at home for one minute. Choose a glass. They'll be looking.
    zh 今晚每人可以把燈朝家鄉照一分鐘。挑片玻璃吧，那邊的人在看。
choice red
    ja 赤「元気です」
    en Red: "Going strong"
    zh 紅：「我很好」
choice blue
    ja 青「勉強しています」
    en Blue: "Learning a lot"
    zh 藍：「學了很多」
choice green
    ja 緑「友だちができました」
    en Green: "Have made friends"
    zh 綠：「交到朋友了」

label red
flash coral
face first sad drop
face tavenrok glad
line
    ja 水平線で小さな灯がまたたいた。「シタギ　カエタカ」
    en A speck on the horizon winked back: WEAR YOUR VEST.
    zh 海平線上有個小光點閃了回來：「衣服多穿點。」
end

label blue
flash blue
face first wink
face tavenrok glad
line
    ja 水平線で小さな灯がまたたいた。「ヤット　カ」
    en A speck on the horizon winked back: ABOUT TIME.
    zh 海平線上有個小光點閃了回來：「總算。」
end

label green
flash moss
face first glad hop
face tavenrok glad
line
    ja 水平線で小さな灯がまたたいた。「ナンニン　イモ　ユデル」
    en A speck on the horizon winked back: HOW MANY. WILL PEEL POTATOES.
    zh 海平線上有個小光點閃了回來：「幾個？我去削馬鈴薯。」
