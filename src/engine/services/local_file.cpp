/*
 * Reads, maps and replaces files through POSIX calls, and reports failures as filesystem_error
 * with the path. Reading either maps a file or copies it into a string. Writing goes to a sibling
 * that is then renamed over the target, so readers find the old or the new content, not a
 * half-written one. Helpers rename damaged files, turn marked text into UTF-8 and check relative
 * names.
 */
#include "engine/services/local_file.h"

#include <fcntl.h>
#include <iconv.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <csignal>
#include <cstdint>
#include <mutex>
#include <stdexcept>

namespace {

// Takes the reason from errno, so no other call may come between the failure and this one.
[[noreturn]] void Fail(const char* action, const std::filesystem::path& path) {
    throw std::filesystem::filesystem_error(action, path, std::error_code(errno, std::generic_category()));
}

// Owns an open file and closes it on every way out, exceptions included.
class Descriptor {
public:
    // Programs started from this one don't inherit the file. The permissions matter only when the
    // flags create it.
    Descriptor(const std::filesystem::path& path, int flags) : fd(open(path.c_str(), flags | O_CLOEXEC, 0644)) {
        if (fd < 0) Fail("cannot open file", path);
    }
    ~Descriptor() { close(fd); }
    Descriptor(const Descriptor&) = delete;
    Descriptor& operator=(const Descriptor&) = delete;
    operator int() const { return fd; }

    // The path serves only the error message.
    size_t Size(const std::filesystem::path& path) const {
        struct stat status;
        if (fstat(fd, &status) != 0) Fail("cannot read file", path);
        return static_cast<size_t>(status.st_size);
    }

private:
    int fd;
};

// A mapped file that is shortened in place, as a plain `cp` over it does, has no bytes any more where it had some, and
// looking there would end the program. It sees zeros instead, which the readers take for damage.
void PutZerosInPlace(int, siginfo_t* fault, void*) {
    // This is a signal handler, run on the thread that touched the lost page. When it returns, the
    // same access is tried again.
    const auto page = static_cast<std::uintptr_t>(sysconf(_SC_PAGESIZE));
    // Rounds down to the page: with pages of 4096 bytes, 0x12345 becomes 0x12000.
    void* const start = reinterpret_cast<void*>(reinterpret_cast<std::uintptr_t>(fault->si_addr) & ~(page - 1));
    const bool isLost = fault->si_code == BUS_ADRERR;
    const int flags = MAP_PRIVATE | MAP_ANONYMOUS | MAP_FIXED;
    // MAP_FIXED puts the zero page over the lost one. For other faults, or if that fails, the
    // default action is restored, and the repeated access ends the program.
    if (!isLost || mmap(start, page, PROT_READ, flags, -1, 0) == MAP_FAILED) std::signal(SIGBUS, SIG_DFL);
}

// Applies to the whole process, so MapFile installs it once, before its first mapping.
void OutliveShortenedFiles() {
    struct sigaction action {};
    action.sa_sigaction = PutZerosInPlace;
    action.sa_flags = SA_SIGINFO;
    sigaction(SIGBUS, &action, nullptr);
}

}  // namespace

FileBytes MapFile(const std::filesystem::path& path) {
    static std::once_flag prepared;
    std::call_once(prepared, OutliveShortenedFiles);
    const Descriptor file(path, O_RDONLY);
    const size_t size = file.Size(path);
    // mmap refuses a length of zero. The empty string still gives an owner, so the result counts
    // as a file, unlike a default FileBytes.
    if (size == 0) return FileBytes(std::string());
    void* const address = mmap(nullptr, size, PROT_READ, MAP_PRIVATE, file, 0);
    if (address == MAP_FAILED) Fail("cannot map file", path);
    // The mapping outlives the descriptor and is undone when the last view or slice of it is gone.
    std::shared_ptr<const void> mapping(address, [size](void* mapped) { munmap(mapped, size); });
    return {std::move(mapping), {static_cast<const uint8_t*>(address), size}};
}

std::string ReadFile(const std::filesystem::path& path) {
    const Descriptor file(path, O_RDONLY);
    std::string content(file.Size(path), '\0');
    size_t done = 0;
    while (done < content.size()) {
        const ssize_t count = read(file, content.data() + done, content.size() - done);
        // Interrupted by a signal before anything was read: simply try again.
        if (count < 0 && errno == EINTR) continue;
        if (count < 0) Fail("cannot read file", path);
        // The file has become shorter since its size was taken; the string is cut to what was
        // there.
        if (count == 0) break;
        done += static_cast<size_t>(count);
    }
    content.resize(done);
    return content;
}

// Gives the file a link points to, so that Replace renames over that file and leaves the link in
// place. A link to nothing is an error.
std::filesystem::path BehindLink(const std::filesystem::path& path) {
    if (!std::filesystem::is_symlink(path)) return path;
    if (std::filesystem::exists(path)) return std::filesystem::canonical(path);
    const auto gone = std::make_error_code(std::errc::no_such_file_or_directory);
    throw std::filesystem::filesystem_error("the link leads nowhere", path, std::filesystem::read_symlink(path), gone);
}

static void Replace(const std::filesystem::path& name, std::string_view content, bool isFlushed) {
    const auto path = BehindLink(name);
    if (path.has_parent_path()) std::filesystem::create_directories(path.parent_path());
    // In the same folder, and so on the same file system, which rename needs to swap the files in
    // one step.
    auto sibling = path;
    sibling += ".new";
    {
        // A sibling left over from an interrupted attempt is emptied and used again.
        const Descriptor file(sibling, O_WRONLY | O_CREAT | O_TRUNC);
        while (!content.empty()) {
            const ssize_t count = write(file, content.data(), content.size());
            if (count < 0 && errno == EINTR) continue;
            if (count < 0) Fail("cannot write file", sibling);
            // A write may take only part of the content; the rest goes into the next round.
            content.remove_prefix(static_cast<size_t>(count));
        }
        // The content must be on the disk before the rename, or after a power cut the name could
        // stand for an incomplete file.
        if (isFlushed && fsync(file) != 0) Fail("cannot write file", sibling);
    }
    std::filesystem::rename(sibling, path);
}

void ReplaceFile(const std::filesystem::path& path, std::string_view content) { Replace(path, content, true); }

// For many files in a row: the content may still be in memory on return, and one FlushFiles
// afterwards writes it out.
void ReplaceUnflushed(const std::filesystem::path& path, std::string_view content) { Replace(path, content, false); }

void FlushFiles(const std::filesystem::path& folder) {
    // Flushes the whole file system that holds the folder, not just the files in it.
    if (syncfs(Descriptor(folder, O_RDONLY | O_DIRECTORY)) != 0) Fail("cannot write files", folder);
}

// Finds a free name without taking it: "a.txt.damaged", then "a.txt.damaged2", "a.txt.damaged3"
// and so on.
std::filesystem::path PlaceAside(const std::filesystem::path& path) {
    std::string aside = path.string() + ".damaged";
    for (int number = 2; std::filesystem::exists(aside); number++) {
        aside = path.string() + ".damaged" + std::to_string(number);
    }
    return aside;
}

std::filesystem::path PutAside(const std::filesystem::path& path) {
    const auto aside = PlaceAside(path);
    std::filesystem::rename(path, aside);
    return aside;
}

// Goes by the byte-order mark alone. Text without one is returned unchanged and not checked for
// valid UTF-8.
std::string DecodeText(std::string_view bytes) {
    if (bytes.starts_with("\xEF\xBB\xBF")) return std::string(bytes.substr(3));
    const char* encoding = nullptr;
    if (bytes.starts_with("\xFF\xFE") || bytes.starts_with("\xFE\xFF")) encoding = "UTF-16";
    // Has to come after the test for UTF-16, whose little-endian mark FF FE also begins the one of
    // UTF-32. The length is given because the literals contain zeros.
    if (bytes.starts_with(std::string_view("\xFF\xFE\0\0", 4)) ||
        bytes.starts_with(std::string_view("\0\0\xFE\xFF", 4)))
        encoding = "UTF-32";
    if (!encoding) return std::string(bytes);

    const iconv_t converter = iconv_open("UTF-8", encoding);  // it reads the byte-order mark itself
    if (converter == iconv_t(-1)) throw std::runtime_error(std::string("no converter for ") + encoding);
    // Four bytes of UTF-32 become at most four, so double the size is enough for both.
    std::string text(bytes.size() * 2, '\0');  // two bytes of UTF-16 become at most three
    char* from = const_cast<char*>(bytes.data());
    char* to = text.data();
    size_t left = bytes.size(), room = text.size();
    const size_t result = iconv(converter, &from, &left, &to, &room);
    iconv_close(converter);
    // This also covers text that breaks off in the middle of a character.
    if (result == size_t(-1)) throw std::runtime_error(std::string("text is not valid ") + encoding);
    // `room` is what iconv left unused: 20 bytes with 14 left make a text of 6.
    text.resize(text.size() - room);
    return text;
}

bool StaysInFolder(std::string_view name) {
    // The added slashes let one search find ".." at the start, in the middle and at the end:
    // "a/.." becomes "/a/../", while "..a" becomes "/..a/" and passes. Only the text is looked at,
    // not the disk.
    const auto steps = '/' + std::string(name) + '/';
    return !name.starts_with('/') && steps.find("/../") == std::string::npos;
}
