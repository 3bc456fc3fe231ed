// The story library's vectors and colours as the engine's. Its third dimension is mirrored in x, its canvas measures
// 1920 x 1080 with y down, and its colours run to 255.
#pragma once

#include "core/util/app_util.h"
#include "engine/objects/math.h"
#include "messages/values.h"

namespace Msg::GameExtension {

inline Vector3 ToTarselVector3(const VyxVector3& v) { return {-v.X, v.Y, v.Z}; }
inline Vector3 ToRawVector3(const VyxVector3& v) { return {v.X, v.Y, v.Z}; }
inline Vector2 ToVector(const VyxVector2& v) { return {v.X, v.Y}; }
inline Vector3 ToColorVec3(const VyxColor& c) { return {c.R, c.G, c.B}; }
inline Color ToColor(const VyxColor& c) {
    const auto part = [](int32_t value) { return static_cast<float>(value) / 255; };
    return {part(c.R), part(c.G), part(c.B), part(c.A)};
}

inline VyxVector2 ToVyxVector(Vector2 v) {
    VyxVector2 vector;
    vector.X = v.x;
    vector.Y = v.y;
    return vector;
}
inline VyxVector3 ToVyxVector(Vector3 v) {  // without mirroring
    VyxVector3 vector;
    vector.X = v.x;
    vector.Y = v.y;
    vector.Z = v.z;
    return vector;
}

// A place on the library's canvas as a place on the game's.
inline Vector2 ToUiPosition(const VyxVector2& place) { return AppUtil::NativeToUiPosition(ToVector(place)); }

}  // namespace Msg::GameExtension
