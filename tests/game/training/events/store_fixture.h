// An empty save store, a player, and managers that are filled from small tables.
#pragma once

#include <gtest/gtest.h>

#include "content/sheets/sheet.h"
#include "core/util/qav_encoder.h"
#include "engine/objects/world.h"
#include "engine/services/log.h"
#include "engine/services/paths.h"
#include "game/training/record/qav_user_data.h"
#include "save/simple_save_text_file.h"
#include "tests/temp_folder.h"

class StoreFixture : public testing::Test {
protected:
    StoreFixture() {
        Paths::SetPersistent(folder.path);
        QavEncoder::FileKey = "a phrase";
        SimpleSaveTextFile::ReadSaveData();
        Object::Create("Player")->Add<QAVUserData>();
    }
    ~StoreFixture() override {
        World::Clear();
        Log::SetSink(formerSink);
    }

    template <class Manager>
    static Manager& Fill(const std::vector<std::string>& texts) {
        std::vector<SheetTable> tables;
        for (const std::string& text : texts) tables.push_back({"", "table" + std::to_string(tables.size()), text});
        const Ref<Object> object = Object::Create("Sheet", nullptr, false);
        Manager& manager = *object->Add<Manager>();
        manager.SkipDownload = true;
        object->SetActive(true);
        manager.DataProcess(tables);
        return manager;
    }

    static std::string Entry(const std::string& name) { return SimpleSaveTextFile::ReadTextFromMemory(name); }
    static void Stock(const std::string& name, const std::string& text) {
        SimpleSaveTextFile::StockTextInMemory(name, text);
    }
    bool Logged(std::string_view text) const { return log.find(text) != log.npos; }

    const TempFolder folder;
    std::string log;
    Log::Sink formerSink = Log::SetSink([this](Log::Level, std::string_view line) { log += std::string(line) + '\n'; });
};
