# A run ends, and the shelf has one fragment more.
background bg000
music QAV_BGM_001
character tavenrok right
character main left
move tavenrok query
line tavenrok
    ja 五十。数えたぞ。ポケットで光っておるのは何だ？
    en Fifty. I counted. What is that shining in your pocket?
    zh 五十。我數過了。你口袋裡發亮的是什麼？
sound QAV_SE_027
flash lamp
weather sparks
face main glad hop
chance 33 toast
chance 50 bird
line main
    ja 夜明けのかけらです。まだ温かい。
    en A fragment of dawn. It is still warm.
    zh 黎明的碎片。還是溫的。
goto shelf

label toast
line main
    ja 夜明けのかけらです。少しトーストの匂いがします。
    en A fragment of dawn. It smells faintly of toast.
    zh 黎明的碎片。有一點烤麵包的味道。
goto shelf

label bird
line main
    ja 夜明けのかけらです。耳に当てると、つぐみが半分だけ鳴きます。
    en A fragment of dawn. Hold it to your ear and you get half a blackbird.
    zh 黎明的碎片。貼在耳邊，聽得到半聲鳥叫。

label shelf
face tavenrok glad nod
line tavenrok
    ja よくやった。棚に置け。十たまるたび、誰かが口を割る。六十二そろえば朝になる。
    en Well done. On the shelf with it. Every ten, somebody talks. Sixty-two make a morning.
    zh 做得好。放到架上。每滿十片，就有人肯開口。六十二片就是一個早晨。
face tavenrok sad
weather off
face main plain
line
    ja 鐘は心から褒めた。それから長いこと、海を見ていた。
    en He meant it. Then he looked at the sea for some time.
    zh 鐘是真心稱讚的。然後他望著海，望了很久。
