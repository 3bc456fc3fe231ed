# The first fight: the fog has dreamt something small.
background bg001
music J7_BGM_069
line mirel
    ja その靴、私の球根の上。
    en Those boots are on my bulbs.
    zh 你的靴子踩著我的球莖。
sound QAV_SE_150
character mirel left amazed
move mirel alarm
line mirel
    ja 動かないで。霧が何か夢を見てる。すぐ後ろで。
    en Don't move. The fog is dreaming something. Right behind you.
    zh 別動。霧正在做夢，就在你身後。
choice turn
    ja ふり向く
    en Turn round
    zh 回頭
choice bulbs
    ja まず球根からどく
    en Step off the bulbs first
    zh 先從球莖上下來

label bulbs
face mirel glad nod
line mirel
    ja 礼儀正しい。長生きはしないかも。
    en Polite. You may not live long, but you are polite.
    zh 真有禮貌。也許活不久，但有禮貌。
outcome success lck+2 green+1

label turn
face mirel plain
line mirel
    ja ルーナ、オスク、マーレンがついてる。ひとりずつ命令して。スキルはCPを使う。攻撃は度胸だけ。
    en Runa, Osk and Maren are with you. Tell each what to do. Skills cost CP, attacks only courage.
    zh 露娜、奧斯克和瑪蓮跟著你，逐一下令吧。技能要花CP，攻擊只花膽量。
line mirel
    ja 戦えばゲージがたまる。半分で覚醒。そうなれば一撃が重くなる。
    en Blows fill their gauges. At half they can awaken and hit harder.
    zh 打鬥會累積覺醒值。集到一半就能覺醒，出手更重。
line mirel
    ja それぞれの得意技は、一度の戦いに一回だけ。使う前に説明を読んで。
    en And each has a trick that works once a fight. Read what it does before you waste it.
    zh 每人還有一招絕活，每場只能用一次。用之前先看說明。
wait 0.4
battle
face mirel glad nod
line mirel
    ja 霧に戻った。どっちが勝っても、最後はみんな帰るの。
    en Back into the fog with it. They all go home in the end, whoever wins.
    zh 它回霧裡去了。不管誰贏，最後大家都會回家。
line mirel
    ja 球根は無事。あなたも、だいたい。
    en The bulbs are fine. So are you, mostly.
    zh 球莖沒事。你也沒事，大致上。
