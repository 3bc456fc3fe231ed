# The welcome again, with the inks apart.
background bg013
music ZR5_BGM_004
character linnet left amazed
move linnet query
line linnet
    ja 寝坊した。……屋根の赤が、家の隣に浮いてる。
    en I've overslept. And the red of that roof is standing next to the house.
    zh 睡過頭了。……屋頂的紅色怎麼飄在房子旁邊？
character tavenrok right glad
slip tavenrok
move tavenrok shiver
line tavenrok
    ja オストウィックへようこそ。灯は一つ、見習いは一人。ようこそ。灯は一つ。
    en Welcome to Ostwick. One lamp, one apprentice. Welcome to one. Ostwick lamp.
    zh 歡迎來到奧斯特威克。一盞燈，一名學徒。歡迎來到一盞。學徒燈。
face linnet sad
line linnet
    ja みんなはどこ？
    en Where is everybody?
    zh 大家呢？
face tavenrok sad
line tavenrok
    ja おるとも。指二本ぶん、左にな。痛くはない。……はずだ。
    en Here. About two fingers to the left. It doesn't hurt. I am almost sure.
    zh 都在啊，往左偏了兩指寬而已。不會痛的。……應該吧。
face tavenrok plain
line tavenrok
    ja 夜は五十だ。尽きたら、また最初の晩から。サイコロでも振って遊んでおれ。版は探すなよ。
    en Fifty evenings, and when they run out, the same fifty again. Run along with your die. Don't look for the plates.
    zh 晚上有五十個，用完了就從第一晚再來。拿骰子去玩吧。別去找印版。
face linnet plain query
line linnet
    ja 版って？
    en What plates?
    zh 什麼印版？
sandstorm
face tavenrok cross drop
line tavenrok
    ja ……しまった。
    en Blast.
    zh ……糟了。
