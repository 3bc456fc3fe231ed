# For the seasons: three answers, for red, blue and green fragments.
background bg000
character mirel middle
line mirel
    ja 季節が変わった。今夜は休み。何をする？
    en The season has turned, and the evening is yours. What will you do with it?
    zh 換季了，今晚放假。你想做什麼？
choice done
    ja かがり火を組む
    en Build the bonfire
    zh 堆起營火
choice done
    ja 星を数える
    en Count the stars
    zh 數星星
choice done
    ja 庭を手伝う
    en Help in the garden
    zh 到花園幫忙

label done
line mirel
    ja 悪くない。袖に何か光るものがついてる。
    en Not bad. Something bright has stuck to your sleeve.
    zh 不錯。你袖子上沾了發亮的東西。
