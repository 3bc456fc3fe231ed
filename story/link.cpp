/*
 * Carries the library's messages to the game and the game's answers back, through one buffer that
 * both directions share. Every batch passes through Exchange, which hands each answer to the
 * listeners. Those set the data folder, the window, the lag and the files that are open, so
 * whoever waits for one of these just lets frames pass until it has changed. Greet has to come
 * before files are read or remembered, because their paths start with the folder it waits for.
 * When the game ends, Ended is thrown out of whichever call was exchanging.
 */
#include "story/link.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "messages/input.h"
#include "messages/link.h"
#include "messages/media.h"

namespace Story {
namespace {

using Files = Msg::FileAccessList::Types;

constexpr float mostFramesBehind = 3;  // a slower game has slower stories

std::string BytesOf(const Msg::Message& message) {
    std::string bytes(message.SerializedSize(), 0);
    message.WriteTo(bytes);
    return bytes;
}

// Only queues the request, which leaves with the next frame that is sent.
void Ask(Frame& frame, Files::FileAccessMode mode, const std::string& path) {
    auto& access = frame.Send<Msg::FileAccessList>().FileAccesses.emplace_back();
    access.FileAccessMode = mode;
    access.FilePath = path;
}

}  // namespace

// The listeners hold `this`, so a Link must stay where it was made.
Link::Link(std::span<char> buffer, Send send)
    : Screens(std::make_shared<Msg::UpdateFrame>()), buffer(buffer), send(send) {
    On<Msg::LoadEnvConfigResponse>([this](const auto& host) { folder = host.HostPath; });
    On<Msg::LoadConfigResponse>([this](const auto& screen) { FitWindow(screen.ScreenWidth, screen.ScreenHeight); });
    On<Msg::ResolusionInfoRequest>([this](const auto& screen) { FitWindow(screen.ScreenWidth, screen.ScreenHeight); });
    On<Msg::UpdateFrameData>([this](const auto& game) {
        // Counts in library frames: a game at 30 frames a second adds 2 - 1 = 1 with each of its
        // frames, one at 60 adds nothing.
        if (game.FrameSeconds > 0) framesBehind += game.FrameSeconds * framesPerSecond - 1;
        framesBehind = std::clamp(framesBehind, -0.5f, mostFramesBehind);
    });
    On<Files::FileAccessInfo>([this](const auto& file) {
        // Only a path that is still asked for becomes open, so an answer that arrives after Close
        // changes nothing.
        if (asked.erase(file.FilePath) != 0) opened.insert(file.FilePath);
    });
}

void Link::Greet() {
    Frame.Send<Msg::FrameInfo>().Type = Msg::FrameInfo::Types::FrameEnd;  // the game drops the first batch unread
    Exchange(Frame.TakeMessages());
    Frame.Send<Msg::LoadEnvConfig>().HostPathRequest = 1;
    Frame.Send<Msg::LoadConfig>().VoiceLanguage = 2;  // leaves the player's choice
    while (folder.empty()) NextFrame();
}

void Link::Fail(const std::string& reason) {
    const auto error = std::make_shared<Msg::RuntimeError>();
    error->Reason = reason;
    try {
        // If the game is gone, there is nobody left to tell, so Ended stops here.
        Exchange({error});
    } catch (const Ended&) {
    }
}

// The window never gets smaller than the canvas and keeps its centre: a half width of 1170 gives a
// width of 2340 and an x of -210.
void Link::FitWindow(int32_t halfWidth, int32_t halfHeight) {
    const float width = std::max(canvas.width, 2 * static_cast<float>(halfWidth));
    const float height = std::max(canvas.height, 2 * static_cast<float>(halfHeight));
    Frame.Window = {(canvas.width - width) / 2, (canvas.height - height) / 2, width, height};
}

// ---- frames

void Link::NextFrame() {
    // The screens are compared as bytes with what was last sent, and a change goes out even when
    // the game is behind. A skipped frame keeps its queued messages for the next one and doesn't
    // raise FrameNumber.
    if (framesBehind < 0.5f || BytesOf(*Screens) != sentScreens) return FinishFrame(Frame.TakeLists());
    --framesBehind;
    Frame.Skip();
}

// Passes no lists at all, because TakeLists would add empty ones that clear what is shown.
void Link::StandStill() { FinishFrame({}); }

void Link::FinishFrame(MessageBatch lists) {
    const auto start = std::make_shared<Msg::FrameInfo>();
    start->Type = Msg::FrameInfo::Types::FrameStart;
    start->FrameNo = ++frameNumber;
    MessageBatch batch = Frame.TakeMessages();
    batch.insert(batch.end(), lists.begin(), lists.end());
    batch.insert(batch.end(), {Screens, start});
    sentScreens = BytesOf(*Screens);
    Exchange(batch);
    if (Frame.Heard<Msg::TerminateRequest>()) {
        // The request to terminate still gets its reply before Ended unwinds the caller.
        Exchange({std::make_shared<Msg::NoResponse>()});
        throw Ended();
    }
}

void Link::Exchange(const MessageBatch& batch) {
    size_t size = 0;
    for (const auto& message : batch) {
        size += static_cast<size_t>(UnicomSerializer::WriteRecord(buffer.subspan(size), *message));
    }
    const int32_t answer = send(static_cast<int32_t>(size));
    if (answer < 0) throw Ended();
    // The answers have replaced the batch in the buffer, and `rest` reads them in place. A
    // listener therefore must not exchange anything, nor add a listener to the vector that is
    // being walked.
    Frame.Answers.clear();
    for (std::string_view rest(buffer.data(), static_cast<size_t>(answer)); !rest.empty();) {
        UnicomSerializer::ReadInt(rest);  // the record's length
        Frame.Answers.push_back(UnicomSerializer::ReadRecord(rest));
        for (const auto& listener : listeners) listener(*Frame.Answers.back());
    }
}

// ---- files

void Link::Open(const std::string& path) {
    asked.insert(path);
    Ask(Frame, Files::FileAccessOpen, path);
}

// Paths are not counted: if two users have the same one open, the first Close ends it for both.
void Link::Close(const std::string& path) {
    asked.erase(path);
    opened.erase(path);
    Ask(Frame, Files::FileAccessClose, path);
}

std::string Link::ReadData(const std::string& path) {
    Open(path);
    while (!IsOpen(path)) StandStill();
    std::ifstream file(folder + '/' + path, std::ios::binary);
    std::ostringstream text;
    text << file.rdbuf();
    // Closes before the check, so that a failure doesn't leave the file open in the game. Reading
    // through rdbuf leaves the state of `file` alone, so the check tells whether it could be
    // opened, and an empty file is no error.
    Close(path);
    if (!file) throw std::runtime_error(path + " can't be read");
    return text.str();
}

std::string Link::Recall(const std::string& file) const {
    std::ostringstream text;
    text << std::ifstream(folder + '/' + file, std::ios::binary).rdbuf();
    return text.str();
}

void Link::Remember(const std::string& file, const std::string& text) const {
    const std::string path = folder + '/' + file, next = path + ".new";
    std::error_code ignored;  // it matters less than the story that is about to begin
    // The old file stays until the new one is written and flushed, so a failed write doesn't cost
    // what was remembered before.
    if (std::ofstream(next, std::ios::binary) << text << std::flush) std::filesystem::rename(next, path, ignored);
}

// Sets the deadline in frames that were sent: made at frame 1000, it stops waiting at 1300.
OpenArchives::OpenArchives(Link& link, const std::set<std::string>& archives)
    : link(link), latest(link.FrameNumber() + longestLoad) {
    for (const std::string& archive : archives) link.Open(paths.emplace_back(archive + ".xqc"));
}

// The link has to outlive this object. Close only queues its request, so no frame passes here.
OpenArchives::~OpenArchives() {
    for (const std::string& path : paths) link.Close(path);
}

bool OpenArchives::AreReady() const {
    return link.FrameNumber() >= latest ||
           std::ranges::all_of(paths, [this](const std::string& path) { return link.IsOpen(path); });
}

}  // namespace Story
