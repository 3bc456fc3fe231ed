# Morning. Whoever has given up gets a plainer one.
forfeit unprinted
room lamp_room ready
figure linnet left
figure tavenrok right
wait 4
line
    ja 赤の版。青の版。角に銛。リネットは全体重でレバーを引いた。
    en Red plate. Blue plate. Harpoon through the corner. Linnet hung her whole weight on the lever.
    zh 紅版。藍版。魚叉釘住一角。琳奈特把全身的重量掛上了拉桿。
sound QAV_SE_038
flash
shake
room lamp_room morning
view left 6
figure linnet left cheer
music QAV_BGM_001
line
    ja 朝になった。ごく普通の朝だった。誰も見たことのない朝だった。
    en It was morning. It was a perfectly ordinary one. Nobody had ever seen anything like it.
    zh 天亮了。再普通不過的一個早晨。誰也沒見過這樣的東西。
room off
background bg008
character linnet left glad
character tavenrok right sad
line tavenrok
    ja 何が見える。
    en What is there?
    zh 看見什麼了？
line linnet
    ja 島が六つ。六十一人、ちゃんと線の中。カモメ。……海。
    en Six islands. Sixty-one people, all inside their lines. Gulls. Sea.
    zh 六座島。六十一個人，都回到輪廓裡了。海鷗。……海。
music off
face linnet sad
line tavenrok
    ja 海だけか。
    en Only sea.
    zh 只有海啊。
wait 1.5
background bg009 1.5
face linnet amazed
face tavenrok amazed alarm
line
    ja ちゃぷ、きい。
    en Splash, squeak.
    zh 嘩啦，吱。
sound QAV_SE_026
letters
    ja ごいーん
    en DOINNG
    zh 哐噹～
music QAV_BGM_001
face linnet glad hop
move tavenrok shiver
line
    ja 鐘は鳴った。生まれて初めて、音を外した。
    en The bell rang. For the first time in his life he was out of tune.
    zh 鐘響了。他這輩子第一次走音。
character linnet off
background bg012
character keeper left glad
oilskins keeper
face tavenrok amazed
line keeper
    ja やかましいねえ。……遅れたかい？
    en What a racket. Am I late?
    zh 吵死了。……我遲到了嗎？
face tavenrok glad drop
line tavenrok
    ja いや。ちょうど朝だ。
    en No. It's only just morning.
    zh 沒有。剛好天亮。
character keeper off
character tavenrok off
background bg010
character keeper left glad
character lumfy right glad
line
    ja 合羽を釘に掛けた。スープは温かかった。四十年の話は、朝ごはんのあと。
    en The coat went on its peg. The soup was warm. It was agreed to mention the forty years after breakfast.
    zh 雨衣掛上了掛鉤。湯還是熱的。大家說好，四十年的事等吃完早餐再提。
character lumfy off
character tavenrok right wink
face keeper wink
line
    ja 灯台守は伏せた札を返した。ひどい手だった。鐘は必死でいかさまをして、やっと負けた。
    en The keeper turned up her cards. It was a dreadful hand. Tavenrok had to cheat quite hard to lose.
    zh 守燈人翻開那手牌，爛透了。塔文洛克拚命作弊，才總算輸掉。
character keeper off
character tavenrok off
background bg001
character mirel middle glad
move mirel nod
line mirel
    ja 霧はまた来る。ただの天気としてね。学校も続く。さ、球根からどいて。
    en There'll be fog again, but only the weather kind. School goes on. Now get off my bulbs.
    zh 霧還會再來，不過只是天氣了。學校照常上課。好了，別踩我的球莖。
character mirel off
background bg011 3
wait 1
caption
    ja 寝坊した見習い　リネット
    en Linnet, who overslept
    zh 睡過頭的學徒　琳奈特
wait 3.8
caption
    ja 音を外した鐘　タヴェンロック
    en Tavenrok, out of tune
    zh 走音的鐘　塔文洛克
wait 3.8
caption
    ja 遅れなかった灯台守　本人
    en The keeper, not late
    zh 沒有遲到的守燈人　本人
wait 3.8
caption
    ja 三頭の羊　羊一頭
    en Three sheep, played by one
    zh 三隻羊　由一隻飾演
wait 3.8
caption
    ja ほか六十一名、今は線の中
    en And sixty-one others, now inside their lines
    zh 以及六十一人　皆已歸位
wait 4.5
caption lamp
    ja おしまい
    en The end
    zh 劇終
wait 7
end

label unprinted
background bg020
character linnet left
character tavenrok right sad
slip tavenrok
line
    ja 鐘は夜の端を両手で握っていた。片方を離した。何も起きないので、もう片方も離した。
    en He had hold of the night by two corners. He let go of one. Nothing terrible happened, so he let go of the other.
    zh 鐘一直攥著夜的兩個角。他鬆開一個，天沒塌，便把另一個也鬆開了。
character tavenrok off
character linnet off
music QAV_BGM_001
tint D2DAE8
background bg008 3
line
    ja 明るくなった。誰も刷っていない朝なので、色が少し足りなかった。
    en It got light. Nobody had printed this one, and it was a little pale.
    zh 天亮了。這個早晨沒人印過，顏色有點不夠。
line
    ja 六十一人が輪郭の中へ戻ってきて、朝ごはんは何かと聞いた。
    en Sixty-one people slid back into their outlines and asked what was for breakfast.
    zh 六十一個人滑回自己的輪廓裡，問早餐吃什麼。
character linnet left
character tavenrok right sad
line tavenrok
    ja 海に、誰かいるか。
    en Anybody on the water?
    zh 海上有人嗎？
line linnet
    ja まだ。
    en Not yet.
    zh 還沒有。
face tavenrok plain
line tavenrok
    ja 「まだ」か。……灯は、つけておいてくれ。
    en Not yet. I see. Leave the lamp on, would you?
    zh 「還」沒有啊。……燈就留著吧。
face linnet glad nod
line
    ja 外はすっかり昼だった。灯は、つけておいた。
    en It was broad daylight. She left it on.
    zh 外頭早已大亮。她還是留著燈。
character linnet off
character tavenrok off
wait 1
caption
    ja おしまい、まであと少し
    en Very nearly the end
    zh 離劇終只差一點
wait 5
