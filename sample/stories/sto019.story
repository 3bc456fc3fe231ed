# The last opponent, three times over. The first two fights may be lost. Who has given up comes without a fight.
background bg020
forfeit empty_handed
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
character tavenrok off
character linnet off
background off
room lamp_room dark
figure tavenrok right
figure linnet left
wait 4
line
    ja 鐘は階段を後ずさりで上っていき、とうとう段がなくなった。
    en He backed up the stairs until he ran out of stairs.
    zh 鐘一路倒退著上樓，直到沒有樓梯可退。
view right 3
line linnet
    ja 怖いなら、隣にいてあげる。
    en If you're frightened, I'll stand next to you.
    zh 要是害怕，我就站在你旁邊。
battle
music off
line tavenrok
    ja ……よかろう。窓を開けろ。わしは見ん。何が見えるか、言ってくれ。
    en Very well. Open a window. I shan't look. You tell me what there is.
    zh ……好吧。把窗打開。我不看，你告訴我外面有什麼。
end

label empty_handed
music J7_BGM_069
character linnet left sad
line
    ja リネットはカモメ一羽を手に岩を登り、いちばん上の石に腰を下ろした。
    en Linnet climbed the Rock with nothing in her hands but a gull, and sat down on the top step.
    zh 琳奈特手上只帶著一隻海鷗，爬上燈籠岩，在最高那塊石頭上坐下。
character tavenrok right cross
slip tavenrok
line tavenrok
    ja 何だ。サイコロはどうした。
    en Well? Where is your die?
    zh 怎麼？骰子呢？
face linnet plain
line linnet
    ja 置いてきた。もう、やめる。
    en I put it down. I give up.
    zh 放下了。我不玩了。
face tavenrok amazed alarm
line tavenrok
    ja やめる？ ……そんなことが、できるのか。
    en Give up? Can one do that?
    zh 不玩了？……還可以這樣？
line linnet
    ja 手を離すだけ。
    en You just let go.
    zh 鬆手就好。
music off
face tavenrok sad
line tavenrok
    ja ……四十年だぞ。誰も教えてくれなかった。
    en Forty years, and nobody mentioned it.
    zh ……四十年了，怎麼都沒人告訴我。
