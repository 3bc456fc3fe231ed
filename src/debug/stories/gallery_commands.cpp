// Fills the logbook, or empties it.
#include "core/debug_command.h"
#include "core/debug_log.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "game/training/events/event_gallery_save_data.h"

namespace {

void UnlockAll() {
    EventGallerySaveData::Instance().AddAll();
    DebugLog::Put("イベントギャラリー全解放しました");
}

void LockAll() {
    EventGallerySaveData::Instance().Clear();
    DebugLog::Put("イベントギャラリー全ロックしました");
}

// Opening the tree changes nothing yet; the functions run when their entry is chosen.
void EventGallery() {
    DebugMenu::OpenTree("イベントギャラリー",
                        {{"イベントギャラリー全解放", UnlockAll}, {"イベントギャラリー全ロック", LockAll}});
}

// The condition is checked before the tree opens.
const DebugCommand gallery("EventGallery", OnlyIf(HasContent, EventGallery));
// Calls the function directly, with neither menu nor condition, so a script needs no further
// choice.
const DebugCommand fullLogbook("FullLogbook", UnlockAll);  // for played scripts

}  // namespace
