/*
 * Dresses a figure for its character, puts it on a square and lets it stroll, fade and carry
 * effects. SetupPlayer comes first, as it gives the figure its behavior, picture and foot prints.
 * Stroll and fade are tweens kept in fields, so that a new one can stop the one before it. The
 * effects are a list of references, found again by a part of their object's name.
 */
#include "game/board/moving/board_token.h"

#include <algorithm>

#include "engine/animation/tween.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "game/board/effects/effect_spawn_manager.h"
#include "game/board/moving/character_animation_manager.h"
#include "game/board/moving/character_foot_print.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/squares/masu.h"
#include "game/characters/skills/qav_character_property.h"

DESCRIBE(BoardToken) {
    c.Base<Component>();
    c.Field("Body", &BoardToken::Body);
    c.Field("characterObj", &BoardToken::characterObj);
    c.Field("Shadow", &BoardToken::Shadow);
    c.Field("AnimationManager", &BoardToken::AnimationManager);
    c.Field("characterFootPrint", &BoardToken::characterFootPrint);
    c.Field("CharacterEffectContainer", &BoardToken::CharacterEffectContainer);
}

// The size is tested before the name is moved away. It counts bytes, so "A" becomes "ERROR" and
// "Al" stays.
QavPlayerBehavior::QavPlayerBehavior(QavIkuseiEnums::InclinationType type, std::string name)
    : playerType(type), characterName(name.size() < 2 ? "ERROR" : std::move(name)) {}

void QavPlayerBehavior::descriptSelf() const {
    Log::Info("#Name : {} | Character Type : {}", characterName, EnumName(playerType));
}

void BoardToken::SetupPlayer(const QavSimpleCharacterPack& pack, QavIkuseiEnums::InclinationType inclination,
                             const CharacterSelecter::CharacterData& data) {
    characterProperty = std::make_shared<QavCharacterProperty>(pack);
    characterId = data.Id;
    init(QavPlayerBehavior(inclination, data.Name), BlockBase(BlockType::Player));
    const auto controller =
        data.CharacterAnimator ? data.CharacterAnimator : CharacterSelecter::Instance->CommonController;
    AnimationManager->BindCharacter(data.TextureType, data.MainTexture, controller);
    characterFootPrint->BindNewCharacter(characterObj);
}

QavIkuseiEnums::InclinationType BoardToken::GetPlayerType() const { return BlockBehavior.value().getType(); }

void BoardToken::SetToMasuPosition(const Ref<Masu>& square, bool force) {
    // With 3 steps left and no force nothing changes, and a running stroll goes on.
    if (!square || (!force && QAVGameMaster::Instance->canMoveAmount > 0)) return;
    // A stroll left running would carry the figure off the square again.
    stroll.Kill();
    currentStopMasu = square;
    SetPosition(square->GetPosition());
}

void BoardToken::Stroll(GoDirection facing, Vector3 by, float seconds) {
    stroll.Kill();
    AnimationManager->DoMove(facing);
    // The goal is measured from where the figure stands now, so after a stroll cut short the next
    // goes on from there. currentStopMasu doesn't change.
    stroll = Tween::WorldPosition(&GetObject(), GetPosition() + by, seconds).OnEnd(this, [this] {
        AnimationManager->DoIdle();
    });
}

void BoardToken::SetOpacity(float alpha) {
    opacity = alpha;
    for (const Ref<Object>& part : {characterObj, Shadow}) {
        part->Get<MeshRenderer>()->OwnMaterial().Set("_Color", Color::White().WithAlpha(alpha));
    }
    CharacterEffectContainer->SetActive(alpha == 1);  // a clear figure is one to see through
}

void BoardToken::FadeTo(float alpha, float seconds) {
    fading.Kill();
    // Begins at the present opacity: after a fade broken off at 0.4 the next starts from 0.4,
    // without a jump.
    fading = Tween::Number(this, opacity, alpha, seconds, [this](float value) { SetOpacity(value); });
}

void BoardToken::AddEffect(const Ref<Object>& effect) {
    if (effect) CharacterEffect.push_back(effect);
}

static bool IsCalledLike(const Ref<Object>& effect, std::string_view name) {
    return effect && effect->Name.find(name) != std::string::npos;
}

bool BoardToken::CheckHasEffect(std::string_view name) {
    std::erase(CharacterEffect, nullptr);
    return std::ranges::any_of(CharacterEffect, [&](const Ref<Object>& effect) { return IsCalledLike(effect, name); });
}

void BoardToken::ClearTargetEffect(std::string_view name) {
    for (Ref<Object>& effect : CharacterEffect) {
        // The entry is emptied here and erased after the loop, since erasing inside it would upset
        // the iteration.
        if (IsCalledLike(effect, name)) Destroy(std::exchange(effect, nullptr));
    }
    std::erase(CharacterEffect, nullptr);
}

void BoardToken::ShowAura(bool shown) {
    constexpr const char* aura = "CharaPower";
    if (!shown) return ClearTargetEffect(aura);
    if (CheckHasEffect(aura)) return;
    // The spawned object's name must hold "CharaPower", or neither the check above nor the
    // clearing would find it.
    AddEffect(EffectSpawnManager::SpawnInNormalEffect(aura, Vector3(0), CharacterEffectContainer, true));
}
