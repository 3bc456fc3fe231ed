// For whoever builds a screen and wants to see it.
#include <algorithm>
#include <fstream>
#include <set>
#include <sstream>

#include "core/util/promise_ex.h"
#include "debug/menu/script_arguments.h"
#include "engine/draw/camera.h"
#include "engine/draw/canvas.h"
#include "engine/draw/picture.h"
#include "engine/draw/screen.h"
#include "engine/draw/text.h"
#include "engine/objects/bundle.h"
#include "engine/objects/template.h"
#include "engine/services/paths.h"
#include "engine/ui/event_system.h"
#include "engine/ui/selectable.h"
#include "play/onlooker.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"

namespace {

// Any template, over whatever is on the screen.
const ScriptCommand show("show LampNotice", HasContent, [](Arguments& words) {
    const std::string name = words.Word();
    const auto found = std::dynamic_pointer_cast<Template>(Bundle::Shipped()->Find("Template", name));
    Need(found != nullptr, "there is no template " + name);
    Copy(found->Original(), Browser::Instance->PageTop);
});

const ScriptCommand modal("modal QavHelp?LastSelect=0", HasContent, [](Arguments& words) {
    const std::string address = words.Word();
    NeedTemplate(address);
    Browser::ShowModal(address);
});

// An object is gone, to see that an error about it costs no more than what it was there for.
const ScriptCommand lose("lose CoinText", HasContent, [](Arguments& words) {
    const std::string name = words.Word();
    const auto lost = Onlooker::Find(name);
    Need(static_cast<bool>(lost), "there is no " + name);
    Destroy(lost);
});

// Whether every line of a label is as it was written, with none broken to fit.
const ScriptCommand unbroken("unbroken Heading", HasContent, [](Arguments& words) {
    const std::string name = words.Word();
    const auto found = Onlooker::Find(name);
    const auto label = found ? found->GetInChildren<Text>() : nullptr;
    Need(static_cast<bool>(label), "there is no label " + name);
    if (label->PreferredSize().x > label->GetObject().LocalRect().width) Log::Error("lines break: {}", label->Content);
});

Ref<Selectable> ControlAt(Vector2 pixel) {
    const auto under = EventSystem::TopmostAt(pixel);
    return under ? under->GetInParents<Selectable>() : nullptr;
}

// Whether the strip of a gamepad's buttons hides no control but one that reaches to the corners of the screen.
const ScriptCommand unhidden("unhidden", HasContent, [](Arguments&) {
    Need(SimpleGuideController::isShowGuide, "there is no strip of buttons");
    const Object& strip = SimpleGuideController::Instance->GuideBackground->GetObject();
    const Rect rect = strip.LocalRect();
    const auto behind = ControlAt({1, 1});
    std::set<std::string> hidden;
    for (float x = 0; x <= 1; x += 0.05f) {
        for (const float y : {0.0f, 0.5f, 1.0f}) {
            const auto control =
                ControlAt(Canvas::LocalToScreen(strip, {rect.x + x * rect.width, rect.y + y * rect.height}));
            if (control && control != behind) hidden.insert(control->GetObject().Name);
        }
    }
    for (const std::string& name : hidden) Log::Error("the strip of buttons covers {}", name);
});

// The share of a picture where the ground shows through, which was painted magenta. A shade over it keeps the hue.
double BareShare(const Picture& picture) {
    size_t bare = 0;
    for (size_t i = 0; i < picture.pixels.size(); i += 4) {
        const int red = picture.pixels[i], green = picture.pixels[i + 1], blue = picture.pixels[i + 2];
        bare += red > 40 && green < red / 4 && std::abs(red - blue) < red / 4;
    }
    return double(bare) / (double(picture.width) * picture.height);
}

Routine LookForBareEdges(std::string screen) {
    const auto ground = *std::ranges::min_element(Camera::Enabled(), {}, &Camera::Depth);
    const Color usual = std::exchange(ground->Background, Color{1, 0, 1, 1});
    const Vector2 window = Screen::Size();
    const auto file = Paths::Persistent() / "edges.png";
    std::vector<std::string> pictures;
    for (const auto& [width, height] : {std::pair(1280, 360), std::pair(500, 400), std::pair(360, 640)}) {
        Screen::SetWindowSize(width, height);
        co_await NextFrame();
        Screen::Capture(file);
        for (int frames = 0; frames < 2; ++frames) co_await NextFrame();
        pictures.push_back((std::ostringstream() << std::ifstream(file, std::ios::binary).rdbuf()).str());
    }
    std::filesystem::remove(file);
    Screen::SetWindowSize(static_cast<int>(window.x), static_cast<int>(window.y));
    ground->Background = usual;
    co_await NextFrame();  // controls are where they were

    bool isCovered = true;
    for (const std::string& png : pictures) {
        const Picture picture = ReadPicture(png);
        const double bare = BareShare(picture);
        if (bare == 0) continue;
        isCovered = false;
        Log::Error("{} leaves {:.1f} % of a window of {} x {} bare", screen, 100 * bare, picture.width, picture.height);
    }
    if (isCovered) Log::Info("{} covers every window", screen);
}

// Whether the screen covers windows of unusual shapes; the word is for the log.
const ScriptCommand covered("covered QavTitle", HasContent,
                            [](Arguments& words) { PromiseEx::Worker().StartRoutine(LookForBareEdges(words.Word())); });

}  // namespace
