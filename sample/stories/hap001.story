# Three boxes. Answer 1 holds the most and 3 the least, but not always in that order.
background bg002
music J7_BGM_088
character main left
move main query
chance 33 unclaimed
chance 50 doorway
line
    ja 潮が食堂まで来て、箱を三つ置いていった。運べるのは一つだけ。
    en The tide got as far as the mess hall and left three boxes. You have arms for one.
    zh 潮水一路漲進食堂，留下三個箱子，只搬得動一個。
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
outcome success
end

label rope
sound QAV_SE_027
face main wink
line
    ja 半分は光、半分は予備の縄だった。
    en Half of it is light. The other half is spare rope.
    zh 一半是光，另一半是備用的繩子。
outcome success
end

label gold
sound QAV_SE_027
face main sad drop
line
    ja 隅に光がひとつまみ。予算は塗料に消えたらしい。
    en A pinch of light in one corner. The rest went on paint.
    zh 角落裡有一小撮光。預算大概都花在油漆上了。
outcome success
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
outcome success
end

label fragile
sound QAV_SE_027
face main sad drop
line
    ja たしかに割れ物だった。無事なのは、光がひとつまみだけ。
    en It was fragile. One pinch of light has survived.
    zh 果然易碎。只有一小撮光倖存。
outcome success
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
outcome success
end

label doorway
line
    ja 箱が三つ、戸口をふさいでいる。一つどければ人助けだ。
    en Three boxes are blocking the door. Taking one would be a public service.
    zh 三個箱子堵住了門口。搬走一個，也算做好事。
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
outcome success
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
outcome success
end

label gull
sound QAV_SE_027
face main wink
line
    ja 半分は光。もう半分は、カモメが譲らない。
    en Half of the light is yours. The gull has claimed the other half.
    zh 一半的光歸你。另一半，海鷗不肯讓。
outcome success
