line
    ja どうする
    en What now?
    zh 怎麼辦
choice on
    ja 行く
    en Go on
    zh 走
choice on
    ja 行く
    en Go on
    zh 走
choice on
    ja 行く
    en Go on
    zh 走
label on
outcome success str+1
