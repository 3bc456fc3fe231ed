// Who sails? A tab for each town, a row for each of its apprentices, a slot for each rarity. Only cards that the player
// owns can be chosen. "?LastSelectTab=2" opens the third tab.
#pragma once

#include "game/training/setup/character_panel.h"
#include "ui/pages/page.h"

class CanvasGroup;
class PoolBehaviour;
class QavLongTap;
class ScrollView;
class SimpleGamePadCatcher;
class SimplePlatformSubUiController;
class Text;

class SelectBaseCharacter : public Modal {
public:
    static inline Ref<SelectBaseCharacter> Instance;

    std::vector<Ref<Button>> TabButtons;
    std::vector<Ref<Object>> TabSelected;  // each lies over its button while that tab is shown
    std::vector<Ref<Text>> TabCounts;      // how many of a town's apprentices may sail
    Ref<PoolBehaviour> CharacterButton;    // of rows
    Ref<ScrollView> CharactersScrollRect;
    Ref<Object> CharacterListMainFrame;
    Ref<Button> BackButton;
    Ref<Button> ShowWakuEffectBtn, DecideButton;
    Ref<Object> TouchButtons;  // holds these two
    Ref<::CanvasGroup> CanvasGroup;
    Ref<QavLongTap> LongTap;
    Ref<SimpleGamePadCatcher> SGPC;
    Ref<SimplePlatformSubUiController> SPSC;

    void OnActivateWidget(ModalOptionPtr option) override;
    void OnStart() override { ShowGuide(); }

    void ShowView(int tab);
    void ShowCollectionAnew() { ShowView(std::exchange(shownTab, -1)); }  // after a developer has changed it
    Routine OnBackBtnClick();
    Routine OnDecideCharacterBtnClick();
    Routine OnShowWakuwakuEffectBtnClick();

    // From the rows.
    void SetOnSelect(Ref<CharacterPack> slot);
    void OnSlotClick(Ref<CharacterPack> slot);
    void OnRowClick(const CharacterPanel& row);
    void OnSlotPress(Ref<CharacterPack> slot);

    void DoClose();
    void SetUnvisiable();  // nothing calls it
    static void ShowGuide();

private:
    class Away;

    void BindPad();
    void FitToTouch();
    void CountWhoMaySail();
    void SetUpTabData(QavIkuseiEnums::ProductTag town);
    void LinkSlots();
    Ref<CharacterPack> StartSlot() const;
    CharacterPanel& RowOf(const CharacterPack& slot) const;
    void MarkCursor(bool on);
    Routine SettleTab();
    Routine WaitForPortrait();

    Routine ShowSelectPresentPage(Ref<CharacterPack> slot);
    Routine ShowCard(Ref<CharacterPack> slot);
    Routine ShowFrameEffects();

    std::vector<Ref<CharacterPanel>> AllCharacterButtons;  // of the shown tab
    Ref<CharacterPack> cursor;
    int shownTab = -1;
    RoutineHandle settling, awaitingPortrait;
};
