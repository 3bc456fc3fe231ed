// The other people on the board: where they stand, what comes of meeting one, and how they move on after each turn.
#pragma once

#include "engine/objects/routine.h"
#include "game/board/islands/now_active_npc_info.h"
#include "game/board/moving/qav_player.h"
#include "game/characters/stats/character_list.h"

namespace People {

// ---- squares for them, from the last search
void MoveNPCToRandomMasu(int NPCCnt, int dicePower);
std::vector<NowActiveNpcInfo> GetTargetMasuList(const std::vector<int>& uIds);

// ---- a meeting
Routine MatchNpc(IkuseiNPCList::NPCList npc);
void DoMatchNpc(const IkuseiNPCList::NPCList& npc);

// ---- they move on
QavPlayer::OriNpcData MoveNpcPositionData(bool metNpc, int dicePower);  // unseen as yet
Routine DoMoveNpcAnimation();
Routine DoNpcLeave();  // all of them; their tokens stay
Routine DoShowNpc();

}  // namespace People
