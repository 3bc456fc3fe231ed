# For the stories with one battle that are still to be written.
background bg001
music J7_BGM_069
line
    ja 誰かが桟橋で待っている。袖はもうまくってある。
    en Somebody is waiting on the pier, sleeves already rolled up.
    zh 有人在碼頭等著，袖子已經捲好了。
battle
line
    ja 握手。どちらの手も冷たい。
    en A handshake. Both hands are cold.
    zh 握手。兩隻手都是冷的。
