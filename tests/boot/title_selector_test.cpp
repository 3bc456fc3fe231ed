// The developers' screen before the start.
#include "boot/initialize_title_selector.h"

#include "boot/dependency_resolver.h"
#include "boot/initialize_scene.h"
#include "boot/initialize_server_selector.h"
#include "content/cache/pool_behaviour.h"
#include "core/game_setting.h"
#include "engine/draw/screen.h"
#include "engine/draw/text.h"
#include "engine/services/jobs.h"
#include "engine/services/preferences.h"
#include "engine/ui/toggle_group.h"
#include "tests/http_server.h"
#include "tests/temp_folder.h"
#include "tests/ui/ui_fixture.h"

// Tests make a screen with Open, click its toggles and the start button, then look at the global
// settings. Choices are kept in the preferences, so a second Open within one test shows what the
// first screen saved.
class TitleSelectorTest : public UiFixture {
protected:
    TitleSelectorTest() {
        InitializeScene::TitleSelectorEnabled = true;
        World::Frame();
        // The deadline is a point on the clock, not a duration, so it has to be set again whenever
        // a test needs another second of waiting.
        InitializeTitleSelector::Timeout = static_cast<float>(Time::Now()) + 1;
    }

    // Builds by hand the objects that the screen refers to. They are all in place before the two
    // frames run, so the screen finds them when it first updates.
    Ref<InitializeTitleSelector> Open() {
        auto& screen = Make<InitializeTitleSelector>("Selector", *ui);
        Object& object = screen.GetObject();
        for (auto* toggle :
             {&screen.AutostartToggle, &screen.UsePadToggle, &screen.UseDLLToggle, &screen.UseServerDataToggle,
              &screen.UseOfflineDataToggle, &screen.AllowGoogleDataCatchToggle, &screen.ForceUpdateGoogleDataToggle,
              &screen.UpdateEditedGoogleDataOnlyToggle})
            *toggle = &Make<Toggle>("Toggle", object);
        // A group may have no toggle on, so the test alone decides whether there is a choice.
        for (auto* group : {&screen.RegionToggleGroup, &screen.PlatformToggleGroup, &screen.ResolutionToggleGroup}) {
            *group = &Make<ToggleGroup>("Group", object);
            (*group)->AllowSwitchOff = true;
            // Toggles are made in the order of their numbers, so the child at index 3 is
            // "Choice:3". Choose relies on that.
            for (const char* name : {"Choice:0", "Choice:1", "Choice:2", "Choice:3"})
                Make<Toggle>(name, (*group)->GetObject()).Group = *group;
        }
        screen.StartButton = &Make<Button>("Start", object);
        screen.CommitMessage = &Make<Text>("Commit", object);
        screen.ApplicationId = &Make<Text>("Id", object);
        screen.canvasGroup = object.Add<CanvasGroup>();
        screen.SGPC = object.Add<SimpleGamePadCatcher>();
        Frames(2);
        return &screen;
    }
    // The id is an index into the group's children and must be below 4, as Open makes four of
    // them.
    static void Choose(const Ref<ToggleGroup>& group, int id) {
        group->GetObject().Children()[static_cast<size_t>(id)]->Get<Toggle>()->SetOn(true);
    }
};

// Lists the releases that a server offers.
TEST_F(TitleSelectorTest, ChoosesAReleaseOfTheContent) {
    const TempFolder folder;
    HttpServer server(folder.path);
    // One row ends in a carriage return and line feed, the other in a line feed alone, with an
    // empty line between. Only the two rows may show up in the list.
    ReplaceFile(folder / "hosts", "Friday,fri\r\n\nNew boards,boards\n");
    InitializeServerSelector::HostList = server.Url() + "hosts";
    GameSetting::CfsTag.clear();

    auto& list = Make<InitializeServerSelector>("Servers", *ui);
    Object& row = Make<Image>("Row", list.GetObject()).GetObject();
    Make<Text>("Text", row);
    list.ItemPool = row.Add<PoolBehaviour>();
    Frames(1);
    EXPECT_FALSE(list.GetObject().IsActive());
    list.Init();
    EXPECT_TRUE(ScreenLocker::Instance->IsLocked()) << "until the list has come";
    Frames(3);
    EXPECT_FALSE(ScreenLocker::Instance->IsLocked());
    // Gives the text of the active rows, with "!" after the one painted red, which marks the
    // chosen release. Inactive children are passed over, as the pool's row objects sit under the
    // same parent.
    const auto rows = [&] {
        Lines shown;
        for (const auto& item : list.GetObject().Children()) {
            if (!item->ActiveSelf()) continue;
            const bool isChosen = item->Get<Image>()->Color == Color{1, 0, 0, 1};
            shown.push_back(item->GetInChildren<Text>(true)->Content + (isChosen ? "!" : ""));
        }
        return shown;
    };
    EXPECT_EQ(rows(), (Lines{"(デフォルト)!", "Friday", "New boards"}));
    // The last child is the row of "New boards". The click moves the mark there and saves a tag
    // that ends in the second cell of its row, "boards".
    list.OnItemClick(list.GetObject().Children().back());
    EXPECT_EQ(rows(), (Lines{"(デフォルト)", "Friday", "New boards!"}));
    EXPECT_EQ(Preferences::Text("CfsTag.2"), "vyx3-boards");
}

TEST_F(TitleSelectorTest, AppliesAndRemembersTheChoices) {
    const auto first = Open();
    EXPECT_TRUE(first->Locked);
    first->UsePadToggle->SetOn(true);
    first->UseDLLToggle->SetOn(true);
    first->UseServerDataToggle->SetOn(true);
    // Choice 3 of the regions has to come out as Global and choice 1 of the platforms as Android,
    // which ties the order of the toggles to the values of the settings.
    Choose(first->RegionToggleGroup, 3);
    Choose(first->PlatformToggleGroup, 1);
    first->OnStartButtonClick();
    EXPECT_FALSE(first->Locked);
    EXPECT_FALSE(first->GetObject().IsActive());
    // Two settings are the opposite of their toggles: the pad turns touch off, and server data
    // turns direct loading off.
    EXPECT_FALSE(GameSetting::TouchEnabled);
    EXPECT_TRUE(GameSetting::KvNativeEnabled);
    EXPECT_FALSE(ResourceCache::EnableLoadDirect);
    EXPECT_EQ(GameSetting::Region, Master::Region::Global);
    EXPECT_TRUE(GameSetting::UseDebugPlatform);
    EXPECT_EQ(GameSetting::DebugPlatform, RunPlatform::Android);

    const auto second = Open();
    EXPECT_TRUE(second->UseDLLToggle->IsOn());
    EXPECT_EQ(second->RegionToggleGroup->ActiveToggle()->GetObject().Name, "Choice:3");
    // The first screen left direct loading off. Starting again without server data must turn it
    // back on, so the setting is written both ways and not just when the toggle is on.
    second->UseServerDataToggle->SetOn(false);
    second->OnStartButtonClick();
    EXPECT_TRUE(ResourceCache::EnableLoadDirect);
}

TEST_F(TitleSelectorTest, OnlyDevelopersChooseWhereSheetsComeFrom) {
    const auto first = Open();
    EXPECT_TRUE(first->UseOfflineDataToggle->IsOn());
    // Both saved choices now differ from what RomType 1 shows, so the loop below can tell a
    // restored choice from a forced one.
    first->UseOfflineDataToggle->SetOn(false);
    first->ForceUpdateGoogleDataToggle->SetOn(true);
    first->OnStartButtonClick();

    // With 0 the saved choices return: offline data off, forced update on. With 1 they are
    // overruled, offline data on and forced update off, and the toggle for the update is hidden.
    for (const int romType : {0, 1}) {
        SCOPED_TRACE(romType);
        GameSetting::RomType = romType;
        const auto next = Open();
        EXPECT_EQ(next->UseOfflineDataToggle->IsOn(), romType == 1);
        EXPECT_EQ(next->ForceUpdateGoogleDataToggle->IsOn(), romType == 0);
        EXPECT_EQ(next->ForceUpdateGoogleDataToggle->GetObject().ActiveSelf(), romType == 0);
    }
}

TEST_F(TitleSelectorTest, StartsByItselfUnlessTouched) {
    // The preference has to be there before Open, as the screen reads it while it starts.
    InitializeTitleSelector::SetBoolSavePref("InitializeTitleSelector.Autostart", true);
    const auto left = Open();
    // Half a second is within the deadline of one second; the next 0.6 make 1.1, which is past it.
    Pass(0.5f);
    EXPECT_TRUE(left->Locked);
    Pass(0.6f);
    EXPECT_FALSE(left->Locked);

    InitializeTitleSelector::Timeout = static_cast<float>(Time::Now()) + 1;
    const auto touched = Open();
    // A press that lasts a single frame is enough. The two seconds after it go well beyond the
    // deadline, and the screen still waits.
    Input::InjectMouseButton(0, true);
    Frames(1);
    Input::InjectMouseButton(0, false);
    Pass(2);
    EXPECT_TRUE(touched->Locked);

    GameSetting::RomType = 2;
    // No button is clicked here: the two frames within Open are enough to unlock the screen.
    EXPECT_FALSE(Open()->Locked);
}

TEST(FixedTags, KeepABuildToItsContent) {
    // The first list has two rows for "bb" and the earlier one counts. Its tag comes without the
    // carriage return. An empty list gives an empty tag.
    const std::pair<const char*, const char*> cases[] = {
        {"aa first\r\nbb second\r\nbb third\n", "second"}, {"bb second\n\ncc third", ""}, {"", ""}};
    for (const auto& [list, tag] : cases) EXPECT_EQ(DependencyResolver::FixedTag(list, "bb"), tag) << list;
}

TEST(LaunchAddress, CanBeSeenOftenAndTakenOnce) {
    UrlSchemeReceiver::SetUrlScheme("QavMenu");
    EXPECT_EQ(UrlSchemeReceiver::PeekUrlScheme(), "QavMenu");
    EXPECT_TRUE(UrlSchemeReceiver::HasUrlScheme());
    EXPECT_EQ(UrlSchemeReceiver::GetUrlScheme(), "QavMenu");
    EXPECT_FALSE(UrlSchemeReceiver::HasUrlScheme());
}

TEST(CommandLineParser, OnlyAGameInTheGridGetsASmallWindow) {
    // The size is noted first and set again at the end, because the screen is shared with the
    // tests that follow.
    const int width = Screen::Width(), height = Screen::Height();
    CommandLineParser::Process();
    EXPECT_EQ(Screen::Size(), Vector2(width, height));
    CommandLineParser::WindowPos = 4;
    CommandLineParser::Process();
    EXPECT_EQ(Screen::Size(), Vector2(540, 360));
    Screen::SetWindowSize(width, height);
}
