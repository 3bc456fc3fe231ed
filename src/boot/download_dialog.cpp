/*
 * Fetches a content pack that isn't there yet and shows how far it has come. OpenIfNotDownloaded
 * waits for a connection, asks the player, opens the dialog and runs the downloader, whose
 * callback feeds ShowProgress. Meanwhile OnFrame watches the connection; when it is lost, it sets
 * the downloader's shared Interrupt flag and AskToRetry asks until the server can be reached
 * again. The file system is initialized only after a download without an error.
 */
#include "boot/download_dialog.h"

#include "audio/audio_system.h"
#include "boot/initialize_download_panel.h"
#include "content/cache/resource_cache.h"
#include "content/cfs/downloader.h"
#include "core/game_setting.h"
#include "core/util/for_now.h"
#include "core/util/util.h"
#include "engine/animation/tween.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/text.h"
#include "engine/services/http.h"
#include "engine/ui/slider.h"
#include "ui/dialogs/popup.h"
#include "ui/motion/ui_playable.h"
#include "ui/pages/browser.h"

DESCRIBE(DownloadDialog) {
    c.Base<Component>();
    c.Base<ScreenLocker::IModalEventHandler>();
    c.Field("MessageText", &DownloadDialog::MessageText);
    c.Field("ProgressText", &DownloadDialog::ProgressText);
    c.Field("DownloadSizeText", &DownloadDialog::DownloadSizeText);
    c.Field("DownloadSlider", &DownloadDialog::DownloadSlider);
    c.Field("Playable", &DownloadDialog::Playable);
}

// Before the first page there is no sound yet: the sounds are what is being fetched.
static void Click(const char* sound) {
    if (Browser::HasInstance() && Browser::Instance->GetCurrentWindow()) AudioSystem::PlaySe(sound);
}

namespace {

struct Texts {
    const char *message, *question, *offline, *yes, *failed, *retry;
};

// Indexed by the value of GameSetting::TextLang, so the order of the entries must match that of
// the languages.
constexpr Texts texts[] = {
    {"初期データをダウンロードしています。",
     "初期データをダウンロードします。\nWi-Fi環境でのダウンロードをおすすめします。\n"
     "※空き容量が足りない場合、ダウンロード中に\nゲームが落ちる可能性がありますのでご注意ください。\n({0}MB)",
     "通信エラーが発生しました。\n初期ダウンロードを行いますので、\n通信環境を確認してください。", "はい",
     "ダウンロードサーバーとの通信に\n失敗しました。", "リトライ"},
    {"Downloading initial data.",
     "Downloading initial data.\nWi-Fi connection is recommended.\n"
     "*The game may close during the download,\nif there is insufficient storage space.\n({0}MB)",
     "A connection error has occurred.\nPlease check your connection\nto download initial data.", "Yes",
     "Failed to connect\nto download server.", "Retry"},
    {"正在下載初期檔案。",
     "開始下載初期檔案。\n建議使用Wi-Fi連線進行下載。\n"
     "※若下載檔案時儲存空間的容量不足，\n可能會使遊戲遭強制結束，還請多加留意。\n({0}MB)",
     "連線發生異常。\n即將開始下載初期檔案，\n請確認目前的連線環境。", "是", "無法與伺服器建立連線。", "重試"},
};

// The fields not named here are null and must not be read. For later packs the message comes from
// the option, and the retry popup takes its words from the table above.
constexpr Texts laterTexts = {
    .question = "追加データをダウンロードします。\nWi-Fi環境でのダウンロードをおすすめします。\n({0}MB)",
    .offline = "通信エラーが発生しました。\n追加ダウンロードを行いますので、\n通信環境を確認してください。",
    .yes = "はい",
};

const Texts& InPlayersLanguage() { return texts[static_cast<int>(GameSetting::TextLang)]; }

// The back key is off, so the player has to use a button. With `canDecline` false there is just
// the one.
Promise<bool> Ask(const std::string& message, const char* yes, bool canDecline) {
    return Popup::Open({
        .Message = message,
        .YesButtonText = yes,
        .SingleButton = !canDecline,
        .TargetResource = "PopupLarge",
        .YesCallback = {nullptr, [] { Click("J7_SE_001"); }},
        .NoCallback = {nullptr, [] { Click("J7_SE_004"); }},
        .BackKeyEnabled = false,
    });
}

}  // namespace

Routine DownloadDialog::OpenIfNotDownloaded(Option option) {
    const ForNow open(nullptr, Opend, true);
    const Texts& say = option.NewDownload ? InPlayersLanguage() : laterTexts;
    while (!IsReachable(GameSetting::CfsUrl)) {
        // Throws only if the popup gave no answer at all. After a "yes" the loop tests the
        // connection again.
        if (!co_await Ask(say.offline, say.yes, false)) throw std::runtime_error(say.offline);
    }
    const PackDownloadHelper package(option.PackageType);
    // Returns before anything is asked or shown, and without initializing the file system.
    if (package.IsDownloaded()) co_return;
    const auto downloader = package.CreateDownloader();
    // Setup has to be finished first, because the question names the size of the download.
    co_await downloader->Setup();
    const auto question = fmt::format(fmt::runtime(say.question), downloader->Size());
    const auto agreed = co_await Ask(question, say.yes, !option.ForceDownload);
    // There are three outcomes: no answer throws, a "no" returns quietly without the pack, and a
    // "yes" goes on. A normal return therefore doesn't prove that the pack is there.
    if (!agreed) throw std::runtime_error(question);
    if (!*agreed) co_return;

    const auto created = co_await ResourceCache::CreateAsComponent<DownloadDialog>("DownloadDialog");
    const auto dialog = created.value_or(nullptr);
    dialog->Init(option);
    ScreenLocker::Modal(&dialog->GetObject(), ScreenLocker::Option::Modal());
    std::exception_ptr error;
    try {
        co_await downloader->Run([dialog](int current, int total, float part, int size, int totalSize) {
            dialog->ShowProgress(current, total, part, size, totalSize);
        });
    } catch (...) {
        // Kept for later, so that the dialog is closed after a failure too. The wait below
        // couldn't stand in the handler itself, where C++ forbids co_await.
        error = std::current_exception();
    }
    // AskToRetry runs on this dialog, so it must be over before the dialog is closed.
    co_await Until([dialog] { return !dialog->openRetryDialog; });
    ScreenLocker::Unmodal(&dialog->GetObject());
    // Must come before the last step, which would otherwise run on an incomplete download.
    if (error) std::rethrow_exception(error);
    co_await InitializeDownloadPanel::InitializeFileSystem();
}

void DownloadDialog::Init(const Option& option) {
    MessageText->SetText(option.NewDownload ? InPlayersLanguage().message : option.Message);
    const auto line = Util::GetComponentSafe<CanvasGroup>(ProgressText->GetObject());
    // The progress line pulses between 0.2 and full opacity, a second each way, so the dialog
    // looks alive even while the numbers stand still.
    line->Alpha = 0.2f;
    Tween::Alpha(line, 1, 1).Ease(Ease::InOutSine).BackAndForth();
}

void DownloadDialog::ShowProgress(int current, int total, float part, int size, int totalSize) {
    ProgressText->SetText(fmt::format("Downloading {0}/{1}", current, total));
    DownloadSizeText->SetText(fmt::format("{0}/{1}MB", size, totalSize));
    DownloadSlider->SetValue(part);
}

void DownloadDialog::OnFrame() {
    // While the retry popup is open nothing more is started; otherwise each frame without a
    // connection would open another.
    if (openRetryDialog || IsReachable(GameSetting::CfsUrl)) return;
    // Both flags are raised before the routine starts and fall together at its end.
    // OpenIfNotDownloaded waits for the second one.
    Cfs::Downloader::Interrupt = openRetryDialog = true;
    StartRoutine(AskToRetry());
}

Routine DownloadDialog::AskToRetry() {
    do {
        co_await Popup::OpenSingle(InPlayersLanguage().failed, InPlayersLanguage().retry);
        // If the player presses retry too early, a second passes and the connection is tested once
        // more before the popup returns.
        if (!IsReachable(GameSetting::CfsUrl)) co_await Seconds(1);
    } while (!IsReachable(GameSetting::CfsUrl));
    Cfs::Downloader::Interrupt = openRetryDialog = false;
}

void DownloadDialog::OnModalOpen() { Playable->Play("SystemDialogueIn"); }

void DownloadDialog::OnModalClose() { Playable->Play("SystemDialogueOut"); }
