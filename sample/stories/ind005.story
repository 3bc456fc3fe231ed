# The mailbag: intelligence or luck.
background bg000
music J7_BGM_066
character main left sad
move main drop
line
    ja 郵便袋が海に落ちた。宛名は全部、青い染みになっている。
    en The mailbag has been in the harbour. Every address is now a small blue cloud.
    zh 郵袋掉進了海裡。每個地址都成了一小朵藍雲。
choice int
    ja 筆跡から推理する
    en Deduce them from the handwriting
    zh 從筆跡推理
choice lck
    ja 運まかせで配る
    en Deal them out like cards
    zh 像發牌一樣碰運氣

label int
face main wink nod
line
    ja 筆圧が強いのは母親、香水は請求書。全通、正しく届いた。
    en Mothers press hard. Bills are scented. Every letter gets home.
    zh 下筆重的是媽媽，噴香水的是帳單。全部送對了。
end

label lck
face main glad note
line
    ja 誤配は二通だけ。その二人は春に結婚する。
    en Only two go astray. They are getting married in the spring.
    zh 只送錯兩封。那兩位春天要結婚了。
