// The trainee's status. With "?IsGameEnd=True" it ends the run: the player may still learn skills, chooses between the
// new character and an earlier one of the same card, and is taken off the board.
#pragma once

#include "game/characters/screens/character_modal.h"

class CharacterBelongings;
class CharacterIkuseiData;
class CharacterSheet;
class FragmentCounts;
class Image;
class StatusSlot;
class Text;

class CharacterStatusModal : public CharacterModal {
public:
    // One of the two characters that may be kept.
    struct SaveChoice {
        Ref<Button> Choose;
        Ref<Image> Face;
        Ref<Text> Lv;
        Ref<Object> Focus;
    };

    Ref<CharacterSheet> Sheet;
    Ref<CharacterBelongings> Belongings;
    Ref<FragmentCounts> Fragments;

    Ref<Object> StatusContainer;   // title and buttons during the run
    Ref<Object> GameEndContainer;  // and at its end
    Ref<Object> EndButtons;
    Ref<Button> goSkillButton;

    Ref<Object> Kit;
    Ref<Object> EndSaveDataContainer;  // takes its place
    SaveChoice OriData, NewData;

    Ref<Button> ItemInfoWindow;
    Ref<Image> ItemInfoImage;
    Ref<Text> ItemName, ItemDescription;

    void CharacterSkill() { Begin(ShowSkills()); }
    void OnSystemBtnClick();
    void OnHelpBtnClick();
    void Cancel();
    void CloseItemInfoWindow();

    void EndIkusei() { Begin(EndTraining()); }
    void OnSaveOriDataBtnClick() { Choose(false); }
    void OnSaveNewDataBtnClick() { Choose(true); }
    void OnSaveOriDataBtnSelect();
    void OnSaveNewDataBtnSelect();
    void OnSaveIkuseiDataBtnClick();

    void OnActivateWidget(ModalOptionPtr option) override;

private:
    void UpdateCharacterInfo(const CharacterIkuseiData& data, bool withoutEquipment);
    void ShowItemInfo(const Ref<StatusSlot>& slot);
    bool IsItemInfoOpen() const;
    bool TakesInput() const;

    Routine ShowSkills();
    Routine ShowOptions();
    Routine ShowHelp();

    Routine EndTraining();
    void OfferSaveChoice();
    void Choose(bool newData);
    void SelectDataBtn(bool newData);
    Routine AskSaveData(bool overrideWithNew);
    Routine BackToTitle(bool needShowEndIkuseiMessage);
    Routine SayGoodbye(bool needShowEndIkuseiMessage);
    Routine BugWorldQuickEnd();

    bool isGameEnd = false;
    double allowInputAt = 0;  // so that the key which opened it does nothing here
    Ref<Button> lastSelectButton;
    std::shared_ptr<CharacterIkuseiData> oldData;
};
