# The bell strikes the morning a second time. Linnet has her head under a blanket.
background bg007
music ZR5_BGM_047
character tavenrok right sad
character runa left
line tavenrok
    ja 見事だ。わしの教え子は優秀すぎる。もっと手を抜いて教えるべきだった。
    en Beautiful work. I should have taught you all much worse.
    zh 漂亮。早知道就不該教得這麼認真。
face runa sad
line runa
    ja 学校なんて、開かなければよかったのに。
    en You needn't have kept a school at all.
    zh 你大可不必辦學校的。
line tavenrok
    ja 留守を頼まれた。学校も込みでな。頼まれたことは、やる。
    en I was asked to look after things. The school was one of the things.
    zh 有人託我看家，學校也算在內。受人之託，就得做到。
music off
face runa amazed
line tavenrok
    ja 望みは小さい。あと一晩だ。いつでも、あと一晩だけだ。
    en I don't want much. One more evening. It has only ever been one more evening.
    zh 我要的不多，再一個晚上就好。一直都只是再一個晚上。
sound QAV_SE_024
flash
background bg020 0
letters paper
    ja ゴオオオン
    en DONNNG
    zh 噹～～～
shake 1.5
blur 1.5
slip runa
slip tavenrok
move tavenrok shiver
line
    ja 鐘が鳴った。刷りかけの世界が跳ねた。赤は左へ、青は右へ。
    en He rang. The world, still wet, jumped in the press. The red went left and the blue went right.
    zh 鐘響了。墨還沒乾的世界在機台上一跳，紅往左，藍往右。
sound QAV_SE_180
shatter
character runa off
character tavenrok off
background off
wait 1.2
line
    ja 聞いた者はみな、輪郭から外れた。
    en Everybody who heard it slipped out of their outlines.
    zh 聽見鐘聲的人，全都滑出了自己的輪廓。
background bg014
character linnet middle sad
move linnet query
line
    ja ただ一人、毛布をかぶって寝過ごした者を除いて。
    en That left one apprentice, who had overslept with a blanket over her head.
    zh 只剩一個學徒，她蒙著毯子睡過了頭。
