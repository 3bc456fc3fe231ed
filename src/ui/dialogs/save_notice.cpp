/*
 * Looks four times a second for trouble with stored progress and shows each one on a strip. The
 * loop waits for the strip to fade out again before it looks further, so two messages never
 * overlap: one takes about 0.2 + 7 + 0.15 = 7.35 seconds.
 */
#include "ui/dialogs/save_notice.h"

#include "engine/animation/tween.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/text.h"
#include "save/save_troubles.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

DESCRIBE(SaveNotice) {
    c.Base<Component>();
    c.Field("Strip", &SaveNotice::Strip);
    c.Field("Message", &SaveNotice::Message);
}

Routine SaveNotice::Watch() {
    for (;;) {
        co_await Seconds(0.25);
        if (!Browser::Instance->GetCurrentWindow()) continue;  // the texts come before the first page
        // Taken after the window check, so trouble found earlier is not used up unseen.
        const auto trouble = SaveTroubles::Take();
        if (trouble)
            co_await StartRoutine(Show(trouble == SaveTrouble::NotStored ? "save_failed" : "save_entry_damaged"));
    }
}

Routine SaveNotice::Show(std::string key) {
    Strip->GetObject().SetActive(true);
    Message->SetText(Phrase(LanguageDataGroup::OutGameAll, key));
    co_await Tween::Alpha(Strip, 1, 0.2f).Ended();
    co_await Seconds(7);
    co_await Tween::Alpha(Strip, 0, 0.15f).Ended();
    Strip->GetObject().SetActive(false);
}
