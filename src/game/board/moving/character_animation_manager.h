// Turns the pages of a token's sheet of pictures. Its animator has a state for each pose, whose clip calls
// `AutoUpdateSprite` whenever the next picture is due.
#pragma once

#include <memory>

#include "engine/objects/object.h"
#include "game/characters/stats/qav_ikusei_enums.h"

class AnimationController;
class Animator;
class Material;
class MeshRenderer;
class SpriteDictionary;
class Texture;
enum class CharacterAnimactionStates;
enum class SpriteDictionaryTypes;

// Which cells of the sheet belong to which pose.
class CharacterSpriteDictionary : public Component {
public:
    void BindNewSpriteDictionary(SpriteDictionaryTypes type, const std::shared_ptr<Texture>& texture,
                                 const std::vector<Material*>& materials);
    const std::vector<Vector2>* GetTexture(CharacterAnimactionStates state) const;  // none before it is bound

private:
    std::shared_ptr<SpriteDictionary> mainSpriteDictionary;
};

class CharacterAnimationManager : public Component {
public:
    Ref<::Animator> Animator;
    Ref<::CharacterSpriteDictionary> CharacterSpriteDictionary;

    void BindCharacter(SpriteDictionaryTypes type, const std::shared_ptr<Texture>& texture,
                       std::shared_ptr<AnimationController> controller);

    void DoIdle();
    void DoHappy();
    void DoSad();
    void DoMove(GoDirection direction);
    Vector2 GetIdleFirst() const;

    // Called by clips.
    void PlayAnimation(std::string name);
    void AutoUpdateSprite();

private:
    void SwitchTo(CharacterAnimactionStates state);
    std::vector<Material*> MainMaterials() const;

    Ref<MeshRenderer> picture;  // none until a character is bound
    CharacterAnimactionStates CurrentAnimationState{};
    size_t playIndex = 0;
};
