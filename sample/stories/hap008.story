# Zinnik offers a ride. The first answer takes it.
background bg002
music J7_BGM_088
character main left
wait 0.2
sound QAV_SE_188
character zinnik right glad
face main amazed
line
    ja 食堂に樽が走りこむ。車輪が三つと煙突が一本。中からジニックが手を振る。
    en A barrel rolls into the mess hall, with three wheels and a chimney. Zinnik waves from inside.
    zh 一個木桶開進食堂，底下三個輪子，上面一根煙囪。齊尼克在裡面揮手。
move zinnik hop
chance 50 finished
line zinnik
    ja 近道を知ってる。ブレーキは来週発明する。
    en I know a short cut. I'm inventing the brake next week.
    zh 我知道一條捷徑。煞車下星期才發明。
goto ride

label finished
line zinnik
    ja 近道を知ってる。ブレーキも完成した！ 家の作業台にある。
    en I know a short cut. And the brake is finished! It's at home, on the bench.
    zh 我知道一條捷徑。煞車也做好了！放在家裡的工作檯上。

label ride
line zinnik
    ja 乗る？
    en Coming?
    zh 來嗎？
choice go
    ja 乗る
    en Climb in
    zh 上去
choice stay
    ja 歩く
    en Walk
    zh 自己走

label stay
face zinnik sad
face main plain
line zinnik
    ja 靴がかわいそうに。
    en Your poor boots.
    zh 可憐的靴子。
end

label go
sound QAV_SE_182
shake 1.5
face zinnik wink
line zinnik
    ja つかまって。煙突以外に。
    en Hold on. Not to the chimney.
    zh 抓緊。別抓煙囪。
