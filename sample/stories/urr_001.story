# Runa lights the lamp. It goes three ways.
background bg007
background off
music QAV_BGM_001
tint A0AAD8 0
room lamp_room dark
figure runa left
figure tavenrok right
way steps
way minute
line runa
    ja 祖父の灯台ではね、歌いながらともすの。一番だけ。
    en At my grandfather's lighthouse you sing while you light it. Just the first verse.
    zh 在我爺爺的燈塔，點燈要唱歌。只唱第一段。
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
figure runa left cheer
line
    ja 彼女は一番を歌った。沖で誰かが、二番を歌った。
    en She sang the first verse. Out at sea, somebody had the second.
    zh 她唱了第一段。海上不知是誰，接了第二段。
line tavenrok
    ja ……もう一度、頼めるか。
    en Would you mind doing that again?
    zh ……能不能再唱一次？
end

label steps
line tavenrok
    ja 二百十二段を、灯も持たずに登ってきたのか。
    en You came up two hundred and twelve steps without a light?
    zh 兩百一十二級階梯，你沒帶燈就爬上來了？
line runa
    ja 上に大きいのがあるって聞いたから。
    en I was told that there was a big one at the top.
    zh 聽說上面有盞大的。
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
figure runa left cheer
line runa
    ja ほらね。
    en There you are.
    zh 你看吧。
end

label minute
line runa
    ja 暗いほうが落ち着く。もう少し、このままじゃだめ？
    en I like it dark. May we leave it a minute?
    zh 暗暗的比較自在。可不可以再等一下？
line tavenrok
    ja 船が来るぞ。
    en There are ships.
    zh 有船要來了。
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
figure runa left cheer
line runa
    ja ……明るいのも、悪くないね。
    en It's not bad, light.
    zh ……亮亮的也不錯嘛。
