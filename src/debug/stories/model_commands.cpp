// No story of the sample is searched, and none draws its models by number. These commands play the library's part.
#include "content/cache/pkg_resource_manager.h"
#include "core/debug_command.h"
#include "core/debug_log.h"
#include "debug/stories/borrowed_stage.h"
#include "game/game_manager.h"
#include "messages/models.h"
#include "messages/update_frame.h"
#include "native/render/models/model_manager.h"
#include "native/render/recorded_list.h"

namespace {

using Modes = Msg::Tansaku::Types;
using Keys = Msg::UpdateFrameData::Types;

// Reads the whole list to its end, since each later ModelList overwrites the one before. A
// recording without any ModelList gives an empty one, and then the investigation has no models to
// change.
Msg::ModelList LastModelsOf(const RecordedList& list) {
    Msg::ModelList last;
    for (const auto& frame : list.frames) {
        for (const auto& message : frame) {
            if (const auto* models = dynamic_cast<const Msg::ModelList*>(message.get())) last = *models;
        }
    }
    return last;
}

// Who is picked stands in the light, and what is picked glints.
void Answer(Msg::ModelList& room, int picked, bool observes) {
    // The same room comes back each frame, so both flags are assigned for every model, not only
    // switched on. That takes the light from the one picked before.
    for (auto& model : room.Models) {
        model.Spotlight = model.Chara && model.ModelNo == picked;
        model.Concentration = !model.Chara && (observes || (model.Object && SelectNoOfThing(model.ModelNo) == picked));
    }
}

Routine Investigate(std::shared_ptr<BorrowedStage> stage, Modes::Mode mode) {
    const RecordedList list = RecordedList::Read("room");
    co_await RecordedList::Play(list);
    const auto view = stage->AddView("TansakuView")->Get<IGameView>();
    Msg::ModelList room = LastModelsOf(list);
    Msg::UpdateFrame frame;
    frame.Tansaku.IsActive = true;
    frame.Tansaku.Mode = mode;
    frame.Tansaku.SubMode = Modes::SubModeMoveMain;

    int picked = -1;
    bool observes = false, wasHeld = false;
    while (!stage->IsLeft()) {
        const auto input = GameManager::Instance->CreateUpdateFrameData();
        // The shift binds tighter than the &, so this tests a single bit. Button 3 leaves the loop
        // before anything is handed over, and the clean-up after it still runs.
        if (input->PadData & 1 << Keys::SpPadKeyidxButton3) break;
        const bool isHeld = input->PadData & 1 << Keys::SpPadKeyidxButton1;
        // Toggles only on the frame in which the button goes down. Held for frames 5 to 9, it
        // switches once, at frame 5.
        if (isHeld && !wasHeld) observes = !observes;
        wasHeld = isHeld;
        // A SelectNo of -1 leaves the earlier pick in place. The log's argument is also what
        // stores the new pick, so the line cannot be dropped as mere logging.
        if (input->SelectNo != -1 && input->SelectNo != picked) DebugLog::Put("Picked: {}", picked = input->SelectNo);
        Answer(room, picked, observes);
        // Each frame hands over a copy of its own, so the next Answer changes only the room kept
        // here.
        RecordedList::HandOver(std::make_shared<Msg::ModelList>(room));
        view->UpdateView(frame);
        co_await NextFrame();
    }
    // This is static and outlives the view, so it goes back to the value that the loop reads as no
    // pick.
    IGameView::SelectNo = -1;
    ModelManager::Instance->ObservationChangeWait = 0;  // else the room would stay
}

const DebugCommand investigation("Investigation", [] {
    BorrowedStage::Open([](auto stage) { return Investigate(stage, Modes::MapParamPadTypeCamera); });
});
const DebugCommand investigationOnFoot("InvestigationOnFoot", [] {
    BorrowedStage::Open([](auto stage) { return Investigate(stage, Modes::MapParamPadTypeWalk); });
});

// The list counts on a pack at address 4096, and on its second model at 4100.
Routine ShowNumberedModels(std::shared_ptr<BorrowedStage> stage) {
    constexpr std::int64_t pack = 4096, second = 4100;
    co_await PkgResourceManager::Instance->AddFile(pack, 1, "all/model/keepsakes.pak");
    PkgResourceManager::Instance->AddPackedContent(second, pack, 1);
    for (const auto& frame : RecordedList::Read("numbered_models").frames) {
        for (const auto& message : frame) RecordedList::HandOver(message);
        // Once the stage is left, the remaining frames are still handed over, but without a wait
        // between them. The list is thus played to its end before the addresses go.
        if (!stage->IsLeft()) co_await NextFrame();
    }
    // The content goes before the pack it was taken from, the reverse of the order in which they
    // were added.
    PkgResourceManager::Instance->RemoveAddress(second);
    PkgResourceManager::Instance->RemoveAddress(pack);
}

const DebugCommand numberedModels("NumberedModels", [] { BorrowedStage::Open(ShowNumberedModels); });

}  // namespace
