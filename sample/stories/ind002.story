# A bell in the fog: endurance or luck.
tint AEB9C4 0
music J7_BGM_069
character main left sad
sound QAV_SE_024
move main query
line
    ja 霧で自分の靴も見えない。鐘の音が、三方から聞こえる。
    en The fog has taken your boots from view. The supper bell is ringing from three directions.
    zh 霧濃得看不見自己的靴子。晚餐的鐘聲從三個方向傳來。
choice end
    ja 晴れるまでじっと待つ
    en Wait it out, however long
    zh 耐心等霧散
choice lck
    ja コインを投げて決める
    en Toss a coin
    zh 擲硬幣決定

label end
face main amazed drop
line
    ja 四時間後、霧が薄れた。ずっと道標に寄りかかっていた。
    en Four hours later it thins. You have been leaning on the signpost.
    zh 四小時後霧淡了。原來你一直靠著路標。
end

label lck
sound QAV_SE_036
face main glad hop
line
    ja コインは転がっていった。追いかけると道に出た。コインは二枚になっていた。
    en The coin rolls off. You follow it to the road, where it has met another coin.
    zh 硬幣滾走了。你追到大路上，發現它還找了個伴。
