// Draws the library's captions and signs: text whose every character has four corners of its own, on the screen or in
// space.
#pragma once

#include "native/render/object_pool.h"
#include "native/render/render_manager.h"
#include "native/render/text/glyph_renderer.h"
#include "native/render/text/shown_words.h"

class SpriteTextManager : public RenderManager<SpriteTextManager, Msg::SpriteTextList> {
public:
    enum EntryFlags { InGroup = 1, GroupOnScreen = 2 };
    enum CharacterFlags { Outlined = 0x10, Inverted = 0x40, Shadowed = 0x80 };

    static inline bool LogEnabled = false;

    Ref<Object> ObjectPlaces;

    // What the flags don't ask for stays as it was.
    static void SetMaterialParam(Material& material, const FontData& fontData, bool fontError, int flags,
                                 Color outline);

    // Nothing calls these two.
    std::shared_ptr<Material> GetCacheMaterial2(const FontData& fontData, std::string_view format, bool fontError);
    static Vector3 GetCenterPosition(const Object& object);  // of all renderers below it, hidden ones too

    const ShownWords& Words() const { return words; }

protected:
    void doRender(const Msg::SpriteTextList& list) override;

private:
    using Entry = Msg::SpriteTextList::Types::SpriteTextInfo;
    using Character = Msg::SpriteTextList::Types::SpriteTextOneInfo;
    struct Inks {
        Color top, bottom, outline;
    };

    void SetText(const Entry& entry);
    void SetText3D(const Entry& entry, Object& group);
    Object& TakeGroup(size_t index);
    std::optional<FontCharacter> GlyphOf(const Entry& entry, const Character& character);  // none for a blank
    static Inks InksOf(const Character& character, bool fontError);
    SpriteTextInfo& TakeGlyph(const Entry& entry, const Character& character, const FontCharacter& found, Color outline,
                              Object& parent);

    ObjectPool<SpriteTextInfo> spriteTextList_;
    std::vector<Ref<Object>> groupFolder_;
    GlyphMaterials cacheMaterials__;
    ShownWords words;
};
