# Tessun gives something away, and it does not agree with him.
background bg002
music J7_BGM_066
character main left amazed
character tessun right
line tessun
    ja このカードをあげよう。無料で。
    en Have this card. It's free.
    zh 這張卡給你。免費。
chance 50 stock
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
face tessun cross nod
face main glad
line tessun
    ja 棚卸しで一枚余ってね。帳簿を直すより、現実を直すほうが早い。
    en The stock is one over. Either the ledger is wrong or the world is, so I'm correcting the world.
    zh 盤點多出一張。與其改帳簿，不如改現實。
