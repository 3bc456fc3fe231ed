# A little off the sides.
background bg001
music QAV_BGM_000
character first left
character second right
move first drop
line first
    ja 髪を切った経験、本当にあるの？
    en You have done this before?
    zh 你真的剪過頭髮？
face second glad lean
line second
    ja 何百回も。じっとして。ふだんは脚で挟むんだけど。
    en Hundreds of times. Hold still. Usually I grip them between my knees.
    zh 剪過好幾百次。別動。平常我都是用膝蓋夾住的。
face first amazed alarm
line first
    ja ……羊？
    en Sheep.
    zh ……羊？
sound QAV_SE_152
move first shiver
line
    ja 四十秒で終わった。髪は一枚につながって取れた。
    en It took forty seconds, and came off in one piece.
    zh 四十秒就剪完了，頭髮還是一整片下來的。
face first glad
face second wink
line first
    ja 悔しいけど、今まででいちばん似合う。
    en The annoying thing is that it suits me.
    zh 氣人的是，還真好看。
