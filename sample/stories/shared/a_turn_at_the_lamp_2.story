# The names under the lens.
background bg000
music QAV_BGM_001
character first left
character mirel right
line mirel
    ja ともす前に、レンズの台の裏を見て。
    en Before you light it, look under the lens.
    zh 點燈之前，先看看透鏡座的背面。
move first lean
line
    ja 名前がびっしり彫ってある。どの字も、ひどく震えていた。
    en It was covered in scratched names. Every one of them wobbled.
    zh 上面刻滿了名字，每一個都歪歪抖抖的。
face first amazed
line first
    ja みんな、怖かったんだ。
    en They were all terrified.
    zh 原來大家都很怕。
face mirel glad nod
line mirel
    ja それでも毎晩ついた。はい、釘。
    en And it was lit every night. Here's the nail.
    zh 可是燈每晚都亮了。來，釘子。
sound QAV_SE_038
face first glad
flash lamp
weather sparks
line
    ja 光が海へ出ていった。いちばん新しい名前も、立派に震えている。
    en The beam went out over the water. The newest name wobbles with the best of them.
    zh 光射向了海面。最新的那個名字，抖得毫不遜色。
