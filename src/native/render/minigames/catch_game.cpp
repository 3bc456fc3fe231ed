/*
 * Keeps one copy of a model and shows it while the game is being played. Each message goes through
 * doRender: a closed state destroys the copy, the first message with a path loads it, and later
 * ones switch it on or off and change its motion. The name of the last motion is remembered, so a
 * message that repeats it does not start the motion again.
 */
#include "native/render/minigames/catch_game.h"

#include "content/cache/pkg_resource_manager.h"
#include "core/util/text.h"
#include "core/util/util.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "native/render/library_values.h"
#include "native/render/minigames/minigame_pieces.h"
#include "native/render/recorded_list.h"
#include "ui/motion/ui_playable.h"

DESCRIBE(CatchGame) {
    c.Base<Component>();
    c.Static("Enabled", &CatchGame::Enabled);
    c.Static("LogEnabled", &CatchGame::LogEnabled);
    c.Field("objectPlaces", &CatchGame::objectPlaces);
}

static const RecordedList::Receiver<CatchGame, Msg::CatchGameInfo> games;

namespace {

constexpr int lastPhaseBeforePlay = 3, figureOrder = 50;
constexpr size_t longestName = 1024;

// "walk.x" becomes "walk", and a name without a dot stays whole.
std::string WithoutExtension(const std::string& name) {
    const size_t dot = name.rfind('.');
    return dot == name.npos ? name : Replace(name, name.substr(dot), "");
}

}  // namespace

void CatchGame::doRender(const Msg::CatchGameInfo& game) {
    if (IsGameClosed(game.State)) return OnClose();
    const bool isPlayed = game.GameState > lastPhaseBeforePlay;
    // Forgetting the motion here makes the next round start it again, even under the same name.
    if (!isPlayed) playingAnimationName.clear();
    if (game.Model.empty()) return;
    const auto& model = game.Model.front();
    // A failed load leaves the reference empty, so the next message tries again and logs again.
    if (!tavenroModelObject && !model.ModelPath.empty()) LoadModel(model, game.State);
    if (!tavenroModelObject) return;
    tavenroModelObject->SetActive(model.Enable && isPlayed);
    if (model.Enable && isPlayed) Play(model.AnimationName);
}

void CatchGame::LoadModel(const Msg::CatchGameInfo::Types::CatchGameModel& model, int state) {
    const Object* original = PkgResourceManager::Instance->GetModel(model.ModelPath);
    if (!original) {
        return Log::Error("[CatchGame::doRender] Model Load Error:`{}` ((State({}) Enable({})))", model.ModelPath,
                          state, model.Enable ? "True" : "False");
    }
    // The changes below are made to the copy, and the manager's original keeps its own layer and
    // place.
    tavenroModelObject = Copy(*original, objectPlaces);
    Object& figure = *tavenroModelObject;
    tavenroPlayable = figure.Get<UIPlayable>();
    for (const auto& mesh : figure.GetAll<MeshRenderer>(true, true)) mesh->SortingOrder = figureOrder;
    figure.Tag = TagModel;
    Util::SetLayer(figure, LayerSpriteFront, true);
    // It stays hidden until doRender, right after the load, decides whether it shows.
    figure.SetActive(false);
    figure.Position = {3, -3, -4};
    figure.Scale = Vector3(4);
    figure.Rotation = {0, 30, 0};
}

void CatchGame::Play(const std::string& animation) {
    if (playingAnimationName == animation) return;
    // The length is checked before the name is kept or searched for, and a longer one throws.
    Counted(std::ssize(animation), "letters in an animation's name", longestName);
    // The name is kept even when the model has no such motion, so the search is not repeated with
    // each message.
    playingAnimationName = animation;
    if (!tavenroPlayable) return;
    if (UIPlayable::State* state = tavenroPlayable->Find(WithoutExtension(animation))) tavenroPlayable->Play(state);
}

void CatchGame::OnClose() {
    playingAnimationName.clear();
    // doRender loads a new model only when this reference reads as empty.
    if (tavenroModelObject) DestroyNow(tavenroModelObject.Get());
}
