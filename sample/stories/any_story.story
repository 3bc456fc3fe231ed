# For the stories that are still to be written.
background bg000
line
    ja 灯がひと回りする。霧は少しだけ考えこむ。
    en The lamp goes round once. The fog thinks it over.
    zh 燈轉了一圈。霧想了一會兒。
