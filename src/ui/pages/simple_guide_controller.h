// The strip of button hints that a player with a gamepad sees in a corner of the screen. The navigator asks for the
// hints of every screen it opens; screens may ask for others, or keep theirs.
//
// Without a strip, and with touch, the operations do nothing.
#pragma once

#include <set>

#include "ui/motion/ui_playable.h"
#include "ui/pages/qav_guide_data_manager.h"

class Image;
class SimpleLanguageSwaper;
class Sprite;
class Text;

class SimpleGuideController : public Component {
public:
    static inline Ref<SimpleGuideController> Instance;
    static inline bool isShowGuide = false;

    Ref<Object> GuideContainer;  // holds the hints that are not shown. Each has a label and an icon as its children
    Ref<UIPlayable> uIPlayable;  // the strip; shown hints move below it, and the table of hints gives it its states
    Ref<Image> GuideBackground;  // stands in the corner
    std::vector<std::shared_ptr<Clip>> guideUiPlayaberAnimationClips;
    std::vector<std::shared_ptr<Sprite>> backgroundSprites, buttonSprites;

    static void ShowGudieByPageOrModalChange(const std::string& name);
    static void HideGuide();
    static void ShowGuide();  // what was hidden last
    static Ref<Object> GuideObject(std::string_view key);
    // A screen leaves out what does nothing just now, and gives it back: others use the hint, too.
    static void OfferHint(std::string_view key, bool offered);

    // Ignores the next request of that kind, for screens that do it themselves.
    static void SkipShowGuideOnce();
    static void SkipHideGuideOnce();
    // Requests for these screens are ignored until they are unlocked.
    static void LockTargetPageOrModal(const std::string& name);
    static void UnlockTargetPageOrModal(const std::string& name);

    static void CheckPlatform();
    void SetupUiPlayableAnimations(const SheetTable& table);

    void OnWake() override { Instance = this; }
    void OnStart() override;

private:
    struct GuideSetting {
        std::string Dir = "rightdown", ShowDir = "down";
        bool UseBackground = true;
        std::string BackgroundSprite = "na";
        Vector2 PivotOffset{0};
        Color KeyIconColor{0.31f, 0.31f, 0.31f, 1}, TextColor{0.31f, 0.31f, 0.31f, 1};

        explicit GuideSetting(const std::string& text = "");
    };
    struct GuideInfo {
        std::string key;
        Ref<Object> Container;
        Ref<::Text> Text;
        Ref<SimpleLanguageSwaper> sls;
        Ref<Image> Icon;
        std::shared_ptr<Sprite> defaultIconSprite;
    };

    static SimpleGuideController* Usable() { return Instance && Instance->IsEnabled() ? Instance.Get() : nullptr; }
    bool Takes(bool& skipOnce);
    std::string InState() const { return "fl_in_" + guideSetting.Dir + "_" + guideSetting.ShowDir; }
    std::string OutState() const { return "fl_out_" + guideSetting.Dir + "_" + guideSetting.ShowDir; }
    void ApplyLayout();
    void ShowHints(const std::vector<QavGuideDataManager::GuideKey>& keys);

    std::vector<GuideInfo> AllUseAbleGuide;
    std::vector<Ref<Object>> LastGuides;  // those below the strip
    std::set<std::string> LockedDic;
    GuideSetting guideSetting;
    bool uiPlayableInit = false;
    bool skipShowGuideOnce = false, skipHideGuideOnce = false;
    int newestRequest = 0;
};
