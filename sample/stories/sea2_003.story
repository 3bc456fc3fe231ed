# Maren's longest night, in three ways. The answers are for red, blue and green fragments.
background bg002
music QAV_BGM_000
character maren left
character mirel right
way tales
way shop
face maren glad
line maren
    ja いちばん長い夜。何グラムあるか、前から量ってみたかったんだ。
    en The longest night. I've always wanted to weigh it.
    zh 最長的夜。我一直想秤秤看它有多重。
choice lift
    ja 赤い顔で持ち上げる
    en Lift it, red in the face
    zh 滿臉通紅地抬上去
choice balance
    ja 青い皿に載せて釣り合わせる
    en Balance it in the blue pan
    zh 放上藍秤盤配重
choice cat
    ja 緑の目の猫をどかす
    en Move the cat with the green eyes
    zh 請綠眼睛的貓下來

label lift
face maren sad drop
face mirel glad
line maren
    ja 重い。……でも、二人なら持てる重さだね。
    en It's heavy. Not too heavy for two, though.
    zh 好重。……不過，兩個人就抬得動。
end

label balance
face maren amazed
line maren
    ja 右に夜、左にろうそく一本。……釣り合った。
    en The night on this side, one candle on that. They balance.
    zh 一邊放夜晚，一邊放一根蠟燭。……剛好平了。
end

label cat
face maren wink
line maren
    ja 夜は軽かった。重かったのは、猫。
    en The night weighs next to nothing. It was all cat.
    zh 夜晚沒多重。重的是貓。
end

label tales
line maren
    ja いちばん長い夜は、うちに伝わる魚の話。三代、一匹も小さくなってない。
    en On the longest night we tell the shop's fish stories. Three generations, and not one has shrunk.
    zh 最長的夜要講我們店裡的魚故事。傳了三代，沒有一條變小。
choice whale
    ja 赤い鯨と戦う話
    en The fight with the red whale
    zh 大戰紅鯨魚
choice cod
    ja 正直な青い鱈の話
    en The honest blue cod
    zh 誠實的藍鱈魚
choice eel
    ja つけを払う緑の鰻の話
    en The green eel that paid its debts
    zh 還債的綠鰻魚

label whale
sound QAV_SE_146
shake
face maren glad hop
face mirel amazed
line
    ja 鯨は話の途中で暴れた。椅子が三脚やられた。
    en The whale put up a fight. Three chairs were lost.
    zh 講到一半鯨魚大鬧，賠上三把椅子。
end

label cod
face maren sad
line maren
    ja 「二キロです」と鱈は言った。……本当に二キロだった。ここで泣くの。
    en "I weigh four pounds," said the cod. And it did. This is where you cry.
    zh 鱈魚說：「我兩公斤。」……真的是兩公斤。講到這裡要哭。
end

label eel
face mirel glad
face maren wink
line maren
    ja みんな、ここで笑う。うちには帳簿が残ってるんだけど。
    en People always laugh at that. We have it in the books.
    zh 大家聽到這裡都笑。可是我們店裡有帳可查。
end

label shop
line maren
    ja いちばん長い夜は、店を閉めないよ。寝ない人は、おなかが空くからね。
    en On the longest night the shop stays open. People who don't sleep are hungry.
    zh 最長的夜，我們店不打烊。不睡覺的人會餓。
choice salmon
    ja 赤い鮭を並べる
    en Put out the red salmon
    zh 擺出紅鮭魚
choice mackerel
    ja 青い鯖を並べる
    en Put out the blue mackerel
    zh 擺出藍鯖魚
choice broth
    ja 緑の海藻スープを並べる
    en Put out the green seaweed soup
    zh 擺出綠海帶湯

label salmon
face maren amazed
line maren
    ja 大きすぎて戸を通らない。みんな、ここで食べていって。
    en It won't go out at the door. You'll all have to eat it here.
    zh 太大了，出不了門。大家當場吃吧。
end

label mackerel
face maren wink
face mirel amazed
line maren
    ja この鯖、目が澄んでる。あなたより寝てるね。
    en Look how clear its eyes are. It's had more sleep than you.
    zh 這條鯖魚眼睛好亮。牠睡得比你多。
end

label broth
face maren glad
line
    ja 最後の一杯は、いつのまにか消えていた。翌日、椀が洗って返してあった。
    en The last bowl went when nobody was looking. Next day it was back, washed.
    zh 最後一碗不知被誰端走了。隔天，碗洗得乾乾淨淨放回原位。
