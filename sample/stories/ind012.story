# The white cliff: strength or agility.
background bg005
music ZR5_BGM_045
character main left amazed
sound QAV_SE_182
move main alarm
line
    ja 帽子が飛んで、白い崖の中ほどに引っかかった。いい帽子なのだ。
    en Your hat has blown halfway up the cliff. It is a good hat.
    zh 帽子被吹到白崖半腰。那可是頂好帽子。
choice str
    ja 腕の力で綱を登る
    en Haul yourself up the rope
    zh 靠臂力攀繩而上
choice agi
    ja 岩棚を跳んで渡る
    en Skip from ledge to ledge
    zh 在岩架間跳過去

label str
face main glad nod
line
    ja 帽子は戻った。袖は、腕が太くなって戻らない。
    en You get the hat back. Your sleeves no longer fit.
    zh 帽子拿回來了。袖子卻變緊了。
end

label agi
shake
face main wink hop
line
    ja 足場は踏んだそばから崩れた。そのころには、もう次にいた。
    en Each ledge gives way, but by then you have left.
    zh 每塊岩架都塌了，不過那時你早就不在上面了。
