# Osk's thaw, in three ways. The answers are for red, blue and green fragments.
background bg005
music ZR5_BGM_045
character osk left
character tavenrok right
way river
way sheep
face osk glad
line osk
    ja 雪どけだ。春の一番舟は、昔からただで乗せる。客は三人。一人ずつだ。
    en The thaw. The first ferry of spring is free, and always was. Three passengers. One at a time.
    zh 融雪了。春天的頭一班船向來免費。三位客人，一次一位。
choice anvil
    ja 赤い金床の鍛冶屋
    en The smith with the red anvil
    zh 帶紅鐵砧的鐵匠
choice globe
    ja 青い地球儀の先生
    en The teacher with the blue globe
    zh 抱藍地球儀的老師
choice cabbage
    ja 緑のキャベツのおばあさん
    en The old lady with the green cabbage
    zh 提綠高麗菜的老太太

label anvil
sound QAV_SE_191
face osk plain
line osk
    ja 沈んだ。ただだから、苦情はなかった。
    en We sank. It was free, so there were no complaints.
    zh 船沉了。反正免費，沒人抱怨。
end

label globe
face osk glad
line osk
    ja 地球儀に、この海が載ってなかった。二人で描き足した。
    en We looked for ourselves on the globe. We weren't there, so we drew ourselves in.
    zh 地球儀上找不到這片海，我們就自己畫了上去。
end

label cabbage
face osk sad shiver
face tavenrok glad
line osk
    ja お代はいいと言ったら、キャベツをくれた。……今日は潮が高いな。
    en I said it was free, and she gave me the cabbage. There's a lot of salt about today.
    zh 我說不用錢，她把高麗菜塞給我。……今天海水真多。
end

label river
face osk glad hop
line osk
    ja 雪どけ水で、道が川になった。こんなにうれしいのは何年ぶりだろう。
    en The thaw has turned the road into a river. I haven't been so happy in years.
    zh 融雪把路變成了河。我好多年沒這麼高興了。
choice carry
    ja 赤い顔でおぶって渡す
    en Carry people over, red in the face
    zh 背人過河，背到滿臉通紅
choice sound
    ja 青い縄で深さを測る
    en Sound it with a blue line
    zh 用藍繩測水深
choice door
    ja 緑の扉を舟にする
    en Make a ferry of a green door
    zh 拆扇綠門當渡船

label carry
face osk wink
line osk
    ja 十四人おぶった。三人は、もう一度並んだ。
    en I carried fourteen. Three of them went back and queued again.
    zh 背了十四個人過河。有三個又回去重排。
end

label sound
face osk plain lean
line osk
    ja くるぶしまで。……黙っててくれ。
    en It's ankle-deep. Don't tell anybody.
    zh 水深到腳踝。……別說出去。
end

label door
face osk glad
move tavenrok query
line
    ja いい渡し舟になった。どこかの家が、少し風通しよくなった。
    en It made a very good ferry. Somebody's house has been rather draughty since.
    zh 門板成了一艘好渡船。某戶人家從此有點通風。
end

label sheep
face osk plain nod
line osk
    ja 雪どけだ。羊が向こう岸の草を食べに行く。運賃は脚の数で決まる。
    en The thaw. The sheep are going over to the summer grass. I charge by the leg.
    zh 融雪了，羊要到對岸吃草。船資按腳算。
choice row
    ja 赤い顔で一度に運ぶ
    en Take them all at once, red in the face
    zh 漲紅臉一次全載
choice slate
    ja 青い石板で計算する
    en Work it out on a blue slate
    zh 用藍石板算帳
choice bench
    ja 緑の座席に座らせる
    en Give them the green bench
    zh 請羊坐綠色長椅

label row
face osk amazed
line osk
    ja 十二頭、一度に渡した。漕いだのは、羊のほうだ。
    en Twelve at once. It was they who rowed.
    zh 十二隻一次過海。不過是羊划的。
end

label slate
face osk cross
line osk
    ja 十二頭で、四十七本。……一頭、ごまかしてるな。
    en Twelve sheep, forty-seven legs. One of them is cheating.
    zh 十二隻羊，四十七隻腳。……有一隻逃票。
end

label bench
face osk sad drop
line
    ja 向こう岸に着くころ、舟は少し短くなっていた。
    en By the time they arrived the boat was a little shorter.
    zh 到對岸的時候，船短了一截。
