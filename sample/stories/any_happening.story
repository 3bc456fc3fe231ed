# For the happenings without a question.
background bg001
line
    ja 霧の中から足音。止める間もなく、もう隣にいる。
    en Steps in the fog. Before you can object, somebody is beside you.
    zh 霧裡傳來腳步聲。還來不及開口，人已經在身邊了。
