# For the lessons that are still to be written.
background bg000
character varlo middle
line varlo
    ja 入って、見て、さわる。分からなければ「？」を押す。
    en Go in, look round, touch things. When in doubt, press the question mark.
    zh 進去，看看，摸摸。不懂就按問號。
