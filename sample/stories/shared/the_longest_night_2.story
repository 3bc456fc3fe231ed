# The midwinter pudding. The answers are for red, blue and green fragments.
background bg002
music QAV_BGM_000
character first left
character mirel right glad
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
