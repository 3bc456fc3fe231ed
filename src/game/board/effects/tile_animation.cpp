/*
 * Steps tiles through their frames, driven by one clock component. A tile registers with the clock
 * when its chosen camera draws it, and the clock's OnFrame() then changes its sprite. Shared tiles
 * with the same spriteKey follow one common beat, while the others each keep their own time. Tiles
 * need at least one frame before they are registered, because the clock reads the current frame's
 * duration.
 */
#include "game/board/effects/tile_animation.h"

#include <algorithm>

#include "core/util/text.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/objects/time.h"
#include "game/board/run/qav_game_master.h"  // upwards: only the board's own camera starts them

DESCRIBE(MapImageData::SpriteAnimationData) {
    c.Field("duration", &MapImageData::SpriteAnimationData::duration);
    c.Field("tileid", &MapImageData::SpriteAnimationData::tileid);
}
DESCRIBE(MapImageData::AnimationTiled) {
    c.Field("animation", &MapImageData::AnimationTiled::animation);
    c.Field("id", &MapImageData::AnimationTiled::id);
}
DESCRIBE(MapImageData) {
    c.Field("image", &MapImageData::image);
    c.Field("tiles", &MapImageData::tiles);
}

DESCRIBE(SpriteAnimationInfo) {
    c.Field("duration", &SpriteAnimationInfo::duration);
    c.Field("tileSprite", &SpriteAnimationInfo::tileSprite);
}

DESCRIBE(TileAnimation) {
    c.Base<Component>();
    c.Field("spriteAnimationInfo", &TileAnimation::spriteAnimationInfo);
}

DESCRIBE(TileAnimationCenter) { c.Base<Component>(); }

// ---- a tile

void TileAnimation::OnWake() {
    SpriteRenderer& renderer = *Get<SpriteRenderer>();
    const std::string name = renderer.Sprite ? renderer.Sprite->Name : "";
    // Without a colon, rfind() gives npos, and npos + 1 wraps to 0, so the whole name is parsed.
    // What is no number gives key 0.
    spriteKey = ParseNumber<int>(std::string_view(name).substr(name.rfind(':') + 1)).value_or(0);
    mainCamera = QAVGameMaster::Instance ? QAVGameMaster::Instance->mainCamera : Camera::Main();
    renderer.BeforeDraw.Add(this, [this](const Camera& camera) { OnDrawnBy(camera); });
}

void TileAnimation::OnDrawnBy(const Camera& camera) {
    const bool animates = mainCamera == &camera && FrameCount() > 0;
    const auto clock = TileAnimationCenter::Instance;
    // Without a clock isAnimation stays unchanged, so the tile tries again the next time it is
    // drawn.
    if (IsDestroyed() || !clock || animates == isAnimation) return;
    isAnimation = animates;
    animates ? clock->InputTarget(this, true) : clock->RemoveTarget(this, true);
}

// This changes neither the sprite nor the registration: the tile joins at a later draw, and its
// sprite changes with the next step to another index.
void TileAnimation::SetAnimationInfoAndPlay(std::vector<SpriteAnimationInfo> frames) {
    spriteAnimationInfo = std::move(frames);
    lastPlayIndex = 0;
}

void TileAnimation::UpdateSpriteByTargetPlayIndex(int index) {
    if (index != lastPlayIndex) Show(index);
}

void TileAnimation::Show(int index) {
    // With 3 frames, index 3 becomes 0. An empty list also gives 0, and the at() that follows then
    // throws.
    lastPlayIndex = index < FrameCount() ? index : 0;
    UpdateSpriteByPlayIndex();
}

void TileAnimation::UpdateSpriteByPlayIndex() const {
    Get<SpriteRenderer>()->Sprite = spriteAnimationInfo.at(static_cast<size_t>(lastPlayIndex)).tileSprite;
}

float TileAnimation::currentDuration() const {
    // 250 milliseconds give 0.25.
    return spriteAnimationInfo.at(static_cast<size_t>(lastPlayIndex)).duration / 1000;
}

// ---- the clock

void TileAnimationCenter::InputTarget(const Ref<TileAnimation>& tile, bool useShareAnimationIndex) {
    if (useShareAnimationIndex) {
        // An existing beat is left alone, so a tile that comes back joins at the running index
        // instead of restarting the others.
        sharedBeats.try_emplace(tile->spriteKey, Beat{tile->lastPlayIndex, Time::Now()});
        if (std::ranges::count(shareIndexAnimationList, tile) == 0) shareIndexAnimationList.push_back(tile);
    } else if (std::ranges::count(unShareIndexAnimationList, tile, &OwnBeat::tile) == 0) {
        unShareIndexAnimationList.push_back({tile, Time::Now()});
    }
}

void TileAnimationCenter::RemoveTarget(const Ref<TileAnimation>& tile, bool useShareAnimationIndex) {
    if (useShareAnimationIndex) {
        std::erase(shareIndexAnimationList, tile);
    } else {
        std::erase_if(unShareIndexAnimationList, [&](const OwnBeat& own) { return own.tile == tile; });
    }
}

void TileAnimationCenter::OnFrame() {
    // A reference to a destroyed tile equals null. These go first, because both loops below use
    // their tiles unchecked.
    for (const bool shared : {false, true}) RemoveTarget(nullptr, shared);  // the destroyed ones
    const double now = Time::Now();
    for (auto& [tile, lastChange] : unShareIndexAnimationList) {
        if (now - lastChange < tile->currentDuration()) continue;
        // Counted from this frame, not from when the change was due, so a late frame delays the
        // following ones and does not make them catch up.
        lastChange = now;
        tile->PlayNextSprite();
    }
    for (const auto& tile : shareIndexAnimationList) {
        Beat& beat = sharedBeats.at(tile->spriteKey);
        // The first tile of a key moves it on, and the others follow.
        if (beat.lastChange != now && now - beat.lastChange >= tile->currentDuration()) {
            // With 3 frames the index goes 0, 1, 2 and back to 0.
            beat = {beat.index + 1 < tile->FrameCount() ? beat.index + 1 : 0, now};
        }
        tile->UpdateSpriteByTargetPlayIndex(beat.index);
    }
}
