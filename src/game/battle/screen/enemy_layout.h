// How an enemy stands in its slot, by the height of its picture.
#pragma once

struct EnemyLayout {
    float y = 0;  // of the picture's middle
    float scale = 1;
    float shadowWidth = 0;
    bool isTall = false;  // its status icon moves up
    float aside = 1;      // the scale of the whole figure in an outer slot, where a giant stands farther back
};

constexpr EnemyLayout LayoutOfEnemy(float pictureHeight) {
    if (pictureHeight > 512) return {120, 1, 480, true, 0.75f};
    if (pictureHeight > 256) return {80, 1.2f, 576, true};
    return {-30, 1.4f, 288, false};
}
