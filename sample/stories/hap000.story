# Tavenrok's cure: it helps or it harms.
music QAV_BGM_000
character main left sad
character tavenrok right
line tavenrok
    ja 顔色が悪いな。わしの中に頭を入れろ。一度だけ鳴らす。
    en You look pale. Put your head inside me. I shall ring just once.
    zh 你臉色很差。把頭伸進來，我只敲一下。
face tavenrok wink
face main amazed drop
line tavenrok
    ja 五人に三人は生まれ変わる。あとの二人からは、苦情が聞こえん。
    en Three in five come out new. The other two can't hear themselves complain.
    zh 五個人裡有三個脫胎換骨。另外兩個連自己的抱怨都聽不見。
choice ring
    ja 頭を入れる
    en Put your head in
    zh 把頭伸進去
choice decline
    ja 顔色はこのままでいい
    en Stay pale
    zh 就讓它差吧

label decline
face tavenrok sad
face main plain
line tavenrok
    ja 賢明だ。つまらんが。
    en Wise. Dull, but wise.
    zh 明智。無趣，但明智。
outcome cancel
end

label ring
sound QAV_SE_024
holding success well
chance 40 ill

label well
shake
flash lamp
face main glad hop note
face tavenrok glad
line main
    ja 全部よく聞こえます。膝まで軽い。
    en I can hear everything. Even my knees feel new.
    zh 什麼都聽得見。連膝蓋都輕了。
outcome success
end

label ill
shake 1
face main sad shiver query
face tavenrok amazed
line main
    ja え？ 何か言いました？
    en What? Did you say something?
    zh 什麼？你說了什麼嗎？
outcome fail
