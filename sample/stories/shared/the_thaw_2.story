# The thaw in the mess hall, in three ways. The answers are for red, blue and green fragments.
background bg002
music QAV_BGM_000
character first left
character tavenrok right cross
weather rain
way cellar
way stove
line tavenrok
    ja 雪どけだ。屋根だと思っていたのは雪だった。わしは鍋ではないぞ、逆さにするな。
    en The thaw. It turns out that the snow was the roof. No, you may not turn me over and use me as a bucket.
    zh 融雪了。原來屋頂是靠雪堵著的。不行，不准把我倒過來接水。
choice red
    ja 赤い瓦を担いで登る
    en Carry red tiles up the ladder
    zh 扛紅瓦上屋頂
choice blue
    ja 青い瓶を並べて調律する
    en Set out blue bottles, and tune them
    zh 擺上藍瓶子調音
choice green
    ja 緑の鉢を下に置く
    en Put green things under the drips
    zh 把綠盆栽擺到底下

label red
sound QAV_SE_146
shake
weather off
face first wink
line first
    ja 三十か所のうち二十九は直しました。残りの一つは、さっき落ちた穴です。
    en Twenty-nine holes mended. The other one is where I came back in.
    zh 補好了二十九個洞。剩下那個，是我掉進來的地方。
end

label blue
face first glad note
face tavenrok glad nod
line
    ja 夕食のころには、雨漏りはワルツになっていた。修理は無期延期された。
    en By supper the leak was a waltz. Repairs have been put off by popular demand.
    zh 到了晚餐時，漏水聲成了一首圓舞曲。應大家要求，暫不修理。
end

label green
face first glad
face tavenrok amazed
line
    ja 三日で食卓に芹が生えた。座ったまま摘める。
    en In three days there was cress down the whole table. You could graze without getting up.
    zh 三天後，整張餐桌長滿了水芹，坐著就能採。
end

label cellar
line tavenrok
    ja 雪どけだ。地下室が海になって、芋が出港した。夕食を連れ戻せ。
    en The thaw. The cellar is full of water, and the potatoes have put to sea. Bring back supper.
    zh 融雪了。地下室成了海，馬鈴薯已經出港。把晚餐追回來。
choice bail
    ja 赤い桶で汲み出す
    en Bail with the red bucket
    zh 用紅桶舀水
choice chart
    ja 青い海図を描く
    en Draw a blue chart
    zh 畫張藍色海圖
choice net
    ja 緑の網を打つ
    en Cast the green net
    zh 撒綠漁網

label bail
sound QAV_SE_191
face first glad
face tavenrok amazed
line first
    ja 全部、窓から捨てました。いま、戸から入ってきてます。
    en I've thrown it all out of the window. It's coming in at the door.
    zh 全從窗戶倒出去了。現在正從門口進來。
end

label chart
face first wink nod
face tavenrok glad
line first
    ja 満潮は六時です。夕食は自分で階段を上がってきます。
    en High water is at six. Supper will come up the stairs by itself.
    zh 六點滿潮。晚餐會自己上樓。
end

label net
face first glad
face tavenrok amazed query
line
    ja 芋は全部戻った。網にはヒラメも一匹いた。誰も理由を聞かなかった。
    en All the potatoes came back, and a plaice with them. It was agreed not to ask.
    zh 馬鈴薯全數歸隊，還多了一條比目魚。大家決定不追問。
end

label stove
face tavenrok sad
line tavenrok
    ja 雪どけだ。ストーブは今夜から休みに入る。誰か、ひとこと頼む。
    en The thaw. The stove may go out tonight. Somebody ought to say a few words.
    zh 融雪了，爐子今晚就要休息。誰來說幾句話吧。
choice thank
    ja 赤い熾火に礼を言う
    en Thank the red embers
    zh 向紅紅的餘燼道謝
choice smoke
    ja 青い煙を読む
    en Read the blue smoke
    zh 解讀藍煙
choice pot
    ja 緑の鉢を載せる
    en Put something green on top
    zh 擺一盆綠的上去

label thank
move first nod
face tavenrok glad
line
    ja 短い挨拶だった。ストーブは、いいところで爆ぜた。
    en It was a short speech. The stove crackled in all the right places.
    zh 致詞很短。爐子在該響的地方都響了。
end

label smoke
move first query
face tavenrok amazed drop
line first
    ja 「長い旅に出る」……違った。「煙突が詰まっている」
    en "You will go on a long journey." No. "The flue is blocked."
    zh 「你將遠行。」……不對，是「煙囪堵了」。
end

label pot
face first glad
face tavenrok glad
line
    ja ストーブの上で、ゼラニウムが咲いた。次の冬まで、どちらも退屈しない。
    en A geranium stands on it now. They'll be company for each other until autumn.
    zh 爐子上擺了盆天竺葵。入秋之前，彼此都有伴。
