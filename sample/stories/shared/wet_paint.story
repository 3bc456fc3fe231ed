# Painting the lighthouse from both ends.
background bg000
music J7_BGM_066
character first left
character second right
line
    ja 灯台の塗り替え。一人は上から、一人は下から、赤、白、赤。
    en The lighthouse needed its stripes. One began at the top, one at the bottom: red, white, red.
    zh 燈塔要重漆條紋。一個從上往下，一個從下往上：紅、白、紅。
face first glad
line first
    ja こっちは次、赤。
    en My next one's red.
    zh 我下一條是紅的。
face second sad drop
face first amazed
line second
    ja こっちは今、赤を塗ったところ。
    en So was my last.
    zh 我剛漆完的也是紅的。
face first wink
line first
    ja ……太い縞が一本あっても、船は困らないよね。
    en One fat stripe never sank a ship.
    zh ……有一條特別粗，船也不會因此沉掉吧。
face first glad
face second glad
line
    ja 今では海図にも載っている。船乗りは「腹巻き」と呼ぶ。
    en It is on the charts now. Sailors call it the Cummerbund.
    zh 如今海圖上都有標。水手叫它「肚圍」。
