// Brings the whole game up: from the boot scene, through the loading of settings, progress, content and templates, to
// the first page. The first start asks a question first.
#pragma once

#include "engine/objects/component.h"
#include "engine/objects/promise.h"

class Animator;
class Button;
class CanvasGroup;
class InitializeDownloadPanel;
class InitializeTitleSelector;
class Slider;
class Text;

class InitializeScene : public Component {
public:
    static inline std::string StartUrl;  // opened in place of the title page
    static inline bool TitleSelectorEnabled = true;
    static inline bool SkipTitleMovie = false;  // no start-up notice

    Ref<CanvasGroup> Root;  // the boot screen
    Ref<Object> ProgressPanel;
    Ref<Slider> ProgressSlider, LoadingProgressSlider;
    Ref<Text> ProgressText, LoadingProgressText;
    Ref<Object> BackgroundGray;
    Ref<Animator> Loading;
    Ref<InitializeTitleSelector> TitleSelector;  // none in a game that only players get
    Ref<InitializeDownloadPanel> DownloadPanel;
    Ref<Object> ErrorPanel;  // over everything: what failed, with the choice to try again or to quit
    Ref<Text> ErrorText;
    Ref<Button> Again;

    void TryAgain() { tryAgain = true; }
    void Quit();

    void OnWake() override;
    void OnStart() override { StartRoutine(StartUp()); }

private:
    using Step = Routine (InitializeScene::*)();

    Routine StartUp();
    Routine Configure();
    Routine PlayOpeningMovie();
    Routine LoadProgress();
    void ShowLoading();
    Routine PreloadGamePages();
    Routine LoadContent();
    Routine LoadSheets();
    Routine PreloadScene(std::string scene);
    Routine PreloadAssets();
    Routine CreateNativeData();
    Routine CloseBootScreen();
    Routine ShowTitleWarning();
    Routine OpenStoryLibrary();
    Routine AskFirstQuestion();
    // A step that fails names what is wrong and can be taken again.
    Routine Try(Step step);
    Routine Tell(std::string what, std::string answer);  // until the player has answered

    void RedrawGauge(const std::string& text, int done, int total);
    static std::string GetStartUrl();

    Promise<> loadingShown;
    int progressTotal = 2;
    int redraws = 0;
    bool tryAgain = false;
};
