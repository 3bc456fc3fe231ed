room hut dark
room hut noon
line
    ja 潮。
    en Salt.
    zh 鹽。
line
    ja 潮。
    en 潮。
    zh 鹽。
