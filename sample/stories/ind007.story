# The tower stairs: agility or intelligence.
background bg000
music J7_BGM_066
character main left amazed
line
    ja 灯台の階段は二百十二段。上で誰かが叫んでいる。「マッチ！」
    en The lighthouse has two hundred and twelve steps. At the top, somebody is shouting for matches.
    zh 燈塔有兩百一十二級階梯。頂上有人在喊：「火柴！」
choice agi
    ja 三段飛ばしで駆け上がる
    en Sprint, three steps at a time
    zh 三步併一步衝上去
choice int
    ja 頭を使う
    en Think for a moment
    zh 動動腦筋

label agi
sound QAV_SE_182
face main glad hop
line
    ja こだまより先に着いた。その晩は、寝床でも左に回り続けた。
    en You arrive before the echo. All night you keep turning left in bed.
    zh 你比回音還早到。當晚躺在床上還一直往左轉。
end

label int
flash lamp
face main wink
line
    ja 「左のポケット！」と叫び返す。間があって、灯が点いた。
    en You shout back: "Other pocket!" There is a pause. The lamp comes on.
    zh 你喊回去：「另一個口袋！」安靜片刻，燈亮了。
