# First frost in the mess hall, in three ways. The answers are for red, blue and green fragments.
background bg002
music QAV_BGM_000
character first left
character mirel right
way bed
way cocoa
move first shiver
line mirel
    ja 霜が降りたら、毛糸の箱を開ける決まり。歴代の忘れ物よ。一つ取って。
    en At first frost we open the wool chest. It's everything anybody ever left behind. Take one.
    zh 初霜一到就開冬衣箱，裡面是歷屆學徒忘了帶走的。挑一件。
choice red
    ja 赤い襟巻き
    en The red scarf
    zh 紅圍巾
choice blue
    ja 青い帽子
    en The blue cap
    zh 藍帽子
choice green
    ja 緑の靴下
    en The green socks
    zh 綠襪子

label red
face first amazed drop
face mirel wink
line mirel
    ja それ、雪だるまの。木曜までは貸してくれるって。
    en That one is the snowman's. He can spare it until Thursday.
    zh 那是雪人的。他說可以借到星期四。
end

label blue
face first wink
line first
    ja 裏に試験の答えが編みこんである。しかも三問目が違う。
    en Somebody has knitted the examination answers into the lining. Number three is wrong.
    zh 內裡織著考試答案。第三題還是錯的。
end

label green
face first amazed
face mirel glad
line mirel
    ja 元は白よ。それは苔。水をやれば、ずっと暖かい。
    en They used to be white. That's moss. Water them and they'll last for ever.
    zh 本來是白的，那是青苔。記得澆水，可以暖一輩子。
end

label bed
line mirel
    ja 初霜。寝床はどれも氷みたい。温めてくれるものを、一つ連れていって。
    en First frost, and the beds are like ice. Take something up with you to warm yours.
    zh 初霜，床鋪冷得像冰。挑一樣帶上去暖被窩。
choice brick
    ja 赤く焼いた煉瓦
    en A red-hot brick
    zh 燒紅的磚頭
choice cat
    ja 青い首輪の猫
    en The cat with the blue collar
    zh 戴藍項圈的貓
choice seedlings
    ja 緑の苗の箱
    en A tray of green seedlings
    zh 一盤綠菜苗

label brick
sound QAV_SE_146
face first amazed drop
line first
    ja 足は温まった。そのあと煉瓦は、まっすぐ下の階へ帰った。
    en My feet were lovely. Then the brick went back downstairs, by the shortest way.
    zh 腳是暖了。後來磚頭抄最近的路，回樓下去了。
end

label cat
face first wink
face mirel glad
line first
    ja 猫が寝台を使った。夜更けに、隅を少し分けてくれた。
    en The cat had the bed. Towards the end she let me have a corner.
    zh 床歸貓睡。後半夜，牠分了我一個角。
end

label seedlings
face first glad
face mirel glad note
line mirel
    ja 一晩で五センチのびた。みんな、枕のほうを向いて。
    en They've grown two inches in the night. All of them lean towards the pillow.
    zh 一夜長高五公分，全都朝枕頭那邊歪。
end

label cocoa
line mirel
    ja 初霜の晩はココア。六十二人ぶん。今年はあなたの番。
    en At first frost there's cocoa, for sixty-two. This year it's your turn to make it.
    zh 初霜的晚上要喝可可，六十二人份。今年輪到你煮。
choice pepper
    ja 赤い唐辛子を入れる
    en Put red pepper in it
    zh 加紅辣椒
choice measure
    ja 青い計量カップで量る
    en Pour it out by the blue measure
    zh 用藍量杯分裝
choice mint
    ja 緑のミントを浮かべる
    en Float some green mint on top
    zh 放上綠薄荷

label pepper
face mirel amazed
face first sad drop
line mirel
    ja もう誰も寒がらない。二人は、まだ口がきけない。
    en Nobody is cold any more. Two of them still can't speak.
    zh 現在沒人喊冷了。有兩個到現在還說不出話。
end

label measure
face first cross query
line first
    ja 六十二杯、一滴の狂いもなし。……後ろの人、さっきは口ひげなかったよね？
    en Sixty-two cups, to the drop. You at the back: last time you had no moustache.
    zh 六十二杯，一滴不差。……後面那位，你剛剛還沒有鬍子吧？
end

label mint
face first amazed
face mirel wink
line mirel
    ja それ、ミントじゃなくて、いらくさ。……おかわりの列ができてる。
    en That isn't mint, it's nettles. They're queuing for a second cup.
    zh 那不是薄荷，是蕁麻。……可是大家都在排隊續杯。
