# Midwinter in the mess hall, in three ways. The answers are for red, blue and green fragments.
background bg002
music QAV_BGM_000
character first left
character mirel right glad
way clock
way post
line mirel
    ja 冬至の蒸し菓子。中にボタンが入ってて、来年の運が分かる。歯が欠けなければね。
    en Midwinter pudding. There's a button in every slice, and it tells your fortune. Chew gently.
    zh 冬至布丁。每塊裡都有顆鈕扣，能算明年的運勢。輕點咬。
choice red
    ja 赤すぐりの一切れ
    en The slice with red currants
    zh 紅醋栗的那塊
choice blue
    ja 青い炎の一切れ
    en The slice that is still burning blue
    zh 還冒著藍火的那塊
choice green
    ja 緑のヒイラギの一切れ
    en The slice with the green holly
    zh 插著綠冬青的那塊

label red
face first amazed drop
face mirel wink
line mirel
    ja 真鍮のボタン。重い物を運ぶ年になる。手始めに、そのお腹。
    en Brass. You will carry something heavy. You've just eaten it.
    zh 黃銅扣。你會扛很重的東西。剛剛已經吃下去了。
end

label blue
face first amazed hop alarm
line mirel
    ja 貝のボタン。賢くなる。次からは火を消して食べるでしょ。
    en Pearl. You will grow wiser. Next time, for instance, you'll blow it out first.
    zh 貝殼扣。你會變聰明。比方說，下次會先把火吹熄。
end

label green
face first glad
move mirel hop
line mirel
    ja 木のボタン。人を喜ばせる。……それ、私の外套の。秋から探してた。
    en Wood. You will make somebody happy. That's off my coat. I've been looking since autumn.
    zh 木扣。你會讓某人開心。……那是我外套上的，從秋天找到現在。
end

label clock
line mirel
    ja いちばん長い夜は、時計を壁に向ける。誰も寝ない。さて、何をする？
    en On the longest night we turn the clock to the wall, and nobody goes to bed. What shall we do?
    zh 最長的夜要讓鐘面壁，誰也不准睡。玩什麼好呢？
choice dance
    ja 床が赤く焼けるまで踊る
    en Dance until the floor is red-hot
    zh 跳舞跳到地板發紅
choice tell
    ja 青い毛布をかぶって話をする
    en Tell stories under a blue blanket
    zh 蓋著藍毯子講故事
choice apples
    ja 緑のりんごを賭ける
    en Play for green apples
    zh 賭綠蘋果

label dance
sound QAV_SE_146
shake
face first amazed drop
line mirel
    ja 床は、十一時ごろまであった。
    en We had a floor until about eleven.
    zh 地板撐到十一點左右。
end

label tell
face first sad
line first
    ja まだ半分なのに、みんな寝ちゃった。結末、こっちも気になるのに。
    en I'm only halfway, and they're all asleep. I did so want to know how it ends.
    zh 才講一半，大家都睡著了。我自己也很想知道結局。
end

label apples
face first glad hop
face mirel glad
line first
    ja りんごが十四個。あと、逆立ちの借りが九回。
    en That's fourteen apples to me. And I owe nine handstands.
    zh 贏了十四顆蘋果，還欠九次倒立。
end

label post
line mirel
    ja 冬至の郵便。宛名の消えた手紙が三通ある。一通、もらってあげて。
    en The midwinter post. Three letters have lost their names. Do take one in.
    zh 冬至的郵件。有三封信掉了收件人，領養一封吧。
choice bill
    ja 赤い切手の手紙
    en The one with the red stamp
    zh 貼紅郵票的那封
choice whale
    ja 青い切手の手紙
    en The one with the blue stamp
    zh 貼藍郵票的那封
choice seeds
    ja 緑の切手の手紙
    en The one with the green stamp
    zh 貼綠郵票的那封

label bill
sound QAV_SE_005
face first amazed
line first
    ja 請求書だ。錨、一つ。……急に大人になった気がする。
    en It's a bill for one anchor. I've never felt so grown up.
    zh 是帳單：船錨一個。……突然覺得自己長大了。
end

label whale
sound QAV_SE_005
face first glad lean
line first
    ja 一字も読めない。でも最後に鯨の絵。元気そうだ。
    en I can't read a word. But there's a whale at the end, and it looks well.
    zh 一個字都看不懂。不過最後畫了隻鯨魚，氣色不錯。
end

label seeds
sound QAV_SE_005
move first query
face mirel glad
line mirel
    ja 中身は種だけ。読めるのは六月ね。
    en Only seeds. You'll be able to read it in June.
    zh 裡面只有種子。要到六月才讀得懂。
