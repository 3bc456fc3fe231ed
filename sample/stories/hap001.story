# Three boxes: the first holds the most.
background bg001
line
    ja 浜に箱が三つ。運べるのは一つだけ。
    en Three boxes on the beach, and arms for only one.
    zh 海灘上有三個箱子，只搬得動一個。
choice taken
    ja 藤壺だらけの箱
    en The one with barnacles
    zh 長滿藤壺的那個
choice taken
    ja 縄で縛った箱
    en The one tied with rope
    zh 綁著繩子的那個
choice taken
    ja 金色に塗った箱
    en The one painted gold
    zh 漆成金色的那個

label taken
sound QAV_SE_001
line
    ja 蓋の隙間から光がこぼれる。
    en Light leaks from under the lid.
    zh 光從蓋子的縫裡漏出來。
outcome success
