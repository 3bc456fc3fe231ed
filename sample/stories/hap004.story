# Crodel copies a card.
music J7_BGM_074
character main left
character crodel right
way cheese
way which
way wet
way dropped
way backwards
line crodel
    ja ……カードを一枚貸せ。版木を彫った。
    en Lend me a card. I've cut a block.
    zh ……借我一張卡。我刻了塊版。
sound QAV_SE_146
face main amazed query
line main
    ja それ、偽造では？
    en Isn't that forgery?
    zh 這不算偽造嗎？
face crodel wink nod
line crodel
    ja 鍛造だ。
    en I have a forge.
    zh 是鍛造。
end

label cheese
line crodel
    ja ……そのカード、ちょっと借りる。プレス機が温まってる。
    en Give me that card a minute. The press is warm.
    zh ……那張卡借一下。壓機正熱著。
sound QAV_SE_146
face main glad query
line main
    ja そっくり。でも、どうしてチーズの匂いが？
    en It's perfect. Why does it smell of cheese?
    zh 一模一樣。可是怎麼有乳酪味？
face crodel sad drop
line crodel
    ja ……プレス機は、ルムフィと共用だ。
    en I share the press with Lumfy.
    zh ……壓機是跟倫菲合用的。
end

label which
sound QAV_SE_146
line crodel
    ja ……こっちと、こっち。写しはどっちだ？
    en This card, and this card. Which is the copy?
    zh ……這張，跟這張。哪張是印的？
move main lean
line main
    ja 左……ですか？
    en The left one?
    zh 左邊……吧？
face crodel sad drop
face main amazed
line crodel
    ja ……知ってるかと思った。
    en I hoped you'd know.
    zh ……我還以為你知道。
end

label wet
sound QAV_SE_146
line crodel
    ja ……やる。インクがまだ濡れてる。ほかのカードに重ねるな。
    en For you. The ink's wet. Don't lay it on another card.
    zh ……給你。墨還沒乾，別跟別張疊在一起。
move main query
line main
    ja 重ねると、どうなるんですか？
    en What happens if I do?
    zh 疊了會怎樣？
face crodel wink
face main amazed
line crodel
    ja ……その一枚ができた。
    en That one happened.
    zh ……會有你手上那張。
end

label dropped
line crodel
    ja ……カード、落としたぞ。
    en You dropped a card.
    zh ……你掉了張卡。
move main query
line main
    ja ここに持ってますけど。
    en No, I have it here.
    zh 沒有啊，在我手上。
sound QAV_SE_146
face crodel cross
face main glad
line crodel
    ja ……落としたと言ったら、落としたんだ。拾え。
    en I say you dropped it. Pick it up.
    zh ……我說掉了就是掉了。撿起來。
end

label backwards
sound QAV_SE_146
line crodel
    ja ……カードを刷ったら、左右が逆になった。だから、それをもう一度刷った。
    en I copied your card. It came out backwards. So I copied that.
    zh ……我印了你的卡，左右反了。所以我把反的再印一次。
face main glad lean
line main
    ja 逆のほうも見たいです。
    en May I see the backwards one?
    zh 反的那張可以看嗎？
face crodel cross
face main sad drop
line crodel
    ja ……だめだ。もう壁に飾った。
    en No. It's on my wall.
    zh ……不行。掛在我家牆上了。
