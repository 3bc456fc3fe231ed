# Midwinter, with the shelf half full: the first festival in forty years.
background bg000
music QAV_BGM_000
character mirel left glad
character main right
line mirel
    ja 棚のかけらが、字の読める明るさになった。だから灯祭りをやる。四十年ぶりに。
    en The shelf is bright enough to read by. So we're having Lamp Night. The first in forty years.
    zh 架上的碎片亮得能看書了，所以今年要過燈節。四十年來頭一回。
move main query
line main
    ja 何をするお祭り？
    en What does one do?
    zh 要做些什麼？
face mirel wink
line mirel
    ja 誰も覚えてない。だから全部やる。
    en Nobody remembers, so we're doing everything.
    zh 沒人記得，所以全都做。
weather sparks
face mirel glad hop note
face main glad hop
line
    ja 踊りがあり、ニシン投げがあり、ジニックの花火は下へ飛んだ。最後に、皆でカブの灯籠を流した。
    en There was dancing, and herring-throwing. Zinnik's rockets went down. Then everyone set a turnip lantern on the tide.
    zh 有人跳舞，有人扔鯡魚，齊尼克的煙火往下飛。最後，大家把蕪菁燈放上潮水。
character main middle
character tavenrok right sad
face mirel plain
line tavenrok
    ja わしのも頼む。できるだけ沖へ。……緑の何かに、ぶつかるかもしれん。
    en Do mine, would you? As far out as it will go. It might bump into something green.
    zh 幫我也放一盞，越遠越好。……說不定會碰上什麼綠色的東西。
face tavenrok amazed
line
    ja 灯は潮に乗って戻ってきた。一つだけ、ずっと沖で、誰かが拾ったように持ち上がった。
    en The tide brought them all back but one. That one rose a little, far out, as if somebody had picked it up.
    zh 潮水把燈全送了回來，只少一盞。那一盞在遠處微微升起，像是被誰撈了起來。
