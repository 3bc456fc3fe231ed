# Through a gap between the inks, Linnet meets somebody rowing.
background bg017
music J7_BGM_069
character linnet left
line
    ja 海の青がずれた隙間に、緑の小舟がいた。ちゃぷ、きい。
    en Where the blue had slipped off the sea, there was a gap, and in the gap a green boat. Splash, squeak.
    zh 海的藍色滑開，露出一道縫，縫裡有艘綠色小船。嘩啦，吱。
face linnet amazed alarm
line
    ja 「そこの人、いま何時？ 今夜はやけに長いねえ」
    en "You there! What time is it? This has been a very long night."
    zh 「那邊的，現在幾點啦？今晚可真長。」
face linnet sad
line linnet
    ja あの……どのくらい漕いでるんですか？
    en How long do you think you've been rowing?
    zh 請問……您划多久了？
line
    ja 「一時間かね。鐘は聞こえるんだが、暗くて岸が見えない。明るくなればすぐさ」
    en "An hour or so. I can hear my bell, but I can't find the steps. I only need a bit of daylight."
    zh 「一個鐘頭吧。我聽得見我的鐘，就是找不到岸。天一亮就好了。」
move linnet nod
line
    ja 「会ったら伝えとくれ。私の手札を見るんじゃないよ、って」
    en "If you see him, tell him to leave my cards alone."
    zh 「見到他就跟他說，不准偷看我的牌。」
sound QAV_SE_182
sandstorm
background bg018
line
    ja 青が戻り、隙間は閉じた。きい、という音だけが少し残った。
    en The blue slid back. The squeak went on a little longer.
    zh 藍色滑了回來，縫合上了。只有那聲「吱」多留了一會兒。
