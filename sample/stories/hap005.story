# Varlo pays the fleet.
music J7_BGM_066
character main left
character varlo right glad
way prize
way vote
way danger
way buried
way gull
move varlo hop
line varlo
    ja 全艦隊、整列！ 給料日である！
    en Fleet, fall in! It is pay day!
    zh 全艦隊集合！今天發餉！
move main drop
line main
    ja 一人しかいませんが。
    en There's only me.
    zh 只有我一個人。
face varlo cross lean
face main amazed
line varlo
    ja ならば君が艦隊だ。もっと広がりたまえ。
    en Then you are the fleet. Spread out.
    zh 那你就是艦隊。散開一點。
sound QAV_SE_036
end

label prize
line varlo
    ja 給料である！ 帽子を出したまえ。こぼすなよ。
    en Your pay! Hold out your hat, and look grateful.
    zh 發餉了！把帽子遞過來，別灑出去。
move main query
line main
    ja どこから出たお金ですか？
    en Where does the money come from?
    zh 這錢是哪來的？
face varlo wink
face main glad
line varlo
    ja 戦利品だ。ソファから奪った。激しい抵抗であった。
    en Prize money. I took it from a sofa, after a stiff resistance.
    zh 戰利品。敵方是一張沙發，抵抗十分激烈。
sound QAV_SE_036
end

label vote
line varlo
    ja 海軍本部が、君の給料を可決した！
    en The Admiralty has voted you your pay!
    zh 海軍總部表決通過，給你發餉！
move main query
line main
    ja 本部って、どなたですか？
    en Who is the Admiralty?
    zh 總部有誰？
face varlo plain nod
face main amazed
line varlo
    ja 我輩だ。僅差であった。
    en I am. It was close.
    zh 我。票數相當接近。
sound QAV_SE_036
end

label danger
line varlo
    ja 危険手当である！ 先週の木曜のぶんだ。
    en Danger money! For last Thursday.
    zh 危險津貼！上星期四的份。
face main amazed query
line main
    ja 木曜に、何があったんですか？
    en What happened last Thursday?
    zh 上星期四出了什麼事？
face varlo wink
move main shiver
line varlo
    ja 我輩が舵を取った。
    en I steered.
    zh 我掌舵。
sound QAV_SE_036
end

label buried
line varlo
    ja 給料日である！ 君のは、その足の下だ。掘りたまえ。
    en Pay day! Yours is under your feet. Dig!
    zh 發餉日！你的那份就在你腳下。挖！
face main cross query
line main
    ja なぜ埋めたんですか？
    en Why did you bury it?
    zh 為什麼要埋起來？
face varlo sad drop
face main glad
line varlo
    ja 誰にも見つからんようにだ。朝から探しておった。
    en So that nobody would find it. I've been looking since breakfast.
    zh 免得被人找到。我從早上找到現在。
sound QAV_SE_036
end

label gull
line varlo
    ja 給料である！ ここと、ここと、あのカモメに署名したまえ。
    en Your pay! Sign here, and here, and on that gull.
    zh 發餉了！這裡簽名，這裡也簽，那隻海鷗身上也簽一下。
move main query
line main
    ja なぜカモメに？
    en Why on the gull?
    zh 為什麼要簽在海鷗身上？
face varlo wink
face main glad
line varlo
    ja 主計長だ。帳簿を食べてしまった。
    en He is the treasurer. He has eaten the book.
    zh 牠是財務官，把帳本吃了。
sound QAV_SE_036
