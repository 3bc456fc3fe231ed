/*
 * Queues loads and unloads of scenes and carries them out at the beginning of a frame, in the
 * order asked for. Load starts the search for the content at once as a job and queues a request;
 * Unload only queues one. PutInPlace works from the front of the queue, makes or destroys the
 * objects and settles the promise the caller holds. `scenes` keeps the roots made for each name,
 * which Unload and IsLoaded go by.
 */
#include "engine/objects/scene.h"

#include <deque>

#include "engine/objects/bundle.h"
#include "engine/objects/world.h"
#include "engine/services/jobs.h"

DESCRIBE(Scene) { c.Base<ObjectTree>(); }

namespace {

struct Request {
    std::string name;
    LoadMode mode = LoadMode::Alone;
    std::optional<Promise<std::shared_ptr<Scene>>> content;  // none: unload
    Promise<> done;
};

struct Present {
    std::string name;
    std::vector<Ref<Object>> roots;
};

std::deque<Request> requests;
std::vector<Present> scenes;
std::vector<std::weak_ptr<Bundle>> otherBundles;

// Bundles added earlier win over later ones, and the shipped one comes last. The error for an
// unknown name reaches the caller when PutInPlace rethrows it.
std::shared_ptr<Scene> FindScene(const std::string& name, const std::vector<std::shared_ptr<Bundle>>& others) {
    for (const auto& bundle : others) {
        if (auto scene = bundle->Get<Scene>(name)) return scene;
    }
    if (auto scene = Bundle::Shipped()->Get<Scene>(name)) return scene;
    throw std::runtime_error("there is no scene " + name);
}

void Load(const Request& request) {
    if (request.mode == LoadMode::Alone) {
        World::RemoveScenes();
        scenes.clear();
    }
    // Make runs before the entry is added, so a tree that fails leaves no name behind in `scenes`.
    scenes.push_back({request.name, (*request.content->Value())->Make(nullptr)});
    request.done.Resolve();
    Scenes::Loaded.Raise(request.name);
}

void Unload(const Request& request) {
    // Searches from the back to find the younger of two. A name that isn't loaded destroys nothing
    // and still resolves the promise.
    const auto found = std::find_if(scenes.rbegin(), scenes.rend(), [&](auto& s) { return s.name == request.name; });
    if (found != scenes.rend()) {
        const auto roots = std::move(found->roots);
        // A reverse iterator's base lies one past its element. With A, B, A the search stops at
        // index 2, whose base is 3; the next one's base is 2, the entry to erase. The roots are
        // moved out first because the entry is gone afterwards.
        scenes.erase(std::next(found).base());
        for (const auto& root : roots) {
            if (root && !root->Parent() && !root->SurvivesSceneLoads()) DestroyNow(root.Get());
        }
    }
    request.done.Resolve();
}

}  // namespace

Promise<> Scenes::Load(std::string name, LoadMode mode) {
    std::vector<std::shared_ptr<Bundle>> others;  // held by the job, so that none goes on a worker thread
    for (const auto& other : otherBundles) {
        if (auto bundle = other.lock()) others.push_back(std::move(bundle));
    }
    // The search covers the bundles known at this call; one added later counts only for later
    // loads.
    const auto content = Jobs::Run([name, others = std::move(others)] { return FindScene(name, others); });
    content.Catch(nullptr, [](std::exception_ptr) {});  // `done` tells of it
    requests.push_back({std::move(name), mode, content, {}});
    return requests.back().done;
}

Promise<> Scenes::Unload(std::string name) {
    requests.push_back({std::move(name), {}, {}, {}});
    return requests.back().done;
}

bool Scenes::IsLoaded(std::string_view name) {
    return std::any_of(scenes.begin(), scenes.end(), [&](const Present& scene) { return scene.name == name; });
}

void Scenes::AlsoLookIn(std::weak_ptr<Bundle> bundle) {
    std::erase_if(otherBundles, [](const auto& other) { return other.expired(); });
    otherBundles.push_back(std::move(bundle));
}

void Scenes::PutInPlace() {
    // Stops at the first load whose content isn't settled, so even an unload behind it waits. With
    // A ready, B pending and an unload of A, only A is put in place in this frame.
    while (!requests.empty() && (!requests.front().content || requests.front().content->IsSettled())) {
        const Request request = std::move(requests.front());
        // Off the queue before it runs: waking objects and listeners may ask for more, which is
        // appended and may still be served by this loop.
        requests.pop_front();
        try {
            if (!request.content) {
                ::Unload(request);
            } else if (request.content->IsRejected()) {
                std::rethrow_exception(request.content->Error());
            } else {
                ::Load(request);
            }
        } catch (...) {
            request.done.Reject(std::current_exception());
        }
    }
}
