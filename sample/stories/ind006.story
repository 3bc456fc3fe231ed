# Kitchen duty: hit points or vitality.
background bg002
music QAV_BGM_000
character main left
move main query
line
    ja 台所の当番だ。仕事は二つ。味見係と、かまどの中の掃除。
    en Kitchen duty. Two posts are open: tasting, and scrubbing the oven from inside.
    zh 輪到廚房值日。有兩個缺：試吃，和鑽進爐子裡刷。
choice hp
    ja 味見をして精をつける
    en Taste, and build yourself up
    zh 試吃，順便補身體
choice vit
    ja 熱いかまどで体を鍛える
    en Toughen up in the oven
    zh 進熱爐子練身體

label hp
face main glad note
line
    ja 六十二人前を念入りに確かめた。今夜は五十八人前になる。
    en You check supper for sixty-two with great care. It is now supper for fifty-eight.
    zh 你仔細檢查了六十二人份的晚餐。現在剩五十八人份。
end

label vit
face main wink hop
line
    ja 出てきたときには、外はかりっと、中は元気だった。
    en You come out with a good crust. Nothing will get through that.
    zh 出爐時，你外皮酥脆，刀槍不入。
