background bg999
lien
    ja はい。
    en Yes.
    zh 好。
label again
line
    ja もう一度。
    en Once more.
    zh 再一次。
goto again
