# For an apprentice's own two events.
background bg003
line
    ja 今夜の見張りは一人。海と、灯と、自分。
    en Tonight's watch is for one: the sea, the lamp, and you.
    zh 今夜只有一人守望：海、燈，還有你。
line main
    ja 船が一隻、無事に通った。向こうは知らない。それでいい。
    en One ship went safely by. They will never know. Good.
    zh 一艘船平安通過了。他們不會知道。這樣就好。
