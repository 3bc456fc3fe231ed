# Up the tower, as far as it would go.
background bg007
music ZR5_BGM_047
character first left cross
character second middle sad
character third right
sound QAV_SE_146
shake
line first
    ja もう少し右。いや、そっちの右。
    en Right a bit. No, your other right.
    zh 往右一點。不是，另一個右。
move second drop
line second
    ja 螺旋階段にピアノを上げようって言ったの、誰。
    en Who said that a piano would go up a spiral stair?
    zh 是誰說鋼琴搬得上螺旋梯的？
face third wink
line third
    ja 上がったよ、九十段目までは。下りないだけで。
    en It has gone up. Ninety steps. It merely won't go anywhere else.
    zh 是上來了啊，九十級。只是哪裡也去不了了。
face first glad
face second glad
line
    ja ピアノは今もそこにある。見張りの交代は鍵盤の上を通る。
    en It is still there. The watch climbs over the keys.
    zh 鋼琴至今還在那裡。換班的人得從琴鍵上爬過去。
move first note
move second note
face third glad note
line
    ja 足音で誰だか分かる。三人は、和音になるよう練習した。
    en You can tell who is coming by the tune. These three have worked up a harmony.
    zh 聽旋律就知道是誰來了。這三位還練出了和聲。
