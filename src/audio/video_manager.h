// Plays the movies that the story library asks for. Picture and sound are two recordings in bundles of their own, since
// either may exist in several languages.
#pragma once

#include "content/cache/resource_cache.h"
#include "engine/objects/event.h"
#include "messages/media.h"

class Movie;
class VideoPlayer;

class VideoManager : public SerializedTovixSingleton<VideoManager> {
    using Media = Msg::MediaList::Types;

public:
    static inline bool DisableMovie = false;  // every movie counts as over at once
    static inline bool LogEnabled = false;

    std::shared_ptr<Movie> openingMovieClip;  // the logo
    Ref<VideoPlayer> videoPlayer;             // on an object with a RawImage, which is there only while a movie plays
    Event<> OnVideoFinished;                  // bind OnVideoFinish to it, or the library waits for ever

    void ResvMessage(const Media::MediaInfo& mes);
    void OnVideoFinish();  // tells the library

    // For controls over a movie; the sample has none. Picture and sound rest and go on together.
    void Play();
    void Pause();
    void SetPause(bool toggle, bool play);        // `play` counts only without `toggle`
    void Rest(bool rest);                         // while the window is hidden; also a movie that would begin
    bool IfPlaying() const { return isPlaying; }  // from its tenth frame until it is stopped; also while it rests

    struct Names {
        std::string video, sound;  // bundles
        std::string asset;
    };
    static Names NamesOf(const std::string& filePath);

    void OnFirstWake() override;
    void OnFrame() override;

private:
    void LoadAsset(const std::string& filePath);
    void Prepare(std::shared_ptr<Movie> movie, bool ownSound);
    void FitToWindow();
    void Begin();
    void Finish();
    void Stop();
    void ReleaseVideo();
    void Report(Msg::MediaStatusList::Types::MediaItemStatus status, bool played);

    struct HeldBundle {
        ResourceCache::Entry entry;
        ResourceCache::Reference reference{entry};

        void Release(std::string_view kind);
    };
    HeldBundle videoClipAb_, soundClipAb_;
    bool isPlaying = false;
    bool isResting = false, playsAfterRest = false;
    bool isLoading = false;  // the next one, while the one before may still play
    int request = 0;         // counts films and stops, so that nothing late disturbs what came after
    int prepared = 0;        // the one whose movie is being made ready
    Vector2 window{0};       // the size that its pictures were last fitted to
};
