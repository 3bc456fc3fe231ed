# The last fight is lost, but only just.
background bg020
background off
music ZR5_BGM_004
room lamp_room dawn
figure tavenrok right
figure linnet left
line
    ja レバーまで、あと指二本だった。海の縁の桃色が、ゆっくり引いていく。
    en She had been two fingers from the lever. The pink drained slowly from the rim of the sea.
    zh 離拉桿只差兩指寬。海邊那絲粉紅慢慢退去。
room lamp_room dark
line tavenrok
    ja わしの勝ちだ。……勝ちとは、こんな音だったかな。
    en I win. Odd. It used to sound better.
    zh 我贏了。……奇怪，贏的聲音以前沒這麼悶。
line linnet
    ja また来る。
    en I'll be back.
    zh 我會再來。
line tavenrok
    ja 「朝までに」とは言うなよ。
    en Don't say by when.
    zh 別說什麼時候。
room off
line
    ja リネットが眠ると、鐘は毛布をかけ、サイコロを手の届く所に置いた。
    en When she had fallen asleep, he put the blanket over her, and left the die where she would find it.
    zh 等她睡著了，鐘替她蓋上毯子，把骰子放在她搆得到的地方。
