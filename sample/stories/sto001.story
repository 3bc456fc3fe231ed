# The camp's master takes stock of the last boat.
background bg000
music J7_BGM_066
character tavenrok middle
line tavenrok
    ja オストウィックへようこそ。灯は一つ、見習いは六十二人。
    en Welcome to Ostwick. One lamp, sixty-two apprentices.
    zh 歡迎來到奧斯特威克。一盞燈，六十二名學徒。
line tavenrok
    ja ほかの島は霧の中だ。庭を通って小屋へ行け。何も踏むな。
    en The other islands are in the fog. Go up through the garden, and step on nothing.
    zh 其他島都在霧裡。穿過花園上去，什麼都別踩。
