// Whatever a table holds, its manager takes it or says where it is wrong, and then reads the sound one.
#include <gtest/gtest.h>

#include "content/sheets/data_manager.h"
#include "content/sheets/game_main_parameter.h"
#include "engine/objects/world.h"
#include "engine/services/log.h"
#include "tests/damage.h"
#include "ui/pages/qav_curtain_data_manager.h"
#include "ui/pages/qav_guide_data_manager.h"
#include "ui/texts/common_text_manager.h"
#include "ui/texts/credit_common_text_manager.h"
#include "ui/texts/help_common_text_manager.h"

namespace {

// Damages one table at a time and hands it to the manager together with the sound others. The
// manager is used throughout, so remains of a failed attempt would show in a later one.
template <class Manager>
void SurvivesDamage(const std::vector<SheetTable>& sound) {
    SCOPED_TRACE(TypeName<Manager>());
    // Made inactive, so that SkipDownload is set before the manager wakes.
    Manager& manager = *Object::Create("Sheet", nullptr, false)->Add<Manager>();
    manager.SkipDownload = true;
    manager.GetObject().SetActive(true);
    int refused = 0;
    for (size_t i = 0; i < sound.size(); ++i) {
        WithDamagedCopies(sound[i].text, 1000, [&](const std::string& text) {
            auto tables = sound;
            tables[i].text = text;
            try {
                manager.DataProcess(tables);
            } catch (const SheetError& error) {
                // The message has to name the damaged table and not one of its neighbours.
                // Exceptions other than SheetError are not caught and fail the test.
                EXPECT_TRUE(std::string_view(error.what()).starts_with(sound[i].file + ", line ")) << error.what();
                ++refused;
            }
            ASSERT_NO_THROW(manager.DataProcess(sound));
        });
    }
    // Without this the test would also pass if the managers took whatever they got.
    EXPECT_GT(refused, 0) << "no damage was ever found";
}

}  // namespace

TEST(Sheets, SurviveDamage) {
    // Silences the log, as thousands of damaged tables may have much to say; the former sink
    // returns at the end.
    const auto sink = Log::SetSink([](Log::Level, std::string_view) {});
    // The rows use different types, so that damage reaches the parsers of numbers, lists, vectors
    // and truth values.
    SurvivesDamage<DataManager>(
        {{"GameParameter", "Data/x_0.dat",
          "Key,Type,Value\nGameTotalTurn,Integer,50\nCameraZoomStep,FloatArray,5/14/23\nNormalCameraPosition,Vector3,1/"
          "2/3\nAllowCreatePlayerFootPrint,Bool,True\nInclinationSkill_Variety,String,x=1/2"}});
    SurvivesDamage<CommonTextManager>(
        {{"names", "Data/texts_0.dat", "Runa,ルナ,Runa,露娜\nOsk,\"オ,ス\",\"a \"\"b\"\"\\n\",x\\\\"}});
    SurvivesDamage<CreditCommonTextManager>(
        {{"cast", "Data/credits_0.dat", "name,…\na,役,,,Bell,Tavenrok,,钟,,,Phone,,\nb,,\"ルナ\",,,Runa,,,,,,,"}});
    SurvivesDamage<HelpCommonTextManager>(
        {{"training", "Data/helptexts_0.dat", "key,…\nikusei_help01,灯,A lamp<comma>lit\\n,灯\nikusei_help02,,,"}});
    SurvivesDamage<QavGuideDataManager>(
        {{"animation", "Data/guides_0.dat", "-,state,entry,loop\n,fl_in,guide_comes_in,"},
         {"screens", "Data/guides_1.dat", "\n\n,QavMenu,dir=left,base_cross,Na,base_up_button,hint\n,QavOption,,"}});
    SurvivesDamage<QavCurtainDataManager>(
        {{"curtains", "Data/curtains_0.dat", "-,screen,picture,scale\n,QavOption,scenes/curtain,1.5\n,QavMenu,,"}});
    World::Clear();
    // These texts and the parameters below are static and would outlive the world, so they are
    // reset for the tests that follow.
    CommonTextManager::ClearAllData();
    GameMainParameter::Instance = {};
    Log::SetSink(sink);
}
