# Forty fragments. Lumfy will not fight, and has a bowl to keep warm.
background bg002
music QAV_BGM_000
character lumfy right glad
character runa left
move lumfy hop
line lumfy
    ja 決闘？ あらまあ、いやよ。座って。ケーキを三切れ食べたらあなたの勝ち。
    en A duel? Goodness, no. Sit down. Three slices of cake and you've won.
    zh 決鬥？哎呀，才不要。坐下，吃完三塊蛋糕就算你贏。
face runa sad drop
line
    ja これまでで最も厳しい戦いだった。
    en It was the hardest fight so far.
    zh 這是至今最艱苦的一戰。
line lumfy
    ja かけらなら、そのお椀の下よ。スープを温めておくのにちょうどいいの。
    en The fragment's under that bowl, dear. Just the thing for keeping soup warm.
    zh 碎片墊在那個碗底下，拿來溫湯剛剛好。
face runa plain query
line runa
    ja 誰のお椀？
    en Whose bowl is it?
    zh 那是誰的碗？
face lumfy sad
line lumfy
    ja タヴェンロックさんの注文。毎晩一杯、胡椒は多め。自分では一口も飲まないのにね。
    en Tavenrok orders it. Every night, extra pepper. And he never touches a drop.
    zh 塔文洛克點的。每晚一碗，胡椒多放。他自己卻一口也不喝。
face runa sad
line lumfy
    ja 母の代からよ。下げようとすると「まだ早い」って。
    en My mother made it before me. If you go to clear it, he says it's early yet.
    zh 從我媽那時就這樣了。一要收走，他就說「還早」。
face lumfy glad
face runa plain
line lumfy
    ja 持っておいき。お椀には、私が帽子を編むわ。
    en Take it along. I'll knit the bowl a hat.
    zh 拿去吧。我給碗織頂帽子就好。
