# The pump has frozen. The answers are for red, blue and green fragments.
background bg001
music QAV_BGM_000
character first left
character mirel right
weather snow
move first shiver
line mirel
    ja 初霜。井戸は凍る、窓は曇る、苗は震える。手は二本でしょ。一つ選んで。
    en First frost. The pump's frozen, the windows are furred, the seedlings are shivering. Pick one.
    zh 初霜。水井凍了，窗戶花了，菜苗在發抖。挑一樣吧。
choice red
    ja 赤々と火を焚いて井戸を解かす
    en Thaw the pump with a good red fire
    zh 生一堆紅火烤水井
choice blue
    ja 青い霜の模様を写す
    en Copy the blue ferns off the glass
    zh 描下窗上的藍色霜花
choice green
    ja 緑の苗に毛布をかける
    en Tuck in the green seedlings
    zh 替綠苗蓋被子

label red
face first glad hop
face mirel amazed
line first
    ja 出た！ しかもお湯だ。……取っ手はどこへ行った？
    en It runs! It runs hot, even. I wonder where the handle went.
    zh 出水了！還是熱的。……把手跑哪去了？
end

label blue
face first amazed
line first
    ja 同じ形が一つもない。霜って、よほど暇なんだね。
    en No two alike. The frost must have a lot of free time.
    zh 沒有兩朵是一樣的。霜一定很閒。
end

label green
face mirel glad
face first glad note
line mirel
    ja 子守歌までは頼んでない。……でも、葱には効いたみたい。
    en I didn't ask for the lullaby. But the leeks seem to have liked it.
    zh 我沒叫你唱搖籃曲。……不過蔥好像很受用。
