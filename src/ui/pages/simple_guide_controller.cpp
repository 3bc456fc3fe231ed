/*
 * Shows the strip of button hints that belongs to the current screen and plays its way in and out.
 * `OnStart` collects the authored hints, and `SetupUiPlayableAnimations` must then add the
 * animation states before any request is taken. A request reads the screen's row, lays out the
 * background and moves the matching hints from `GuideContainer` onto the strip; hints that leave
 * it go back there. `newestRequest` makes a pending change void once a newer request or a hide has
 * come.
 */
#include "ui/pages/simple_guide_controller.h"

#include <algorithm>

#include "core/game_setting.h"
#include "core/util/text.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/services/log.h"
#include "ui/texts/language_swapers.h"

DESCRIBE(SimpleGuideController) {
    c.Base<Component>();
    c.Field("GuideContainer", &SimpleGuideController::GuideContainer);
    c.Field("uIPlayable", &SimpleGuideController::uIPlayable);
    c.Field("GuideBackground", &SimpleGuideController::GuideBackground);
    c.Field("guideUiPlayaberAnimationClips", &SimpleGuideController::guideUiPlayaberAnimationClips);
    c.Field("backgroundSprites", &SimpleGuideController::backgroundSprites);
    c.Field("buttonSprites", &SimpleGuideController::buttonSprites);
}

namespace {

// "x/y/z", or one number for all four parts. A missing part keeps the default.
Vector4 ReadVector(const std::string& text, size_t count, float byDefault) {
    const auto number = [&](std::string_view part) {
        const auto value = ParseNumber<float>(part);
        // A part that is no number is logged and counts as 0, not as the default.
        if (!value) Log::Error("Guide Vecter2 Convert Error {0}:{1}", byDefault, text);
        return value.value_or(0);
    };
    const auto parts = Split(text, "/");
    // One number fills all four parts, so a colour given as "128" also gets that alpha.
    if (parts.size() == 1) return Vector4(number(text));
    Vector4 vector(byDefault);
    // Parts beyond `count` are ignored, so a fourth number in a colour has no effect.
    for (size_t i = 0; i < parts.size() && i < count; ++i) vector[static_cast<int>(i)] = number(parts[i]);
    return vector;
}

Color ReadColor(const std::string& text) {
    // "255/128/0" gives 1, 0.5 and 0, with the missing alpha at 255 / 255 = 1.
    const Vector4 color = ReadVector(text, 3, 255) / 255.0f;
    return {color.x, color.y, color.z, color.w};
}

bool Contains(std::string_view text, std::string_view part) { return text.find(part) != text.npos; }

// "none" and "null" mean no picture, "na" the first one.
std::shared_ptr<Sprite> FindSprite(const std::vector<std::shared_ptr<Sprite>>& sprites, const std::string& name) {
    const std::string lower = ToLower(name);
    if (lower == "none" || lower == "null" || sprites.empty()) return nullptr;
    if (Contains(lower, "na")) return sprites.front();
    // The keywords above ignore case, but a picture is found only by its exact name.
    const auto found =
        std::ranges::find_if(sprites, [&](const auto& sprite) { return sprite && sprite->Name == name; });
    return found == sprites.end() ? nullptr : *found;
}

// A corner of the screen: `x` and `y` serve as anchor and pivot alike, with y = 0 at the bottom.
// `notTowards` lists directions that do not fit the corner, and `byDefault` replaces them.
struct Corner {
    const char* name;
    float x, y;
    const char* notTowards[2];
    const char* byDefault;
};
constexpr Corner corners[] = {
    {"rightdown", 1, 0, {"left", "up"}, "down"},
    {"rightup", 1, 1, {"left", "down"}, "up"},
    {"leftup", 0, 1, {"right", "down"}, "left"},
    {"leftdown", 0, 0, {"right", "up"}, "left"},
};

}  // namespace

// Reads text such as "dir=leftdown&showdir=left". Keys ignore case, unknown ones are passed over,
// and fields that are not named keep their defaults.
SimpleGuideController::GuideSetting::GuideSetting(const std::string& text) {
    if (text.empty()) return;
    for (const std::string_view item : Split(text, "&")) {
        const auto sides = Split(item, "=");
        const std::string key = ToLower(sides[0]), value(sides.size() > 1 ? sides[1] : "na");
        const auto set = [&](std::string& field) {
            // A value containing "na", in capitals or not, leaves the default. So does a key
            // without "=", since its value is taken as "na".
            if (!Contains(ToLower(value), "na")) field = value;
        };
        if (key == "dir") set(Dir);
        if (key == "showdir") set(ShowDir);
        if (key == "backgroundsprite") set(BackgroundSprite);
        // Anything but "true" switches the background off.
        if (key == "usebackground") UseBackground = ToLower(value) == "true";
        if (key == "pivotoffset") PivotOffset = ReadVector(value, 2, 0);
        if (key == "keyiconcolor") KeyIconColor = ReadColor(value);
        if (key == "textcolor") TextColor = ReadColor(value);
    }
}

// ---- set-up

void SimpleGuideController::OnStart() {
    // Each hint must have its text as first child and its icon as second, and the text must carry
    // a `SimpleLanguageSwaper`.
    for (const auto& hint : GuideContainer->Children()) {
        const auto text = hint->Children().at(0)->Get<Text>();
        const auto icon = hint->Children().at(1)->Get<Image>();
        const auto sls = text->Get<SimpleLanguageSwaper>();
        // The authored key and picture are kept here because `ShowHints` overwrites both on the
        // objects and needs them to go back.
        AllUseAbleGuide.push_back({sls->Key, hint, text, sls, icon, icon->Sprite});
    }
}

void SimpleGuideController::CheckPlatform() {
    if (Instance && GameSetting::IsTouchMode()) Instance->SetSwitchedOn(false);
}

void SimpleGuideController::SetupUiPlayableAnimations(const SheetTable& table) {
    const auto clip = [this](std::string_view name) -> std::shared_ptr<Clip> {
        const auto& clips = guideUiPlayaberAnimationClips;
        const auto found = std::ranges::find_if(clips, [name](const auto& one) { return one && one->Name == name; });
        // An empty or unknown name gives a state without that clip, and nothing is logged.
        return name.empty() || found == clips.end() ? nullptr : *found;
    };
    uIPlayable->SetSwitchedOn(false);  // nothing may play while the list of its states grows
    for (const SheetRow& row : table.Rows(1)) {
        if (!row.Has(1)) continue;
        // The first state of a name wins. When the table is read again, its rows are reported here
        // and the old states stay.
        if (uIPlayable->Find(row.At(1))) {
            Log::Error("Same Key ={}", row.At(1));
            continue;
        }
        uIPlayable->states.push_back(
            {.name = row.Text(1), .animation = clip(row.At(2)), .loopAnimation = clip(row.At(3))});
    }
    uIPlayable->SetSwitchedOn(true);
    // From here on `Takes` lets requests through.
    uiPlayableInit = true;
}

// ---- requests

// A request is passed over once when somebody asked for that, and always before the table of hints is there.
bool SimpleGuideController::Takes(bool& skipOnce) { return !std::exchange(skipOnce, false) && uiPlayableInit; }

void SimpleGuideController::ShowGudieByPageOrModalChange(const std::string& name) {
    SimpleGuideController* self = Usable();
    // The wish to skip is used up before the locked names are looked at, so a request for a locked
    // name spends it too.
    if (!self || !self->Takes(self->skipShowGuideOnce) || self->LockedDic.contains(name)) return;
    const auto* data = QavGuideDataManager::Instance->GetTargetPageOrModalGuideData(name);
    // A screen without a row hides the strip, and that request can in turn be skipped by
    // `skipHideGuideOnce`.
    if (!data) return HideGuide();

    const UIPlayable::State* current = self->uIPlayable->currentState();
    self->guideSetting = GuideSetting(data->Setting);
    // May replace `ShowDir` in the settings just read, if it does not fit the corner.
    self->ApplyLayout();
    Log::Info("statName:{} || PlayName:{}", current ? current->name : "NULL", self->InState());
    isShowGuide = true;
    const int request = ++self->newestRequest;
    // A strip that is not standing in its shown state has nothing to take away first, so the new
    // hints go on at once.
    if (!current || current->name != self->InState()) {
        self->uIPlayable->Play(self->InState());
        self->ShowHints(data->Keys);
        return;
    }
    // The hints change while the strip is out of sight.
    self->uIPlayable->Play(self->OutState(), self, [self, request, keys = data->Keys] {
        // If request 5 waits for the way out and a hide raises the number to 6, 5 no longer
        // matches and the strip stays away. The keys were captured by value, so a reload of the
        // table meanwhile does not hurt them.
        if (request != self->newestRequest) return;
        self->uIPlayable->Play(self->InState());
        self->ShowHints(keys);
    });
}

void SimpleGuideController::HideGuide() {
    SimpleGuideController* self = Usable();
    if (!self || !self->Takes(self->skipHideGuideOnce)) return;
    isShowGuide = false;
    // Makes void any change that still waits for the strip to go out.
    ++self->newestRequest;
    // While the strip plays its way out the hints stay on it, so they do not vanish early. They
    // are put back here only if it is already out or never played.
    if (self->uIPlayable->currentState() && !self->uIPlayable->IsCurrent(self->OutState())) {
        self->uIPlayable->Play(self->OutState());
        return;
    }
    for (const GuideInfo& hint : self->AllUseAbleGuide) hint.Container->SetParent(self->GuideContainer.Get());
}

void SimpleGuideController::ShowGuide() {
    SimpleGuideController* self = Usable();
    if (!self || !self->Takes(self->skipShowGuideOnce)) return;
    // Works only on a strip that was sent out, and brings back the hints shown last without asking
    // the table. They may lie in `GuideContainer` by now, hence the new parent.
    if (!self->uIPlayable->IsCurrent(self->OutState()) || self->LastGuides.empty()) return;
    for (const auto& hint : self->LastGuides) hint->SetParent(&self->uIPlayable->GetObject());
    self->uIPlayable->Play(self->InState());
}

Ref<Object> SimpleGuideController::GuideObject(std::string_view key) {
    if (!Instance) return nullptr;
    // Searches by the authored key, which stays the same whatever text the hint shows at the
    // moment.
    const auto found = std::ranges::find(Instance->AllUseAbleGuide, key, &GuideInfo::key);
    return found == Instance->AllUseAbleGuide.end() ? nullptr : found->Container;
}

void SimpleGuideController::OfferHint(std::string_view key, bool offered) {
    // Only switches the object on or off. `ShowHints` does not touch that, so a hint withdrawn
    // here stays away on later screens too.
    if (const auto hint = GuideObject(key)) hint->SetActive(offered);
}

void SimpleGuideController::SkipShowGuideOnce() {
    // A flag, not a count: several calls before the next request skip just one. `ShowGuide` uses
    // it up as well.
    if (auto* self = Usable()) self->skipShowGuideOnce = true;
}
void SimpleGuideController::SkipHideGuideOnce() {
    if (auto* self = Usable()) self->skipHideGuideOnce = true;
}
void SimpleGuideController::LockTargetPageOrModal(const std::string& name) {
    // Requests for a locked name leave the strip as it is. Names form a set, so one unlock undoes
    // any number of locks.
    if (Instance) Instance->LockedDic.insert(name);
}
void SimpleGuideController::UnlockTargetPageOrModal(const std::string& name) {
    if (Instance) Instance->LockedDic.erase(name);
}

// ---- what the strip shows

void SimpleGuideController::ApplyLayout() {
    Object& background = GuideBackground->GetObject();
    const auto corner = std::ranges::find(corners, guideSetting.Dir, &Corner::name);
    // Matched in exact spelling. Any other `Dir` leaves the anchors as they were and `ShowDir`
    // unchecked.
    if (corner != std::end(corners)) {
        background.AnchorMin = background.AnchorMax = background.Pivot = {corner->x, corner->y};
        std::string& towards = guideSetting.ShowDir;
        const std::string lower = ToLower(towards);
        const bool forbidden = towards == corner->notTowards[0] || towards == corner->notTowards[1];
        // For "rightdown" a `ShowDir` of "left" is not allowed and becomes "down".
        if (forbidden || lower == "na" || lower == "null") towards = corner->byDefault;
    }
    // For a known corner the pivot has just been set afresh, so "rightdown" with an offset of
    // "0.1/0" gives 1.1 and 0.
    background.Pivot += guideSetting.PivotOffset;
    // Puts the pivot exactly on the anchor, so that only the pivot decides how far the strip lies
    // from its corner.
    background.AnchoredPosition = Vector2(0);
    GuideBackground->SetSwitchedOn(guideSetting.UseBackground);
    GuideBackground->Sprite = FindSprite(backgroundSprites, guideSetting.BackgroundSprite);
}

void SimpleGuideController::ShowHints(const std::vector<QavGuideDataManager::GuideKey>& keys) {
    // The old hints leave before new ones are attached, so a hint used by both screens takes its
    // place in the new order.
    for (const auto& hint : std::exchange(LastGuides, {})) hint->SetParent(GuideContainer.Get());
    for (const auto& [guideKey, languageKey] : keys) {
        const auto slash = guideKey.find('/');
        // Of "a/b" only "a" names the hint; without a slash the whole key does. A key that no hint
        // carries is passed over.
        const auto hint = std::ranges::find(AllUseAbleGuide, guideKey.substr(0, slash), &GuideInfo::key);
        if (hint == AllUseAbleGuide.end()) continue;
        hint->Container->SetParent(&uIPlayable->GetObject());
        // Set every time, since the screen before may have left another text on the same hint.
        // `DoUpdate` follows because the key has changed.
        hint->sls->Key = languageKey == "Na" ? hint->key : languageKey;
        hint->sls->DoUpdate();
        hint->Text->Color = guideSetting.TextColor;
        hint->Icon->Color = guideSetting.KeyIconColor;
        // Without a slash the authored picture comes back. Otherwise the part after the last slash
        // names one, and "none" leaves the icon without a picture.
        hint->Icon->Sprite = slash == guideKey.npos
                                 ? hint->defaultIconSprite
                                 : FindSprite(buttonSprites, guideKey.substr(guideKey.rfind('/') + 1));
        // Remembered for `ShowGuide`, and for the next call, which puts these back.
        LastGuides.push_back(hint->Container);
    }
}
