# The seventh wave: vitality or luck.
background bg007
music ZR5_BGM_047
character main left sad
move main query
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
sound QAV_SE_182
shake 1
face main glad shiver drop
line
    ja 六つ目だった。海が引くと、あなたはまだ立っていた。襟にカレイが一枚。
    en It was the sixth. When the sea has finished you are still there, with a flounder in your collar.
    zh 是第六道。浪退了，你還站著，領口多了一條比目魚。
end

label lck
character main right wink
move main note
line
    ja 渡りきった背後で、波が道をさらった。靴紐も濡れていない。
    en You stroll across. Behind you the sea removes the path. Your laces are dry.
    zh 你慢慢走了過去。身後的路被浪捲走，你連鞋帶都沒濕。
