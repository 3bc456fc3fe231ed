# The charcoal watch: intelligence or endurance.
background bg006
music QLM_BGM_036
character main left
move main nod
line
    ja 炭焼きに窯の番を頼まれた。「煙が青くなったら起こして」と言って、もう寝ている。
    en The charcoal burner asks you to mind the heap. "Wake me when the smoke turns blue." He is already asleep.
    zh 燒炭人請你顧窯。「煙變藍了就叫我。」話沒說完就睡著了。
choice int
    ja 青くなる時刻を計算する
    en Calculate when that will be
    zh 算出煙何時變藍
choice end
    ja 一晩じゅう見つめる
    en Watch it the whole night
    zh 盯它一整夜

label int
face main wink
line
    ja 四時十分と出た。煙は四時十二分に青くなり、少しすまなそうだった。
    en You make it ten past four. The smoke turns at twelve past, and looks sorry.
    zh 你算出是四點十分。煙在四點十二分變藍，顯得有點不好意思。
end

label end
face main glad drop
line
    ja 灰色には三十一種類あると知った。三十二番目が青だった。
    en There prove to be thirty-one kinds of grey. The thirty-second is blue.
    zh 原來灰色有三十一種。第三十二種是藍色。
