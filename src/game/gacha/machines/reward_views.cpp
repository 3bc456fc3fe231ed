/*
 * Turns a reward into pictures and words for the screens that list or enlarge it. ShowReward
 * chooses the card or the present view; the large card view has its thumbnail draw the art and
 * frame, then adds the texts. Presents get their words from NamePresent, which the detail window
 * shares. Card helpers look RewardID up as a character and present helpers as a present, so the
 * kind has to be settled before either is called. Where art or present data is missing, what was
 * shown before stays.
 */
#include "game/gacha/machines/reward_views.h"

#include "game/characters/screens/character_pictures.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/training/items/ikusei_card_data_manager.h"
#include "ui/texts/phrase.h"
#include "ui/widgets/image_number.h"

using Thumbnail = QavGachaMachineRewardResultsThumbnailCardTemp;

DESCRIBE(QavGachaMachineRewardResultsThumbnailCardTemp) {
    c.Base<Component>();
    c.Field("CharacterImage", &Thumbnail::CharacterImage);
    c.Field("BackgroundImage", &Thumbnail::BackgroundImage);
    c.Field("RarityImage", &Thumbnail::RarityImage);
    c.Field("RarityText", &Thumbnail::RarityText);
    c.Field("CharaNormalBg", &Thumbnail::CharaNormalBg);
    c.Field("WakuBg", &Thumbnail::WakuBg);
    c.Field("WakuRirityBg", &Thumbnail::WakuRirityBg);
    c.Field("CharaBg", &Thumbnail::CharaBg);
    c.Field("RaritySprites", &Thumbnail::RaritySprites);
    c.Field("RarityInks", &Thumbnail::RarityInks);
}
DESCRIBE(QavGachaCardImage) {
    c.Base<Component>();
    c.Field("Card", &QavGachaCardImage::Card);
    c.Field("TypeIcon", &QavGachaCardImage::TypeIcon);
    c.Field("IconTypeList", &QavGachaCardImage::IconTypeList);
    c.Field("NameText", &QavGachaCardImage::NameText);
    c.Field("InfoText", &QavGachaCardImage::InfoText);
    c.Field("LineText", &QavGachaCardImage::LineText);
    c.Field("WakuMarkText", &QavGachaCardImage::WakuMarkText);
}
DESCRIBE(QavGachaPresentImage) {
    c.Base<Component>();
    c.Field("PresentImage", &QavGachaPresentImage::PresentImage);
    c.Field("ShowInfo", &QavGachaPresentImage::ShowInfo);
    c.Field("Info", &QavGachaPresentImage::Info);
    c.Field("NameText", &QavGachaPresentImage::NameText);
    c.Field("DescriptionText", &QavGachaPresentImage::DescriptionText);
}
DESCRIBE(PresnetDetailWindow) {
    c.Base<Component>();
    c.Field("NameText", &PresnetDetailWindow::NameText);
    c.Field("DescriptionText", &PresnetDetailWindow::DescriptionText);
    c.Field("OwnedCount", &PresnetDetailWindow::OwnedCount);
}

namespace {

using enum RewardType;
using QavVending::Reward;

const CharacterList& PersonOn(const Reward& card) {
    return CharacterDataManager::Instance->GetCharacterById(card.RewardID);
}

// Types count from 1 and the sprite lists from 0, so type 1 reads entry 0. A type of 0 would wrap
// round to a huge index and make at() throw.
size_t InclinationOn(const Reward& card) { return static_cast<size_t>(PersonOn(card).InclinationType) - 1; }

// Other screens call every frame an ordinary one.
RewardType TrueKindOf(const Reward& card) {
    // A frame is rare when its number is the one the collection names as that character's rare
    // frame. If that is 6, card 6 becomes REWARD_WAKU_CARD_RARITY and card 5 keeps its Rarity.
    // Cards without a frame never ask the collection.
    return IsFrame(card.Rarity) && Collection().RareFrameOf(card.RewardID) == card.WakuCardID ? REWARD_WAKU_CARD_RARITY
                                                                                              : card.Rarity;
}

std::shared_ptr<Sprite> ShapeOf(const Reward& card) {
    const std::string& id = PersonOn(card).SpriteId;
    // Frame thumbnails are numbered from 0 and frame cards from 1: card 3 takes thumbnail "2",
    // while ArtOf asks for "3".
    if (IsFrame(card.Rarity)) return CharacterPictures::FrameThumbnail(id, std::to_string(card.WakuCardID - 1));
    return CharacterPictures::GetCharacterSelectRankUBustupSpriteById(id);
}

void Write(const Ref<Text>& label, const std::string& words) {
    // Labels are optional, so one view class can serve layouts that leave some of them out.
    if (label) label->SetText(words);
}

void NamePresent(int id, const Ref<Text>& name, const Ref<Text>& description) {
    const auto* present = IkuseiCardDataManager::Instance->GetPresentById(id);
    // An unknown id leaves both labels with their former words.
    if (!present) return;
    Write(name, Phrase(LanguageDataGroup::IkuseiPresent, present->Languagekey));
    Write(description, Phrase(LanguageDataGroup::IkuseiPresent, "info_" + present->Languagekey));
}

}  // namespace

// Black hides the details of a card not yet owned and leaves its outline.
Color TintOfCard(bool owned) { return owned ? Color::White() : Color::Black(); }

std::shared_ptr<Sprite> Thumbnail::ArtOf(const Reward& card) {
    const std::string& id = PersonOn(card).SpriteId;
    if (IsFrame(card.Rarity)) return CharacterPictures::CardArt(CardSpriteType::w, id, std::to_string(card.WakuCardID));
    // The number of the rarity is reused as the art type, so the two enums must agree for every
    // kind that has no frame.
    return CharacterPictures::CardArt(static_cast<CardSpriteType>(card.Rarity), id);
}

void Thumbnail::SetImageByRewardRarity(const Reward& card) {
    // Letters, RaritySprites and RarityInks are all read by the number of the true kind and must
    // follow the order of RewardType; a short list makes at() throw.
    constexpr std::array letters{"N", "R", "S", "U", "W", "WR"};
    const RewardType kind = TrueKindOf(card);
    const auto index = static_cast<size_t>(kind);
    // A card not owned takes its shape instead of its art. If neither is found the old sprite
    // stays, but tint, letter and background still change.
    if (const auto art = card.isUnlock ? ArtOf(card) : ShapeOf(card)) CharacterImage->Sprite = art;
    CharacterImage->Color = TintOfCard(card.isUnlock);
    RarityImage->Sprite = RaritySprites.at(index);
    RarityText->SetText(letters.at(index));
    RarityText->Color = RarityInks.at(index);
    // Ordinary cards and both sorts of frame have a background for each inclination; the other
    // kinds have one each, whoever is on the card.
    switch (kind) {
        case REWARD_CARD_N: BackgroundImage->Sprite = CharaNormalBg.at(InclinationOn(card)); break;
        case REWARD_WAKU_CARD: BackgroundImage->Sprite = WakuBg.at(InclinationOn(card)); break;
        case REWARD_WAKU_CARD_RARITY: BackgroundImage->Sprite = WakuRirityBg.at(InclinationOn(card)); break;
        default: BackgroundImage->Sprite = CharaBg.at(index);
    }
}

void QavGachaCardImage::Initialize(const Reward& card) {
    const std::string& name = PersonOn(card).Name;
    // This is the card's own Rarity, not its true kind, so a rare frame that came marked as an
    // ordinary one asks for the ordinary info.
    const int kind = static_cast<int>(card.Rarity);
    Card->SetImageByRewardRarity(card);
    TypeIcon->Sprite = IconTypeList.at(InclinationOn(card));
    Write(NameText, Phrase(LanguageDataGroup::CharacterName, name));
    std::string info = CommonTextManager::GetCharaInfo(name, kind);
    // The line breaks in the text are dropped, so it reads as one run.
    std::erase(info, '\n');
    Write(InfoText, info);
    if (!IsFrame(card.Rarity)) {
        Write(LineText, CommonTextManager::GetCharaSerif(name, kind));
        // Written empty so that the mark of a frame card shown earlier does not linger.
        return Write(WakuMarkText, "");
    }
    const bool isRare = TrueKindOf(card) == REWARD_WAKU_CARD_RARITY;
    // For frame 5 the key is the name followed by "_5", or by "_5_WR" when the frame is the rare
    // one.
    const std::string key = fmt::format("{}_{}{}", name, card.WakuCardID, isRare ? "_WR" : "");
    const std::string mark = Phrase(LanguageDataGroup::WakuCardRightMark, key);
    Write(LineText, Phrase(LanguageDataGroup::CharaWakuCardInfo, key));
    // Cuts the dashes off the end: "AB--" becomes "AB". For a mark of nothing but dashes the
    // search gives npos, and npos + 1 wraps to 0, which leaves an empty string.
    Write(WakuMarkText, mark.substr(0, mark.find_last_not_of('-') + 1));
}

void QavGachaPresentImage::Initialize(const Reward& present) {
    if (Info) Info->SetActive(ShowInfo);
    NamePresent(present.RewardID, NameText, DescriptionText);
    const auto& pictures = IkuseiCardDataManager::Instance->PresentCache;
    // A present without a cached picture keeps the sprite that was there.
    if (const auto found = pictures.find(present.RewardID); found != pictures.end())
        PresentImage->Sprite = found->second;
}

void PresnetDetailWindow::SetDetailOfPresent(int id) {
    NamePresent(id, NameText, DescriptionText);
    // The count is set even when NamePresent found nothing to write.
    OwnedCount->SetNumber(Collection().GetOwnedPresentCountByID(id));
}

void ShowReward(const Reward& reward, QavGachaCardImage& card, QavGachaPresentImage& present) {
    // The choice rests on Rarity here, whereas the cells of the results list go by isCard. The
    // view that is hidden is not filled and keeps its old content.
    const bool isCard = GachaCardAndPresentManager::CheckIsCard(reward.Rarity);
    card.GetObject().SetActive(isCard);
    present.GetObject().SetActive(!isCard);
    isCard ? card.Initialize(reward) : present.Initialize(reward);
}
