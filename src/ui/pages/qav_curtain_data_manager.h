// The table of curtains: what frames each screen where the device shows more than the layout of 16:9.
#pragma once

#include <map>

#include "content/sheets/data_convert_base.h"

struct CurtainSettingData {
    bool Show = false;    // else the curtain is hidden for this screen
    std::string Texture;  // a picture of the curtain's atlas
    float PixelPerUnit = 0;
};

class QavCurtainDataManager : public DataConvertBase<QavCurtainDataManager> {
public:
    // By the name of a screen, or one that it chooses. None: the curtain stays as it is.
    static const CurtainSettingData* GetPageOrModalCurtainData(const std::string& name);

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    std::map<std::string, CurtainSettingData> curtains;
};
