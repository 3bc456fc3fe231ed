# A race to the pier, for agility. It comes often, so it goes three ways.
background bg000
music J7_BGM_066
character main left
character tavenrok right glad
way ferry
way bun
line tavenrok
    ja 桟橋まで競走だ。わしには脚がない。負けたら恥だぞ。
    en Race you to the pier. I have no legs, so think of the disgrace.
    zh 比賽跑到碼頭。我沒有腳，輸了你可丟臉。
sound QAV_SE_024
face main amazed alarm
move tavenrok lean
shake
line
    ja 道は下り坂で、鐘は丸かった。
    en The road was downhill, and the bell was round.
    zh 路是下坡，而鐘是圓的。
face main sad drop
line main
    ja 勝った……。止まったら轢かれてました。
    en I won. It was that or be run over.
    zh 贏了……不贏就被輾過去了。
end

label ferry
move tavenrok hop
face main glad
line tavenrok
    ja 新記録だ！ 桟橋の端まで十九秒。
    en A record! Nineteen seconds to the end of the pier.
    zh 新紀錄！十九秒跑到碼頭盡頭。
sound QAV_SE_191
face main sad shiver drop
line tavenrok
    ja その先の三歩も見事だった。手ぬぐいを使え。
    en And the three steps after that were beautiful. Have a towel.
    zh 之後那三步也很漂亮。毛巾拿去。
end

label bun
face tavenrok wink
face main amazed alarm
line tavenrok
    ja カモメがお前のパンを持っていったぞ。桟橋のほうへ。
    en That gull has your bun. It is making for the pier.
    zh 海鷗叼走你的麵包了，往碼頭去了。
face main cross query
line main
    ja 取り返した！ ……その時計は？ どうしてカモメに払ってるんです？
    en Got it! Why are you holding a stopwatch? Why are you paying the gull?
    zh 搶回來了！……你為什麼拿著碼錶？為什麼給海鷗錢？
