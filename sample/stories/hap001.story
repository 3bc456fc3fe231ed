# Three boxes. Answer 1 holds the most and 3 the least, but not always in that order. They come most often of all.
music J7_BGM_088
character main left
move main query
outcome success
way unclaimed
way roadblock
way raffle
way seal
way labels
way followed
way lost
way sitting
way queue
line
    ja 潮が道まで来て、箱を三つ置いていった。運べるのは一つだけ。
    en The tide has been up the road and left three boxes. You have arms for one.
    zh 潮水漲到了路上，留下三個箱子，只搬得動一個。
choice barnacles 1
    ja フジツボだらけの箱
    en The one with barnacles
    zh 長滿藤壺的那個
choice rope 2
    ja 縄で縛った箱
    en The one tied with rope
    zh 綁著繩子的那個
choice gold 3
    ja 金色に塗った箱
    en The one painted gold
    zh 漆成金色的那個

label barnacles
sound QAV_SE_027
flash lamp
weather sparks
face main glad hop
line
    ja 縁まで光でいっぱいだ。フジツボは、いい箱を知っている。
    en Full of light to the brim. Barnacles know a good address.
    zh 滿滿一箱的光。藤壺很會挑地方住。
end

label rope
sound QAV_SE_027
face main wink
line
    ja 半分は光、半分は予備の縄だった。
    en Half of it is light. The other half is spare rope.
    zh 一半是光，另一半是備用的繩子。
end

label gold
sound QAV_SE_027
face main sad drop
line
    ja 隅に光がひとつまみ。予算は塗料に消えたらしい。
    en A pinch of light in one corner. The rest went on paint.
    zh 角落裡有一小撮光。預算大概都花在油漆上了。
end

label unclaimed
line
    ja 誰も取りに来ない箱が三つ。貼り紙には「お一人様ひとつ」。
    en Three boxes that nobody has claimed. The notice says one per person.
    zh 三個沒人認領的箱子。告示上寫著「每人限領一個」。
choice heavy 2
    ja 重い箱
    en The heavy one
    zh 很重的那個
choice fragile 3
    ja 「割れ物注意」の箱
    en The one marked "Fragile"
    zh 寫著「易碎」的那個
choice smell 1
    ja においのする箱
    en The one that smells
    zh 有味道的那個

label heavy
sound QAV_SE_027
face main wink
line
    ja 半分は光、半分は錨だった。
    en Half of it is light. The other half is an anchor.
    zh 一半是光，另一半是船錨。
end

label fragile
sound QAV_SE_027
face main sad drop
line
    ja たしかに割れ物だった。無事なのは、光がひとつまみだけ。
    en It was fragile. One pinch of light has survived.
    zh 果然易碎。只有一小撮光倖存。
end

label smell
sound QAV_SE_027
flash lamp
weather sparks
face main glad hop
line
    ja 古い魚が一匹。その下は、光でいっぱいだ。
    en One old fish, and under it light to the brim. So that is why nobody came.
    zh 上面一條老魚，底下滿滿都是光。難怪沒人來領。
end

label roadblock
line
    ja 箱が三つ、道をふさいでいる。一つどければ人助けだ。
    en Three boxes are blocking the way. Taking one would be a public service.
    zh 三個箱子擋住了去路。搬走一個，也算做好事。
choice biggest 3
    ja いちばん大きい箱
    en The biggest
    zh 最大的那個
choice hums 1
    ja 鼻歌まじりの箱
    en The one that hums
    zh 哼著歌的那個
choice gull 2
    ja カモメが座っている箱
    en The one with a gull on it
    zh 上面坐著海鷗的那個

label biggest
sound QAV_SE_027
face main sad drop
line
    ja 中に小さな箱。その中に、光がひとつまみ。
    en There is a smaller box inside. In that one there is a pinch of light.
    zh 裡面是個小一點的箱子。再裡面，是一小撮光。
end

label hums
sound QAV_SE_027
flash lamp
weather sparks
face main glad hop
line
    ja 光がぎっしり。黙っていられないわけだ。
    en It is packed with light. No wonder it couldn't keep quiet.
    zh 裡面塞滿了光，難怪憋不住。
end

label gull
sound QAV_SE_027
face main wink
line
    ja 半分は光。もう半分は、カモメが譲らない。
    en Half of the light is yours. The gull has claimed the other half.
    zh 一半的光歸你。另一半，海鷗不肯讓。
end

label raffle
face main amazed
line
    ja 申し込んだ覚えのない福引で、三等が当たった。賞品は、三つの箱から一つ。
    en You have won third prize in a raffle that you never entered. It is one of these boxes.
    zh 你中了三獎，雖然你沒買過彩券。獎品是箱子，三選一。
choice ticks 2
    ja ちくたく鳴る箱
    en The one that ticks
    zh 滴答響的那個
choice bow 3
    ja リボンのついた箱
    en The one with a bow
    zh 打了蝴蝶結的那個
choice warm 1
    ja ほんのり温かい箱
    en The one that is warm
    zh 暖暖的那個

label ticks
sound QAV_SE_027
face main wink
line
    ja 半分は光、半分は目覚まし時計。昨日の朝に合わせてある。
    en Half of it is light. The other half is an alarm clock, set for yesterday.
    zh 一半是光，另一半是鬧鐘，定在昨天早上。
end

label bow
sound QAV_SE_027
face main sad drop
line
    ja 光がひとつまみ。リボンをほどき始めたときは、もっとあった。
    en A pinch of light. There was more when you began on the bow.
    zh 一小撮光。你開始解蝴蝶結的時候，本來還有很多。
end

label warm
sound QAV_SE_027
flash lamp
weather sparks
face main glad hop
line
    ja 光でいっぱいだ。ぐっすり眠っている。つま先立ちで運んだ。
    en It is full of light, fast asleep. You carry it away on tiptoe.
    zh 滿滿一箱光，睡得正熟。你踮著腳把它搬走。
end

label seal
line
    ja あざらしが箱を三つ売っている。一箱、ニシン一匹。手持ちは一匹。
    en A seal is selling boxes at a herring each. You have one herring.
    zh 一隻海豹在賣箱子，一箱一條鯡魚。你只有一條鯡魚。
choice pushed 3
    ja 鼻で押してくる箱
    en The one it pushes at you
    zh 牠用鼻子推過來的那個
choice ignored 1
    ja あざらしが見ようとしない箱
    en The one it won't look at
    zh 牠不肯看的那個
choice under 2
    ja いちばん下の箱
    en The one at the bottom
    zh 墊在最下面的那個

label pushed
sound QAV_SE_027
face main sad drop
line
    ja 光がひとつまみと、ニシンの骨が四匹ぶん。商売は順調らしい。
    en A pinch of light, and the bones of four herrings. Business has been good.
    zh 一小撮光，和四條鯡魚的骨頭。看來生意不錯。
end

label ignored
sound QAV_SE_027
flash lamp
weather sparks
face main glad hop
line
    ja 光でいっぱいだ。あざらしは、人前では言えないことを言った。
    en It is full of light. The seal says a word that it learned from sailors.
    zh 滿滿都是光。海豹說了一句跟水手學來的話。
end

label under
sound QAV_SE_027
face main wink
line
    ja 半分は光。もう半分は、店を支えていた。
    en Half of it is light. The other half was holding up the shop.
    zh 一半是光，另一半是這家店的地基。
end

label labels
line
    ja 箱が三つ、札がついている。書いたのは、税金の嫌いな人だ。
    en Three boxes, each with a label. Somebody has weighed them for you.
    zh 三個箱子都貼了標籤。寫標籤的人很怕繳稅。
choice lightest 3
    ja 「光あり」
    en "Very light indeed"
    zh 「全是光」
choice lighter 2
    ja 「光少々」
    en "Quite light"
    zh 「有點光」
choice light 1
    ja 「光なし」
    en "Light"
    zh 「沒有光」

label lightest
sound QAV_SE_027
face main sad drop
line
    ja 光がひとつまみ。嘘は書いていない。
    en It is. There is hardly a pinch of anything in it.
    zh 一小撮光。嚴格說來，也不算騙人。
end

label lighter
sound QAV_SE_027
face main wink
line
    ja 半分は光、半分は、役所に出す言い訳だった。
    en Half of it is light. The other half is feathers.
    zh 一半是光，另一半是寫好的藉口。
end

label light
sound QAV_SE_027
flash lamp
weather sparks
face main glad hop
line
    ja 光でいっぱいだ。役人が去るまで、ふたに座って隠した。
    en You can hardly lift it. It is light from top to bottom.
    zh 滿滿都是光。稅務員經過時，你一屁股坐在蓋子上。
end

label followed
face main amazed
line
    ja 箱が三つ、さっきの角からついてくる。振り返ると、止まる。
    en Three boxes have been following you since the last bend. When you look round, they stop.
    zh 從上個轉角起，就有三個箱子跟著你。你一回頭，它們就停。
choice leader 2
    ja 先頭の箱
    en The one in front
    zh 帶頭的那個
choice shy 1
    ja うしろに隠れている箱
    en The one hiding behind it
    zh 躲在後面的那個
choice stone 3
    ja 石のふりをしている箱
    en The one pretending to be a stone
    zh 假裝是石頭的那個

label leader
sound QAV_SE_027
face main wink
line
    ja 半分は光、半分は蟹だった。
    en Half of it is light. The other half is crab.
    zh 一半是光，另一半是螃蟹。
end

label shy
sound QAV_SE_027
flash lamp
weather sparks
face main glad hop
line
    ja 光でいっぱいだ。人前で輝くのが、苦手なだけだった。
    en It is full of light. It simply doesn't like to shine in company.
    zh 滿滿都是光。它只是不習慣在人前發亮。
end

label stone
sound QAV_SE_027
face main sad drop
line
    ja 石だった。下に、光がひとつまみ。
    en It is a stone. There is a pinch of light under it.
    zh 真的是石頭。底下有一小撮光。
end

label lost
line
    ja 忘れ物が三箱。何をなくしたか言えれば、一つ持っていける。
    en Three boxes of lost property. You may have one, if you can say what you have lost.
    zh 三箱失物。說得出自己丟了什麼，就能領走一箱。
choice bearings 2
    ja 道です
    en "My way"
    zh 「方向」
choice patience 3
    ja 根気です
    en "My patience"
    zh 「耐心」
choice count 1
    ja どこまで数えたか、です
    en "Count"
    zh 「數到哪裡了」

label bearings
sound QAV_SE_027
face main wink
line
    ja 半分は光、半分は、よその島の地図だった。
    en Half of it is light. The other half is a map of somewhere else.
    zh 一半是光，另一半是別座島的地圖。
end

label patience
sound QAV_SE_027
face main sad drop
line
    ja 見つかるまで一時間待った。光がひとつまみ。
    en It takes an hour to find. There is a pinch of light in it.
    zh 等了一個鐘頭才找到。裡面有一小撮光。
end

label count
sound QAV_SE_027
flash lamp
weather sparks
face main glad hop
line
    ja 光を詰めた人も、そうだった。箱は縁までいっぱいだ。
    en So had whoever put the light in. It is full to the brim.
    zh 裝光的人也忘了。箱子滿得蓋不起來。
end

label sitting
line
    ja 箱が三つと、置き手紙。「釣りに行きます。一つ預かってください」
    en Three boxes and a note: "Gone fishing. Kindly look after one."
    zh 三個箱子和一張紙條：「釣魚去了，麻煩照顧一個。」
choice quiet 3
    ja 「おとなしい子です」の箱
    en The one marked "No trouble"
    zh 寫著「很乖」的那個
choice fed 1
    ja 空の皿が前にある箱
    en The one with an empty bowl
    zh 面前擺著空碗的那個
choice lead 2
    ja ひもでつないである箱
    en The one on a lead
    zh 拴著繩子的那個

label quiet
sound QAV_SE_027
face main sad drop
line
    ja 光がひとつまみと、裏に穴。あとは火曜日に逃げたらしい。
    en A pinch of light, and a hole in the back. The rest got out on Tuesday.
    zh 一小撮光，背後有個洞。其餘的星期二就溜了。
end

label fed
sound QAV_SE_027
flash lamp
weather sparks
face main glad hop
line
    ja 光でいっぱいだ。よく食べて、よく育っている。
    en It is full of light, and has clearly been eating well.
    zh 滿滿都是光，看來胃口一直很好。
end

label lead
sound QAV_SE_027
face main wink
line
    ja 半分は光、半分は、かじられたスリッパだった。
    en Half of it is light. The other half is a slipper, chewed.
    zh 一半是光，另一半是啃過的拖鞋。
end

label queue
face main amazed
line
    ja 箱が三つ、列を作っている。列の先には、誰もいない。自分のほかは。
    en Three boxes are standing in a queue. There is nothing at the head of it but you.
    zh 三個箱子在排隊。隊伍最前頭什麼也沒有，只有你。
choice polite 1
    ja 順番を譲っている箱
    en The one that lets the others go first
    zh 一直禮讓別人的那個
choice ticket 2
    ja 番号札を持った箱
    en The one with a ticket
    zh 拿著號碼牌的那個
choice pushy 3
    ja 割りこんできた箱
    en The one that pushes in
    zh 插隊的那個

label polite
sound QAV_SE_027
flash lamp
weather sparks
face main glad hop
line
    ja 光でいっぱいだ。ふたまで持たせてくれた。
    en It is full of light. It insists that you take the lid as well.
    zh 滿滿都是光，連蓋子都非要你收下。
end

label ticket
sound QAV_SE_027
face main wink
line
    ja 半分は光、半分は番号札だった。
    en Half of it is light. The other half is more tickets.
    zh 一半是光，另一半還是號碼牌。
end

label pushy
sound QAV_SE_027
face main sad drop
line
    ja 光がひとつまみ。急いでいたのは、漏れていたからだ。
    en A pinch of light. It was in a hurry because it leaks.
    zh 一小撮光。它那麼急，是因為一直在漏。
