// What pages are made from: the two kinds of trees, the history, and lists of choices.
#include <algorithm>
#include <ctime>
#include <map>

#include "content/master/records.h"
#include "core/debug_command.h"
#include "core/json.h"
#include "core/util/text.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "save/prefs_formatter.h"

DESCRIBE(DebugMenu::HistoryItem) {
    c.Field("Title", &DebugMenu::HistoryItem::Title);
    c.Field("LastUpdate", &DebugMenu::HistoryItem::LastUpdate);
}

DESCRIBE(DebugMenu::HistoryInfo) { c.Field("History", &DebugMenu::HistoryInfo::History); }

// ---- commands

bool DebugMenu::Item::CanRun() const { return DebugCommand::Exists(Action.substr(0, Action.find(' '))); }

// The shortcut is shown without "Alpha", so "Alpha3" adds "[3]". The last suffix marks an action
// whose first word names no registered command; an empty action gets none. The tour recognises
// such items by how the label ends, so nothing may be appended after it.
std::string DebugMenu::Item::Label() const {
    std::string label = Name;
    if (!Shortcut.empty()) label += "[" + Replace(Shortcut, "Alpha", "") + "]";
    if (!Action.empty() && !CanRun()) label += "(未実装)";
    return label;
}

// The stars before a name give its depth, and a record hangs under the latest item one level up,
// so the order of the records matters. "A", "*B", "**C", "*D" make A with the children B and D,
// and C under B. "**C" straight after "A" throws, as A has no child to hold it.
DebugMenu::Item DebugMenu::makeDebugMenuTree(const std::vector<Master::DebugMenuInfo>& records) {
    Item root;
    for (const auto& record : records) {
        // A name of nothing but stars gives npos here. The minimum turns that into the name's
        // length, so that substr below yields an empty name instead of throwing.
        const size_t depth = std::min(record.Name.find_first_not_of('*'), record.Name.size());
        // The walk starts at the root for each record, since push_back may move siblings and leave
        // older pointers dangling.
        Item* parent = &root;
        for (size_t level = 0; level < depth; ++level) {
            if (parent->Children.empty()) throw std::runtime_error("Invalid DebugMenuInfo level at " + record.Name);
            parent = &parent->Children.back();
        }
        parent->Children.push_back({record.Name.substr(depth), record.Action, record.Shortcut, {}});
    }
    return root;
}

// ---- labels

DebugMenu::MenuNode DebugMenu::MenuNode::Parse(std::string title, const std::vector<std::string>& labels) {
    MenuNode root{std::move(title), 0, {}};
    // A leaf keeps the position of its label, and a branch that of the label which first opened
    // it: "A/B", "A/C", "D" give B 0, C 1, D 2, and A 0.
    for (int index = 0; index < static_cast<int>(labels.size()); ++index) {
        MenuNode* node = &root;
        const auto names = Split(labels[static_cast<size_t>(index)], "/");
        for (size_t level = 0; level < names.size(); ++level) {
            const bool isLeaf = level + 1 == names.size();
            auto& children = node->Children;
            // A choice may be called like a branch, and stays a choice.
            const auto known = std::ranges::find_if(children, [&](const MenuNode& child) {
                // Leaves are never looked up, so equal labels stay separate choices with their own
                // indexes.
                return !isLeaf && !child.Children.empty() && child.Name == names[level];
            });
            node = known != children.end() ? &*known : &children.emplace_back(std::string(names[level]), index);
        }
    }
    return root;
}

// ---- history

DebugMenu::HistoryInfo DebugMenu::HistoryInfo::Load(const std::string& key) {
    const std::string stored = PrefsFormatter::GetString("DebugMenu." + key).value_or("");
    if (stored.empty()) return {};
    try {
        // Text that can't be read counts as an empty history, which the next Save then overwrites.
        return FromJson<HistoryInfo>(stored);
    } catch (const DataError&) {
        return {};
    }
}

void DebugMenu::HistoryInfo::Save(const std::string& key, const std::string& selectedTitle) {
    HistoryInfo info = Load(key);
    auto& history = info.History;
    const int now = static_cast<int>(std::time(nullptr));
    const auto known = std::ranges::find(history, selectedTitle, &HistoryItem::Title);
    if (known != history.end()) {
        known->LastUpdate = now;
    } else {
        // A multimap, because two titles may carry the same second and a map would drop one of
        // them. It also holds the copies from which the list is refilled after being overwritten.
        std::multimap<int, std::string, std::greater<>> newestFirst;
        for (const HistoryItem& item : history) newestFirst.emplace(item.LastUpdate, item.Title);
        history = {{selectedTitle, now}};
        for (const auto& [time, title] : newestFirst) {
            if (history.size() < HistoryNum) history.push_back({title, time});
        }
    }
    PrefsFormatter::SetString("DebugMenu." + key, ToJson(info));
    PlayerSlot::Flush();
}

void DebugMenu::HistoryInfo::Clear(const std::string& key) { PrefsFormatter::SetString("DebugMenu." + key, ""); }

bool DebugMenu::HistoryInfo::Has(const std::string& title) const {
    return std::ranges::find(History, title, &HistoryItem::Title) != History.end();
}

// ---- choices

DebugMenu::Choice DebugMenu::PageChoice(const std::string& label, const std::string& command) {
    return {label, [label, command] {
                if (!DebugCommand::Run(command)) Log::Error("{}: there is no debug command {}", label, command);
            }};
}

std::vector<DebugMenu::Choice> DebugMenu::EachIf(bool (*condition)(), std::vector<Choice> choices) {
    // Just the action is wrapped; the choice stays on the page whatever the condition says.
    for (Choice& choice : choices) choice.Action = OnlyIf(condition, std::move(choice.Action));
    return choices;
}

std::vector<DebugMenu::Choice> DebugMenu::EachThen(std::function<void()> afterwards, std::vector<Choice> choices) {
    for (Choice& choice : choices) {
        // The old action is copied into the new one before it is replaced. If it throws,
        // `afterwards` doesn't run.
        choice.Action = [action = choice.Action, afterwards] {
            action();
            afterwards();
        };
    }
    return choices;
}
