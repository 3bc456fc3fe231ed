# The lime kiln: hit points or intelligence.
background bg005
music ZR5_BGM_045
character main left
move main query
line
    ja 石灰の窯がまだ温かい。壁には、窯焚きの覚え書きがびっしり。
    en The lime kiln is still warm. Its wall is covered with the burner's notes.
    zh 石灰窯還是溫的。牆上寫滿了燒窯人的筆記。
choice hp
    ja もたれてぐっすり眠る
    en Curl up and get some sleep
    zh 靠著好好睡一覺
choice int
    ja 覚え書きを読み解く
    en Puzzle out the notes
    zh 解讀筆記

label hp
face main glad note
line
    ja 秋以来はじめて、両足が同時に温まった。
    en For the first time since autumn, both your feet are warm at once.
    zh 入秋以來，兩隻腳頭一次同時是暖的。
end

label int
face main amazed shiver
line
    ja 化学がひととおり身についた。字が途中から左手になる理由も。
    en You learn a good deal of chemistry, and why halfway down he began to write with his left hand.
    zh 你學了不少化學，也明白了他為什麼寫到一半改用左手。
