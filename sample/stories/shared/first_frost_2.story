# The salt pans bear. The answers are for red, blue and green fragments.
background bg003
music J7_BGM_069
character first left
character tavenrok right cross
weather snow
move tavenrok shiver
line tavenrok
    ja 初霜だ。言っておくが、わしを舐めるな。毎年一人はくっつく。
    en First frost. Do not lick me. Every year there's one.
    zh 初霜了。先說好，別舔我。每年都有一個黏上去的。
face tavenrok plain
line tavenrok
    ja 今夜は休みにする。凍った塩田で、好きにしろ。
    en The pans have frozen and the evening is yours.
    zh 鹽田結冰了，今晚放假，隨你玩。
choice red
    ja 頬が赤くなるまで滑る
    en Skate until your face is red
    zh 溜冰溜到臉通紅
choice blue
    ja 青い氷の下をのぞく
    en Look down through the blue ice
    zh 看看藍色的冰底下
choice green
    ja 緑の浜菜を摘む
    en Pick the last green samphire
    zh 採最後的綠海蓬子

label red
sound QAV_SE_146
shake
face first wink
line first
    ja 止まり方が分かった。風車を使うんだ。
    en I've found out how to stop. You use the windmill.
    zh 我學會怎麼停了。用風車。
end

label blue
face first glad lean
line first
    ja 蟹がこっちを見上げてる。向こうも休みらしい。
    en There's a crab looking up. I think it has the evening off too.
    zh 有隻螃蟹正抬頭看我。牠大概也放假。
end

label green
face first glad note
line first
    ja 冷えてて、塩もきいてる。料理のほうが先に済んでた。
    en Chilled and ready salted. The island has done the cooking.
    zh 冰鎮過，鹽也放好了。島已經把菜做完了。
