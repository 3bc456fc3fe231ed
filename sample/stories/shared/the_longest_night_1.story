# Something has to fill eighteen hours. The answers are for red, blue and green fragments.
background bg007
music ZR5_BGM_047
character first left
character tavenrok right glad
weather snow
line tavenrok
    ja 一年でいちばん長い夜だ。わしの好きな日でな。十八時間、どうつぶす？
    en The longest night. My favourite. Eighteen hours of it: what will you do with yours?
    zh 一年裡最長的夜，我最喜歡了。十八個鐘頭，你打算怎麼過？
choice red
    ja 赤いかがり火を守る
    en Keep the red beacon fed
    zh 守著紅紅的篝火
choice blue
    ja 青い星を数える
    en Count the blue stars
    zh 數藍色的星星
choice green
    ja 緑の極光を待つ
    en Wait up for the green lights
    zh 等綠色的極光

label red
flash coral
face first wink
line first
    ja 薪が尽きたから、当番表をくべた。こんなに暖かい火は初めて。
    en The wood ran out, so I burnt the washing-up rota. I've never been so warm.
    zh 柴燒完了，我就把洗碗輪值表丟了進去。從沒這麼暖過。
end

label blue
face first amazed drop
line first
    ja 四千十二。一つ流れたから、四千十一。
    en Four thousand and twelve. Oh. Eleven.
    zh 四千零一十二。啊，掉了一顆。四千零一十一。
end

label green
face first glad
weather sparks
flash 8FD0A0
face tavenrok amazed
line
    ja 三時に空が緑の幕を広げた。鐘でさえ、しばらく黙っていた。
    en At three the sky shook out its curtains. Even the bell had nothing to add.
    zh 三點，天空抖開了綠色的簾子。連鐘都沒話說了。
