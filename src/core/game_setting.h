// The game's switches, open to everybody. The configuration can set each of them.
#pragma once

struct GameSetting {
    inline static bool UseEncodeSaveData = true;  // the save file is enciphered
};
