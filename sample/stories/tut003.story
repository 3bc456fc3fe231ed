# The capsule machines, explained by their owner.
background bg002
music J7_BGM_088
character tavenrok right glad
character tessun left
sound QAV_SE_198
move tavenrok hop
line tavenrok
    ja わしの機械だ。コインを入れ、回す。見習いのカードや、額縁や、贈り物が出る。
    en My machines! Coin in, turn the crank. Out comes an apprentice's card, or a frame, or a present.
    zh 我的機器！投幣，轉把手，就會掉出學徒卡、卡框或禮物。
line tessun
    ja いいカードで船出すれば、よく育つ。コインは塔と、ミレルの庭で稼げるよ。
    en A finer card makes a better voyage. Coins come from the tower, and from Mirel's garden.
    zh 卡越好，航程中長進越多。硬幣可以在塔裡和米蕾兒的花園賺。
face tavenrok wink
line tavenrok
    ja しかも完全に公正だ。
    en And they are completely fair.
    zh 而且絕對公平。
face tessun glad nod
line tessun
    ja 本当だよ。鍵は私が預かっている。
    en They are. I keep the key.
    zh 是真的。鑰匙在我這裡。
face tavenrok cross drop
line tavenrok
    ja 聞かれてもいないことを。
    en Nobody asked you that.
    zh 又沒人問你。
