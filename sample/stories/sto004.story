# A run begins. It is heard often, so the bell has four ways to say it.
background bg000
music J7_BGM_066
character tavenrok right
character main left
chance 25 rules
chance 33 soup
chance 50 list
line tavenrok
    ja 夕べは五十。さいころは一つ。なくすな。
    en Fifty evenings and one die. Don't lose the die.
    zh 五十個夜晚，一顆骰子。別把骰子弄丟了。
line main
    ja 夕べのほうは？
    en And the evenings?
    zh 那夜晚呢？
line tavenrok
    ja それは誰でもなくす。行け、潮が待っている。
    en Everybody loses those. Off you go, the tide is waiting.
    zh 那個誰都會弄丟。去吧，潮水在等。
end

label rules
line tavenrok
    ja さいころだ。細工はしておらん。
    en Your die. It is perfectly honest.
    zh 你的骰子。沒動過手腳。
line main
    ja どうして分かるんです？
    en How can you be sure?
    zh 你怎麼知道？
line tavenrok
    ja わしが要らんと言った品だからだ。五十の夕べ、行ってこい。
    en I had no use for it. Fifty evenings. Off you go.
    zh 因為我用不上。五十個晚上，去吧。
end

label soup
line tavenrok
    ja 五十の夕べで、夜明けのかけらを一つ持ち帰れ。急がんでいいぞ。
    en Fifty evenings to find one fragment of dawn. There is no hurry.
    zh 用五十個晚上，帶一片黎明的碎片回來。不用急。
line main
    ja 急がなくていいんですか？
    en None at all?
    zh 真的不用急？
line tavenrok
    ja スープのことだ。熱いからな。
    en With the soup, I meant. It's hot.
    zh 我是說喝湯。很燙。
end

label list
line tavenrok
    ja 長靴。合羽。さいころ。勇気。
    en Boots. Oilskin. Die. Courage.
    zh 靴子。雨衣。骰子。勇氣。
line main
    ja 三つはあります。
    en I have three of those.
    zh 有三樣。
line tavenrok
    ja 上出来だ。残りは五十の夕べのどこかに落ちている。
    en That is the usual. The fourth is lying about in one of the fifty evenings.
    zh 大家都這樣。剩下那樣，五十個晚上裡總撿得到。
