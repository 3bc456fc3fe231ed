# Good manners, to the death.
background bg002
music QAV_BGM_000
character first left glad
character second right
move first lean
line first
    ja 最後の一枚、どうぞ。
    en You have the last biscuit.
    zh 最後一片餅乾，你吃。
face second glad lean
line second
    ja いや、そちらこそ。
    en I couldn't. You.
    zh 不不，你吃。
face first cross
face second cross
line
    ja 半分に割った。それぞれが半分を残した。それをまた半分に。
    en They broke it in two, and each left half. They broke that in two.
    zh 兩人掰成兩半，各自又留下一半。然後再掰成兩半。
move first drop
move second drop
line
    ja 真夜中には、針と虫眼鏡が必要になった。
    en By midnight they were using a needle and a magnifying glass.
    zh 到了半夜，已經得動用針和放大鏡。
face first glad
face second glad
line second
    ja この調子なら、春までもつね。
    en At this rate it will see us through to spring.
    zh 照這樣下去，可以吃到春天。
