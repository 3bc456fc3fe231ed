# Gulls' eggs: luck or endurance.
background bg005
music ZR5_BGM_045
character main left sad
move main drop
line
    ja ケーキに卵が一つ要る。巣は二百、カモメは四百。
    en One egg is wanted for a cake. There are two hundred nests, and four hundred gulls.
    zh 做蛋糕缺一顆蛋。這裡有兩百個巢，四百隻海鷗。
choice lck
    ja 帽子を差し出して運を待つ
    en Hold out your hat and trust to luck
    zh 伸出帽子碰運氣
choice end
    ja 岩のふりをして耐える
    en Be a rock until they forget you
    zh 假裝石頭，忍到底

label lck
face main amazed alarm
line
    ja 通りすがりのカモメが、帽子に産んだ。双方とも驚いた。
    en A passing gull lays one in it. You are both surprised.
    zh 一隻路過的海鷗把蛋下在帽子裡。雙方都很意外。
end

label end
face main cross drop
line
    ja 三時間後、卵を手に入れた。カモメが岩に何をするかも、よく分かった。
    en After three hours you have the egg. You also know what gulls do to rocks.
    zh 三小時後蛋到手了。你也明白了海鷗都對石頭做些什麼。
