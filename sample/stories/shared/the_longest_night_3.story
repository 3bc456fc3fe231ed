# Midwinter on the quay, in three ways. The answers are for red, blue and green fragments.
background bg000
music J7_BGM_066
character first left
character tavenrok right
weather snow
way bottles
way ship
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
end

label bottles
line tavenrok
    ja いちばん長い夜には、瓶がよく流れ着く。三本来た。一本は読んでよい。
    en The longest night is a good one for bottles. Three have come in. You may read one.
    zh 最長的夜，漂流瓶特別多。今晚來了三個，你可以讀一個。
choice lift
    ja 赤い瓶
    en The red bottle
    zh 紅瓶子
choice volume
    ja 青い瓶
    en The blue bottle
    zh 藍瓶子
choice own
    ja 緑の瓶
    en The green bottle
    zh 綠瓶子

label lift
face first wink
line first
    ja 「拾った人へ。重い物は、腰ではなく膝で」
    en "To the finder: lift with the knees, not the back."
    zh 「給撿到的人：搬重物請用腿，別用腰。」
end

label volume
face first amazed
line first
    ja 「救助は不要。ただし、第二巻を送られたし」
    en "No need of rescue. Kindly send volume two."
    zh 「不必救援。請寄第二冊。」
end

label own
face first plain
face tavenrok sad
line tavenrok
    ja ……それはわしのだ。毎年、帰ってくる。
    en Ah. No. That one is mine. It comes back every year.
    zh ……那是我的。每年都會漂回來。
end

label ship
line tavenrok
    ja 沖の船の灯が切れた。直るまで、誰かが話し相手になる決まりだ。
    en There's a ship out there with a broken lamp. Until it's mended, somebody keeps her company. That is the rule.
    zh 外海有艘船燈壞了。照規矩，修好之前要有人陪它聊天。
choice rockets
    ja 赤い花火を上げる
    en Send up red rockets
    zh 放紅色煙火
choice riddle
    ja 青い灯でなぞなぞを出す
    en Ask her a riddle in blue lights
    zh 打藍燈出謎語
choice flag
    ja 緑の旗を振って歌う
    en Wave a green flag, and sing
    zh 揮著綠旗唱歌

label rockets
sound QAV_SE_151
flash coral
shake
face first amazed
face tavenrok glad
line
    ja 向こうも礼砲で返した。窓が九枚割れ、双方とも上機嫌だった。
    en She answered with a salute. Nine windows went, in the best of spirits.
    zh 對方鳴禮砲回應。震破九扇窗，賓主盡歡。
end

label riddle
flash blue
face first wink
line
    ja 一時間後に返事が来た。「ニシン？」 全員で考えたらしい。
    en An hour later she answered: A HERRING? The whole crew had been at it.
    zh 一小時後對方回：「鯡魚？」看來全船都在想。
end

label flag
face first sad drop
line first
    ja 「もう一曲」と言われました。そのあと「静かに」とも。でも、丁寧に。
    en They asked for one more. After that they asked for quiet, but very nicely.
    zh 對方先說「再來一首」，然後說「安靜點」。不過很客氣。
