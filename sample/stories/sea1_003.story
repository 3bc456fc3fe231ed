# Maren's first frost, in three ways. The answers are for red, blue and green fragments.
background bg000
music J7_BGM_066
character maren left
character tavenrok right
weather snow
way scales
way short
face maren glad
line maren
    ja 初霜だね。魚屋には上天気だよ。氷がただ。
    en First frost. Lovely weather for a fishmonger. The ice is free.
    zh 初霜啊。賣魚的就愛這天氣，冰不用錢。
choice tunny
    ja 赤身の大物を担いで帰る
    en Carry home the big red tunny
    zh 扛大紅魚回家
choice guess
    ja 青い氷の目方を当てる
    en Guess the weight of the blue ice
    zh 猜藍冰有多重
choice gifts
    ja 緑の海藻で包んで配る
    en Wrap gifts in green seaweed
    zh 用綠海藻包魚送人

label tunny
face maren sad drop
line maren
    ja 魚は四十キロ。担いだ私は、二キロ減った。
    en That's ninety pounds of fish. I've lost four myself.
    zh 魚四十公斤。扛完，我輕了兩公斤。
end

label guess
face maren wink
face tavenrok amazed
line maren
    ja 三百二グラム。……あなたの目方は、黙っておくね。
    en Eleven ounces. I shan't say what you weigh.
    zh 三百零二克。……你有幾斤幾兩，我就不說了。
end

label gifts
face maren glad
move tavenrok shiver
line
    ja 皆、海藻の飾りだと思って、誰も開けなかった。三日目までは。
    en Everybody took it for a decoration, and nobody unwrapped it. That lasted three days.
    zh 大家以為是擺飾，沒人拆開。這樣撐了三天。
end

label scales
line maren
    ja 霜の日は、まず秤を温めるの。冷えた秤は嘘をつくから。
    en On a frosty day you warm the scales first. Cold ones tell lies.
    zh 下霜的日子，得先把秤暖一暖。秤一冷就不老實。
choice stove
    ja 赤い火にかざす
    en Hold them over a red fire
    zh 拿到紅火上烤
choice weights
    ja 青い分銅で確かめる
    en Check them with the blue weights
    zh 用藍砝碼檢查
choice scarf
    ja 緑の襟巻きで包む
    en Wrap them in a green scarf
    zh 用綠圍巾包起來

label stove
face maren amazed
line maren
    ja 温めすぎた。このイワシ、九キロある。
    en That's too warm. This sprat weighs twenty pounds.
    zh 烤過頭了。這條小魚有九公斤。
end

label weights
face maren cross
face tavenrok amazed drop
line maren
    ja 分銅が一つ軽い。……誰か、削った？
    en One of the weights is light. Has somebody been filing it?
    zh 有個砝碼變輕了。……是誰磨過？
end

label scarf
face maren glad nod
line maren
    ja ぴったり。襟巻きのぶんは、まけておくね。
    en Dead right. The scarf's on the house.
    zh 分毫不差。圍巾的重量算我請客。
end

label short
face maren cross
line maren
    ja 初霜だね。一面に降りて、たったの四百グラム。毎年、少し足りないんだよ。
    en First frost. Fourteen ounces, for the whole quay. It's always a little short.
    zh 初霜啊。整個碼頭才四百克，每年都缺斤少兩。
choice more
    ja 赤い手で雪を足す
    en Make it up by hand, red with cold
    zh 凍紅雙手補足分量
choice letter
    ja 青いインクで苦情を書く
    en Write a complaint in blue ink
    zh 用藍墨水寫客訴
choice leeks
    ja 緑の葱で手を打つ
    en Settle for green leeks
    zh 拿綠蔥抵帳

label more
face maren wink
line maren
    ja 今年のぶんは足しておいた。来年は、きっちり頼むよ。
    en I've made it up for this year. Next year, full weight, please.
    zh 今年的我先墊。明年請給足。
end

label letter
face maren glad
face tavenrok amazed
line
    ja 二時間後、雪が降った。詫びと見なされた。
    en Two hours later it snowed. This was taken as an apology.
    zh 兩小時後下雪了。大家認定這是賠禮。
end

label leeks
face maren glad
line maren
    ja 霜に当たった葱は甘い。足りないぶんは、ここにあったんだ。
    en Leeks are the sweeter for a frost. So that's where the rest of it went.
    zh 打過霜的蔥特別甜。少的那些，原來在這裡。
