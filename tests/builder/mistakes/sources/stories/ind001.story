line
    ja どうする
    en What now?
    zh 怎麼辦
