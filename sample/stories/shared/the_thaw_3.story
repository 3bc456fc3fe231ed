# The boats go back in the water. The answers are for red, blue and green fragments.
background bg005
music ZR5_BGM_045
character first left
character tavenrok right
line tavenrok
    ja 氷がゆるんだ。舟を下ろす。じきお前を乗せて帰る舟だ。好きなのを塗れ。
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
