# A treaty.
background bg004
music J7_BGM_068
tint 8FA6DC 0
character first left cross
character second middle glad
character third right sad
move first shiver
line first
    ja 毛布を引っぱってるの、誰。
    en Who's pulling the blanket?
    zh 誰在拉毯子？
face third cross shiver
line third
    ja 引っぱり返してるだけ。
    en I am only pulling it back.
    zh 我只是拉回來而已。
move second note
line second
    ja 真ん中から見るかぎり、何の問題もないよ。
    en Speaking from the middle, I see no problem.
    zh 就中間的立場來說，我看不出有什麼問題。
sound QAV_SE_182
face second amazed alarm
line
    ja 両端が同時に引いた。毛布はぴんと張り、真ん中の頭上に浮いた。
    en Both ends pulled at once. The blanket rose, taut, a foot above the middle.
    zh 兩頭同時一拉，毯子繃得筆直，懸在中間那位的頭頂上。
face first glad
face third glad
weather rain
face second glad
line
    ja そこへ雨が来た。三人はテントを発明したことにした。
    en Then it rained, and they agreed that they had invented the tent.
    zh 這時下起雨來。三人一致同意，他們發明了帳篷。
