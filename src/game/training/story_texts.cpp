/*
 * Turns each incoming text list into labels on the screen. ResvMessage keeps a growing row of
 * labels, starting with Item and adding copies when a list is longer than any before, and switches
 * off those it doesn't need. Show then fits one label to the bounds of its letters and sets its
 * words, colour and plate.
 */
#include "game/training/story_texts.h"

#include <algorithm>

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/type.h"
#include "native/link/game_extension.h"
#include "native/link/message_processor.h"

DESCRIBE(StoryTexts) {
    c.Base<Component>();
    c.Field("Backdrop", &StoryTexts::Backdrop);
    c.Field("Item", &StoryTexts::Item);
    c.Field("SheetTop", &StoryTexts::SheetTop);
}

// Lists that arrive while there is no StoryTexts are dropped.
static const MessageProcessor<Msg::TextList> lists([](const auto& list) {
    if (StoryTexts::HasInstance()) StoryTexts::Instance->ResvMessage(*list);
});

namespace {

constexpr float plateWidth = 760, margin = 96;

// Reads the bytes from the top as red, green, blue and alpha: 0xFF8000FF gives 1, about 0.5, 0 and
// 1.
Color ToColor(std::uint32_t code) {
    const auto part = [&](int shift) { return static_cast<float>(code >> shift & 255) / 255; };
    return {part(24), part(16), part(8), part(0)};
}

}  // namespace

void StoryTexts::ResvMessage(const Msg::TextList& list) {
    if (items.empty()) items.push_back(Item);
    while (items.size() < list.Texts.size()) items.push_back(&Copy(*Item, Item->Parent().Get()));
    for (size_t i = 0; i < items.size(); ++i) {
        // The index is tested first, so labels beyond the list never read from it. A text without
        // positions has no place and stays hidden.
        const bool isUsed = i < list.Texts.size() && !list.Texts[i].Pos.empty();
        items[i]->SetActive(isUsed);
        if (isUsed) Show(list.Texts[i], *items[i]);
    }
    Backdrop->SetActive(!list.Texts.empty());
}

void StoryTexts::Show(const Msg::TextList::Types::TextInfo& text, Object& item) const {
    // The corners start at opposite extremes so that the first letter replaces both.
    Vector2 first{1920, 1080}, last{0, 0};  // the corners of all letters
    // Each letter has four numbers, two for each corner. Letters {100, 200, 130, 240} and {130,
    // 205, 160, 240} span (100, 200) to (160, 240). An incomplete group at the end is skipped.
    for (size_t i = 0; i + 3 < text.Pos.size(); i += 4) {
        first = glm::min(first, {text.Pos[i], text.Pos[i + 1]});
        last = glm::max(last, {text.Pos[i + 2], text.Pos[i + 3]});
    }
    const Vector2 upper = Msg::GameExtension::ToUiPosition(first), lower = Msg::GameExtension::ToUiPosition(last);
    item.AnchoredPosition = {upper.x, lower.y};
    item.SizeDelta = {lower.x - upper.x, upper.y - lower.y};

    const auto label = item.GetInChildren<Text>(true);
    label->SetText(Msg::TextOf(text.Codes));
    if (!text.Vcolor.empty()) label->Color = ToColor(static_cast<std::uint32_t>(text.Vcolor[0]));
    if (const auto plate = item.GetInChildren<Image>(true)) {
        plate->SetSwitchedOn(upper.y > SheetTop);
        // Words 300 wide get 460, which makes 760 together. At 700 only 60 would be left, so the
        // margin of 96 applies.
        plate->GetObject().SizeDelta.x = std::max(margin, plateWidth - item.SizeDelta.x);
    }
}
