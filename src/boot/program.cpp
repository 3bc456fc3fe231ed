/*
 * Turns the command line into options, brings the engine up, and steps frames until the player
 * quits or a script ends. Read fills the options without touching the engine. Run then builds a
 * Program, whose constructor settles and claims the folder, opens the log in it, starts the
 * engine, applies the settings and runs frames until the Boot scene has loaded. The destructor
 * takes this down again, with the screen last.
 */
#include "boot/program.h"

#include <fmt/format.h>

#include <malloc.h>
#include <sanitizer/lsan_interface.h>
#include <stdlib.h>

#include <charconv>
#include <filesystem>
#include <future>

#include "core/configure.h"
#include "core/debug_command.h"
#include "core/game_setting.h"
#include "engine/draw/screen.h"
#include "engine/input/application.h"
#include "engine/input/input.h"
#include "engine/objects/scene.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/jobs.h"
#include "engine/services/log.h"
#include "engine/services/paths.h"
#include "engine/services/preferences.h"
#include "engine/services/random.h"
#include "engine/sound/sound.h"
#include "play/script.h"

namespace {

constexpr const char* usage = R"(skarnholt [options]
  --data DIR      the folder for everything that the game stores
  --size WxH      the size of the window
  --full-screen   over the whole display; F11 or Alt+Return switches back
  --pad           the layout for gamepads
  --debug         with the developers' tools, and the whole log on the terminal
  --set T.F=V     a setting for this run, as in the configuration: Type.Field=value
  --seed N        the same dice in every run
  --headless      without a window
  --play FILE     plays a script and ends; the exit status tells whether every line held
  --story FILE    another story library than the one beside the program; "tcp" for one that story_host serves
)";

constexpr auto LogFile = "log.txt";
const OwnName logName(LogFile);

// The whole text must be a number: "12x" stops at the x and is refused, as is a number too large
// for T. An unsigned T refuses "-5".
template <class T>
T Number(const std::string& option, std::string_view text) {
    T number{};
    const auto read = std::from_chars(text.data(), text.data() + text.size(), number);
    if (text.empty() || read.ec != std::errc() || read.ptr != text.data() + text.size()) {
        throw std::runtime_error(fmt::format("{} needs a number, not \"{}\"", option, text));
    }
    return number;
}

// Left to itself the allocator soon takes pictures and tunes from its heaps, and keeps the holes that they leave: half
// a gigabyte after three voyages. But what a frame frees the next one needs again, and the way to the system and back
// would take longer than the drawing.
void ReturnOnlyLargeBlocksToTheSystem() {
    // Blocks from 1 MiB up get a mapping of their own, which goes back to the system when they are
    // freed. Up to 32 MiB free at the top of the heap stay with the process.
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
    mallopt(M_TRIM_THRESHOLD, 32 << 20);
}

void StartEngine(const Program::Options& options) {
    ReturnOnlyLargeBlocksToTheSystem();
    if (!options.play.empty()) Time::UseVirtualClock(1 / 60.0);
    Screen::Options screen;
    screen.width = options.width;
    screen.height = options.height;
    screen.fullScreen = options.fullScreen;
    screen.headless = options.headless;
    auto sound = std::async(std::launch::async, StartSound);  // it searches while the window opens
    Screen::Start(screen);
    Input::Start();
    // Waits for the thread and raises here what StartSound raised there.
    sound.get();
}

// Splits at the first equals sign, so the value may hold more of them: "T.F=a=b" sets T.F to
// "a=b".
void Set(const std::string& setting) {
    const auto equals = setting.find('=');
    if (equals == setting.npos || !Configure::SetValue(setting.substr(0, equals), setting.substr(equals + 1))) {
        throw std::runtime_error(
            fmt::format("--set {}: there is no such setting, or it can't have this value", setting));
    }
}

}  // namespace

// A played script without a folder of its own begins as a new player.
class Program::NewPlayer {
public:
    NewPlayer() {
        std::string pattern = (std::filesystem::temp_directory_path() / "skarnholt-XXXXXX").string();
        // mkdtemp writes the name that it found over the six X in place, so it needs a string that
        // can be changed.
        if (!mkdtemp(pattern.data())) throw std::runtime_error("no temporary folder");
        folder = pattern;
        Paths::SetPersistent(folder);
    }
    // Runs after the body of ~Program, since player is a member, so what is flushed there still
    // has its folder.
    ~NewPlayer() {
        std::error_code ignored;  // what is left there harms nobody
        std::filesystem::remove_all(folder, ignored);
    }

private:
    std::filesystem::path folder;
};

Program::Options Program::Read(const std::vector<std::string>& arguments) {
    Options options;
    for (size_t i = 0; i < arguments.size(); ++i) {
        const std::string& option = arguments[i];
        // Steps i on to the value, so it may be called just once per option. Whatever follows is
        // taken, even if it looks like an option: "--data --pad" names a folder "--pad".
        const auto value = [&]() -> const std::string& {
            if (i + 1 == arguments.size()) throw std::runtime_error(option + " needs a value");
            return arguments[++i];
        };
        if (option == "--data") {
            options.data = value();
        } else if (option == "--play") {
            options.play = value();
        } else if (option == "--story") {
            options.story = value();
        } else if (option == "--seed") {
            options.seed = Number<unsigned>(option, value());
        } else if (option == "--size") {
            const std::string_view size = value();
            const auto cross = size.find('x');
            if (cross == size.npos) throw std::runtime_error("--size needs a width and a height, as in 1280x720");
            // "1280x720" splits into 1280 and 720. In "1280x720x2" the rest, "720x2", is no number
            // and is refused.
            options.width = Number<int>(option, size.substr(0, cross));
            options.height = Number<int>(option, size.substr(cross + 1));
            // The smaller side decides, which refuses zero and negative numbers too.
            if (std::min(options.width, options.height) < 64) throw std::runtime_error("--size needs at least 64x64");
        } else if (option == "--full-screen") {
            options.fullScreen = true;
        } else if (option == "--headless") {
            options.headless = true;
        } else if (option == "--pad") {
            options.pad = true;
        } else if (option == "--debug") {
            options.debug = true;
        } else if (option == "--set") {
            options.settings.push_back(value());
        } else if (option == "--help") {
            options.help = true;
        } else {
            throw std::runtime_error(fmt::format("there is no option {}; --help lists them all", option));
        }
    }
    return options;
}

int Program::Run(const Options& options) {
    if (options.help) {
        // Printed before a folder is set, so it shows the default one even next to --data.
        fmt::print("{}\nYour progress and the log of the last run (log.txt) lie in {}\n", usage,
                   Paths::Persistent().string());
        return 0;
    }
    std::optional<Script> script;
    if (!options.play.empty()) script.emplace(options.play);
    {
        const Program program(options);
        if (script && !script->Play()) return 1;
        // Frames for a player are held to the screen's pace here; those that the constructor runs
        // while Boot loads are not.
        const auto keepPace = [](std::string_view next) {
            if (next == "picture") Screen::KeepPace();
        };
        while (!script && !Application::IsQuitting()) World::Frame(keepPace);
    }
    return script && !script->HasEndedWell() ? 1 : 0;
}

Program::Program(const Options& options) {
    // --data wins over the temporary folder, so a script can also play on from stored progress.
    if (!options.data.empty()) {
        Paths::SetPersistent(options.data);
    } else if (!options.play.empty()) {
        player = std::make_unique<NewPlayer>();
    }
    Paths::MarkPersistent();
    if (!std::filesystem::is_directory(Paths::Persistent())) {
        throw std::runtime_error(
            fmt::format("there can't be a folder {} for what the game stores; --data chooses "
                        "another one",
                        Paths::Persistent().string()));
    }
    // Claimed before the log is opened, so a second game that is refused here leaves the log of
    // the first alone.
    if (!Paths::ClaimPersistent()) {
        throw std::runtime_error(
            fmt::format("the game is running already, with the progress in {}. Close it first, or "
                        "give this one a folder of its own with --data.",
                        Paths::Persistent().string()));
    }
    const bool isWatched = options.debug || !options.play.empty();
    Log::KeepInFile(Paths::Persistent() / LogFile, isWatched ? Log::Level::Info : Log::Level::Warning);
    // Asks whether a seed was given, not for its value, so --seed 0 counts.
    if (options.seed) Random::SetSeed(*options.seed);
    GameSetting::StoryLibrary = options.story;
    Script::RunCommand = DebugCommand::Run;

    StartEngine(options);
    Configure::SkipRelease = options.debug;
    Configure::Init();
    if (options.pad) GameSetting::UseDebugPlatform = false;
    if (!options.story.empty()) GameSetting::KvNativeEnabled = true;
    // Comes after the configuration and the options above, so --set has the last word on a field
    // that they set too.
    for (const std::string& setting : options.settings) Set(setting);

    const Promise<> boot = Scenes::Load("Boot");
    boot.Catch(nullptr, [](std::exception_ptr) {});  // raised here
    while (!boot.IsSettled()) World::Frame();
    if (boot.Error()) std::rethrow_exception(boot.Error());
    for (Object* root : World::Roots()) root->SurviveSceneLoads();  // as the scene says
}

// The world is cleared while the jobs, the preferences and the screen still work, as its objects
// may need them to the end. The leak check comes later, so that what the world held isn't counted.
Program::~Program() {
    World::Clear();
    Jobs::Stop();  // they may use what goes with the program
    Preferences::Flush();
#if __has_feature(address_sanitizer)
    __lsan_do_leak_check();  // later the graphics driver is unloaded, and what it keeps for good would look lost
#endif
    Screen::Stop();
}
