// Starts the engine and the first scene, and runs until the player quits or the played script ends.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

class Program {
public:
    struct Options {
        std::string data;                   // the folder for everything that is stored; a new one is a new player
        std::string play;                   // a played script
        std::string story;                  // the story library
        std::vector<std::string> settings;  // of this run alone: "Type.Field=value"
        std::optional<unsigned> seed;
        int width = 1920, height = 1080;  // or as much of that as the display has
        bool fullScreen = false;
        bool headless = false;
        bool pad = false;    // the layout for gamepads in place of the one for touch
        bool debug = false;  // with the developers' tools
        bool help = false;
    };

    // Raises an error for anything that it does not know.
    static Options Read(const std::vector<std::string>& arguments);
    static int Run(const Options& options);  // gives the exit status

    // From the first frames of the first scene to the end of the engine. Once in a process.
    explicit Program(const Options& options);
    ~Program();

private:
    class NewPlayer;
    std::unique_ptr<NewPlayer> player;
};
