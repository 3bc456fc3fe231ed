/*
 * Plays a movie into a texture. Prepare opens it in a job and stores the result; from then on
 * OnFrame advances the movie's time by the real time that passed, takes the pictures that are due
 * and draws the last of them. A pass starts in Begin and ends in Advance, which either stops or
 * lets the next frame begin again. Each Stop raises the request number, which makes the results of
 * earlier jobs void. Event handlers may call back into the player, so its state is set before an
 * event is raised and checked again after it.
 */
#include "engine/movie/video_player.h"

#include "engine/draw/screen.h"
#include "engine/draw/texture.h"
#include "engine/movie/movie_reader.h"
#include "engine/objects/optional.h"
#include "engine/objects/time.h"
#include "engine/services/jobs.h"
#include "engine/services/local_file.h"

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

// The picture track, and its way into a texture.
class VideoPlayer::Pictures {
public:
    explicit Pictures(const Movie& movie) : reader(MovieReader::Open(movie.bytes)) {
        reader->GoTo(-1);  // so that the first is there when it is needed
    }

    // Turns to the picture of a moment. Gives the number of pictures that came since the last one.
    int GoTo(double time) {
        const int passed = reader->GoTo(time);
        // A new picture makes the texture outdated, so the next DrawInto fills it even if it is
        // the same one.
        if (passed > 0) drawnInto = nullptr;
        return passed;
    }
    void DrawInto(Texture* target, bool fitInside) {
        if (!target || target == drawnInto) return;
        const bool isEmpty = target->Width() == 0 || target->Height() == 0;  // it takes the movie's size
        // An empty texture is filled even when no picture is needed, as this gives it its size. A
        // skipped one isn't noted in drawnInto, so it is drawn as soon as it is needed.
        if (!isEmpty && !Screen::NeedsPicture()) return;
        const int width = isEmpty ? reader->Width() : target->Width(),
                  height = isEmpty ? reader->Height() : target->Height();
        const auto picture = reader->Picture(width, height, fitInside);
        if (picture.empty()) return;
        target->SetPixels(width, height, picture);
        drawnInto = target;
    }
    bool IsOver(double time) const { return reader->IsOver(time); }
    void Rewind() { reader->Rewind(); }

private:
    const std::unique_ptr<MovieReader> reader;
    const Texture* drawnInto = nullptr;  // another one may take its place
};

// ---- requests

void VideoPlayer::Prepare() {
    // Must come first: it clears preparing, and it raises the request number that the callbacks
    // below remember.
    Stop();
    preparing = true;
    using Opened = std::pair<std::shared_ptr<Movie>, std::shared_ptr<Pictures>>;
    // The job gets copies of the clip and the path, so later changes to the fields don't reach it.
    Jobs::Run([clip = Clip, url = Url]() -> Opened {
        auto movie = clip;
        if (!movie) {
            const auto file = std::make_shared<FileBytes>(MapFile(url));
            movie = std::make_shared<Movie>();
            // The movie holds only a view of the text, so the file goes along as its keeper.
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
    // Set after Prepare, whose Stop would clear it. While the movie isn't there yet, this is a
    // wish that OnFrame fulfils later.
    playing = true;
    // The time spent in a pause must not count as played.
    clock = Time::Real();
    if (sound) sound->Resume();
}

void VideoPlayer::Pause() {
    playing = false;
    if (sound) sound->Pause();
}

// Gives up the pictures and any job under way. The movie itself stays, so FrameCount still
// answers.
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
    // Stopping first leaves the player idle, so that a handler of Failed can start it again.
    Stop();
    Log::Warning("{}: {}", GetObject().Name, reason);
    Failed.Raise(reason);
}

// ---- showing

void VideoPlayer::OnFrame() {
    if (!shown) return;
    try {
        if (playing) Advance();
        // Advance raises events, and a handler may have stopped the player.
        if (shown) shown->DrawInto(Target.get(), FitInside);
    } catch (const std::exception& error) {
        Fail(error.what());
    }
}

void VideoPlayer::Advance() {
    const bool begins = !std::exchange(begun, true);
    if (begins) Begin();
    const double now = Time::Real();
    // With a speed of 2, 0.04 real seconds move the movie by 0.08.
    time += (now - std::exchange(clock, now)) * Speed;
    if (sound) sound->Pitch = Speed;
    // It starts at -1, so three pictures passed give 2, the index of the one shown.
    frame += shown->GoTo(time);
    if (begins) Started.Raise();
    if (!shown || !shown->IsOver(time)) return;
    frame = FrameCount();
    // With begun cleared, the next Advance starts a new pass: at once when looping, else after
    // another Play.
    begun = false;
    playing = Loop;
    EndReached.Raise();
}

void VideoPlayer::Begin() {
    // Pictures that were just opened stand at their start with the first one decoded; only used
    // ones have to go back.
    if (frame >= 0) shown->Rewind();
    frame = -1;
    time = 0;
    clock = Time::Real();
    if (!OwnSound || !movie->Track()) return;
    sound = Output ? Output : Get<AudioSource>();
    if (!sound) sound = GetObject().Add<AudioSource>();
    sound->SetClip(movie->Track());
    // A loop starts the sound anew in Begin, together with the pictures.
    sound->Loop = false;
    sound->Pitch = Speed;
    sound->Stop();
    sound->Play();
}
