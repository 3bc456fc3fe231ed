# Lumfy has been worrying.
music QAV_BGM_000
character main left
character lumfy right sad
way dream
way well
way passing
way fed
way list
move lumfy lean
line lumfy
    ja くしゃみが聞こえたの。島ふたつ向こうから。
    en I heard you sneeze. From two islands away.
    zh 我聽見你打噴嚏了，隔著兩座島。
face main sad drop
line main
    ja 一回だけですよ。
    en It was only the one.
    zh 只打了一個而已。
face lumfy glad
face main glad
line lumfy
    ja これを持ってなさい。使わずに済んだら、それがいちばん。
    en Keep this on you, dear. I hope it's a complete waste.
    zh 這個帶著。要是用不上，那就最好了。
end

label dream
face lumfy cross alarm
face main amazed
line lumfy
    ja あなたが襟巻きなしで歩いてる夢を見たの。そしたら、ほら！
    en I dreamt you were out without a scarf. And look at you!
    zh 我夢見你沒圍圍巾就出門。你看，果然！
face lumfy sad
face main glad
line lumfy
    ja これも持って。勇ましいことをする前に、私の顔を思い出してね。
    en Take this. And before you do anything brave, dear, think of my face.
    zh 這個也帶著。要逞英雄之前，先想想我的臉。
end

label well
move lumfy lean
line lumfy
    ja 元気そうね。
    en You're looking well.
    zh 你氣色真好。
face main glad
line main
    ja 元気です。
    en I am well.
    zh 我很好啊。
move lumfy shiver alarm
face main amazed
line lumfy
    ja みんな、最初はそうなのよ。ほら、これを持って。
    en That's how it starts. Here, quickly, take this.
    zh 大家一開始都是這樣。快，這個拿著。
end

label passing
face lumfy glad
line lumfy
    ja あら、偶然。通りかかっただけよ。
    en What a surprise! I was just passing.
    zh 唉呀，真巧，我剛好路過。
face main wink
line main
    ja お昼から、ずっと通りかかってますよ。
    en You've been passing since lunch.
    zh 你從中午就一直在路過。
face lumfy plain
face main glad
line lumfy
    ja 足が遅いの。はい、これ。重いから、もらってちょうだい。
    en I walk slowly, dear. Do take this, it's holding me up.
    zh 我走得慢嘛。這個給你，拿著它我更慢。
end

label fed
line lumfy
    ja ごはんは食べたの？
    en Have you eaten?
    zh 吃飯了沒？
face main glad
line main
    ja 二回食べました。
    en Twice.
    zh 吃了兩次。
move lumfy alarm
face main amazed
line lumfy
    ja まあ、くたくたでしょう。これを持って、少し座りなさい。
    en Then you must be worn out! Take this, and sit down a moment.
    zh 那一定累壞了！這個拿著，先坐一下。
end

label list
move lumfy lean
line lumfy
    ja あなたに起こりそうなことを、全部書き出してみたの。
    en I've made a list of everything that might happen to you.
    zh 你可能會出什麼事，我全列出來了。
move main query
line main
    ja 長いんですか？
    en Is it long?
    zh 很長嗎？
face lumfy plain
face main amazed
line lumfy
    ja インクがなくなるまで書いたわ。はい、これ。九番のときに使って。
    en I stopped when the ink did. Here, dear. This is for number nine.
    zh 寫到墨水用完為止。這個拿著，遇上第九條的時候用。
