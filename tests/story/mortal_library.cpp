// The story library as long as all goes well. Two seconds into a story it returns to the game; with MORTAL_PROCESS in
// the environment its whole process dies. With MORTAL_BATCHES it does so after that many batches, whatever it is doing.
#include <dlfcn.h>

#include <csignal>
#include <cstdint>
#include <cstdlib>
#include <filesystem>
#include <string_view>

#define ENTRY extern "C" [[gnu::visibility("default")]]

namespace {

using Send = int32_t (*)(int32_t size);

const char* buffer;
Send sendToGame;
int framesRead, batches;

bool IsTimeUp() {
    const char* given = std::getenv("MORTAL_BATCHES");
    return given ? ++batches >= std::atoi(given) : framesRead >= 120;
}

void* Entry(const char* name) {
    Dl_info self;
    dladdr(reinterpret_cast<const void*>(&buffer), &self);
    const auto library = std::filesystem::path(self.dli_fname).parent_path() / "libstory.so";
    return dlsym(dlopen(library.c_str(), RTLD_NOW), name);
}

int32_t Relay(int32_t size) {
    const int32_t answer = sendToGame(size);
    if (answer < 0) return answer;
    const std::string_view batch(buffer, static_cast<size_t>(answer));
    if (batch.find("Msg.UpdateFrameData") != batch.npos) ++framesRead;
    if (!IsTimeUp()) return answer;
    if (std::getenv("MORTAL_PROCESS")) std::raise(SIGKILL);
    return -1;
}

}  // namespace

ENTRY int32_t DllTest(char* buf, int32_t length, Send send, void* sprites) {
    buffer = buf;
    sendToGame = send;
    return reinterpret_cast<int32_t (*)(char*, int32_t, Send, void*)>(Entry("DllTest"))(buf, length, Relay, sprites);
}
ENTRY void OnApplicationPause(int32_t pause) {
    reinterpret_cast<void (*)(int32_t)>(Entry("OnApplicationPause"))(pause);
}
