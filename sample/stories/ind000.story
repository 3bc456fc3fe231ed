# Driftwood: strength or intelligence.
music J7_BGM_066
character main left
move main query
line
    ja 道に流木が一本。潮はここまで来ないのに、何の説明もない。
    en A driftwood log lies across the path, far above any tide. It offers no explanation.
    zh 一根漂流木橫在路上。潮水從沒漲到這裡過，它也不解釋。
choice str
    ja 力ずくで担ぎ上げる
    en Heave it onto your shoulder
    zh 使勁扛起來
choice int
    ja てこの長さを計算する
    en Work out a lever
    zh 算算槓桿要多長

label str
sound QAV_SE_146
shake
face main glad hop
line
    ja 持ち上がった。下にいた蟹が、屋根を返せという顔をした。
    en Up it comes. The crab underneath would like its roof back.
    zh 扛起來了。底下的螃蟹一臉「還我屋頂」。
end

label int
face main wink nod
line
    ja 計算に一時間、作業に三秒。誰も見ていなかったのが惜しい。
    en An hour of sums, three seconds of work. It is a pity nobody saw.
    zh 算了一小時，動手三秒鐘。可惜沒人看見。
