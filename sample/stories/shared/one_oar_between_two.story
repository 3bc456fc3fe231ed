# Two friends, one oar.
background bg005
music ZR5_BGM_045
character first left cross
character second right
line first
    ja 櫂は二本あるって言ったよね。
    en You said there were two oars.
    zh 你不是說有兩支槳嗎？
face second sad drop
line second
    ja あるよ。一本は桟橋に。
    en There are. One of them is on the pier.
    zh 是有兩支啊。一支在碼頭上。
character first right sad
character second left sad
line
    ja 舟は一時間、きれいな円を描いた。
    en For an hour the boat went round in a very good circle.
    zh 小船畫了一個鐘頭的圓，畫得很圓。
face first plain nod
line first
    ja 一かきごとに渡そう。そっち、こっち。
    en One stroke each, and pass it over. Yours. Mine.
    zh 一人划一下就換手。你。我。
face first glad nod
face second glad nod note
line
    ja 岸に着くころには、食卓でも塩をその調子で渡していた。
    en They got home. For days afterwards they passed the salt in the same rhythm.
    zh 總算上了岸。之後好幾天，他們連遞鹽罐都是那個節奏。
