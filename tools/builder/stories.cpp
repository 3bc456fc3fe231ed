#include "stories.h"

#include <fmt/format.h>

#include <algorithm>

#include "audio/video_manager.h"
#include "core/util/text.h"
#include "engine/draw/font.h"
#include "fonts.h"
#include "story/script.h"
#include "story/text_layout.h"

namespace {

constexpr const char *fontName = "text", *extension = ".story";

template <class Read>
void Check(const StoryFile& file, const Read& read) {
    try {
        read(file.content, file.name);
    } catch (const SourceError& error) {
        Problems::Add({file.path.string(), error.line, 1}, error.reason);
    }
}

bool CanBePlayed(const Command& command, const std::set<std::string>& bundles) {
    const auto isThere = [&](std::string_view folder, const std::string& name) {
        return std::ranges::any_of(bundles, [&](const std::string& bundle) {
            return bundle.find(folder) != bundle.npos && bundle.ends_with("/" + ToLower(name) + ".ab");
        });
    };
    if (command.arguments.empty() || command.arguments[0] == "off") return true;
    const std::string& name = command.arguments[0];
    switch (command.kind) {
        case Command::Music: return isThere("/sound/bgm/", name);
        case Command::Sound: return isThere("/sound/se/", name);
        case Command::Voice: return isThere("/jp/sound/voice/", name) && isThere("/us/sound/voice/", name);
        case Command::Movie: return isThere("/movie/", VideoManager::NamesOf(name).video);
        default: return true;
    }
}

std::string MeasuresOf(const Font& font) {
    std::string measures;
    for (size_t i = 0; i < font.Codes.size(); ++i) {
        const Glyph& glyph = font.Glyphs[i];
        measures +=
            fmt::format("{} {:.4g} {:.4g} {:.4g} {:.4g} {:.4g}\n", font.Codes[i], glyph.Advance, glyph.Corner.x,
                        glyph.Corner.y, glyph.Source.width / font.PixelSize, glyph.Source.height / font.PixelSize);
    }
    return measures;
}

}  // namespace

std::string CheckStories(const std::vector<StoryFile>& files, const std::set<std::string>& bundles, AssetBook& assets) {
    People people;
    std::vector<std::string> stories;
    UseCharacters(goOnMark);
    for (const StoryFile& file : files) {
        UseCharacters(file.content);
        if (file.name == "people.txt") Check(file, [&](auto... source) { people = ReadPeople(source...); });
    }
    const std::string measures = MeasuresOf(*std::dynamic_pointer_cast<Font>(assets.Use("Font", fontName)));
    FontMeasures font;
    font.Read(measures, "font.txt");
    const auto isTooLong = [&](const std::string& text) {
        return std::ranges::count(Lay(text, lineBlock, font).Codes, '\n') >= lineRows;
    };
    for (const StoryFile& file : files) {
        if (!file.name.ends_with(extension)) continue;
        stories.push_back(file.name.substr(0, file.name.size() - std::string_view(extension).size()));
        Check(file, [&](auto... source) {
            for (const Command& command : ReadScript(source..., people)) {
                const Place place{file.path.string(), command.line, 1};
                if (!CanBePlayed(command, bundles)) {
                    Problems::Add(place, "there is no recording " + command.arguments[0]);
                }
                if (command.kind == Command::Line && std::ranges::any_of(command.texts, isTooLong)) {
                    Problems::Add(place, fmt::format("the text takes more than {} rows", lineRows));
                }
            }
        });
    }
    for (const StoryFile& file : files) {
        if (file.name != "events.txt") continue;
        Check(file, [&](std::string_view text, const std::string& name) {
            for (const Entry& entry : ReadEntries(text, name)) {
                if (std::ranges::find(stories, entry.words.back()) != stories.end()) continue;
                Problems::Add({file.path.string(), entry.line, 1}, "there is no story " + entry.words.back());
            }
        });
    }

    return measures;
}
