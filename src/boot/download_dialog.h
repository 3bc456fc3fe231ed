// Asks the player for a package of packs, then shows how its download goes on. Without a connection the download rests
// until the player tries again.
#pragma once

#include "content/fs/pack_download_helper.h"
#include "ui/pages/screen_locker.h"

class Slider;
class Text;
class UIPlayable;

class DownloadDialog : public Component, public ScreenLocker::IModalEventHandler {
public:
    // Nothing asks for more than the first package.
    struct Option {
        PackDownloadHelper::PackageType PackageType = PackDownloadHelper::PackageType::Initialpack;
        std::string Message = "追加データをダウンロードしています。";
        bool ForceDownload = false;  // the player can only agree
        bool NewDownload = false;    // the texts of the first download, in the player's language
    };

    Ref<Text> MessageText, ProgressText, DownloadSizeText;
    Ref<Slider> DownloadSlider;
    Ref<UIPlayable> Playable;

    // Afterwards the package is there and mounted, unless the player declined. A failed download is an error.
    static Routine OpenIfNotDownloaded(Option option);
    static inline bool Opend = false;  // while that runs; nothing asks

    void OnFrame() override;
    void OnModalOpen() override;
    void OnModalClose() override;
    void OnModalBackKeyPushed() override {}

private:
    void Init(const Option& option);
    void ShowProgress(int current, int total, float part, int size, int totalSize);
    Routine AskToRetry();

    bool openRetryDialog = false;
};
