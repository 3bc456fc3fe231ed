// Base of the managers that own the game's tables. Each names its sheet and turns its tables into records.
#pragma once

#include "content/sheets/data_downloader.h"
#include "engine/objects/type.h"

// The content builder lets each read its tables, too, so that the game never refuses them.
class SheetReader : public Component {
public:
    std::string DataLink;  // the sheet's name
    bool SkipDownload = false;

    // May come again after an error, and begins anew.
    virtual void DataProcess(const std::vector<SheetTable>& tables) = 0;
};

template <class T>
class DataConvertBase : public SheetReader {
public:
    static inline Ref<T> Instance;

    void OnWake() override {
        Instance = static_cast<T*>(this);
        GetObject().Root().SurviveSceneLoads();
        if (SkipDownload) return;
        DataDownloader::Register(this, [this]() -> DataDownloader::Loader {
            return {DataLink, [this](const std::vector<SheetTable>& tables) { DataProcess(tables); }};
        });
    }

    static void DescribeBase(Class<T>& c) {
        c.template Base<Component>();
        c.Field("DataLink", &DataConvertBase::DataLink);
        c.Field("SkipDownload", &DataConvertBase::SkipDownload);
    }
};
