// The five parties: who stands in them, and what each member knows and wears. A modal, in spite of its name.
//
// With "?tutorialBattle=true" it comes before a story's battle: it says who waits, needs a member, and asks before it
// lets go. `FormPartyAgainst` opens it so.
#pragma once

#include "game/battle/party/battle_menu_screen.h"
#include "game/training/record/character_battle_data.h"

class CharacterStatusPanel;
class Image;
class MemberFace;
class PartyPanel;
class Text;

Routine FormPartyAgainst(std::string foe);

// One of the four places.
class QavBattlePartyPageMemberInfo : public Component {
public:
    Ref<MemberFace> Face;
    Ref<Text> MemberName, MemberLv;
    Ref<Object> Vacant;

    void ReSetInfo(const CharacterIkuseiData* member, bool isOnPick);
};

// A skill or a piece of equipment of the member.
class MemberLine : public Component {
public:
    Ref<Image> Icon;
    Ref<Text> Label, Value;
};

class QavBattlePartyPage : public BattleMenuScreen {
public:
    static inline Ref<QavBattlePartyPage> Instance;

    Ref<Text> Title;
    Ref<Button> Fight, BackButton;  // one of them leads on
    Ref<PartyPanel> Party;
    std::vector<Ref<QavBattlePartyPageMemberInfo>> MemberSlots;
    std::vector<Ref<Button>> MemberCommands;  // of no use in an empty place
    Ref<CharacterStatusPanel> characterInfo;
    Ref<Object> Belongings;  // the lines and buttons below the numbers
    std::vector<Ref<MemberLine>> SkillBtns, Equipment;
    Ref<Button> BestEquipmentBtn, ReleaseAllEquipmentBtn;
    Ref<Object> skillDialog;
    Ref<Text> SkillDescription;
    Ref<Text> NoneMemberMsg;

    int focusingCharacterIndex = 0;

    std::string CurtainName() const override { return tutorialBattle ? "Event" : BattleMenuScreen::CurtainName(); }
    void OnActivateWidget(ModalOptionPtr option) override;
    void OnFrame() override;
    void OnDestroy() override;

    void RefreshPartyPage();                               // after a change, which it keeps
    CharacterBattleData::Member CurrentCharacter() const;  // none on an empty place

    void OnMemberClick(int slot);
    void OnMemberSelect(int slot);
    void OnChangePartyBtnClick(int movePage);
    void OnChangeMemberBtnClick();
    void OnChangeMemberSortClick(int offset);
    void OnRemoveMemberClick();

    void OnSkillClick(int skillCount);
    void OnSkillSelect(int skillCount);
    void OnSkillDeSelect();

    void OnHavingItemBtnClick();
    void OnEquipmentClick(int index);  // the slot's type
    void OnBestEquipmentBtnClick();
    void OnReleaseAllEquipmentBtnClick();

    void GoToQavBattleMenu();

private:
    void OnReturn() override { RefreshPartyPage(); }
    void BindPad();
    void Cancel();
    void SelectMember(int slot);
    void SelectFocusedSlot();
    void SetSkill(const CharacterIkuseiData& member);
    void SetEquipment(const CharacterIkuseiData& member);
    void LinkBelongings();
    void ShowSkillDescription(size_t skill);

    Routine ChangeMember();
    Routine ShowWindow(std::string address, std::any param);
    Routine AskForBattle();

    bool tutorialBattle = false;
};
