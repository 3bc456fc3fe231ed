/*
 * Runs an odd chest from the names it may hold to the reward. The names are first reduced to
 * contents that exist, the roulette picks one by its shown text, and the result is announced and
 * then given. An empty list and a roulette without a pick both end in the notice of an empty
 * chest. The modal starts its own routine when activated and closes itself once that is over.
 */
#include "game/training/chests/random_treasure_chest_modal.h"

#include <fmt/format.h>

#include <algorithm>

#include "audio/audio_system.h"
#include "engine/draw/image.h"
#include "game/training/chests/traps.h"
#include "game/training/items/card_pictures.h"
#include "game/training/items/ikusei_card_data_manager.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/items/treasure_chest_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/wearing.h"
#include "game/training/roulette/random_pick_modal.h"
#include "game/training/routines/equipment_offer.h"
#include "game/training/routines/record_routines.h"
#include "save/qav_coin_manager.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

DESCRIBE(RandomTreasureChestModal) {
    c.Base<Modal>();
    c.Field("Find", &RandomTreasureChestModal::Find);
    c.Field("FindIcon", &RandomTreasureChestModal::FindIcon);
}

using Content = TreasureChestData::TreasureChestList;
using Reward = QavIkuseiEnums::TreasureChestRewardType;

namespace {

// Seconds of rest before and after the reward is given.
constexpr float Pause = 0.35f;

// Used for coins both when they are announced and when they are paid, so that the two agree.
// Cards, equipment and traps aren't doubled.
int Helpings() { return Trainee().CardLog.IsDoubleEffect ? 2 : 1; }

// Amount() means something different for each kind of reward: a card id here, an equipment id
// below, a number of coins for OCoin. Call this only for a Card.
const IkuseiCardList::CardList* CardOf(const Content& content) {
    return IkuseiCardDataManager::Instance->GetCardListByCardId(static_cast<QavIkuseiEnums::Card>(content.Amount()));
}

const IkuseiEquipmentList::EquipmenetList* EquipmentOf(const Content& content) {
    return IkuseiEquipmenetDataManager::Instance->GetEquipmenetById(content.Amount());
}

// Whatever passes here can be looked up later without a null check, and ShownText, IconOf and
// ResultAction rely on that. Coins and traps have nothing to look up.
bool Exists(const Content& content) {
    if (content.m_RewardType == Reward::Card) return CardOf(content) != nullptr;
    return content.m_RewardType != Reward::Equipment || EquipmentOf(content) != nullptr;
}

// The pointers belong to the data manager, not to the list. Unknown names are dropped with a
// warning, and a name given twice stays in twice, which gives it two places on the roulette.
std::vector<const Content*> ContentsNamed(const std::vector<std::string>& names) {
    std::vector<const Content*> contents;
    for (const std::string& name : names) {
        const Content* content = TreasureChestDataManager::Instance->GetTreasureChestListByName(name);
        if (content && Exists(*content)) {
            contents.push_back(content);
        } else {
            Log::Warning("a chest can't hold {}", name);
        }
    }
    return contents;
}

// More than a label: Spin finds the drawn content again by this text, so it must come out the same
// both times.
std::string ShownText(const Content& content) {
    switch (content.m_RewardType) {
        case Reward::OCoin: return fmt::format("O+{}", content.ShownCoins());
        case Reward::Card: return Phrase(LanguageDataGroup::IkuseiCard, CardOf(content)->m_ItemName);
        case Reward::Equipment: return Phrase(LanguageDataGroup::IkuseiEquip, EquipmentOf(content)->languageKey);
        // The phrases count from one and the ids from zero, so m_Id 0 reads "trap1".
        case Reward::Trap: return Phrase(fmt::format("trap{}", content.m_Id + 1));
    }
    return {};
}

// Cards and equipment have their own picture, unless the sheet names another.
std::shared_ptr<Sprite> IconOf(const Content& content) {
    if (auto named = TreasureChestDataManager::Instance->GetIconSpriteBySpriteName(content.m_SpriteId)) return named;
    if (content.m_RewardType == Reward::Card) return CardPicture(CardOf(content)->m_ID);
    // Coins and traps have no picture of their own. Null makes Announce hide the icon.
    if (content.m_RewardType != Reward::Equipment) return nullptr;
    return IkuseiEquipmenetDataManager::Instance->PictureOf(content.Amount());
}

// Of two contents that read alike, the first counts. None when the roulette has picked nothing.
Promise<const Content*> Spin(const std::vector<const Content*>& contents) {
    RandomPickParam request{.WantRandomPick = true, .Mode = QavIkuseiEnums::RandomPickerMode::Treasure};
    for (const Content* content : contents) request.PickDatas.push_back({ShownText(*content), IconOf(*content)});
    return SpinRoulette(std::move(request))
        .Then(nullptr, [contents](const std::vector<std::string>& picked) -> const Content* {
            if (picked.empty()) return nullptr;
            const auto drawn = std::ranges::find(contents, picked.front(), [](auto* c) { return ShownText(*c); });
            return drawn == contents.end() ? nullptr : *drawn;
        });
}

// Takes a copy, since the routine may be suspended over an offer or a fight.
Routine ResultAction(Content content) {
    switch (content.m_RewardType) {
        case Reward::OCoin:
            // A negative amount pays nothing. With 50 coins and the double effect, 100 are added.
            QAVCoinManager::AddDataByEnum(CoinType::Ikusei, std::max(content.Amount(), 0) * Helpings());
            break;
        case Reward::Card:
            Trainee().CardBag.SetShimadensouCardUseable();
            ReceiveCards({CardOf(content)});
            AudioSystem::PlaySe("QAV_SE_027");
            break;
        case Reward::Equipment:
            AudioSystem::Common_MenuOpenSe();
            // WearFound is handed over as the action for taking the piece. It captures the content
            // by value and looks the equipment up again by id, so nothing points into this
            // routine.
            co_await OfferEquipment(*EquipmentOf(content), Phrase("msg_equip_change"),
                                    [content] { WearFound(*EquipmentOf(content)); });
            break;
        case Reward::Trap: co_await SpringTrap(content); break;
    }
}

}  // namespace

// The modal's result is dropped, so the caller learns only that the chest is done with.
Promise<> OpenOddChest(std::vector<std::string> mayHold) {
    return Browser::ShowModalUntilGone("RandomTreasureChestModal", std::move(mayHold)).Then(nullptr, [] {});
}

void RandomTreasureChestModal::OnActivateWidget(ModalOptionPtr option) {
    ModalResult = false;
    // The parameter must be exactly a vector of strings, as OpenOddChest passes it, because
    // any_cast throws on any other type. The routine is started, not awaited, as this method is no
    // coroutine.
    StartRoutine(OpenAndClose(std::any_cast<std::vector<std::string>>(option->Param)));
}

Routine RandomTreasureChestModal::OpenAndClose(std::vector<std::string> names) {
    co_await StartRoutine(DoRandom(std::move(names)));  // the modal goes however that ends
    Close();
}

Routine RandomTreasureChestModal::DoRandom(std::vector<std::string> names) {
    const auto contents = ContentsNamed(names);
    const Content* drawn = nullptr;
    // An empty chest never opens the roulette. value_or covers a promise that ends without a
    // value, which then counts as no pick.
    if (!contents.empty()) drawn = (co_await Spin(contents)).value_or(nullptr);
    if (drawn) {
        co_await Announce(*drawn);
        co_await Seconds(Pause);
        co_await ResultAction(*drawn);
        co_await Seconds(Pause);
        // Comes after every reward, whatever its kind, and before the modal closes.
        co_await CheckCardbackpack();
    } else {
        co_await ChestNotice(Phrase("msg_chest_empty"));
    }
}

Routine RandomTreasureChestModal::Announce(Content content) {
    const bool isTrap = content.m_RewardType == Reward::Trap;
    AudioSystem::PlaySe(isTrap ? "QAV_SE_088" : "QAV_SE_030");
    // Picture and visibility are set before Find appears, so no icon from before shows through.
    FindIcon->Sprite = IconOf(content);
    FindIcon->GetObject().SetActive(FindIcon->Sprite != nullptr);
    Find->SetActive(true);
    if (content.m_RewardType == Reward::OCoin) {
        // Multiplied as in ResultAction; the other rewards are announced by the same text that the
        // roulette showed.
        co_await ChestNotice(Phrase("msg_ostcoin", {{"coin", content.ShownCoins() * Helpings()}}));
    } else {
        co_await ChestNotice(Phrase(isTrap ? "msg_trap" : "msg_treasure_box", {{"treasure", ShownText(content)}}));
    }
    // The open chest is seen only as long as its notice.
    Find->SetActive(false);
}
