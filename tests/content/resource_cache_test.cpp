// How bundles are shared, kept and released.
#include "content/cache/resource_cache.h"

#include <gtest/gtest.h>

#include "engine/draw/canvas_group.h"
#include "engine/objects/template.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/jobs.h"
#include "engine/services/local_file.h"
#include "tests/temp_folder.h"

// The smallest asset that can show whether a typed load found the right object and read its data.
class Word : public Asset {
public:
    std::string Text;
};
// "Text" is also the key that Write puts into the bundle, so the two must stay the same.
DESCRIBE(Word) {
    c.Base<Asset>();
    c.Field("Text", &Word::Text);
}

// The cache keeps its state in statics. Each test therefore starts with a new cache component and
// a folder of small bundles, and the destructor has to empty the cache and put back the hook and
// the clock for the next test.
class ResourceCacheTest : public testing::Test {
protected:
    ResourceCacheTest() {
        // A virtual clock lets Pass cover many seconds of idle time without waiting for them.
        Time::UseVirtualClock(0.5);
        Object::Create("Cache")->Add<ResourceCache>();
        ResourceCache::Init();
        ResourceCache::LocalPathFromFile = [this](const std::string& file) -> ResourceCache::FileInfo {
            // Notes each file that is asked for up to its first dot, so "one.ab" adds "one " and a
            // test can see how often a bundle was read. The error for a missing file comes back
            // through OnLoaded of its entry.
            loads += file.substr(0, file.find('.')) + " ";
            if (!std::filesystem::exists(folder / file)) throw std::runtime_error("file " + file + " not found");
            return {folder / file};
        };
        // The last two names matter, since the release calls treat bustup_01 and bgm_01
        // differently from the plain ones.
        for (const char* name : {"one", "two", "needy", "needed", "bustup_01", "bgm_01"}) Write(name);
    }
    ~ResourceCacheTest() override {
        for (const std::string& name : ResourceCache::PreloadedNames()) ResourceCache::GetBundle(name);
        ResourceCache::ReleaseAllForce();
        World::Clear();
        // The hook holds a pointer to this fixture, so it must not stay behind.
        ResourceCache::LocalPathFromFile = nullptr;
        Time::UseVirtualClock(0);
    }

    // With a word of its own name, and a template.
    void Write(const std::string& name) const {
        Data tree;
        tree.Set("objects", Data::List{Data::Map{{"Name", "Thing"}}});
        ReplaceFile(folder / (name + ".ab"), WriteBundle({{"Word", name, Data::Map{{"Text", "in " + name}}, ""},
                                                          {"Template", "thing", {}, ToBytes(tree)}}));
    }
    // Runs whole frames until the clock has moved on by at least this much. The end is worked out
    // once, before the first frame.
    static void Pass(double seconds) {
        for (const double end = Time::Now() + seconds; Time::Now() < end;) World::Frame();
    }
    // Returns the entry whether the load worked or failed; the empty handler takes the error,
    // which tests then read from OnLoaded. It keeps no reference of its own, so a RefCount seen
    // afterwards comes from other holders.
    static ResourceCache::Entry Loaded(const std::string& name) {
        const auto entry = ResourceCache::GetBundle(name);
        entry->OnLoaded.Catch(nullptr, [](std::exception_ptr) {});
        Pass(2);
        return entry;
    }
    // Joins the names that are still there in the order given, so one comparison shows both what
    // was kept and what went: if only "two" is gone, {"one", "two"} gives "one ".
    static std::string There(std::initializer_list<const char*> names) {
        std::string there;
        for (const char* name : names) there += ResourceCache::IsExistBundle(name) ? name + std::string(" ") : "";
        return there;
    }

    const TempFolder folder;
    std::string loads;
};

TEST_F(ResourceCacheTest, SharesWhatSomebodyHolds) {
    std::optional<ResourceCache::RcObject<Word>> held;
    {
        // The two spellings share one bundle and one load, but the name of the object inside is
        // matched by case. That is why the second request fails although the file was read.
        const auto first = ResourceCache::Load<Word>("one"), second = ResourceCache::Load<Word>("ONE");
        second.Catch(nullptr, [](std::exception_ptr) {});
        Pass(2);
        EXPECT_EQ(loads, "one ");
        EXPECT_EQ(MessageOf(second.Error()), "cannot find object ONE in ONE");
        ASSERT_TRUE(first.Value());
        // The copied handle outlives both requests, so after this block it alone keeps the bundle
        // from being released.
        held = *first.Value();
    }
    EXPECT_EQ(held->Value->Text, "in one");
    ResourceCache::Release("one");
    EXPECT_EQ(There({"one"}), "one ");
    held.reset();
    ResourceCache::Release("ONE");
    EXPECT_EQ(There({"one"}), "one ") << "entries are released by their own names";
    ResourceCache::Release("one");
    EXPECT_EQ(There({"one"}), "");
}

TEST_F(ResourceCacheTest, BundlesKeepWhatTheyDependOn) {
    // Only the first line names a dependency; the empty line and the one without an equals sign
    // must do no harm.
    ResourceCache::SetDependencies("needy.ab=needed.ab\n\nno sense\n");
    {
        // Only needy is held here. Needed has no holder of its own and would go with ReleaseAll(0)
        // if the dependency didn't count.
        const ResourceCache::Reference held(Loaded("needy"));
        EXPECT_EQ(There({"needy", "needed"}), "needy needed ");
        ResourceCache::ReleaseAll(0);
        EXPECT_EQ(There({"needy", "needed"}), "needy needed ");
    }
    ResourceCache::ReleaseAll(0);
    ResourceCache::ReleaseAll(0);  // what the first one freed
    EXPECT_EQ(There({"needy", "needed"}), "");
}

TEST_F(ResourceCacheTest, ReleasesWhatWasIdleForAWhile) {
    const auto all = {"one", "two", "bustup_01", "bgm_01"};
    for (const char* name : all) Loaded(name);
    // Each Loaded takes two seconds. After these five and another two for "two", "one" has been
    // idle for about 15 seconds, bustup_01 for 11, bgm_01 for 9 and "two" for 2. A limit of 20
    // therefore frees nothing, and a limit of 4 frees all but "two" and the music.
    Pass(5);
    Loaded("two");
    ResourceCache::ReleaseAll(20);
    EXPECT_EQ(There(all), "one two bustup_01 bgm_01 ");
    ResourceCache::ReleaseAll(4);
    EXPECT_EQ(There(all), "two bgm_01 ") << "music stays";
    Loaded("bustup_01");
    // This call has an idle limit of its own: two seconds are too few for it, and 32 are enough.
    ResourceCache::ReleaseAllBustup();
    EXPECT_EQ(There(all), "two bustup_01 bgm_01 ");
    Pass(30);
    ResourceCache::ReleaseAllBustup();
    EXPECT_EQ(There(all), "two bgm_01 ");
    Loaded("bustup_01");
    ResourceCache::ReleaseAllVoice();
    EXPECT_EQ(There(all), "two bgm_01 ") << "this one doesn't wait";
}

TEST_F(ResourceCacheTest, ABundleThatCantBeReadHoldsNobodyUp) {
    std::vector<ResourceCache::Entry> damaged;
    // If a failed load kept its place among the running ones, "one" would never get its turn.
    for (int i = 0; i < 12; ++i) {  // more than are loaded at the same time
        const std::string name = "damaged" + std::to_string(i);
        ReplaceFile(folder / (name + ".ab"), "no bundle");
        damaged.push_back(ResourceCache::GetBundle(name));
        damaged.back()->OnLoaded.Catch(nullptr, [](std::exception_ptr) {});
    }
    EXPECT_TRUE(Loaded("one")->IsLoaded);
    for (const auto& entry : damaged) {
        EXPECT_NE(MessageOf(entry->OnLoaded.Error()).find(entry->Name + ".ab"), std::string::npos);
        // A reference left behind by a failed load would keep the entry through ReleaseAll(0)
        // below, and the new damaged3 would not be read.
        EXPECT_EQ(entry->RefCount, 0);
    }
    EXPECT_EQ(MessageOf(Loaded("none")->OnLoaded.Error()), "file none.ab not found");

    Write("damaged3");  // whoever asks again after a while gets it
    ResourceCache::ReleaseAll(0);
    EXPECT_TRUE(Loaded("damaged3")->IsLoaded);
}

TEST_F(ResourceCacheTest, CopiesOfATemplateKeepItsBundle) {
    // The whole path is the bundle's name and its last part the template's. This looks for
    // one/thing.ab, not for "thing" inside one.ab, and is rejected before any frame has run.
    const auto created = ResourceCache::Create("one/thing");  // a path names both
    created.Catch(nullptr, [](std::exception_ptr) {});
    EXPECT_TRUE(created.IsRejected());

    std::filesystem::create_directory(folder / "set");
    // Any of the written bundles would do, as each holds a template called "thing".
    std::filesystem::rename(folder / "two.ab", folder / "set/thing.ab");
    const auto copy = ResourceCache::Create("set/thing");
    Pass(2);
    ASSERT_TRUE(copy.Value());
    EXPECT_EQ((*copy.Value())->Name, "Thing(Clone)");
    // The living copy holds the bundle, so this release changes nothing. Only after the copy is
    // destroyed and some frames have run does the same call work.
    ResourceCache::Release("set/thing");
    EXPECT_EQ(There({"set/thing"}), "set/thing ");
    Destroy(*copy.Value());
    Pass(1);
    ResourceCache::Release("set/thing");
    EXPECT_EQ(There({"set/thing"}), "");
}

TEST_F(ResourceCacheTest, PreloadedTemplatesAreThereAtOnce) {
    Object& window = *Object::Create("Window", nullptr, false);
    // Registering takes all three out of the window, but only the first is kept. "PAGE" is the
    // same name in another case and "_Note" starts with an underscore, so both are gone after the
    // next frame.
    const Ref<Object> page = Object::Create("Page", &window), again = Object::Create("PAGE", &window),
                      note = Object::Create("_Note", &window);
    for (const auto& object : {page, again, note}) EXPECT_TRUE(ResourceCache::RegisterPreloaded(*object));
    EXPECT_TRUE(window.Children().empty());
    EXPECT_EQ(ResourceCache::PreloadedNames(), std::vector<std::string>{"Page"});

    const auto created = ResourceCache::Create("Page");
    ASSERT_TRUE(created.Value()) << "within the call";
    ResourceCache::ReleaseAll(0);
    World::Frame();
    EXPECT_TRUE(page);
    EXPECT_FALSE(again);
    EXPECT_FALSE(note);
}

TEST_F(ResourceCacheTest, GivesAtOnceOnlyWhatIsLoaded) {
    // Both calls come back empty, yet they start the load that the next lines rely on.
    EXPECT_FALSE(ResourceCache::LoadSync<Word>("one"));
    EXPECT_FALSE(ResourceCache::LoadSync<Word>("one", "one"));
    Pass(2);
    const auto entry = ResourceCache::LoadedResources().at(0);
    EXPECT_EQ(entry->RefCount, 0) << "what came too late holds nothing";

    const auto held = ResourceCache::LoadSync<Word>("one");
    EXPECT_EQ(held.value().Value->Text, "in one");
    EXPECT_EQ(ResourceCache::LoadSync<Word>("one", "one"), held->Value);
    EXPECT_EQ(*ResourceCache::LoadOrNull<Word>("one").Value(), held->Value);
    EXPECT_EQ(*ResourceCache::LoadOrNull<Template>("one").Value(), nullptr);
    // Of all the calls above, only the handle in held still counts.
    EXPECT_EQ(entry->RefCount, 1);
}

TEST_F(ResourceCacheTest, AnOwnerHoldsTheBundleOfAComponent) {
    const Data thing = Data::Map{{"Name", "Thing"}, {"components", Data::List{Data::Map{{"class", "CanvasGroup"}}}}};
    ReplaceFile(folder / "thing.ab",
                WriteBundle({{"Template", "thing", {}, ToBytes(Data::Map{{"objects", Data::List{thing}}})}}));
    const auto owner = Object::Create("Owner");
    const auto group = ResourceCache::LoadAndRefCountAsComponent<CanvasGroup>("thing", owner);
    const auto first = Loaded("thing"), second = Loaded("two");
    ASSERT_TRUE(group.Value());
    // The name lacks "(Clone)", so this is the component of the template itself and not of a copy.
    EXPECT_EQ((*group.Value())->GetObject().Name, "Thing");
    EXPECT_EQ(first->RefCount, 1);

    // Changing the target gives up the old bundle and takes the new one, so the counts swap from 1
    // and 0 to 0 and 1.
    owner->Get<ResourceRefcountBehaviour>()->SetTargetResource(second);
    EXPECT_EQ(std::pair(first->RefCount, second->RefCount), std::pair(0, 1));
}

TEST_F(ResourceCacheTest, CanPretendThatABundleIsSlow) {
    ResourceCache::DelayEmurationFunc = [](const std::string& name) { return name == "one" ? 10.0f : 0.0f; };
    const auto slow = ResourceCache::LoadBundle("one"), quick = ResourceCache::LoadBundle("two");
    // Eight seconds are enough for "two" but fall short of the ten set for "one"; the four further
    // down bring the sum to twelve.
    Pass(8);
    ResourceCache::DelayEmurationFunc = nullptr;
    EXPECT_TRUE(quick.IsSettled());
    EXPECT_FALSE(slow.IsSettled());
    Pass(4);
    EXPECT_TRUE(slow.IsSettled());
}
