// A texture to draw into that sources can write: `minimap: {RenderTarget: {Width: 256, Height: 256}}`.
#pragma once

#include "engine/draw/texture.h"

class RenderTarget : public Asset {
public:
    int Width = 256, Height = 256;

    const std::shared_ptr<Texture>& GetTexture() const { return texture; }

    void OnLoad(AssetBytes bytes) override;

private:
    std::shared_ptr<Texture> texture;
};

// What has been drawn into a texture, with the rows from the bottom up. Nothing is drawn in a frame that nobody looks
// at: ask with Screen::NeedPicture, and read at the end of that frame.
Picture ReadBack(Texture& target, const Rect& pixels);
Color ReadPixel(Texture& target, int x, int y);
