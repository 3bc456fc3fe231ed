// What templates name and bundles hold: pictures, sounds, fonts, clips and their like. Shared while in use.
//
// An asset's class is described like any other. The content builder writes its fields, among them references to other
// assets; pictures, sounds and movies have raw bytes besides.
#pragma once

#include <memory>
#include <string>
#include <string_view>

// Bytes inside a file that is kept open, or in memory, as long as somebody holds them.
struct AssetBytes {
    std::string_view view;
    std::shared_ptr<const void> keep;
    std::string_view origin;  // the bundle, for messages
};

class Asset {
public:
    virtual ~Asset() = default;

    std::string Name;

    // After the fields are read. Runs on a worker thread: no objects, no drawing calls. Errors are exceptions.
    virtual void OnLoad(AssetBytes bytes) {}
};
