// Draws single letters that the library places one by one, whole or as triangles. Their fonts are those that the last
// sprite text list has named.
#pragma once

#include "native/render/object_pool.h"
#include "native/render/render_manager.h"
#include "native/render/text/glyph_renderer.h"

class SpriteMojiManager : public RenderManager<SpriteMojiManager, Msg::SpriteMojiList> {
public:
    enum Flags { OtherCorners = 0x80 };  // of a triangle

    static inline bool LogEnabled = false;

    Ref<Object> ObjectPlaces;

    // A format reads "0,FLAGS,#RRGGBBAA", with the character flags of sprite text and the colour of the rim.
    std::shared_ptr<Material> GetCacheMaterial(const FontData& fontData, std::string_view format, bool fontError);

protected:
    void doRender(const Msg::SpriteMojiList& list) override;

private:
    using Letter = Msg::SpriteMojiList::Types::SpriteMojiInfo;

    void Show(const Letter& letter, const FontCharacter& character);

    ObjectPool<SpriteTextInfo> spriteMojiList_;
    GlyphMaterials cacheMaterials__;
};
