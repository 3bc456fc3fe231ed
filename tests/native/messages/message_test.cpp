// The bytes of the messages between the game and its story library.
#include "native/messages/message.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <memory>

#include "filled_message.h"
#include "messages/update_frame.h"
#include "tests/damage.h"

namespace {

std::string Bytes(std::string_view hex) {
    std::string bytes;
    // Steps over a blank alone and over a byte's two digits together.
    for (size_t i = 0; i < hex.size(); i += hex[i] == ' ' ? 1 : 2) {
        if (hex[i] != ' ') bytes += static_cast<char>(std::stoi(std::string(hex.substr(i, 2)), nullptr, 16));
    }
    return bytes;
}

std::string Hex(std::string_view bytes) {
    std::string hex;
    for (const char byte : bytes) hex += fmt::format("{}{:02X}", hex.empty() ? "" : " ", static_cast<uint8_t>(byte));
    return hex;
}

// Throws for an unknown name, so a typing error in a table shows as itself and not as a crash.
std::unique_ptr<Msg::Message> Create(std::string_view name) {
    const auto* type = Msg::MessageClass::Find(name);
    if (!type) throw std::runtime_error(fmt::format("no message {}", name));
    return std::unique_ptr<Msg::Message>(type->create());
}

std::string Write(const Msg::Message& message) {
    // The room is exactly the announced size, so this also checks that SerializedSize and WriteTo
    // agree.
    std::string bytes(message.SerializedSize(), '\0');
    EXPECT_EQ(message.WriteTo(bytes), bytes.size());
    return bytes;
}

TEST(Message, IsWrittenByTheRulesOfTheLink) {
    // Bytes that are read into a fresh message, and those it writes afterwards. A tag is the
    // field's number times 8 plus its form: 0A is field 1 as a block, 08 is field 1 as a number.
    // So "0A 03 48 00 69" is a packed list of three, which leaves as three separate values.
    const struct {
        const char* name;
        const char* read;
        const char* written;
    } cases[] = {
        // sub-messages always travel
        {"Msg.Logo", "", ""},
        {"Msg.BackLogFlashManager", "", "0A 02 12 00"},
        {"Msg.SaibanManager", "", "0A 00 12 04 12 02 22 00 1A 00 22 02 12 00 2A 00"},
        {"Msg.TitleSequence", "", "0A 12 12 00 1A 02 1A 00 22 04 0A 02 12 00 2A 00 3A 02 12 00"},
        {"Msg.TechouFlashManager", "",
         "0A 00 12 02 12 00 1A 02 2A 00 22 02 1A 00 2A 00 32 04 22 02 1A 00 3A 00 42 00 4A 02 12 00 52 02 12 00"},
        {"Msg.TabloriaSceneMainRequest", "28 01", "22 02 12 00 28 01"},
        // lists are read in both forms and written element by element, zeros included
        {"Msg.UnicodeString", "0A 03 48 00 69", "08 48 08 00 08 69"},
        {"Msg.VyxMatrix4", "0A 04 00 00 80 3F 0D 00 00 00 00", "0D 00 00 80 3F 0D 00 00 00 00"},
        {"Msg.SaveData+Types+SaveLoadWork", "82 01 02 01 00", "80 01 01 80 01 00"},
        // values at rest do not travel: 0, false, -0, empty text, empty bytes
        {"Msg.SuccessInGameCourseViewUiRequest", "0D 00 00 00 80 15 00 00 C0 7F", "15 00 00 C0 7F"},
        {"Msg.SaveDataJob", "08 00 12 00 1A 00", ""},
        {"Msg.SaveDataJob", "12 02 00 FF", "12 02 00 FF"},
        // a number keeps its sign and an enumeration any value
        {"Msg.Logo", "08 63", "08 63"},
        {"Msg.ResultMain+Types+ResultMainData", "08 FF FF FF FF FF FF FF FF FF 01", "08 FF FF FF FF FF FF FF FF FF 01"},
        {"Msg.PostEffectFilter+Types+PostEffectFilterInfo", "30 FF FF FF FF FF FF FF FF FF 01",
         "30 FF FF FF FF FF FF FF FF FF 01"},
        // fields leave in the order of the schema
        {"Msg.UpdateFrameData", "78 01 88 01 05 08 10", "08 10 88 01 05 78 01"},
        // the last value of a field holds; sub-messages merge; lists grow
        {"Msg.MenuWindow", "08 01 12 02 08 41 08 02 12 02 08 42", "08 02 12 04 08 41 08 42 1A 00 22 00"},
        // what the schema does not know is dropped, also a known number in another form
        {"Msg.Logo", "10 05 1A 01 78 0A 01 05 23 08 01 24 08 02", "08 02"},
        {"Msg.Progress", "08 05 12 01 00", ""},
        // a stray end-group tag ends the message
        {"Msg.Logo", "08 01 0C 08 02", "08 01"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        const auto message = Create(c.name);
        message->MergeFrom(Bytes(c.read));
        EXPECT_EQ(Hex(Write(*message)), c.written);
    }
}

TEST(Message, OfEveryClassKeepsAllItsFields) {
    EXPECT_EQ(Msg::MessageClass::Find("Msg.Nothing"), nullptr);
    EXPECT_GT(Msg::MessageClass::All.size(), 390u);
    for (const auto* type : Msg::MessageClass::All) {
        SCOPED_TRACE(type->name);
        // Finding the very same object also proves that no two classes share a name.
        ASSERT_EQ(Msg::MessageClass::Find(type->name), type);
        const auto message = Create(type->name);
        // Filled writes fields in the order of the schema, lists element by element and no zeros,
        // just as WriteTo does, so the bytes must come back unchanged.
        const std::string bytes = Filled(*type);
        message->MergeFrom(bytes);
        EXPECT_EQ(Write(*message), bytes);
    }
}

TEST(Message, RefusesDamagedInput) {
    std::string deep;
    // 13 opens a group of field 2 (2 * 8 + 3). None of them is closed, and the depth must be
    // refused before it uses up the stack.
    for (int i = 0; i < 100; ++i) deep += Bytes("13");  // unknown groups in each other
    // Lengths have to be checked against what surrounds them and before memory is taken. FF FF FF
    // FF 07 is 2147483647 with one byte behind it. In "sub-message longer than its parent" the
    // outer one has 2 bytes, and the inner one claims 5 that the input does hold, but the parent
    // does not.
    const struct {
        const char* what;
        const char* name;
        std::string bytes;
        const char* error;
    } cases[] = {
        {"zero tag", "Msg.Logo", Bytes("00"), "Protocol message contained an invalid tag (zero)."},
        {"cut number", "Msg.Logo", Bytes("08 FF"), "damaged"},
        {"endless number", "Msg.Logo", Bytes("08 FF FF FF FF FF FF FF FF FF FF FF 01"), "damaged"},
        {"cut float", "Msg.VyxVector2", Bytes("0D 00 00"), "damaged"},
        {"text longer than the input", "Msg.FlashAnim", Bytes("12 05 61 62"), "damaged"},
        {"text of 2 GB", "Msg.FlashAnim", Bytes("12 FF FF FF FF 07 61"), "damaged"},
        {"text of negative length", "Msg.FlashAnim", Bytes("12 FF FF FF FF FF FF FF FF FF 01"), "damaged"},
        {"sub-message longer than its parent", "Msg.BackLogFlashManager", Bytes("0A 02 12 05 08 01 08 01 08 01"),
         "damaged"},
        {"list of 2 GB", "Msg.UnicodeString", Bytes("0A FF FF FF FF 07 01"), "damaged"},
        {"list that ends inside a value", "Msg.VyxMatrix4", Bytes("0A 05 00 00 80 3F 00 00 00 00"), "damaged"},
        {"end of a group inside a sub-message", "Msg.BackLogFlashManager", Bytes("0A 02 0C 00"), "damaged"},
        {"form that does not exist", "Msg.Logo", Bytes("0F 00"), "damaged"},
        {"groups nested too deep", "Msg.Logo", deep, "damaged"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        try {
            Create(c.name)->MergeFrom(c.bytes);
            ADD_FAILURE() << "was read";
        } catch (const Msg::MessageError& error) {
            // The table holds only a part of the text, so the rest of the wording may change.
            EXPECT_NE(std::string(error.what()).find(c.error), std::string::npos) << error.what();
        }
    }
}

TEST(Message, SurvivesAnyInput) {
    // Starts from a message with all fields filled, so the damage reaches the nested classes too.
    // Reading may succeed or throw a MessageError, and nothing else.
    WithDamagedCopies(Filled(Msg::UpdateFrame::Class), 2000, [](const std::string& bytes) {
        Msg::UpdateFrame frame;
        try {
            frame.MergeFrom(bytes);
        } catch (const Msg::MessageError&) {
        }
    });
}

TEST(Message, NeedsRoomForAllItsBytes) {
    Msg::FlashAnim message;
    message.Label = "fl_in";
    // One byte for the tag, one for the length and five letters.
    std::string room(7, 'x');
    EXPECT_THROW(message.WriteTo(std::span(room).first(6)), Msg::MessageError);
    // The failed attempt must not have touched the byte behind its room.
    EXPECT_EQ(room.back(), 'x');
    EXPECT_EQ(message.WriteTo(room), 7u);
}

TEST(Message, TellsWhetherItsScreenIsUp) {
    const struct {
        const char* name;
        int firstActive, lastActive;
        std::vector<int> main;
    } cases[] = {
        {"Msg.AdvChoice", 3, 40, {5}},       {"Msg.Nerveloop", 1, 40, {4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16}},
        {"Msg.SaibanGiron", 1, 8, {4}},      {"Msg.TrialBadend", 2, 40, {5, 7}},
        {"Msg.MonolithGame", 2, 10, {6}},    {"Msg.SlotMachine", 1, 40, {3, 4, 5, 13}},
        {"Msg.DifficultySelect", 3, 7, {5}}, {"Msg.CasinoTitle", 1, 19, {11}},
        {"Msg.ProgWorldChara", 1, 1, {}},    {"Msg.SuccessOpeningEventUi", 1, 40, {}},
    };
    for (const auto& c : cases) {
        // Goes one below zero and up to 40, so both ends of each range are tried, as far as they
        // lie inside these bounds.
        for (int mode = -1; mode <= 40; ++mode) {
            SCOPED_TRACE(fmt::format("{} in mode {}", c.name, mode));
            const auto message = Create(c.name);
            // The mode is field 1 in all these classes. As a number, -1 takes ten bytes, while the
            // others fit into one because they are below 128.
            message->MergeFrom(mode < 0 ? Bytes("08 FF FF FF FF FF FF FF FF FF 01")
                                        : std::string{8, static_cast<char>(mode)});
            const auto* screen = dynamic_cast<const Msg::IStateMachineProto*>(message.get());
            ASSERT_TRUE(screen);
            EXPECT_EQ(screen->IsActive(), mode >= c.firstActive && mode <= c.lastActive);
            const auto* input = dynamic_cast<const Msg::IInputProto*>(screen);
            // An empty list in the table means that the class takes no input at all and so lacks
            // the interface.
            ASSERT_EQ(!input, c.main.empty());
            if (input) EXPECT_EQ(input->IsMain(), std::ranges::count(c.main, mode) > 0);
        }
    }
}

TEST(Message, AnswersFromItsFields) {
    Msg::SkillSetUi skills;
    EXPECT_FALSE(skills.EquipedAny());
    skills.SkillInfo.resize(3);
    skills.SkillInfo[1].Equiped = true;
    skills.SkillInfo[2].Name.Codes = Msg::CodesOf("Parry");
    EXPECT_EQ(skills.EquipedCount(), 1);
    EXPECT_TRUE(skills.Equiped(1));
    // One past the end counts as not equipped and does not throw.
    EXPECT_FALSE(skills.Equiped(3));
    EXPECT_EQ(skills.GetSkillInfo(-1), nullptr);
    // Skills without a name keep their place, so the positions match those of SkillInfo.
    EXPECT_EQ(skills.Names(), (std::vector<std::string>{"", "", "Parry"}));

    Msg::ExtraCommonList list;
    // An empty list has no current item, even though the cursor is at its initial value.
    EXPECT_THROW(list.CurrentItem(), std::out_of_range);
    list.ListInfo.resize(3);
    list.ListInfo[2].ListStatus = Msg::ExtraCommonList::Types::EListStatusNormal;
    list.SelectCursor = 2;
    EXPECT_TRUE(list.CurrentItem().IsOpen());
    list.SelectCursor = -1;
    EXPECT_THROW(list.CurrentItem(), std::out_of_range);

    Msg::TrialSword blades;
    blades.Swords.resize(3);
    EXPECT_THROW(blades.CurrentSelect(), std::out_of_range);
    blades.Swords[1].SelectFlg = blades.Swords[2].SelectFlg = true;
    // Two are marked, and the first one wins.
    EXPECT_EQ(&blades.CurrentSelect(), &blades.Swords[1]);

    Msg::MenuWindow window;
    window.Type = Msg::MenuWindowRequest::Types::LanguageSelect;
    EXPECT_TRUE(window.IsLanguageSelect());

    Msg::SaveData::Types::SaveLoadWork save;
    save.MedalNum = 5;
    // Having exactly the price is enough.
    EXPECT_TRUE(save.CanBuy(5));
    EXPECT_FALSE(save.CanBuy(6));
    // With an empty list nothing is missing, so this is true until an entry says false.
    EXPECT_TRUE(save.PinnacleGalleryHaveAll());
    save.PinnacleGalleryHave = {true, false};
    EXPECT_FALSE(save.PinnacleGalleryHaveAll());

    Msg::VyxVector2 point;
    point.X = 1.5F;
    point.Y = -2;
    EXPECT_EQ(point.ToString(), "1.5, -2");
}

TEST(Message, CarriesTextsAsUtf16) {
    // The die lies above 0xFFFF and becomes two codes: 0x1F3B2 - 0x10000 = 0xF3B2, whose upper ten
    // bits give D83C and lower ten DFB2.
    EXPECT_EQ(Msg::CodesOf("aé島🎲"), (std::vector<int32_t>{0x61, 0xE9, 0x5CF6, 0xD83C, 0xDFB2}));
    EXPECT_EQ(Msg::CodesOf("a\xFF"), (std::vector<int32_t>{0x61, 0xFFFD}));

    Msg::UnicodeString text;
    // Zeros are left out wherever they stand; they don't end the text.
    text.Codes = {0, 0x61, 0, 0x5CF6, 0xD83C, 0xDFB2, 0};
    EXPECT_EQ(text.ToString(), "a島🎲");
    // Halves of a pair in the wrong order: each becomes the replacement character, and the letter
    // between them stays.
    text.Codes = {0xDFB2, 0x61, 0xD83C};
    EXPECT_EQ(text.ToString(), "\uFFFDa\uFFFD");
    // The fields are 32 bits wide, but a code has 16. Values outside 0 to 0xFFFF throw instead of
    // being cut down to some other character.
    text.Codes = {0x10000};
    EXPECT_THROW(text.ToString(), std::overflow_error);
    text.Codes = {-1};
    EXPECT_THROW(text.ToString(), std::overflow_error);
}

}  // namespace
