# Linnet lays out the clues, for an audience of one sheep.
background bg019
music J7_BGM_068
character linnet middle wink
line linnet
    ja お集まりいただいたのは、ほかでもありません。
    en You will be wondering why I have called you all here.
    zh 今天請各位來，不為別的。
character linnet left plain
move linnet drop
line
    ja 羊は一頭だった。ずれているので、三頭に見えた。
    en There was one sheep. Being out of register, it looked like three.
    zh 在場的是一隻羊。因為套色不準，看起來像三隻。
face linnet cross
line linnet
    ja 空いた掛け釘。胡椒の多いスープ。かけらについた真鍮。そして「朝までに戻る」。
    en An empty peg. A bowl with extra pepper. Brass on the fragments. And "back by morning".
    zh 空著的掛鉤。多放胡椒的湯。碎片上的黃銅。還有那句「天亮前回來」。
face linnet amazed alarm
line linnet
    ja 朝が来て、あの人がいなければ、もう帰らないということ。だから鐘は朝を割った。
    en If morning came without her, she was never coming. So he broke the morning.
    zh 要是天亮了她還沒到，就表示她回不來了。所以鐘把早晨敲碎了。
face linnet sad
line linnet
    ja でもあの人は、朝が来ないから帰れない。……四十年、二人で待ちぼうけ。もう、ばかな鐘。
    en And she can't land until it's light. Forty years, each waiting for the other. Oh, the idiot.
    zh 可是天不亮，她就靠不了岸。……四十年，兩個都在等。這個傻瓜。
line
    ja 羊は、最初から知っていたという顔をした。
    en The sheep looked as if it had known all along.
    zh 羊一臉早就知道的樣子。
