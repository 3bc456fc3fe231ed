// The shaders behind the story library's names. A few texts serve them all: a name only switches their features.
#pragma once

#include <array>
#include <string_view>

struct SpriteShader {
    enum Feature : unsigned {
        Corners = 1 << 0,     // multiplied by the colours of the corners
        Picture = 1 << 1,     // and by "_samp"
        Added = 1 << 2,       // plus red, green and blue of the added colour
        Gray = 1 << 3,        // the picture loses its colours
        DropsClear = 1 << 4,  // nothing where it is wholly clear
        DropsFaint = 1 << 5,  // nor where its alpha is at most "_alpha_test_value"
        Threshold = 1 << 6,   // the picture's red only says how much of the colour is there: for wipes
        Multiplied = 1 << 7,  // by a second picture
        Cover = 1 << 8,       // the picture's red is the alpha: for letters
        Solid = 1 << 9,       // the picture's alpha does not count
        RedOnly = 1 << 10,    // one channel of the picture, in gray
        GreenOnly = 1 << 11,
        BlueOnly = 1 << 12,
        AlphaOnly = 1 << 13,
        AddedAlpha = 1 << 14,  // the added colour's alpha counts too: in the twins, whose names end in "_alpha"
        General = 1 << 15,     // told by its material whether the corners count and whether to multiply alpha in
    };

    std::string_view name;
    unsigned features = 0;
};

extern const std::array<SpriteShader, 8> GeneralShaders;
// Each of these has a twin.
extern const std::array<SpriteShader, 12> spFlashPixelShaderTypeNames;  // by FlashPixelShaderType
extern const std::array<SpriteShader, 56> spPixelShaderNames_;          // by PixelShaderId

// These take several pictures: "_samp0" and on.
constexpr std::string_view CatchGroundShader = "VYX/pixel_shader_catch_game_bg";
constexpr std::string_view CatchGroundOfThreeShader = "VYX/pixel_shader_catch_game_bg3";
constexpr std::string_view AnagramItemShader = "VYX/pixel_shader_anagram_item_base";
constexpr std::string_view AnagramDoubledShader = "VYX/pixel_shader_anagram_item_bas2";
constexpr std::string_view BurstShader = "VYX/SpriteBurst";

// What the draw state switches on in any of them, so that a sprite pays only for what it uses.
constexpr std::string_view ScissorKeyword = "SCISSOR_ON", MaskKeyword = "MASK_ON", OutlineKeyword = "ONLY_OUTLINE_ON";
