# One has post, the other has none.
background bg002
music QAV_BGM_000
character first left glad
character second right sad
move first lean
line first
    ja 家から手紙。そっちは？ ……そう。じゃあ半分あげる。二枚目をどうぞ。
    en A letter from home. None for you? Here, have page two.
    zh 家裡來信了。你沒有？……那分你一半，第二頁給你。
sound QAV_SE_005
face second amazed
line second
    ja 「山羊はまた屋根の上です。伯父さんも一緒です」
    en "The goat is on the roof again. So is your uncle."
    zh 「山羊又上屋頂了。你伯父也是。」
face second glad
line second
    ja 「ちゃんと食べていますか」
    ja ……食べてるって返事していい？
    en "Are you eating properly?" May I tell her I am?
    zh 「有沒有好好吃飯？」……我可以回她說有嗎？
move first note
move second hop
line
    ja 次の船で、靴下が二足届いた。
    en The next boat brought two pairs of socks.
    zh 下一班船，送來了兩雙襪子。
