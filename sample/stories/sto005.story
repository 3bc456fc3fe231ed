# A run ends.
background bg000
music J7_BGM_074
character tavenrok middle
line tavenrok
    ja 五十。数えたぞ。ポケットで光っているのは何だ？
    en Fifty. I counted. What is that shining in your pocket?
    zh 五十。我數過了。你口袋裡發亮的是什麼？
sound QAV_SE_001
line main
    ja 夜明けのかけら。まだ温かい。
    en A fragment of dawn. It is still warm.
    zh 黎明的碎片。還是溫的。
line tavenrok
    ja 棚に置け。六十二そろえば朝になる。
    en On the shelf with it. Sixty-two make a morning.
    zh 放到架上。六十二片就是一個早晨。
