/*
 * Offers the choices for a start and hands them to the game's settings. OnStart loads the stored
 * choices into the toggles and, in some builds, overrides them. The start button saves and then
 * unlocks; OnFrame unlocks without saving once the timeout has passed, if autostart is stored.
 * InitializeScene waits for Locked to become false, so both ways end in Unlock. Save must come
 * before Unlock, which reads the pad and region choices from the preferences and not from the
 * toggles.
 */
#include "boot/initialize_title_selector.h"

#include "boot/initialize_scene.h"
#include "boot/initialize_server_selector.h"
#include "content/cache/resource_cache.h"
#include "core/game_setting.h"
#include "core/util/util.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/screen.h"
#include "engine/draw/text.h"
#include "engine/input/input.h"
#include "engine/objects/time.h"
#include "engine/services/paths.h"
#include "engine/services/preferences.h"
#include "engine/ui/toggle_group.h"
#include "input/hid.h"
#include "input/simple_game_pad_catcher.h"

DESCRIBE(InitializeTitleSelector) {
    c.Base<Component>();
    c.Static("Timeout", &InitializeTitleSelector::Timeout);
    c.Field("AutostartToggle", &InitializeTitleSelector::AutostartToggle);
    c.Field("UsePadToggle", &InitializeTitleSelector::UsePadToggle);
    c.Field("UseDLLToggle", &InitializeTitleSelector::UseDLLToggle);
    c.Field("UseServerDataToggle", &InitializeTitleSelector::UseServerDataToggle);
    c.Field("UseOfflineDataToggle", &InitializeTitleSelector::UseOfflineDataToggle);
    c.Field("AllowGoogleDataCatchToggle", &InitializeTitleSelector::AllowGoogleDataCatchToggle);
    c.Field("ForceUpdateGoogleDataToggle", &InitializeTitleSelector::ForceUpdateGoogleDataToggle);
    c.Field("UpdateEditedGoogleDataOnlyToggle", &InitializeTitleSelector::UpdateEditedGoogleDataOnlyToggle);
    c.Field("RegionToggleGroup", &InitializeTitleSelector::RegionToggleGroup);
    c.Field("PlatformToggleGroup", &InitializeTitleSelector::PlatformToggleGroup);
    c.Field("ResolutionToggleGroup", &InitializeTitleSelector::ResolutionToggleGroup);
    c.Field("StartButton", &InitializeTitleSelector::StartButton);
    c.Field("ServerSelector", &InitializeTitleSelector::ServerSelector);
    c.Field("CommitMessage", &InitializeTitleSelector::CommitMessage);
    c.Field("ApplicationId", &InitializeTitleSelector::ApplicationId);
    c.Field("canvasGroup", &InitializeTitleSelector::canvasGroup);
    c.Field("SGPC", &InitializeTitleSelector::SGPC);
    c.Operation("OnStartButtonClick", &InitializeTitleSelector::OnStartButtonClick);
    c.Operation("OnSelectServerButtonClick", &InitializeTitleSelector::OnSelectServerButtonClick);
}

namespace {

constexpr auto autostart = "InitializeTitleSelector.Autostart", usePad = "InitializeTitleSelector.UsePad",
               region = "InitializeTitleSelector.Region", platform = "InitializeTitleSelector.Platform",
               resolution = "InitializeTitleSelector.Resolution";
// The ID of a toggle in the platform group is the index here, so the order must fit the IDs in the
// scene.
constexpr RunPlatform platforms[] = {RunPlatform::WindowsPlayer, RunPlatform::Android};
constexpr int none = -1;

using Selector = InitializeTitleSelector;
// Load and Save both walk this table, so a switch listed here is read and stored without further
// code. The last value is the state before anything is stored; only UseOfflineDataToggle begins
// switched on.
constexpr struct {
    Ref<Toggle> Selector::*toggle;
    const char* key;
    bool byDefault = false;
} switches[] = {
    {&Selector::AutostartToggle, autostart},
    {&Selector::UsePadToggle, usePad},
    {&Selector::UseDLLToggle, "InitializeTitleSelector.UseDLL"},
    {&Selector::UseServerDataToggle, "InitializeTitleSelector.UseServerData"},
    {&Selector::UseOfflineDataToggle, "InitializeTitleSelector.UseOfflineDataToggle", true},
    {&Selector::AllowGoogleDataCatchToggle, "InitializeTitleSelector.AllowGoogleDataCatchToggle"},
    {&Selector::ForceUpdateGoogleDataToggle, "InitializeTitleSelector.ForceUpdateGoogleDataToggle"},
    {&Selector::UpdateEditedGoogleDataOnlyToggle, "InitializeTitleSelector.UpdateEditedGoogleDataOnlyToggle"},
};

void Choose(const ToggleGroup& group, const char* key) {
    for (const auto& toggle : group.Toggles()) {
        // A stored number that fits no toggle switches none on, and the group stays as it was.
        if (Util::GetId(toggle->GetObject()) == Preferences::Integer(key)) toggle->SetOn(true);
    }
}

int Chosen(const ToggleGroup& group) {
    const auto toggle = group.ActiveToggle();
    return toggle ? Util::GetId(toggle->GetObject()) : none;
}

}  // namespace

bool InitializeTitleSelector::GetBoolSavePref(const std::string& key, bool byDefault) {
    // Reading a missing key also stores its default. A default changed later in the table
    // therefore does not reach players who already have the key.
    if (!Preferences::Has(key)) SetBoolSavePref(key, byDefault);
    return Preferences::Integer(key) != 0;
}

void InitializeTitleSelector::SetBoolSavePref(const std::string& key, bool value) {
    Preferences::SetInteger(key, value);
}

void InitializeTitleSelector::SetLastTimeUrl(const std::string& url) {
    Preferences::SetText("InitializeTitleSelector.LastTimeUrl", url);
}

void InitializeTitleSelector::OnStart() {
    if (!InitializeScene::TitleSelectorEnabled) return;
    GetObject().SetLocalPosition({0, 0, 0});
    Load();
    // Must follow Load, which would otherwise put the stored choices back over the fixed ones.
    if (GameSetting::RomType == 1 || GameSetting::RomType == 2) FixChoices();
    if (GameSetting::RomType == 2) {
        canvasGroup->Alpha = 0;
        canvasGroup->Interactable = canvasGroup->BlocksRaycasts = false;
        // Starts as if the button had been pressed, and skips the labels and the button selection
        // below, which nobody would see.
        return OnStartButtonClick();
    }

    // Only shown in the label beside the commit; nothing else depends on it.
    const bool hasData = std::filesystem::exists(Paths::Persistent() / "data/WIN/game_resident/game_resident.xqc");
    CommitMessage->SetText(fmt::format("{}({})", GameSetting::CommitId, hasData ? "True" : "False"));
    ApplicationId->SetText(fmt::format("App ID:{0}\nRegeon: {1}", "skarnholt", EnumName(GameSetting::Region)));
    SGPC->BindDefaultButtonAndAutoSelect(StartButton, 0.5f);
    Hid::Enabled = true;
}

void InitializeTitleSelector::Load() const {
    for (const auto& [toggle, key, byDefault] : switches) (this->*toggle)->SetOn(GetBoolSavePref(key, byDefault));
    Choose(*RegionToggleGroup, region);
    Choose(*PlatformToggleGroup, platform);
    Choose(*ResolutionToggleGroup, resolution);
}

// Builds for others than the developers decide these themselves.
void InitializeTitleSelector::FixChoices() const {
    for (const auto& toggle : {UseDLLToggle, UseServerDataToggle, UseOfflineDataToggle}) toggle->SetOn(true);
    for (const auto& toggle : {AllowGoogleDataCatchToggle, ForceUpdateGoogleDataToggle}) toggle->SetOn(false);
    // Type 2 ends here, since its whole panel is transparent already. Type 1 keeps the last
    // toggle's stored state and goes on to hide five of them; hidden toggles still hold their
    // values, and Save stores them, too.
    if (GameSetting::RomType == 2) return UpdateEditedGoogleDataOnlyToggle->SetOn(false);
    for (const auto& toggle : {UseServerDataToggle, UseOfflineDataToggle, AllowGoogleDataCatchToggle,
                               ForceUpdateGoogleDataToggle, UpdateEditedGoogleDataOnlyToggle}) {
        toggle->GetObject().SetActive(false);
    }
}

void InitializeTitleSelector::OnFrame() {
    // One press of the mouse stops the autostart, as nothing here sets this back.
    if (Input::MouseHeld()) touched = true;
    const bool begins = Locked && !touched && Time::Now() >= Timeout;
    // Asks for the stored choice, not the toggle, so autostart switched on now takes effect only
    // after it was saved, at the next start.
    if (begins && InitializeScene::TitleSelectorEnabled && GetBoolSavePref(autostart, false)) Unlock();
}

void InitializeTitleSelector::OnSelectServerButtonClick() { ServerSelector->Init(); }

void InitializeTitleSelector::OnStartButtonClick() {
    Hid::Enabled = false;
    Save();
    Unlock();
}

void InitializeTitleSelector::Save() const {
    for (const auto& [toggle, key, byDefault] : switches) SetBoolSavePref(key, (this->*toggle)->IsOn());
    // No choice is -1, which becomes 0 here and for the resolution. The platform below keeps -1,
    // since there it means that none is imitated.
    Preferences::SetInteger(region, std::max(0, Chosen(*RegionToggleGroup)));
    Preferences::SetInteger(platform, Chosen(*PlatformToggleGroup));
    Preferences::SetInteger(resolution, std::max(0, Chosen(*ResolutionToggleGroup)));

    // As an unsigned number -1 becomes the largest value, so the one comparison below refuses both
    // no choice and an ID past the table: 1 gives Android, while 2 or -1 leaves the platform
    // alone.
    const auto emulated = static_cast<size_t>(Chosen(*PlatformToggleGroup));
    GameSetting::UseDebugPlatform = emulated < std::size(platforms);
    if (GameSetting::UseDebugPlatform) {
        GameSetting::CurrentPlatformCache = GameSetting::DebugPlatform = platforms[emulated];
    }
    const int size = Chosen(*ResolutionToggleGroup);
    // Other values, no choice among them, leave the window as it is.
    if (size == 1) Screen::SetWindowSize(1680, 720);
    if (size == 2) Screen::SetWindowSize(1080, 720);
}

void InitializeTitleSelector::Unlock() {
    Locked = false;
    GetObject().SetActive(false);
    // With the selector disabled OnStart has not loaded the toggles, so they are not read and the
    // settings keep their values.
    if (!InitializeScene::TitleSelectorEnabled) return;
    const bool pad = GetBoolSavePref(usePad, false);
    // Pad and touch exclude each other: with the pad chosen, touch is off and the pad's display is
    // not hidden.
    GameSetting::HidePadUi = GameSetting::TouchEnabled = !pad;
    GameSetting::KvNativeEnabled = UseDLLToggle->IsOn();
    GameSetting::Region = static_cast<Master::Region>(Preferences::Integer(region));
    // FixChoices hides this toggle in type 1 builds, and then both settings stay as they were. The
    // toggle's own state is asked, because the panel has just been switched off.
    if (UseServerDataToggle->GetObject().ActiveSelf()) {
        ResourceCache::EnableLoadDirect = GameSetting::UseNativeDataFromLocal = !UseServerDataToggle->IsOn();
    }
}
