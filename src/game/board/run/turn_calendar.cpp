/*
 * Runs the counter of a run's page: the number or clock, the ring of marks, and the clip that
 * announces an evening. SetUp has to come first, since it picks the animator and the text that the
 * others use and makes the marks. ShowNewDay expects that the turn has already been spent; it
 * fills in the texts and starts two routines side by side, one for the dial and one for the
 * announcement. The turns left are asked of the master each time.
 */
#include "game/board/run/turn_calendar.h"

#include <fmt/format.h>

#include "audio/audio_system.h"
#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/board/run/qav_game_master.h"
#include "game/training/record/qav_user_data.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

DESCRIBE(TurnCalendar::hikawariSprite) { c.Field("sprites", &TurnCalendar::hikawariSprite::sprites); }
DESCRIBE(TurnCalendar) {
    c.Base<Component>();
    c.Field("JpTurnCounterAnimator", &TurnCalendar::JpTurnCounterAnimator);
    c.Field("EngTurnCounterAnimator", &TurnCalendar::EngTurnCounterAnimator);
    c.Field("TimeCounterBackground", &TurnCalendar::TimeCounterBackground);
    c.Field("BugWorldCounterBackground", &TurnCalendar::BugWorldCounterBackground);
    c.Field("Marks", &TurnCalendar::Marks);
    c.Field("DayTurnMirel", &TurnCalendar::DayTurnMirel);
    c.Field("BugWorldMirel", &TurnCalendar::BugWorldMirel);
    c.Field("EveningText", &TurnCalendar::EveningText);
    c.Field("TenDaysText", &TurnCalendar::TenDaysText);
    c.Field("PerTenDays_hikawariImage", &TurnCalendar::PerTenDays_hikawariImage);
    c.Field("hikawariSprites", &TurnCalendar::hikawariSprites);
    c.Operation("StartCounterAnimate", &TurnCalendar::StartCounterAnimate);
}

namespace {

constexpr float PlainDay = 2.8f, TenthDay = 3.5f;  // seconds
constexpr Color SpentMark{0.36f, 0.42f, 0.52f, 1};

int TurnsLeft() { return QAVGameMaster::Instance->RemainTurn(); }

// The bug world has one look for all languages, so there even English uses the other counter and
// clips.
bool HasEnglishLook() { return CommonTextManager::CurrentUseLanguage == LanguageKey::US && !InBugWorld(); }

}  // namespace

std::optional<int> Calendar::TenDayPicture(int turnsLeft) {
    const int evening = Turns - turnsLeft + 1;
    // After nine spent turns it is evening 10, which gives picture 0; after nineteen it is evening
    // 20 and picture 1. The lower bound is needed because 0 also divides by ten, the upper one
    // because no turns left gives Turns + 1.
    if (evening % 10 != 0 || evening <= 0 || evening > Turns) return std::nullopt;
    return evening / 10 - 1;
}

std::string Calendar::BugWorldClock(int turnsLeft) {
    // The last turns count 10 minutes each, the earlier ones 30, and the two lines meet without a
    // gap: 3 left gives 00:30, 4 gives 60 minutes or 01:00, 5 gives 01:30, and 0 gives 00:00.
    const int minutes = turnsLeft < 4 ? turnsLeft * 10 : turnsLeft * 30 - 60;
    return fmt::format(" {:02}:{:02}", minutes / 60, minutes % 60);
}

void TurnCalendar::SetUp() {
    cuttrentTurnCounterAnimator_ = HasEnglishLook() ? EngTurnCounterAnimator : JpTurnCounterAnimator;
    Object& counter = cuttrentTurnCounterAnimator_->GetObject();
    counter.Parent()->SetActive(true);
    RemainTurn = counter.Find("Counter")->Get<Text>();
    TimeCounterBackground->GetObject().SetActive(!HasEnglishLook());
    if (InBugWorld()) {
        counter.Find("Day")->SetActive(false);
        TimeCounterBackground->Sprite = BugWorldCounterBackground;
        DayTurnMirel->Find("Gardener/Mirel")->Get<Image>()->Sprite = BugWorldMirel;
    }
    // The marks must exist before UpdateTurnText, which colours them by index.
    MakeMarks();
    UpdateTurnText();
}

void TurnCalendar::MakeMarks() {
    const auto first = Marks->Children().at(0);
    // Counting from the marks already made lets SetUp run again without doubling them. The first
    // child serves as mark 0, and the others are copies of it.
    for (int i = std::ssize(flames); i < Calendar::Turns; ++i) {
        const auto mark = i == 0 ? first : Copy(*first, Marks);
        // The half puts each mark in the middle of its share of the circle. With 36 turns, mark 0
        // would stand at -5 degrees and mark 1 at -15.
        mark->Rotation.z = -360 * (i + 0.5f) / Calendar::Turns;
        flames.push_back(mark->GetInChildren<Image>(true));
    }
}

void TurnCalendar::UpdateTurnText() {
    RemainTurn->SetText(InBugWorld() ? Calendar::BugWorldClock(TurnsLeft()) : std::to_string(TurnsLeft()));
    // Every spent mark is coloured, not just the latest, so a resumed run shows them all. With
    // four turns spent these are marks 0 to 3.
    for (int i = 0; i < Calendar::Turns - TurnsLeft(); ++i) flames[i]->Color = SpentMark;
}

void TurnCalendar::StartCounterAnimate(std::string trigger) { cuttrentTurnCounterAnimator_->SetTrigger(trigger); }

void TurnCalendar::ShowNewDay() {
    const int evening = Calendar::Turns - TurnsLeft() + 1;
    const auto picture = InBugWorld() ? std::nullopt : Calendar::TenDayPicture(TurnsLeft());
    if (picture) {
        const auto language = static_cast<size_t>(CommonTextManager::CurrentUseLanguage);
        PerTenDays_hikawariImage->Sprite = hikawariSprites.at(language).sprites.at(*picture);
        TenDaysText->SetText(Phrase(fmt::format("run_tenth_{}", *picture)));
    }
    // With no turns left, evening would be one more than the run has, so the morning's text takes
    // its place.
    EveningText->SetText(TurnsLeft() > 0 ? Phrase("run_evening", {{"number", evening}}) : Phrase("run_morning"));
    StartRoutine(TurnTheDial());
    // An earlier visit that is still running would switch the object off in the middle of the new
    // clip.
    visit.Stop();
    visit = StartRoutine(Visit(picture.has_value()));
}

// A picture waits until the notice of what has just happened is read.
Routine TurnCalendar::Visit(bool hasPicture) {
    // The act lasts through the wait and the clip, so the commands are not offered before the
    // announcement is over.
    const Acting changing(Act::onStartChecking);
    DayTurnMirel->SetActive(false);  // its clip begins anew
    if (hasPicture) {
        do {
            co_await Until([] { return !Browser::AnyModal(); });
            co_await Seconds(0.6f);  // another may follow
        } while (Browser::AnyModal());
        AudioSystem::PlaySe("QAV_SE_042");
    }
    DayTurnMirel->SetActive(true);
    // The names put together here are MirelAni, MirelAni10, MirelAniEN and MirelAni10EN; the
    // animator needs a state for each.
    DayTurnMirel->Get<Animator>()->Play(
        fmt::format("MirelAni{}{}", hasPicture ? "10" : "", HasEnglishLook() ? "EN" : ""));
    // The times are constants and not read from the clips, so a clip of another length needs
    // another constant.
    co_await Seconds(hasPicture ? TenthDay : PlainDay);
    DayTurnMirel->SetActive(false);
    co_await Seconds(0.25f);
}

// The mark of the evening that has passed flares up and goes out.
Routine TurnCalendar::TurnTheDial() {
    co_await Seconds(0.5f);
    // Marks count from 0, so after the first spent turn this is mark 0. Before any turn is spent
    // it is -1, and no mark flares.
    const int spent = Calendar::Turns - TurnsLeft() - 1;
    if (spent >= 0) {
        const Ref<Object> flame = &flames.at(spent)->GetObject();
        co_await Tween::Scale(flame, Vector3(2.2f), 0.25f).Ended();
        // Not awaited, unlike the growth before it: the number changes while the mark shrinks
        // back.
        Tween::Scale(flame, Vector3(1), 0.3f);
    }
    UpdateTurnText();
    StartCounterAnimate("Change");
}
