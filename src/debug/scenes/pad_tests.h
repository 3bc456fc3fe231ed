// Two scenes for trying a device by hand. Each writes into the label on its own object.
#pragma once

#include <array>
#include <deque>

#include "engine/objects/object.h"
#include "input/hid_input_data.h"

// Shows the sticks' values, and for every input a strip of what it did lately. The strips move on in each frame in
// which anything is pressed, else once a second.
class TestHidController : public Component {
public:
    static constexpr float AutoSkipTime = 1;
    static constexpr size_t StripLength = 32;

    static const char* DirectionGlyph(const HidInputData::DATA_AXIS& axis);  // Ｅ for directions that contradict

    void OnStart() override;
    void OnFrame() override;

private:
    void UpdateCommandText(bool force);

    std::array<std::deque<const char*>, 16> strips;  // the newest glyph last
    float timer = 0;
};

// Counts presses of the right button. Select stores the count among the preferences, and Start deletes their file.
class TestPlayerSlot : public Component {
public:
    void OnStart() override;
    void OnFrame() override;

private:
    int counter = 0;
};
