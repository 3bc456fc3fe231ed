# In the lamp room with the gardener, who knows what isn't in the rules. It goes three ways.
background bg007
background off
music QAV_BGM_001
tint A0AAD8 0
room lamp_room dark
figure first left
figure mirel right
way pocket
way wave
line mirel
    ja ともす前に、レンズの台の裏を見て。
    en Before you light it, look under the lens.
    zh 點燈之前，先看看透鏡座的背面。
view lens 2
line
    ja 名前がびっしり彫ってある。どの字も、ひどく震えていた。
    en It was covered in scratched names. Every one of them wobbled.
    zh 上面刻滿了名字，每一個都歪歪抖抖的。
line first
    ja みんな、怖かったんだ。
    en They were all terrified.
    zh 原來大家都很怕。
line mirel
    ja それでも毎晩、点いた。はい、釘。
    en And it was lit every night. Here's the nail.
    zh 可是燈每晚都亮了。來，釘子。
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
view wide
figure first left cheer
line
    ja 光が海へ出ていった。いちばん新しい名前も、立派に震えている。
    en The beam went out over the water. The newest name wobbles with the best of them.
    zh 光射向了海面。最新的那個名字，抖得毫不遜色。
end

label pocket
line mirel
    ja 最初の火は、自分のポケットの物でおこすの。何がある？
    en The first flame has to come out of your own pocket. What have you got?
    zh 第一把火，要用自己口袋裡的東西生。你有什麼？
line first
    ja 紐と、ボタンと、生姜ビスケットが半分。
    en String, a button, and half a ginger biscuit.
    zh 繩子、鈕扣，還有半片薑餅。
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
figure first left cheer
line
    ja その夜の灯は、生姜の匂いがした。船はみな、腹を空かせて入港した。
    en That night the light smelled of ginger. The ships all came in hungry.
    zh 那晚的燈有薑餅味。進港的船，個個都餓了。
line mirel
    ja ボタンは返すわ。
    en You can have the button back.
    zh 鈕扣還你。
end

label wave
line mirel
    ja 沖の船から、みんな手を振るの。ここからは見えないけど。
    en People wave from the ships, you know. You can't see it from up here.
    zh 海上的船都會朝這裡揮手。只是從這裡看不見。
line first
    ja じゃあ、どうして分かるの？
    en Then how do you know?
    zh 那你怎麼知道？
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
figure first left cheer
line
    ja 灯室で誰かが手を振った。暗い沖で、知らない七人が手を振り返した。
    en Somebody waved in the lamp room. Far out, in the dark, seven strangers waved back.
    zh 燈室裡有人揮了揮手。漆黑的海上，七個陌生人也揮了揮手。
line mirel
    ja ほらね。見えないでしょ。
    en There. You can't see a thing.
    zh 你看吧。什麼都看不見。
