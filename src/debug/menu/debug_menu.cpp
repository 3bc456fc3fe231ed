/*
 * Keeps a stack of pages and draws the last one as pooled rows of buttons, value boxes and select
 * boxes. Trees of labels and trees of commands both become such pages, whose row callbacks open
 * the next page or run the action. A click finds its item again through the index in its row's
 * name. Opening the panel locks the game's gamepad input and remembers the selection; hiding it
 * undoes both and leaves the stack alone. Each frame serves the shortcuts, then the pad, the focus
 * and the cancel button.
 */
#include "debug/menu/debug_menu.h"

#include <algorithm>

#include "content/cache/pool_behaviour.h"
#include "content/cache/resource_cache.h"
#include "core/debug_command.h"
#include "core/debug_log.h"
#include "core/game_setting.h"
#include "core/util/text.h"
#include "core/util/util.h"
#include "engine/draw/text.h"
#include "engine/input/input.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/ui/event_system.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scrollbar.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "input/hid.h"
#include "input/input_components.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/widgets/simple_scroll_controller.h"

DESCRIBE(DebugMenu) {
    c.Base<Component>();
    c.Field("ShowButton", &DebugMenu::ShowButton);
    c.Field("MenuPanel", &DebugMenu::MenuPanel);
    c.Field("Overlays", &DebugMenu::Overlays);
    c.Field("BackButton", &DebugMenu::BackButton);
    c.Field("RecoverData", &DebugMenu::RecoverData);
    c.Field("TitleText", &DebugMenu::TitleText);
    c.Field("Content", &DebugMenu::Content);
    c.Field("Scrollbar", &DebugMenu::Scrollbar);
    c.Field("SSC", &DebugMenu::SSC);
    c.Field("ButtonPool", &DebugMenu::ButtonPool);
    c.Field("SeparatorPool", &DebugMenu::SeparatorPool);
    c.Field("ValueBoxPool", &DebugMenu::ValueBoxPool);
    c.Field("SelectBoxPool", &DebugMenu::SelectBoxPool);
    c.Field("Log", &DebugMenu::Log);
    c.Field("TMPLog", &DebugMenu::TMPLog);
    c.Field("AbProgress", &DebugMenu::AbProgress);
    c.Field("ClearButton", &DebugMenu::ClearButton);
    c.Field("AutoButton", &DebugMenu::AutoButton);
    c.Field("ResumeButton", &DebugMenu::ResumeButton);
    c.Field("StopButton", &DebugMenu::StopButton);
    c.Static("EnableShortcutKey", &DebugMenu::EnableShortcutKey);
    c.Operation("OnDebugMenuClick", &DebugMenu::OnDebugMenuClick);
    c.Operation("OnShowButtonClick", &DebugMenu::OnShowButtonClick);
    c.Operation("OnHideButtonClick", &DebugMenu::OnHideButtonClick);
    c.Operation("OnBackButtonClick", &DebugMenu::OnBackButtonClick);
    c.Operation("OnActButtonClick", &DebugMenu::OnActButtonClick);
    c.Operation("OnButtonClick", &DebugMenu::OnButtonClick);
    c.Operation("OnArrowClick", &DebugMenu::OnArrowClick);
    c.Operation("OnEndEditValue", &DebugMenu::OnEndEditValue);
    c.Operation("OnSelectBoxTextClick", &DebugMenu::OnSelectBoxTextClick);
    c.Operation("ClearTMPLogText", &DebugMenu::ClearTMPLogText);
    c.Operation("SwitchAutoSkipEvent", &DebugMenu::SwitchAutoSkipEvent);
    c.Operation("ResumeEvent", &DebugMenu::ResumeEvent);
    c.Operation("StopEvent", &DebugMenu::StopEvent);
}

namespace {

// ShowPanel sets the gamepad lock under this name and Hide clears it under the same one; with two
// different names the lock would stay set.
constexpr const char* lockOwner = "debug menu";

// Depth first, an item before its children, and without stopping at a match: where two items share
// a name or a key, the callers act on both.
void Visit(const DebugMenu::Item& item, const std::function<void(const DebugMenu::Item&)>& visit) {
    visit(item);
    for (const DebugMenu::Item& child : item.Children) Visit(child, visit);
}

}  // namespace

// ---- the pages

void DebugMenu::Open(std::string title, std::vector<ViewItem> items, int historyCount) {
    if (!Instance) return;
    auto& stack = Instance->menuStack;
    // The page about to be covered keeps its scroll position, which Close hands back to ShowPage.
    if (!stack.empty()) stack.back()->Scrollvalue = Instance->Scrollbar->Value();
    stack.push_back(std::make_shared<Option>(std::move(title), std::move(items), historyCount));
    Instance->ShowPage(1);
}

// A leaf holds only the index of its label, so labels and choices must keep the same order. If
// "Die/Three" is the second choice, its leaf has Index 1 and runs choices->at(1).
void DebugMenu::OpenTree(const std::string& title, std::vector<Choice> choices) {
    std::vector<std::string> labels;
    for (const Choice& choice : choices) labels.push_back(choice.Label);
    ShowNodes(std::make_shared<MenuNode>(MenuNode::Parse(title, labels)),
              std::make_shared<std::vector<Choice>>(std::move(choices)));
}

void DebugMenu::OpenTestPage(std::vector<Choice> choices) { OpenTree("SCテスト", std::move(choices)); }

void DebugMenu::ShowNodes(const std::shared_ptr<const MenuNode>& node,
                          const std::shared_ptr<std::vector<Choice>>& choices) {
    std::vector<ViewItem> items;
    for (const MenuNode& child : node->Children) {
        // Points at the child but shares ownership of the whole tree. The row's callback thus
        // keeps the tree alive for as long as its page exists; a plain pointer would dangle once
        // OpenTree returns.
        const std::shared_ptr<const MenuNode> next(node, &child);
        items.push_back({child.Name, [next, choices](ViewItem&) {
                             if (!next->Children.empty()) return ShowNodes(next, choices);
                             if (const auto& action = choices->at(size_t(next->Index)).Action) action();
                         }});
    }
    Open(node->Name, std::move(items));
}

// From here on the shortcut keys are those of this tree, even after its pages are closed. Passing
// the root as both arguments marks the first page, the one that gets a history.
void DebugMenu::Open(Tree menu, bool clear) {
    if (!Instance) return;
    if (clear) Instance->menuStack.clear();
    Instance->debugMenu = menu;
    ShowItems(menu, menu);
}

void DebugMenu::ShowItems(const Tree& tree, const Tree& node) {
    std::vector<ViewItem> items;
    // The history is stored under the root's name and holds titles only. A click therefore
    // searches the tree for the name again, and does nothing if no item with an action still has
    // it.
    if (node == tree) {
        for (const HistoryItem& chosen : HistoryInfo::Load(tree->Name).History) {
            items.push_back({chosen.Title, [tree](ViewItem& item) {
                                 Visit(*tree, [&](const Item& found) {
                                     if (found.Name != item.Title || found.Action.empty()) return;
                                     ::Log::Info("{}", found.Action);
                                     RunItem(tree, found);
                                 });
                                 Instance->disableStartTime = Time::Now();
                             }});
        }
        items.push_back({EndOfHistory, nullptr});
    }
    for (const Item& child : node->Children) {
        const Tree next(node, &child);
        items.push_back({child.Label(), [tree, next](ViewItem&) {
                             next->Children.empty() ? RunItem(tree, *next) : ShowItems(tree, next);
                         }});
    }
    Open(node->Name, std::move(items));
}

// An item that can't run is not remembered either. The history is saved before the command runs,
// since the command may change the menu.
void DebugMenu::RunItem(const Tree& tree, const Item& item) {
    if (!item.CanRun()) return;
    HistoryInfo::Save(tree->Name, item.Name);
    DebugCommand::Run(item.Action);
}

// A click resolves the promise with the position of the choice, counted from 0, and leaves the
// page open; closing it is up to somebody else.
Promise<int> DebugMenu::OpenAndSelect(std::string title, const std::vector<std::string>& choices) {
    const Promise<int> chosen;
    std::vector<ViewItem> items;
    for (const std::string& choice : choices) {
        items.push_back(
            {choice, [chosen, index = static_cast<int>(items.size())](ViewItem&) { chosen.Resolve(index); }});
    }
    // Ten choices get a plain list, eleven get their recent ones on top. The 3 is no limit: the
    // code only asks whether the count is above 0.
    Open(std::move(title), std::move(items), choices.size() < 11 ? 0 : 3);
    return chosen;
}

// With no page left this hides the panel. Taking away the last page draws nothing new and leaves
// the panel as it is.
void DebugMenu::Close() {
    if (menuStack.empty()) return Hide();
    menuStack.pop_back();
    if (!menuStack.empty()) ShowPage(menuStack.back()->Scrollvalue);
}

// Each Close takes one page off, and the loop ends before Close would hide the panel.
void DebugMenu::CloseAll() {
    while (!menuStack.empty()) Close();
}

// ---- the page on screen

void DebugMenu::ShowPage(float scroll) {
    TitleText->SetText(menuStack.back()->Title);
    Redraw();
    SSC->Init();
    Scrollbar->SetValue(scroll);
}

Routine DebugMenu::RestoreScrollView(float value, Ref<Object> selected) {
    while (!Instance->Scrollbar->IsEnabled()) co_await NextFrame();
    Instance->Scrollbar->SetValue(value);
    if (selected && EventSystem::Instance) EventSystem::Instance->Select(selected);
}

void DebugMenu::Redraw() {
    const Option& page = *menuStack.back();
    for (const auto& pool : {ButtonPool, SeparatorPool, ValueBoxPool, SelectBoxPool}) pool->ReleaseAll();
    // OnFrame reads this state too: with the button shown, cancel closes a page; without it, the
    // menu.
    BackButton->SetActive(menuStack.size() > 1);

    std::vector<Ref<Button>> buttons;
    // A recent item gets two rows with the same index, so both lead to the same ViewItem. If the
    // third of three items was chosen, "Button:2" stands under the history and again in the full
    // list. The upper rows follow the page's order, not the time of choice.
    if (page.HistoryCount > 0) {
        const HistoryInfo chosen = HistoryInfo::Load(page.Title);
        AddView(*SeparatorPool, "Separator", "ヒストリー");
        for (size_t i = 0; i < page.Items.size(); ++i) {
            if (chosen.Has(page.Items[i].Title)) buttons.push_back(AddButton(i, {0, 0, 0.3f, 1}));
        }
        AddView(*SeparatorPool, "Separator", "メニュー");
    }
    const Color ink = ButtonPool->GetObject().GetInChildren<Text>(true)->Color;
    for (size_t i = 0; i < page.Items.size(); ++i) {
        page.Items[i].Type == ItemType::Button ? buttons.push_back(AddButton(i, ink)) : AddBox(i);
    }
    // Only buttons are linked up and down; boxes are left out. The buttons beside the log lead
    // left to the first button, or nowhere on a page without any, so that no link to an earlier
    // page's row remains.
    ListButtonNavigationSetter::SettingVerticalNavigation(buttons);
    for (const auto& button : {ClearButton, AutoButton, ResumeButton, StopButton}) {
        button->LeftLink = buttons.empty() ? Ref<Button>() : buttons.front();
    }
    if (byController) FocusFirstButton();
}

// A pooled button may still have the colour and links of its last use, so all of them are set
// anew. The links up and down are filled in by Redraw once the list is complete.
Ref<Button> DebugMenu::AddButton(size_t index, Color ink) {
    const Object& view = AddView(*ButtonPool, "Button:" + std::to_string(index), menuStack.back()->Items[index].Title);
    view.GetInChildren<Text>(true)->Color = ink;
    const auto button = view.Get<Button>();
    button->UpLink = button->DownLink = nullptr;
    button->RightLink = ClearButton;
    return button;
}

void DebugMenu::AddBox(size_t index) {
    const ViewItem& item = menuStack.back()->Items[index];
    if (item.Type == ItemType::ValueBox) {
        const Object& view = AddView(*ValueBoxPool, "ValueBox:" + std::to_string(index), item.Title);
        view.GetInChildren<InputField>(true)->SetValue(std::to_string(item.Value));
    } else {
        const Object& view = AddView(*SelectBoxPool, "SelectBox:" + std::to_string(index), item.Title);
        // A select box needs a Value within its StringChoices; at throws for any other, and for an
        // empty list.
        Util::FindByName<Text>(view, "ValueText")->SetText(item.StringChoices.at(size_t(item.Value)));
    }
}

Object& DebugMenu::AddView(PoolBehaviour& pool, const std::string& name, const std::string& title) {
    Object& view = pool.LoadOrCreate(Content);
    view.Name = name;
    view.GetInChildren<Text>(true)->SetText(title);
    return view;
}

void DebugMenu::FocusFirstButton() {
    // Remembered here so that FollowFocus does not take this selection for a move by the player.
    LastFocusButton = Content->GetInChildren<Button>();
    if (LastFocusButton) LastFocusButton->Select();
}

// ---- what the player does there

DebugMenu::ViewItem& DebugMenu::ItemOf(const Object& view) {
    // The row "Button:4" stands for Items.at(4) of the page on screen. An index beyond that page
    // throws.
    if (menuStack.empty()) throw std::runtime_error("the debug menu is closed");
    return menuStack.back()->Items.at(size_t(Util::GetId(view)));
}

DebugMenu::ViewItem& DebugMenu::ItemOf(const Object& view, ItemType type) {
    ViewItem& item = ItemOf(view);
    if (item.Type != type) throw std::runtime_error("invalid ItemType");
    return item;
}

void DebugMenu::OnButtonClick(Ref<Object> view) {
    if (menuStack.empty()) return;       // its rows stay until the frame ends
    const Page page = menuStack.back();  // what the choice does may close it
    ViewItem& item = ItemOf(*view);
    // Pages of a command tree have a HistoryCount of 0; theirs is saved in RunItem under the name
    // of the tree.
    if (page->HistoryCount > 0) HistoryInfo::Save(page->Title, item.Title);
    if (item.OnClick) item.OnClick(item);
    if (!byController && EventSystem::Instance) EventSystem::Instance->ClearSelection();
}

// The step may lead past the range, as SetValue clamps: 95 with a step of 10 and a Max of 100
// becomes 100.
void DebugMenu::OnArrowClick(Ref<Object> arrow) {
    const Object& box = *arrow->Parent();
    SetValue(box, ItemOf(box, ItemType::ValueBox).Value + Util::GetId(*arrow));
}

// Text that isn't a number falls back to the old value, which SetValue writes into the field
// again.
void DebugMenu::OnEndEditValue(Ref<Object> view) {
    const int old = ItemOf(*view, ItemType::ValueBox).Value;
    SetValue(*view, ParseNumber<int>(view->GetInChildren<InputField>(true)->Value()).value_or(old));
}

// Min must not be above Max, as std::clamp requires. OnClick runs even when the clamped value is
// the old one. Holding the page keeps the item valid if OnClick closes it.
void DebugMenu::SetValue(const Object& view, int value) {
    const Page page = menuStack.back();
    ViewItem& item = ItemOf(view);
    item.Value = std::clamp(value, item.Min, item.Max);
    view.GetInChildren<InputField>(true)->SetValue(std::to_string(item.Value));
    if (item.OnClick) item.OnClick(item);
}

void DebugMenu::OnSelectBoxTextClick(Ref<Object> view) {
    const Page page = menuStack.back();
    ViewItem& item = ItemOf(*view, ItemType::SelectBox);
    // The answer comes later, when the page of this box may be off the stack. The captured page
    // keeps alive the Items that the reference points into.
    OpenAndSelect(item.Title, item.StringChoices).Then(nullptr, [page, &item](int chosen) {
        item.Value = chosen;  // the box shows it when its page comes back
        if (item.OnClick) item.OnClick(item);
    });
}

void DebugMenu::OnActButtonClick() { VirtualInputManager::Instance().PushStart(); }

// ---- open and closed

void DebugMenu::Show(bool enabled) {
    // Hide comes first because it releases the gamepad lock; switching the object off alone would
    // leave the game without its pad.
    if (!enabled) Hide();
    GetObject().SetActive(enabled);
}

void DebugMenu::ShowPanel(bool withPad) {
    if (!GameSetting::DebugMenuEnabled) return;
    byController = withPad;
    SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT.Set(lockOwner, true);
    // Read before FocusFirstButton replaces the selection, so that Hide can give it back to the
    // game.
    if (EventSystem::Instance) lastSelectObject = EventSystem::Instance->Selected();
    MenuPanel->SetActive(true);
    ShowButton->SetActive(false);
    if (byController) FocusFirstButton();
}

void DebugMenu::Hide() {
    if (lastSelectObject && EventSystem::Instance) EventSystem::Instance->Select(lastSelectObject);
    MenuPanel->SetActive(false);
    ShowButton->SetActive(true);
    for (const auto& catcher : World::FindAll<SimpleGamePadCatcher>()) catcher->ResetAllCanDo();
    SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT.Set(lockOwner, false);
}

void DebugMenu::HideForAction() {
    // Otherwise Hide would select the old object again, over whatever the action selects.
    ClearLastSelect();
    Hide();
}

// ---- each frame

void DebugMenu::OnFrame() {
    // Shortcuts work with the panel closed as well. A closed panel then listens only for the pad's
    // two menu buttons, and an open one goes on to focus and cancel.
    if (!GameSetting::DebugMenuEnabled || !ResourceCache::HasInstance()) return;
    const size_t loads = ResourceCache::TaskQueueCount();
    AbProgress->SetText(loads > 0 ? fmt::format("AB Load Queue: {}", loads) : "");
    RunShortcuts();
    if (!MenuPanel->IsActive()) return AnswerPad();
    if (byController && FollowFocus()) return;
    // The press that ran something from the history must not close its page.
    if (Time::Now() <= disableStartTime + 0.05 || !Hid::Cancel()) return;
    // Cancel is now ignored for 0.05 seconds, so that one press does not close two pages.
    disableStartTime = Time::Now();
    BackButton->ActiveSelf() ? Close() : Hide();
}

void DebugMenu::RunShortcuts() {
    // Nothing runs before a tree has been opened, nor while the player types, when digits belong
    // to the field.
    if (!EnableShortcutKey || !debugMenu || Input::IsTyping()) return;
    const Tree menu = debugMenu;  // a command may open another one
    const auto run = [&](Key key) {
        if (!Input::KeyDown(key)) return;
        Visit(*menu, [key](const Item& item) {
            // The Shortcut must be spelled exactly like the key's enum name, such as "F1" or
            // "Alpha0".
            if (item.Shortcut != EnumName(key)) return;
            Log::Info("ショートカット実行 {0}", item.Name);
            DebugCommand::Run(item.Action);
        });
    };
    for (int key = int(Key::F1); key <= int(Key::F12); ++key) run(Key(key));
    // Counts upwards, and so relies on Alpha0 coming after Alpha1 to Alpha9 in Key.
    for (int key = int(Key::Alpha1); key <= int(Key::Alpha0); ++key) run(Key(key));
}

void DebugMenu::AnswerPad() {
    if (Hid::DebugMenu()) OnShowButtonClickByButton();
    // The panel is asked again because the line above may just have opened it and hidden
    // ShowButton, which this would bring back.
    if (Hid::ActiveDebugMenu() && !MenuPanel->IsActive()) ShowButton->SetActive(!ShowButton->ActiveSelf());
}

// Keeps the selected button in view. True in the frame in which the selection came to the buttons beside the log.
bool DebugMenu::FollowFocus() {
    const auto selected = EventSystem::Instance ? EventSystem::Instance->Selected<Button>() : Ref<Button>();
    if (!selected || selected == LastFocusButton) return false;
    LastFocusButton = selected;
    const Object& button = selected->GetObject();
    if (button.Parent() == ClearButton->GetObject().Parent()) return true;
    // No scrolling when nearly the whole list fits, or for a button outside it.
    if (Scrollbar->Size() >= 0.95f || !button.IsBelow(*Content)) return false;
    const float middle = Content->Parent()->LocalRect().height / 2;
    // Brings the button to the middle of the visible part, but never scrolls above the top. With a
    // height of 600, a button at -750 gives 750 - 300 = 450, and one at -200 gives 0 instead of
    // -100.
    Content->AnchoredPosition.y = std::max(0.0f, std::abs(button.LocalPosition().y) - middle);
    return false;
}

// ---- the log

void DebugMenu::OnFirstWake() { MenuPanel->SetActive(false); }

void DebugMenu::OnEnable() {
    DebugLog::Show = [this](const std::string& line) { TMPLog->Content += line + '\n'; };
    DebugLog::ShowPassing = [this](const std::string& line) {
        // The 41st line empties the text and then stands first in it. TMPLog has no such limit and
        // grows until it is cleared.
        if (++logCount > 40) Log->Content.clear(), logCount = 0;
        Log->Content += line + '\n';
    };
    DebugLog::Empty = [this] { ClearTMPLogText(); };
}

// The callbacks hold this, so they must be gone before the menu is.
void DebugMenu::OnDisable() { DebugLog::Show = DebugLog::ShowPassing = {}, DebugLog::Empty = {}; }

void DebugMenu::ClearTMPLogText() { TMPLog->Content.clear(); }

void DebugMenu::SwitchAutoSkipEvent() {
    QavEventDramaView::AutoSkip = !QavEventDramaView::AutoSkip;
    Hide();
}

// The menu hides even when there is no paused event to resume. StopEvent, in contrast, sends its
// request without asking whether an event runs.
void DebugMenu::ResumeEvent() {
    if (QavEventDramaView::IsRunEvent && QavEventDramaView::IsPaused) QavEventDramaView::Resume();
    Hide();
}

void DebugMenu::StopEvent() {
    QavEventDramaView::EndEventRequest();
    Hide();
}
