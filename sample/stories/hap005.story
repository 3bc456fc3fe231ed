# Varlo pays the fleet.
background bg002
music J7_BGM_066
character main left
character varlo right glad
move varlo hop
line varlo
    ja 全艦隊、整列！ 給料日である！
    en Fleet, fall in! It is pay day!
    zh 全艦隊集合！今天發餉！
chance 50 prize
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
