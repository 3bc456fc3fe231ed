// Shows the effects of the table, and those that lie over the screen.
#include <algorithm>

#include "core/debug_command.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "game/board/effects/bug_world_effect_manager.h"
#include "game/board/effects/effect_data_manager.h"
#include "game/board/effects/effect_spawn_manager.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/qav_game_master.h"
#include "native/render/cameras/pixelate_effect.h"

namespace {

// The names are taken by value because the routine goes on after its caller has returned; a
// reference could be dangling once the loading is done. Spawning waits until the whole list has
// loaded.
Routine LoadAndShow(std::vector<std::string> names) {
    co_await EffectSpawnManager::LoadEffects(names);
    EffectSpawnManager::SpawnEffectByList(names);
}

// Those with more than one '_' in their name are parts of others.
std::vector<std::string> WholeEffects() {
    std::vector<std::string> names;
    for (const auto& row : EffectDataManager::Instance->ParticleDataDictionary) {
        // Exactly one underscore counts, so a name without any is left out as well: \"A_B\" is
        // kept, \"A\" and \"A_B_C\" are not.
        if (std::ranges::count(row.Name, '_') == 1) names.push_back(row.Name);
    }
    return names;
}

void Show(const std::string& name) {
    // \"All\" is a reserved word here. Any other name is shown as given, even a part that \"All\"
    // would leave out. The manager runs the routine, so it does not depend on the page staying
    // open.
    EffectSpawnManager::Instance->StartRoutine(LoadAndShow(name == "All" ? WholeEffects() : std::vector{name}));
}

void OpenEffectPage() {
    std::vector<DebugMenu::Choice> choices;
    // The name is copied into the choice, which is pressed long after the loop has ended. The menu
    // hides as soon as the routine is started, so that it does not cover the effect.
    const auto offer = [&](const std::string& name) {
        choices.push_back({name, [name] {
                               Show(name);
                               DebugMenu::Instance->Hide();
                           }});
    };
    offer("All");
    for (const auto& row : EffectDataManager::Instance->ParticleDataDictionary) offer(row.Name);
    DebugMenu::OpenTestPage(choices);
}

const DebugCommand page("ScEffect", OpenEffectPage);

// For scripts.
const DebugCommand effect("Effect", DebugCommand::Action(Show));
// Shows the effect where the pawn stands at the call and removes it after three seconds, so that
// one that loops does not stay on the board. The run is checked first, since the place comes from
// its player.
const DebugCommand atPawn("BoardEffect", [](const std::string& name) {
    constexpr float seconds = 3;
    if (!HasRun()) return;
    const Vector3 place = QAVGameMaster::Instance->Player->GetObject().WorldPosition();
    Destroy(EffectSpawnManager::SpawnInNormalEffect(name, place, nullptr, false), seconds);
});
const DebugCommand play("PlayScreenEffect",
                        [](const std::string& name) { BugWorldEffectManager::Instance->PlayEffect(name); });
const DebugCommand stop("StopScreenEffects", [] { BugWorldEffectManager::Instance->StopAllEffect(); });
// Switched on first, so that the curve plays on an active effect.
const DebugCommand pixelate("Pixelate", [] {
    PixelateEffect::Instance->SetSwitchedOn(true);
    PixelateEffect::Instance->DoPlayCurveAnimation();
});

}  // namespace
