# An evening with a film. The projector belongs to the shop, and so does the bill.
background bg002
music J7_BGM_066
character tessun right glad
line tessun
    ja 今夜は映画だよ。一本しかないけどね。海の映画。
    en Film night. We own one film. It is about the sea.
    zh 今晚放電影。只有一部，講海的。
character osk left cross
voice vic_osk_001
line osk
    ja 窓から見えるけど。
    en I can see that from the window.
    zh 從窗戶就看得到海。
face tessun wink
line tessun
    ja 窓には題名がないだろう？
    en The window has no title.
    zh 窗戶沒有片名。
music off
movie movie_04.mp4
wait 0.5
music J7_BGM_066
face osk sad drop
face tessun plain
voice vic_osk_002
line osk
    ja ……泣いてない。潮だ。
    en I am not crying. That is salt.
    zh 我沒哭。是海水。
choice agree
    ja 潮だね
    en It is salt
    zh 是海水
choice hand
    ja ハンカチを渡す
    en Hand over a handkerchief
    zh 遞手帕

label hand
face osk glad
voice vic_osk_003
line osk
    ja 船の帆より大きいな。ありがとう。
    en Bigger than a sail. Thank you.
    zh 比船帆還大。謝謝。
outcome success int+1 blue+1
goto bill

label agree
move osk nod
line osk
    ja だろう。毎年この場面で満ちるんだ。
    en It is. It rises every year at that scene.
    zh 對吧。每年演到這裡都會漲潮。
outcome success end+1 blue+1

label bill
sound QAV_SE_036
face tessun glad
face osk amazed
line tessun
    ja 入場料は出口で。出口は一つだよ。
    en You pay at the exit. There is one exit.
    zh 出口付錢。出口只有一個。
