character osk left
line osk
    ja うむ。
    en Hm.
    zh 嗯。
