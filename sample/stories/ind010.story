# Cutting peat: endurance or intelligence.
background bg004
music J7_BGM_068
character main left sad
move main drop
line
    ja 泥炭は千年で一メートルたまる。台所は、それを火曜日までに欲しがっている。
    en Peat grows a yard in a thousand years. The kitchen wants it by Tuesday.
    zh 泥炭一千年才長三尺。廚房星期二就要。
choice end
    ja 黙々と掘り続ける
    en Keep digging, and then keep digging
    zh 埋頭一直挖
choice int
    ja 地層を読む
    en Study the layers
    zh 研究地層

label end
weather rain
face main glad drop
line
    ja 日暮れには青銅器時代まで来た。あちらも雨だったらしい。
    en By dusk you are down to the Bronze Age. It was raining then, too.
    zh 天黑時挖到了青銅時代。那時候也在下雨。
end

label int
face main amazed alarm
line
    ja 黒い層がよく燃えると分かった。三百年前の誰かのバターも見つかった。
    en The black band burns best. The yellow band is somebody's butter, three hundred years old.
    zh 黑的那層最好燒。黃的那層，是三百年前某人的奶油。
