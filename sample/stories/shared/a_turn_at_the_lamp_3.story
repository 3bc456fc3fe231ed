# Alone at the top, or nearly. It goes three ways.
background bg007
background off
music QAV_BGM_001
tint A0AAD8 0
room lamp_room dark
figure first left
way log
way fog
line
    ja 灯をともす番が来た。決まりでは、一人で登ることになっている。
    en A turn at the lamp is taken alone. That is the rule.
    zh 輪到自己點燈了。照規矩，得一個人上去。
line first
    ja 芯は切ってある。油も満タン。ガラスも磨いてある。……誰が？
    en The wick's been trimmed. The oil's full. Somebody has polished the glass.
    zh 燈芯剪好了，油是滿的，玻璃也擦過了。……是誰？
line
    ja 階段の下で、大勢が息をひそめる音がした。
    en From the stairs came the sound of a great many people not being there.
    zh 樓梯下傳來一大群人假裝不在的聲音。
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
figure first left cheer
line first
    ja 点いたよ！ 一人でできた！
    en It's lit! All by myself!
    zh 點著了！我一個人點的！
line
    ja 「おめでとう」と、誰もいない階段が言った。
    en "Well done," said the empty staircase.
    zh 「恭喜。」空無一人的樓梯說。
end

label log
line
    ja 灯室に日誌があった。四十年ぶん、どのページも同じ。「日没、点灯」
    en The log lay in the lamp room. For forty years every page had said the same: "Lit at dusk."
    zh 燈室裡有本日誌。四十年來，每一頁都一樣：「日落，點燈。」
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
figure first left cheer
line first
    ja ほかに、何か書いちゃいけないのかな。
    en I wonder whether one may write anything else.
    zh 不知道能不能寫點別的。
sound QAV_SE_005
line
    ja 「日没、点灯。こんばんは」。翌日、下に六十一人ぶんの「こんばんは」があった。
    en "Lit at dusk. Good evening." By next day sixty-one people had written "Good evening" underneath.
    zh 「日落，點燈。晚安。」隔天，底下多了六十一個「晚安」。
end

label fog
line
    ja 灯をともす番が来た。霧も来た。自分の手も見えない。
    en This turn at the lamp came with fog. You couldn't see your own hands.
    zh 輪到自己點燈了。霧也來了，濃得看不見自己的手。
sound QAV_SE_038
room lamp_room night
tint off 0
flash lamp
figure first left cheer
line first
    ja 点いた……と思う。
    en It's lit. I think.
    zh 點著了……應該吧。
sound QAV_SE_190
shake
line
    ja 沖で汽笛が三度鳴った。苦情ではなく、お礼だった。
    en Out at sea a ship hooted three times. It wasn't a complaint. It was thanks.
    zh 海上傳來三聲汽笛。不是抗議，是道謝。
line
    ja それまでは、匂いで舵を取っていたそうだ。
    en Until then they had been steering by smell.
    zh 聽說在那之前，他們一直靠鼻子掌舵。
