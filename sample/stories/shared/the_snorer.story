# A complaint that is withdrawn.
background bg002
music QAV_BGM_000
character first left cross
character second right
line first
    ja 言いにくいんだけど、いびき。ゆうべ、貨物船が返事をしてた。
    en It's about your snoring. Last night a freighter answered.
    zh 有件事不好開口：你打呼。昨晚有艘貨船回應你了。
face second sad drop
line second
    ja ごめん。今夜は舟小屋で寝るよ。
    en I'm sorry. I'll sleep in the boat shed.
    zh 對不起。今晚我去船屋睡。
character second off
music off
face first amazed
line
    ja その夜は、しんとしていた。二時になっても、三時になっても。
    en That night it was perfectly quiet. It was quiet at two, and at three.
    zh 那一夜靜極了。兩點很靜，三點也很靜。
background bg000
character second right amazed
music QAV_BGM_000
face first wink
line first
    ja 詰めて。あれがないと、岩がどこか分からない。
    en Move over. Without it I can't tell where the rocks are.
    zh 過去一點。沒有那個聲音，我不知道礁石在哪。
