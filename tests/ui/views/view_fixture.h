// For views and their parts: a frame of the story library's to fill in, and the pad as the library would get it.
#pragma once

#include "core/util/for_now.h"
#include "tests/ui/ui_fixture.h"
#include "ui/views/base_game_view.h"

class ViewFixture : public UiFixture {
protected:
    using Keys = Msg::UpdateFrameData::Types;

    ViewFixture() {
        AppBrowser::Instance->ViewHolder = Object::Create("ViewHolder", ui);
        TakePad();
    }

    static std::uint32_t Bit(Keys::SpPadKeyIndex key) { return 1u << key; }
    static std::uint32_t TakePad() {
        const std::uint32_t word = VirtualInputManager::Instance().GameUpdatePad(0);
        VirtualInputManager::Instance().ClearInputData();
        return word;
    }

    Msg::UpdateFrame screen;
};
