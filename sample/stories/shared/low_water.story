# What the tide has been keeping.
background bg003
music J7_BGM_069
character first left
character second right
line
    ja 年でいちばんの引き潮。海が、ポケットの中身を全部出している。
    en The lowest tide of the year. The sea has turned out its pockets.
    zh 一年裡最低的潮。大海把口袋全翻了出來。
face first glad
line first
    ja スプーンが九本、入れ歯、錨、左の長靴。
    en Nine spoons, a set of teeth, an anchor and a left boot.
    zh 九支湯匙、一副假牙、一個錨，還有一隻左腳的靴子。
face second sad shiver
face first amazed
line second
    ja その長靴、まだ足が入ってる。抜けない。
    en The boot is mine. I'm still in it. I can't move.
    zh 靴子是我的。我還在裡面，拔不出來。
face first glad
sound QAV_SE_191
shake
face second glad hop
line
    ja 二人で引いた。長靴は海に残し、いちばんの拾い物を背負って帰った。
    en They pulled. The sea kept the boot, and the best find of the day went home piggyback.
    zh 兩人一起拔。靴子留給了海，當天最好的收穫是被背回去的。
