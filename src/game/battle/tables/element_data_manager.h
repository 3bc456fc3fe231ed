// The materials ("elements") that the menu's battles drop and that crafting uses up.
#pragma once

#include "content/sheets/data_convert_base.h"
#include "content/sheets/keyed_rows.h"

struct ElementList {
    // These ids stand for the first three kinds of coin.
    static constexpr int FirstCoin = 171, LastCoin = 173;
    static bool IsCoin(int id) { return id >= FirstCoin && id <= LastCoin; }

    int element_ID = 0;
    std::string element_Name;  // by which other tables name it
    int appear_Level = 0;
    std::string name_Key;

    std::string ElementName() const;  // in the player's language
    std::string JpName() const;
};

class ElementDataManager : public DataConvertBase<ElementDataManager> {
public:
    std::vector<const ElementList*> GetElementLists() const { return elements.All(); }
    const ElementList* GetElementByID(int id) const { return elements.Find(id); }  // none when it is unknown
    const ElementList* GetElementByElementName(const std::string& name) const;     // the same, with a line in the log

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    void ReadElements(const SheetTable& table);

    KeyedRows<int, ElementList> elements;
};
