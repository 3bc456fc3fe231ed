// A figure that stands on the board: who it shows, where it stands, and the effects that hang on it.
#pragma once

#include <memory>

#include "engine/animation/tween.h"
#include "game/board/squares/block.h"
#include "game/characters/screens/character_selecter.h"
#include "game/characters/stats/qav_ikusei_enums.h"

class CharacterAnimationManager;
class CharacterFootPrint;
class Masu;
struct QavCharacterProperty;
struct QavSimpleCharacterPack;

class QavPlayerBehavior {
public:
    // A name of less than two characters reads "ERROR".
    QavPlayerBehavior(QavIkuseiEnums::InclinationType type, std::string name);

    void descriptSelf() const;
    QavIkuseiEnums::InclinationType getType() const { return playerType; }

private:
    QavIkuseiEnums::InclinationType playerType;
    std::string characterName;
};

class BoardToken : public Block<QavPlayerBehavior> {
public:
    // Set in the template.
    Ref<Object> Body;          // what leaves the ground in a hop; its size is the figure's height
    Ref<Object> characterObj;  // the picture
    Ref<Object> Shadow;
    Ref<CharacterAnimationManager> AnimationManager;
    Ref<CharacterFootPrint> characterFootPrint;
    Ref<Object> CharacterEffectContainer;

    std::shared_ptr<QavCharacterProperty> characterProperty;
    Ref<Masu> currentStopMasu;
    bool needSaveNpc = false;  // one of the other people, who is stored with the run

    void SetupPlayer(const QavSimpleCharacterPack& pack, QavIkuseiEnums::InclinationType inclination,
                     const CharacterSelecter::CharacterData& data);
    QavIkuseiEnums::InclinationType GetPlayerType() const;
    int GetCharacterId() const { return characterId; }

    // Without force only when the turn has no steps left.
    void SetToMasuPosition(const Ref<Masu>& square, bool force = false);

    // A few steps beside the squares; it stands still at their end.
    void Stroll(GoDirection facing, Vector3 by, float seconds);
    void SetOpacity(float alpha);
    void FadeTo(float alpha, float seconds);

    // Effects are known by a part of their name.
    void AddEffect(const Ref<Object>& effect);
    bool CheckHasEffect(std::string_view name);
    void ClearTargetEffect(std::string_view name);
    void ClearEffect() { ClearTargetEffect(""); }
    void ShowAura(bool shown);  // of a challenger, and of a sporting pawn

protected:
    void SetHeight(float height) { Body->Scale = Shadow->Scale = Vector3(height); }
    void Lift(float height) { Body->Position.y = height; }

private:
    int characterId = 0;
    float opacity = 1;
    Tween stroll;
    Tween fading;
    std::vector<Ref<Object>> CharacterEffect;
};
