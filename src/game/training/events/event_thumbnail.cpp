/*
 * Builds the gallery's pictures from rows that each add a part to the thumbnail of one event.
 * InitializeEventThumbnailData empties the shared map and passes the rows to Add, which chooses
 * the handler by the tag; GetEventThumbnailData reads the map afterwards.
 */
#include "game/training/events/event_thumbnail.h"

#include "content/sheets/sheet.h"
#include "core/util/text.h"
#include "engine/services/log.h"

std::map<std::string, EventThumbnail> EventThumbnail::thumbnails;

void EventThumbnail::InitializeEventThumbnailData(const SheetTable& table) {
    thumbnails.clear();
    for (const SheetRow& row : table.Rows(0)) {
        // The first row of an id creates its thumbnail, and later rows with that id add to it.
        if (row.cells.size() > 1) thumbnails[row.Text(0)].Add(row);
    }
}

const EventThumbnail& EventThumbnail::GetEventThumbnailData(const std::string& scriptId) {
    const auto found = thumbnails.find(scriptId);
    if (found == thumbnails.end()) throw std::out_of_range(scriptId + " is not defined.");
    return found->second;
}

void EventThumbnail::Add(const SheetRow& row) {
    const std::string_view tag = row.At(1);
    if (tag == "ADV_BG") AddAdvBg(row);
    if (tag == "ADV_CHAR") AddAdvChar(row);
    // These tags are refused, while a tag unknown to this method is passed over without a word.
    if (tag == "WND_BG" || tag == "WND_CHAR" || tag == "WND_ITEM") row.Fail(1, "a tag that the gallery can show");
}

void EventThumbnail::AddAdvBg(const SheetRow& row) { BgId = row.Int(2); }

void EventThumbnail::AddAdvChar(const SheetRow& row) {
    using Type = Character::ECoordType;
    const Type type = EnumValue<Type>(row.At(4)).value_or(Type::None);
    // An unknown type is logged, but the person is still added, with None.
    if (type == Type::None) {
        Log::Error("EventThumbnail: Type {0} is not defined. (id: {1}, face id: {2}, pos x: {3})", row.At(4), row.At(2),
                   row.At(3), row.At(5));
    }
    Characters.push_back({row.Int(2), row.Int(3), type, ParseNumber<int>(row.At(5)).value_or(0)});
}
