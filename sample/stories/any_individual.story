# For the event squares: two answers.
background bg001
line
    ja 道の真ん中に、今朝はなかったものがある。
    en In the middle of the path lies something that was not there this morning.
    zh 路中央有個早上還不在的東西。
choice direct
    ja 正面から片づける
    en Deal with it head on
    zh 正面解決
choice round
    ja 別のやり方を探す
    en Find another way
    zh 另想辦法

label direct
line main
    ja 思ったより重かった。私も思ったより強かった。
    en Harder than it looked. So am I.
    zh 比看起來難。我也比看起來強。
end

label round
line main
    ja 遠回りにも学ぶことはある。
    en The long way round teaches you things.
    zh 繞遠路也能學到東西。
