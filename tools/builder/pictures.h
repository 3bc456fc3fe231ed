// Draws the SVG sources. Small pictures of one folder share textures, because those that are shown together then cost
// one draw call.
#pragma once

#include "assets.h"

std::string DrawPng(const std::filesystem::path& drawing);

// A texture and a sprite. What takes long about them can be prepared on any thread.
void PreparePicture(const std::filesystem::path& drawing);
void AddPicture(const std::filesystem::path& drawing, const std::string& name, AssetBook& assets);

// Both for each picture below the folder, named "folder/picture".
void AddPictures(const std::filesystem::path& folder, AssetBook& assets);
