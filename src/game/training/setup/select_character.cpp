/*
 * Shows whoever is chosen just now on the page behind the set-up, and in the end makes a run out
 * of that pick. SetCharacter stores the pick in lastPickInfo, changes the plate at once and leaves
 * the portrait to a routine that the next pick can stop. The heading and the presents have setters
 * of their own, but a change of character empties the presents as well. StartTrainee reads
 * lastPickInfo, so somebody has to be picked before it is called.
 */
#include "game/training/setup/select_character.h"

#include "engine/animation/tween.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/characters/screens/character_pictures.h"
#include "game/characters/screens/inclination_tag.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "ui/motion/simple_platform_sub_ui_controller.h"
#include "ui/texts/phrase.h"

using QavIkuseiEnums::CardRarity;

DESCRIBE(SelectCharacter) {
    c.Base<Page>();
    c.Field("rankSprites", &SelectCharacter::rankSprites);
    c.Field("rankN_BackgroundSprites", &SelectCharacter::rankN_BackgroundSprites);
    c.Field("rank_BackgroundSprites", &SelectCharacter::rank_BackgroundSprites);
    c.Field("CharacterBg", &SelectCharacter::CharacterBg);
    c.Field("CharacterMainImage", &SelectCharacter::CharacterMainImage);
    c.Field("CharacterRankBg", &SelectCharacter::CharacterRankBg);
    c.Field("CharacterMainImageCanvasGroup", &SelectCharacter::CharacterMainImageCanvasGroup);
    c.Field("CharacterTypeBg", &SelectCharacter::CharacterTypeBg);
    c.Field("CharacterName", &SelectCharacter::CharacterName);
    c.Field("Chosen", &SelectCharacter::Chosen);
    c.Field("Nobody", &SelectCharacter::Nobody);
    c.Field("Hints", &SelectCharacter::Hints);
    c.Field("LongTapMessage", &SelectCharacter::LongTapMessage);
    c.Field("Strengths", &SelectCharacter::Strengths);
    c.Field("Items", &SelectCharacter::Items);
    c.Field("SelectCharaTitle", &SelectCharacter::SelectCharaTitle);
    c.Field("SelectPresentTitle", &SelectCharacter::SelectPresentTitle);
    c.Field("SPSC", &SelectCharacter::SPSC);
}

void SelectCharacter::OnActivatePage(PageOptionPtr option) {
    Instance = this;
    if (InBugWorld()) QAVUserData::BugWorldData::SetAudioMuteState(false);
    // An id of -1 isn't held up by the early return in SetCharacter, so this clears the plate and
    // the presents even if nobody was stored before.
    SetCharacter(-1, CardRarity::IKUSEI_CARD_RARITY_N, -1);
    SetPageTitle(QavIkuseiEnums::SelectCharacterType::SelectCharacter);
    Browser::ShowModal("SelectBaseCharacter");
}

void SelectCharacter::SetCharacter(int id, CardRarity rarity, int index) {
    const bool somebody = id != -1;
    // The same card again changes nothing, not even the stored index, and a portrait on its way
    // isn't started anew. Another rarity of the same apprentice counts as a change.
    if (somebody && id == lastPickInfo.m_id && rarity == lastPickInfo.rarity) return;
    lastPickInfo = {somebody ? index : -1, id, rarity, lastPickInfo.lastTitle};
    // The old routine and its tweens have to end before the alpha goes to 0, or one still running
    // could raise it again over the wrong portrait.
    changeCharacter.Stop();
    Tween::KillAll(CharacterMainImageCanvasGroup);
    CharacterMainImageCanvasGroup->Alpha = 0;
    CharacterMainImage->GetObject().SetActive(somebody);
    CharacterBg->GetObject().SetActive(somebody);
    Chosen->SetActive(somebody);
    Nobody->SetActive(!somebody);
    Strengths->GetObject().SetActive(somebody);
    // As many null sprites as there are places, so each place is emptied and hidden.
    SetPresent(Sprites(Items.size()));
    if (!somebody) return;

    const CharacterList& character = CharacterDataManager::Instance->GetCharacterById(id);
    const auto rank = static_cast<size_t>(rarity), type = static_cast<size_t>(character.InclinationType);
    // Rarity 0 takes its ground from the inclination, a higher one from the rarity itself: rarity
    // 2 reads rank_BackgroundSprites.at(2), and entry 0 of that list isn't used here.
    CharacterBg->Sprite = rank == 0 ? rankN_BackgroundSprites.at(type) : rank_BackgroundSprites.at(rank);
    CharacterRankBg->Sprite = rankSprites.at(rank);
    CharacterTypeBg->Show(character.InclinationType);
    Strengths->SetText(Phrase(LanguageDataGroup::OutGameAll, fmt::format("setup_strengths_{}", type)));
    CharacterName->SetText(Phrase(LanguageDataGroup::CharacterName, character.Name));
    changeCharacter = StartRoutine(ShowPortrait(character, rarity));
}

// A cursor that only passes by loads nothing.
Routine SelectCharacter::ShowPortrait(CharacterList character, CardRarity rarity) {
    co_await Seconds(0.1);
    Object& portrait = CharacterMainImage->GetObject();
    portrait.AnchoredPosition = character.BustupFacePositions.at(static_cast<size_t>(rarity));
    // For a rarity other than U the scale is 1.025 * 0.6 = 0.615.
    portrait.Scale = Vector3(rarity == CardRarity::IKUSEI_CARD_RARITY_U ? 1.025f : 1.025f * 0.6f);
    CharacterPictures::ShowPortrait(*CharacterMainImage, character, rarity,
                                    CharacterPictures::resizeType::UseNativeSize);
    // SetCharacter has left the alpha at 0, so this waits until the portrait begins to show, and
    // the size is judged only then. A width of 256 becomes 512, and the height doubles with it.
    co_await Until([this] { return CharacterMainImageCanvasGroup->Alpha > 0; });
    if (portrait.SizeDelta.x == 256) portrait.SizeDelta *= 2;  // too small to stand there
}

void SelectCharacter::SetPageTitle(QavIkuseiEnums::SelectCharacterType step) {
    SelectCharaTitle->SetActive(step == QavIkuseiEnums::SelectCharacterType::SelectCharacter);
    SelectPresentTitle->SetActive(step == QavIkuseiEnums::SelectCharacterType::SelectPresent);
    Strengths->GetObject().SetActive(SelectCharaTitle->ActiveSelf() && lastPickInfo.m_id != -1);
}

void SelectCharacter::SetPresent(const Sprites& sprites) {
    // Places beyond the end of a shorter list keep what they show. Whether a sprite is new must be
    // found out before it is assigned; only a new one shrinks into place from one and a half times
    // its size.
    for (size_t i = 0; i < std::min(Items.size(), sprites.size()); ++i) {
        const bool isNew = sprites[i] && sprites[i] != Items[i]->Sprite;
        Items[i]->Sprite = sprites[i];
        Items[i]->GetObject().SetActive(sprites[i] != nullptr);
        if (!isNew) continue;
        Items[i]->GetObject().Scale = Vector3(1.5f);
        Tween::Scale(&Items[i]->GetObject(), Vector3(1), 0.2f);
    }
}

void SelectCharacter::StartTrainee() const {
    QAVUserData::Instance->IkuseiData = std::make_shared<CharacterIkuseiData>();
    QAVUserData::Instance->StartNewIkuseiCharacter(lastPickInfo.m_id, lastPickInfo.rarity);
    QavEventDramaView::SetMainCharacter(Trainee().CharacterInfo.SpriteId);
}
