# Runa's thaw, in three ways. The answers are for red, blue and green fragments.
background bg001
music QAV_BGM_000
character runa left
character mirel right
way road
way map
face runa sad
line runa
    ja 雪どけ。夜が短くなってきた。もったいない。
    en The thaw. The nights are getting shorter. It's such a waste.
    zh 融雪了，夜越來越短。真可惜。
choice race
    ja 頬が赤くなるまで夜を追う
    en Chase it until your cheeks are red
    zh 追著夜跑到兩頰發紅
choice bottle
    ja 青い瓶に詰めておく
    en Keep some in a blue bottle
    zh 用藍瓶子存一點
choice frogs
    ja 緑の蛙に任せる
    en Leave it to the green frogs
    zh 交給綠青蛙

label race
face runa wink
face mirel amazed
line runa
    ja 追いついた。頼んだら、三十分だけ残してくれた。
    en I caught up with it. It let me keep half an hour.
    zh 追上了。它答應留半個鐘頭給我。
end

label bottle
face runa glad
line runa
    ja 少しだけ詰めた。星が一つ混ざってた。
    en I only took a little. There's a star in it.
    zh 我只裝了一點點。裡面混了一顆星星。
end

label frogs
face runa amazed
face mirel glad
line
    ja 蛙たちは暗くなるのを待って、彼女の名前を呼んだ。だいたい合っていた。
    en The frogs waited until it was dark, and called her name. They very nearly had it.
    zh 青蛙等天黑了才開口，叫的是她的名字。大致上沒錯。
end

label road
face runa plain nod
line runa
    ja 雪どけで道が荒れてる。次に歩く人のために、直していく。
    en The thaw has spoilt the road. I'm mending it, for whoever walks it next.
    zh 融雪把路弄壞了。我要修好它，給下一個走的人。
choice rocks
    ja 赤い岩をどける
    en Roll the red rocks away
    zh 搬開紅色的大石頭
choice lantern
    ja 青いランタンを吊るす
    en Hang up a blue lantern
    zh 掛一盞藍燈籠
choice verge
    ja 道端を緑にする
    en Sow the verges green
    zh 在路邊種點綠的

label rocks
face runa glad
line runa
    ja いちばん大きいのは動かなかった。だから、長椅子ってことにした。
    en The biggest one wouldn't move, so it's a bench.
    zh 最大的那塊搬不動，所以它現在是長椅。
end

label lantern
move mirel query
line mirel
    ja 昼間も点いてるけど。
    en It's lit in the daytime, too.
    zh 大白天也亮著耶。
face runa wink
line runa
    ja 昼間に迷う人もいるの。
    en People get lost in the daytime, too.
    zh 大白天也有人迷路啊。
end

label verge
face mirel sad
face runa glad
line mirel
    ja それ、私のとっておきの種。……まあいい。あの道は毎日通る。
    en Those were my best seeds. Oh well. I use that road.
    zh 那是我最好的種子。……算了，那條路我天天走。
end

label map
line runa
    ja 雪どけ。暗い所がなくなる前に、地図を作っておきたいの。
    en The thaw. I want a map of all the dark places, before they go.
    zh 融雪了。趁暗的地方還在，我想畫張地圖。
choice flags
    ja 赤い旗を立てて回る
    en Mark them with red flags
    zh 一處一處插紅旗
choice ink
    ja 青いインクで描く
    en Draw them in blue ink
    zh 用藍墨水畫
choice shoots
    ja 緑の芽に道を聞く
    en Ask the green shoots the way
    zh 向綠芽問路

label flags
face mirel cross
line mirel
    ja 庭に二十本も立ってるんだけど。
    en There are twenty of them in my garden.
    zh 我的花園裡插了二十支。
face runa plain
line runa
    ja 球根の下、暗いでしょ。
    en It's dark under the bulbs.
    zh 球莖底下很暗啊。
end

label ink
face runa amazed
line runa
    ja いちばん暗いのは、たたんだ地図の中だった。
    en The darkest place of all was inside the map, once it was folded.
    zh 最暗的地方，原來是摺起來的地圖裡面。
end

label shoots
move runa query
face mirel wink
line mirel
    ja その子たち、やっとそこから出てきたところよ。
    en They've only just got out of there.
    zh 人家才剛從那裡爬出來耶。
