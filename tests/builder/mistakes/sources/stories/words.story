line runa
    ja はい。
    en Yes.
