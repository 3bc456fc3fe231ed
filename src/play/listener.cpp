/*
 * Judges the mix frame by frame and collects complaints about what would grate on a listener. Hear
 * sets each frame against the one before it: which sources played then and now, and how the end of
 * the former mix joins the start of this one. The judgements therefore have to run before `before`
 * and `lastMix` are replaced. A new Start makes a new Ear and so forgets all that is kept between
 * frames, while the complaints stay.
 */
#include "play/listener.h"

#include <fmt/format.h>
#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <memory>
#include <span>
#include <stdexcept>
#include <utility>

#include "audio/audio_manager.h"
#include "engine/objects/time.h"
#include "engine/sound/audio_source.h"

namespace {

constexpr int rate = 44100;
constexpr double longestTwoTunes = 0.1;  // seconds in which one may take over from the other
constexpr double shortestTune = 0.8;     // a shorter one is a scrap that nobody wanted to be heard
constexpr double shortestScrap = 0.1;    // a shorter one is gone before anybody hears it
constexpr double longestBreath = 0.4;    // after which it still goes on
// A wave bends from sample to sample. A cut bends it harder than anything around it.
constexpr float audibleBend = 0.006f;
constexpr float harderThanUsual = 4;

struct Playing {
    std::shared_ptr<Sound> sound;
    int position;
    bool endsSoon;  // by itself, before the next frame
};
using AllPlaying = std::map<const AudioSource*, Playing>;

std::vector<std::string> complaints;

class Ear {
public:
    explicit Ear(const std::string& recording) {
        if (recording.empty()) return;
        SF_INFO info{};
        info.samplerate = rate;
        info.channels = 2;
        info.format = SF_FORMAT_WAV | SF_FORMAT_PCM_16;
        file.reset(sf_open(recording.c_str(), SFM_WRITE, &info));
        if (!file) throw std::runtime_error(fmt::format("{}: {}", recording, sf_strerror(nullptr)));
    }

    void Hear(std::span<const float> mix) {
        // Left and right samples alternate, so the library's count of frames is half the count of
        // floats.
        if (file) sf_writef_float(file.get(), mix.data(), static_cast<sf_count_t>(mix.size() / 2));
        AllPlaying now = Survey(static_cast<int>(mix.size() / 2));
        JudgeTunes(now);
        JudgeLoudness(mix);
        JudgeCuts(now, mix);
        before = std::move(now);
        const auto tail = mix.last(std::min(mix.size(), size_t{2 * tailLength}));
        lastMix.assign(tail.begin(), tail.end());
    }

private:
    static constexpr size_t tailLength = 200;  // samples

    static AllPlaying Survey(int frameLength) {
        AllPlaying all;
        for (const auto& source : AudioSource::AllPlaying()) {
            const int left = source->Clip()->Samples() - source->Position();
            // How much of the clip one frame uses up: 735 mix samples of a 22050 Hz clip at pitch
            // 1 take 735 * 22050 / 44100 = 367.5 of its samples. With 800 left it ends soon, since
            // 800 < 2 * 367.5 + 100 = 835. The margin allows for a longer next frame.
            const double spent = double(frameLength) * source->Clip()->Rate() / rate * source->Pitch;
            all[source.Get()] = {source->Clip(), source->Position(), !source->Loop && left < 2 * spent + 100};
        }
        return all;
    }

    void Complain(const std::string& what) {
        complaints.push_back(fmt::format("{:.2f} s: {}", Time::Unscaled(), what));
    }

    void JudgeTunes(const AllPlaying& now) {
        const auto film = AudioManager::Instance ? AudioManager::Instance->VideoAudioSource() : nullptr;
        std::string names;
        int count = 0;
        const double time = Time::Unscaled();
        for (const auto& [source, playing] : now) {
            const bool isTune = playing.sound->Name.find("_BGM_") != std::string::npos || source == film.Get();
            // A silenced tune counts as stopped, so fading one out while another goes on is no
            // clash.
            if (!isTune || source->Mute || source->Volume() == 0) continue;
            names += (count++ ? " and " : "") + playing.sound->Name;
            // A tune that plays in the very first frame gets an endless length and so never counts
            // as a scrap.
            const double begin = lastMix.empty() ? -HUGE_VAL : time;  // it may have played before
            // A known tune keeps its begin and gets a new end. The key is the name, so a tune that
            // moves to another source goes on as the same one.
            tunes.try_emplace(playing.sound->Name, begin, time).first->second.second = time;
        }
        std::erase_if(tunes, [&](const auto& one) {
            const auto [begin, end] = one.second;
            // A tune heard from 10.0 to 10.5 s stays listed until 10.9 s. If it comes back by
            // then, its begin is still 10.0 and the gap is forgiven; otherwise its 0.5 s lie
            // between 0.1 and 0.8 and are complained about.
            if (time - end <= longestBreath) return false;
            if (end - begin >= shortestScrap && end - begin < shortestTune)
                Complain(fmt::format("only {:.2f} s of {}", end - begin, one.first));
            return true;
        });
        if (count < 2) twoTunesSince = Time::Unscaled();
        if (Time::Unscaled() - twoTunesSince <= longestTwoTunes) return;
        // A clash that lasts is told once, not in each frame. The same names are told again after
        // a different clash has come between.
        if (names != twoTunes) Complain("two tunes at once, " + names);
        twoTunes = names;
    }

    void JudgeLoudness(std::span<const float> mix) {
        if (std::ranges::any_of(mix, [](float sample) { return std::abs(sample) > 1; }))
            Complain("the mix is clipped");
    }

    // What was cut off ends where a frame begins. A sound that begins there may begin as hard as it likes.
    void JudgeCuts(const AllPlaying& now, std::span<const float> mix) {
        std::string cut;
        for (const auto& [source, former] : before) {
            const auto still = now.find(source);
            // Cut off means gone although its end wasn't near, or replaced by another sound on the
            // same source.
            if (still == now.end() ? !former.endsSoon : still->second.sound != former.sound) cut = former.sound->Name;
        }
        const bool begins = std::ranges::any_of(now, [&](const auto& one) {
            const auto former = before.find(one.first);
            return former == before.end() || former->second.sound != one.second.sound ||
                   (one.second.position < former->second.position && !one.first->Loop);
        });
        if (cut.empty() || begins || lastMix.size() < 2 * tailLength || mix.size() < 2 * tailLength) return;
        for (size_t side = 0; side < 2; ++side) {
            std::vector<float> wave;
            // One side of both frames in a row: indices 0 to 199 are the end of the last mix, 200
            // to 399 the start of this one.
            for (size_t i = side; i < lastMix.size(); i += 2) wave.push_back(lastMix[i]);
            for (size_t i = side; i < 2 * tailLength; i += 2) wave.push_back(mix[i]);
            // The second difference, which is 0 on a straight line. A drop such as 0.1, 0.1, 0
            // gives |0.1 - 0.2 + 0| = 0.1.
            const auto bend = [&](size_t i) { return std::abs(wave[i - 1] - 2 * wave[i] + wave[i + 1]); };
            float usual = 0, atCut = 0;
            for (size_t i = 1; i + 1 < wave.size(); ++i) {
                // The seam lies between 199 and 200, so the bends at 198 to 201 belong to the cut
                // and the rest show what is usual for this sound.
                float& hardest = i + 2 >= tailLength && i <= tailLength + 1 ? atCut : usual;
                hardest = std::max(hardest, bend(i));
            }
            if (atCut > audibleBend && atCut > harderThanUsual * usual) {
                // One complaint is enough, even if the other side clicks too.
                return Complain(fmt::format("a click where {} is cut off", cut));
            }
        }
    }

    struct Close {
        void operator()(SNDFILE* file) const { sf_close(file); }
    };
    std::unique_ptr<SNDFILE, Close> file;
    AllPlaying before;
    std::vector<float> lastMix;
    double twoTunesSince = Time::Unscaled();
    std::string twoTunes;  // that were told of already
    std::map<std::string, std::pair<double, double>> tunes;  // from when to when
};

std::unique_ptr<Ear> ear;

}  // namespace

void Listener::Start(const std::string& recording) {
    // If the recording can't be opened this throws, and the former Ear goes on listening.
    // Otherwise the former one is destroyed here, which closes its file.
    ear = std::make_unique<Ear>(recording);
    HearSound = [](std::span<const float> mix) { ear->Hear(mix); };
}

const std::vector<std::string>& Listener::Complaints() { return complaints; }
