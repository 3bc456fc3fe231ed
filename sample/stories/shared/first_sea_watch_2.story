# In oilskins, and in a wind.
background bg007
music ZR5_BGM_047
character first middle amazed
oilskins first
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
