/*
 * Builds the table that gives each text look its shadow type and, for the four ADV looks written
 * out below, a rim width and colour as well. TextManager reads it by the number of the look.
 */
#include "native/render/text/text_looks.h"

#include <utility>

namespace {

constexpr float widthOfSize = 0.05f;

// From the first to the last. Their rim has the colour of the item and the width of the font's material.
constexpr std::pair<eFONT_LOOK, eFONT_LOOK> framedLooks[] = {
    {eFONT_LOOK_ADV_CHOICE_SELE, eFONT_LOOK_ADV_CHOICE_SELE},
    {eFONT_LOOK_T_CHOICE_SELE, eFONT_LOOK_T_CHOICE_SELE},
    {eFONT_LOOK_T_ZARVIN_USO_UNSELE, eFONT_LOOK_T_ZARVIN_USO_UNSELE},
    {eFONT_LOOK_T_CLUESHOT_SHOOT, eFONT_LOOK_T_HATTEN},
    {eFONT_LOOK_T_CLASH_MESSAGE2, eFONT_LOOK_MAP_CHANGE4},
    {eFONT_LOOK_T_RIRON_LIVEHALL_NORMAL, eFONT_LOOK_T_DRIVE_QUESTION2},
};

}  // namespace

// The extra place makes eFONT_LOOK_MAX itself a valid index. The lambda is called on the spot, so
// the finished table can be const.
const std::array<FontItemSettingData, eFONT_LOOK_MAX + 1> GFontType = [] {
    std::array<FontItemSettingData, eFONT_LOOK_MAX + 1> looks;
    looks[eFONT_LOOK_ADV_MESSAGE] = {SP_FONT_SHADOW_TYPE_NON, 1 * widthOfSize, 0x00000000};
    // The width comes to 2 * 0.05 = 0.1.
    looks[eFONT_LOOK_ADV_STRONG] = {SP_FONT_SHADOW_TYPE_FRAME, 2 * widthOfSize, 0xB24700FF};
    looks[eFONT_LOOK_ADV_MIND] = {SP_FONT_SHADOW_TYPE_FRAME, 2 * widthOfSize, 0x0656C7FF};
    looks[eFONT_LOOK_ADV_SYSTEM] = {SP_FONT_SHADOW_TYPE_NON, 2 * widthOfSize, 0x002900FF};
    for (const auto [first, last] : framedLooks) {
        // Both ends belong to the range, so a pair of equal looks marks one row.
        for (size_t look = first; look <= last; ++look) looks[look]._m_shadow_type = SP_FONT_SHADOW_TYPE_FRAME;
    }
    return looks;
}();
