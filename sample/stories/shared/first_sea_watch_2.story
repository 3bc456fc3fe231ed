# In oilskins, and in a wind, in fog or in rain.
background bg007
music ZR5_BGM_047
character first middle amazed
oilskins first
way fog
way rain
sound QAV_SE_182
weather rain
shake 1
move first hop
line
    ja 初めての海の見張りは大風だった。合羽がふくらみ、踵が浮いた。
    en The first sea watch came with a gale. The oilskin filled, and both heels left the ground.
    zh 第一次守海就遇上大風。雨衣鼓了起來，腳跟離了地。
face first sad
line first
    ja 手すりにつないでおいてよかった。……高いと、よく見えるな。
    en I'm glad I tied myself to the rail. You do see more from up here.
    zh 幸好有把自己綁在欄杆上。……高一點果然看得遠。
face first cross shiver alarm
line first
    ja あ、舟。そっちは岩だよ！ 左！ もっと左！
    en A boat. That's the reef, you fools! Left! More left!
    zh 啊，有船。那邊是礁石！往左！再往左！
face first glad
weather off
line
    ja 舟は助かった。漁師たちは今も、黄色い天使の話をする。口は悪かったそうだ。
    en The boat got in. Its crew still speak of the yellow angel, and of its language.
    zh 船得救了。漁夫們至今還會說起那位黃色的天使，說祂嘴巴很壞。
end

label fog
face first plain
tint AEB9C4
line
    ja 初めての海の見張りは濃霧だった。寄りかかれるほど濃かった。
    en The first sea watch came with fog, so thick that you could lean on it.
    zh 第一次守海遇上濃霧，濃得可以靠在上面。
face first wink lean
line first
    ja 便利だな、これ。
    en How very convenient.
    zh 真方便。
tint off 0.3
sound QAV_SE_191
shake
face first amazed
line
    ja 三時ごろ、霧は黙って帰った。
    en At about three it left, without a word.
    zh 三點左右，霧不告而別。
face first sad shiver drop
line first
    ja ひとこと言ってほしかった。
    en It might have said.
    zh 走之前也說一聲嘛。
end

label rain
weather rain
face first cross
line
    ja 初めての海の見張りは横殴りの雨だった。まず、左の耳が満ちた。
    en On the first sea watch the rain came sideways. The left ear filled first.
    zh 第一次守海，雨是橫著下的。先滿的是左耳。
move first nod
line first
    ja 二時になったら、向きを変えよう。
    en At two I shall turn round.
    zh 兩點換一邊吧。
weather off
face first glad
line
    ja 交代のとき、三隻の通過が大声で報告された。
    en Afterwards three ships were reported, at the top of somebody's voice.
    zh 下哨時，「三艘船通過」的報告響徹全島。
face first amazed query
line
    ja 相手は、目の前に立っていた。
    en The relief was standing a foot away.
    zh 接班的人就站在面前。
