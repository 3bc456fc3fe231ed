// The records that master-data files hold. They are protobuf messages; a field at its default is not written.
#pragma once

#include "core/master.h"
#include "native/messages/message.h"

namespace Master {

struct Character final : Msg::Message {
    int32_t Id = 0;
    std::string Name, NameEn, NameZhTw;
    const Msg::MessageClass& GetClass() const override;
};

struct CharacterGallery final : Msg::Message {
    int32_t Id = 0;
    int32_t CharacterId = 0;
    int32_t Chapter = 0;
    std::string ImageName, FullSizeImageName;
    int32_t VoiceMessageId = 0;
    std::string VoiceName;
    int32_t SortId = 0;
    const Msg::MessageClass& GetClass() const override;
};

struct CharacterGalleryMessage final : Msg::Message {
    int32_t Id = 0;
    std::string Ja, En, ZhTw;
    const Msg::MessageClass& GetClass() const override;
};

struct PinnacleGallery final : Msg::Message {
    int32_t Id = 0;
    int32_t MessageId = 0;
    std::string ImageName;
    int32_t Price = 0;
    const Msg::MessageClass& GetClass() const override;
};

struct PinnacleGalleryMessage final : Msg::Message {
    int32_t Id = 0;
    std::string Ja, En, ZhTw;
    const Msg::MessageClass& GetClass() const override;
};

// A text in one language; all languages share the id.
struct I18nMessage final : Msg::Message {
    std::string Id, Text, Tag, Variant;
    LangType Lang = LangType::Ja;
    const Msg::MessageClass& GetClass() const override;
};

// An entry of the developers' menu, with an asterisk before its name for each level.
struct DebugMenuInfo final : Msg::Message {
    std::string Name, Action, Shortcut;
    const Msg::MessageClass& GetClass() const override;
};

// A chapter that the developers' remote control can jump to.
struct SpRemoteDebug final : Msg::Message {
    std::string Name;
    const Msg::MessageClass& GetClass() const override;
};

}  // namespace Master
