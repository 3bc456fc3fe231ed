// Draws the words of stories. The library has laid them out: it sends a rectangle and two colours for every letter.
#pragma once

#include "native/render/object_pool.h"
#include "native/render/render_manager.h"
#include "native/render/text/glyph_renderer.h"
#include "native/render/text/shown_words.h"

class TextManager : public RenderManager<TextManager, Msg::TextList> {
public:
    static inline bool LogEnabled = false;

    Ref<Object> ObjectPlaces;  // the lower left corner of the library's canvas

    static void SetMaterialParam(Material& material, bool fontError, int look, Color outline);
    static bool IsOutLine(int look);  // it has a rim of its own colour, and its letters are a little larger

    const ShownWords& Words() const { return words; }

protected:
    void doRender(const Msg::TextList& list) override;

private:
    using Item = Msg::TextList::Types::TextInfo;

    void ShowItem(const Item& item);
    void ShowLetter(const Item& item, std::int32_t code, const FontCharacter& character, size_t quad, int look);

    ObjectPool<TextListGlyph> textInfoList_;
    ShownWords words;
};
