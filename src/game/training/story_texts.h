// Shows the words of the story library in plain labels, each where the library has put it. Its pictures don't show yet.
#pragma once

#include "core/util/singleton.h"
#include "messages/texts.h"

class StoryTexts : public TovixSingleton<StoryTexts> {
public:
    Ref<Object> Backdrop;  // behind the words, while there are any
    Ref<Object> Item;      // the first label, with a plate around it; others are copies of it
    float SheetTop = 0;    // words below this height stand on the backdrop's own sheet and need no plate

    void ResvMessage(const Msg::TextList& list);

private:
    void Show(const Msg::TextList::Types::TextInfo& text, Object& item) const;

    std::vector<Ref<Object>> items;
};
