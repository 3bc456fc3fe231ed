// Vectors, colours and rectangles as the whole game uses them. Space is left-handed: x right, y up, z forward.
#pragma once

#define GLM_FORCE_LEFT_HANDED
#define GLM_FORCE_XYZW_ONLY
#include <glm/ext/matrix_transform.hpp>
#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

using Vector2 = glm::vec2;
using Vector3 = glm::vec3;
using Vector4 = glm::vec4;
using Matrix = glm::mat4;
using Quaternion = glm::quat;

struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    bool operator==(const Color&) const = default;
    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    Color operator*(const Color& o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }

    static constexpr Color White() { return {1, 1, 1, 1}; }
    static constexpr Color Black() { return {0, 0, 0, 1}; }
    static constexpr Color Clear() { return {0, 0, 0, 0}; }
};

struct Rect {
    float x = 0, y = 0, width = 0, height = 0;  // x and y are the lower left corner

    bool operator==(const Rect&) const = default;
    float XMax() const { return x + width; }
    float YMax() const { return y + height; }
    Vector2 Center() const { return {x + width / 2, y + height / 2}; }
    Vector2 Size() const { return {width, height}; }
    bool Contains(Vector2 p) const { return p.x >= x && p.x < XMax() && p.y >= y && p.y < YMax(); }
};

// Two places count as the same when they are less than 0.00001 apart.
inline bool SamePlace(Vector3 a, Vector3 b) { return glm::dot(a - b, a - b) < 1e-10f; }

// Angles in degrees, turned about z first, then x, then y.
Quaternion FromEuler(Vector3 degrees);
Vector3 ToEuler(Quaternion rotation);

inline float Clamp01(float value) { return value < 0 ? 0 : value > 1 ? 1 : value; }
inline float Lerp(float from, float to, float t) { return from + (to - from) * t; }
