# Eighteen hours on the Rock, in three ways. The answers are for red, blue and green fragments.
background bg007
music ZR5_BGM_047
character first left
character tavenrok right glad
weather snow
way present
way seals
line tavenrok
    ja 一年でいちばん長い夜だ。わしの好きな日でな。十八時間、どうつぶす？
    en The longest night. My favourite. Eighteen hours of it: what will you do with yours?
    zh 一年裡最長的夜，我最喜歡了。十八個鐘頭，你打算怎麼過？
choice red
    ja 赤いかがり火を守る
    en Keep the red beacon fed
    zh 守著紅紅的篝火
choice blue
    ja 青い星を数える
    en Count the blue stars
    zh 數藍色的星星
choice green
    ja 緑の極光を待つ
    en Wait up for the green lights
    zh 等綠色的極光

label red
flash coral
face first wink
line first
    ja 薪が尽きたから、皿洗いの当番表をくべた。こんなに暖かい火は初めて。
    en The wood ran out, so I burnt the washing-up rota. I've never been so warm.
    zh 柴燒完了，我就把洗碗輪值表丟了進去。從沒這麼暖過。
end

label blue
face first amazed drop
line first
    ja 四千十二。一つ流れたから、四千十一。
    en Four thousand and twelve. Oh. Eleven.
    zh 四千零一十二。啊，掉了一顆。四千零一十一。
end

label green
face first glad
weather sparks
flash 8FD0A0
face tavenrok amazed
line
    ja 三時に空が緑の幕を広げた。鐘でさえ、しばらく黙っていた。
    en At three the sky shook out its curtains. Even the bell had nothing to add.
    zh 三點，天空抖開了綠色的簾子。連鐘都沒話說了。
end

label present
face tavenrok wink
line tavenrok
    ja いちばん長い夜だ。岩のどこかに贈り物を隠した。明るくなる前に見つけろ。急がんでいい。
    en The longest night. I have hidden a present on the Rock. Find it before it gets light. There's no hurry.
    zh 最長的夜。我在岩上藏了份禮物，天亮前找出來。不用急。
choice roll
    ja 赤い岩をどける
    en Roll the red rock aside
    zh 推開紅色大石頭
choice pool
    ja 青い潮だまりを探る
    en Feel about in the blue pool
    zh 伸手探藍色潮池
choice thread
    ja 緑の糸をたどる
    en Follow the green thread
    zh 跟著綠線走

label roll
face first amazed
line first
    ja ろうそくだ。「非常用。暗い所では使わないこと」
    en It's a candle. "For emergencies. Not to be used in the dark."
    zh 是蠟燭。「緊急用。請勿在暗處使用。」
end

label pool
face first amazed alarm
line first
    ja 蟹が親指に。……贈り物って、これですか？
    en There's a crab on my thumb. Is this it?
    zh 有隻螃蟹夾住我的拇指。……禮物是這個？
face tavenrok glad
line tavenrok
    ja いま、そうなった。
    en It is now.
    zh 現在是了。
end

label thread
move first query
sound QAV_SE_024
shake
face tavenrok amazed shiver
line
    ja 糸は岩を三周して、鐘の舌に結んであった。
    en The thread went three times round the Rock. The other end was tied to his clapper.
    zh 線繞了岩石三圈，另一頭綁在鐘舌上。
line tavenrok
    ja 冬至おめでとう。……もう引くな。
    en A merry midwinter. Now let go.
    zh 冬至快樂。……別再拉了。
end

label seals
line tavenrok
    ja いちばん長い夜だ。あざらしが歌っておる。呼ばれてはおらんが、混ざるか。
    en The longest night. The seals are singing. Nobody has invited us. Shall we?
    zh 最長的夜。海豹在唱歌，沒人請我們。要不要去湊一腳？
choice sing
    ja 顔が赤くなるまで歌う
    en Sing until you're red in the face
    zh 唱到滿臉通紅
choice write
    ja 青いインクで書き取る
    en Take it down in blue ink
    zh 用藍墨水記譜
choice tap
    ja 緑の瓶で拍子を取る
    en Beat time on a green bottle
    zh 敲綠瓶子打拍子

label sing
sound QAV_SE_190
shake
face first glad hop
line
    ja 翌日、三隻の船が報告した。「大型のあざらし。新種」
    en Next day three ships reported a new and very large kind of seal.
    zh 隔天有三艘船回報：發現大型海豹，疑似新種。
end

label write
face first sad
line first
    ja 歌は一曲だけ。ニシンの歌です。七番で泣けます。
    en They only know the one song. It's about herring. The seventh verse is very moving.
    zh 牠們只會一首，唱鯡魚的。第七段很催淚。
end

label tap
face first glad note
face tavenrok sad drop
line tavenrok
    ja 半拍遅れた。……聞き入っておったのだ。
    en I came in late. I was listening.
    zh 我慢了半拍。……聽得入迷了。
