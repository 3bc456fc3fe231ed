// Shows the words of the story library in plain labels, each where the library has put it. Its pictures don't show yet.
#pragma once

#include "core/util/singleton.h"
#include "messages/texts.h"
#include "ui/views/base_game_view.h"

class Font;

class StoryTexts : public TovixSingleton<StoryTexts>, public IInteractive {
public:
    Ref<Object> Backdrop;             // there while a story plays
    std::vector<Ref<Object>> Sheets;  // on the backdrop; each is there while words stand on it
    Ref<Object> Item;                 // the first label, others are copies. Its plate is for words on no sheet
    std::shared_ptr<::Font> Font;     // in which the library measures

    void ResvMessage(const Msg::TextList& list);
    void UpdateIInteractive(const Msg::UpdateFrame& frame) override;

private:
    void Show(const Msg::TextList::Types::TextInfo& text, Object& item) const;

    std::vector<Ref<Object>> items;
};
