# Good manners, to the death.
background bg002
character first left
character second right
line first
    ja 最後の一枚、どうぞ。
    en You have the last biscuit.
    zh 最後一片餅乾，你吃。
line second
    ja いや、そちらこそ。
    en I couldn't. You.
    zh 不不，你吃。
line
    ja 半分に割った。それぞれが半分を残した。それをまた半分に。
    en They broke it in two, and each left half. They broke that in two.
    zh 兩人掰成兩半，各自又留下一半。然後再掰成兩半。
line
    ja 真夜中には、針と虫眼鏡が必要になった。
    en By midnight they were using a needle and a magnifying glass.
    zh 到了半夜，已經得動用針和放大鏡。
character first left 1
character second right 1
line second
    ja この調子なら、春までもつね。
    en At this rate it will see us through to spring.
    zh 照這樣下去，可以吃到春天。
