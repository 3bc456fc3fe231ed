// The pawn and the other people: meeting one, being challenged, and their moving on at the end of each turn.
#include <algorithm>

#include "audio/audio_system.h"
#include "engine/services/random.h"
#include "game/board/cameras/main_game_camera_state_machine.h"
#include "game/board/islands/map_data_loader.h"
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

namespace {

using IkuseiNPCList::NPCList;
using QavIkuseiEnums::Card;
using Tokens = std::vector<Ref<QavPlayer>>;

constexpr float aside = 0.3f;  // how far two who meet stand from the middle of their square
// WalkAway and DoShowNpc wait for strollTime alone, so fadeTime must stay the shorter of the two,
// or a token would still be fading when the wait ends.
constexpr float strollTime = 1.25f, fadeTime = 1;

// Builds a new list on each call and drops entries without a token, so callers may use each
// element without a test.
Tokens ActiveTokens() {
    Tokens tokens;
    for (const NowActiveNpcInfo& npc : GameMaster().mapLoader->GetNowActiveNpcList()) tokens.push_back(npc.npc);
    std::erase(tokens, nullptr);
    return tokens;
}

// The two step 0.3 to opposite sides, which leaves 0.6 between them if both stood in the middle.
// The wait is slightly longer than the stroll of 0.5, so the happy animation starts only when both
// have arrived.
Routine SplitPlayerAndNpc(Ref<QavPlayer> pawn, Ref<QavPlayer> npc) {
    pawn->Stroll(GoDirection::Left, {aside, 0, 0}, 0.5f);
    npc->Stroll(GoDirection::Right, {-aside, 0, 0}, 0.5f);
    co_await Seconds(0.55f);
    for (const auto& token : {pawn, npc}) token->AnimationManager->DoHappy();
    co_await Seconds(1);
    for (const auto& token : {pawn, npc}) token->AnimationManager->DoIdle();
}

void ReceiveCard(Card card) {
    Trainee().CardBag.AddCard(card);
    AudioSystem::PlaySe("J7_SE_156");
}

// Hands over the card first, if there is one, then shows message and new stats in one window.
// Stats and message are both put together before the two logs take in this meeting.
Routine ReceiveGift(NPCList npc) {
    CharacterIkuseiData& trainee = Trainee();
    const CharacterList& giver = CharacterDataManager::Instance->GetCharacterBySpriteId(std::to_string(npc.m_Id));
    std::string message = Phrase("msg_npc_find", {{"npc", Phrase(LanguageDataGroup::CharacterName, giver.Name)}});
    // An id without a card entry is no error: the message keeps its first line only and the bag
    // stays as it is.
    if (const auto* card = IkuseiCardDataManager::Instance->GetCardListByCardId(static_cast<Card>(npc.GiveCard))) {
        Log::Info("NPC Id:{} NPC Gift Id:{}　ID:{} カードを取る:{}", npc.m_Id, npc.GiveCard, int(card->m_ID),
                  card->m_ItemName);
        ReceiveCard(card->m_ID);
        message +=
            "\n" + Phrase("msg_npc_find_card", {{"card", Phrase(LanguageDataGroup::IkuseiCard, card->m_ItemName)}});
    }

    const auto shown = OpenStatusChange(
        {.NewProperty = StatsAfterMeeting(trainee, npc.GrowProperty), .Message = message, .Giver = giver.SpriteId});
    trainee.NpcLog.SetNpc(npc);
    trainee.EventLog.AddEvent(IkuseiEventData::EventLog(npc.GrowProperty));
    // Awaited only here, so both logs already hold the meeting when the caller goes on.
    co_await shown;
}

// The screen darkens; what the caller does next is not seen until `Brighten`.
Routine Darken(float duration) {
    Browser::ShowModal(fmt::format("SimpleFadeModal?SimpleFadeType=3&Duration={}", duration));
    co_await Seconds(0.5f);
}

// Returns only when the second fade is gone, so what follows a Brighten plays on a clear screen.
Routine Brighten() {
    Browser::CloseModal("SimpleFadeModal");
    co_await Browser::ShowModalUntilGone("SimpleFadeModal?SimpleFadeType=2&Duration=1.5");
}

// Takes the list by value because the routine outlives the call: DoNpcLeave passes a temporary.
// All tokens start together and share one wait.
Routine WalkAway(Tokens tokens) {
    for (const Ref<QavPlayer>& token : tokens) {
        token->Stroll(GoDirection::Up, {0, 0, -aside}, strollTime);
        token->FadeTo(0, fadeTime);
    }
    co_await Seconds(strollTime);
}

}  // namespace

// ---- a meeting

void QavPlayer::DoMatchNpc(const NPCList& npc) {
    // MatchNpc holds this same flag until it ends, so a second call during a meeting does nothing.
    if (!GameMaster().Is(Act::isCharacterMoveing)) StartRoutine(MatchNpc(npc));
}

// Order is greeting, gift, perhaps a challenge, then the check of the card bag, which must come
// last because both earlier steps can add cards. The npc is copied, as the reference given to
// DoMatchNpc need not last that long.
Routine QavPlayer::MatchNpc(NPCList npc) {
    const Acting onNPCMatching(Act::isCharacterMoveing);
    // May be null. Then the scenes with two figures are left out, but gift and challenge card are
    // still given.
    const Ref<QavPlayer> token = GetMatchedNPC();
    if (token) co_await SplitPlayerAndNpc(this, token);
    co_await ReceiveGift(npc);
    if (getChallengeCardThisTime()) {
        if (token) co_await StartRoutine(PlayGetChallengeCardPerformance(npc, token));
        if (const auto letter = ChallengeLetterModal::Instance) letter->DoClose();  // however that has ended
        ReceiveCard(Card::IKUSEI_CARD_Hatasicho);
    }
    co_await CheckCardbackpack();
}

// Compares squares by uId and returns the first match. The pawn must have a currentStopMasu;
// people without a square are passed over.
Ref<QavPlayer> QavPlayer::GetMatchedNPC() const {
    for (const NowActiveNpcInfo& npc : GameMaster().mapLoader->GetNowActiveNpcList()) {
        if (npc.currentMasu && npc.currentMasu->uId == currentStopMasu->uId) return npc.npc;
    }
    return nullptr;
}

// Draws 1 to 100, the upper bound being excluded, so a rate of 30 wins on 30 of 100 draws. The
// count passed in is that of earlier meetings without a challenge: 0 for the first. It changes
// state, so call it once per meeting. While a challenge is waiting, or off the main map, nothing
// is drawn or counted.
bool QavPlayer::getChallengeCardThisTime() {
    if (isGotChallengeCardState || GameMaster().mapLoader->CurrentMapName != MapName::MainMap) return false;
    const bool drawn = Random::Range(1, 101) <= ChallengeEventDataManager::Instance->GetRateByNpcCount(metNpcCount);
    // The exchange stands first so that debugChallenge is used up even when the draw has won as
    // well.
    isGotChallengeCardState = std::exchange(debugChallenge, false) || drawn;
    metNpcCount = isGotChallengeCardState ? 0 : metNpcCount + 1;
    return isGotChallengeCardState;
}

Routine QavPlayer::PlayGetChallengeCardPerformance(NPCList npc, Ref<QavPlayer> token) {
    token->ShowAura(true);
    AudioSystem::PlaySe("QAV_SE_039");
    BoardCameras().SetNormalCameraDampTime(0);
    co_await Seconds(1);
    token->Stroll(GoDirection::Left, {0.2f, 0, 0}, 1);
    co_await Seconds(1);

    Browser::ShowModal("ChallengeLetterModal?Name=" + EscapeForAddress(npc.Name));
    // Kept in a local because the letter is needed again after the camera trip, for its card text.
    // The lambdas copy it for the same reason.
    const Ref<ChallengeLetterModal> letter = ChallengeLetterModal::Instance;
    co_await Until([letter] { return letter->EndText; });
    co_await DoSetChallengeNPCAndMoveCamera(npc, token);

    co_await Darken(0.5f);
    GameMaster().DoResetCameraPosition();
    co_await Brighten();
    letter->ShowGetChallengeCardText();
    co_await Until([letter] { return letter->EndEvent; });
}

// The challenger is taken to the challenge square, and the camera comes down on it from above.
Routine QavPlayer::DoSetChallengeNPCAndMoveCamera(NPCList npc, Ref<QavPlayer> token) {
    co_await Darken(1.5f);
    BoardCameras().SetNormalCameraDampTime(20);
    // The swap happens behind the dark screen: a new token is created at the challenge square and
    // the one that was met is switched off, not destroyed.
    token->needSaveNpc = false;
    GameMaster().mapLoader->CreateChallengeCardNPC(npc.m_Id);
    token->ShowAura(false);
    token->GetObject().SetActive(false);

    const Ref<Object> aim = GameMaster().CameraFollowAndAimTarget;
    // Without a challenge square the target keeps its parent, and the descent from 6 to 0 plays
    // there.
    if (const Ref<Masu> square = FindChallengeSquare()) aim->SetParent(&square->GetObject());
    aim->Position = {0, 6, 0};
    co_await Brighten();
    ResetPlayerPosition();
    Tween::Y(aim, 0, 1.5f);
    // Slightly longer than the tween of 1.5, so the caller does not darken the screen before the
    // camera is down.
    co_await Seconds(1.6f);
}

// Undoes the side step of SplitPlayerAndNpc along x: with the square at 4 and the pawn at 4.3, it
// strolls by -0.3. It returns at once, so callers wait themselves.
void QavPlayer::ResetPlayerPosition() {
    const float away = currentStopMasu->GetPosition().x - GetPosition().x;
    if (std::abs(away) > 0.001f) Stroll(GoDirection::Right, {away, 0, 0}, 0.5f);
}

// ---- they move on

QavPlayer::OriNpcData QavPlayer::MoveNpcPositionData(bool metNpc, int dicePower) {
    // The copies must be taken before MoveNPCToRandomMasu, since they are to show everybody at the
    // old places. Null ones are dropped because DoMoveNpcAnimation uses each without a test.
    OriNpcData before{.oriNpcList = GameMaster().mapLoader->CopyNowActiveNpc()};
    std::erase(before.oriNpcList, nullptr);
    if (const NPCList* met = metNpc ? currentStopMasu->NPCdata : nullptr) {
        // The met person is known by m_Id, which corresponds to a sprite id, while a token gives a
        // character id; hence the way through the character's data.
        const auto copy =
            std::ranges::find(before.oriNpcList, std::to_string(met->m_Id), [](const Ref<QavPlayer>& token) {
                return CharacterDataManager::Instance->GetCharacterById(token->GetCharacterId()).SpriteId;
            });
        if (copy != before.oriNpcList.end()) before.npcCharacter = *copy;
    }

    MoveHints().MoveNPCToRandomMasu(RunState::PlayerNpcSpawnAmount(), dicePower);
    GameMaster().canMoveAmount = 0;
    GameMaster().OnCameraMoveMode();
    MoveHints().RemoveAllHint();
    return before;
}

Routine QavPlayer::DoMoveNpcAnimation() {
    // Takes the copies out of the member, so a further run cannot walk or destroy them again.
    const OriNpcData before = std::exchange(oriNpcData_, {});
    if (isMatchNpc && before.npcCharacter) {
        // Takes back the side step of the meeting before all copies walk off together.
        before.npcCharacter->Stroll(GoDirection::Left, {aside, 0, 0}, 0.5f);
        co_await Seconds(0.5f);
    }
    Log::Info("leave npc");
    co_await WalkAway(before.oriNpcList);
    for (const Ref<QavPlayer>& copy : before.oriNpcList) Destroy(&copy->GetObject());

    if (isMatchNpc) {
        BoardCameras().SetNormalCameraDampTime(20);
        ResetPlayerPosition();
        co_await Seconds(0.5f);
        BoardCameras().SetNormalCameraDampTime(0);
    }
    Log::Info("show npc");
    co_await DoShowNpc();
    // Cleared last, as the flag is read twice above.
    isMatchNpc = false;
}

// Works on the real tokens, not on copies: they remain, faded out, until DoShowNpc gives them back
// their opacity.
Routine QavPlayer::DoNpcLeave() { return WalkAway(ActiveTokens()); }

Routine QavPlayer::DoShowNpc() {
    for (const Ref<QavPlayer>& token : ActiveTokens()) {
        if (!token->currentStopMasu) continue;
        token->GetObject().SetActive(true);
        // Starts 0.3 short of the square and walks that distance in: for a square at z 5, from 4.7
        // to 5. Opacity is set to 0 before the fade so that nobody flashes up at full strength.
        token->SetPosition(token->currentStopMasu->GetPosition() - Vector3(0, 0, aside));
        token->Stroll(GoDirection::Down, {0, 0, aside}, strollTime);
        token->SetOpacity(0);
        token->FadeTo(1, fadeTime);
    }
    co_await Seconds(strollTime);
}
