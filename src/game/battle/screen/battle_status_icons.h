// The icons of one fighter's statuses, in the order of their arrival. When they are too many, they take turns.
#pragma once

#include "engine/objects/object.h"
#include "game/characters/stats/qav_ikusei_enums.h"

class Sprite;

class BattleStatusIcons : public Component {
public:
    using Kind = QavIkuseiEnums::StatusEffectKind;

    int Limit = 1;  // seen at a time
    std::vector<Kind> effectKinds;
    std::vector<std::shared_ptr<Sprite>> StatusChangeIcons;  // one for each of those

    void Add(Kind kind);  // an error tells which kind lacks its icon
    void Remove(Kind kind);
    bool IsEmpty() const { return icons.empty(); }

private:
    struct Icon {
        Kind kind;
        Ref<Object> object;
    };

    Ref<Object> CreateStatus(Kind kind);
    void ShowPage();
    Routine TurnPages();

    std::vector<Icon> icons;
    int page = 0;
    RoutineHandle turning;
};
