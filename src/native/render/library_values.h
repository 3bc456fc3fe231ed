// How the story library's numbers become places and colours, and the layers on which its things are drawn.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <vector>

#include "engine/objects/math.h"
#include "messages/values.h"

// The library's canvas counts from its upper left corner.
constexpr int DllRenderWidth = 1920, DllRenderHeight = 1080;
constexpr float MatrixToScreenRaito = 100;  // pixels of the canvas in one unit of space

constexpr const char *TagSprite = "Sprite", *TagText = "Text", *TagModel = "Model";

// Which camera sees which layer is written in the stage's scene.
constexpr int LayerUi = 5;
constexpr int LayerSprite = 8, LayerSpriteFront = 9, LayerSpriteBack = 10;
constexpr int LayerModelFront = 11, LayerModelBack = 12;
constexpr int LayerTextWorld = 13, LayerTextView = 14, LayerTop = 15;
// Models that only some of the cameras 0, 1 and 2 see.
constexpr int LayerModelChara0 = 16, LayerModelChara1 = 17, LayerModelChara2 = 18;
constexpr int LayerModelChara01 = 19, LayerModelChara02 = 20, LayerModelChara12 = 21, LayerModelChara012 = 22;
constexpr int Flash3D = 23, LayerSplitView = 24;
constexpr int LayerTextView0 = 25, LayerTextView1 = 26, LayerTextView2 = 27;
constexpr int LayerSprite3D = 28, LayerMinigame = 29;

// A point of the canvas, in the space of the renderer's parent object.
inline Vector2 CanvasPoint(float x, float y) {
    return {x / MatrixToScreenRaito, (DllRenderHeight - y) / MatrixToScreenRaito};
}

// The same for numbers that run from -1 to 1 across the canvas, y upwards.
inline Vector2 CentredPoint(float x, float y) {
    return Vector2((x + 1) * DllRenderWidth, (y + 1) * DllRenderHeight) / (2 * MatrixToScreenRaito);
}

Color ColorParse(std::int32_t rgba);                           // 0xRRGGBBAA
Matrix MatrixOf(const std::vector<Msg::VyxMatrix4>& columns);  // an error when numbers are lacking

// A quad's corners go row by row, so 0 and 3 are opposite.
constexpr std::array QuadTriangles{3, 0, 1, 3, 2, 0};
// Where the line from corner 0 to corner 3 crosses that from 1 to 2; none when they don't.
std::optional<Vector2> CrossingOfDiagonals(const std::array<Vector2, 4>& corners);
