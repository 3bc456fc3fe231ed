// One fighter's place on the battle screen: picture, name, counters, status icons and target area. A party member has a
// plate; an enemy stands on the ground, and its numbers are seen by developers only.
#pragma once

#include "engine/animation/tween.h"
#include "game/characters/combat/fighter_slot.h"

class BattleStatusIcons;
class Button;
class ClipPlayer;
class Image;
class ParticleSystem;
class Sprite;
class Text;

class BattleCharacterSlot : public Component, public FighterSlot {
public:
    Ref<ClipPlayer> Figure;  // all that a blow shakes
    Ref<Image> CharacterImage;
    Ref<Object> OnSelect;  // marks who acts
    Ref<Button> SelectArea;
    Ref<Object> Cursor;  // on the area that a press would choose
    Ref<BattleStatusIcons> statusContainer;
    Ref<Text> Name, Hp, Mp;
    Ref<Object> ValueChangeValue;  // the pattern of the numbers that rise
    Color HpUpColor, MpUpColor, HpDownColor;
    Ref<Text> DebugKakuseiAddValue;  // the debug menu shows and hides its parent

    // Of a party member.
    Ref<Text> Lv, MaxHp, MaxMp;
    Ref<Image> Type, Ground, Plate, SpecialSkillProcess;
    Ref<Object> KakuseiSun;
    std::vector<std::shared_ptr<Sprite>> CharacterTypeSprites;  // by inclination
    std::vector<Color> GroundColors;                            // likewise
    Color FallenPlateColor;

    // Of an enemy.
    Ref<Object> Stand;  // holds the figure, behind the marks of all enemies
    Ref<Image> Shadow;
    Ref<Object> StatusContainer;  // its numbers
    Ref<ParticleSystem> Fog;      // what is left of it

    Ref<Object> NumberLayer;  // set by the screen: numbers rise in front of all effects

    void Appear(float delay = 0);  // an enemy steps out of the fog
    bool IsActing() const { return acting; }
    Vector2 Heart() const;  // where blows land, in the world
    // Nothing calls it.
    void AddSkillProcess(float share);

    void Perform(const ShowStep& step) override;
    void SetAction(bool selectAble, bool skipUpDown) override;
    void ShowKakuseiNote(const std::string& text) override;
    void SetKakuseiNoteVisible(bool visible) override;

    void OnWake() override;
    void OnFrame() override;

private:
    // A label that counts towards its value.
    struct Counter {
        int value = 0;
        float shown = 0;
        Tween counting;
    };

    void ShowFighter();
    void ShowMember();
    void ShowEnemy();
    void StandAmongOthers(Vector2 size, float scale);
    void SetVisiable(bool visible);
    void Move(const std::string& clip);
    void ShowTurn(bool acts);
    void ShowBlow();
    void ShowFall();
    void ShowStanding();
    Routine RiseAfter(float seconds);
    void Tint(bool down);

    void ShowNumbers(int killingBlow);
    bool ShowHp(int killingBlow);  // whether they have changed
    void ShowCp(float delay);
    void ShowGauge(float seconds);
    void Count(Counter& counter, const Ref<Text>& label, int to, float seconds);
    Routine PopUp(int value, Color color, float delay);

    static void CheckStatusAndPlaySe(StatusEffectKind kind);
    void ShowStatusIcon(StatusEffectKind kind, bool visible);

    Counter hp, cp;
    Color hpColor;  // these three as authored
    float home = 0;
    Vector2 iconsPlace{0};
    Tween raising;
    RoutineHandle rising;
    bool acting = false, fallen = false;
    int fullHp = 0;
    int popUps = 0;  // in the air
};
