// Everything that exists.
#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "engine/objects/object.h"

enum class Step;

class World {
public:
    static const std::vector<Object*>& Roots();

    static Ref<Object> Find(std::string_view path);       // active objects at any depth; "a/b" names a child b of an a
    static Ref<Object> FindTagged(std::string_view tag);  // active ones
    static std::vector<Ref<Object>> FindAllTagged(std::string_view tag);
    template <class T>
    static Ref<T> FindFirst(bool inactiveToo = false) {
        for (const Object* root : Roots()) {
            if (auto found = root->GetInChildren<T>(inactiveToo)) return found;
        }
        return nullptr;
    }
    template <class T>
    static std::vector<Ref<T>> FindAll(bool inactiveToo = false) {
        std::vector<Ref<T>> all;
        for (const Object* root : Roots()) {
            for (auto& found : root->GetAll<T>(true, inactiveToo)) all.push_back(std::move(found));
        }
        return all;
    }

    // Components whose memory something still keeps so long after their destruction: most likely for ever.
    static std::vector<std::string> LongPinned(double seconds);

    // One frame: its order is the list in engine/frame.cpp. The function hears the name of each entry before its turn.
    static void Frame(const std::function<void(std::string_view)>& before = nullptr);

    // Activates objects in one go: all that is below them wakes before the first is enabled.
    static void ActivateTogether(const std::vector<Ref<Object>>& objects);

    // An inactive object outside the scene. What stands below it never wakes, and no search finds it: it holds the
    // originals of templates.
    static Object& Offstage();

    // Removes the root objects that do not survive scene loads, or every object.
    static void RemoveScenes();
    static void Clear();

private:
    friend class Object;
    friend class Component;
    friend void Destroy(Entity*, float);
    friend void DestroyNow(Entity*);
    friend Ref<Object> Copy(const Object&, const Ref<Object>&);

    static std::vector<Object*>& ChildrenOf(Object* parent);      // of none: the root objects
    static void Activate(const std::vector<Ref<Object>>& roots);  // wakes what was never active, then enables
    static void Deactivate(Object& root);                         // disables what is active no longer
    static void Wake(Component& component);
    static void UpdateEnabled(Component& component);
    static void RunStarts();
    static void RunStep(Step step);
    static void RunFixedSteps();
    static void Remove(Entity& entity);
    static void DestroyPending();
};

void LogStepError(const Entity& of);

// Runs a step of game code. An error in it is logged and ends that step only.
template <class F>
void Guarded(const Entity& of, F&& step) {
    try {
        step();
    } catch (...) {
        LogStepError(of);
    }
}
