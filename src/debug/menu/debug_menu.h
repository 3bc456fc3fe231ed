// The developers' menu that lies over every screen: a stack of pages of commands, and beside it what the game has to
// say (core/debug_log.h).
//
// A page comes from a list of choices, whose labels may lead through further pages ("Die/Three"), or from a tree of
// items that name debug commands (core/debug_command.h).
#pragma once

#include "core/util/singleton.h"
#include "engine/objects/event.h"
#include "engine/objects/promise.h"

class Button;
class InputField;
class PoolBehaviour;
class Scrollbar;
class SimpleScrollController;
class Text;
namespace Master {
struct DebugMenuInfo;
}

class DebugMenu : public TovixSingleton<DebugMenu> {
public:
    // A node of a tree of commands. Without children it runs its action.
    struct Item {
        std::string Name;
        std::string Action;    // a debug command, perhaps with an argument
        std::string Shortcut;  // a key that runs it at any time: "F1" to "F12", "Alpha0" to "Alpha9"
        std::vector<Item> Children;

        bool CanRun() const;
        std::string Label() const;  // with its key, and a mark when there is no such command
    };
    using Tree = std::shared_ptr<const Item>;

    // A list of records as a tree; the asterisks before a name tell its depth.
    static Item makeDebugMenuTree(const std::vector<Master::DebugMenuInfo>& records);

    // A node of a tree of labels. Without children it is a choice.
    struct MenuNode {
        std::string Name;
        int Index = 0;  // of the label that made it
        std::vector<MenuNode> Children;

        static MenuNode Parse(std::string title, const std::vector<std::string>& labels);
    };

    enum class ItemType { Button, ValueBox, SelectBox };
    struct ViewItem {
        std::string Title;
        std::function<void(ViewItem&)> OnClick;  // chosen, or its value has changed
        ItemType Type = ItemType::Button;
        int Value = 0, Min = 0, Max = 0;  // of a value box; of a select box, which one is chosen
        std::vector<std::string> StringChoices;
    };

    struct Choice {
        std::string Label;
        std::function<void()> Action;
    };

    static Choice PageChoice(const std::string& label, const std::string& command);       // runs a command by its name
    static std::vector<Choice> EachIf(bool (*condition)(), std::vector<Choice> choices);  // see conditions.h
    static std::vector<Choice> EachThen(std::function<void()> afterwards, std::vector<Choice> choices);

    // What was chosen lately on one menu. It is stored with the game's settings.
    struct HistoryItem {
        std::string Title;
        int LastUpdate = 0;  // seconds since 1970
    };
    struct HistoryInfo {
        static constexpr size_t HistoryNum = 10;
        std::vector<HistoryItem> History;

        static HistoryInfo Load(const std::string& key);
        static void Save(const std::string& key, const std::string& selectedTitle);
        static void Clear(const std::string& key);  // nothing calls it
        bool Has(const std::string& title) const;
    };

    struct Option {  // a page
        std::string Title;
        std::vector<ViewItem> Items;
        int HistoryCount = 0;   // above 0, what was chosen lately stands first
        float Scrollvalue = 1;  // when another page came over it
    };
    using Page = std::shared_ptr<Option>;

    static constexpr const char* EndOfHistory = "----";  // the row below it on the first page of a tree
    static inline bool EnableShortcutKey = true;

    Ref<Object> ShowButton;  // opens the menu
    Ref<Object> MenuPanel;
    Ref<Object> Overlays;  // the parent of those that are made later
    Ref<Object> BackButton;
    Ref<Text> TitleText;
    Ref<Object> Content;  // of the list
    Ref<::Scrollbar> Scrollbar;
    Ref<SimpleScrollController> SSC;
    Ref<PoolBehaviour> ButtonPool, SeparatorPool, ValueBoxPool, SelectBoxPool;
    Ref<Text> Log, TMPLog, AbProgress;
    Ref<Button> ClearButton, AutoButton, ResumeButton, StopButton;  // beside the log
    std::string RecoverData;                                        // the files of old saves, one a line

    // New pages lie over the one on screen, which `Back` brings again. They stay until somebody closes them.
    static void OpenTree(const std::string& title, std::vector<Choice> choices);
    static void OpenTestPage(std::vector<Choice> choices);  // one of the many below the hub, which share its title
    static void Open(std::string title, std::vector<ViewItem> items, int historyCount = 0);
    static void Open(Tree menu, bool clear);  // clear: closes all other pages
    static Promise<int> OpenAndSelect(std::string title, const std::vector<std::string>& choices);
    // Once the list has a scrollbar, scrolls there and selects that. Nothing starts it.
    static Routine RestoreScrollView(float value, Ref<Object> selected);
    Page PageOnScreen() const { return menuStack.empty() ? nullptr : menuStack.back(); }

    void Show(bool enabled);  // whether there is a menu at all
    void Hide();
    void ClearLastSelect() { lastSelectObject = nullptr; }  // whoever hides the menu then selects something else
    void HideForAction();                                   // both, for a choice that opens a screen or moves the pawn
    void Close();                                           // one page, or the menu
    void CloseAll();
    void ClearTMPLogText();

    // Bound to controls
    void OnShowButtonClick() { ShowPanel(false); }
    void OnShowButtonClickByButton() { ShowPanel(true); }
    void OnHideButtonClick() { Hide(); }
    void OnBackButtonClick() { Close(); }
    void OnActButtonClick();
    void OnDebugMenuClick(std::string name) { ::Log::Info(name); }
    void OnButtonClick(Ref<Object> view);
    void OnArrowClick(Ref<Object> arrow);  // its name ends in the step
    void OnEndEditValue(Ref<Object> view);
    void OnSelectBoxTextClick(Ref<Object> view);
    void SwitchAutoSkipEvent();
    void ResumeEvent();
    void StopEvent();

    void OnFirstWake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnFrame() override;

private:
    void ShowPage(float scroll);
    void Redraw();
    Ref<Button> AddButton(size_t index, Color ink);
    void AddBox(size_t index);
    Object& AddView(PoolBehaviour& pool, const std::string& name, const std::string& title);
    void FocusFirstButton();
    static void ShowItems(const Tree& tree, const Tree& node);
    static void ShowNodes(const std::shared_ptr<const MenuNode>& node,
                          const std::shared_ptr<std::vector<Choice>>& choices);
    static void RunItem(const Tree& tree, const Item& item);
    ViewItem& ItemOf(const Object& view);
    ViewItem& ItemOf(const Object& view, ItemType type);
    void SetValue(const Object& view, int value);

    void ShowPanel(bool withPad);
    void RunShortcuts();
    void AnswerPad();
    bool FollowFocus();

    std::vector<Page> menuStack;   // the last one is on screen
    Tree debugMenu;                // whose keys count
    Ref<Object> lastSelectObject;  // what the game had selected
    Ref<Button> LastFocusButton;
    bool byController = false;  // opened with a gamepad, which needs a selection
    double disableStartTime = 0;
    int logCount = 0;
};
