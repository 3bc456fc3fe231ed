/*
 * Turns packed colours, columns of numbers and the corners of quads into the engine's types, each
 * function on its own.
 */
#include "native/render/library_values.h"

#include <cmath>

#include "native/render/list_checks.h"

Color ColorParse(std::int32_t rgba) {
    // The mask comes after the shift and drops the sign bits that a negative number brings along.
    // 0xFF8000FF becomes 1, 0.502, 0 and 1.
    const auto channel = [rgba](int shift) { return static_cast<float>(rgba >> shift & 255) / 255; };
    return {channel(24), channel(16), channel(8), channel(0)};
}

Matrix MatrixOf(const std::vector<Msg::VyxMatrix4>& columns) {
    Matrix matrix;
    for (int column = 0; column < 4; ++column) {
        for (int row = 0; row < 4; ++row) matrix[column][row] = At(At(columns, column).Val, row);
    }
    return matrix;
}

std::optional<Vector2> CrossingOfDiagonals(const std::array<Vector2, 4>& corners) {
    const auto cross = [](Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; };
    const Vector2 first = corners[3] - corners[0], second = corners[2] - corners[1];
    // For parallel lines the divisor is 0 and the result not finite, which the next line catches.
    // The corners (0,0), (2,0), (0,2) and (2,2) give 4 / 8, half of the way, so (1,1).
    const Vector2 crossing = corners[0] + first * (cross(corners[1] - corners[0], second) / cross(first, second));
    if (!std::isfinite(crossing.x) || !std::isfinite(crossing.y)) return std::nullopt;
    return crossing;
}
