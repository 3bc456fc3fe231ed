#include "stories.h"

#include <fmt/format.h>

#include <algorithm>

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

}  // namespace

std::string CheckStories(const std::vector<StoryFile>& files, AssetBook& assets) {
    People people;
    std::vector<std::string> stories;
    UseCharacters(goOnMark);
    for (const StoryFile& file : files) {
        UseCharacters(file.content);
        if (file.name == "people.txt") Check(file, [&](auto... source) { people = ReadPeople(source...); });
    }
    for (const StoryFile& file : files) {
        if (!file.name.ends_with(extension)) continue;
        stories.push_back(file.name.substr(0, file.name.size() - std::string_view(extension).size()));
        Check(file, [&](auto... source) { ReadScript(source..., people); });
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

    const auto font = std::dynamic_pointer_cast<Font>(assets.Use("Font", fontName));
    std::string measures;
    for (size_t i = 0; i < font->Codes.size(); ++i) {
        const Glyph& glyph = font->Glyphs[i];
        measures += fmt::format("{} {:.4g} {:.4g} {:.4g} {:.4g} {:.4g}\n", font->Codes[i], glyph.Advance, glyph.Corner.x,
                                glyph.Corner.y, glyph.Source.width / font->PixelSize, glyph.Source.height / font->PixelSize);
    }
    return measures;
}
