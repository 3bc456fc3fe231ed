#include "game/training/routines/story_battle.h"

#include "game/training/routines/qav_event_drama_view.h"
#include "game/training/routines/record_routines.h"

Routine FightInStory(StoryBattleTerms terms) {
    // The story comes back as soon as the result is known, so that it stands behind the battle when that closes.
    const auto decided = std::make_shared<bool>(false);
    const auto goOn = [terms, decided](bool won) {
        if (std::exchange(*decided, true)) return;
        if (terms.onResult) terms.onResult(won);
        QavEventDramaView::Resume();
        if (!won && terms.lossEndsStory) QavEventDramaView::EndEventRequest();
    };
    co_await TutorialBattle(terms.partySet, goOn, terms.enterEffect);
    goOn(false);
    co_await QavEventDramaView::LeaveEvent();
}
