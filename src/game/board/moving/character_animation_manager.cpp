/*
 * Shows a character's poses by sliding a small window over one sheet of pictures. BindCharacter
 * has to come first: it hands the sheet to the dictionary, finds the mesh to paint and starts the
 * idle pose. The Do methods change pose through SwitchTo, which sets the speed, starts the
 * animator's state and paints the first picture. From then on AutoUpdateSprite paints and moves on
 * by one, with CurrentAnimationState and playIndex as the shared position.
 */
#include "game/board/moving/character_animation_manager.h"

#include "content/sheets/game_main_parameter.h"
#include "engine/animation/animator.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "game/board/effects/sprite_dictionary.h"

DESCRIBE(CharacterSpriteDictionary) { c.Base<Component>(); }
DESCRIBE(CharacterAnimationManager) {
    c.Base<Component>();
    c.Field("Animator", &CharacterAnimationManager::Animator);
    c.Field("CharacterSpriteDictionary", &CharacterAnimationManager::CharacterSpriteDictionary);
    c.Operation("PlayAnimation", &CharacterAnimationManager::PlayAnimation);
    c.Operation("AutoUpdateSprite", &CharacterAnimationManager::AutoUpdateSprite);
}

namespace {

using State = CharacterAnimactionStates;

// One cell is a quarter of the sheet's width and height, so an offset of (0.25, 0.5) shows the
// second cell across and the third along the other axis.
constexpr float cellOfSheet = 0.25f;

// Only the default case, which serves the walking poses, is multiplied by the time scale. The
// scale is read when the pose is switched, so a later change of it counts from the next switch.
float SpeedOf(State state) {
    const GameMainParameter& parameters = GameMainParameter::Instance;
    switch (state) {
        case State::Idle: return parameters.Anim_CharacterIdleSpeed;
        case State::Happy: return parameters.Anim_CharacterHappySpeed;
        case State::Sad: return parameters.Anim_CharacterSadSpeed;
        default: return parameters.Anim_CharacterMovingSpeed * Time::Scale();
    }
}

State WalkingPose(GoDirection direction) {
    switch (direction) {
        case GoDirection::Up: return State::MovingUp;
        case GoDirection::Down: return State::MovingDown;
        case GoDirection::Left: return State::MovingLeft;
        case GoDirection::Right: return State::MovingRight;
        default: return State::Non;
    }
}

}  // namespace

// The type plays no part here. Pointers from GetTexture should not be kept across this call, since
// the dictionary behind them is replaced.
void CharacterSpriteDictionary::BindNewSpriteDictionary(SpriteDictionaryTypes, const std::shared_ptr<Texture>& texture,
                                                        const std::vector<Material*>& materials) {
    for (Material* material : materials) {
        material->Set("_MainTex", texture);
        material->SetScaleOffset(ShaderId("_MainTex"), Vector2(cellOfSheet), Vector2(0));
    }
    mainSpriteDictionary = std::make_shared<Sprite4_x_4>(texture);
    mainSpriteDictionary->CreateSprite();
}

const std::vector<Vector2>* CharacterSpriteDictionary::GetTexture(CharacterAnimactionStates state) const {
    return mainSpriteDictionary ? &mainSpriteDictionary->GetTexture2DsByAnimationState(state) : nullptr;
}

void CharacterAnimationManager::BindCharacter(SpriteDictionaryTypes type, const std::shared_ptr<Texture>& texture,
                                              std::shared_ptr<AnimationController> controller) {
    Animator->Controller = std::move(controller);
    // The mesh must be found before MainMaterials reads it, and the dictionary must be bound
    // before DoIdle asks it for pictures.
    picture = Animator->GetObject().GetInChildren<MeshRenderer>(true);
    CharacterSpriteDictionary->BindNewSpriteDictionary(type, texture, MainMaterials());
    DoIdle();
}

// Uses the picture without a test, so callers make sure that it is there.
std::vector<Material*> CharacterAnimationManager::MainMaterials() const {
    std::vector<Material*> materials;
    for (size_t i = 0; i < picture->Materials.size(); ++i) materials.push_back(&picture->OwnMaterial(i));
    return materials;
}

void CharacterAnimationManager::DoIdle() { SwitchTo(State::Idle); }
void CharacterAnimationManager::DoHappy() { SwitchTo(State::Happy); }
void CharacterAnimationManager::DoSad() { SwitchTo(State::Sad); }

void CharacterAnimationManager::DoMove(GoDirection direction) {
    const State pose = WalkingPose(direction);
    // A pose that is already running is left alone, so walking on in the same direction doesn't
    // begin again at the first picture. A direction without a pose changes nothing.
    if (pose != State::Non && pose != CurrentAnimationState) SwitchTo(pose);
}

void CharacterAnimationManager::SwitchTo(CharacterAnimactionStates state) {
    CurrentAnimationState = state;
    // The new pose may have fewer pictures than the old one, so the old index could lie past the
    // end of its list.
    playIndex = 0;
    Animator->Speed = SpeedOf(state);
    // The state in the animator bears the name of the enum value. A disabled animator is not
    // played, but the first picture is still painted below.
    if (Animator->IsEnabled()) Animator->Play(std::string(EnumName(state)));
    AutoUpdateSprite();
}

void CharacterAnimationManager::PlayAnimation(std::string name) {
    // With no pose remembered, the next DoMove always switches, even to the direction walked
    // before.
    CurrentAnimationState = State::Non;
    playIndex = 0;
    Animator->Play(name);
}

void CharacterAnimationManager::AutoUpdateSprite() {
    const std::vector<Vector2>* frames = CharacterSpriteDictionary->GetTexture(CurrentAnimationState);
    if (!picture || !frames || frames->empty()) return;
    for (Material* material : MainMaterials()) {
        material->SetScaleOffset(ShaderId("_MainTex"), Vector2(cellOfSheet), (*frames)[playIndex]);
    }
    // Paints first and counts on afterwards: four pictures give 0, 1, 2, 3 and 0 again. The test
    // for an empty list above also keeps this from dividing by zero.
    playIndex = (playIndex + 1) % frames->size();
}

// Gives the corner of the sheet before a character is bound. A bound sheet must have at least one
// idle picture.
Vector2 CharacterAnimationManager::GetIdleFirst() const {
    const std::vector<Vector2>* frames = CharacterSpriteDictionary->GetTexture(State::Idle);
    return frames ? frames->front() : Vector2(0);
}
