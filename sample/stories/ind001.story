# A shower: vitality or agility.
music QAV_BGM_000
character main left amazed
move main alarm
line
    ja 雲が一つ、まっすぐこちらへ来る。個人的な用件らしい。
    en One cloud is coming straight at you. It seems to be personal.
    zh 一朵雲直直朝你飄來，看樣子是私人恩怨。
choice vit
    ja 体で受け止める
    en Stand there and take it
    zh 挺起身子硬淋
choice agi
    ja 雲より速く走る
    en Outrun it
    zh 跑得比雲快

label vit
weather rain
face main cross nod
line
    ja 雲のほうが先に空になった。くしゃみ一つ出ない。
    en The cloud runs out first. You don't even sneeze.
    zh 雲先下光了。你連個噴嚏都沒打。
end

label agi
sound QAV_SE_182
character main right glad
line
    ja 濡れたのは踵だけ。雲は腹いせに羊に降った。
    en Only your heels get wet. The cloud takes it out on a sheep.
    zh 只濕了腳跟。雲只好拿一隻羊出氣。
