# First frost in the garden, in three ways. The answers are for red, blue and green fragments.
background bg001
music QAV_BGM_000
character first left
character mirel right
weather snow
way greenhouse
way snowman
move first shiver
line mirel
    ja 初霜。ポンプは凍る、窓は曇る、苗は震える。手は二本でしょ。一つ選んで。
    en First frost. The pump's frozen, the windows are furred, the seedlings are shivering. Pick one.
    zh 初霜。幫浦凍了，窗戶花了，菜苗在發抖。挑一樣救吧。
choice red
    ja 赤い火でポンプを温める
    en Thaw the pump with a good red fire
    zh 生一堆紅火烤幫浦
choice blue
    ja 青い霜の模様を写す
    en Copy the blue ferns off the glass
    zh 描下窗上的藍色霜花
choice green
    ja 緑の苗に毛布をかける
    en Tuck in the green seedlings
    zh 替綠苗蓋被子

label red
face first glad hop
face mirel amazed
line first
    ja 出た！ しかもお湯だ。……取っ手はどこへ行った？
    en It runs! It runs hot, even. I wonder where the handle went.
    zh 出水了！還是熱的。……把手跑哪去了？
end

label blue
face first amazed
line first
    ja 同じ形が一つもない。霜って、よほど暇なんだね。
    en No two alike. The frost must have a lot of free time.
    zh 沒有兩朵是一樣的。霜一定很閒。
end

label green
face mirel glad
face first glad note
line mirel
    ja 子守歌までは頼んでない。……でも、葱には効いたみたい。
    en I didn't ask for the lullaby. But the leeks seem to have liked it.
    zh 我沒叫你唱搖籃曲。……不過蔥好像很受用。
end

label greenhouse
line mirel
    ja 初霜。温室のストーブが消えた。今夜は誰か、レモンの相手をしてやって。
    en First frost, and the greenhouse stove is out. Somebody must keep the lemons company tonight.
    zh 初霜。溫室的爐子熄了，今晚得有人陪陪檸檬。
choice stoke
    ja ストーブが赤くなるまで焚く
    en Stoke the stove until it glows red
    zh 把爐子燒到發紅
choice read
    ja 青いランプで本を読んでやる
    en Read to them by a blue lamp
    zh 點著藍燈念書給它們聽
choice nap
    ja 緑の葉にくるまって寝る
    en Sleep in among the green leaves
    zh 裹著綠葉陪它們睡

label stoke
face first glad hop
face mirel amazed
line mirel
    ja バナナがなってる。植えた覚えはないのに。
    en There are bananas. I never planted bananas.
    zh 結香蕉了。我又沒種香蕉。
end

label read
face first wink
line first
    ja 極地探検の本にした。それからは、誰も寒いと言わない。
    en I chose a book about the Pole. They've stopped complaining.
    zh 我念了一本極地探險記，之後就沒人喊冷了。
end

label nap
face first amazed query
face mirel wink
line mirel
    ja 耳のうしろにレモンがなってる。取らないで、まだ若いから。
    en There's a lemon growing behind your ear. Leave it, it isn't ripe.
    zh 你耳朵後面結了顆檸檬。別摘，還沒熟。
end

label snowman
face mirel cross
line mirel
    ja 誰かが葱の上に雪だるまを作った。どいてもらって。なるべく丁寧に。
    en Somebody has built a snowman on my leeks. Get him to move. Politely, if you can.
    zh 有人把雪人堆在我的蔥上。請他讓一讓，客氣點。
choice rake
    ja 赤い鼻と熊手を渡す
    en Give him a red nose and a rake
    zh 給他紅鼻子和耙子
choice ask
    ja 青い帽子を取って事情を聞く
    en Take off your blue hat, and ask him why
    zh 摘下藍帽，請教他原因
choice carry
    ja 緑のベンチまで運ぶ
    en Carry him to the green bench
    zh 把他搬到綠色長椅上

label rake
face mirel glad
face first amazed drop
line mirel
    ja もう畝を二本ならした。あなたも見習って。
    en He has raked two beds already. You might take notice.
    zh 他已經耙好兩畦地了。學著點。
end

label ask
face first glad nod
face mirel amazed
line
    ja 雪だるまは一時間、何も言わなかった。この冬いちばん、実のある話し合いだった。
    en For an hour the snowman said nothing. It was the best talk that anybody had had all winter.
    zh 雪人一個鐘頭沒說話。那是整個冬天最投機的一次談話。
end

label carry
face mirel glad
face first wink
line first
    ja 毛布が欲しいって。あとのことは考えてないみたい。
    en He would like a blanket. I don't think he has thought it through.
    zh 他說想要條毯子。我看他是沒想清楚。
