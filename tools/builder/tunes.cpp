/*
 * Turns a written score into a stereo Ogg Vorbis file. Read goes through the score and hands each
 * line of notes to PlayLine, which has the line's instrument make one mono note at a time and
 * mixes it into the two sides of a Tune. Play then adds echoes, folds what rings on into the
 * beginning of a loop or trims the silence after any other tune, sets the loudness and lets Encode
 * make the bytes. Samples are floats at 44100 Hz. A mistake in the score ends in a Fault with its
 * place, and PlayTune puts a cache around the whole.
 */
#include "tunes.h"

#include <fmt/format.h>
#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <random>
#include <sstream>
#include <vector>

#include "cache.h"
#include "engine/objects/math.h"
#include "engine/services/local_file.h"
#include "source.h"

namespace {

constexpr int rate = 44100;
constexpr float turn = 2 * std::numbers::pi_v<float>;

using Samples = std::vector<float>;

// ---- instruments: one note of a pitch in hertz, with what rings on after its length

int Count(float seconds) { return static_cast<int>(seconds * rate); }

// Two reeds a little apart, which beat against each other.
Samples Concertina(float pitch, float length) {
    Samples note(Count(length + 0.12f));
    for (size_t i = 0; i < note.size(); ++i) {
        const float t = static_cast<float>(i) / rate;
        const float swell = std::min(t / 0.04f, 1.0f) * std::clamp((length + 0.1f - t) / 0.1f, 0.0f, 1.0f);
        float sum = 0;
        // High notes get fewer overtones, C8 (4186 Hz) only two. Tones above half the sample rate
        // would fold back as false ones.
        for (int n = 1; n <= 14 && n * pitch < 9000; ++n) {
            const float strength = (n % 2 ? 1.0f : 0.6f) / std::pow(static_cast<float>(n), 1.2f);
            // The second reed is 0.5 % higher: at 440 Hz that is 2.2 Hz, so the ground tone beats
            // 2.2 times a second, and overtone n beats n times as often.
            sum += strength * (std::sin(turn * n * pitch * t) + 0.7f * std::sin(turn * n * pitch * 1.005f * t + n));
        }
        note[i] = 0.16f * swell * sum;
    }
    return note;
}

// The shape of a string drawn aside, which comes back after each period of the tone and loses its high parts.
Samples Strings(float pitch, float length) {
    Samples note(Count(std::max(length, 0.3f) + 0.9f));
    std::minstd_rand random(7);
    // After 2.2 s, which are pitch * 2.2 periods, damping alone has brought the tone down to a
    // thousandth.
    const float period = rate / pitch, damping = std::pow(0.001f, 1 / (pitch * 2.2f));
    // Enough samples that the loop which continues the tone never reads before the start: at 440
    // Hz the period is 100.2, first is 102, and the earliest place read is 102 - 100.2 - 0.5 =
    // 1.3.
    const auto first = static_cast<size_t>(period) + 2;
    constexpr float finger = 0.16f;  // where it plucks
    for (size_t i = 0; i < first; ++i) {
        const float along = std::min(static_cast<float>(i) / period, 1.0f);
        const float drawn = along < finger ? along / finger : (1 - along) / (1 - finger);
        note[i] = drawn - 0.5f + 0.12f * (static_cast<float>(random() % 2000) / 1000 - 1);
    }
    // Reads between two samples, because a period is seldom a whole number and rounding it would
    // put high notes out of tune.
    const auto at = [&](float place) {
        const auto before = static_cast<size_t>(place);
        return Lerp(note[before], note[before + 1], place - static_cast<float>(before));
    };
    for (size_t i = first; i < note.size(); ++i) {
        const float from = static_cast<float>(i) - period;
        // The mean of two places one sample apart hardly changes slow waves but weakens fast ones,
        // again on each round.
        note[i] = damping * (at(from - 0.5f) + at(from + 0.5f)) / 2;
    }
    float former = 0, sounded = 0;  // without standing pressure
    const size_t attack = Count(0.002f), fade = Count(0.25f);
    for (size_t i = 0; i < note.size(); ++i) {
        // The exchange keeps the untreated sample for the next step, before note[i] is overwritten
        // below.
        sounded = note[i] - std::exchange(former, note[i]) + 0.995f * sounded;
        // Both edges are counted in steps of the fade: the first term reaches 11025 after 88
        // samples, or 2 ms, and the second falls below it in the last quarter second. The smaller
        // one sets the volume.
        const size_t edge = std::min(i * fade / attack, note.size() - 1 - i);
        note[i] = sounded * std::min(static_cast<float>(edge) / static_cast<float>(fade), 1.0f);
    }
    return note;
}

// The length is ignored: after 0.16 s, exp(-38 * 0.16) has left 0.2 % of the sound.
Samples Woodblock(float pitch, float) {
    Samples note(Count(0.16f));
    std::minstd_rand random(3);
    for (size_t i = 0; i < note.size(); ++i) {
        const float t = static_cast<float>(i) / rate;
        const float click = t < 0.003f ? static_cast<float>(random() % 2000) / 1000 - 1 : 0;
        note[i] = 0.6f * std::exp(-38 * t) * (std::sin(turn * pitch * t) + 0.5f * std::sin(turn * pitch * 2.57f * t)) +
                  0.25f * click;
    }
    return note;
}

Samples Bell(float pitch, float) {
    static constexpr float partials[][3] = {
        {1, 0.5f, 2.2f}, {2.76f, 0.28f, 3.4f}, {5.4f, 0.14f, 5.5f}, {8.93f, 0.05f, 9}};
    Samples note(Count(2.2f));
    for (size_t i = 0; i < note.size(); ++i) {
        const float t = static_cast<float>(i) / rate;
        for (const auto& [ratio, strength, decay] : partials) {
            // At C7 (2093 Hz) the partial at 8.93 would lie at 18690 Hz, so it is left out.
            if (ratio * pitch < 14000)
                note[i] += 0.7f * strength * std::exp(-decay * t) * std::sin(turn * ratio * pitch * t);
        }
        note[i] *= std::min(t / 0.002f, 1.0f) * std::min((2.2f - t) / 0.2f, 1.0f);
    }
    return note;
}

// The pitch chooses between two drums: C2 (65.4 Hz) is a deep one, C3 (130.8 Hz) a snare, whose
// tone settles at 180 Hz whatever the note is.
Samples Drum(float pitch, float) {
    const bool snare = pitch > 120;
    Samples note(Count(snare ? 0.22f : 0.4f));
    std::minstd_rand random(11);
    float phase = 0, former = 0;
    for (size_t i = 0; i < note.size(); ++i) {
        const float t = static_cast<float>(i) / rate;
        const float noise = static_cast<float>(random() % 2000) / 1000 - 1;
        // The frequency starts 2.6 times as high and slides down in about a tenth of a second, for
        // C2 from 136 to 52 Hz. While it changes, the phase has to be summed up step by step; turn
        // * frequency * t would be wrong.
        phase += turn * ((snare ? 180 : pitch * 0.8f) * (1 + 1.6f * std::exp(-40 * t))) / rate;
        note[i] = 0.85f * std::exp(-(snare ? 26 : 11) * t) * std::sin(phase);
        if (snare) note[i] = 0.4f * note[i] + 0.34f * std::exp(-20 * t) * (noise - 0.6f * former);
        former = noise;
    }
    return note;
}

// A wave runs up the shingle and back. The note tells how bright it is.
Samples Surf(float pitch, float length) {
    Samples note(Count(length));
    std::minstd_rand random(5);
    float low = 0, lower = 0;
    for (size_t i = 0; i < note.size(); ++i) {
        const float part = static_cast<float>(i) / static_cast<float>(note.size());
        // The power 0.7 moves the peak forward: it makes 0.5 of 0.37, so the wave swells for 37 %
        // of its length and ebbs for the rest.
        const float swell = std::pow(std::sin(turn / 2 * std::pow(part, 0.7f)), 2.0f);
        // How far the two filters follow their input at each step. It grows with the swell, so the
        // wave is brightest at its height; the bound keeps it below 1, where the filters would
        // overshoot.
        const float open = std::min(turn * pitch * (0.4f + swell) / rate, 0.9f);
        low += open * (static_cast<float>(random() % 2000) / 1000 - 1 - low);
        lower += open * (low - lower);
        note[i] = 1.4f * swell * lower;
    }
    return note;
}

// Struck metal that somebody holds: it rings for a moment.
Samples Steel(float pitch, float) {
    static constexpr float partials[][3] = {{1, 0.3f, 14}, {1.47f, 0.3f, 17}, {2.09f, 0.26f, 20}, {3.73f, 0.2f, 26}};
    Samples note(Count(0.4f));
    std::minstd_rand random(13);
    for (size_t i = 0; i < note.size(); ++i) {
        const float t = static_cast<float>(i) / rate;
        for (const auto& [ratio, strength, decay] : partials) {
            if (ratio * pitch < 14000) note[i] += strength * std::exp(-decay * t) * std::sin(turn * ratio * pitch * t);
        }
        const float noise = static_cast<float>(random() % 2000) / 1000 - 1;
        note[i] = std::min(t / 0.001f, 1.0f) * std::min((0.4f - t) / 0.05f, 1.0f) *
                  (note[i] + 0.4f * std::exp(-160 * t) * noise);
    }
    return note;
}

// An instrument gives its note in mono; Tune::Add applies volume and pan.
struct Instrument {
    std::string_view name;
    Samples (*play)(float pitch, float length);
    float pan;  // 0 left, 1 right
};
constexpr Instrument instruments[] = {
    {"concertina", Concertina, 0.3f},
    {"strings", Strings, 0.7f},
    {"woodblock", Woodblock, 0.62f},
    {"bell", Bell, 0.36f},
    {"steel", Steel, 0.45f},
    {"drum", Drum, 0.5f},
    {"surf", Surf, 0.5f},
};

// ---- notes

constexpr float longestGap = 0.02f;  // seconds between a note and the next one; a drone must not break off

// Both sides have the same size and also hold what rings on, while length counts only the beats.
// During Read, length is where the current part begins.
struct Tune {
    float tempo = 120;
    bool loops = false;
    Samples left, right;
    size_t length = 0;  // without what rings on

    // Adds to what already sounds there, so notes may overlap. The squares of cosine and sine add
    // up to 1, which keeps the power equal at every pan: 0.5 gives each side 0.71.
    void Add(size_t at, const Samples& note, float volume, float pan) {
        if (at + note.size() > left.size()) {
            left.resize(at + note.size());
            right.resize(left.size());
        }
        const float l = volume * std::cos(pan * turn / 4), r = volume * std::sin(pan * turn / 4);
        for (size_t i = 0; i < note.size(); ++i) left[at + i] += l * note[i], right[at + i] += r * note[i];
    }
};

// "F#4"; 0 for anything else.
float PitchOf(std::string_view name) {
    static constexpr int steps[] = {9, 11, 0, 2, 4, 5, 7};  // A to G above C
    if (name.empty() || name[0] < 'A' || name[0] > 'G') return 0;
    int step = steps[name[0] - 'A'];
    name.remove_prefix(1);
    if (name.starts_with('#')) ++step, name.remove_prefix(1);
    if (name.starts_with('b')) --step, name.remove_prefix(1);
    if (name.size() != 1 || name[0] < '0' || name[0] > '8') return 0;
    // A4 is 440 Hz, and twelve equal steps make an octave. For F#4, F is 5 and the sharp makes it
    // 6: 440 * 2^(-3/12) = 370 Hz.
    return 440 * std::pow(2.0f, static_cast<float>(step - 9) / 12 + static_cast<float>(name[0] - '4'));
}

// Cuts the length off the word, so that only the notes stay in it: A4 gives 1, A4:3 gives 3,
// A4:1/2 gives 0.5. An unreadable length or a divisor of 0 gives 0, which PlayLine reports.
float Beats(std::string_view& word) {
    const auto colon = word.find(':');
    if (colon == word.npos) return 1;
    const std::string length(word.substr(colon + 1));
    word = word.substr(0, colon);
    float above = 0, below = 1;
    return std::sscanf(length.c_str(), "%f/%f", &above, &below) > 0 && below > 0 ? above / below : 0;
}

// Gives the length of the line in beats.
float PlayLine(const std::string& line, const Place& place, size_t begin, Tune& tune) {
    std::istringstream words(line);
    std::string word;
    words >> word;
    const auto instrument = std::ranges::find(instruments, std::string_view(word), &Instrument::name);
    if (instrument == std::end(instruments)) throw Fault(place, fmt::format("there is no instrument {}", word));
    float beat = 0, volume = 1;
    bool isFirst = true;  // in its bar
    while (words >> word) {
        if (word == "|") {
            isFirst = true;
            continue;
        }
        if (std::isdigit(static_cast<unsigned char>(word[0]))) {
            volume = std::strtof(word.c_str(), nullptr);
            continue;
        }
        std::string_view notes = word;
        const float beats = Beats(notes);
        if (beats <= 0) throw Fault(place, fmt::format("{} has no length", word));
        while (notes != "." && !notes.empty()) {
            const auto name = notes.substr(0, notes.find('+'));
            notes.remove_prefix(std::min(name.size() + 1, notes.size()));
            const float pitch = PitchOf(name);
            if (pitch == 0) throw Fault(place, fmt::format("{} is no note", name));
            // Worked out from the beat each time, so that rounding doesn't pile up and the lines
            // of a part stay together. At tempo 92, beat 1 lies 28760 samples after the beginning.
            const size_t at = begin + static_cast<size_t>(beat * 60 / tune.tempo * rate);
            const float length = beats * 60 / tune.tempo;
            // The gap lets a repeated note be heard anew. It is 4 % of short notes: an eighth of a
            // second sounds for 0.12 s, half a second for 0.48 s.
            const Samples note = instrument->play(pitch, length - std::min(0.04f * length, longestGap));
            tune.Add(at, note, isFirst ? volume : 0.86f * volume, instrument->pan);
        }
        // A rest counts too, so the note after it is not the louder one.
        isFirst = false;
        beat += beats;
    }
    return beat;
}

// All lines of a part start at tune.length and so sound together; an empty line moves it on by the
// longest of them. The tempo at the end of a part decides how far, so a tempo line belongs before
// the part's notes.
Tune Read(const std::string& text, const std::string& file) {
    Tune tune;
    std::istringstream lines(text);
    std::string line;
    float partBeats = 0;
    for (int number = 1; std::getline(lines, line); ++number) {
        const Place place{file, number, 1};
        if (line.starts_with('#')) continue;
        if (line.find_first_not_of(' ') == line.npos) {
            tune.length += static_cast<size_t>(partBeats * 60 / tune.tempo * rate);
            partBeats = 0;
        } else if (line.starts_with("tempo ")) {
            tune.tempo = std::strtof(line.c_str() + 6, nullptr);
            if (tune.tempo < 20 || tune.tempo > 960) throw Fault(place, "a tempo lies between 20 and 960");
        } else if (line == "loop") {
            tune.loops = true;
        } else {
            const float beats = PlayLine(line, place, tune.length, tune);
            // Checked only once the loop line has been read. The tolerance lets sums of thirds
            // pass, which floats don't hold exactly.
            if (tune.loops && partBeats > 0 && std::abs(beats - partBeats) > 0.01f) {
                throw Fault(place, fmt::format("{} beats, the line above has {}", beats, partBeats));
            }
            partBeats = std::max(partBeats, beats);
        }
    }
    tune.length += static_cast<size_t>(partBeats * 60 / tune.tempo * rate);
    // Play takes remainders by this length when it folds a loop, so it must not be 0.
    if (tune.length == 0) throw Fault({file}, "a tune without notes");
    return tune;
}

// A small room with wooden walls.
void AddRoom(Samples& side, int offset) {
    static constexpr int delays[] = {1327, 1559, 1831, 2113};
    // In 0.6 s the slowest echo comes back about 12 times, and 0.62^12 leaves 0.3 % of it.
    side.resize(side.size() + Count(0.6f));
    // Each delay starts from the same dry sound; reading side itself would feed the echoes of one
    // into the next.
    const Samples dry = side;
    for (const int delay : delays) {
        Samples echo(side.size());
        for (size_t i = static_cast<size_t>(delay + offset); i < side.size(); ++i) {
            const size_t from = i - static_cast<size_t>(delay + offset);
            echo[i] = dry[from] + 0.62f * echo[from];
            side[i] += 0.045f * echo[i];
        }
    }
}

// A file in memory, which libsndfile fills through the functions in Encode.
struct Memory {
    std::string bytes;
    sf_count_t at = 0;
};

std::string Encode(const Samples& left, const Samples& right, size_t length) {
    // In the order of the members of SF_VIRTUAL_IO: length, seek, read, write, tell. Nothing is
    // read while encoding.
    SF_VIRTUAL_IO access{
        [](void* m) { return static_cast<sf_count_t>(static_cast<Memory*>(m)->bytes.size()); },
        [](sf_count_t to, int whence, void* m) {
            auto& memory = *static_cast<Memory*>(m);
            const auto size = static_cast<sf_count_t>(memory.bytes.size());
            return memory.at = whence == SEEK_SET ? to : whence == SEEK_CUR ? memory.at + to : size + to;
        },
        [](void*, sf_count_t, void*) -> sf_count_t { return 0; },
        [](const void* from, sf_count_t count, void* m) {
            auto& memory = *static_cast<Memory*>(m);
            const auto at = static_cast<size_t>(memory.at), size = static_cast<size_t>(count);
            memory.bytes.resize(std::max(memory.bytes.size(), at + size));
            std::copy_n(static_cast<const char*>(from), size, &memory.bytes[at]);
            memory.at += count;
            return count;
        },
        [](void* m) { return static_cast<Memory*>(m)->at; }};
    Memory memory;
    SF_INFO info{};
    info.samplerate = rate;
    info.channels = 2;
    info.format = SF_FORMAT_OGG | SF_FORMAT_VORBIS;
    SNDFILE* const file = sf_open_virtual(&access, SFM_WRITE, &info, &memory);
    if (!file) throw std::runtime_error(sf_strerror(nullptr));
    Samples both(length * 2);
    for (size_t i = 0; i < length; ++i) both[2 * i] = left[i], both[2 * i + 1] = right[i];
    constexpr size_t piece = 4096;  // the encoder keeps a whole write on the stack
    for (size_t at = 0; at < length; at += piece) {
        sf_writef_float(file, &both[2 * at], static_cast<sf_count_t>(std::min(piece, length - at)));
    }
    // Closing writes what the encoder still holds, so the bytes are complete only after it.
    sf_close(file);
    return std::move(memory.bytes);
}

constexpr size_t shortestMusic = 3 * rate;  // a shorter loop is an effect, and as loud as its score says

// All music is equally loud. Single peaks are rounded off, so that they don't hold the rest down.
void Level(Tune& tune) {
    constexpr float wanted = 0.14f, ceiling = 0.9f;  // -17 dB on average
    double energy = 0;
    for (const Samples* side : {&tune.left, &tune.right}) {
        for (const float value : *side) energy += value * value;
    }
    if (energy == 0) return;
    const float gain = wanted / static_cast<float>(std::sqrt(energy / double(2 * tune.left.size())));
    for (Samples* side : {&tune.left, &tune.right}) {
        // Small values hardly change and none passes the ceiling: 0.14 becomes 0.139, and 1.8
        // becomes 0.87.
        for (float& value : *side) value = ceiling * std::tanh(value * gain / ceiling);
    }
}

std::string Play(const std::string& text, const std::string& file) {
    Tune tune = Read(text, file);
    AddRoom(tune.left, 0);
    AddRoom(tune.right, 37);
    // A loop is as long as its score, so that it repeats on the beat.
    size_t length = tune.loops ? tune.length : tune.left.size();
    const auto isSilent = [&](size_t i) { return std::max(std::abs(tune.left[i]), std::abs(tune.right[i])) < 0.0005f; };
    while (!tune.loops && length > 1 && isSilent(length - 1)) --length;
    float loudest = 0;
    for (Samples* side : {&tune.left, &tune.right}) {
        // With a length of 44100, sample 50000 is added to sample 5900. The remainder lets a tail
        // longer than the loop go round several times. This comes before the search for the
        // loudest sample, as sums can be louder than their parts.
        for (size_t i = length; tune.loops && i < side->size(); ++i) (*side)[i % length] += (*side)[i];  // rings on
        side->resize(length);
        for (const float value : *side) loudest = std::max(loudest, std::abs(value));
    }
    // Only turns down: a peak of 1.8 halves everything, and a quiet effect stays quiet. One factor
    // for both sides keeps their balance.
    const float volume = loudest > 0.9f ? 0.9f / loudest : 1;
    for (Samples* side : {&tune.left, &tune.right}) {
        for (float& value : *side) value *= volume;
    }
    if (tune.loops && length > shortestMusic) Level(tune);
    return Encode(tune.left, tune.right, length);
}

}  // namespace

std::string PlayTune(const std::filesystem::path& file) {
    const std::string text = ReadFile(file);
    // The path is not in the key, since it only names the place of a fault and doesn't change the
    // sound.
    return Cache::Get(Cache::Key({CODE_HASH, text}), [&] { return Play(text, file.string()); });
}
