/*
 * Shows a fighter's status icons in pages of Limit. Add appends an icon and restarts the page
 * turning; Remove takes one away and lets the routine notice by itself. Both go through ShowPage,
 * which brings the page back into range and decides which icons are active.
 */
#include "game/battle/screen/battle_status_icons.h"

#include "engine/animation/tween.h"
#include "engine/draw/image.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"

DESCRIBE(BattleStatusIcons) {
    c.Base<Component>();
    c.Field("Limit", &BattleStatusIcons::Limit);
    c.Field("effectKinds", &BattleStatusIcons::effectKinds);
    c.Field("StatusChangeIcons", &BattleStatusIcons::StatusChangeIcons);
}

namespace {

constexpr float IconSize = 70, PageSeconds = 1;

}  // namespace

void BattleStatusIcons::Add(Kind kind) {
    const Ref<Object> icon = CreateStatus(kind);
    if (!icon) return;
    icons.push_back({kind, icon});
    // The icon pops in: it shrinks from 1.8 to its normal size in a quarter of a second, and
    // OutBack carries it slightly past the target before it settles.
    icon->Scale = Vector3(1.8f);
    Tween::Scale(icon, Vector3(1), 0.25f).Ease(Ease::OutBack);
    ShowPage();
    // Two routines would both advance the page, so the old one stops first. The restart also gives
    // the current page a full second again.
    turning.Stop();
    turning = StartRoutine(TurnPages());
}

void BattleStatusIcons::Remove(Kind kind) {
    // Takes the earliest icon of the kind. If a kind was added twice, the second icon stays.
    const auto icon = std::ranges::find(icons, kind, &Icon::kind);
    if (icon == icons.end()) return;
    Destroy(icon->object);
    icons.erase(icon);
    ShowPage();
}

Ref<Object> BattleStatusIcons::CreateStatus(Kind kind) {
    if (kind == Kind::STATUS_EFFECT_KIND_ID_NONE) return nullptr;
    const auto place = static_cast<size_t>(std::ranges::find(effectKinds, kind) - effectKinds.begin());
    // The two lists are matched by position. A kind that isn't found gets the place
    // effectKinds.size(), which fails this check, and so does a kind beyond the end of a shorter
    // sprite list.
    if (place >= std::min(effectKinds.size(), StatusChangeIcons.size())) {
        Log::Error("{} has no icon", EnumName(kind));
        return nullptr;
    }
    const Ref<Object> icon = Object::Create(std::string(EnumName(kind)), &GetObject());
    icon->IsRect = true;
    icon->SizeDelta = Vector2(IconSize);
    const Ref<Image> image = icon->Add<Image>();
    image->Sprite = StatusChangeIcons[place];
    // The icon lets pointer input through to what lies beneath.
    image->RaycastTarget = false;
    return icon;
}

void BattleStatusIcons::ShowPage() {
    // With Limit 3 and 7 icons the pages are 0, 1 and 2; page 3 gives 9 >= 7 and returns to 0. An
    // empty list also resets to 0. Limit must be at least 1, as the next line divides by it.
    if (page * Limit >= std::ssize(icons)) page = 0;
    for (int i = 0; const Icon& icon : icons) icon.object->SetActive(i++ / Limit == page);
}

Routine BattleStatusIcons::TurnPages() {
    // Checked again after each turn, so the routine ends once removals leave a single page. The
    // last ShowPage has then already returned to page 0.
    while (std::ssize(icons) > Limit) {
        co_await Seconds(PageSeconds);
        ++page;
        ShowPage();
    }
}
