// What happens in a round, in words: the last two lines are seen.
#pragma once

#include <deque>

#include "engine/objects/object.h"

class Image;
class PoolBehaviour;
class Sprite;
class Text;

// One line.
class BattleMessageInfo : public Component {
public:
    Ref<Text> Message;
    Ref<Image> Icon;  // before the words
    std::vector<std::shared_ptr<Sprite>> IconSprite;

    void SetIcon(int iconIndex);  // -1: none
};

class BattleLog : public Component {
public:
    Ref<PoolBehaviour> BattleLogObj;
    Color NewColor, OldColor;

    std::vector<std::string> BattleLogMessage;  // all that was said in this battle

    void Add(const std::string& text, int iconIndex);
    void Clear(bool clearHistory);
    void SetVisible(bool visible) { GetObject().SetActive(visible && !lines.empty()); }  // never an empty frame

private:
    std::deque<Ref<BattleMessageInfo>> lines;
};
