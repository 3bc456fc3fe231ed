# A matter of civic pride.
background bg000
music J7_BGM_066
character first left wink
character second middle
character third right
line first
    ja うちの町では、洗濯物は海に入れて乾かす。
    en Where I come from, we put the washing in the sea to dry.
    zh 在我們鎮上，衣服是泡進海裡晾的，那樣比較乾。
face second cross lean
line second
    ja うちは去年、雨が二回しか降らなかった。五か月のと、七か月の。
    en We only had rain twice last year. Once for five months and once for seven.
    zh 我們那裡去年只下了兩場雨。一場五個月，一場七個月。
face third glad nod
line third
    ja うちの町長は鱈だよ。
    en Our mayor is a haddock.
    zh 我們鎮長是一條鱈魚。
face first amazed
face second amazed
line
    ja 沈黙があった。
    en There was a silence.
    zh 一陣沉默。
face first sad
face second sad
face third sad
line first
    ja ……帰りたいね。
    en I do miss it.
    zh ……好想家啊。
sound QAV_SE_191
weather rain
face first glad
face second glad
face third glad
line
    ja 三人ともうなずいた。誰かがバケツの水を、そっと皆の靴にかけた。
    en They all did. Somebody kindly poured a bucket over their feet.
    zh 三個人都點頭。有人好心地往大家腳上倒了一桶水。
