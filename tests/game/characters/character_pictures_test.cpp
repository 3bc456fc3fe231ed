// The sample's people and enemies, each asked for as the screens do it.
#include "game/characters/screens/character_pictures.h"

#include "content/cache/resource_cache.h"
#include "content/fs/pack_file_system.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/objects/time.h"
#include "engine/services/jobs.h"
#include "engine/services/paths.h"
#include "game/battle/tables/enemy_data_manager.h"
#include "game/characters/skills/skill_data_manager.h"
#include "game/characters/stats/character_data_manager.h"
#include "tests/game/tables.h"

using namespace CharacterPictures;

// Pictures are loaded from the sample pack through statics of the file system and the resource
// cache, so the destructor has to reset them for the tests that follow.
class SamplePictures : public TablesTest {
protected:
    // The members below are initialised before this body runs, which is why the portrait can be
    // given its CanvasGroup here.
    SamplePictures() {
        RogueFileSystem::Init({std::make_shared<PackFileSystem>((Paths::Shipped() / "packs/content.vp").string())});
        Time::UseVirtualClock(0.1);
        Object::Create("Cache")->Add<ResourceCache>();
        // The cache asks for a file by name and is told where its bytes lie inside the pack: the
        // pack's path, the offset and the size. A name that is not in the pack throws in value().
        ResourceCache::LocalPathFromFile = [](const std::string& file) -> ResourceCache::FileInfo {
            const auto info = RogueFileSystem::Instance->GetFileInfo("Android/" + file).value();
            return {info.PackFilePath, static_cast<size_t>(info.Position), static_cast<size_t>(info.Size)};
        };
        portrait->GetObject().Add<CanvasGroup>();
    }
    ~SamplePictures() override {
        // The cache lets go of its contents first, while the lookup and the file system are still
        // there.
        ResourceCache::ReleaseAllForce();
        ResourceCache::LocalPathFromFile = nullptr;
        RogueFileSystem::Instance = nullptr;
        Time::UseVirtualClock(0);
    }

    // A portrait is not there as soon as it is asked for; these frames let it load and become
    // visible.
    static void Wait() {
        for (int frame = 0; frame < 8; ++frame) World::Frame();
    }

    const CharacterDataManager& people = ReadSample<CharacterDataManager>("characters");
    const Ref<Image> portrait = Object::Create("Portrait")->Add<Image>();
};

TEST_F(SamplePictures, ExistForTheFirstAndLastOfEachTown) {
    for (const int id : {1, 18, 19, 20, 34, 35, 49, 50, 62}) {
        SCOPED_TRACE(id);
        const CharacterList& person = people.GetCharacterById(id);
        const std::string& sprite = person.SpriteId;
        EXPECT_TRUE(GetDotFaceTextureById(sprite) && StandingPawn(sprite) && AwakeningCutIn(sprite));
        // People can also stand on the enemies' side, where the picture is found by number and the
        // isNPC flag.
        EXPECT_TRUE(OfEnemy({.spriteId = id, .isNPC = true}));
        EXPECT_TRUE(CardArt(CardSpriteType::w, sprite, "9") && FrameThumbnail(sprite, "0") && LargeSCard(sprite));
        for (const auto rarity : AllRarities) {
            // The cast relies on both enums giving the rarities the same numbers.
            EXPECT_TRUE(GetCharacterByRareAndId(rarity, sprite) &&
                        CardArt(static_cast<CardSpriteType>(rarity), sprite));
        }
        ShowPortrait(*portrait, person, AllRarities[2]);
        Wait();
        // The name is read through this pointer next, so a missing picture has to end the test.
        ASSERT_TRUE(portrait->Sprite);
        // The id is filled up to three digits, so person 1 has "bustup_001_500".
        EXPECT_EQ(portrait->Sprite->Name, "bustup_" + ThreeDigits(id) + "_500");
        ForgetCards();
    }
    // An id without a picture gives an empty result, and even this must leave the list of
    // complaints empty.
    EXPECT_FALSE(GetDotFaceTextureById("999"));
    EXPECT_TRUE(complaints.empty());
}

TEST_F(SamplePictures, ExistForEveryEnemyLikeItsSkills) {
    ReadSample<SkillDataManager>("skills");
    const auto& table = ReadSample<EnemyDataManager>("enemies");
    // The ordinary enemies and those of the Ikusei lists are kept apart, so both are gone through.
    for (const auto& enemies : {table.GetEnemyDictionary(), table.GetIkuseiEnemyLists()}) {
        // The id is added to the message, as otherwise a failure in the loop would not tell which
        // enemy it was.
        for (const auto* enemy : enemies) EXPECT_TRUE(OfEnemy(enemy->GetBattleUiData(false))) << enemy->m_ID;
    }
}

TEST_F(SamplePictures, ShowTheLastPortraitThatWasAskedFor) {
    const auto group = portrait->GetObject().Get<CanvasGroup>();
    ShowPortrait(*portrait, people.GetCharacterById(1), AllRarities[0], resizeType::UseNativeSize);
    // The portrait is hidden at once and shown again when its picture has come, so nothing
    // outdated is seen meanwhile.
    EXPECT_EQ(group->Alpha, 0);
    // Asked for before any frame has run, so both requests are under way together. Whichever
    // picture arrives last, the size must be that of the second.
    ShowPortrait(*portrait, people.GetCharacterById(2), AllRarities[3], resizeType::UseNativeSize);
    Wait();
    EXPECT_EQ(portrait->GetObject().SizeDelta, Vector2(720, 960)) << "the slower one came too late";
    EXPECT_EQ(group->Alpha, 1);
}

TEST_F(SamplePictures, MayHaveSizesOfTheirOwn) {
    const Type& type = *Type::Find("BustupSizes");
    const auto sizes = Object::Create("Sizes")->Add(type);
    const std::map<std::string, Vector2> table = {{"002", {300, 400}}};
    // The field is set through its type description, by name, and takes the address of a map of
    // exactly the field's type.
    type.FindField("bustUpSize")->Assign(sizes.Get(), &table);
    // Person 1 has no entry in the table and ends with a size of zero; person 2 is found under
    // "002".
    for (const auto& [id, size] : {std::pair(1, Vector2(0)), {2, {300, 400}}}) {
        ShowPortrait(*portrait, people.GetCharacterById(id), AllRarities[0], resizeType::UseData);
        Wait();
        EXPECT_EQ(portrait->GetObject().SizeDelta, size);
    }
}
