# A run begins.
background bg000
music J7_BGM_066
character tavenrok middle
line tavenrok
    ja 夕べは五十。さいころは一つ。なくすな。
    en Fifty evenings and one die. Don't lose the die.
    zh 五十個夜晚，一顆骰子。別把骰子弄丟了。
line main
    ja 夕べのほうは？
    en And the evenings?
    zh 那夜晚呢？
line tavenrok
    ja それは誰でもなくす。行け、潮が待っている。
    en Everybody loses those. Off you go, the tide is waiting.
    zh 那個誰都會弄丟。去吧，潮水在等。
