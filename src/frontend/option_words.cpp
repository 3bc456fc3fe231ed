/*
 * Steps through a list of words and shows the phrase for the chosen place. Next and Read both go
 * through Choose, while Reset changes only the store, so the label follows with the next Read.
 */
#include "frontend/option_words.h"

#include "audio/audio_system.h"
#include "engine/draw/text.h"
#include "save/qav_option_data_manager.h"
#include "ui/texts/phrase.h"

DESCRIBE(OptionWords) {
    c.Base<Component>();
    c.Field("Key", &OptionWords::Key);
    c.Field("Words", &OptionWords::Words);
    c.Field("Usual", &OptionWords::Usual);
    c.Operation("Next", &OptionWords::Next);
}

void OptionWords::Next(int offset) {
    AudioSystem::Common_SelectSe();
    Choose(chosen + offset);
}

void OptionWords::Choose(int place) {
    const int count = static_cast<int>(Words.size());
    // Of three words, 3 leads to 0 and -1 to 2. An empty list makes the access below throw.
    chosen = place >= count ? 0 : place < 0 ? count - 1 : place;
    Get<Text>()->SetText(Phrase(LanguageDataGroup::OutGameAll, Words.at(static_cast<size_t>(chosen))));
}

void OptionWords::Read() { Choose(QAVOptionDataManager::GetInt(Key, Usual)); }
void OptionWords::Write() const { QAVOptionDataManager::SetInt(Key, chosen, false); }
void OptionWords::Reset() const { QAVOptionDataManager::SetInt(Key, Usual, false); }
