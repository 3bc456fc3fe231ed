# Twenty fragments. Varlo owns up to his rank, and to what he saw.
background bg003
music J7_BGM_069
character varlo right glad
character osk left
move varlo hop
line varlo
    ja このかけらは勲章である！ 大海戦で、敵艦九隻と引き換えに得た。
    en This fragment is a decoration! I won it at sea, against nine ships.
    zh 這碎片是勳章！是我在海上力戰九艘敵艦得來的。
face osk cross drop
line osk
    ja 先週は七隻だった。
    en Last week it was seven.
    zh 上星期還是七艘。
face varlo cross lean alarm
line varlo
    ja 二隻は遅れて沈んだのだ。欲しくば乗り込んできたまえ！
    en Two have sunk since. If you want it, board me!
    zh 有兩艘後來才沉。想要就登艦來搶！
battle
face varlo sad
face osk plain
line varlo
    ja 降伏する。……白状しよう。私は提督ではない。渡し船の給仕だった。九つの時だ。
    en I strike my flag. I was never an admiral. I was cabin boy on the ferry. I was nine.
    zh 我投降。……老實說，我不是提督。我是渡船上打雜的，那年九歲。
face osk amazed
line varlo
    ja 霧の晩に座礁してね。灯台守が小舟で来て、全員をソルターンまで運んだ。十一往復だ。
    en We struck in the fog. The keeper rowed out and put us all ashore on Saltern. Eleven trips.
    zh 那晚起霧，船觸了礁。守燈人划小船來，把所有人送上鹽田島。來回十一趟。
face osk sad
line varlo
    ja それから帰っていった。「朝までに戻ると約束したから」と。
    en Then she turned for home. She had promised somebody to be back by morning.
    zh 然後她掉頭回家，說她答應了誰，天亮前會回去。
face osk glad nod
face varlo plain
line osk
    ja ……その話のほうが、九隻よりいいよ、提督。
    en That's better than the nine ships, Admiral.
    zh ……這故事比九艘船好聽，提督。
