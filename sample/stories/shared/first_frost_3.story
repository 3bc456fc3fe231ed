# The winter chest is opened. The answers are for red, blue and green fragments.
background bg002
music QAV_BGM_000
character first left
character mirel right
move first shiver
line mirel
    ja 霜が降りたら、毛糸の箱を開ける決まり。歴代の忘れ物よ。一つ取って。
    en At first frost we open the wool chest. It's everything anybody ever left behind. Take one.
    zh 初霜一到就開毛衣箱，裡面是歷屆學徒忘了帶走的。挑一件。
choice red
    ja 赤い襟巻き
    en The red scarf
    zh 紅圍巾
choice blue
    ja 青い帽子
    en The blue cap
    zh 藍帽子
choice green
    ja 緑の靴下
    en The green socks
    zh 綠襪子

label red
face first amazed drop
face mirel wink
line mirel
    ja 編んだ人が、止め方を知らなかったの。端はまだ箱の中。
    en The knitter never learned to cast off. The other end is still in the chest.
    zh 織的人不會收針。另一頭還在箱子裡。
end

label blue
face first wink
line first
    ja 裏に試験の答えが編みこんである。しかも三問目が違う。
    en Somebody has knitted the examination answers into the lining. Number three is wrong.
    zh 內裡織著考試答案。第三題還是錯的。
end

label green
face first amazed
face mirel glad
line mirel
    ja 元は白よ。それは苔。水をやれば、ずっと暖かい。
    en They used to be white. That's moss. Water them and they'll last for ever.
    zh 本來是白的，那是青苔。記得澆水，可以暖一輩子。
