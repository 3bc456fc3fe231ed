# First frost on the salt pans, in three ways. The answers are for red, blue and green fragments.
background bg003
music J7_BGM_069
character first left
character tavenrok right cross
weather snow
way ice
way mill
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
    ja 止まり方が分かりました。風車を使うんです。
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
    ja 冷えてて、塩もきいてる。あとは皿だけだ。
    en Chilled and ready salted. The island has done the cooking.
    zh 冰鎮過，鹹淡也剛好。就差一個盤子。
end

label ice
face tavenrok sad
line tavenrok
    ja 海の縁が凍った。札を沖の杭に忘れてきてな。氷は薄い。わしは厚い。
    en The sea has frozen at the rim, and I left my cards on the far post. The ice is thin, and I am not.
    zh 海邊結冰了，我的牌忘在外頭那根樁上。冰很薄，我很厚。
choice run
    ja 耳が赤くなるまで走る
    en Run for it, until your ears are red
    zh 衝過去，跑到耳朵發紅
choice test
    ja 青い氷の厚さを調べる
    en Test the blue ice first
    zh 先測測藍冰有多厚
choice crawl
    ja 緑の海藻を伝って這う
    en Crawl out along the green weed
    zh 沿著綠海藻爬過去

label run
sound QAV_SE_191
face first sad shiver drop
line first
    ja 行きは氷より速かった。帰りは、もう氷がなかった。
    en Going out, I was faster than the ice. Coming back there wasn't any.
    zh 去的時候我比冰快。回來的時候，已經沒有冰了。
end

label test
face first wink
face tavenrok amazed
line first
    ja 氷は大丈夫です。先客のあざらしが、札を全部見てました。
    en The ice will hold. There's a seal on it already. He has seen your whole hand.
    zh 冰夠厚。海豹早就坐在上面，把你的牌全看光了。
end

label crawl
face first glad
face tavenrok sad drop
line
    ja 札は全部戻った。以来、エースだけ磯の匂いがする。
    en Every card came back. Since then you can tell the aces by their smell.
    zh 牌全找回來了。從此聞到海味，就知道誰拿了A。
end

label mill
face tavenrok cross
line tavenrok
    ja 風車が凍って、塩が挽けん。台所は、塩のないスープは湯だと言っておる。
    en The windmill has frozen. No salt, and the kitchen says that soup without it is hot water.
    zh 風車凍住了，磨不了鹽。廚房說，沒鹽的湯只能叫熱水。
choice push
    ja 赤い羽根を手で回す
    en Push the red sails round by hand
    zh 用手推紅色的葉片
choice plans
    ja 青い図面を調べる
    en Study the blueprints
    zh 研究藍圖
choice soap
    ja 緑の石鹸を軸に塗る
    en Rub green soap on the axle
    zh 在軸上抹綠肥皂

label push
sound QAV_SE_182
face first glad hop
face tavenrok amazed
line first
    ja 回りました！ こっちも四周しました。
    en It's going round! So did I, four times.
    zh 轉了！我也跟著轉了四圈。
end

label plans
face first wink
face tavenrok amazed
line first
    ja 図面によると、これは胡椒挽きです。
    en According to these it's a pepper mill.
    zh 照圖上看，這是磨胡椒的。
end

label soap
face first glad
face tavenrok glad nod
line tavenrok
    ja よく回る。今夜のスープは泡が立つぞ。
    en Smooth as you like. There will be bubbles in the soup.
    zh 轉得真順。今晚的湯會冒泡泡。
