# The tower of trials, before the first climb.
background bg007
music J7_BGM_074
character crodel right
character runa left
line runa
    ja ここが試練の塔。航海を終えた見習いで、パーティを組んで登るの。一階ずつね。
    en The tower of trials. You make up a party of apprentices who have finished a voyage, and climb.
    zh 這是試煉之塔。讓完成航程的學徒組隊，一層一層往上爬。
face runa glad
line runa
    ja 各階にミッションが三つ。こなせばコインがもらえる。
    en Every floor sets three missions, and pays in coins.
    zh 每層有三項任務，做到了就有硬幣拿。
move crodel nod
line crodel
    ja ……牙や皮が落ちたら、拾え。装備になる。
    en Things drop fangs and hides. Pick them up. They make kit.
    zh ……掉了牙或皮就撿起來，能做裝備。
face runa plain
line runa
    ja 負けたら？ って顔ね。階段を下りるだけ。
    en And if you lose, you come down the stairs.
    zh 輸了怎麼辦？下樓就是了。
face crodel wink
face runa amazed drop
line crodel
    ja 速くな。
    en Quickly.
    zh 會下得很快。
