# A fallen pine: vitality or strength.
background bg006
music QLM_BGM_036
character main left cross
line
    ja 松が道に倒れている。枝はどれも、ちょうど顔の高さだ。
    en A pine is down across the track. All its branches are at the height of a face.
    zh 一棵松樹倒在路上，每根樹枝都剛好跟臉一樣高。
choice vit
    ja 体ごと突っ切る
    en Barge through and never mind
    zh 皮厚，直接闖過去
choice str
    ja 斧を振るう
    en Swing the axe
    zh 掄起斧頭

label vit
face main glad shiver
line
    ja 松脂と針葉でひと皮厚くなった。雨もはじく。
    en You come out coated in resin and needles. It turns out to be waterproof.
    zh 你裹了一身松脂和松針。沒想到還防水。
end

label str
sound QAV_SE_145
shake
face main glad
line
    ja 二百回で両断した。向こうで待っていた荷車二台と花嫁の一行が、拍手をした。
    en Two hundred strokes and it parts. On the far side two carts and a wedding have been waiting. They applaud.
    zh 兩百斧，斷了。對面等著兩輛推車和一支迎親隊伍，全體鼓掌。
