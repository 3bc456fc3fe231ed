// Opening a screen copies its template: 300 objects must take less than a millisecond.
#include <benchmark/benchmark.h>

#include "engine/objects/event.h"
#include "engine/objects/type.h"
#include "engine/objects/world.h"

// About as much as a picture and a button hold.
class BenchPicture : public Component {
public:
    Color Tint;
    std::string Content = "a label of some length, as most have";
    // Each picture makes an asset of its own, while Material stays empty, so a copy meets both a
    // set and an empty pointer.
    std::shared_ptr<Asset> Sprite = std::make_shared<Asset>(), Material;
    Vector4 Border{0};
    float Amount = 1, Size = 28, Spacing = 0;
    bool Wrap = true, Target = false;
};
DESCRIBE(BenchPicture) {
    c.Base<Component>();
    c.Field("Tint", &BenchPicture::Tint);
    c.Field("Content", &BenchPicture::Content);
    c.Field("Sprite", &BenchPicture::Sprite);
    c.Field("Material", &BenchPicture::Material);
    c.Field("Border", &BenchPicture::Border);
    c.Field("Amount", &BenchPicture::Amount);
    c.Field("Size", &BenchPicture::Size);
    c.Field("Spacing", &BenchPicture::Spacing);
    c.Field("Wrap", &BenchPicture::Wrap);
    c.Field("Target", &BenchPicture::Target);
}

// Holds what plain values don't show: references to a component on the same object and to other
// buttons, and an event bound to a component inside the template.
class BenchButton : public Component {
public:
    Ref<BenchPicture> Picture;
    Ref<BenchButton> Up, Down, Left, Right;
    bool Interactable = true;
    Event<> OnClick;

    void Click() {}
};
DESCRIBE(BenchButton) {
    c.Base<Component>();
    c.Field("Picture", &BenchButton::Picture);
    c.Field("Up", &BenchButton::Up);
    c.Field("Down", &BenchButton::Down);
    c.Field("Left", &BenchButton::Left);
    c.Field("Right", &BenchButton::Right);
    c.Field("Interactable", &BenchButton::Interactable);
    c.Field("OnClick", &BenchButton::OnClick);
    // The binding in CopyTemplate refers to this operation by its text, so the two names must
    // agree.
    c.Operation("Click", &BenchButton::Click);
}

// A page of 100 buttons, each with a frame and a label.
static void CopyTemplate(benchmark::State& state) {
    // The page lies offstage and holds 100 frames, 100 buttons and 100 labels. Together they carry
    // 300 pictures and 100 button components.
    Object& page = *Object::Create("page", &World::Offstage());
    BenchButton* former = nullptr;
    for (int i = 0; i < 100; ++i) {
        Object& frame = *Object::Create("frame", &page);
        frame.Add<BenchPicture>();
        Object& object = *Object::Create("button", &frame);
        auto& button = *object.Add<BenchButton>();
        button.Picture = object.Add<BenchPicture>();
        // The first button gets null here, each later one the button before it. This makes a chain
        // of references through the page; Down, Left and Right stay empty.
        button.Up = former;
        button.OnClick.Bindings.push_back({&button, "Click", {}});
        former = &button;
        Object::Create("label", &object)->Add<BenchPicture>();
    }
    for (auto _ : state) {
        Object& copy = *Copy(page);
        // Only Copy is measured. The copy is destroyed and a frame is run in the pause, so that
        // copies don't pile up from one iteration to the next.
        state.PauseTiming();
        Destroy(&copy);
        World::Frame();
        state.ResumeTiming();
    }
}
BENCHMARK(CopyTemplate)->Unit(benchmark::kMicrosecond);
