/*
 * Counts the enabled covers: the first hides the page root, the last to go shows it again.
 */
#include "frontend/page_cover.h"

#include "engine/objects/type.h"
#include "ui/pages/browser.h"

DESCRIBE(PageCover) { c.Base<Component>(); }

void PageCover::OnEnable() {
    if (covers++ == 0) Browser::HidePageRoot();
}

void PageCover::OnDisable() {
    if (--covers == 0 && Browser::HasInstance()) Browser::ShowPageRoot();
}
