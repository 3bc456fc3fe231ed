# Maren's sea watch, in oilskins. It goes three ways.
background bg000
music J7_BGM_069
character maren left
oilskins maren
character tavenrok right
way herring
way eyes
face maren glad nod
line maren
    ja 今夜の海は、塩が三分五厘。薄めてない。いい海だね。
    en Three and a half parts salt in a hundred. Nobody's watered it. That's a good sea.
    zh 今晚的海，鹽分百分之三點五，沒摻水。好海。
face tavenrok cross
line tavenrok
    ja お前は見張りだ。味見係ではない。
    en You are here to watch it, not to taste it.
    zh 你是來看海的，不是來嚐的。
face maren wink
line maren
    ja うちの店じゃ同じことだよ。目を離すと、誰かが水を足す。
    en In our shop it's the same job. Turn your back and somebody adds water.
    zh 在我們店裡這是同一件事。一不注意，就有人摻水。
face tavenrok amazed query
line tavenrok
    ja 海にか？
    en To the sea?
    zh 摻到海裡？
end

label herring
character tavenrok off
line
    ja 初めての海の見張り。一時ごろ、ニシンが手すりを越えて飛びこんできた。
    en First sea watch. At about one a herring jumped in over the rail.
    zh 第一次守海。一點左右，有條鯡魚跳過欄杆。
face maren plain lean
line maren
    ja 二百十グラム。……帰りな。まだ大きくなれる。
    en Seven ounces. Off you go. You're not finished yet.
    zh 兩百一十克。……回去吧，你還會長。
sound QAV_SE_191
face maren amazed alarm
line
    ja 二時、ニシンは仲間を連れて戻ってきた。
    en At two it came back with friends.
    zh 兩點，牠帶著朋友回來了。
face maren glad
line maren
    ja はい、一列に並んで。
    en One at a time, please.
    zh 好，排成一列，別擠。
end

label eyes
face maren glad
line maren
    ja 船も魚と同じ。目を見れば分かるよ。
    en A ship's like a fish. You can tell by the eyes.
    zh 看船跟看魚一樣，看眼睛就知道。
face maren plain lean
line
    ja 二時、船が一隻通った。丸窓が二つ、曇っていた。
    en At two a ship went by. Both its portholes were clouded.
    zh 兩點，一艘船經過，兩扇圓窗都霧霧的。
face maren cross
line maren
    ja あれは昨日のだ。
    en That's yesterday's.
    zh 那艘是昨天的。
face tavenrok amazed
line tavenrok
    ja ……昨日着くはずの船だった。
    en It was due yesterday.
    zh ……它昨天就該到了。
