/*
 * Keeps which tab is in front; Show changes it and the tabs' looks, and Beside finds a neighbour
 * without changing anything.
 */
#include "game/battle/party/tab_strip.h"

#include "audio/audio_system.h"

DESCRIBE(TabStrip) {
    c.Base<Component>();
    c.Field("TabButtons", &TabStrip::TabButtons);
    c.Field("TabSelected", &TabStrip::TabSelected);
}

// Adding the count keeps -1 from going negative: from tab 0 of 5 it gives 4. There must be at
// least one tab.
int TabStrip::Beside(int offset) const {
    const int count = static_cast<int>(TabButtons.size());
    return (current + offset + count) % count;
}

bool TabStrip::Show(int tab) {
    if (tab == current) return false;
    if (std::exchange(current, tab) != -1) AudioSystem::Common_TabMenuSwithcSe();
    for (size_t i = 0; i < TabSelected.size(); ++i) TabSelected[i]->SetActive(static_cast<int>(i) == tab);
    return true;
}
