// The library's side of the conversation with the game: one batch of messages there and back a frame, and the events
// that the game asks for in between.
#pragma once

#include <atomic>
#include <set>

#include "messages/event_drama.h"
#include "native/messages/unicom_serializer.h"
#include "player.h"
#include "text_layout.h"

class StoryLibrary {
public:
    // Hands the game the batch in the buffer, by its size. The answer is that of the game's batch, or -1 at the end.
    using Send = int32_t (*)(int32_t size);

    StoryLibrary(std::span<char> buffer, Send send) : buffer(buffer), send(send) {}

    void Run();  // until the game ends the link

    static inline std::atomic<bool> IsPaused = false;  // stories stand still; frames go on

private:
    struct Ended {};  // the link has
    struct Event {
        std::string name, story;
    };

    void Work();
    void Prepare();
    void ListEvents();
    void Play(const Event& event);
    std::vector<Command> Script(const std::string& story);
    void Fade(Msg::QavEventDrama::Types::Fade direction);
    void Show(Player& player);
    void ShowTexts(const Player& player);
    void PlayCue(const Player::Cue& cue);
    void ReportOutcome(const Event& event, const std::vector<std::string>& outcome);

    std::string ReadData(const std::string& path);
    void Frame();
    void Say(std::shared_ptr<const Msg::Message> message) { batch.push_back(std::move(message)); }
    void Exchange();
    void Hear(const Msg::Message& message);
    void HearPad(uint32_t word);

    const std::span<char> buffer;
    const Send send;
    MessageBatch batch;  // goes with the next exchange
    int32_t frame = 0;

    std::string folder;  // of the data files
    std::set<std::string> opened;
    People people;
    FontMeasures font;
    std::map<int32_t, Event> events;  // by the numbers that the game knows

    // What the game has asked for.
    bool isWanted = false;  // to offer the events
    int32_t play = 0;
    Player::Circumstances circumstances;
    bool end = false;
    int32_t mainCharacter = -1;
    size_t language = 0;
    int textSpeed = 4;
    Player::Input input;
    uint32_t pad = 0;  // what was held in the last frame
    bool automatic = false;

    Msg::QavEventDrama drama;
    int soundChannel = 0;
};
