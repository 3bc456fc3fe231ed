# Each has been told that it is for one of the others.
background bg001
music QAV_BGM_000
character first left
character second middle
character third right
line
    ja 三人は温室の陰に隠れていた。もう四十分になる。
    en The three of them had been hiding behind the greenhouse for forty minutes.
    zh 三個人躲在溫室後面，已經四十分鐘了。
face first cross
line first
    ja 遅いね、主役。
    en The guest of honour is late.
    zh 壽星怎麼還不來。
move second query
line second
    ja ところで、誰の誕生日？
    en Whose birthday is it, by the way?
    zh 對了，是誰過生日？
face third sad drop
face first amazed
face second amazed alarm
line third
    ja ……自分の。みんなが隠れたから、一緒に隠れた。
    en Mine. I saw you hiding, so I hid.
    zh 我。看你們躲起來，我就跟著躲了。
face first glad
face second glad
weather sparks
face third glad hop
line
    ja 驚いたのは二人のほうだったが、ケーキは三つに切った。
    en Two people out of three were surprised, which is thought a good result.
    zh 三個人裡有兩個嚇了一跳，算是相當成功。
