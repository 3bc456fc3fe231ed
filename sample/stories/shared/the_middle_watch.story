# Three in the morning, when people say things.
background bg007
music J7_BGM_069
character first left
character second right
move second lean
line second
    ja 起きてる？
    en Are you awake?
    zh 你醒著嗎？
face first wink
line first
    ja 見張りだから、そう答えることになってる。
    en Officially, yes. I'm on watch.
    zh 我在值夜，所以規定上是醒著的。
face second sad shiver
face first plain
line second
    ja 実は、暗いのが怖いんだ。灯台守の見習いなのに。
    en I'm afraid of the dark. A fine thing, in a lighthouse keeper.
    zh 其實我怕黑。虧我還想當守燈人。
face first glad
line first
    ja 灯台を発明したの、どんな人だと思う？
    en Who do you suppose invented lighthouses?
    zh 你以為燈塔是什麼樣的人發明的？
face second glad
flash F0B02E80
line
    ja 光が二人の上をひと回りした。次の一周は、前より短く感じた。
    en The beam went over. The wait for the next one seemed shorter.
    zh 光從兩人頭上掃過。等下一圈的時間，好像變短了。
