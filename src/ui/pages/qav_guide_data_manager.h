// The table of button hints: what the strip shows for each page and modal, and how the strip moves.
#pragma once

#include <map>

#include "content/sheets/data_convert_base.h"

class QavGuideDataManager : public DataConvertBase<QavGuideDataManager> {
public:
    // A hint by its own text key, perhaps with "/" and the picture of another button; and the text that it shows, or
    // "Na" for its own.
    using GuideKey = std::pair<std::string, std::string>;
    struct GuideDataPack {
        std::string Setting;  // the strip's layout, "dir=leftdown&showdir=left"
        std::vector<GuideKey> Keys;
    };
    const GuideDataPack* GetTargetPageOrModalGuideData(const std::string& name) const;  // none: the screen has no hints

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    std::map<std::string, GuideDataPack> guides;
};
