/*
 * Fills and closes the modals that cover the battle screen: the encounter, the announcement of a
 * wave, the awakening and a background. Each reads its options when activated and is closed
 * through an operation registered by name. The encounter may also loop in between, from
 * CheckLoadEnd until GoAnimationEnd releases it. The awakening chooses its pictures in PicturesOf,
 * which Prepare uses too, so that the textures made ready beforehand are the ones shown later.
 */
#include "game/battle/screen/battle_cut_ins.h"

#include "audio/audio_system.h"
#include "content/cache/resource_cache.h"
#include "engine/animation/animator.h"
#include "engine/draw/text.h"
#include "engine/services/log.h"
#include "game/characters/screens/character_pictures.h"
#include "game/characters/stats/character_list.h"
#include "native/render/cameras/ui_shader_value_setters.h"
#include "ui/texts/phrase.h"

// ---- the encounter

DESCRIBE(EncounterModal) {
    c.Base<Modal>();
    c.Field("pixelateEffectUISetter", &EncounterModal::pixelateEffectUISetter);
    c.Operation("CheckLoadEnd", &EncounterModal::CheckLoadEnd);
    c.Operation("CloseModal", &EncounterModal::CloseModal);
}

void EncounterModal::OnActivateWidget(ModalOptionPtr option) {
    IsBattleModalLoadingEffect = option->GetBoolParam("loadingEffect");
    AudioSystem::PlaySe("QAV_SE_150");
}

void EncounterModal::CheckLoadEnd() {
    // Without the loading effect there is nothing to wait for, and the animation runs on without
    // the loop.
    if (!IsBattleModalLoadingEffect) return;
    IsLooping = true;
    Log::Info("[Encounter Modal Animator] Go Loop");
    Get<Animator>()->SetTrigger("GoLoop");
}

void EncounterModal::GoAnimationEnd() {
    // The counterpart of CheckLoadEnd: it clears the flag and triggers the way out of the loop.
    IsLooping = false;
    Log::Info("[Encounter Modal Animator] Go End");
    Get<Animator>()->SetTrigger("GoEnd");
}

void EncounterModal::CloseModal() {
    // The result is set and the pixel effect stopped before Close, while the modal is still there.
    ModalResult = 1;
    pixelateEffectUISetter->StopAndClean();
    Close();
}

// ---- a wave

DESCRIBE(BattleWaveModal) {
    c.Base<Modal>();
    c.Field("WaveSprites", &BattleWaveModal::WaveSprites);
    c.Field("Wave_efSprites", &BattleWaveModal::Wave_efSprites);
    c.Field("Wave", &BattleWaveModal::Wave);
    c.Field("Wave_ef", &BattleWaveModal::Wave_ef);
    c.Field("Heading", &BattleWaveModal::Heading);
    c.Field("MainAnimationObject", &BattleWaveModal::MainAnimationObject);
    c.Operation("DoClose", &BattleWaveModal::DoClose);
}

void BattleWaveModal::OnActivateWidget(ModalOptionPtr option) {
    // Counted from 0; a negative number is taken as the first wave.
    const int index = std::max(option->GetIntParam("Wave"), 0);
    const auto ofWave = [index](const auto& sprites) {
        // Waves beyond the last picture reuse it: with three pictures, index 4 shows picture 2
        // while the heading still says 5. Each list needs at least one picture.
        return sprites.at(std::min<size_t>(index, sprites.size() - 1));
    };
    Wave->Sprite = ofWave(WaveSprites);
    Wave_ef->Sprite = ofWave(Wave_efSprites);
    // Without a total the present wave counts as the last, so index 2 reads as wave 3 of 3.
    Heading->SetText(Phrase(LanguageDataGroup::OutGameAll, "battle_wave",
                            {{"wave", index + 1}, {"waves", option->GetIntParam("Waves", index + 1)}}));
    // Switched on only after the pictures and heading are set, so that nothing old is seen.
    MainAnimationObject->SetActive(true);
    ModalResult = 1;
    AudioSystem::PlaySe("QAV_SE_177");
}

// ---- the awakening

using KakuseiInfo = BattleKakuseiModal::KakuseiInfo;
using KakuseiWords = BattleKakuseiModal::systemType_Language;

DESCRIBE(KakuseiInfo) {
    c.Field("BackGround", &KakuseiInfo::BackGround);
    c.Field("Character", &KakuseiInfo::Character);
    c.Field("SpeedLine", &KakuseiInfo::SpeedLine);
    c.Field("KakuImageOutline", &KakuseiInfo::KakuImageOutline);
    c.Field("KakuImage", &KakuseiInfo::KakuImage);
    c.Field("SeiImageOutline", &KakuseiInfo::SeiImageOutline);
    c.Field("SeiImage", &KakuseiInfo::SeiImage);
}

DESCRIBE(KakuseiWords) {
    c.Field("TargetLanguage", &KakuseiWords::TargetLanguage);
    c.Field("systemType_KakuTextOutLine", &KakuseiWords::systemType_KakuTextOutLine);
    c.Field("systemType_KakuText", &KakuseiWords::systemType_KakuText);
    c.Field("systemType_SeiTextOutLine", &KakuseiWords::systemType_SeiTextOutLine);
    c.Field("systemType_SeiText", &KakuseiWords::systemType_SeiText);
}

DESCRIBE(BattleKakuseiModal) {
    c.Base<Modal>();
    c.Field("Kakuseis", &BattleKakuseiModal::Kakuseis);
    c.Field("KakuseiInfos", &BattleKakuseiModal::KakuseiInfos);
    c.Field("systemType_BackGround", &BattleKakuseiModal::systemType_BackGround);
    c.Field("systemType_SpeedLine", &BattleKakuseiModal::systemType_SpeedLine);
    c.Field("LanguageKakuSeiText", &BattleKakuseiModal::LanguageKakuSeiText);
    c.Operation("DoClose", &BattleKakuseiModal::DoClose);
}

void BattleKakuseiModal::Prepare(const CharacterGrothTable::CharacterList& character, int strength) {
    const Object* screen = ResourceCache::GetBundle("BattleKakuseiModal")->FindTemplate("BattleKakuseiModal");
    if (!screen) return;
    // Asks the template itself, so no modal has to be opened. It goes by the current language; a
    // language forced for debugging is not prepared.
    const auto pictures =
        screen->Get<BattleKakuseiModal>()->PicturesOf(character, strength, CommonTextManager::CurrentUseLanguage);
    for (const auto& picture : pictures) {
        if (picture && picture->Texture) picture->Texture->Prepare();
    }
}

void BattleKakuseiModal::OnActivateWidget(ModalOptionPtr option) {
    // Set before the early return, so the result is the same when no character was given.
    ModalResult = true;
    // The pointer form gives null for a missing or different type instead of throwing.
    const auto* character = std::any_cast<CharacterGrothTable::CharacterList>(&option->Param);
    if (!character) return;

    const int forced = option->GetIntParam("DebugLanguage", -1);
    const int strength = option->GetIntParam("KakuseiState");
    const auto pictures = PicturesOf(
        *character, strength, forced >= 0 ? static_cast<LanguageKey>(forced) : CommonTextManager::CurrentUseLanguage);
    const KakuseiInfo& info = KakuseiInfos.at(static_cast<size_t>(strength));
    // Must keep the order of the array that PicturesOf returns, since the two are matched by
    // index.
    const Ref<Image> images[] = {info.BackGround,      info.SpeedLine, info.KakuImageOutline, info.KakuImage,
                                 info.SeiImageOutline, info.SeiImage,  info.Character};
    for (size_t i = 0; i < pictures.size(); ++i) {
        // A missing picture leaves the authored one in place.
        if (pictures[i]) images[i]->Sprite = pictures[i];
    }
    Kakuseis.at(static_cast<size_t>(strength))->SetActive(true);
}

std::array<std::shared_ptr<Sprite>, 7> BattleKakuseiModal::PicturesOf(
    const CharacterGrothTable::CharacterList& character, int strength, LanguageKey language) const {
    constexpr int inclinations = 3;
    const KakuseiWords& words = WordsIn(language);
    const int inclination = std::max(static_cast<int>(character.InclinationType) - 1, 0);
    // Each list holds the three inclinations for strength 0, then three for any other strength.
    // InclinationType 2 becomes 1, so it takes entry 1 at strength 0 and entry 4 at strength 1.
    // Type 0 shares the entry of type 1.
    const auto index = static_cast<size_t>(strength == 0 ? inclination : inclination + inclinations);
    return {systemType_BackGround.at(index),
            systemType_SpeedLine.at(index),
            words.systemType_KakuTextOutLine.at(index),
            words.systemType_KakuText.at(index),
            words.systemType_SeiTextOutLine.at(index),
            words.systemType_SeiText.at(index),
            CharacterPictures::AwakeningCutIn(character.SpriteId)};
}

const KakuseiWords& BattleKakuseiModal::WordsIn(LanguageKey language) const {
    const auto found = std::ranges::find(LanguageKakuSeiText, language, &KakuseiWords::TargetLanguage);
    // A language without its own words gets the first entry, so the list must not be empty. The
    // result refers into the list and is valid only as long as that stays unchanged.
    return found != LanguageKakuSeiText.end() ? *found : LanguageKakuSeiText.at(0);
}

// ---- behind the menus

DESCRIBE(QavBattleBackgroundModal) {
    c.Base<Modal>();
    // Closing is all that this modal adds to the common one.
    c.Operation("DoClose", &QavBattleBackgroundModal::DoClose);
}
