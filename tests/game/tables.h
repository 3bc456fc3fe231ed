// For tests that need a manager with its tables: a few lines of their own, or the sample's.
#pragma once

#include <gtest/gtest.h>

#include "content/sheets/data_downloader.h"
#include "core/configure.h"
#include "core/util/qav_encoder.h"
#include "core/util/text.h"
#include "engine/objects/bundle.h"
#include "engine/objects/world.h"
#include "engine/services/log.h"

class TablesTest : public testing::Test {
protected:
    // The world is cleared while the sink is still in place, so complaints made by dying objects
    // are caught. The sink points to this fixture and has to be replaced before it is gone.
    ~TablesTest() override {
        World::Clear();
        Log::SetSink(formerSink);
    }

    // The files are called "0", "1" and so on.
    template <class Manager>
    static Manager& Read(const std::vector<std::string>& texts) {
        std::vector<SheetTable> tables;
        for (const std::string& text : texts) tables.push_back({"", std::to_string(tables.size()), text});
        return Fill<Manager>(tables);
    }

    // "file, line 2, column 3", or nothing when the tables are sound.
    template <class Manager>
    static std::string PlaceOfMistake(const std::vector<std::string>& texts) {
        try {
            Read<Manager>(texts);
            return "";
        } catch (const SheetError& error) {
            // The message begins with the place, and everything from the first colon on is cut
            // away.
            return std::string(Split(error.what(), ":").front());
        }
    }

    template <class Manager>
    static Manager& ReadSample(const std::string& sheet) {
        // The key is global. The sample's tables need the one from the settings, and the tests'
        // own files need the former one back.
        const std::string formerPhrase = QavEncoder::FileKey;
        const auto settings = ShippedText("ConfigProduction");
        if (!settings) throw std::runtime_error("there are no tables: cmake --build build --target content");
        for (const std::string_view line : Split(*settings, "\n")) {
            // Other settings are passed over, so reading a sample changes nothing else in the
            // configuration.
            if (line.starts_with("QavEncoder.")) Configure::Parse(line);
        }
        const auto tables = DataDownloader::ReadSheet(sheet);
        QavEncoder::FileKey = formerPhrase;
        return Fill<Manager>(tables);
    }

    std::vector<std::string> complaints;  // the log's warnings and errors

private:
    template <class Manager>
    static Manager& Fill(const std::vector<SheetTable>& tables) {
        // The object is made inactive so that SkipDownload is set before activation can start
        // anything.
        Manager& manager = *Object::Create("Sheet", nullptr, false)->Add<Manager>();
        manager.SkipDownload = true;
        manager.GetObject().SetActive(true);
        manager.DataProcess(tables);
        return manager;
    }

    // This must stay below complaints: members are initialised in the order of declaration, and
    // the sink writes to that list from the moment it is set.
    const Log::Sink formerSink = Log::SetSink([this](Log::Level level, std::string_view line) {
        if (level != Log::Level::Info) complaints.emplace_back(line);
    });
};
