# Lost among the pines, in good company.
background bg006
music QLM_BGM_036
character first left
character second right
move second query
line second
    ja この切り株、さっきも見た。
    en We've passed that stump before.
    zh 這個樹樁剛剛看過。
face first wink
line first
    ja 切り株なんて、どれも同じだよ。
    en All stumps look alike.
    zh 樹樁都長得一樣啦。
face second cross
face first amazed drop
line second
    ja さっき置いたお弁当がのってる。
    en It has my sandwiches on it.
    zh 上面放著我的三明治。
face first sad
line first
    ja 白状する。一時間前から迷ってた。話が面白くて、言いそびれた。
    en All right. We've been lost for an hour. You were telling me about your sister and I didn't like to stop you.
    zh 好吧，我們迷路一個鐘頭了。你講得正精彩，我捨不得打斷。
face second wink
face first glad
line second
    ja 道はあっち。ずっと知ってた。……もう一周する？
    en The road's over there. I've known all along. Once more round?
    zh 大路在那邊，我一直都知道。……再繞一圈？
