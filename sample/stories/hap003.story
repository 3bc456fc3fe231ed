# Crodel's anvil: better kit, or worse.
background bg002
music J7_BGM_074
character main left amazed
character crodel right
move main drop
line crodel
    ja ……その装備、叩かせろ。たいてい良くなる。
    en Let me hit your kit. It mostly helps.
    zh ……讓我敲敲你的裝備。多半會變好。
choice strike
    ja 預ける
    en Hand it over
    zh 交給他
choice decline
    ja 「たいてい」？
    en "Mostly"?
    zh 「多半」？

label decline
face crodel sad
face main plain
line crodel
    ja ……釘でも叩く。
    en Then I'll go and hit a nail.
    zh ……那我去敲釘子。
outcome cancel
end

label strike
sound QAV_SE_147
holding success well
chance 35 ill

label well
face crodel glad
shake
flash lamp
face main glad hop
line crodel
    ja よくやった。……お前じゃない。金床だ。
    en Well done, my beauty. Not you. The anvil.
    zh 真乖。……不是說你，是說鐵砧。
outcome success
end

label ill
sound QAV_SE_151
shake
face crodel sad drop
face main sad
line crodel
    ja ……前からこの形だった。
    en It was always that shape.
    zh ……它本來就是這個形狀。
outcome fail
