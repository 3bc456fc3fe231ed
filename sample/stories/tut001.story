# How to walk a board, told by somebody who cheats at it.
background bg000
music QAV_BGM_000
character varlo left glad
move varlo hop
line varlo
    ja 盤の歩き方。サイコロを振る。出た数だけ歩く。以上。
    en How to walk a board: throw the die, walk what it says. That is all.
    zh 走棋盤的方法：擲骰子，走幾點。講完了。
face varlo wink
line varlo
    ja 止まった場所が、今日の君の問題だ。
    en Where you stop is your problem for today.
    zh 停在哪裡，哪裡就是你今天的問題。
choice done
    ja わかった
    en Got it
    zh 懂了
choice once
    ja もう一度お願い
    en Once more, please
    zh 再說一次

label once
face varlo cross nod
line varlo
    ja サイコロ。歩く。問題。
    en Die. Walk. Problem.
    zh 骰子。走。問題。

label done
face varlo glad note
line varlo
    ja 立派な教育である。我輩の時は海に落とされた。
    en A fine education. They dropped me in the sea.
    zh 了不起的教育。我那時是被丟進海裡的。
