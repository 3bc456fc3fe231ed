# The camp's master takes stock of the last boat, and looks past it for another.
background bg000
music J7_BGM_066
character tavenrok middle glad
line tavenrok
    ja オストウィックへようこそ。灯は一つ、見習いは六十二人。
    en Welcome to Ostwick. One lamp, sixty-two apprentices.
    zh 歡迎來到奧斯特威克。一盞燈，六十二名學徒。
character runa left
character tavenrok right
sound QAV_SE_005
chart ostwick saltern heather chalk pinewood lantern_rock
line runa
    ja 島は六つ。四つは霧の中。最後に朝が来たのは四十年前。
    en Six islands, four of them in the fog. The last proper morning was forty years ago.
    zh 六座島，四座在霧裡。上一次真正天亮，是四十年前的事。
face runa sad
line runa
    ja 太陽は出るんだけどね。出るだけで、明けないの。
    en The sun does come up. It just stands there, like a guest in a doorway.
    zh 太陽是會出來啦，可是只站在門口，不肯進來。
chart off
face tavenrok sad lean
line tavenrok
    ja ところで、後ろに小舟は見なかったか。緑色で、左の櫂がきしむやつだ。
    en You didn't pass a rowing boat? Green. The left oar squeaks.
    zh 對了，路上有沒有看到一艘小船？綠色的，左槳會吱吱叫。
face tavenrok plain
line tavenrok
    ja 見ておらんか。いや、まだ早い。庭を通って小屋へ行け。何も踏むな。
    en No. Well, it's early yet. Go up through the garden, and step on nothing.
    zh 沒有啊。也是，還早。穿過花園上去，什麼都別踩。
