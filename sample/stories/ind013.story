# A fossil: intelligence or vitality.
background bg005
music ZR5_BGM_045
character main left amazed
line
    ja 崖から渦巻きの化石が突き出ている。車輪ほどもあり、今にも落ちそうだ。
    en A stone snail the size of a cartwheel sticks out of the chalk. It is working loose.
    zh 崖壁上突出一個車輪大的螺化石，眼看就要掉了。
choice int
    ja 写生して調べる
    en Sketch it and look it up
    zh 畫下來查一查
choice vit
    ja 下に立って体で受ける
    en Stand under it and break its fall
    zh 站到下面用身體接

label int
face main wink nod
line
    ja 巻き方が灯台の階段と同じだ。どちらが真似たかは明らかである。
    en It has the same spiral as the lighthouse stairs. It is clear who copied.
    zh 它的螺紋跟燈塔樓梯一模一樣。誰抄誰，很明顯。
end

label vit
sound QAV_SE_147
shake
face main glad shiver
line
    ja 一億年ぶんが胸に来た。どちらにも、ひびは入らなかった。
    en A hundred million years land on your chest. Neither of you cracks.
    zh 一億年砸在胸口。你們倆都沒裂。
