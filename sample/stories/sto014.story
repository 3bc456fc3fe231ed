# Linnet decides, with nobody there to decide for her.
background bg014
music ZR5_BGM_004
character linnet left sad
character runa right sad
slip runa
line
    ja 食堂に六十一人ぶんの色がにじんでいる。ルーナの赤が、鍋をかき混ぜようとしていた。
    en Sixty-one smudges sat in the mess hall. The red of Runa was trying to stir the pot.
    zh 食堂裡暈著六十一團顏色。露娜的那團紅還想攪鍋子。
character runa off
line linnet
    ja 私、いつも列の最後だった。前の人の真似をすればよかったから。
    en I've always stood at the back. You can copy the person in front.
    zh 我一向排在最後面，照著前面的人做就好。
face linnet amazed
line
    ja 見張りの当番表で読める名前は、一つだけだった。
    en On the watch list only one name could still be read.
    zh 值夜表上，只剩一個名字還看得清。
face linnet sad
line linnet
    ja 赤の版と、青の版。小屋と、海の家。見つけて、浜へ戻る。
    en A red plate and a blue one. Try the cottage, try the beach house, come back to the beach.
    zh 紅版和藍版。先找小屋，再找海濱小屋，然後回到海灘。
face linnet cross nod
line
    ja リネットはルーナの代わりに鍋をかき混ぜ、自分の名前に印をつけた。
    en She gave the pot a stir for Runa, and ticked her own name.
    zh 她替露娜攪了攪鍋子，在自己的名字旁打了個勾。
face linnet glad hop
line linnet
    ja 総員、整列。……はい。
    en All hands, fall in. Present.
    zh 全體集合。……到。
