# A mitten comes back changed.
background bg004
music J7_BGM_068
character first left sad
character second right
weather snow
line first
    ja 借りた手袋、返すね。穴があいたから繕っておいた。
    en Your mittens. I wore a hole in one, so I darned it.
    zh 手套還你。磨破了一個洞，我補好了。
face second amazed query
line second
    ja 親指が二本あるけど。
    en It has two thumbs.
    zh 怎麼有兩根拇指？
move first drop
line first
    ja 途中で調子が出てきて。
    en I got into the swing of it.
    zh 補著補著就順手了。
face second glad
face first glad
line second
    ja ……左右どっちにもはめられる。もう片方も借りてくれない？
    en It fits either hand. Would you mind borrowing the other one?
    zh ……左右手都能戴耶。另一隻也借你好不好？
