// The small picture that stands for an event in the gallery: a background, and people in front of it.
#pragma once

#include <map>
#include <string>
#include <vector>

class SheetRow;
class SheetTable;

class EventThumbnail {
public:
    struct Character {
        enum class ECoordType { None, Absolute, Ratio };

        int Id = 0;  // a sprite id
        int FaceId = 0;
        ECoordType CoordType = ECoordType::None;
        int PosX = 0;  // from the middle, in percent of the way to the edge
    };

    int BgId = 0;
    std::vector<Character> Characters;

    static void InitializeEventThumbnailData(const SheetTable& table);
    static const EventThumbnail& GetEventThumbnailData(const std::string& scriptId);  // std::out_of_range without one

private:
    void Add(const SheetRow& row);
    void AddAdvBg(const SheetRow& row);
    void AddAdvChar(const SheetRow& row);

    static std::map<std::string, EventThumbnail> thumbnails;  // by the event's id
};
