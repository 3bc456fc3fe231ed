/*
 * Describes two screens by name, a page with one operation and a modal with a field and an
 * operation, and defines how the page goes back and how the modal's mark is switched.
 */
#include "game/unused/run_screens.h"

#include "engine/draw/image.h"
#include "engine/objects/type.h"
#include "ui/pages/browser.h"
#include "ui/pages/replace_page.h"

DESCRIBE(TalentPlanResult) {
    c.Base<Page>();
    c.Operation("BackToTrainingTitle", &TalentPlanResult::BackToTrainingTitle);
}
DESCRIBE(ExploreMapModal) {
    c.Base<Modal>();
    c.Field("CenterSelectMark", &ExploreMapModal::CenterSelectMark);
    c.Operation("DoClose", &ExploreMapModal::DoClose);
}

void TalentPlanResult::BackToTrainingTitle() { ReplacePage("QavMenu"); }

void ExploreMapModal::SetMarkEnable(bool enable) { CenterSelectMark->SetSwitchedOn(enable); }
