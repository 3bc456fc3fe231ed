# Zinnik offers a ride. The first answer takes it.
background bg001
character zinnik middle
line zinnik
    ja 近道を知ってる。どこに出るかは知らない。乗る？
    en I know a short cut. I don't know where to. Coming?
    zh 我知道一條捷徑，只是不知道通到哪。來嗎？
choice go
    ja 乗る
    en Climb in
    zh 上去
choice stay
    ja 歩く
    en Walk
    zh 自己走

label stay
line zinnik
    ja 靴がかわいそうに。
    en Your poor boots.
    zh 可憐的靴子。
end

label go
line zinnik
    ja つかまって。どこでもいいから。
    en Hold on. To anything.
    zh 抓緊。抓什麼都行。
