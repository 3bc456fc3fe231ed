# Morning.
room lamp_room
figure linnet left
figure tavenrok right
moths 5
line
    ja 赤の版。青の版。角に銛。リネットは全体重でレバーを引いた。
    en Red plate. Blue plate. Harpoon through the corner. Linnet hung her whole weight on the lever.
    zh 紅版。藍版。魚叉釘住一角。琳奈特把全身的重量掛上了拉桿。
sound QAV_SE_038
flash
shake
room lamp_room morning
moths 0
view left 6
figure linnet left cheer
music QAV_BGM_001
line
    ja 朝になった。ごく普通の朝だった。誰も、あんなものは見たことがなかった。
    en It was morning. It was a perfectly ordinary one. Nobody had ever seen anything like it.
    zh 天亮了。再普通不過的一個早晨。誰也沒見過這樣的東西。
room off
background bg008
character linnet left glad
character tavenrok right sad
line tavenrok
    ja 何が見える。
    en What is there?
    zh 有什麼？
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
sound QAV_SE_024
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
line
    ja 「やかましいねえ」と灯台守は舟をつないだ。「遅れたかい？」
    en "What a racket," said the keeper, making fast. "Am I late?"
    zh 「吵死了。」守燈人繫好小船。「我遲到了嗎？」
face tavenrok glad drop
line tavenrok
    ja いや。ちょうど朝だ。
    en No. It's just morning.
    zh 沒有。剛好天亮。
character linnet off
background bg002
character lumfy left glad
line
    ja 合羽は釘に掛かった。スープは温かかった。四十年の話は、朝ごはんのあとになった。
    en The coat went on its peg. The soup was warm. It was agreed to mention the forty years after breakfast.
    zh 雨衣掛上了掛鉤。湯還是熱的。大家說好，四十年的事等吃完早餐再提。
character lumfy off
character tavenrok middle wink
line
    ja 灯台守は伏せた札を返した。ひどい手だった。鐘は必死でいかさまをして、やっと負けた。
    en She turned up her cards. It was a dreadful hand. Tavenrok had to cheat quite hard to lose.
    zh 守燈人翻開那手牌，爛透了。塔文洛克拚命作弊，才總算輸掉。
character tavenrok off
background bg001
character mirel middle glad
move mirel nod
line mirel
    ja 霧はまた来る。ただの天気としてね。学校も続く。さ、球根からどいて。
    en There'll be fog again, but only the weather kind. School goes on. Now get off my bulbs.
    zh 霧還會再來，不過只是天氣了。學校照常上課。好了，別踩我的球莖。
