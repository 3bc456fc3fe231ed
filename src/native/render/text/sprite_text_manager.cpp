/*
 * Shows captions in two ways: plain entries become glyphs right below ObjectPlaces, grouped ones
 * hang below a group object of their own. For each list doRender opens the pool, clears the words,
 * hides the groups and registers the fonts, and only then looks up characters. Both ways go
 * through GlyphOf, InksOf and TakeGlyph and afterwards set what differs between them, such as
 * corners, layer, bounds and scale. Glyphs and groups are reused from list to list, so each way
 * has to overwrite what the other may have left on a glyph.
 */
#include "native/render/text/sprite_text_manager.h"

#include <fmt/format.h>

#include "engine/objects/type.h"
#include "native/render/cameras/camera_manager.h"
#include "native/render/library_values.h"
#include "native/render/text/glyph_shader.h"

DESCRIBE(SpriteTextManager) {
    c.Base<Component>();
    c.Static("Enabled", &SpriteTextManager::Enabled);
    c.Static("LogEnabled", &SpriteTextManager::LogEnabled);
    c.Field("ObjectPlaces", &SpriteTextManager::ObjectPlaces);
}

static const SpriteTextManager::Receiver spriteTextLists;

namespace {

constexpr float screenTextDepth = -0.5f, firstFontsLift = 0.05f;
constexpr float groupReach = 1500;  // a glyph of a group is drawn wherever the camera looks
constexpr std::int32_t wideBlank = 0x3000;
constexpr int cameraLayers[] = {0, 1, 2};

// The library's corners run round the letter.
std::array<Vector2, 4> ScreenCorners(const std::vector<float>& numbers) {
    const auto corner = [&](int x) { return CentredPoint(At(numbers, x), At(numbers, x + 1)); };
    return {corner(0), corner(2), corner(6), corner(4)};
}

GlyphRenderer::Quad GroupCorners(const std::vector<float>& numbers, bool isOnScreen) {
    if (isOnScreen) {
        const auto flat = ScreenCorners(numbers);
        return {Vector3(flat[0], 0), Vector3(flat[1], 0), Vector3(flat[2], 0), Vector3(flat[3], 0)};
    }
    // In space a corner has three numbers, so the swap of the last two corners reads 9 before 6.
    const auto corner = [&](int x) { return Vector3(At(numbers, x), At(numbers, x + 1), At(numbers, x + 2)); };
    return {corner(0), corner(3), corner(9), corner(6)};
}

// In a split view each camera has words of its own.
int GroupLayer(bool isOnScreen, int cameraNo) {
    // Without a camera manager the view counts as not split, and the camera number of the entry is
    // then not looked at.
    const bool isSplit = CameraManager::Instance && CameraManager::Instance->IsRapidMode;
    if (!isSplit) return isOnScreen ? LayerTextView : LayerTextWorld;
    // The layers of the cameras follow one another: camera 2 on the screen gets LayerTextView0 +
    // 2. The table has entries for cameras 0 to 2.
    return (isOnScreen ? LayerTextView0 : LayerModelChara0) + At(cameraLayers, cameraNo);
}

// Alpha stays as it is: (1, 0.25, 0, 0.5) becomes (0, 0.75, 1, 0.5).
Color Inverse(Color color) { return {1 - color.r, 1 - color.g, 1 - color.b, color.a}; }

}  // namespace

void SpriteTextManager::doRender(const Msg::SpriteTextList& list) {
    // This comes before anything is touched, so while disabled the glyphs, words and groups of the
    // last list are left as they are.
    if (!Enabled) return;
    const auto showing = spriteTextList_.Begin();
    words.Clear();
    // TakeGroup switches on again those that this list needs; the others stay hidden, but are kept
    // for later lists.
    for (const auto& group : groupFolder_) group->SetActive(false);
    FontManager::Instance->RegistFont(list.Fonts);
    size_t groups = 0;
    for (const Entry& entry : list.Spritetexts) {
        words.BeginText();
        // Only grouped entries count up, so a plain entry between two grouped ones leaves no gap
        // in the indexes.
        if (entry.Mode & InGroup) {
            SetText3D(entry, TakeGroup(groups++));
        } else {
            SetText(entry);
        }
    }
}

void SpriteTextManager::SetText(const Entry& entry) {
    for (const Character& character : entry.Texts) {
        const auto found = GlyphOf(entry, character);
        if (!found) continue;
        const Inks inks = InksOf(character, found->fontError);
        const auto corners = ScreenCorners(character.Pos);
        // The lift goes into the pivot alone; the corners are handed over unchanged.
        const Vector2 pivot = PivotOf(corners) + Vector2(0, entry.FontNo == 0 ? firstFontsLift : 0);

        SpriteTextInfo& glyph = TakeGlyph(entry, character, *found, inks.outline, *ObjectPlaces);
        glyph.SetQuadAround({pivot, screenTextDepth}, corners, inks.top, inks.bottom, GlyphRenderer::Split::Falling);
        // The glyph may have served in a group before and would otherwise keep the huge bounds set
        // there.
        glyph.FixedBounds.reset();
        glyph.GetObject().Layer = LayerUi;
        // A wide blank still takes a glyph and is noted in the words, but is shrunk to nothing.
        glyph.GetObject().Scale = Vector3(character.Code == wideBlank ? 0 : 1);
    }
}

void SpriteTextManager::SetText3D(const Entry& entry, Object& group) {
    const bool isOnScreen = entry.Mode & GroupOnScreen;
    for (const Character& character : entry.Texts) {
        const auto found = GlyphOf(entry, character);
        if (!found) continue;
        const int layer = GroupLayer(isOnScreen, entry.CameraNo);
        const Inks inks = InksOf(character, found->fontError);
        const auto corners = GroupCorners(character.Pos, isOnScreen);

        SpriteTextInfo& glyph = TakeGlyph(entry, character, *found, inks.outline, group);
        glyph.SetQuad(corners, inks.top, inks.bottom, GlyphRenderer::Split::Rising);
        const Vector3 middle = glyph.LocalBounds().Center();
        // The bounds reach 1500 from the middle along each axis: a middle at x = 10 gives -1490 to
        // 1510.
        glyph.FixedBounds = Bounds{middle - groupReach, middle + groupReach};
        glyph.GetObject().Layer = layer;
        // The corners are already given in the group's own space. A reused glyph may still have
        // the place of a caption, or the zero scale of a wide blank, so both are put back.
        glyph.GetObject().Position = Vector3(0);
        glyph.GetObject().Scale = Vector3(1);
    }
}

// The index may be at most the number of groups there are, since only one is added at a time.
// doRender keeps to this by counting up from 0. Index 0 is named "Group:1".
Object& SpriteTextManager::TakeGroup(size_t index) {
    if (index == groupFolder_.size()) {
        const size_t number = Counted(static_cast<std::int64_t>(index) + 1, "groups");
        groupFolder_.push_back(Object::Create(fmt::format("Group:{}", number), ObjectPlaces));
    }
    groupFolder_[index]->SetActive(true);
    return *groupFolder_[index];
}

// A space is noted in the words here, so this must run once for each character. One that the font
// lacks also gives none, but leaves no trace in the words.
std::optional<FontCharacter> SpriteTextManager::GlyphOf(const Entry& entry, const Character& character) {
    if (character.Code == ' ') {
        words.AddBlank();
        return std::nullopt;
    }
    const auto code = static_cast<std::uint32_t>(character.Code);
    return FontManager::Instance->GetFontCharacter(FontGroup::SpriteText, entry.FontNo, code);
}

SpriteTextManager::Inks SpriteTextManager::InksOf(const Character& character, bool fontError) {
    At(character.Color, 3);  // there are four, though the last is of no use
    if (fontError) return {FontErrorColor, FontErrorColor, FontErrorColor};
    const Inks inks{ColorParse(character.Color[0]), ColorParse(character.Color[1]), ColorParse(character.Color[2])};
    // Only the two colours of the face are turned round. The outline needs no change, as
    // SetMaterialParam paints the rim of inverted letters white.
    return character.Mode & Inverted ? Inks{Inverse(inks.top), Inverse(inks.bottom), inks.outline} : inks;
}

SpriteTextInfo& SpriteTextManager::TakeGlyph(const Entry& entry, const Character& character, const FontCharacter& found,
                                             Color outline, Object& parent) {
    SpriteTextInfo& glyph = spriteTextList_.Take([&] { return GlyphRenderer::Make<SpriteTextInfo>(&parent); });
    // A glyph from the pool may still hang below another parent. Left there, a plain caption would
    // vanish along with a hidden group.
    if (glyph.GetObject().Parent().Get() != &parent) glyph.GetObject().SetParent(&parent);
    glyph.SetGlyph(found);
    glyph.SortingOrder = entry.Header.SortOrderNo;
    // Flags and outline can differ from one character to the next, so the glyph's own material is
    // set rather than a cached one.
    SetMaterialParam(glyph.KeptMaterial(), found.fontData, found.fontError, character.Mode, outline);
    words.Add(character.Code, glyph);
    return glyph;
}

void SpriteTextManager::SetMaterialParam(Material& material, const FontData& fontData, bool fontError, int flags,
                                         Color outline) {
    using namespace GlyphShader;
    // An inverted letter has a rim even without Outlined. A shadow wins over a rim: flags 0x90 ask
    // for both, and OutlineOn becomes 0 while UnderlayOn becomes 1.
    const bool hasRim = flags & (Inverted | Outlined), hasShadow = flags & Shadowed;
    material.Set(FaceColor, fontError ? FontErrorColor : Color::White());
    material.Set(OutlineOn, hasRim && !hasShadow ? 1.0f : 0.0f);
    material.Set(UnderlayOn, hasShadow ? 1.0f : 0.0f);
    if (hasRim) {
        material.Set(OutlineColor, flags & Inverted ? Color::White() : outline);
        material.Set(FaceDilate, fontData.faceDilate);
        material.Set(OutlineWidth, flags & Inverted ? 1 : fontData.outlineWidth);
    }
    if (hasShadow) {
        material.Set(UnderlayColor, Color::Black());
        material.Set(UnderlayOffset, Vector4(0.25f, 0, 0, 0));
        material.Set(UnderlayDilate, 0.05f);
        material.Set(UnderlaySoftness, 0.0f);
    }
    // This has to follow the block for the rim, which would otherwise put its own colour over that
    // of the error.
    if (fontError) material.Set(OutlineColor, FontErrorColor);
}

std::shared_ptr<Material> SpriteTextManager::GetCacheMaterial2(const FontData& fontData, std::string_view format,
                                                               bool fontError) {
    // The format only goes to the cache; the material is filled with no flags, whatever the format
    // says.
    return cacheMaterials__.Get(*fontData.fontAsset, format, fontError, [&](Material& material) {
        SetMaterialParam(material, fontData, fontError, 0, Color::White());
    });
}

Vector3 SpriteTextManager::GetCenterPosition(const Object& object) {
    const auto renderers = object.GetAll<Renderer>(true, true);
    if (renderers.empty()) return object.WorldPosition();
    // The box starts from a real renderer, since an empty one at the origin would draw the centre
    // towards it. Boxes from 2 to 4 and from 6 to 12 have their centre at 7, not at 6, the mean of
    // their own centres.
    Bounds all = renderers.front()->WorldBounds();
    for (const auto& renderer : renderers) {
        const Bounds own = renderer->WorldBounds();
        all = {glm::min(all.min, own.min), glm::max(all.max, own.max)};
    }
    return all.Center();
}
