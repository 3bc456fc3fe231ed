// The sheets at start-up: each manager gets the tables of its own.
#include "content/sheets/data_convert_base.h"

#include <gtest/gtest.h>

#include "core/util/promise_ex.h"
#include "core/util/qav_encoder.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/local_file.h"
#include "engine/services/paths.h"
#include "tests/temp_folder.h"

// Writes down what it is given: the name of a table and a colon, then the second cell of each row
// after the heading. Since it only appends, a second delivery would show as repeated text.
class Dictionary : public DataConvertBase<Dictionary> {
public:
    std::string Read;
    void DataProcess(const std::vector<SheetTable>& tables) override {
        for (const SheetTable& table : tables) {
            Read += table.name + ":";
            for (const SheetRow& row : table.Rows(1)) Read += std::to_string(row.Int(1)) + " ";
        }
    }
};
DESCRIBE(Dictionary) { Dictionary::DescribeBase(c); }

class DataDownloaderTest : public testing::Test {
protected:
    DataDownloaderTest() {
        Time::UseVirtualClock(0.1);
        Paths::SetShipped(folder.path);
        // The key has to be set before the first Write, which enciphers with it.
        QavEncoder::FileKey = "a test's own";
        std::filesystem::create_directory(folder / "Data");
        // The sheet "words" lists its tables, each with the file that holds it. The carriage
        // return at the end must not become part of the name "w1".
        Write("words", "table,file\nfirst,w0\nsecond,w1\r");
        Write("w0", "name,count\na,1\nb,2");
        Write("w1", "name,count");
    }
    void Write(const std::string& name, const std::string& text) const {
        ReplaceFile(folder / ("Data/" + name + ".dat"), QavEncoder::Encrypt(text));
    }
    // The error, or nothing.
    std::string Load() {
        gauge.clear();
        const auto tell = [this](const std::string& text, int done, int of) {
            gauge += fmt::format("{} {}/{} ", text, done, of);
        };
        const auto error = std::make_shared<std::string>();
        // The error lies in shared memory, so the routine can write to it whether or not this call
        // is still waiting.
        PromiseEx::Worker().StartRoutine(Catch(DataDownloader::DoInitializeDownload(tell, 3), error));
        for (int i = 0; i < 9; ++i) World::Frame();
        return *error;
    }
    // Both parameters are taken by value, so they live in the coroutine for as long as it runs.
    static Routine Catch(Routine routine, std::shared_ptr<std::string> error) {
        try {
            co_await std::move(routine);
        } catch (const std::exception& e) {
            *error = e.what();
        }
    }
    // The object starts inactive, so that DataLink is known before the manager wakes.
    static Dictionary& Make(const char* sheet) {
        Object& object = *Object::Create("Sheet", nullptr, false);
        auto& made = *object.Add<Dictionary>();
        made.DataLink = sheet;
        object.SetActive(true);
        return made;
    }

    const TempFolder folder;
    std::string gauge;
};

TEST_F(DataDownloaderTest, FillsEveryManagerOnce) {
    const auto &first = Make("words"), &second = Make("words");
    EXPECT_EQ(Load(), "");
    EXPECT_EQ(first.Read, "first:1 2 second:");
    // Two managers with the same sheet both get its tables.
    EXPECT_EQ(second.Read, first.Read);
    EXPECT_EQ(gauge, "1/3 0/100 1/3 3/100 ");
    // Managers that have their tables are left alone by a second run.
    EXPECT_EQ(Load(), "");
    EXPECT_EQ(first.Read, "first:1 2 second:");
}

TEST_F(DataDownloaderTest, NamesWhatIsWrongAndGoesOnFromThere) {
    // Each step mends one fault and meets the next one further along: no file, a short row, a
    // forbidden name, an unreadable table, a wrong cell.
    const auto &sound = Make("words"), &faulty = Make("more");
    EXPECT_EQ(Load(), "Data/more.dat is missing or empty");
    Write("more", "table,file\nonly");
    EXPECT_EQ(Load(), "Data/more.dat, line 2, column 2: the row has only 1 cells");
    // This path would lead back into Data, and is refused all the same: a cell may hold a file
    // name but no path.
    Write("more", "table,file\nonly,../Data/w0");
    EXPECT_EQ(Load(), "Data/more.dat, line 2, column 2: expected a file in Data, found \"../Data/w0\"");
    Write("more", "table,file\nonly,m0");
    // Written without the help of Write, so it was never enciphered with the key.
    ReplaceFile(folder / "Data/m0.dat", "bmV2ZXIgZW5jaXBoZXJlZA==");
    EXPECT_EQ(Load(), "Data/m0.dat can't be deciphered: it is damaged, or made for another pass phrase");
    Write("m0", "name,count\na,many");
    EXPECT_EQ(Load(), "Data/m0.dat, line 2, column 2: expected a whole number, found \"many\"");
    // The attempt before had appended "only:" when the faulty cell threw, so the record is emptied
    // to show the last run alone.
    faulty.GetObject().Get<Dictionary>()->Read.clear();
    Write("m0", "name,count\na,5");
    EXPECT_EQ(Load(), "");
    EXPECT_EQ(faulty.Read, "only:5 ");
    EXPECT_EQ(sound.Read, "first:1 2 second:") << "not a second time";
}
