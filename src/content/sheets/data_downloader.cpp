/*
 * Fills registered managers in the order they came, one a frame, from enciphered files in Data.
 * For each, the loader is asked for a sheet name, the sheet's index is read, and the tables it
 * lists are deciphered and handed over together. An entry leaves the queue only after its manager
 * has taken them, so an exception keeps it at the front for the next run.
 */
#include "content/sheets/data_downloader.h"

#include <deque>

#include "core/util/qav_encoder.h"
#include "core/util/text.h"
#include "engine/services/local_file.h"
#include "engine/services/log.h"
#include "engine/services/paths.h"

namespace {

struct Registered {
    Ref<Component> manager;
    std::function<DataDownloader::Loader()> loader;
};
// Loaders are called only when their turn comes, so the sheet's name is read then and not at
// registration.
std::deque<Registered> queue;

std::string ReadSheetFile(const std::string& name) {
    const std::string path = "Data/" + name + ".dat";
    const auto file = Paths::Shipped() / path;
    const std::string enciphered = std::filesystem::exists(file) ? ReadFile(file) : "";
    if (enciphered.empty()) throw std::runtime_error(path + " is missing or empty");
    try {
        return QavEncoder::Decrypt(enciphered);
    } catch (const std::exception&) {
        throw std::runtime_error(path + " can't be deciphered: it is damaged, or made for another pass phrase");
    }
}

}  // namespace

void DataDownloader::Register(Ref<Component> manager, std::function<Loader()> loader) {
    queue.push_back({std::move(manager), std::move(loader)});
}

std::vector<SheetTable> DataDownloader::ReadSheet(const std::string& sheet) {
    if (LogEnabled) Log::Info("OfflineMainData:Data/{}.dat", sheet);
    const SheetTable index{sheet, "Data/" + sheet + ".dat", ReadSheetFile(sheet)};
    std::vector<SheetTable> tables;
    for (const SheetRow& row : index.Rows(1)) {
        const std::string file(Trim(row.At(1)));
        // The name comes from a cell and becomes part of a path, so one that leads out of the
        // folder is refused before anything is opened.
        if (!StaysInFolder(file)) row.Fail(1, "a file in Data");
        tables.push_back({row.Text(0), "Data/" + file + ".dat", ReadSheetFile(file)});
    }
    if (tables.empty()) throw std::runtime_error(index.file + " names no table");
    return tables;
}

Routine DataDownloader::DoInitializeDownload(Progress progress, int total) {
    const std::string text = "1/" + std::to_string(total);
    std::erase_if(queue, [](const Registered& one) { return !one.manager; });
    // The gauge moves by 3 for each entry, whatever their number: the third shows 6 of 100.
    for (int done = 0; !queue.empty(); done += 3) {
        if (progress) progress(text, done, 100);
        co_await NextFrame();  // the gauge moves on
        // Tested again because the manager may have gone during the frame just waited; its entry
        // is then dropped unread.
        if (const auto manager = queue.front().manager) {
            const Loader loader = queue.front().loader();
            loader.process(ReadSheet(loader.sheet));
        }
        queue.pop_front();
    }
}
