# Fifty fragments. Tessun's ledger has one account that was never closed.
background bg005
music ZR5_BGM_045
character tessun right wink
character osk left
line tessun
    ja かけらは売り物じゃないよ。ただし勝負は有料だ。
    en The fragment is not for sale. The fight, however, is.
    zh 碎片不賣。不過比試要收費。
face osk cross
line osk
    ja つけで。
    en Put it on my slate.
    zh 記在帳上。
face tessun glad
face osk amazed
line tessun
    ja もうつけてある。
    en It's been there since Tuesday.
    zh 星期二就記好了。
battle
face tessun plain
face osk plain
line tessun
    ja 毎度あり。おまけに、古い帳簿を見せよう。締めていない勘定が一つだけある。
    en A pleasure. And since you're a regular: the old ledger. One account in it was never closed.
    zh 多謝惠顧。附贈你看一眼舊帳簿。裡面只有一筆帳沒結。
sound QAV_SE_005
line
    ja 「灯台守対鐘、札遊び。灯台守の手番で中断。朝までに戻るとのこと」
    en "Keeper against Bell, cards. Broken off, keeper to play. Says she will be back by morning."
    zh 「守燈人對鐘，牌局。輪到守燈人時中斷。她說天亮前回來。」
face tessun sad
face osk amazed
line tessun
    ja 期日が来なければ、延滞にはならない。商売の基本だよ。
    en Nothing is overdue until the day comes. Any shopkeeper knows that.
    zh 只要期限不到，就不算逾期。做生意的都懂。
face osk sad nod
line tessun
    ja あと十二個だね。そろう晩には、誰かあの鐘のそばにいてやりなさい。
    en Twelve to go. On the night you have them all, somebody should stand next to that bell.
    zh 還差十二片。湊齊的那晚，找個人陪在那口鐘旁邊吧。
