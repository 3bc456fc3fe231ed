/*
 * Checks how the values of a sprite message become a shader, a sorting order, blending and a
 * scissor rectangle, mostly by tables of inputs and expected results. No stage is needed: the
 * functions are called directly and their results, or the values they set in a Material, are
 * compared. What tests do change outside themselves, the objects of the World and the window's
 * size, they put back at their end.
 */
#include "native/render/sprites/draw_state.h"

#include <gtest/gtest.h>

#include "engine/draw/screen.h"
#include "engine/objects/world.h"
#include "native/render/sprites/shader_manager.h"

namespace {

// A text wins and loses its ending. Without one the type decides, and only type 10 passes the
// choice on to the number. Types and numbers outside their tables give an empty name, not an
// error.
TEST(ShaderCatalogue, NamesAShaderByTextThenByTypeThenByNumber) {
    const struct {
        const char* text;
        int type, number;
        const char* name;
    } cases[] = {
        {"own.pcg", 1, 1, "VYX/own"},
        {"", 5, 1, "VYX/game_flash_pixel_shader_n_c_ct_1_atr"},
        {"", 11, 1, "VYX/game_flash_pixel_shader_n_c_ct_1_binary_aa_atr_mul"},
        {"", 10, 46, "VYX/sp_pixel_shader_movie"},
        {"", 10, 55, "VYX/sp_pixel_shader_cubemap_n_n_a"},
        {"", 10, 56, ""},
        {"", 10, -1, ""},
        {"", 12, 1, ""},
        {"", -1, 1, ""},
    };
    for (const auto& c : cases) {
        Msg::ShaderParam param;
        param.PixelShaderName = c.text;
        param.FlashPixelShaderType = static_cast<Msg::FlashPixelShaderType>(c.type);
        param.PixelShaderId = static_cast<Msg::Sp2PixelShaderTableId>(c.number);
        EXPECT_EQ(ShaderManager::GetPixelShaderName(param), c.name);
    }
}

TEST(ShaderCatalogue, ArchiveAndPatternChooseTwinOrGeneralShader) {
    const auto shaders = Object::Create("Shaders")->Add<ShaderManager>();
    // A regular expression that is searched for anywhere in the name, so "an_old_1" matches too.
    // The file's name counts as well, but not when the archive is empty.
    shaders->useGeneralShaderItems_ = "old_[0-9]";
    const std::string plain = "VYX/game_flash_pixel_shader_n_c_c_1";
    const struct {
        const char *archive, *file;
        int extra;
        std::string shader;
    } cases[] = {
        {"br_window", "a", 0, plain},
        {"x/br_window_2", "a", 1, plain + "_alpha"},
        {"success_chara_course_dialog", "a", 0, plain + "_alpha"},
        {"an_old_1", "a", 0, "general"},
        {"a", "old_2", 0, "general"},
        {"", "old_2", 0, plain},
    };
    for (const auto& c : cases) {
        Msg::ShaderParam param;
        param.ExShaderParam = c.extra;
        const auto shader = shaders->getShader(param, c.archive, c.file);
        // No shader of its own means that the general one is to be used, which is why null is a
        // valid answer here. The "_alpha" twin is chosen either by ExShaderParam or by the
        // archive's name alone.
        EXPECT_EQ(shader ? shader->Name : "general", c.shader) << c.archive << " " << c.file;
    }
    World::Clear();
}

// Each known piece of a name adds its lift to the number in the header: "t_hkt_mondai" turns 1
// into 501, and several pieces in one path add up to 4010. A sum beyond the range stops at
// INT32_MAX instead of wrapping round.
TEST(DrawState, LiftsOfTheSortingOrderAddUp) {
    const struct {
        const char *archive, *file;
        int number, order;
    } cases[] = {
        {"harbour", "sky", -5, -5},
        {"t_hkt_mondai", "", 1, 501},
        {"help_page help_tutorial_ help_top", "Curtain", 1, 4011},
        {"help_black", "", INT32_MAX - 1, INT32_MAX},
    };
    for (const auto& c : cases) {
        Msg::SpriteList::Types::SpriteInfo sprite;
        sprite.QltPath = c.archive;
        sprite.FilePath = c.file;
        sprite.Header.SortOrderNo = c.number;
        EXPECT_EQ(CalcSortingOrder(sprite), c.order) << c.archive;
    }
}

TEST(DrawState, UnknownBlendOperationIsAnErrorExceptForMaps) {
    Msg::ShaderParam param;
    param.BlendParamSrcColor = Msg::SpDrawStateBlendConstantColor;
    param.BlendParamDestColor = Msg::SpDrawStateBlendOne;
    param.BlendFuncColor = Msg::SpDrawStateBlendFuncEnumMax;
    param.BlendFuncAlpha = Msg::SpDrawStateBlendFuncMin;
    EXPECT_THROW(BlendingOf(param), std::invalid_argument);
    // With ConvertBlendOp as the converter an unknown operation does not throw. The constant
    // colour as source factor becomes zero, so the sprite adds nothing and the ground stays.
    const Blending lenient = BlendingOf(param, ConvertBlendOp);
    EXPECT_EQ(lenient.color, (BlendRule{BlendRule::Factor::Zero, BlendRule::Factor::One}));
    EXPECT_EQ(lenient.alpha.Operation, BlendRule::Operations::Minimum);
}

TEST(DrawState, ScissorsFollowTheCanvasOnScreensOfOtherShapes) {
    const struct {
        int width, height;
        Vector4 ofSprite;  // left, top, right, bottom
        Vector4 ofMap;     // left, bottom, right, top
    } cases[] = {
        {2400, 1080, {720, 810, 1200, 540}, {720, 536, 1200, 808}},
        {960, 720, {236.75f, 496, 481.78f, 360}, {240, 358, 480, 494}},
        {960, 600, {236.75f, 436, 481.78f, 300}, {240, 298, 480, 434}},
    };
    Msg::ShaderParam param;
    // On 2400 by 1080 the canvas is 1920 wide with 240 free on each side, so 480 becomes 720. Maps
    // take the height from 1080: 1080 - 272 = 808. Sprites count it in 1088ths: 1080 * (1 - 272 /
    // 1088) = 810. On 960 by 720 the canvas is halved and lifted by 90, so a map's top is 90 + 540
    // - 136 = 494.
    param.Scissor2d = {480, 272, 960, 544};
    for (const auto& c : cases) {
        Screen::SetWindowSize(c.width, c.height);
        Material material;
        scissor(param, material);
        // Sprites keep two corners in two values of the material, whereas maps put the whole
        // rectangle into the first.
        const Vector4 corners(Vector2(material.Get(ShaderId("_scissor2d_0"))),
                              Vector2(material.Get(ShaderId("_scissor2d_3"))));
        EXPECT_LT(glm::distance(corners, c.ofSprite), 0.02f) << c.width;
        EXPECT_FALSE(SpriteManagerEx::Scissor(material, param.Scissor2d));
        EXPECT_EQ(material.Get(ShaderId("_scissor2d_0")), c.ofMap) << c.width;
        EXPECT_TRUE(SpriteManagerEx::Scissor(material, {0, 0, 960, 544}));
    }
    // The window's size is shared by all tests, and others count on this one.
    Screen::SetWindowSize(1920, 1080);
}

}  // namespace
