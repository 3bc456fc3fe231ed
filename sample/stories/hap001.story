# Three boxes: the first holds the most.
background bg002
music ZR5_BGM_045
character main left
move main query
chance 33 lost
chance 50 doorway
line
    ja 潮が食堂まで来て、箱を三つ置いていった。
    en The tide got as far as the mess hall. It has left three boxes.
    zh 潮水一路漲進食堂，留下三個箱子。
goto boxes

label lost
line
    ja 忘れ物の箱が三つ。貼り紙には「お早めに」。日付は去年。
    en Three boxes that nobody has claimed. The notice says "Hurry". It is a year old.
    zh 三個沒人認領的箱子。告示寫著「請盡快領取」，日期是去年。
goto boxes

label doorway
line
    ja 箱が三つ、戸口をふさいでいる。どければ人助けだ。
    en Three boxes are blocking the door. Moving them would be a public service.
    zh 三個箱子堵住了門口。搬走也算做好事。

label boxes
line
    ja 運べるのは一つだけ。
    en You have arms for only one.
    zh 你只搬得動一個。
choice barnacles
    ja フジツボだらけの箱
    en The one with barnacles
    zh 長滿藤壺的那個
choice rope
    ja 縄で縛った箱
    en The one tied with rope
    zh 綁著繩子的那個
choice gold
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
