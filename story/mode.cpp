/*
 * Gathers the makers of the modes, builds the modes from them and gives each its turn in every
 * frame until the link ends or fails.
 */
#include "story/mode.h"

namespace Story {
namespace {

// Built at first use, so constants in other files can register during static initialisation, in
// whatever order those files come.
std::vector<KnownMode::Make>& Makers() {
    static std::vector<KnownMode::Make> makers;
    return makers;
}

}  // namespace

KnownMode::KnownMode(Make make) { Makers().push_back(make); }

void RunLibrary(std::span<char> buffer, Link::Send send) {
    Link link(buffer, send);
    std::vector<std::unique_ptr<Mode>> modes;
    try {
        for (const auto make : Makers()) modes.push_back(make(link));
        link.Greet();
        for (const auto& mode : modes) mode->Prepare();
        for (;;) {
            link.NextFrame();
            for (const auto& mode : modes) mode->Attend();
        }
    } catch (const Link::Ended&) {
    } catch (const std::exception& error) {
        link.Fail(error.what());
    }
}

}  // namespace Story
