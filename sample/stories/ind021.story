# A cracked lens: intelligence or agility.
background bg007
music ZR5_BGM_047
character main left amazed
sound QAV_SE_180
move main alarm
line
    ja 古いレンズにひびが走った。プリズムが百枚、順に落ちようとしている。
    en A crack runs through the old lens. A hundred prisms are about to leave, one after another.
    zh 舊透鏡裂了一道縫。一百片稜鏡正準備依序掉下來。
choice int
    ja 要の一枚を見抜く
    en Work out which one holds the rest
    zh 找出關鍵的那一片
choice agi
    ja 落ちる端から受け止める
    en Catch them as they fall
    zh 掉一片接一片

label int
face main wink nod
line
    ja 四十一番にマッチを一本はさむ。全部止まった。論文にしたい。
    en You wedge number forty-one with a match. Everything stops. You would like to publish.
    zh 你在第四十一片塞了根火柴，全停了。真想寫成論文。
end

label agi
weather sparks
face main glad hop
line
    ja 九十九枚を手で、一枚を口で。しばらく、しゃべると虹が出た。
    en Ninety-nine by hand and one in your teeth. For a while you speak in rainbows.
    zh 九十九片用手，一片用牙。好一陣子，你一開口就有彩虹。
