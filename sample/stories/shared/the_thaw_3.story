# The boats go back in the water, in three ways. The answers are for red, blue and green fragments.
background bg005
music ZR5_BGM_045
character first left
character tavenrok right
way name
way custom
line tavenrok
    ja 氷がゆるんだ。舟を下ろす。じきお前を乗せて帰る舟だ。好きな色を塗れ。
    en The ice is going, and the boats need paint. One of them will take you home soon. Choose a tin.
    zh 冰化了，船該上漆了。再過不久，其中一艘就要載你回家。挑一罐吧。
choice red
    ja 赤
    en Red
    zh 紅色
choice blue
    ja 青
    en Blue
    zh 藍色
choice green
    ja 緑
    en Green
    zh 綠色

label red
face first glad
face tavenrok sad
line tavenrok
    ja 速そうだ。そんなに急いで帰らんでもよかろうに。
    en It looks fast. You needn't leave as quickly as all that.
    zh 看起來很快。也不必走得那麼急吧。
end

label blue
face first glad
face tavenrok wink
line tavenrok
    ja 海と同じ色だ。見つからなければ、もう一冬おればいい。
    en The very colour of the sea. If we can't find it, you'll have to stay another winter.
    zh 跟海一個顏色。要是找不到，你就再待一個冬天。
end

label green
face tavenrok glad nod
face first glad
line tavenrok
    ja ……いい色だ。その色の舟は、帰ってくることになっておる。
    en A good colour. Boats of that colour are expected back.
    zh ……好顏色。這個顏色的船，是會回來的。
end

label name
line tavenrok
    ja 氷がゆるんだ。新しい舟に名前が要る。よく選べ。ペンキは落ちるが、名前は落ちん。
    en The ice is going, and the new boat needs a name. Choose well. Paint comes off. Names don't.
    zh 冰化了，新船要取名字。想清楚，漆會掉，名字可不會。
choice dragonfly
    ja 赤とんぼ号
    en The Red Herring
    zh 紅運號
choice stocking
    ja 青二才号
    en The Bluestocking
    zh 青出於藍號
choice evergreen
    ja 常緑号
    en The Evergreen
    zh 常綠號

label dragonfly
face first glad
face tavenrok glad
line tavenrok
    ja 秋になれば必ず戻ってくる名だ。……気に入った。
    en Everybody will follow her, and nobody will arrive. Splendid.
    zh 好彩頭。下次打牌，我要坐在那艘船上打。
end

label stocking
face first wink
face tavenrok wink
line tavenrok
    ja 経験は浅い。だが港も浅い。ちょうどいい。
    en She'll want to read the chart herself. It will make a change.
    zh ……你這是誇我教得好，還是說你比我強？
end

label evergreen
face first glad
face tavenrok sad
line tavenrok
    ja 緑の舟なら、一艘知っておる。遅れたことはない。……まだ、な。
    en I know a green boat. She has never been late. Not yet.
    zh 我認識一艘綠色的船，從來沒遲到過。……還不算遲到。
end

label custom
line tavenrok
    ja 氷がゆるんだ。じき帰る者は、次に来る者のために何か立てていく。習わしだ。
    en The ice is going. Whoever leaves soon puts up something here for whoever comes next. It's the custom.
    zh 冰化了。照規矩，快回家的人要在這裡留點東西，給下一個來的人。
choice flag
    ja 赤い旗
    en A red flag
    zh 紅旗
choice sign
    ja 青い立て札
    en A blue signpost
    zh 藍色路牌
choice tree
    ja 緑の苗木
    en A green sapling
    zh 綠樹苗

label flag
face first glad
face tavenrok wink
line tavenrok
    ja 赤旗は「危険」だ。……いや、合っておる。来るのは見習いだ。
    en A red flag means danger. Well, they will be apprentices.
    zh 紅旗是「危險」的意思。……也沒錯，來的都是學徒。
end

label sign
face first glad
face tavenrok glad
line first
    ja 「現在地」と書きました。初日に、いちばん知りたかったから。
    en I've written YOU ARE HERE. On my first day I'd have been glad of it.
    zh 我寫了「你在這裡」。第一天我最想知道的就是這個。
end

label tree
face first glad
face tavenrok glad nod
line tavenrok
    ja 四十年で木陰になる。わしはおるから、お前の話をしておく。
    en In forty years there'll be shade. I shall be here. I'll tell it about you.
    zh 四十年後就有樹蔭了。我會在，到時跟它說說你的事。
