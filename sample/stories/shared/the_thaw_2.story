# The roof has thirty leaks. The answers are for red, blue and green fragments.
background bg002
music QAV_BGM_000
character first left
character tavenrok right cross
weather rain
line tavenrok
    ja 雪どけだ。屋根だと思っていたのは雪だった。わしは鍋ではないぞ、逆さにするな。
    en The thaw. It turns out that the snow was the roof. No, you may not turn me over and use me as a bucket.
    zh 融雪了。原來屋頂是靠雪堵著的。不行，不准把我倒過來接水。
choice red
    ja 赤い瓦を担いで登る
    en Carry red tiles up the ladder
    zh 扛紅瓦上屋頂
choice blue
    ja 青い瓶を並べて調律する
    en Set out blue bottles, and tune them
    zh 擺上藍瓶子調音
choice green
    ja 緑の鉢を下に置く
    en Put green things under the drips
    zh 把綠盆栽擺到底下

label red
sound QAV_SE_146
shake
weather off
face first wink
line first
    ja 三十か所のうち二十九は直した。残りの一つは、さっき落ちた穴。
    en Twenty-nine holes mended. The other one is where I came back in.
    zh 補好了二十九個洞。剩下那個，是我掉進來的地方。
end

label blue
face first glad note
face tavenrok glad nod
line
    ja 夕食のころには、雨漏りはワルツになっていた。修理は無期延期された。
    en By supper the leak was a waltz. Repairs have been put off by popular demand.
    zh 到了晚餐時，漏水聲成了一首圓舞曲。應大家要求，暫不修理。
end

label green
face first glad
face tavenrok amazed
line
    ja 三日で食卓に芹が生えた。座ったまま摘める。
    en In three days there was cress down the whole table. You could graze without getting up.
    zh 三天後，整張餐桌長滿了水芹，坐著就能採。
