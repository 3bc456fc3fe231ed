// The log of the gifts from people whom the pawn has met on the board.
#pragma once

#include <string>
#include <vector>

#include "game/characters/stats/character_list.h"

namespace IkuseiNPCList {

struct NpcLog {
    std::vector<int> totalGotNpcGift;    // who gave
    std::vector<int> totalGotNpcRarity;  // and the best card of them that the player owned then
    NPCList CurrentGotGift;

    void SetNpc(const NPCList& npc);

    std::string CreateSaveData() const;
    void LoadData(const std::string& text);  // appends
};

}  // namespace IkuseiNPCList
