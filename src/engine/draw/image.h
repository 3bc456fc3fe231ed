// A sprite on a canvas. Without a sprite it is a plain area of its colour.
#pragma once

#include "engine/draw/graphic.h"
#include "engine/draw/sprite.h"

class Image : public Graphic {
public:
    enum class Types {
        Simple,
        Sliced,  // the sprite's border keeps its size, what lies between is stretched
        Tiled,   // again and again, from the lower left corner
        Filled,  // a share of it, as in bars
    };
    enum class Fills { Horizontal, Vertical };

    std::shared_ptr<::Sprite> Sprite;
    std::shared_ptr<::Sprite> OverrideSprite;  // shown in its place while set
    Types Type = Types::Simple;
    bool PreserveAspect = false;        // of a simple or filled one
    float PixelsPerUnitMultiplier = 1;  // makes borders and tiles smaller

    float FillAmount = 1;
    Fills Fill = Fills::Horizontal;
    bool FillReversed = false;  // from the right, or from the top

    float AlphaThreshold = 0;  // the pointer passes through pixels with less alpha

    const std::shared_ptr<::Sprite>& Shown() const { return OverrideSprite ? OverrideSprite : Sprite; }
    void SetNativeSize();

    void Draw(DrawList& list, const Rect& rect) override;

protected:
    bool Covers(Vector2 point, const Rect& rect) const override;

private:
    // Where the parts of the picture begin and end along one axis, on the canvas and in pixels of the sprite.
    struct Cuts {
        int count = 2;
        float at[4], pixel[4];
    };
    Cuts CutsOf(int axis, const Rect& rect) const;
    void DrawTiles(DrawList& list, const Rect& rect) const;
    float Unit() const;  // of a pixel of the sprite
    Rect Fit(const Rect& rect) const;
};

// Of a screen that will soon be seen, or show more than it does. It may be a template.
void PreparePictures(const Object& screen);
