# Tessun gives something away, and it does not agree with him.
music J7_BGM_066
character main left amazed
character tessun right
way stock
way sample
way birthday
way wager
line tessun
    ja このカードをあげよう。無料で。
    en Have this card. It's free.
    zh 這張卡給你。免費。
move main query
line main
    ja 熱でもあるんですか？
    en Are you feeling all right?
    zh 你是不是發燒了？
face tessun sad shiver
face main glad
line tessun
    ja 年に一度、どんな気分か試すんだ。……ああ、やっぱり嫌だ。早く行って。
    en Once a year I try it, to see how it feels. No. Still horrible. Go quickly.
    zh 我每年試一次，看看是什麼感覺。……嗯，還是很難受。你快走。
end

label stock
face tessun cross
line tessun
    ja 棚卸しで、カードが一枚余ってね。
    en I've counted the stock. There is one card too many.
    zh 我盤點過了，多出一張卡。
move tessun nod
face main glad
line tessun
    ja 帳簿を直すより、現実を直すほうが早い。はい。
    en Either the ledger is wrong or the world is. I'm correcting the world. Here.
    zh 與其改帳簿，不如改現實。拿去。
end

label sample
face tessun glad
line tessun
    ja 無料の見本だよ。お代は二枚目から。
    en A free sample. You pay for the second one.
    zh 免費試用，第二張才收錢。
face main glad
line main
    ja 二枚目は、いりません。
    en I don't want a second one.
    zh 我不要第二張。
face tessun sad query
line tessun
    ja みんなそう言う。この商売、どこがいけないんだろう。
    en Nobody does. I can't find the mistake.
    zh 大家都這麼說。這生意到底錯在哪裡？
end

label birthday
move tessun lean
line tessun
    ja 今日、誕生日？
    en Is it your birthday?
    zh 今天是你生日嗎？
line main
    ja 違いますけど。
    en No.
    zh 不是。
face tessun glad
face main glad
line tessun
    ja よかった。じゃあ包まなくていいね。はい、カード。
    en Good. Then I needn't wrap it. Here.
    zh 太好了，那就不用包裝。卡給你。
end

label wager
line tessun
    ja 物をただであげられるかどうか、ジニックと賭けをした。はい、カード。
    en I've bet Zinnik that I can give something away. Here, have a card.
    zh 我跟齊尼克打賭，說我也能白送東西。來，卡給你。
move main query
line main
    ja 手が離れてませんよ。
    en You're still holding it.
    zh 你還沒放手。
face tessun sad shiver
face main wink lean
line tessun
    ja 分かってる。引っぱって。
    en I know. Pull.
    zh 我知道。用力拉。
