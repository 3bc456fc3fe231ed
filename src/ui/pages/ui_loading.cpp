/*
 * Shows or hides the loading sign through its canvas group, without switching the object off, and
 * writes the progress into the bar and the text.
 */
#include "ui/pages/ui_loading.h"

#include <fmt/format.h>

#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/objects/optional.h"
#include "engine/objects/type.h"

DESCRIBE(UiLoading) {
    c.Base<Component>();
    c.Field("CanvasGroup", &UiLoading::CanvasGroup);
    Optional(c, "Bar", &UiLoading::Bar);
    Optional(c, "Progress", &UiLoading::Progress);
}

void UiLoading::SetEnable(bool enable) {
    const auto& group = Instance->CanvasGroup;
    group->Alpha = enable ? 1 : 0;
    group->Interactable = group->BlocksRaycasts = enable;
}

void UiLoading::FillBar(float progress, float complete) {
    // A total of zero or less gives an empty bar instead of a division. The percentage is cut, not
    // rounded: 2 of 3 shows 66%.
    const float part = complete > 0 ? Clamp01(progress / complete) : 0;
    Instance->Progress->SetText(fmt::format("{0}%", static_cast<int>(part * 100)));
    Instance->Bar->FillAmount = part;
}
