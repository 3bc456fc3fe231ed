// Shows a movie in a texture, with its sound.
//
// Movies follow real time, not the scale of the game's. On the virtual clock they advance with it.
#pragma once

#include "engine/movie/movie.h"
#include "engine/objects/event.h"
#include "engine/sound/audio_source.h"

class Texture;

class VideoPlayer : public Component {
public:
    std::shared_ptr<Movie> Clip;
    std::string Url;  // a file, played when there is no clip
    bool Loop = false;
    float Speed = 1;
    std::shared_ptr<Texture> Target;  // keeps its size; an empty one takes the movie's
    bool FitInside = true;            // keeps the movie's proportions; else it fills the texture
    bool OwnSound = true;             // the movie's own track is heard
    Ref<AudioSource> Output;          // from this source, or else from one on the same object

    Event<> Prepared;
    Event<> Started, EndReached;  // of each pass, when it loops
    Event<std::string> Failed;    // with the reason

    void Prepare();
    void Play();  // prepares first when needed; goes on after a pause
    void Pause();
    void Stop();
    bool IsPlaying() const { return playing; }  // from the request until the end, an error, a pause or a stop
    bool IsPrepared() const { return shown != nullptr; }
    int Frame() const { return frame; }  // -1 while unknown, the count at the end
    int FrameCount() const { return movie ? movie->FrameCount() : 0; }

    void OnFrame() override;
    void OnDisable() override;

private:
    class Pictures;

    void Fail(const std::string& reason);
    void Begin();  // a pass
    void Advance();

    std::shared_ptr<Movie> movie;  // what was prepared
    std::shared_ptr<Pictures> shown;
    Ref<AudioSource> sound;
    int request = 0;  // counts them, so that an outdated one changes nothing
    bool preparing = false, playing = false, begun = false;
    int frame = -1;
    double time = 0;   // in the movie
    double clock = 0;  // real time at that moment
};
