# Oilskins are handed out. One peg stays empty.
background bg002
music QAV_BGM_000
character lumfy left glad
character osk right
move lumfy hop
line lumfy
    ja はい、合羽の支給よ。寸法は「大きい」と「そのうち育つ」の二つ。
    en Oilskins, dears! There are two sizes: Large, and You'll Grow.
    zh 來領雨衣囉！尺寸有兩種：「大」和「以後會長高」。
oilskins osk
face osk cross drop
line osk
    ja 三十四歳なんだけど。
    en I am thirty-four.
    zh 我三十四歲了。
face lumfy wink nod
line lumfy
    ja じゃあ、たくさん食べなきゃ。
    en Then you must eat.
    zh 那更要多吃點。
oilskins osk off
face osk amazed
line
    ja 合羽は鱈の匂いがして、脱いでも一人で立っていた。
    en The coat smelled of cod. Taken off, it went on standing.
    zh 雨衣一股鱈魚味，脫下來還能自己站著。
face osk plain query
line osk
    ja 掛け釘が六十三本ある。この空いてるの、使っていい？
    en There are sixty-three pegs. May I have the spare one, by the stove?
    zh 掛鉤有六十三個。爐邊空著的那個可以給我嗎？
music off
character tavenrok middle sad
face lumfy sad
face osk amazed
line tavenrok
    ja 空いてはおらん。持ち主が出かけているだけだ。
    en It is not spare. Its coat is out.
    zh 那不是空的，只是主人出門了。
music QAV_BGM_000
character tavenrok off
face lumfy glad
face osk plain
line lumfy
    ja ……床に立たせておきなさいな。その子、立つのは得意だから。
    en Stand yours in the corner, dear. It likes that.
    zh ……你那件就讓它站牆角吧，它喜歡站著。
