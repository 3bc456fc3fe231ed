# The keeper's harpoon: what it was really for.
background bg015
music ZR5_BGM_004
sound QAV_SE_181
character linnet left amazed
weather rain
flash
shake
move linnet alarm
line
    ja 雷が落ちた。光は塩田に、音はその少し右に。
    en Lightning struck: the flash in the salt pans, the bang a little to the right.
    zh 一道雷劈下來。光落在鹽田，聲音落在偏右一點的地方。
line
    ja 焦げ跡に銛が立っていた。そのまわりだけ、色がぴたりと合っている。
    en In the scorch stood a harpoon. For a yard around it, every colour was exactly where it belonged.
    zh 焦痕中央插著一支魚叉。只有它周圍，顏色分毫不差。
weather off
face linnet plain lean
line linnet
    ja 柄に何か彫ってある。「見当合わせの針。魚に使うな。ヴァルロ坊や、お前のことだ」
    en There's writing on it. "Register pin for the press. NOT for fish. This means you, young Varlo."
    zh 柄上刻著字：「印刷機的定位針。不准拿去叉魚。小瓦洛，說的就是你。」
move linnet nod
line linnet
    ja 版を二枚重ねて、これで留めれば、世界は戻る。
    en So: both plates, one on the other, and this through the corner. That would hold the world still.
    zh 把兩塊版疊好，用這個釘住，世界就能歸位。
character linnet off
flash lamp
background bg016 0
line
    ja 引き抜くと髪が全部逆立った。生まれて初めて、背が高く見えた。
    en When she pulled it out, all her hair stood up. She had never been so tall.
    zh 一拔出來，她的頭髮全豎了起來。她從沒這麼高過。
