/*
 * Places the other people on the board, plays a meeting with one of them and moves them on
 * afterwards. Their squares are drawn from the walks of the last search, which must therefore have
 * run for the pawn's present place. In a meeting the two step apart, then the gift is given, then
 * a challenge letter may follow. Moving on has two halves: MoveNpcPositionData assigns new squares
 * at once and leaves copies of the old tokens with its caller, and DoMoveNpcAnimation fades such
 * copies out before the people appear at their new places.
 */
#include "game/board/moving/people.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "engine/services/random.h"
#include "game/board/cameras/main_game_camera_state_machine.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/map/challenge_event_data_manager.h"
#include "game/board/moving/challenge_letter_modal.h"
#include "game/board/moving/character_animation_manager.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/characters/stats/card_id.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/items/ikusei_card_data_manager.h"
#include "game/training/record/event_gain.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/record_routines.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

namespace People {

namespace {

using IkuseiNPCList::NPCList;
using QavIkuseiEnums::Card;
using Tokens = std::vector<Ref<BoardToken>>;

constexpr float aside = 0.3f;  // how far two who meet stand from the middle of their square
constexpr float strollTime = 1.25f, fadeTime = 1;

bool NpcMayStandOn(SquareIndex index) {
    const Ref<Masu> square = MoveHints().board.At(index);
    // An index without a square and a square without an entry in the table both end as a null
    // kind, which the return below refuses.
    const auto* kind = square ? MasuSelecter::Instance->GetMasuDataByMasuType(square->masuType) : nullptr;
    return kind && kind->AllowSetNpc && square != ThePawn().currentStopMasu && !IsChallengeSquare(*square) &&
           !GameMaster().mapLoader->IsUnderFog(square->islandID);
}

NowActiveNpcInfo PlaceAtEndOf(const Walk& walk) {
    const BoardSquares& board = MoveHints().board;
    // The last step of the walk names the square and the number of steps is the distance, so the
    // walk must not be empty.
    return {.currentMasu = board.At(walk.back().square),
            .distanceToPlayer = static_cast<int>(walk.size()),
            .path = board.PathOf(walk)};
}

std::vector<NowActiveNpcInfo> GetRandomNPCMasu(int masuCnt, int dicePower) {
    std::vector<NowActiveNpcInfo> places;
    for (const Walk* walk : DrawSquares(MoveHints().nextMovableMasuDictionary, masuCnt, dicePower, NpcMayStandOn)) {
        places.push_back(PlaceAtEndOf(*walk));
    }
    if (std::ssize(places) < masuCnt) Log::Info("NPC BUGGGGGGGGGGGG!!!");  // usual in small rooms
    return places;
}

Tokens ActiveTokens() {
    Tokens tokens;
    for (const NowActiveNpcInfo& npc : GameMaster().mapLoader->GetNowActiveNpcList()) tokens.push_back(npc.npc);
    // Entries without a token are dropped here, so that callers can use each one untested.
    std::erase(tokens, nullptr);
    return tokens;
}

Routine SplitPlayerAndNpc(Ref<BoardToken> npc) {
    const Ref<BoardToken> pawn = GameMaster().Player;
    pawn->Stroll(GoDirection::Left, {aside, 0, 0}, 0.5f);
    npc->Stroll(GoDirection::Right, {-aside, 0, 0}, 0.5f);
    // Both strolls take half a second and run side by side; the slightly longer wait lets them end
    // before the cheering starts. From the middle of the square the two end up 0.6 apart.
    co_await Seconds(0.55f);
    for (const auto& token : {pawn, npc}) token->AnimationManager->DoHappy();
    co_await Seconds(1);
    for (const auto& token : {pawn, npc}) token->AnimationManager->DoIdle();
}

void ReceiveCard(Card card) {
    Trainee().CardBag.AddCard(card);
    AudioSystem::PlaySe("J7_SE_156");
}

Routine ReceiveGift(NPCList npc) {
    CharacterIkuseiData& trainee = Trainee();
    const CharacterList& giver = CharacterDataManager::Instance->GetCharacterBySpriteId(std::to_string(npc.m_Id));
    std::string message = Phrase("msg_npc_find", {{"npc", Phrase(LanguageDataGroup::CharacterName, giver.Name)}});
    // A card id that the card data does not know gives no card, and the message then tells of the
    // meeting alone.
    if (const auto* card = IkuseiCardDataManager::Instance->GetCardListByCardId(static_cast<Card>(npc.GiveCard))) {
        Log::Info("NPC Id:{} NPC Gift Id:{}　ID:{} カードを取る:{}", npc.m_Id, npc.GiveCard, int(card->m_ID),
                  card->m_ItemName);
        ReceiveCard(card->m_ID);
        message +=
            "\n" + Phrase("msg_npc_find_card", {{"card", Phrase(LanguageDataGroup::IkuseiCard, card->m_ItemName)}});
    }

    // The new stats are worked out here, before the meeting is entered in the logs below. The wait
    // for the window comes last, so the records do not depend on when the player closes it.
    const auto shown = OpenStatusChange(
        {.NewProperty = StatsAfterMeeting(trainee, npc.GrowProperty), .Message = message, .Giver = giver.SpriteId});
    trainee.NpcLog.SetNpc(npc);
    trainee.EventLog.AddEvent(IkuseiEventData::EventLog(npc.GrowProperty));
    co_await shown;
}

// The screen darkens; what the caller does next is not seen until `Brighten`.
Routine Darken(float duration) {
    Browser::ShowModal(fmt::format("SimpleFadeModal?SimpleFadeType=3&Duration={}", duration));
    // The wait is the same whatever the duration: with 1.5 the caller goes on a second before that
    // time is over.
    co_await Seconds(0.5f);
}

Routine Brighten() {
    Browser::CloseModal("SimpleFadeModal");
    co_await Browser::ShowModalUntilGone("SimpleFadeModal?SimpleFadeType=2&Duration=1.5");
}

// The tokens are taken by value because the routine goes on after the call, when a list such as
// the temporary one from DoNpcLeave is gone.
Routine WalkAway(Tokens tokens) {
    for (const Ref<BoardToken>& token : tokens) {
        token->Stroll(GoDirection::Up, {0, 0, -aside}, strollTime);
        token->FadeTo(0, fadeTime);
    }
    // The fade ends after 1 second and the stroll after 1.25, so this one wait covers both.
    co_await Seconds(strollTime);
}

Ref<BoardToken> GetMatchedNPC() {
    const auto& people = GameMaster().mapLoader->GetNowActiveNpcList();
    const auto met = std::ranges::find(people, ThePawn().currentStopMasu, &NowActiveNpcInfo::currentMasu);
    // Null when nobody shares the pawn's square; MatchNpc then leaves out the scenes that need a
    // token.
    return met == people.end() ? nullptr : met->npc;
}

bool getChallengeCardThisTime() {
    QavPlayer& pawn = ThePawn();
    // Once a card has been won, no other is drawn while the state stays set. A call refused here
    // does not count as a meeting either.
    if (pawn.isGotChallengeCardState || GameMaster().mapLoader->CurrentMapName != MapName::MainMap) return false;
    const int rate = ChallengeEventDataManager::Instance->GetRateByNpcCount(pawn.metNpcCount);
    // A rate of 30 wins on rolls from 1 to 30, and a rate of 0 never wins.
    const bool drawn = Random::Range(1, 101) <= rate;
    // The exchange stands before the ||, so the debug wish is used up even when the draw has won
    // by itself.
    pawn.isGotChallengeCardState = std::exchange(pawn.debugChallenge, false) || drawn;
    // Each miss raises the count from which the next rate is looked up; a win starts it again at
    // 0.
    pawn.metNpcCount = pawn.isGotChallengeCardState ? 0 : pawn.metNpcCount + 1;
    return pawn.isGotChallengeCardState;
}

void ResetPlayerPosition() {
    QavPlayer& pawn = ThePawn();
    // Only x is put right, as a meeting moves the pawn aside along x alone. A pawn already in the
    // middle takes no step.
    const float away = pawn.currentStopMasu->GetPosition().x - pawn.GetPosition().x;
    if (std::abs(away) > 0.001f) pawn.Stroll(GoDirection::Right, {away, 0, 0}, 0.5f);
}

// The challenger is taken to the challenge square, and the camera comes down on it from above.
Routine DoSetChallengeNPCAndMoveCamera(NPCList npc, Ref<BoardToken> token) {
    co_await Darken(1.5f);
    BoardCameras().SetNormalCameraDampTime(20);
    token->needSaveNpc = false;
    GameMaster().mapLoader->CreateChallengeCardNPC(npc.m_Id);
    token->ShowAura(false);
    token->GetObject().SetActive(false);

    const Ref<Object> aim = GameMaster().CameraFollowAndAimTarget;
    if (const Ref<Masu> square = FindChallengeSquare()) aim->SetParent(&square->GetObject());
    // Set after the parent, so that it counts from the challenge square: the aim starts 6 above it
    // and sinks to 0 below.
    aim->Position = {0, 6, 0};
    co_await Brighten();
    ResetPlayerPosition();
    Tween::Y(aim, 0, 1.5f);
    // A little longer than the tween of 1.5 seconds, so the camera has come down before the caller
    // darkens the screen again.
    co_await Seconds(1.6f);
}

Routine PlayGetChallengeCardPerformance(NPCList npc, Ref<BoardToken> token) {
    token->ShowAura(true);
    AudioSystem::PlaySe("QAV_SE_039");
    BoardCameras().SetNormalCameraDampTime(0);
    co_await Seconds(1);
    token->Stroll(GoDirection::Left, {0.2f, 0, 0}, 1);
    co_await Seconds(1);

    // The name travels inside an address, where a character such as & would otherwise be read as
    // part of its syntax.
    Browser::ShowModal("ChallengeLetterModal?Name=" + EscapeForAddress(npc.Name));
    const Ref<ChallengeLetterModal> letter = ChallengeLetterModal::Instance;
    // The letter stays open during the camera's trip: its text is awaited here and its end after
    // the return. MatchNpc closes it.
    co_await Until([letter] { return letter->EndText; });
    co_await DoSetChallengeNPCAndMoveCamera(npc, token);

    co_await Darken(0.5f);
    GameMaster().DoResetCameraPosition();
    co_await Brighten();
    letter->ShowGetChallengeCardText();
    co_await Until([letter] { return letter->EndEvent; });
}

}  // namespace

// ---- squares

void MoveNPCToRandomMasu(int NPCCnt, int dicePower) {
    GameMaster().mapLoader->ChangeNPCMasu(GetRandomNPCMasu(NPCCnt, dicePower));
}

std::vector<NowActiveNpcInfo> GetTargetMasuList(const std::vector<int>& uIds) {
    const std::vector<Walk>& walks = MoveHints().nextMovableMasuDictionary.Walks();
    const auto uIdAtEnd = [](const Walk& walk) { return MoveHints().board.Graph()[walk.back().square].uId; };
    std::vector<NowActiveNpcInfo> places;
    for (const int uId : uIds) {
        // Takes the first walk that ends on the id. An id that no walk reaches is left out, so the
        // result can be shorter than uIds and need not match it by index.
        const auto walk = std::ranges::find(walks, uId, uIdAtEnd);
        if (walk != walks.end()) places.push_back(PlaceAtEndOf(*walk));
    }
    return places;
}

// ---- a meeting

void DoMatchNpc(const NPCList& npc) {
    // MatchNpc holds this same act until it ends, so a second meeting cannot begin during the
    // first.
    if (!GameMaster().Is(Act::isCharacterMoveing)) ThePawn().StartRoutine(MatchNpc(npc));
}

Routine MatchNpc(NPCList npc) {
    const Acting onNPCMatching(Act::isCharacterMoveing);
    const Ref<BoardToken> token = GetMatchedNPC();
    if (token) co_await SplitPlayerAndNpc(token);
    co_await ReceiveGift(npc);
    if (getChallengeCardThisTime()) {
        if (token) co_await ThePawn().StartRoutine(PlayGetChallengeCardPerformance(npc, token));
        if (const auto letter = ChallengeLetterModal::Instance) letter->DoClose();  // however that has ended
        // Given even when there was no token to play the scene with, since the draw has already
        // marked the card as won.
        ReceiveCard(Card::IKUSEI_CARD_Hatasicho);
    }
    co_await CheckCardbackpack();
}

// ---- they move on

QavPlayer::OriNpcData MoveNpcPositionData(bool metNpc, int dicePower) {
    // The copies have to be made before the people get new squares, because they are what still
    // stands on the old ones and can be seen leaving.
    QavPlayer::OriNpcData before{.oriNpcList = GameMaster().mapLoader->CopyNowActiveNpc()};
    const auto& copies = before.oriNpcList;
    const auto met = std::ranges::find(copies, ThePawn().currentStopMasu, &BoardToken::currentStopMasu);
    if (metNpc && met != copies.end()) before.npcCharacter = *met;

    MoveNPCToRandomMasu(RunState::PlayerNpcSpawnAmount(), dicePower);
    // With no steps left the pawn refuses to set out again.
    GameMaster().canMoveAmount = 0;
    GameMaster().OnCameraMoveMode();
    MoveHints().RemoveAllHint();
    return before;
}

Routine DoMoveNpcAnimation() {
    const Ref<QavPlayer> pawn = GameMaster().Player;
    // Taking the data off the pawn makes sure that a second call finds no copies to fade or
    // destroy again.
    const QavPlayer::OriNpcData before = std::exchange(pawn->oriNpcData_, {});
    if (before.npcCharacter) {
        // The opposite of the step that took this person aside in SplitPlayerAndNpc.
        before.npcCharacter->Stroll(GoDirection::Left, {aside, 0, 0}, 0.5f);
        co_await Seconds(0.5f);
    }
    Log::Info("leave npc");
    co_await WalkAway(before.oriNpcList);
    // The copies are destroyed only after WalkAway has waited, as its strolls and fades still use
    // them until then.
    for (const Ref<BoardToken>& copy : before.oriNpcList) Destroy(&copy->GetObject());

    if (pawn->isMatchNpc) {
        BoardCameras().SetNormalCameraDampTime(20);
        ResetPlayerPosition();
        co_await Seconds(0.5f);
        BoardCameras().SetNormalCameraDampTime(0);
    }
    Log::Info("show npc");
    co_await DoShowNpc();
    pawn->isMatchNpc = false;
}

Routine DoNpcLeave() { return WalkAway(ActiveTokens()); }

Routine DoShowNpc() {
    for (const Ref<BoardToken>& token : ActiveTokens()) {
        if (!token->currentStopMasu) continue;
        token->GetObject().SetActive(true);
        // Place and opacity are set before the stroll and the fade that start from them: the
        // person appears 0.3 behind the square, unseen, and walks the same 0.3 onto it.
        token->SetPosition(token->currentStopMasu->GetPosition() - Vector3(0, 0, aside));
        token->Stroll(GoDirection::Down, {0, 0, aside}, strollTime);
        token->SetOpacity(0);
        token->FadeTo(1, fadeTime);
    }
    co_await Seconds(strollTime);
}

}  // namespace People
