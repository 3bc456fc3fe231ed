/*
 * Plays sound effects by name and remembers the last requested one in `target`, so a later stop
 * needs no argument. A random pick goes through the plain play path and so replaces that name too,
 * while the default cursor sound leaves it alone.
 */
#include "game/board/moving/simple_se_player.h"

#include "audio/audio_system.h"
#include "engine/objects/type.h"
#include "engine/services/random.h"

DESCRIBE(SimpleSEPlayer) {
    c.Base<Component>();
    c.Field("RandomSeList", &SimpleSEPlayer::RandomSeList);
    c.Operation("PlaySE", &SimpleSEPlayer::PlaySE);
    c.Operation("ForcePlaySE", &SimpleSEPlayer::ForcePlaySE);
    c.Operation("RandomPlaySeUseSeList", &SimpleSEPlayer::RandomPlaySeUseSeList);
    c.Operation("StopSE", &SimpleSEPlayer::StopSE);
    c.Operation("PlayDefaulSelectSe", &SimpleSEPlayer::PlayDefaulSelectSe);
}

void SimpleSEPlayer::PlaySE(std::string name) {
    target = std::move(name);
    AudioSystem::PlaySe(target);
}

void SimpleSEPlayer::ForcePlaySE(std::string name) {
    target = std::move(name);
    AudioSystem::PlaySe(target, true);
}

void SimpleSEPlayer::RandomPlaySeUseSeList() {
    if (RandomSeList.empty()) return;
    // The upper bound is left out: three names give index 0, 1 or 2.
    const std::string& name = RandomSeList[Random::Range(0, static_cast<int>(RandomSeList.size()))];
    // An empty entry plays nothing and leaves `target` as it was.
    if (!name.empty()) PlaySE(name);
}

void SimpleSEPlayer::StopSE() {
    if (!target.empty()) AudioSystem::StopSe(target);
}

void SimpleSEPlayer::PlayDefaulSelectSe() { AudioSystem::DefaultCursorSelectSe(); }
