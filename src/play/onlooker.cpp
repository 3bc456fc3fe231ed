/*
 * Answers what a player sees and where they could press, afresh from the object tree at each call.
 * Find walks the active objects; Need also tries the buttons' bindings. PlaceOf turns an object
 * into a pixel, but first makes sure that a press there would reach it. What can't be had now is
 * thrown as NotYet with the reason in words, which callers can catch to try something else or pass
 * on as a message.
 */
#include "play/onlooker.h"

#include <fmt/format.h>

#include "engine/draw/camera.h"
#include "engine/draw/canvas.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/screen.h"
#include "engine/draw/text.h"
#include "engine/objects/object_name.h"
#include "engine/objects/world.h"
#include "engine/ui/button.h"
#include "engine/ui/event_system.h"
#include "native/render/text/shown_words.h"

namespace Onlooker {

namespace {

// Visits a parent before its children and siblings in their order, on which numbers such as "#2"
// depend. An inactive object hides all that is below it.
template <class Visit>
void ForActive(std::span<Object* const> objects, const Visit& visit) {
    for (Object* object : objects) {
        if (!object->ActiveSelf()) continue;
        visit(*object);
        ForActive(object->PeekChildren(), visit);
    }
}

// "Browser.Back": the button whose click calls that.
Ref<Object> FindBound(std::string_view call) {
    const auto dot = call.find('.');
    if (dot == call.npos) return nullptr;
    Ref<Object> found;
    for (const auto& button : World::FindAll<Button>()) {
        for (const Binding& binding : button->OnClick.Bindings) {
            // "Browser.Back" needs a target of the type "Browser" and the call "Back". The target
            // is tested first, because a binding may have none.
            const bool matches = binding.Target && binding.Call == call.substr(dot + 1) &&
                                 Type::Of(*binding.Target).name == call.substr(0, dot);
            // The first match is kept until one that is interactable turns up; of several such,
            // the last wins. A button that is off is thus still found if there is no better one.
            if (matches && (!found || button->IsInteractable())) found = &button->GetObject();
        }
    }
    return found;
}

std::string PathOf(const Object& object) {
    const auto parent = object.Parent();
    return (parent ? PathOf(*parent) + '/' : "") + std::string(PlainName(object));
}

bool IsVisible(const Text& label) {
    return label.IsEnabled() && label.Color.a > 0.01f && CanvasGroup::Of(label.GetObject()).alpha > 0.01f;
}

// What takes the pointer when it is pressed there.
const Object* ControlOf(const Object& object) {
    // Climbs to the nearest object that handles the pointer, so a label inside a button counts as
    // that button. The const_cast is there for Ref; nothing is changed.
    for (Ref<Object> at = const_cast<Object*>(&object); at; at = at->Parent()) {
        if (at->Get<IClick>() || at->Get<IPress>() || at->Get<IDrag>()) return at.Get();
    }
    return nullptr;
}

std::vector<Ref<Object>> AllCalled(std::string_view path, std::span<Object* const> among = World::Roots()) {
    std::vector<Ref<Object>> all;
    ForActive(among, [&](Object& object) {
        if (IsCalled(object, path)) all.push_back(&object);
    });
    return all;
}

// "Row#2/Price" takes the second active "Row" and looks for "Price" among what is below it, where
// a further "#" may follow. Without a "#" the whole path is matched at once and the first match is
// taken.
Ref<Object> FindAmong(std::span<Object* const> objects, std::string_view path) {
    const auto sign = path.find('#');
    const size_t number = sign == path.npos ? 1 : std::atoi(std::string(path.substr(sign + 1)).c_str());
    const auto all = AllCalled(path.substr(0, sign), objects);
    // A number of 0, or one that can't be read, wraps around to a huge value here and so finds
    // nothing.
    if (number - 1 >= all.size()) return nullptr;
    const auto& found = all[number - 1];
    const auto slash = sign == path.npos ? sign : path.find('/', sign);
    return slash == path.npos ? found : FindAmong(found->PeekChildren(), path.substr(slash + 1));
}

}  // namespace

Ref<Object> Find(std::string_view path) { return FindAmong(World::Roots(), path); }

Ref<Object> Need(std::string_view name) {
    auto found = Find(name);
    // An object of that name goes before a button with such a binding.
    if (!found) found = FindBound(name);
    if (!found) throw NotYet(fmt::format("there is no {}", name));
    return found;
}

Vector2 PlaceOf(const Object& object) {
    if (!EventSystem::Instance || !EventSystem::Instance->IsEnabled()) throw NotYet("the screen takes no input");
    if (EventSystem::IsCovered(object)) throw NotYet("it lies behind another screen");
    const Rect screen{0, 0, float(Screen::Width()), float(Screen::Height())};
    // Things in the world have no rectangle, so the camera gives their one place, and a control of
    // the interface above it blocks the press.
    if (!object.IsRect) {
        const auto camera = Camera::Main();
        if (!camera) throw NotYet("no camera shows it");
        const Vector2 place = camera->WorldToScreen(object.WorldPosition());
        if (!screen.Contains(place)) throw NotYet("it is off the screen");
        const auto under = EventSystem::TopmostAt(place);
        if (under && under->GetInParents<Selectable>()) throw NotYet("it is covered by " + PathOf(*under));
        return place;
    }
    if (const auto control = object.GetInParents<Selectable>(); control && !control->IsInteractable()) {
        throw NotYet("it is not interactable");
    }
    // The middle comes first, then a point near each edge, for controls that are partly covered.
    // On a rectangle 200 wide these lie at 20, 100 and 180 across.
    static constexpr Vector2 parts[] = {{0.5f, 0.5f}, {0.5f, 0.1f}, {0.5f, 0.9f}, {0.1f, 0.5f}, {0.9f, 0.5f}};
    const Rect rect = object.LocalRect();
    std::string hindrance;
    for (const Vector2 part : parts) {
        const Vector2 place = Canvas::LocalToScreen(object, Vector2(rect.x, rect.y) + part * rect.Size());
        const auto under = Canvas::Under(place);
        // Compares the controls, not the objects: a button's own label or picture may lie on top
        // without being in the way.
        if (screen.Contains(place) && !under.empty() && ControlOf(under[0]->GetObject()) == ControlOf(object))
            return place;
        // Keeps the reason found at the middle, where a player would look first.
        if (!hindrance.empty()) continue;
        hindrance = !screen.Contains(place) ? "it is off the screen"
                    : under.empty()         ? "nothing takes the pointer there"
                                            : "it is covered by " + PathOf(under[0]->GetObject());
    }
    throw NotYet(hindrance);
}

Vector2 PlaceOf(std::string_view name) {
    const auto all = AllCalled(name);
    // Leaves out the last one, whose NotYet may pass to the caller below. Written as `i + 1 <`
    // because `size() - 1` would wrap around for an empty list.
    for (size_t i = 0; i + 1 < all.size(); ++i) {
        try {
            return PlaceOf(*all[i]);
        } catch (const NotYet&) {
            // the next one, then
        }
    }
    // With no object of that name, Need still tries numbers and bindings, or throws NotYet itself.
    return PlaceOf(*(all.empty() ? Need(name) : all.back()));
}

std::vector<Ref<Text>> VisibleLabels() {
    auto labels = World::FindAll<Text>();
    std::erase_if(labels, [](const Ref<Text>& label) { return !IsVisible(*label) || label->Content.empty(); });
    return labels;
}

std::string Shown(const Text& label) {
    const std::string& content = label.Content;
    std::string text;
    for (size_t i = 0; i < content.size(); ++i) {
        // A "<" that no ">" follows is kept as plain text.
        const size_t end = content[i] == '<' ? content.find('>', i) : content.npos;
        if (end != content.npos) {
            i = end;
        } else if (content[i] == '\n' || content[i] == ' ') {
            // Runs of spaces and line breaks become one space, and none is put at the start:
            // "<b>Buy</b>\n  now" is shown as "Buy now".
            if (!text.empty() && text.back() != ' ') text += ' ';
        } else {
            text += content[i];
        }
    }
    return text;
}

std::vector<std::string> VisibleWords() {
    auto words = StoryWordsOnScreen();
    for (const auto& label : VisibleLabels()) words.push_back(Shown(*label));
    return words;
}

std::string Survey() {
    std::string report = "controls on screen:\n";
    for (const auto& control : World::FindAll<Selectable>()) {
        // Goes by transparency alone, so controls that are covered or switched off are listed too;
        // those may be just what explains a failure.
        if (CanvasGroup::Of(control->GetObject()).alpha <= 0) continue;
        report += fmt::format("    {}{}\n", PathOf(control->GetObject()), control->IsInteractable() ? "" : " (off)");
    }
    report += "labels on screen:\n";
    for (const auto& label : VisibleLabels()) {
        report += fmt::format("    {}: {}\n", PathOf(label->GetObject()), Shown(*label));
    }
    for (const auto& words : StoryWordsOnScreen()) report += fmt::format("    the story: {}\n", words);
    report += "waiting routines:\n";
    for (const auto& waiting : RoutineQueue::Waiting()) report += fmt::format("    {}\n", waiting);
    return report;
}

}  // namespace Onlooker
