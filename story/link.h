// The library's side of the conversation with the game: one batch of messages there and one back, a frame.
#pragma once

#include <atomic>
#include <functional>
#include <set>

#include "messages/update_frame.h"
#include "story/frame.h"

namespace Story {

class Link {
public:
    // Hands the game the batch in the buffer, by its size. The answer is that of the game's batch, or -1 at the end.
    using Send = int32_t (*)(int32_t size);
    struct Ended {};  // is thrown by whatever waits for the game, once the link has

    Link(std::span<char> buffer, Send send);

    void Greet();  // until the game has said where the data files are
    void Fail(const std::string& reason);

    // The listener hears every message of its kind, whatever mode runs.
    template <class T>
    void On(std::function<void(const T&)> listener) {
        listeners.push_back([listener = std::move(listener)](const Msg::Message& message) {
            if (const auto* wanted = dynamic_cast<const T*>(&message)) listener(*wanted);
        });
    }

    // Sends the frame and waits for the game's answer. The library has sixty frames a second however many the game has:
    // when it is behind, it skips one that brings the game no news about its screens.
    void NextFrame();
    void StandStill();  // the game goes on showing what it showed before
    int32_t FrameNumber() const { return frameNumber; }

    // The game makes a file ready before it is used. An archive of pictures goes by its name and ".xqc".
    void Open(const std::string& path);
    bool IsOpen(const std::string& path) const { return opened.contains(path); }
    void Close(const std::string& path);
    std::string ReadData(const std::string& path);  // takes some frames

    // What the library remembers from one start to the next, in files beside the data; none is an empty text.
    std::string Recall(const std::string& file) const;
    void Remember(const std::string& file, const std::string& text) const;

    Story::Frame Frame;
    const std::shared_ptr<Msg::UpdateFrame> Screens;  // their state, which goes with every frame

    static inline std::atomic<bool> IsPaused = false;  // the game is in the background; frames go on

private:
    void FinishFrame(MessageBatch lists);
    void Exchange(const MessageBatch& batch);
    void FitWindow(int32_t halfWidth, int32_t halfHeight);

    const std::span<char> buffer;
    const Send send;
    std::vector<std::function<void(const Msg::Message&)>> listeners;
    int32_t frameNumber = 0;
    float framesBehind = 0;
    std::string sentScreens;
    std::string folder;  // of the data files
    std::set<std::string> asked, opened;
};

// Has archives open as long as it lives. The game never answers for one that is damaged, so after a while whoever waits
// does without it; a picture that comes later is shown all the same.
class OpenArchives {
public:
    OpenArchives(Link& link, const std::set<std::string>& archives);
    OpenArchives(const OpenArchives&) = delete;
    ~OpenArchives();

    bool AreReady() const;

private:
    static constexpr int32_t longestLoad = 300;  // frames

    Link& link;
    const int32_t latest;
    std::vector<std::string> paths;
};

}  // namespace Story
