# Zinnik offers a ride to whoever is to be fought next. The first answer takes it.
music J7_BGM_088
character main left
wait 0.2
sound QAV_SE_188
character zinnik right glad
face main amazed
way finished
way chair
way boots
way parcel
line
    ja 樽が道を走ってくる。車輪が三つと煙突が一本。中からジニックが手を振る。
    en A barrel comes up the road, with three wheels and a chimney. Zinnik waves from inside.
    zh 一個木桶沿路開來，底下三個輪子，上面一根煙囪。齊尼克在裡面揮手。
move zinnik hop
line zinnik
    ja 次に戦う相手の前まで、近道を知ってる。ブレーキは来週発明する。
    en I know a short cut, right up to whoever you have to fight next. I'm inventing the brake next week.
    zh 我知道一條捷徑，直通你下一個對手面前。煞車下星期才發明。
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
end

label finished
move zinnik hop
line zinnik
    ja 次の相手の前まで、樽で直行！ ブレーキも完成した！ 家の作業台にある。
    en Straight to your next fight, by barrel! And the brake is finished! It's at home, on the bench.
    zh 坐木桶，直達下一場戰鬥！煞車也做好了！放在家裡的工作檯上。
choice anyway
    ja それでも乗る
    en Get in all the same
    zh 還是上去
choice wait
    ja 「降りて歩いたら？」
    en Suggest getting out
    zh 建議先下來

label wait
character zinnik off
sound QAV_SE_182
face main sad drop
line zinnik
    ja そうしたいんだけど、止まらなくて。
    en I'd love to. It doesn't stop.
    zh 我也想啊，可是它停不下來。
end

label anyway
sound QAV_SE_182
shake 1.5
face zinnik wink
line zinnik
    ja 相手が大きいと助かる。止まれるから。
    en I hope it's somebody big. We'll need something to stop us.
    zh 希望對手夠大隻。我們得靠他停下來。
end

label chair
move zinnik lean
line zinnik
    ja 投石機じゃないよ。すごく速い椅子。次に戦う相手のほうを向いてる。
    en It's not a catapult. It's a very quick chair. It points at whoever you have to fight next.
    zh 這不是投石機，是很快的椅子，正對著你下一個對手。
choice sit
    ja 座る
    en Sit down
    zh 坐下
choice stand
    ja 立っている
    en Stay on your feet
    zh 站著就好

label stand
face zinnik sad
face main plain
line zinnik
    ja 残念。座布団、温めておいたのに。
    en Pity. I'd warmed the cushion.
    zh 可惜，我連坐墊都焐熱了。
end

label sit
sound QAV_SE_182
shake 1.5
face zinnik wink
line zinnik
    ja 足は引っこめて。向こうで使うから。
    en Tuck your legs in. You'll want them at the other end.
    zh 腳收好，到了那邊還要用。
end

label boots
line zinnik
    ja 七里靴だよ。次に戦う相手の前まで、ひとっ飛び。もう二回、靴だけで行ってきた。
    en Seven-league boots. One step, and you're at your next fight. They've been there twice without me.
    zh 七里靴，一步就到下一個對手面前。它們自己已經去過兩趟了。
choice wear
    ja 履く
    en Put them on
    zh 穿上
choice own
    ja 自分の靴で行く
    en Keep your own on
    zh 穿自己的鞋

label own
face zinnik sad
face main plain
line zinnik
    ja 聞こえちゃったみたい。ほら、つま先が下を向いてる。
    en Now they've heard you. Look at their toes.
    zh 它們聽見了。你看，鞋尖都垂下來了。
end

label wear
sound QAV_SE_182
shake 1.5
face zinnik wink
line zinnik
    ja 逆らわないでね。左のほうが年上だから。
    en Don't argue with the left one.
    zh 別跟左腳那隻吵架。
end

label parcel
move zinnik hop
line zinnik
    ja 小包で送ってあげる。中身は君。宛先は、次に戦う相手。
    en I'm sending a parcel to whoever you have to fight next. You're what's in it.
    zh 我要寄個包裹給你下一個對手。裡面裝的就是你。
choice box
    ja 箱に入る
    en Get into the box
    zh 鑽進箱子
choice post
    ja 歩いたほうが安い
    en Walking is cheaper
    zh 走路比較省錢

label post
face zinnik sad
face main plain
line zinnik
    ja 切手、もう全部なめちゃったのに。
    en And I've licked all the stamps.
    zh 郵票我都舔好了。
end

label box
sound QAV_SE_182
shake 1.5
face zinnik wink
line zinnik
    ja 「割れ物注意」と書いておいた。相手が読むかもしれないから。
    en I've marked it "Fragile". Let's hope they read it before they open it.
    zh 我寫了「易碎」。希望對方拆之前會先看。
