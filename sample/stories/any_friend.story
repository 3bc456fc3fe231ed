# For the friend squares.
background bg002
line
    ja 同じ軒下で雨宿り。水筒は一つ。
    en The same eaves, the same rain, one flask.
    zh 同一個屋簷，同一場雨，一個水壺。
line main
    ja 半分どうぞ。温かいほうの半分。
    en Have half. The warm half.
    zh 分你一半。溫的那一半。
