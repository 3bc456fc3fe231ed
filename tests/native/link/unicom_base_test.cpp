// Records, batches and the dispatch of received messages.
#include "native/link/unicom_base.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include "engine/services/log.h"
#include "messages/event_drama.h"
#include "messages/link.h"
#include "messages/media.h"
#include "messages/save.h"
#include "messages/texts.h"
#include "native/link/message_processor.h"
#include "tests/damage.h"

namespace {

std::shared_ptr<Msg::FrameInfo> Frame(Msg::FrameInfo::Types::Type type) {
    auto frame = std::make_shared<Msg::FrameInfo>();
    frame->Type = type;
    return frame;
}

TEST(UnicomSerializer, WritesRecordsWithTheirLengths) {
    // The filling shows whether anything was written behind the reported size.
    std::string buf(100, 'x');
    EXPECT_EQ(UnicomSerializer::SerializeMessageList(buf, {}), 0);
    const int32_t size = UnicomSerializer::SerializeMessageList(buf, {Frame(Msg::FrameInfo::Types::FrameStart)});
    using namespace std::string_literals;
    // The record counts 23 bytes (0x17) without its own length: 4 for the name's length, 13 for
    // the name, 4 for the payload's length and 2 for the payload, a tag and the value 1.
    EXPECT_EQ(buf.substr(0, static_cast<size_t>(size)), "\x17\0\0\0\x0D\0\0\0Msg.FrameInfo\x02\0\0\0\x10\x01"s);
    EXPECT_EQ(buf[static_cast<size_t>(size)], 'x');
}

TEST(UnicomSerializer, ReadsWhatItWrote) {
    auto file = std::make_shared<Msg::FileAccessList::Types::FileAccessInfo>();
    // One character here takes three bytes, so lengths counted in characters would fail.
    file->FilePath = "stage/島.qlt";
    const MessageBatch batch = {file, std::make_shared<Msg::AutoSaveRequest>(), Frame(Msg::FrameInfo::Types::FrameEnd)};
    std::string buf(1000, '\0');
    buf.resize(static_cast<size_t>(UnicomSerializer::SerializeMessageList(buf, batch)));

    std::string_view rest = buf;
    for (const auto& message : batch) {
        // Both readers move the start of rest forward, and ReadRecord must use up exactly the
        // length that stood in front of the record.
        const int32_t length = UnicomSerializer::ReadInt(rest);
        const size_t before = rest.size();
        const auto read = UnicomSerializer::ReadRecord(rest);
        EXPECT_EQ(before - rest.size(), static_cast<size_t>(length));
        // Each class has one descriptor, so comparing addresses is enough.
        ASSERT_EQ(&read->GetClass(), &message->GetClass());
        if (const auto* info = dynamic_cast<const Msg::FileAccessList::Types::FileAccessInfo*>(read.get())) {
            EXPECT_EQ(info->FilePath, file->FilePath);
        }
    }
    EXPECT_TRUE(rest.empty());

    // Tries all sizes that are too small, so the end of the room falls once at each byte: inside
    // lengths, names and payloads. The full size is left out because it fits.
    for (size_t room = 0; room < buf.size(); ++room) {
        EXPECT_THROW(UnicomSerializer::SerializeMessageList(std::span(buf).first(room), batch), Msg::MessageError);
    }
}

TEST(UnicomSerializer, RefusesDamagedRecords) {
    std::string record(100, '\0');
    record.resize(
        static_cast<size_t>(UnicomSerializer::WriteRecord(record, *Frame(Msg::FrameInfo::Types::FrameStart))));
    // A damaged record may still be readable, so both outcomes pass. Any other exception or a
    // crash does not.
    WithDamagedCopies(record, 2000, [](std::string_view bytes) {
        try {
            UnicomSerializer::ReadRecord(bytes);
        } catch (const Msg::MessageError&) {
        }
    });

    std::string unknown = record;
    // Behind the four length bytes and "Msg." stands the F of FrameInfo, so this checks that names
    // are compared with their case.
    unknown[8] = 'f';
    std::string_view rest = unknown;
    EXPECT_THROW(UnicomSerializer::ReadRecord(rest), Msg::MessageError);

    // the longest payload that fits, and one byte more
    for (const size_t extra : {0, 1}) {
        Msg::SaveDataJob job;
        // The 4 bytes are the field's tag and a length of three bytes, which count towards the
        // payload as well.
        job.DataBuf.resize(UnicomSerializer::LargestPayload - 4 + extra);
        std::string large(job.DataBuf.size() + 100, '\0');
        UnicomSerializer::WriteRecord(large, job);
        rest = large;
        if (extra) {
            EXPECT_THROW(UnicomSerializer::ReadRecord(rest), Msg::MessageError);
        } else {
            EXPECT_NO_THROW(UnicomSerializer::ReadRecord(rest));
        }
    }
}

TEST(UnicomSerializer, LeavesOutListsThatWouldEatTheMemory) {
    const auto withLength = [](const std::string& text) {
        std::string length(4, '\0');
        UnicomSerializer::WriteInt(length, 0, static_cast<int32_t>(text.size()));
        return length + text;
    };
    // Builds a text list from empty sub-messages, two bytes each: a tag and the length 0. The
    // field is the one with the largest elements, so a few bytes of input ask for as much memory
    // as possible. 500,000 entries take only 1,000,000 bytes to send.
    const auto emptyTexts = [&](size_t count) {
        const auto texts = std::ranges::max(Msg::TextList::Class.fields, {}, [](const Msg::Field& field) {
            return field.messages ? field.messages->elementSize : 0;
        });
        std::string bytes;
        for (size_t i = 0; i < count; ++i) bytes += {static_cast<char>(texts.tag), 0};
        return withLength("Msg.TextList") + withLength(bytes);
    };
    std::vector<std::string_view> leftOut;
    // The large list is dropped and reported by name, and the small one behind it still arrives,
    // so one refusal does not cost the rest of the batch.
    EXPECT_EQ(UnicomSerializer::ReadBatch(emptyTexts(500'000) + emptyTexts(10), leftOut).size(), 1);
    EXPECT_EQ(leftOut, std::vector<std::string_view>{"Msg.TextList"});

    // Many that would each pass share one allowance.
    std::string many;
    for (int i = 0; i < 40; ++i) many += emptyTexts(20'000);
    const size_t kept = UnicomSerializer::ReadBatch(many, leftOut).size();
    // Some have to pass and some have to be refused; the exact number depends on the size of the
    // elements.
    EXPECT_GT(kept, 0);
    EXPECT_LT(kept, 40);
}

// Fills in what the base leaves open and makes two of its members public, so that dispatching can
// be tested without a library or a connection.
class Link : public UnicomBase {
public:
    void Start() override {}
    void OnUpdate() override {}
    void Dispose() override {}
    using UnicomBase::Dispatch, UnicomBase::TakeMessages;
};

// Constructing this object is enough to make Dispatch find it; nothing below refers to it by name.
// The handler covers the three outcomes: an exception, no answer, and an answer that carries the
// choice back.
const MessageProcessor<Msg::SuccessScriptChoice> answers([](const auto& choice) {
    if (choice->SelectedChoice < 0) throw std::runtime_error("no such choice");
    if (choice->SelectedChoice == 0) return std::shared_ptr<Msg::SuccessScriptChoiceRequest>();
    auto answer = std::make_shared<Msg::SuccessScriptChoiceRequest>();
    answer->ChoiceSelectRes = choice->SelectedChoice;
    return answer;
});

int draws = 0;
// A handler that returns nothing, so no answer is written for its message.
const MessageProcessor<Msg::NoResponse> counts([](const auto&) { ++draws; });

TEST(UnicomBase, DispatchesEachMessageToItsStep) {
    // Static, so the sink can reach it without a capture. It outlives the test, hence the clear.
    static std::vector<std::string> log;
    log.clear();
    draws = 0;
    const auto former = Log::SetSink([](Log::Level, std::string_view line) { log.emplace_back(line); });
    Link link;
    // The 3 at the end shows that neither the exception for -1 nor the missing answer for 0 keeps
    // later messages from being handled.
    for (const int choice : {2, -1, 0, 3}) {
        auto message = std::make_shared<Msg::SuccessScriptChoice>();
        message->SelectedChoice = choice;
        EXPECT_FALSE(link.Dispatch(message));
    }
    link.Dispatch(std::make_shared<Msg::NoResponse>());
    link.Dispatch(std::make_shared<Msg::ThreadEndFrame>());
    // Put back before the checks, because a failing ASSERT leaves the test at once.
    Log::SetSink(former);

    // Only 2 and 3 were answered, and the answers keep the order of the questions.
    const auto written = link.TakeMessages();
    ASSERT_EQ(written.size(), 2u);
    EXPECT_EQ(static_cast<const Msg::SuccessScriptChoiceRequest&>(*written[0]).ChoiceSelectRes, 2);
    EXPECT_EQ(static_cast<const Msg::SuccessScriptChoiceRequest&>(*written[1]).ChoiceSelectRes, 3);
    EXPECT_EQ(draws, 1);
    EXPECT_EQ(log, (std::vector<std::string>{"Msg.SuccessScriptChoice: no such choice",
                                             "Msg.ThreadEndFrame is not IMessageProcessor/IResponseMessageProcessor"}));
}

TEST(UnicomBase, KnowsTheMarkOfANewFrame) {
    Link link;
    EXPECT_TRUE(link.Dispatch(Frame(Msg::FrameInfo::Types::FrameStart)));
    // Only the start of a frame makes Dispatch return true, which is what ends an update; the
    // other types are plain messages.
    EXPECT_FALSE(link.Dispatch(Frame(Msg::FrameInfo::Types::FrameEnd)));
    EXPECT_FALSE(link.Dispatch(Frame(Msg::FrameInfo::Types::Unknown)));
}

}  // namespace
