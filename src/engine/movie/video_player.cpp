#include "engine/movie/video_player.h"

#include "engine/draw/screen.h"
#include "engine/draw/texture.h"
#include "engine/movie/movie_scaler.h"
#include "engine/movie/movie_track.h"
#include "engine/objects/optional.h"
#include "engine/objects/time.h"
#include "engine/services/jobs.h"
#include "engine/services/local_file.h"

extern "C" {
#include <libavcodec/avcodec.h>
}

DESCRIBE(VideoPlayer) {
    c.Base<Component>();
    c.Field("Clip", &VideoPlayer::Clip);
    c.Field("Url", &VideoPlayer::Url);
    c.Field("Loop", &VideoPlayer::Loop);
    c.Field("Speed", &VideoPlayer::Speed);
    c.Field("Target", &VideoPlayer::Target);
    c.Field("FitInside", &VideoPlayer::FitInside);
    c.Field("OwnSound", &VideoPlayer::OwnSound);
    Optional(c, "Output", &VideoPlayer::Output);
    c.Field("Prepared", &VideoPlayer::Prepared);
    c.Field("Started", &VideoPlayer::Started);
    c.Field("EndReached", &VideoPlayer::EndReached);
    c.Field("Failed", &VideoPlayer::Failed);
    c.Operation("Prepare", &VideoPlayer::Prepare);
    c.Operation("Play", &VideoPlayer::Play);
    c.Operation("Pause", &VideoPlayer::Pause);
    c.Operation("Stop", &VideoPlayer::Stop);
}

// The picture track, decoded one picture ahead, and its way into a texture.
class VideoPlayer::Pictures {
public:
    explicit Pictures(const Movie& movie)
        : track(movie.bytes, MovieTrack::Kind::Picture), pictureTime(1 / movie.frameRate), next(track.Next()) {}

    // Turns to the picture of a moment. Gives the number of pictures that came since the last one.
    int GoTo(double time) {
        int passed = 0;
        time += 0.001;  // sums of frame times fall a little short
        for (; next && track.TimeOf(*next) <= time; next = track.Next(), ++passed) {
            end = track.TimeOf(*next) + pictureTime;
            av_frame_unref(now.get());
            av_frame_ref(now.get(), next);
        }
        if (passed > 0) drawnInto = nullptr;
        return passed;
    }
    void DrawInto(Texture* target, bool fitInside) {
        if (!target || target == drawnInto || now->width == 0) return;
        const bool isEmpty = target->Width() == 0 || target->Height() == 0;  // it takes the movie's size
        if (!isEmpty && !Screen::NeedsPicture()) return;
        const int width = isEmpty ? now->width : target->Width(), height = isEmpty ? now->height : target->Height();
        target->SetPixels(width, height, scaler.Scale(*now, width, height, fitInside));
        drawnInto = target;
    }
    bool IsOver(double time) const { return !next && time + 0.001 >= end; }
    void Rewind() {
        track.Rewind();
        next = track.Next();
    }

private:
    MovieTrack track;
    const double pictureTime;
    const AVFrame* next;
    double end = 0;  // of the last picture so far
    std::unique_ptr<AVFrame, void (*)(AVFrame*)> now{av_frame_alloc(), [](AVFrame* f) { av_frame_free(&f); }};
    MovieScaler scaler;
    const Texture* drawnInto = nullptr;  // another one may take its place
};

// ---- requests

void VideoPlayer::Prepare() {
    Stop();
    preparing = true;
    using Opened = std::pair<std::shared_ptr<Movie>, std::shared_ptr<Pictures>>;
    Jobs::Run([clip = Clip, url = Url]() -> Opened {
        auto movie = clip;
        if (!movie) {
            const auto file = std::make_shared<FileBytes>(MapFile(url));
            movie = std::make_shared<Movie>();
            movie->OnLoad({file->Text(), file});
        }
        return {movie, std::make_shared<Pictures>(*movie)};
    })
        .Then(this,
              [this, mine = request](const Opened& opened) {
                  if (mine != request) return;
                  std::tie(movie, shown) = opened;
                  preparing = false;
                  Prepared.Raise();
              })
        .Catch(this, [this, mine = request](std::exception_ptr error) {
            if (mine == request) Fail(MessageOf(error));
        });
}

void VideoPlayer::Play() {
    if (playing) return;
    if (!shown && !preparing) Prepare();
    playing = true;
    clock = Time::Real();
    if (sound) sound->Resume();
}

void VideoPlayer::Pause() {
    playing = false;
    if (sound) sound->Pause();
}

void VideoPlayer::Stop() {
    ++request;
    preparing = playing = begun = false;
    if (sound) sound->Stop();
    sound = nullptr;
    shown = nullptr;
    frame = -1;
}

void VideoPlayer::OnDisable() { Stop(); }

void VideoPlayer::Fail(const std::string& reason) {
    Stop();
    Log::Warning("{}: {}", GetObject().Name, reason);
    Failed.Raise(reason);
}

// ---- showing

void VideoPlayer::OnFrame() {
    if (!shown) return;
    try {
        if (playing) Advance();
        if (shown) shown->DrawInto(Target.get(), FitInside);
    } catch (const std::exception& error) {
        Fail(error.what());
    }
}

void VideoPlayer::Advance() {
    const bool begins = !std::exchange(begun, true);
    if (begins) Begin();
    const double now = Time::Real();
    time += (now - std::exchange(clock, now)) * Speed;
    if (sound) sound->Pitch = Speed;
    frame += shown->GoTo(time);
    if (begins) Started.Raise();
    if (!shown || !shown->IsOver(time)) return;
    frame = FrameCount();
    begun = false;
    playing = Loop;
    EndReached.Raise();
}

void VideoPlayer::Begin() {
    if (frame >= 0) shown->Rewind();
    frame = -1;
    time = 0;
    clock = Time::Real();
    if (!OwnSound || !movie->Track()) return;
    sound = Output ? Output : Get<AudioSource>();
    if (!sound) sound = GetObject().Add<AudioSource>();
    sound->SetClip(movie->Track());
    sound->Loop = false;
    sound->Pitch = Speed;
    sound->Stop();
    sound->Play();
}
