# The tide tables, for intelligence. It comes often, so it goes three ways.
background bg002
music J7_BGM_074
character main left
character tavenrok right
way plot
way wrong
line tavenrok
    ja 潮汐表の試験だ。次の満潮は？
    en Tide tables. When is the next high water?
    zh 考潮汐表。下次滿潮是幾點？
face main cross
line main
    ja 六時十二分。……窓の外で、あなたの友だちの浮標が合図してます。
    en Twelve minutes past six. There's a buoy outside the window, signalling it to you.
    zh 六點十二分。……窗外有個浮標在給你打暗號。
face tavenrok glad nod
line tavenrok
    ja いとこだ。正解。
    en My cousin. Correct.
    zh 那是我表弟。答對了。
end

label plot
face main glad hop
line main
    ja 潮汐表、読み終わりました。三百ページ。
    en I've finished the tide tables. All three hundred pages.
    zh 潮汐表我看完了，三百頁。
face tavenrok amazed alarm
line tavenrok
    ja 結末は言うな。わしはまだ十月だ。
    en Don't tell me how it ends. I'm only in October.
    zh 別說結局，我才看到十月。
face main wink
face tavenrok sad
line main
    ja 戻ってきますよ。
    en It comes back.
    zh 它會回來的。
end

label wrong
background bg000
face main sad query
line main
    ja 三回計算しました。ここは今、水深二メートルのはずです。
    en I've checked it three times. This spot should be under six feet of water.
    zh 我算了三遍，這裡現在應該水深兩公尺。
sound QAV_SE_191
shake
face main amazed
face tavenrok glad
line tavenrok
    ja 海のほうが遅刻だったな。満点だ。泳げ。
    en The sea was late. Full marks. Swim.
    zh 是海遲到了。滿分。快游。
