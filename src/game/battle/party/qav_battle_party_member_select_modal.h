// Who takes a place in the party: the finished characters by town, each with a card for every rarity.
#pragma once

#include "game/battle/party/battle_menu_screen.h"
#include "game/battle/party/row_list.h"
#include "game/characters/stats/character_list.h"
#include "game/training/record/character_battle_data.h"
#include "game/training/record/character_saves.h"

class CharacterStatusPanel;
class Image;
class InclinationTag;
class QavBattlePartyMemberSelectModal;
class QavLongTap;
class TabStrip;
class Text;

struct QavBattlePartyMembetSelectModalOption {
    int CharacterIndex = 0;  // in the selected party
};

class MemberCard : public Component {
public:
    Ref<Image> CenterIcon;
    Ref<Object> CenterLock, MemberMark, Cursor;
    SaveName Card;

    void Show(const CharacterList& character, QavIkuseiEnums::CardRarity rarity, bool isTrained);

    // Bound to its button.
    void ClickEvent();
    void SelectThisCharacter();
    void UpdateLongTapEvent();

    QavBattlePartyMemberSelectModal& Screen() const;
    int RowIndex() const;
};

class QavBattlePartyMemberSelectInfo : public ListRow {
public:
    Ref<Text> CharacterName;
    Ref<InclinationTag> Type;
    std::vector<Ref<MemberCard>> characterPack;  // by rarity

    std::vector<Ref<Button>> Buttons() const override;
};

class QavBattlePartyMemberSelectModal : public BattleMenuScreen {
public:
    static inline Ref<QavBattlePartyMemberSelectModal> Instance;

    Ref<TabStrip> Tabs;
    Ref<RowList> List;
    Ref<Object> NoneMemberMsg;
    Ref<CharacterStatusPanel> StatusPanel;
    Ref<QavLongTap> LongTap;

    void OnActivateWidget(ModalOptionPtr option) override;
    void RenderTab(int tab);
    void OnDecideMemberBtnClick();
    void OnBackBtnClick();
    void OnRemoveMemberClick();
    void OnShowWakuwakuEffectBtnClick();

    void OnCardClick(const MemberCard& card);
    void OnCardSelect(const MemberCard& card);
    void OnCardPress(Ref<MemberCard> card);

    void SetUpOriMemberMessage();  // shows the pending choice, or else who has the place now

private:
    void BindPad();
    void SetUpTabData(int title);
    void FillRow(QavBattlePartyMemberSelectInfo& row) const;
    void Focus(const MemberCard& card);
    void SwitchTeamMember(const MemberCard& card);
    void ShowCharacterInfo();
    void Back();
    Routine ShowCharacterWakuwakuEffect(int characterId);
    Routine ShowCard(SaveName card);

    size_t CharacterIndex = 0;
    std::vector<SaveName> trained;
    std::vector<const CharacterList*> characters;  // one for each row
    std::optional<SaveName> focused;
    CharacterBattleData::Member SwitchGoalCharacter;  // the pending choice
};
