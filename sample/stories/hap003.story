# Crodel's anvil: better kit, or worse.
background bg002
character crodel middle
line crodel
    ja その装備、叩かせて。たいてい良くなる。
    en Let me hit your kit. It mostly helps.
    zh 讓我敲敲你的裝備。多半會變好。
choice strike
    ja 預ける
    en Hand it over
    zh 交給他
choice decline
    ja 「たいてい」？
    en "Mostly"?
    zh 「多半」？

label decline
line crodel
    ja じゃあ釘でも叩くよ。
    en Then I shall go and hit a nail.
    zh 那我去敲釘子好了。
outcome cancel
end

label strike
sound QAV_SE_036
holding success well
chance 35 ill

label well
line crodel
    ja ほら。いい音だ。
    en There. Hear it ring.
    zh 你聽，多好的聲音。
outcome success
end

label ill
line crodel
    ja …前からこの形だったよね？
    en It was always that shape, wasn't it?
    zh ……它本來就是這個形狀吧？
outcome fail
