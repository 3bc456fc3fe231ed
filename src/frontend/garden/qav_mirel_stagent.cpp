/*
 * Turns an achievement into one row of pictures, texts and a bar, and passes the button's events
 * on to the page. Initialize has to run before those events, as it stores the page they call;
 * SettingData can then be repeated whenever the row gets another entry. The page decides which row
 * is highlighted, though without touch a row also drops its colours itself when it loses the
 * selection.
 */
#include "frontend/garden/qav_mirel_stagent.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "core/util/text.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "frontend/garden/qav_mirel_follower.h"
#include "ui/texts/phrase.h"

DESCRIBE(MirelPlatformData) {
    c.Field("CoinFontSize", &MirelPlatformData::CoinFontSize);
    c.Field("CoinXPosition", &MirelPlatformData::CoinXPosition);
    c.Field("ProgressFontSize", &MirelPlatformData::ProgressFontSize);
    c.Field("ProgressBarHeight", &MirelPlatformData::ProgressBarHeight);
}
DESCRIBE(QavMirelStagent) {
    c.Base<Component>();
    c.Field("TrophySprites", &QavMirelStagent::TrophySprites);
    c.Field("CoinSprites", &QavMirelStagent::CoinSprites);
    c.Field("UnlockedMark", &QavMirelStagent::UnlockedMark);
    c.Field("NewObject", &QavMirelStagent::NewObject);
    c.Field("TrophyImage", &QavMirelStagent::TrophyImage);
    c.Field("CoinImage", &QavMirelStagent::CoinImage);
    c.Field("Background", &QavMirelStagent::Background);
    c.Field("ProgressFill", &QavMirelStagent::ProgressFill);
    c.Field("CoinText", &QavMirelStagent::CoinText);
    c.Field("ProgressText", &QavMirelStagent::ProgressText);
    c.Field("MirelTextLabel", &QavMirelStagent::MirelTextLabel);
    c.Field("ProgressObj", &QavMirelStagent::ProgressObj);
    c.Field("CoinObj", &QavMirelStagent::CoinObj);
    c.Field("PadData", &QavMirelStagent::PadData);
    c.Field("TouchData", &QavMirelStagent::TouchData);
    c.Field("BGNormalColor", &QavMirelStagent::BGNormalColor);
    c.Field("BGHighlightColor", &QavMirelStagent::BGHighlightColor);
    c.Field("TextNormalColor", &QavMirelStagent::TextNormalColor);
    c.Field("TextHighlightColor", &QavMirelStagent::TextHighlightColor);
    c.Operation("OnClick", &QavMirelStagent::OnClick);
    c.Operation("OnSelect", &QavMirelStagent::OnSelect);
    c.Operation("OnDeSelect", &QavMirelStagent::OnDeSelect);
}

namespace {

// One size for each TrophyType value; ShowTrophy turns away any grade beyond this table, so a
// further grade needs a size here as well as a sprite.
const Vector2 TrophySizes[] = {{45, 66}, {57, 75}, {75, 81}, {118, 81}};

}  // namespace

void QavMirelStagent::Initialize(const Ref<QavMirelFollower>& page, int index) {
    mirelFollower = page;
    ObjIndex = index;
    UnPick();
    SettingPlatformData(GameSetting::IsTouchMode() ? TouchData : PadData);
}

void QavMirelStagent::SettingPlatformData(const MirelPlatformData& layout) {
    CoinText->Size = layout.CoinFontSize;
    CoinObj->AnchoredPosition.x = layout.CoinXPosition;
    ProgressText->Size = layout.ProgressFontSize;
    ProgressObj->SizeDelta.y = layout.ProgressBarHeight;
}

void QavMirelStagent::SettingData(const MirelData& entry) {
    // A copy of its own, from which the page later reads the TrophyType when the row is picked.
    Data = entry;
    const std::string words = Phrase(LanguageDataGroup::MirelFollower, Data.NameKey);
    MirelTextLabel->SetText(Replace(words, "<performance_pow>", std::to_string(Data.GoalProgress)));
    ProgressText->SetText(fmt::format("{}/{}", Data.NowProgress, Data.ProgressGoal()));
    // 3 of 12 fills 0.25. The cast keeps the fraction, and a goal of 0 is divided as 1.
    ProgressFill->FillAmount = static_cast<float>(Data.NowProgress) / std::max(Data.ProgressGoal(), 1);
    ShowTrophy();
    ShowCoins();
    NewObject->SetActive(Data.IsNew);
    UnlockedMark->SetActive(Data.IsUnLocked);
}

void QavMirelStagent::ShowTrophy() {
    const auto grade = static_cast<size_t>(Data.TrophyType);
    // An unknown grade is logged and leaves the picture and size of the entry before.
    if (grade >= std::size(TrophySizes)) return Log::Warning("invailed trophy type : {}", grade);
    TrophyImage->Sprite = TrophySprites.at(grade);
    TrophyImage->GetObject().SizeDelta = TrophySizes[grade];
}

void QavMirelStagent::ShowCoins() {
    CoinText->SetText(fmt::format("X{}", Data.CoinCount));
    const auto kind = static_cast<size_t>(Data.CoinType);
    // Here the number of sprites is the limit. The count is already written by then, only the
    // picture stays as it was.
    if (kind >= CoinSprites.size()) return Log::Warning("invailed coin type : {}", EnumName(Data.CoinType));
    CoinImage->Sprite = CoinSprites[kind];
}

void QavMirelStagent::SetColors(Color ground, Color words) {
    Background->Color = ground;
    MirelTextLabel->Color = CoinText->Color = ProgressText->Color = words;
}

void QavMirelStagent::OnClick() { mirelFollower->PickMirel(this); }

void QavMirelStagent::OnSelect() {
    AudioSystem::DefaultCursorSelectSe();
    // Without touch the row is picked as the cursor reaches it; with touch it waits for OnClick.
    if (!GameSetting::IsTouchMode()) mirelFollower->PickMirel(this);
}

void QavMirelStagent::OnDeSelect() {
    // With touch the picked row stays highlighted when the selection goes elsewhere; PickMirel
    // clears it when another is picked.
    if (!GameSetting::IsTouchMode()) UnPick();
}
