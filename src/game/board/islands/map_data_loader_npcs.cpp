// The people on the board besides the pawn: who they are, and their tokens.
#include <algorithm>

#include "core/util/text.h"
#include "engine/services/log.h"
#include "engine/services/random.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/map/npc_choice.h"
#include "game/board/moving/board_squares.h"
#include "game/board/moving/people.h"
#include "game/board/run/qav_game_master.h"
#include "game/characters/skills/qav_character_property.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/training/record/qav_user_data.h"

namespace {

CharacterDataManager& Characters() { return *CharacterDataManager::Instance; }

void LeaveSquare(const NowActiveNpcInfo& npc) {
    if (npc.currentMasu) npc.currentMasu->SetNPCData(nullptr);
}

}  // namespace

// Takes the choice off the list for the next call.
const MapDataLoader::CharacterRow* MapDataLoader::PickNPC(SpriteIds& notNeedNPC) const {
    // The caller's list grows on each call: the trainee first, then the challenger while the
    // player has the challenge card state, and the choice last. Handing one list to several calls
    // therefore keeps the choices apart. The result is null once no candidate is left.
    notNeedNPC.push_back(Trainee().CharacterInfo.SpriteId);
    if (ChallengeCardNPC && QAVGameMaster::Instance->Player->isGotChallengeCardState) {
        notNeedNPC.push_back(ChallengeCardNPC->NpcSpriteId);
    }
    // `auto` makes a copy here, so striking people out leaves the manager's own list as it is.
    auto candidates = Characters().GetCharacterListDictionary();
    std::erase_if(candidates, [&](const CharacterRow* row) { return !MayBeNpc(row->SpriteId, notNeedNPC); });
    if (candidates.empty()) return nullptr;
    const CharacterRow* chosen = candidates[Random::Range(0, static_cast<int>(candidates.size()))];
    notNeedNPC.push_back(chosen->SpriteId);
    return chosen;
}

// The looks follow the character, but the inclination type is the trainee's, whoever the token
// shows.
void MapDataLoader::DressNPC(BoardToken& npc, const CharacterRow& character) {
    const auto& looks = characterSelecter->GetCharacterDataByKey(character.m_ID);
    npc.SetupPlayer({}, Trainee().CharacterInfo.InclinationType, looks);
}

void MapDataLoader::SetUpNPCData(BoardToken& npc, const Ref<Masu>& masu, const CharacterRow& character) {
    DressNPC(npc, character);
    npc.SetToMasuPosition(masu, true);
}

// What they give depends on the best card of them that the player owns.
void MapDataLoader::SendNPCDataToMasu(Masu& goal, const CharacterRow& character) {
    // Two keys are at work: cards are looked up by `m_ID`, what the person gives by the sprite
    // number. A sprite id that does not parse counts as 0.
    const int id = Characters().GetCharacterBySpriteId(character.SpriteId).m_ID;
    const auto rarity = GachaCardAndPresentManager::Instance->GetCharaCardTopRarityById(id);
    goal.SetNPCData(&Characters().GetNPCList(ParseNumber<int>(character.SpriteId).value_or(0), rarity));
}

// A place without a token gets a new one.
void MapDataLoader::PlaceNPC(NowActiveNpcInfo place, const CharacterRow& character) {
    // `currentMasu` must be set, since it is dereferenced below. The place enters the list last,
    // because the move empties the local one.
    if (!place.npc) place.npc = TakeToken("Npc");
    place.npc->needSaveNpc = true;
    SetUpNPCData(*place.npc, place.currentMasu, character);
    SendNPCDataToMasu(*place.currentMasu, character);
    NowActiveNPCList.push_back(std::move(place));
}

// Appends to NowActiveNPCList without clearing it. One exclusion list runs through the whole loop,
// so what is chosen for one place is known to the next.
void MapDataLoader::CreateRandomNPC(std::vector<NowActiveNpcInfo> goalMasuList, SpriteIds havingNpcList) {
    for (NowActiveNpcInfo& place : goalMasuList) {
        if (const CharacterRow* character = PickNPC(havingNpcList)) {
            PlaceNPC(std::move(place), *character);
        } else {
            // With nobody left to choose, a token handed over for this place is destroyed, or it
            // would linger without an entry in the list.
            Destroy(place.npc ? &place.npc->GetObject() : nullptr);
        }
    }
}

void MapDataLoader::ChangeNPCMasu(std::vector<NowActiveNpcInfo> goalMasuInfo) {
    // The list has to be empty before CreateRandomNPC appends to it, or the former entries would
    // stay beside the new ones.
    const auto former = std::exchange(NowActiveNPCList, {});
    for (size_t i = 0; i < former.size(); ++i) {
        // Must come before the new people are placed: a goal may be the same square, and clearing
        // it later would wipe the newcomer's data.
        LeaveSquare(former[i]);
        Object& token = former[i].npc->GetObject();
        token.SetActive(false);
        if (i < goalMasuInfo.size()) {
            // Only the token is handed on; the person is drawn anew. With three former people and
            // two goals, the first two tokens are reused and the third is destroyed. With one
            // former and three goals, PlaceNPC takes two new tokens.
            goalMasuInfo[i].npc = former[i].npc;
        } else {
            Destroy(&token);
        }
    }
    CreateRandomNPC(std::move(goalMasuInfo));
}

// Who stood on a square that is out of reach now is dropped, and nobody else with them.
void MapDataLoader::SetLastNPC() {
    const std::vector<int> pairs = QAVGameMaster::Instance->QAV_INGAME_SAVE_DATA->NpcMasuIdDictionary;
    // The saved list is flat, character id and square number in turn: {12, 40, 7, 55} puts
    // character 12 on square 40 and 7 on 55. A lone last number is ignored.
    for (size_t i = 0; i + 1 < pairs.size(); i += 2) {
        const auto places = People::GetTargetMasuList({pairs[i + 1]});
        if (places.empty()) {
            Log::Info("dicIndex is out of range");
        } else {
            PlaceNPC(places.front(), Characters().GetCharacterById(pairs[i]));
        }
    }
}

std::vector<std::pair<int, int>> MapDataLoader::GetNowActiveNpcMasuIdDictionary() const {
    std::vector<std::pair<int, int>> stored;
    for (const NowActiveNpcInfo& place : NowActiveNPCList) {
        // Tokens not marked for saving and people without a square are left out. The pairs keep
        // the order, id before square, in which SetLastNPC reads them.
        if (!place.npc->needSaveNpc || !place.currentMasu) continue;
        stored.emplace_back(place.npc->GetCharacterId(), place.currentMasu->uId);
    }
    return stored;
}

std::vector<Ref<BoardToken>> MapDataLoader::CopyNowActiveNpc() {
    std::vector<Ref<BoardToken>> copies;
    for (const NowActiveNpcInfo& place : NowActiveNPCList) {
        if (!place.currentMasu) continue;
        const Ref<BoardToken> copy = Copy(place.npc->GetObject(), &GetObject())->Get<BoardToken>();
        SetUpNPCData(*copy, place.currentMasu, Characters().GetCharacterById(place.npc->GetCharacterId()));
        const Vector3 original = place.npc->GetPosition();
        // Placing the copy on the square has set its z, which is kept; x and y are taken from the
        // original. The copies do not enter NowActiveNPCList.
        copy->SetPosition({original.x, original.y, copy->GetPosition().z});
        copies.push_back(copy);
    }
    return copies;
}

const NowActiveNpcInfo* MapDataLoader::GetClosestNpcMasu() {
    // Sorts the member list itself, so its order changes. The distances are used as they stand and
    // must be up to date before the call. The pointer returned is good only until the list is next
    // changed or sorted.
    std::ranges::sort(NowActiveNPCList, {}, &NowActiveNpcInfo::distanceToPlayer);
    return NowActiveNPCList.empty() ? nullptr : &NowActiveNPCList.front();
}

// ---- the challenger

void MapDataLoader::CreateChallengeCardNPC(int npcID) {
    // An earlier challenger stays as it was in this case; removing one is up to
    // KillChallengeCardNPC.
    if (npcID == -1) return;
    const CharacterRow& character = Characters().GetCharacterBySpriteId(std::to_string(npcID));
    // A second challenger takes over the token of the first, so there is one at most. The argument
    // is a sprite number, but `NPCid` stores the character's `m_ID`.
    const Ref<BoardToken> token = ChallengeCardNPC ? ChallengeCardNPC->NPC : TakeToken("Challenger");
    ChallengeCardNPC = {token, character.m_ID, character.SpriteId};
    token->GetObject().SetParent(Maps.front());  // it stays outside while the pawn is in a building
    DressNPC(*token, character);
    PutChallengerOnItsSquare();
    token->ShowAura(true);
}

void MapDataLoader::PutChallengerOnItsSquare() {
    if (!ChallengeCardNPC) return;
    ChallengeCardNPC->NPC->GetObject().SetActive(true);
    // The first challenge square found on the first map is taken. If there is none, the token is
    // shown where it already is.
    for (const auto& square : Maps.front()->GetAll<Masu>(true, true)) {
        if (IsChallengeSquare(*square)) return ChallengeCardNPC->NPC->SetToMasuPosition(square, true);
    }
}

void MapDataLoader::KillChallengeCardNPC() {
    if (ChallengeCardNPC) Destroy(&ChallengeCardNPC->NPC->GetObject());
    ChallengeCardNPC.reset();
}

int MapDataLoader::GetChallengeNPCID() const {
    // A challenger whose token is hidden counts as nobody and gives -1.
    return ChallengeCardNPC && ChallengeCardNPC->NPC->GetObject().ActiveSelf() ? ChallengeCardNPC->NPCid : -1;
}
