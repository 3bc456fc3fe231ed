# The evenings have run out before the plates came home.
background bg013
music ZR5_BGM_004
character linnet middle sad
line
    ja 最後の夜が終わった。そのあとに来たのは、最初の夜だった。
    en The last evening ended. What came after it was the first evening.
    zh 最後一個晚上結束了。接著來的，是第一個晚上。
line linnet
    ja 版を二枚見つけて、浜へ戻って、あの鐘に勝つ。分かってたのに。
    en Both plates, back to the beach, and stand up to that bell. I knew the way. I was just slow.
    zh 找齊兩塊版，回到海灘，打贏那口鐘。明明知道的，就是慢了。
character linnet left sad
character mirel right
slip mirel
line
    ja 輪郭から指二本ぶんずれたミレルが、そばに立った。
    en Mirel came and stood by her, two fingers beside her own outline.
    zh 米蕾兒走過來，站在她身邊，離自己的輪廓偏了兩指寬。
face mirel glad
face linnet plain nod
line mirel
    ja 負けはただの天気。靴下を乾かして、また出なさい。
    en Losing is weather. Dry your socks and go out again.
    zh 落敗就像天氣。把襪子烘乾，再出門就是了。
