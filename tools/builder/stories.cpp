/*
 * Finds mistakes in the story files and writes the lists by which the game knows story archives
 * and models. CheckStories carries the main path: it gathers the characters of the files and the
 * people, has the fonts measured with these, then reads each script and holds its commands against
 * the bundles, the archives, the models and the room that the letters leave. Mistakes go to
 * Problems with their file, so one run can tell many of them. The order counts: fonts come after
 * characters, scripts after people, and events after the names of the stories.
 */
#include "stories.h"

#include <fmt/format.h>

#include <algorithm>

#include "audio/video_manager.h"
#include "core/util/text.h"
#include "story/question.h"
#include "story/sheet.h"
#include "story_fonts.h"
#include "words.h"

namespace fs = std::filesystem;
using Story::Command;

namespace {

constexpr std::string_view extension = ".story", platform = "Android/", archiveFolder = "Android/all/story/";

// "Android/all/story/runa/body.ab" is "all/story/runa/body" to the game.
std::string GameName(const std::string& bundle) { return fs::path(bundle.substr(platform.size())).replace_extension(); }

// The first SourceError ends the reading of this file, and what read has not assigned by then
// stays as it was: people stays empty if people.txt fails. Other exceptions pass through.
template <class Read>
void Check(const StoryFile& file, const Read& read) {
    try {
        read(file.content, file.name);
    } catch (const Story::SourceError& error) {
        Problems::Add({file.path.string(), error.line, 1}, error.reason);
    }
}

// Tells each mistake, and goes on without its command.
Story::Script ReadScript(const StoryFile& file, std::string_view text, const std::string& name,
                         const Story::People& people) {
    auto entries = Story::ReadEntries(text, name);
    while (true) {
        try {
            return Story::ReadScript(entries, name, people);
        } catch (const Story::SourceError& error) {
            Problems::Add({file.path.string(), error.line, 1}, error.reason);
            if (std::erase_if(entries, [&](const auto& entry) { return entry.line == error.line; }) == 0) return {};
        }
    }
}

bool CanBePlayed(const Command& command, const std::set<std::string>& bundles) {
    // The slash before the name keeps maintheme.ab from passing for theme. Only the name is put in
    // lower case, so the file names of the bundles have to be in lower case already.
    const auto isThere = [&](std::string_view folder, const std::string& name) {
        return std::ranges::any_of(bundles, [&](const std::string& bundle) {
            return bundle.find(folder) != bundle.npos && bundle.ends_with("/" + ToLower(name) + ".ab");
        });
    };
    const std::string& name = command.name;
    if (name.empty()) return true;
    switch (command.kind) {
        case Command::Music: return isThere("/sound/bgm/", name);
        case Command::Sound: return isThere("/sound/se/", name);
        // Both languages need their recording; one of them alone counts as none.
        case Command::Voice: return isThere("/jp/sound/voice/", name) && isThere("/us/sound/voice/", name);
        case Command::Movie: return isThere("/movie/", VideoManager::NamesOf(name).video);
        default: return true;
    }
}

bool HasRoom(const Command& command, const Story::Fonts& fonts) {
    for (size_t language = 0; language < command.texts.size(); ++language) {
        const Story::Typefaces faces(fonts, language);
        const std::string& text = command.texts[language];
        if (command.kind == Command::Line && !Story::Sheet::HasRoomFor(text, faces)) return false;
        if (command.kind == Command::Choice && !Story::Question::HasRoomFor(text, faces)) return false;
    }
    return true;
}

// The square that tells it gives what belongs to the first answer or the second.
void CheckSquaresStory(const Story::Script& script, const std::string& file) {
    int answers = 0;
    for (const Command& command : script.commands) {
        if (command.kind == Command::Outcome) {
            Problems::Add({file, command.line, 1}, "no outcome here: the square gives what the answer brings");
        }
        // The count goes up before the number is looked at, so a third choice is told even if it
        // is numbered 1 or 2, and a choice numbered 3 is told even if it comes first.
        if (command.kind == Command::Choice && (++answers > 2 || command.number > 2)) {
            Problems::Add({file, command.line, 1}, "the story of a square has two answers");
        }
    }
    if (answers < 2) Problems::Add({file}, "the story of a square has a question with two answers");
}

}  // namespace

std::string ListStoryArchives(const std::set<std::string>& bundles) {
    std::map<std::string, std::vector<std::string>> archives;
    for (const std::string& bundle : bundles) {
        if (!bundle.starts_with(archiveFolder)) continue;
        // The first folder below archiveFolder names the archive: Android/all/story/runa/body.ab
        // adds all/story/runa/body to runa and gives the line story/runa=all/story/runa/body. Set
        // and map are sorted, so the same bundles give the same lines.
        archives[*fs::path(bundle.substr(archiveFolder.size())).begin()].push_back(GameName(bundle));
    }
    std::string lines;
    for (const auto& [name, parts] : archives) lines += fmt::format("story/{}={}\n", name, fmt::join(parts, ","));
    return lines;
}

// A model without these nodes gives an empty set, and CheckStories then tells each state that a
// room entry asks of it.
std::set<std::string> StatesOf(const Node& model) {
    std::set<std::string> names;
    const Node* playable = model.Find("UIPlayable");
    const Node* states = playable ? playable->Find("states") : nullptr;
    if (!states) return names;
    for (const Node& state : states->items) {
        if (const Node* name = state.Find("name")) names.insert(name->text);
    }
    return names;
}

std::string ListStoryModels(const StoryModels& models) {
    std::string lines;
    for (const auto& [bundle, states] : models) {
        if (bundle.starts_with(archiveFolder)) lines += GameName(bundle) + '\n';
    }
    return lines;
}

void CheckStoryArchives(std::string_view archives, const std::string& file, const std::set<std::string>& bundles) {
    int number = 0;
    for (const std::string_view line : Split(archives, "\n")) {
        ++number;
        if (line.empty()) continue;
        // Without an equals sign find gives npos, and npos + 1 is 0, so the whole line is read as
        // names. Each name gets back what GameName took off.
        for (const std::string_view name : Split(line.substr(line.find('=') + 1), ",")) {
            if (bundles.contains(fmt::format("{}{}.ab", platform, name))) continue;
            Problems::Add({file, number, 1}, fmt::format("there is nothing in the pack for {}", name));
        }
    }
}

void CheckVoices(const FieldLists& lists, const std::set<std::string>& bundles) {
    const auto check = [&](std::string_view field, std::string_view before, std::string_view behind) {
        const auto list = lists.find(field);
        if (list == lists.end()) return;
        for (const Node& name : list->second) {
            const std::string voice = fmt::format("{}{}{}", before, name.text, behind), file = "/" + voice + ".ab";
            if (std::ranges::any_of(bundles, [&](const std::string& bundle) { return bundle.ends_with(file); }))
                continue;
            Problems::Add(name.place, "there is no recording " + voice);
        }
    };
    check("VoiceTables.OtherTakes", "", "");
    check("VoiceTables.QuietSpeakers", "vic_", "_call_1");
}

std::string CheckStories(const std::vector<StoryFile>& files, const std::set<std::string>& bundles,
                         const StoryModels& models, const std::string& archives, AssetBook& assets) {
    Story::People people;
    UseCharacters(Story::goOnSign);
    for (const StoryFile& file : files) {
        UseCharacters(file.content, file.path.string());
        if (file.name != "people.txt") continue;
        Check(file, [&](auto... source) { people = Story::ReadPeople(source...); });
        for (const auto& [id, person] : people) {
            const std::string call = fmt::format("vic_{}_call_1", id);
            if (id != person.id || CanBePlayed({.kind = Command::Voice, .name = call}, bundles)) continue;
            Problems::Add({file.path.string()}, "there is no recording " + call);
        }
    }
    // With a line break in front, each archive line follows one, so the search below for a break,
    // the name and an equals sign can't match the tail of a longer name.
    const std::string measures = MeasureStoryFonts(assets), archiveLines = '\n' + archives;
    Story::Fonts fonts;
    fonts.Read(measures, "font.txt");

    if (Problems::Losses() > 0) return measures;  // a failed script may have written who there is, or what they say

    std::set<std::string> stories;
    for (const StoryFile& file : files) {
        if (!file.name.ends_with(extension)) continue;
        stories.insert(file.name.substr(0, file.name.size() - extension.size()));
        Check(file, [&](std::string_view text, const std::string& name) {
            const int mistakes = Problems::Count();
            const auto script = ReadScript(file, text, name, people);
            // A command dropped by ReadScript could look like an answer that isn't there, so the
            // rules for squares wait until the script reads without mistakes.
            if (name.starts_with("ind") && Problems::Count() == mistakes) CheckSquaresStory(script, file.path.string());
            // Read once more, since ReadScript drops the entries with mistakes from its own list;
            // their texts and rooms are checked here too.
            for (const Story::Entry& entry : Story::ReadEntries(text, name)) {
                for (size_t i = 0; i < entry.texts.size(); ++i) {
                    const std::string complaint = ComplaintOfLanguage(Story::languages[i], entry.texts[i]);
                    if (!complaint.empty()) Problems::Add({file.path.string(), entry.line, 1}, complaint);
                }
                if (entry.words[0] != "room" || entry.words.size() < 3) continue;
                // An entry "room runa night" looks for night among the states of
                // Android/all/story/runa/runa.ab. A room without such a model is passed over here.
                const auto room = models.find(fmt::format("{}{}/{}.ab", archiveFolder, entry.words[1], entry.words[1]));
                if (room == models.end() || room->second.contains(entry.words[2])) continue;
                Problems::Add({file.path.string(), entry.line, 1},
                              fmt::format("the room {} has no state {}", entry.words[1], entry.words[2]));
            }
            for (const auto& [archive, line] : script.archives) {
                if (archiveLines.find('\n' + archive + '=') != archiveLines.npos) continue;
                Problems::Add({file.path.string(), line, 1}, "there is no archive " + archive);
            }
            // Starting from End makes a choice at the very beginning a mistake. A line followed by
            // two choices passes; with a sound between line and choice, the choice is told.
            for (auto previous = Command::End; const Command& command : script.commands) {
                const Place place{file.path.string(), command.line, 1};
                const bool hasLine = previous == Command::Line || previous == Command::Choice;
                if (!CanBePlayed(command, bundles)) Problems::Add(place, "there is no recording " + command.name);
                if (!HasRoom(command, fonts)) Problems::Add(place, "the text is too long for its sheet");
                if (command.kind == Command::Choice && !hasLine)
                    Problems::Add(place, "a question follows its line directly");
                previous = command.kind;
            }
        });
    }
    // A loop of its own, because the list of stories is complete only now, wherever events.txt
    // stood among the files.
    for (const StoryFile& file : files) {
        if (file.name != "events.txt") continue;
        Check(file, [&](std::string_view text, const std::string& name) {
            for (const Story::Entry& entry : Story::ReadEntries(text, name)) {
                if (stories.contains(entry.words.back())) continue;
                Problems::Add({file.path.string(), entry.line, 1}, "there is no story " + entry.words.back());
            }
        });
    }
    return measures;
}
