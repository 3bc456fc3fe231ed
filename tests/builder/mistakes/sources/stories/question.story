line
    ja もう一度。
    en Once more.
    zh 再一次。
label asked
choice yes
    ja はい。
    en Yes.
    zh 好。
choice yes
    ja うむ。
    en Hm.
    zh 嗯。
label yes
