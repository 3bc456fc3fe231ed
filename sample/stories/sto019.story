# The last opponent, three times over.
background bg005
music J7_BGM_069
character tavenrok middle
line tavenrok
    ja 朝が来れば、誰も鐘など要らなくなる。
    en When morning comes, nobody will need a bell.
    zh 天一亮，就沒人需要鐘了。
battle
line tavenrok
    ja 今のは練習だ。
    en That one was practice.
    zh 剛才那場只是練習。
battle
line tavenrok
    ja 三本勝負と言ったはずだ。
    en I am sure that I said best of three.
    zh 我應該說過是三戰兩勝。
battle
line tavenrok
    ja …よかろう。窓を開けろ。
    en Very well. Open the shutters.
    zh ……好吧。把窗打開。
