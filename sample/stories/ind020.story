# The old chain: endurance or strength.
background bg007
music ZR5_BGM_047
character main left
move main query
line
    ja 錆びた鎖が海へ続いている。札には「引くな。長い」。
    en A rusty chain runs down into the sea. The sign says: "Don't pull. It's long."
    zh 一條生鏽的鐵鍊伸進海裡。牌子上寫：「別拉，很長。」
choice end
    ja 最後まで手繰る
    en Wind it in, link by link, to the end
    zh 一環一環拉到底
choice str
    ja 思いきり一度引く
    en Give it one tremendous heave
    zh 用盡全力猛拉一下

label end
face main cross drop
line
    ja 九千環目に、札がもう一枚。「言ったのに」。
    en On the nine-thousandth link there is another sign. It says: "Told you."
    zh 第九千環上掛著另一塊牌子：「早說了吧。」
end

label str
sound QAV_SE_191
shake
face main amazed drop
line
    ja 遠くで、ぽん、と栓の抜ける音。潮が引きはじめた。……引き潮の時刻だった、はず。
    en Far out, something goes "plop". The tide begins to fall. It was probably going to.
    zh 遠處傳來「啵」的一聲，海水開始退了。應該本來就要退潮吧。
