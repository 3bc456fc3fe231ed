# All sixty-two. The shopkeepers bar the stairs, because they are fond of the bell.
background bg007
music ZR5_BGM_047
character runa left
character tessun right
line
    ja 六十二のかけらが、ランタン岩へ運ばれた。灯室には、朝を刷る古い印刷機がある。
    en Sixty-two fragments went over to Lantern Rock, where the old press stands that prints the mornings.
    zh 六十二片碎片運到了燈籠岩。燈室裡有一台印早晨的老印刷機。
face runa glad
line runa
    ja 赤の版、青の版、灯の黄色。重ねて刷れば、ヴェルモロウ。霧のあとの最初の朝。
    en Red plate, blue plate, lamp yellow. Print them true and you get Velmorrow: the first morning after fog.
    zh 紅版、藍版、燈的黃。三色套準，就是維爾莫羅，霧後的第一個早晨。
face tessun sad
face runa amazed
line tessun
    ja 悪いが、階段は本日休業だ。あの鐘に頼まれた。初めて「頼む」と言われたよ。
    en I'm afraid the stairs are closed. The bell asked us. He said please. He had to look it up.
    zh 抱歉，樓梯今天公休。是鐘拜託我們的。他這輩子頭一次說「拜託」。
character varlo middle cross
move varlo hop
face runa cross
line varlo
    ja 間違った側だとは承知している。だが友の側だ。全艦、前へ！
    en We know it's the wrong side. But a friend is on it. All ships, forward!
    zh 我們知道站錯了邊，但朋友在這邊。全艦，前進！
battle
character varlo off
face tessun glad drop
face runa plain
line tessun
    ja よかった。勝ったらどうしようかと思っていた。
    en Thank goodness. We had no plan for winning.
    zh 太好了。我們還真沒想過贏了該怎麼辦。
character tessun off
character runa off
background off
room lamp_room dark
figure runa left
wait 4
sound QAV_SE_038
room lamp_room dawn
flash E8A8A0
figure runa left cheer
line
    ja かけらが枠に収まった。海の縁が、薄い桃色になる。
    en The fragments went into the frame. The rim of the sea turned very faintly pink.
    zh 碎片嵌進了版框。海的邊緣泛起一絲粉紅。
