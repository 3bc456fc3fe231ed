#include "engine/objects/math.h"

#include <cmath>

Quaternion FromEuler(Vector3 degrees) {
    const Vector3 r = glm::radians(degrees);
    return glm::angleAxis(r.y, Vector3(0, 1, 0)) * glm::angleAxis(r.x, Vector3(1, 0, 0)) *
           glm::angleAxis(r.z, Vector3(0, 0, 1));
}

Vector3 ToEuler(Quaternion q) {
    const glm::mat3 m = glm::mat3_cast(q);  // m[column][row] of Ry * Rx * Rz
    const float sinX = -m[2][1];
    Vector3 r;
    if (std::abs(sinX) < 0.99999f) {
        r = {std::asin(sinX), std::atan2(m[2][0], m[2][2]), std::atan2(m[0][1], m[1][1])};
    } else {  // looking straight up or down: all of the turn is given to y
        r = {std::copysign(glm::half_pi<float>(), sinX), std::atan2(-m[0][2], m[0][0]), 0};
    }
    return glm::degrees(r);
}
