# Maren's thaw, in three ways. The answers are for red, blue and green fragments.
background bg005
music ZR5_BGM_045
character maren left
character tavenrok right
way homewards
way fish
face maren glad
line maren
    ja 雪どけだね。雪一キロが、水一キロ。正直な季節だよ。
    en The thaw. A pound of snow makes a pound of water. I do like an honest season.
    zh 融雪了。一斤雪化成一斤水，這季節真老實。
choice buckets
    ja 赤い桶で運ぶ
    en Carry it in red buckets
    zh 用紅桶提
choice jars
    ja 青い瓶に量って分ける
    en Measure it into blue jars
    zh 量好裝進藍瓶
choice seedlings
    ja 緑の苗にやる
    en Give it to the green seedlings
    zh 拿去澆綠菜苗

label buckets
face maren wink
line maren
    ja 両手に十二キロずつ。右だけ、蛙一匹ぶん重い。
    en Two stone in each hand. The right one is a frog heavier.
    zh 一手十二公斤。右邊多了一隻青蛙的重量。
end

label jars
face maren glad nod
line
    ja 瓶が四十本、水面はどれも同じ高さ。大工が借りに来た。
    en There were forty jars, every one of them level. The carpenter has asked to borrow them.
    zh 四十個瓶子，水面一般高。木匠跑來借。
end

label seedlings
face maren glad
line maren
    ja 一晩で三グラムずつ太った。いい子たちだ。店を継がせたい。
    en They've each put on an ounce overnight. I'd like to leave them the shop.
    zh 一夜各胖了三克。好孩子，這家店想傳給你們。
end

label homewards
face maren plain nod
line maren
    ja みんなが帰る前に、目方を量っておく。家の人に聞かれるからね。
    en Before anybody goes home, I weigh them. Their mothers will want to know.
    zh 趁大家回家前，先幫他們秤個重。家裡的人會問的。
choice arms
    ja 頬の赤い力持ちから
    en Whoever has the reddest cheeks
    zh 從紅臉頰的大力士開始
choice books
    ja 青い外套の本好きから
    en The reader in the blue coat
    zh 從穿藍外套的書蟲開始
choice pockets
    ja 緑の種をためた人から
    en Whoever collects green seeds
    zh 從收集綠種子的人開始

label arms
face maren glad
line maren
    ja 秋より四キロ増えた。全部、腕。
    en Half a stone more than in autumn. All of it is arm.
    zh 比秋天重了四公斤，全長在手臂上。
end

label books
face maren cross
line maren
    ja 本人が六十キロ、本が八キロ。二冊は返却期限切れ。
    en Nine stone of apprentice, and one of books. Two are overdue.
    zh 人六十公斤，書八公斤。有兩本過期沒還。
end

label pockets
face maren amazed
line maren
    ja 量ってるあいだに芽が出た。……もう一度。
    en They sprouted while I was weighing. Again, please.
    zh 秤到一半發芽了。……重來。
end

label fish
face maren glad
line maren
    ja 雪どけだね。魚が沖から帰ってくる。誰か、数えてあげないと。
    en The thaw. The fish are coming home. Somebody ought to count them in.
    zh 融雪了，魚要回來了。總得有人點名。
choice wade
    ja 足が赤くなるまで水に立つ
    en Stand in the water until your legs are red
    zh 站進水裡，站到腳發紅
choice book
    ja 青い帳面につける
    en Put them down in a blue book
    zh 記在藍色帳本上
choice bank
    ja 緑の岸に座って見る
    en Sit on the green bank and watch
    zh 坐在綠色岸邊看

label wade
face maren amazed
line maren
    ja 二百十四。……一匹、会釈した。
    en Two hundred and fourteen. One of them nodded.
    zh 兩百一十四條。……有一條跟我點頭。
end

label book
face maren plain
line maren
    ja 去年より一匹多い。お客さんかな。
    en That's one more than last year. It must be a guest.
    zh 比去年多一條。大概是客人。
end

label bank
face maren wink
line
    ja 彼女の前まで来ると、魚はみな腹を引っこめた。
    en As they passed her, the fish all held their stomachs in.
    zh 游到她面前，魚都縮了縮肚子。
