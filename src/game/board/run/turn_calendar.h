// The dial that counts the evenings of a run, and the gardener who comes by when one has passed.
#pragma once

#include <optional>

#include "engine/objects/object.h"

class Animator;
class Image;
class Sprite;
class Text;

// The calendar is that of fifty turns, whatever the parameters say.
namespace Calendar {

inline constexpr int Turns = 50;

std::optional<int> TenDayPicture(int turnsLeft);  // on every tenth evening: 0 to 4
std::string BugWorldClock(int turnsLeft);         // " 24:00" at first; the last hour passes in smaller steps

}  // namespace Calendar

class TurnCalendar : public Component {
public:
    struct hikawariSprite {
        std::vector<std::shared_ptr<Sprite>> sprites;
    };

    // Each counter has the texts "Counter" and "Day", and a hidden parent.
    Ref<Animator> JpTurnCounterAnimator, EngTurnCounterAnimator;
    Ref<Image> TimeCounterBackground;
    std::shared_ptr<Sprite> BugWorldCounterBackground;
    Ref<Object> Marks;  // holds the first; the others are copied around it

    Ref<Object> DayTurnMirel;
    std::shared_ptr<Sprite> BugWorldMirel;
    Ref<Text> EveningText, TenDaysText;
    Ref<Image> PerTenDays_hikawariImage;
    std::vector<hikawariSprite> hikawariSprites;  // by language

    void SetUp();
    void UpdateTurnText();
    void StartCounterAnimate(std::string trigger);
    void ShowNewDay();

private:
    void MakeMarks();
    Routine TurnTheDial();
    Routine Visit(bool hasPicture);

    Ref<Animator> cuttrentTurnCounterAnimator_;
    Ref<Text> RemainTurn;
    std::vector<Ref<Image>> flames;  // of the marks, clockwise
    RoutineHandle visit;             // the gardener's: the day changes meanwhile
};
