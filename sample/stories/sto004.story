# A run begins. It is heard often, so it goes on in four ways.
background bg000
music J7_BGM_066
character tavenrok right
character main left
line tavenrok
    ja 夜は五十。サイコロは一つ。なくすな。
    en Fifty evenings and one die. Don't lose the die.
    zh 五十個夜晚，一顆骰子。別把骰子弄丟了。
chance 25 honest
chance 33 hurry
chance 50 courage
move main query
line main
    ja 夜のほうは？
    en And the evenings?
    zh 那夜晚呢？
face tavenrok glad
line tavenrok
    ja それは誰でもなくす。行け、潮が待っている。
    en Everybody loses those. Off you go, the tide is waiting.
    zh 那個誰都會弄丟。去吧，潮水在等。
end

label honest
face main cross query
line main
    ja 細工はしてませんよね？
    en Is it an honest die?
    zh 骰子沒動過手腳吧？
face tavenrok wink
face main plain
line tavenrok
    ja しておらん。だからわしには要らんのだ。行ってこい。
    en Perfectly. That's why I had no use for it. Off you go.
    zh 沒有，所以我才用不上。去吧。
end

label hurry
face main glad hop
line main
    ja 夜明けのかけら、すぐ持って帰ります。
    en I'll have a fragment of dawn for you in no time.
    zh 我很快就把黎明的碎片帶回來。
face tavenrok sad drop
line tavenrok
    ja 急がんでいい。……いや、道が滑るからな。
    en There is no hurry. The paths are slippery, I mean.
    zh 不用急。……我是說，路很滑。
end

label courage
face main sad drop
line main
    ja 長靴よし、合羽よし。勇気が見当たりません。
    en Boots, oilskin, die. I can't find my courage.
    zh 靴子有了，雨衣有了。就是找不到勇氣。
face tavenrok glad
face main plain nod
line tavenrok
    ja 皆そうだ。道のどこかに落ちている。拾ってこい。
    en Nobody can. It's lying about on the road somewhere. Go and pick it up.
    zh 大家都這樣。它掉在路上了，去撿吧。
