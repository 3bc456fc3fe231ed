# A hand of cards, for luck. It comes often, so it goes three ways.
background bg002
music J7_BGM_088
character main left
character tavenrok right glad
way sleeve
way rules
line tavenrok
    ja エースが五枚。わしの勝ちだ。
    en Five aces. Mine, I think.
    zh 五張A。我贏了。
face main wink
line main
    ja 六枚あります。配ったの、そっちですよ。
    en I have six. You dealt.
    zh 我有六張。牌是你發的。
face tavenrok sad drop
line tavenrok
    ja 山を間違えた。
    en Wrong pile.
    zh 發錯疊了。
end

label sleeve
face tavenrok wink
line tavenrok
    ja 見てのとおり、わしには袖がない。隠しようがあるまい。
    en You will observe that I have no sleeves.
    zh 你看，我連袖子都沒有，沒地方藏牌。
sound QAV_SE_024
face tavenrok amazed shiver
face main cross
line
    ja そこで六時になった。鐘は鳴り、キングが四枚落ちてきた。
    en Then it was six o'clock. He had to ring, and four kings fell out.
    zh 這時六點到了。他不得不響，掉出了四張國王。
end

label rules
move main query
line main
    ja 決まりがまだ分かりません。これを出すと、どうなるんです？
    en I still don't know the rules. What happens if I put this one down?
    zh 我還是不懂規則。出這張會怎樣？
face tavenrok amazed shiver
face main glad
line tavenrok
    ja ……わしが三十年かけて一度も作れなかった役になる。
    en You make a hand that I have been trying for these thirty years.
    zh ……會湊成我三十年都沒湊出來的牌型。
