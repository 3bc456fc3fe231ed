# The last fight is lost, but only just.
background bg020
tint FFC4C0
music ZR5_BGM_004
character tavenrok right sad
character linnet left sad
slip tavenrok
line
    ja レバーまで、あと指二本だった。海の縁の桃色が、ゆっくり引いていく。
    en She had been two fingers from the lever. The pink drained slowly from the rim of the sea.
    zh 離拉桿只差兩指寬。海邊那絲粉紅慢慢退去。
tint 9AA4C8 4
line tavenrok
    ja わしの勝ちだ。……勝ちとは、こんな音だったかな。
    en I win. Odd. It used to sound better.
    zh 我贏了。……奇怪，贏的聲音以前沒這麼悶。
face linnet cross
line linnet
    ja また来る。
    en I'll be back.
    zh 我會再來。
move tavenrok nod
line tavenrok
    ja 「朝までに」とは言うなよ。
    en Don't say by when.
    zh 別說什麼時候。
character linnet off
line
    ja 鐘は彼女に毛布をかけ、サイコロを手の届く所に置いた。
    en He put the blanket over her, and left the die where she would find it.
    zh 鐘替她蓋上毯子，把骰子放在她搆得到的地方。
