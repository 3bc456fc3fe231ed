# An inquiry, with two suspects.
background bg002
music QAV_BGM_000
character first left sad
character second right sad
sound QAV_SE_191
move first query
line first
    ja スープって、ほとんど水だよね。どうやって焦げたの。
    en Soup is mostly water. How did it catch fire?
    zh 湯幾乎都是水吧，到底怎麼燒起來的？
face second cross lean
line second
    ja そっちが見てると思ってた。
    en I thought you were watching it.
    zh 我以為你在看著。
face first amazed
line first
    ja 見てたよ。すごかった。
    en I was. It was remarkable.
    zh 我是在看啊，很壯觀。
face first wink
face second wink
line
    ja 二人は黒板の献立を書き直した。「燻製スープ、郷土風」。
    en Together they altered the menu to "Smoked Broth, in the Old Style".
    zh 兩人一起把菜單改成了「古法煙燻湯」。
face second sad drop
face first amazed
line second
    ja まずい。来週もまた頼むって。
    en Bad news. They want it again on Friday.
    zh 糟了。大家說星期五還要喝。
