// What the title page asks the story library for, and where it leads.
#include "frontend/title_page.h"

#include "engine/services/preferences.h"
#include "game/game_manager.h"
#include "tests/ui/ui_fixture.h"

namespace {

class TitlePageTest : public UiFixture {
protected:
    // Has to be the same key that the page stores the jump under, or the checks below would read
    // an empty preference.
    static constexpr const char* lastAddress = "InitializeTitleSelector.LastTimeUrl";
};

TEST_F(TitlePageTest, JumpsOnlyToWhatIsAScene) {
    Object::Create("GameManager")->Add<GameManager>();
    AddTemplate<TitlePage>();
    // Gives the page somewhere to lead to: the last address in the history is expected to be this
    // one.
    AddTemplate<EmptyPage>(nullptr, "QavTitle");
    const struct {
        const char* address;
        // A scene needs two or three numbers. Four parts or a word make no jump, yet the scene is
        // still handed on to the next page, with its colons escaped.
        int chapter;         // -1: no jump
        // The third number is stored as 0 whatever the address says: 1:201:7 becomes 1:201:0.
        const char* stored;  // the jump, for the developers' screen
        int mode;
        const char* next;
    } cases[] = {
        {"TitlePage?omake=success", -1, "", 3, "skh:///QavTitle"},
        {"TitlePage?omake=RPG", -1, "", 4, "skh:///QavTitle"},
        {"TitlePage?omake=other", -1, "", 0, "skh:///QavTitle"},
        {"TitlePage?scene=3:5", 3, "vyx///TitlePage?scene=3:5:0", 0, "skh:///QavTitle?scene=3%3A5"},
        {"TitlePage?scene=1:201:7&StopPreparation=true", 1, "vyx///TitlePage?scene=1:201:0?StopPreparation=true", 0,
         "skh:///QavTitle?scene=1%3A201%3A7"},
        {"TitlePage?scene=1:2:3:4", -1, "", 0, "skh:///QavTitle?scene=1%3A2%3A3%3A4"},
        {"TitlePage?scene=one:5", -1, "", 0, "skh:///QavTitle?scene=one%3A5"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.address);
        // What an earlier case left behind would pass for the result of a case that makes no jump.
        Preferences::Delete(lastAddress);
        GameSetting::BootUrlProgress = 0;
        // A jump sets chapter + 10, so chapter 3 gives 13. The 9 is what -1 + 10 comes to, which
        // lets one check cover the untouched value too.
        GameManager::Instance->SelectNo = 9;
        Browser::GoTo(c.address);
        Pass(4);
        EXPECT_EQ(GameManager::Instance->SelectNo, c.chapter + 10);
        EXPECT_EQ(Preferences::Text(lastAddress), c.stored);
        EXPECT_EQ(GameSetting::BootUrlProgress, c.mode);
        EXPECT_EQ(Browser::Instance->GetHistory().back()->Uri.ToString(), c.next);
    }
}

}  // namespace
