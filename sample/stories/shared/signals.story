# Practice with the lamp, across the salt pans.
background bg003
music J7_BGM_069
tint 8FA6DC 0
character first left
character second right
flash lamp
line
    ja 塩田をはさんで、灯火信号の練習。一時間後、答え合わせ。
    en An hour of lamp signals across the salt pans. Afterwards they compared notes.
    zh 兩人隔著鹽田練了一小時燈號，然後對答案。
line first
    ja 「風強し、入港を待て」と送った。
    en I sent "Strong wind, wait outside harbour."
    zh 我打的是「風大，港外等候」。
face second wink
face first amazed drop
line second
    ja 「きみは立派なかぶだ」と受け取った。
    en I got "You are a splendid turnip."
    zh 我收到的是「你是一顆了不起的蕪菁」。
face first plain query
line first
    ja それで、あの長い返事は？
    en And your long reply?
    zh 那你回的那一長串是？
face first glad
face second glad note
line second
    ja お礼。そんなこと言われたの、初めてだったから。
    en Thanks, mostly. Nobody had ever said so.
    zh 道謝。從來沒人這樣誇過我。
