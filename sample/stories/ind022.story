# The seventh wave: vitality or luck.
background bg007
character main left
line
    ja 七つ目の波がいちばん大きいという。今のは六つ目か。それとも五つ目か。
    en The seventh wave is always the big one. That was the sixth. Or the fifth.
    zh 都說第七道浪最大。剛才那是第六道。還是第五道？
choice vit
    ja 踏ん張って体で受ける
    en Plant your feet and take it
    zh 站穩了用身體擋
choice lck
    ja 五つ目だったほうに賭ける
    en Bet that it was the fifth
    zh 賭它是第五道

label vit
character main left 1
line
    ja 六つ目だった。海が引くと、あなたはまだ立っていた。襟に鰈が一枚。
    en It was the sixth. When the sea has finished you are still there, with a flounder in your collar.
    zh 是第六道。浪退了，你還站著，領口多了一條比目魚。
end

label lck
character main left 1
line
    ja 渡りきった背後で、波が道をさらった。靴紐も濡れていない。
    en You stroll across. Behind you the sea removes the path. Your laces are dry.
    zh 你慢慢走了過去。身後的路被浪捲走，你連鞋帶都沒濕。
