// Every recorded list with some of its values spoilt. The sanitizers see what goes wrong without a crash.
#include <limits>
#include <random>

#include "core/util/for_now.h"
#include "engine/draw/screen.h"
#include "engine/services/memory.h"
#include "native/render/list_checks.h"
#include "story_stage.h"

namespace {

// Spoils one value at a time, chosen by a generator with a given seed, so a failing round can be
// repeated from its number. Collect lists the places that can be changed, and Change writes a
// value of the field's type there.
class Spoiler {
public:
    explicit Spoiler(unsigned seed) : random(seed) {}

    // One value somewhere in the message.
    void Spoil(Msg::Message& message) {
        std::vector<Place> places;
        Collect(message, places);
        // A message without fields has no place to choose, and the remainder by zero below would
        // be undefined.
        if (places.empty()) return;
        const auto [field, member] = places[random() % places.size()];
        using Int = std::numeric_limits<int32_t>;
        using Float = std::numeric_limits<float>;
        // The values are limits, their neighbours and sizes far beyond reason. The texts try a
        // path that climbs, an open bracket for patterns, a byte that is not UTF-8 and braces for
        // the formatter.
        switch (field->kind) {
            case Msg::Field::Int32:
                return Change<int32_t>(*field, member,
                                       {Int::min(), -1, 0, 1, 2, 3, 4, 11, 57, 99, 5000000, Int::max()});
            case Msg::Field::UInt32: return Change<uint32_t>(*field, member, {0, 1, 5000000, ~0U});
            case Msg::Field::Int64: return Change<int64_t>(*field, member, {-1, 0, int64_t{1} << 62});
            case Msg::Field::Bool: return Change<bool>(*field, member, {false, true});
            case Msg::Field::Float:
                return Change<float>(*field, member, {Float::quiet_NaN(), Float::max(), -3e9f, -1, 0, 1e-30f, 5e6f});
            case Msg::Field::Text: return Change<std::string>(*field, member, {"", "x", "../(", "\xFF{0}/."});
            case Msg::Field::SubMessage:
                // A list of messages that has elements loses its last one in half of the cases;
                // otherwise it gains a new one. An empty list can only gain.
                if (field->messages->count(member) > 0 && random() % 2) return field->messages->removeLast(member);
                field->messages->append(member);
        }
    }

private:
    struct Place {
        const Msg::Field* field;
        void* member;
    };

    // Of a long list only one element: else the lists themselves would hardly ever be chosen.
    void Collect(Msg::Message& message, std::vector<Place>& places) {
        for (const Msg::Field& field : message.GetClass().fields) {
            void* member = field.In(message);
            // A single message is no place itself, as it can be neither removed nor added; only
            // its fields are.
            if (field.kind == Msg::Field::SubMessage && !field.repeated) {
                Collect(*static_cast<Msg::Message*>(member), places);
                continue;
            }
            places.push_back({&field, member});
            if (field.kind != Msg::Field::SubMessage || field.messages->count(member) == 0) continue;
            const Msg::Message& element = field.messages->at(member, random() % field.messages->count(member));
            // The list hands out its elements as const, but they belong to a message that may be
            // changed.
            Collect(const_cast<Msg::Message&>(element), places);
        }
    }

    template <class T>
    void Change(const Msg::Field& field, void* member, std::initializer_list<T> values) {
        // T must be the type the field really has, because member is an untyped pointer and the
        // casts below trust it.
        const T value = values.begin()[random() % values.size()];
        if (!field.repeated) {
            *static_cast<T*>(member) = value;
            return;
        }
        auto& list = *static_cast<std::vector<T>*>(member);
        if (list.empty()) return list.push_back(value);
        const size_t place = random() % list.size();
        // In one case of three the list is cut: with 6 elements and place 2, two remain, and with
        // place 0 none. In the other cases one element is overwritten.
        if (random() % 3 == 0) return list.resize(place);
        list[place] = value;
    }

    std::mt19937 random;
};

// The first few frames that hand something over.
std::vector<RecordedList::Frame> BeginningOf(const std::string& name) {
    auto frames = RecordedList::Read(name).frames;
    // Frames without messages go first, so that they do not use up the four that are kept.
    std::erase(frames, RecordedList::Frame());
    frames.resize(std::min<size_t>(frames.size(), 4));
    return frames;
}

// The first name in each text field.
void CollectNames(Msg::Message& message, std::map<const Msg::Field*, std::string*>& names) {
    for (const Msg::Field& field : message.GetClass().fields) {
        void* const member = field.In(message);
        if (field.kind == Msg::Field::Text && !field.repeated) {
            auto* const name = static_cast<std::string*>(member);
            // emplace keeps what is already there, so the first name of a field wins over those in
            // later elements. The pointers lead into the messages, which must therefore outlive
            // the map.
            if (!name->empty()) names.emplace(&field, name);
        }
        if (field.kind != Msg::Field::SubMessage) continue;
        if (!field.repeated) CollectNames(*static_cast<Msg::Message*>(member), names);
        for (size_t i = 0; field.repeated && i < field.messages->count(member); ++i) {
            CollectNames(const_cast<Msg::Message&>(field.messages->at(member, i)), names);
        }
    }
}

class SpoiltLists : public StoryStage {};

TEST_F(SpoiltLists, AWrongNameCostsOnlyItsEntry) {
    for (const std::string& list : RecordedList::Names()) {
        if (list == "numbered_models") continue;  // it needs a pack that only its command opens
        const auto frames = BeginningOf(list);
        std::map<const Msg::Field*, std::string*> names;
        for (const auto& frame : frames) {
            for (const auto& message : frame) CollectNames(*message, names);
        }
        for (const auto& [field, name] : names) {
            // The wrong name holds for one turn of the loop, so each turn has a single one and its
            // effects cannot mix with those of another.
            const ForNow wrong(nullptr, *name, "nobody");
            for (const auto& frame : frames) {
                for (const auto& message : frame) RecordedList::HandOver(message);
                Pass(1);
            }
            for (const std::string& error : TakeErrors()) {
                // Errors are expected here. What may not happen is that the wrong name stops the
                // rest of its list from being drawn.
                EXPECT_FALSE(Mentions(error, "is not drawn to its end")) << list << ": " << error;
            }
            Show("nothing");  // no renderer draws the same message twice in a row
        }
    }
}

TEST_F(SpoiltLists, NeitherCrashNorEatMemory) {
    constexpr unsigned rounds = 150, drawnEvery = 15;
    // Multiplying by the rounds keeps the seeds of different runs apart: seed 1 uses 150 to 299,
    // seed 2 uses 300 to 449.
    const auto firstSeed = static_cast<unsigned>(testing::UnitTest::GetInstance()->random_seed()) * rounds;
    for (const std::string& name : RecordedList::Names()) {
        for (unsigned round = 0; round < rounds; ++round) {
            const size_t before = ResidentBytes();
            Spoiler spoiler(firstSeed + round);
            for (const auto& frame : BeginningOf(name)) {
                for (const auto& message : frame) {
                    // Each message is spoilt 0 to 3 times, so every fourth round hands over the
                    // recorded values unchanged.
                    for (unsigned times = round % 4; times > 0; --times) spoiler.Spoil(*message);
                    RecordedList::HandOver(message);
                }
                // Pictures are asked for only in the rounds 1, 16, 31 and so on, ten of the 150.
                // Their remainders by 4 differ, so drawing meets every degree of spoiling.
                if (round % drawnEvery == 1) Screen::NeedPicture();
                Pass(1);
            }
            // One round may add less than 256 MiB. The test ends at the first that adds more,
            // before further rounds can pile up.
            ASSERT_LT(ResidentBytes(), before + (256 << 20)) << name << ", round " << round;
        }
        Show("nothing");
    }
    // Spoilt lists are bound to log errors, so these are taken away unread.
    TakeErrors();
}

}  // namespace
