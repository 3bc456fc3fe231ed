# A matter of civic pride.
background bg000
character first left
character second middle
character third right
line first
    ja うちの町では、洗濯物は海に入れて乾かす。
    en Where I come from, we put the washing in the sea to dry.
    zh 在我們鎮上，衣服是泡進海裡晾的，那樣比較乾。
line second
    ja うちは去年、雨が二回しか降らなかった。五か月のと、七か月の。
    en We only had rain twice last year. Once for five months and once for seven.
    zh 我們那裡去年只下了兩場雨。一場五個月，一場七個月。
line third
    ja うちの町長は鱈だよ。
    en Our mayor is a haddock.
    zh 我們鎮長是一條鱈魚。
line
    ja 沈黙があった。
    en There was a silence.
    zh 一陣沉默。
character first left 2
character second middle 2
character third right 2
line first
    ja …帰りたいね。
    en I do miss it.
    zh ……好想家啊。
line
    ja 三人ともうなずいた。誰かがバケツの水を、そっと皆の靴にかけた。
    en They all did. Somebody kindly poured a bucket over their feet.
    zh 三個人都點頭。有人好心地往大家腳上倒了一桶水。
