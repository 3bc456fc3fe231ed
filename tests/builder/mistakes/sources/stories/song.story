music off
music J7_BGM_999
voice vic_runa_999
movie movie_99.mp4
line
    ja 潮。
    en Salt. The window has no title. The window has no title. The window has no title. The window has no title. The window has no title. The window has no title. The window has no title.
    zh 鹽。
music bell
