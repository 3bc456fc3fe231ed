// An empty save store and a player, for managers that are filled from small tables.
#pragma once

#include "game/training/record/qav_user_data.h"
#include "save/simple_save_text_file.h"
#include "tests/game/tables.h"

class StoreFixture : public TablesTest {
protected:
    StoreFixture() {
        // Set before the save is read, so that entries are ciphered and deciphered with one key
        // throughout a test.
        QavEncoder::FileKey = "a phrase";
        SimpleSaveTextFile::ReadSaveData();
        Object::Create("Player")->Add<QAVUserData>();
    }

    static std::string Entry(const std::string& name) { return SimpleSaveTextFile::ReadTextFromMemory(name); }
    static void Stock(const std::string& name, const std::string& text) {
        SimpleSaveTextFile::StockTextInMemory(name, text);
    }
    // Compares beginnings only, so a test can leave out details that follow in the message.
    bool Logged(std::string_view text) const {
        return std::ranges::any_of(complaints, [&](const std::string& line) { return line.starts_with(text); });
    }
};
