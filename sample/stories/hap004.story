# Crodel copies a card.
background bg002
music J7_BGM_074
character main left
character crodel right
line crodel
    ja ……カードを一枚貸せ。版木を彫った。
    en Lend me a card. I've cut a block.
    zh ……借我一張卡。我刻了塊版。
sound QAV_SE_146
chance 50 cheese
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
