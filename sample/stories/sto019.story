# The last opponent, three times over. The first two fights may be lost, and all three may be spared.
background bg007
music ZR5_BGM_047
character tavenrok right
character linnet left
slip tavenrok
line tavenrok
    ja 朝が来れば、誰も鐘など要らなくなる。わしが心配しているのはそれだけだ。
    en When morning comes, nobody will need a bell. That is all I am worried about.
    zh 天一亮，就沒人需要鐘了。我擔心的只有這個。
face linnet cross
line linnet
    ja 嘘が下手。札ではあんなに上手なのに。
    en You lie much better at cards.
    zh 你打牌的時候，謊說得好多了。
battle
face tavenrok cross drop
line tavenrok
    ja 今のは練習だ。
    en That one was practice.
    zh 剛才那場只是練習。
face linnet plain
line linnet
    ja 伝言があるの。「私の手札を見るんじゃないよ」。
    en I have a message. You're to leave her cards alone.
    zh 有人託我帶話：不准偷看她的牌。
face tavenrok sad shiver
line tavenrok
    ja ……見ておらん。四十年、あの手札だけは一度も。ええい、次だ！
    en I have. Forty years, and it's the one hand I never looked at. Again!
    zh ……我沒看。四十年了，只有那手牌我一次也沒看。再來！
battle
face tavenrok cross shiver
line tavenrok
    ja 三本勝負と言ったはずだ。最後の一本だけ数える。
    en I am sure that I said best of three. Only the last one counts.
    zh 我應該說過要比三場。只算最後一場。
character linnet middle
line linnet
    ja 怖いなら、隣にいてあげる。
    en If you're frightened, I'll stand next to you.
    zh 要是害怕，我就站在你旁邊。
battle
music off
face tavenrok sad nod
line tavenrok
    ja ……よかろう。窓を開けろ。わしは見ん。何が見えるか、言ってくれ。
    en Very well. Open the shutters. I shan't look. Tell me what there is.
    zh ……好吧。把窗打開。我不看，你告訴我外面有什麼。
