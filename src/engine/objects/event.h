// Events of controls and clips: bindings that a template authors, and listeners that code adds.
#pragma once

#include <algorithm>
#include <functional>
#include <vector>

#include "engine/objects/type.h"

// "When it happens, call this operation of that object or component."
struct Binding {
    Ref<Entity> Target;
    std::string Call;
    Argument With;  // a constant; when there is none, the event's own value

    void Run(const Argument& value) const;
};

using ListenerId = int;

namespace detail {
void LogListenerError();
bool LacksArgument(const Binding& binding);
}  // namespace detail

template <class... Args>
class Event {
public:
    std::vector<Binding> Bindings;

    ListenerId Add(Owner owner, std::function<void(Args...)> listener) {
        listeners.push_back({++lastId, {std::move(owner), std::move(listener)}});
        return lastId;
    }
    void Remove(ListenerId id) {
        std::erase_if(listeners, [id](const Listener& l) { return l.id == id; });
    }
    void RemoveAll() { listeners.clear(); }  // the authored bindings stay
    bool IsEmpty() const { return Bindings.empty() && listeners.empty(); }

    void Raise(Args... args) const {
        Argument value;
        if constexpr (sizeof...(Args) == 1) value = detail::ToArgument(args...);
        for (const Binding& binding : std::vector(Bindings)) Tell([&] { binding.Run(value); });
        for (const Listener& listener : std::vector(listeners)) Tell([&] { listener.function(args...); });
    }

private:
    // One that fails is logged; the others still hear of it.
    static void Tell(const auto& call) {
        try {
            call();
        } catch (...) {
            detail::LogListenerError();
        }
    }

    struct Listener {
        ListenerId id;
        OwnedFunction<void(Args...)> function;
    };
    std::vector<Listener> listeners;
    ListenerId lastId = 0;
};

// In templates: a list of {target, call, with}. Copies take over the authored bindings only.
template <class... Args>
struct Value<Event<Args...>> {
    static void Read(Event<Args...>& event, const Data& data, Links& links) {
        FromData(event.Bindings, links.LongForm(data), links);
        if constexpr (sizeof...(Args) == 0) {
            const auto wrong = std::ranges::find_if(event.Bindings, detail::LacksArgument);
            if (wrong != event.Bindings.end()) throw DataError(wrong->Call + " needs an argument");
        }
    }
    static Data Write(const Event<Args...>&) { throw DataError("bindings can't be stored"); }
    static void Copy(Event<Args...>& to, const Event<Args...>& from) { CopyValue(to.Bindings, from.Bindings); }
    static void DropListeners(Event<Args...>& event) { event.RemoveAll(); }
};

template <>
struct Value<Binding> {
    static void Read(Binding& binding, const Data& data, Links& links);
    static Data Write(const Binding&) { throw DataError("bindings can't be stored"); }
    static void Copy(Binding& to, const Binding& from);
};
