// Gives a sound to the button beside it, where what the button calls makes none.
#include "audio/audio_system.h"
#include "engine/ui/button.h"

class ClickSound : public Component {
public:
    std::string Effect = "QAV_SE_001";

    void OnWake() override {
        Get<Button>()->OnClick.Add(this, [this] { AudioSystem::PlaySe(Effect); });
    }
};

DESCRIBE(ClickSound) {
    c.Base<Component>();
    c.Field("Effect", &ClickSound::Effect);
}
