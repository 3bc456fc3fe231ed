# Lumfy has been worrying.
background bg002
music QAV_BGM_000
character main left
character lumfy right sad
chance 50 dream
move lumfy lean
line lumfy
    ja くしゃみが聞こえたの。島ふたつ向こうから。
    en I heard you sneeze. From two islands away.
    zh 我聽見你打噴嚏了，隔著兩座島。
face main sad drop
line main
    ja 一回だけですよ。
    en It was only the one.
    zh 只打了一個而已。
goto gift

label dream
face lumfy cross alarm
face main amazed
line lumfy
    ja あなたが襟巻きなしで歩いてる夢を見たの。そしたら、ほら！
    en I dreamt you were out without a scarf. And look at you!
    zh 我夢見你沒圍圍巾就出門。你看，果然！

label gift
face lumfy glad
face main glad
line lumfy
    ja これを持ってなさい。使わずに済んだら、それがいちばん。
    en Keep this on you, dear. I hope it's a complete waste.
    zh 這個帶著。要是用不上，那就最好了。
