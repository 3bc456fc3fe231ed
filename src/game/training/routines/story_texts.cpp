/*
 * Turns the library's lists of placed letters into labels on sheets or plates. Each list replaces
 * the one before: the sheets go off, labels are filled by index, and Show sets the words, size and
 * place of a label and switches on the sheet under it. Labels are reused, so their number only
 * grows. The backdrop follows the frame messages instead.
 */
#include "game/training/routines/story_texts.h"

#include <algorithm>

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/objects/type.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "native/link/game_extension.h"
#include "native/link/message_processor.h"

DESCRIBE(StoryTexts) {
    c.Base<Component>();
    c.Field("Backdrop", &StoryTexts::Backdrop);
    c.Field("Sheets", &StoryTexts::Sheets);
    c.Field("Item", &StoryTexts::Item);
    c.Field("Font", &StoryTexts::Font);
}

static const MessageProcessor<Msg::TextList> lists([](const auto& list) {
    if (StoryTexts::HasInstance()) StoryTexts::Instance->ResvMessage(*list);
});

namespace {

constexpr float plateWidth = 760, margin = 96;

// Red is in the highest byte and alpha in the lowest: 0xFF000080 gives red 1, green and blue 0,
// alpha about 0.5.
Color ToColor(std::uint32_t code) {
    const auto part = [&](int shift) { return static_cast<float>(code >> shift & 255) / 255; };
    return {part(24), part(16), part(8), part(0)};
}

// What stands between "<" and ">" sets the look of what follows.
std::vector<int32_t> WithoutTags(const std::vector<int32_t>& codes) {
    std::vector<int32_t> letters;
    bool isTag = false;
    for (const int32_t code : codes) {
        // Set before the test and cleared after it, so both brackets are dropped too. A tag that
        // is never closed swallows the rest.
        isTag |= code == '<';
        if (!isTag) letters.push_back(code);
        isTag &= code != '>';
    }
    return letters;
}

bool IsOn(const Object& sheet, const Object& item) {
    const Vector4 middle(item.LocalRect().Center(), 0, 1);
    return sheet.LocalRect().Contains(glm::inverse(sheet.LocalToWorld()) * item.LocalToWorld() * middle);
}

}  // namespace

void StoryTexts::UpdateIInteractive(const Msg::UpdateFrame& frame) {
    Backdrop->SetActive(frame.QavEventDrama.Mode == Msg::QavEventDrama::Types::RunEvent &&
                        !QavEventDramaView::IsPaused);
}

void StoryTexts::ResvMessage(const Msg::TextList& list) {
    if (items.empty()) items.push_back(Item);
    while (items.size() < list.Texts.size()) items.push_back(Copy(*Item, Item->Parent().Get()));
    for (const auto& sheet : Sheets) sheet->SetActive(false);
    for (size_t i = 0; i < items.size(); ++i) {
        // Show reads the first numbers of Pos, so a text with none must not reach it.
        const bool isUsed = i < list.Texts.size() && !list.Texts[i].Pos.empty();
        items[i]->SetActive(isUsed);
        if (isUsed) Show(list.Texts[i], *items[i]);
    }
}

void StoryTexts::Show(const Msg::TextList::Types::TextInfo& text, Object& item) const {
    const auto letters = WithoutTags(text.Codes);
    const auto label = item.GetInChildren<Text>(true);
    label->SetText(Msg::TextOf(letters));
    // Only the first colour counts. Without one, a reused label keeps the colour it had.
    if (!text.Vcolor.empty()) label->Color = ToColor(static_cast<std::uint32_t>(text.Vcolor[0]));

    // The first letter that can be seen tells the size of all, and where the row begins.
    Vector2 begin{text.Pos[0], text.Pos[1]};
    float blanks = 0;
    for (size_t i = 0; i < letters.size() && 4 * i + 3 < text.Pos.size(); ++i) {
        const Glyph* glyph = Font->FindOwn(static_cast<char32_t>(letters[i]));
        if (!glyph || glyph->Source.width <= 0) {
            blanks += glyph ? glyph->Advance : 0;
            continue;
        }
        const float* quad = &text.Pos[4 * i];
        // A quad 30 wide, a PixelSize of 40 and a glyph 20 wide in its source give size 60. With
        // quad[0] at 100, a corner of 0.1 and blanks of 0.5, the row then begins at 100 - 36 = 64.
        label->Size = std::round((quad[2] - quad[0]) * Font->PixelSize / glyph->Source.width);
        begin = {quad[0] - (glyph->Corner.x + blanks) * label->Size,
                 quad[3] + (glyph->Corner.y - Font->Ascent) * label->Size};
        break;
    }
    // Place and size must be set before the search for a sheet, which goes by the middle of the
    // label.
    item.AnchoredPosition = Msg::GameExtension::ToUiPosition(begin);
    item.SizeDelta = label->PreferredSize();

    const auto sheet = std::ranges::find_if(Sheets, [&](const auto& each) { return IsOn(*each, item); });
    if (sheet != Sheets.end()) (*sheet)->SetActive(true);
    if (const auto plate = item.GetInChildren<Image>(true)) {
        plate->SetSwitchedOn(sheet == Sheets.end());
        // A label 500 wide gives 260 here, one 700 wide the margin of 96.
        plate->GetObject().SizeDelta.x = std::max(margin, plateWidth - item.SizeDelta.x);
    }
}
