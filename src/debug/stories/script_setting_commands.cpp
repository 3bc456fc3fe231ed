// The pages of "ScriptSetting": which events count as played, and which come next.
#include <fmt/ranges.h>

#include "core/debug_command.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "debug/records/battle_data_commands.h"
#include "debug/run/board_commands.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/qav_user_data.h"

namespace {

using Choice = DebugMenu::Choice;
using Choices = std::vector<Choice>;

EventManager& Events() { return *EventManager::Instance; }
const std::string& TraineeId() { return Trainee().CharacterInfo.SpriteId; }

// Tests for a run when the page is built: without one the page gets no choices at all. With one,
// HasRun is also passed on to EachIf as the condition for the choices.
Choices OnlyInRun(Choices choices) { return HasRun() ? DebugMenu::EachIf(HasRun, std::move(choices)) : Choices(); }

// False, after saying why, when the pawn stays where it is.
bool StopOnFirst(MasuType kind) {
    // The turn is checked first, before the list of squares is asked for.
    if (!HasTurn()) return false;
    const auto& squares = MasuSelecter::Instance->GetAllMasuList();
    const bool isOnMap = std::ranges::any_of(squares, [kind](const auto& square) { return square->masuType == kind; });
    if (!Able(isOnMap, fmt::format("this map has no square {}", EnumName(kind)))) return false;
    // GetRandomMass is reached only when the map has at least one square of this kind. With
    // several, it need not be the first of them.
    StopPawnOn(QavPlayer::GetRandomMass(kind));
    return true;
}

// The two LineOf overloads let TellList serve both kinds of event. Another kind needs its own
// overload before it can be listed.
std::string LineOf(const IndividualEvent& event) { return fmt::format("{} ({})", event.Id, event.SaveId); }
std::string LineOf(const FriendEvent& event) { return fmt::format("{} ({})", event.Id, event.GetEventName()); }

template <class Kind>
void TellList(const std::string& heading, const std::vector<const Kind*>& events) {
    // The lines are joined into one log entry under the heading. With no events, the heading
    // stands alone above an empty line.
    std::vector<std::string> lines;
    for (const Kind* event : events) lines.push_back(LineOf(*event));
    DebugLog::Put("{}\n{}", heading, fmt::join(lines, "\n"));
}

// `find` gives the trainee's event of that table.
Choice PlayedCheck(const char* label, const AnyEventTable& table, std::function<const Ikusei::Event&()> find) {
    // Nothing is looked up until the choice is taken, so the answer fits the trainee of that
    // moment. The table is held by reference and must outlive the menu page, while `find` is
    // copied into the action.
    return {label, [&table, find] {
                try {
                    const Ikusei::Event& event = find();
                    DebugLog::Put("{} は{}", event.Id, table.HasPlayed(event) ? "再生した" : "まだ再生していない");
                } catch (const std::out_of_range& lack) {
                    // A failed lookup that throws out_of_range ends here as a line in the log and
                    // does not leave the menu's action.
                    DebugLog::Put("{}", lack.what());
                }
            }};
}

// ---- event squares

void OpenIndividualEvents() {
    Choices choices = {
        {"イベントマスに踏む", [] { StopOnFirst(MasuType::Event_1); }},
        {"個人イベントを全部再生した事にする", [] { Events().DebugPlayedAllIndividualEvents(); }},
        {"個人イベントを全部再生しなかった事にする", [] { Events().ResetPlayedIndividualEvents(true); }},
    };
    // The names must stand in the order of IndividualEvent::Types, because the number is cast
    // straight to it: 汎用 is 0, 第一島 is 1, and 第五島 is 5. Each place gets two lists, first the
    // unplayed and then the played, which makes twelve choices.
    for (int number = 0; const char* place : {"汎用", "第一島", "第二島", "第三島", "第四島", "第五島"}) {
        const auto type = static_cast<IndividualEvent::Types>(number++);
        for (const bool unplayed : {true, false}) {
            const auto label = fmt::format("個人イベント一覧（{}{}）", place, unplayed ? "再生していない" : "再生した");
            // The label is copied into the action, where it serves again as the heading of the
            // list. The events are asked for when the choice is taken, so a reset made on this
            // page shows in the next list.
            choices.push_back({label, [=] { TellList(label, Events().GetIndividualEvents(type, unplayed)); }});
        }
    }
    DebugMenu::OpenTree("個人イベント", OnlyInRun(std::move(choices)));
}

// ---- the tale

void TellPlayedStories() {
    // Writes one log line for each story event. The line shows the Id, but whether it was played
    // is asked by Title.
    for (const StoryEvent& event : Events().StoryEvents) {
        DebugLog::Put(" {}：{}", event.Id, Events().HasPlayedStoryEvent(event.Title) ? "True" : "False");
    }
}

// Sets the story's level to the chosen fragment and the message's level to the one before it. For
// the second fragment the message level is thus the first. The first has no fragment before it, so
// its message level is None.
void SetFragmentLevel(int number) {
    using Titles = StoryEvent::Titles;
    const auto level = static_cast<Titles>(number), before = static_cast<Titles>(number - 1);
    Events().SetFragmentStoryEventLevel(level);
    Events().SetFragmentStoryEventMessageLevel(level == Titles::FragmentOfZinnik ? Titles::None : before);
}

// All character data is cleared first, so the count starts from nothing and does not add to what
// an earlier choice unlocked. Choosing 20 after 50 therefore does not keep the 50, and a count of
// 0 serves as the plain clearing.
void SetFinishedCount(int count) {
    QAVUserData::Instance->ClearAllCharacterData();
    UnlockCharacterWithAmount(count);
}

void OpenStoryEvents() {
    Choices choices = {
        {"ストーリーイベントを再生したことにする", [] { Events().DebugPlayedAllStoryEvents(); }},
        {"ストーリーイベントを再生しなかったことにする", [] { Events().ResetPlayedStoryEvents(); }},
        {"最初のストーリーイベントのスキップをオフ(default)", [] { EventManager::IsSkipFirstFourStoryEvent = false; }},
        {"最初のストーリーイベントのスキップをオン", [] { EventManager::IsSkipFirstFourStoryEvent = true; }},
        {"再生したか情報", TellPlayedStories},
        {"カケライベント：リセット", [] { Events().ResetFragmentStoryEvent(); }},
    };
    // The order must follow StoryEvent::Titles from FragmentOfZinnik on, without gaps, since only
    // the position ties a name to its title.
    constexpr const char* fragments[] = {"ジニックのかけら",  "ヴァルロのかけら", "クローデルのかけら",
                                         "ルムフィのかけら",  "テスンのかけら",   "ヴェルモロウ",
                                         "タヴェンロクの野望"};
    // Counting starts at the enum's own value, not at 0, so the number in the label is the one
    // that SetFragmentLevel casts back.
    for (int number = static_cast<int>(StoryEvent::Titles::FragmentOfZinnik); const char* title : fragments) {
        // The number is padded to three digits, so 7 would show as 007. The action copies it
        // before the increment below, so each choice keeps its own fragment.
        choices.push_back({fmt::format("カケライベント：{:03}_{}", number, title), [=] { SetFragmentLevel(number); }});
        ++number;
    }
    choices.push_back({"カケライベント：キャラ育成データを全クリア", [] { SetFinishedCount(0); }});
    for (const int count : {10, 20, 29, 30, 40, 50, 62}) {
        choices.push_back({fmt::format("カケライベント：{}人育成済み", count), [count] { SetFinishedCount(count); }});
    }
    // This page is not passed through OnlyInRun, so its choices are there without a run too.
    DebugMenu::OpenTree("ストーリーイベント", std::move(choices));
}

// ---- friends

void MeetFriend() {
    // The menu hides only when the pawn was really sent to a square. After a refusal it stays
    // open, so another choice can be made.
    if (StopOnFirst(MasuType::Friend_1)) DebugMenu::Instance->Hide();
}

// TraineeId is read when the choice is taken, not when the page is built. The label doubles as the
// heading of the list.
Choice TraineesFriendEvents(const std::string& label, bool unplayed) {
    return {label, [=] { TellList(label, Events().GetFriendEvents(TraineeId(), unplayed)); }};
}

void TellFriendEvents(const CharacterList& character) {
    // Joins two queries into one list, the unplayed events first and the played ones after them.
    // The lines themselves do not tell where the second part begins.
    auto events = Events().GetFriendEvents(character.SpriteId, true);
    for (const FriendEvent* played : Events().GetFriendEvents(character.SpriteId, false)) events.push_back(played);
    TellList(fmt::format(" {} 仲良しイベント一覧", character.NameShort), events);
}

void FriendTest() {
    // Only these five choices depend on a run. The characters are added afterwards, outside
    // OnlyInRun, so without a run the page still lists each of them.
    Choices choices = OnlyInRun({
        {"仲良しイベントを全部再生した事にする", [] { Events().DebugPlayedAllFriendEvents(); }},
        {"仲良しイベントを全部再生しなかった事にする", [] { Events().ResetPlayedFriendEvents(); }},
        {"仲良しマスに踏む", MeetFriend},
        TraineesFriendEvents("仲良しイベント一覧（再生した）", false),
        TraineesFriendEvents("仲良しイベント一覧（再生していない）", true),
    });
    for (const CharacterList* character : CharacterDataManager::Instance->GetCharacterListDictionary()) {
        // The action copies the pointer, not the character, so the dictionary's entry must live as
        // long as the page.
        choices.push_back({character->SpriteId + ": " + character->NameShort, [=] { TellFriendEvents(*character); }});
    }
    DebugMenu::OpenTree("仲良しイベント", std::move(choices));
}

// ---- the trainee's own

void OpenSrEvents() {
    // The written return type matters: a deduced one would return a copy, and PlayedCheck would
    // then read an event that is already gone.
    const auto find = []() -> const Ikusei::Event& { return Events().GetSrEvent(TraineeId()); };
    DebugMenu::OpenTree("SR イベント", OnlyInRun({PlayedCheck("SR イベント再生したか？", Events().SrEvents, find)}));
}

void OpenUrEvents() {
    // Works like the SR check, with the UR table. The lookup and the table handed to PlayedCheck
    // must belong together, since HasPlayed is asked of that table.
    const auto find = []() -> const Ikusei::Event& { return Events().GetUrEvent(TraineeId()); };
    DebugMenu::OpenTree("UR イベント", OnlyInRun({PlayedCheck("UR イベント再生したか？", Events().UrEvents, find)}));
}

Choice SeasonCheck(const char* label, SeasonEvent::SubKinds season) {
    // The season is captured by value because the lookup runs long after this function has
    // returned.
    const auto find = [season]() -> const Ikusei::Event& { return Events().GetSeasonEvent(season, TraineeId()); };
    return PlayedCheck(label, Events().SeasonEvents, find);
}

void OpenSeasonEvents() {
    using enum SeasonEvent::SubKinds;
    // The reset covers the season events as a whole, while each check below asks about one season
    // of the present trainee.
    Choices choices = {
        {"季節イベントを再生してなかった事にする", [] { Events().ResetPlayedSeasonEvents(); }},
        SeasonCheck("季節➀イベント再生したか？", FirstSeason),
        SeasonCheck("季節➁イベント再生したか？", SecondSeason),
        SeasonCheck("季節➂イベント再生したか？", ThirdSeason),
    };
    DebugMenu::OpenTree("季節イベント", OnlyInRun(std::move(choices)));
}

// ---- happenings

using Rank = HappenEvent::Ranks;

void PassTurn() {
    if (!HasTurn()) return;
    // Lets a turn pass by stopping the pawn on the square where it already stands, so it goes
    // nowhere else. Without a turn nothing happens, and the menu stays open.
    StopPawnOn(ThePawn().currentStopMasu);
    DebugMenu::Instance->Hide();
}

void RaiseChance(Rank rank) {
    // The factor applies to the present chance, not to the original one, so choosing it twice asks
    // for 400 times. From 0.001 the first choice asks for 0.02 and the second for 0.4. Nothing
    // here caps the value.
    Events().SetHappenProbability(rank, Events().GetHappenProbability(rank) * 20);
    DebugLog::Put("{}", Events().GetHappenProbabilities());
}

void ResetChances() {
    // Undoes RaiseChance for all three ranks at once, however often each was raised, and logs the
    // result so both can be compared.
    for (const Rank rank : {Rank::RankA, Rank::RankB, Rank::RankC}) Events().ResetHappenProbability(rank);
    DebugLog::Put("{}", Events().GetHappenProbabilities());
}

void OpenHappenEvents() {
    Choices choices = {
        {"１ターン経過", PassTurn},
        {"ランクAの確率を20倍にする", [] { RaiseChance(Rank::RankA); }},
        {"ランクBの確率を20倍にする", [] { RaiseChance(Rank::RankB); }},
        {"ランクCの確率を20倍にする", [] { RaiseChance(Rank::RankC); }},
        {"突発イベントの確率を元に戻す", ResetChances},
    };
    // The order must match HappenEvent::Titles from 0 on: the third name, 軽くなった財布, becomes title
    // 2. A name put in the middle would shift all that follow.
    constexpr const char* happenings[] = {"タヴェンロクーズ手術", "３つの箱",           "軽くなった財布",
                                          "クローデルの金床",     "クローデルの版木",   "給金日",
                                          "テスンの気まぐれ",     "ルムフィの差し入れ", "ジニックの近道"};
    for (int number = 0; const char* name : happenings) {
        const auto title = static_cast<HappenEvent::Titles>(number++);
        // The choice only stores a title for the next turn. There is one such field, so a second
        // choice before that turn replaces the first.
        choices.push_back({fmt::format("{}を次のターンで再生", name),
                           [title] { Events().DebugForcePlayHappenEventNextTurn = title; }});
    }
    DebugMenu::OpenTree("突発イベント", OnlyInRun(std::move(choices)));
}

// ---- all of them

void OpenTutorialEvents() {
    // Resetting the tutorials needs no run, so this single choice is not passed through OnlyInRun.
    DebugMenu::OpenTree("イベントギャラリー", {{"チュートリアルイベントを再生しなかったことにする",
                                                [] { Events().ResetPlayedTutorialEvents(); }}});
}

void ScriptSetting() {
    Choices choices = {
        {"個人イベント", OpenIndividualEvents},
        {"ストーリーイベント", OpenStoryEvents},
        {"仲良しイベント", FriendTest},
        {"SR イベント", OpenSrEvents},
        {"UR イベント", OpenUrEvents},
        {"季節イベント", OpenSeasonEvents},
        {"突発イベント", OpenHappenEvents},
        {"チュートリアルイベント", OpenTutorialEvents},
        {"全部再生しなかったことにする", [] { Events().ResetAllEventsSaveData(true); }},
    };
    DebugMenu::OpenTree("Script Setting", std::move(choices));
}

// Each page that ScriptSetting opens is also a command of its own, so a new page belongs in both
// lists.
const DebugCommand commands[] = {
    {"ScriptSetting", OnlyIf(HasContent, ScriptSetting)},
    {"IndividualEvent", OpenIndividualEvents},
    {"StoryEvent", OpenStoryEvents},
    {"FriendTest", FriendTest},
    {"SrEvent", OpenSrEvents},
    {"UrEvent", OpenUrEvents},
    {"SeasonEvent", OpenSeasonEvents},
    {"HappenEvent", OpenHappenEvents},
    {"TutorialEvent", OpenTutorialEvents},
};

}  // namespace
