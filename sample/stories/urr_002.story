# Osk lights the lamp. It goes three ways.
background bg007
background off
music QAV_BGM_001
tint A0AAD8 0
room lamp_room dark
figure osk left
figure tavenrok right
way matches
way shore
line osk
    ja 舟からずっと、この灯を見てた。誰がともしてるんだろうって。
    en All those years on the ferry I steered by this lamp. I used to wonder who it was.
    zh 撐船那些年，我都看著這盞燈走。一直在想，是誰點的。
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
figure osk left cheer
line osk
    ja ……まさか、自分とはな。
    en It's me.
    zh ……原來是我。
line
    ja その晩の潮は、灯室まで満ちた。
    en That night the salt came up as far as the lamp room.
    zh 那晚的海水，一路漲到了燈室。
end

label matches
line osk
    ja マッチが湿ってる。……潮だ。
    en The matches are wet. That's salt.
    zh 火柴濕了。……是海水。
line tavenrok
    ja まだ何も始まっておらんぞ。
    en We haven't begun yet.
    zh 都還沒開始呢。
line osk
    ja 先に済ませておいた。
    en I thought I'd get it over with.
    zh 早點漲完，早點省事。
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
figure osk left cheer
line
    ja 二度目の満潮は、潮汐表に載っていなかった。
    en The second tide was not in the tables.
    zh 第二次漲潮，潮汐表上沒寫。
end

label shore
line tavenrok
    ja 渡し守が、なぜ灯台に来た。
    en What does a ferryman want with a lamp?
    zh 渡船的怎麼會想來點燈？
line osk
    ja 舟だと、向こう岸に着いたら、みんな帰ってしまうんだ。
    en On a ferry, you get to the other side, and then they all leave.
    zh 撐船的話，一到對岸，大家就走了。
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
figure osk left cheer
line osk
    ja 灯なら、みんなこっちへ来る。
    en With a lamp, they come.
    zh 點燈的話，大家會往這邊來。
