# Runa's first frost, in three ways. The answers are for red, blue and green fragments.
background bg000
music J7_BGM_066
character runa left
character tavenrok right
weather snow
way roads
way windows
face runa glad
line runa
    ja 初霜。道が凍る前に、スープを持って島をひと回りしてくる。
    en First frost. I'm taking the soup round the island before the paths freeze.
    zh 初霜。趁路還沒結冰，我端湯繞島一圈。
choice run
    ja 赤い灯台を目ざして走る
    en Run, by way of the red lighthouse
    zh 朝紅燈塔跑過去
choice ice
    ja 青い氷の上を近道する
    en Cut across the blue ice
    zh 從藍冰上抄近路
choice doors
    ja 緑の戸を一軒ずつ叩く
    en Knock at all the green doors
    zh 挨家敲綠色的門

label run
face tavenrok amazed
face runa wink
line
    ja 帰ってきたとき、スープはまだ煮立っていた。
    en When she came back the soup was still boiling.
    zh 她回來的時候，湯還在滾。
end

label ice
face runa amazed
line runa
    ja 氷の下で、誰かが灯を振ってた。……私だった。元気そう。
    en Somebody under the ice was waving a lantern. It was me. I looked well.
    zh 冰底下有人提著燈朝我揮手。……是我自己。氣色不錯。
end

label doors
face runa glad drop
line runa
    ja 一軒ごとに具が増えた。出たときは、ただの葱スープだったのに。
    en Everybody put something in. It was plain leek when I set out.
    zh 每一家都往鍋裡加料。出門的時候，還只是蔥湯呢。
end

label roads
face runa wink
line runa
    ja 霜の夜は暗くていい。道が三本。どれも、先が見えない。
    en I like a frosty night, it's properly dark. There are three roads, and I can't see the end of any.
    zh 下霜的夜夠黑，我喜歡。三條路，每一條都看不到盡頭。
choice rocks
    ja 赤い岩の道
    en The one by the red rocks
    zh 紅岩石那條
choice shadows
    ja 青い影の道
    en The one with the blue shadows
    zh 藍影子那條
choice eyes
    ja 緑の目が光る道
    en The one with the green eyes in it
    zh 有綠眼睛發亮的那條

label rocks
move runa nod
face tavenrok amazed
line
    ja 暗闇のほうが、道をあけた。
    en It was the dark that stepped aside.
    zh 讓路的是黑暗。
end

label shadows
face runa glad
line runa
    ja 影が先に着いてた。「遅い」って顔で。
    en My shadow got there first. It had obviously been waiting.
    zh 影子比我先到，一臉嫌我慢。
end

label eyes
face runa glad
line runa
    ja 狐だった。家まで送ってきた。暗いの、苦手なんだって。
    en It was a fox. I saw him home. He doesn't care for the dark.
    zh 是隻狐狸。我送牠回家了。牠怕黑。
end

label windows
line runa
    ja 初霜。灯室の窓が真っ白で、灯が外に出られない。拭いてくる。
    en First frost. The lamp room windows are white, and the light can't get out. I'll see to them.
    zh 初霜。燈室的窗戶白成一片，光都出不去。我去擦。
choice scrape
    ja 手が赤くなるまでこする
    en Rub them until your hands are red
    zh 擦到兩手發紅
choice draw
    ja 青い霜に島を描く
    en Draw the island in the blue frost
    zh 在藍霜上畫這座島
choice leaf
    ja 緑のキャベツの葉で磨く
    en Polish them with green cabbage leaves
    zh 用綠高麗菜葉擦

label scrape
sound QAV_SE_180
face runa amazed drop
line runa
    ja すごくきれいになった。……ガラスは？
    en Lovely and clear. Where's the glass?
    zh 擦得真乾淨。……玻璃呢？
end

label draw
face runa glad
line runa
    ja 島ぜんぶを描いた。最初に溶けたのは、私たちの小屋。
    en I drew the whole island. The first thing to melt was our hut.
    zh 我畫了整座島。最先融化的，是我們的小屋。
end

label leaf
face runa wink
line tavenrok
    ja 沖の船から便りだ。「灯がうまそうで困る」
    en A note from the ships. "Kindly make the light look less like supper."
    zh 海上來信：「燈看起來太好吃，請改善。」
