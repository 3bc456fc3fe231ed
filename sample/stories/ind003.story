# Somebody's pot: hit points or strength.
music QAV_BGM_000
character main left
sound QAV_SE_191
move main query
line
    ja 大鍋が煮えている。札が一枚。「食べるか運ぶかしてください」
    en A cauldron is simmering, all alone. The note says: "Please eat or deliver."
    zh 一口大鍋自顧自地滾著。紙條上寫：「吃掉也行，送去也行。」
choice hp
    ja 腹いっぱい食べる
    en Eat your fill
    zh 吃個飽
choice str
    ja 持ち上げて運ぶ
    en Pick it up and carry it
    zh 抬起來送去

label hp
face main glad note
line
    ja 四杯目で底が見えた。「ありがとう」と彫ってあった。
    en After the fourth bowl you can read the bottom. It says "Thank you."
    zh 第四碗見了底，鍋底刻著「謝謝」。
end

label str
face main glad nod
line
    ja 坂の上の家に届けた。誰も頼んでいなかった。誰も断らなかった。
    en You deliver it to the house at the top of the hill. Nobody there has ordered it. Nobody sends it away.
    zh 送到山頂那戶人家。沒人訂過這鍋湯，也沒人叫你端走。
