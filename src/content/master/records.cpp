/*
 * Describes each record's fields in a table, so that the records need no parsing code of their
 * own. RECORD defines GetClass around such a table, and FIELD makes one row from a field number, a
 * kind and the member's offset.
 */
#include "content/master/records.h"

#pragma clang diagnostic ignored "-Winvalid-offsetof"

namespace Master {
namespace {

using Msg::Field;

template <class T>
Msg::Message* Create() {
    return new T;
}

}  // namespace

// The alias Record lets FIELD name the type without being given it. The tables are static, so they
// outlive the call that returns a reference.
#define RECORD(T, ...)                                                   \
    const Msg::MessageClass& T::GetClass() const {                       \
        using Record = T;                                                \
        static constexpr Field fields[] = {__VA_ARGS__};                 \
        static const Msg::MessageClass type{#T, fields, Create<Record>}; \
        return type;                                                     \
    }
#define FIELD(number, kind, name) \
    { number, Field::kind, false, offsetof(Record, name) }

// The numbers identify fields in the stored messages, so changing one breaks the reading of
// existing files. Gaps are allowed: DebugMenuInfo uses 1, 2 and 4.
RECORD(Character, FIELD(1, Int32, Id), FIELD(2, Text, Name), FIELD(3, Text, NameEn), FIELD(4, Text, NameZhTw))
RECORD(CharacterGallery, FIELD(1, Int32, Id), FIELD(2, Int32, CharacterId), FIELD(3, Int32, Chapter),
       FIELD(4, Text, ImageName), FIELD(5, Text, FullSizeImageName), FIELD(6, Int32, VoiceMessageId),
       FIELD(7, Text, VoiceName), FIELD(8, Int32, SortId))
RECORD(CharacterGalleryMessage, FIELD(1, Int32, Id), FIELD(2, Text, Ja), FIELD(3, Text, En), FIELD(4, Text, ZhTw))
RECORD(PinnacleGallery, FIELD(1, Int32, Id), FIELD(2, Int32, MessageId), FIELD(3, Text, ImageName),
       FIELD(4, Int32, Price))
RECORD(PinnacleGalleryMessage, FIELD(1, Int32, Id), FIELD(2, Text, Ja), FIELD(3, Text, En), FIELD(4, Text, ZhTw))
RECORD(I18nMessage, FIELD(1, Text, Id), FIELD(2, Text, Text), FIELD(3, Text, Tag), FIELD(4, Text, Variant),
       FIELD(5, Int32, Lang))
RECORD(DebugMenuInfo, FIELD(1, Text, Name), FIELD(2, Text, Action), FIELD(4, Text, Shortcut))
RECORD(SpRemoteDebug, FIELD(1, Text, Name))

}  // namespace Master
