/*
 * Shows the keeper who belongs to an island and lets them speak. SetShopOwner copies one set of
 * looks, from which the name, the keys of the lines and the poses are taken, so it has to run
 * before Say. Say changes the text at once but only notes the new pose, which OnLateStep puts on
 * when its texture is there.
 */
#include "game/training/shop/shop_keeper.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "ui/motion/ui_playable.h"
#include "ui/texts/phrase.h"

DESCRIBE(ShopKeeper::Looks) {
    c.Field("Owner", &ShopKeeper::Looks::Owner);
    c.Field("Calm", &ShopKeeper::Looks::Calm);
    c.Field("Glad", &ShopKeeper::Looks::Glad);
    c.Field("Cross", &ShopKeeper::Looks::Cross);
    c.Field("Sad", &ShopKeeper::Looks::Sad);
    c.Field("Awning", &ShopKeeper::Looks::Awning);
    c.Field("WallThings", &ShopKeeper::Looks::WallThings);
}

DESCRIBE(ShopKeeper) {
    c.Base<Component>();
    c.Field("AllLooks", &ShopKeeper::AllLooks);
    c.Field("TavenrokImg", &ShopKeeper::TavenrokImg);
    c.Field("Awning", &ShopKeeper::Awning);
    c.Field("WallThings", &ShopKeeper::WallThings);
    c.Field("Figure", &ShopKeeper::Figure);
    c.Field("TavenrokName", &ShopKeeper::TavenrokName);
    c.Field("TavenrokText", &ShopKeeper::TavenrokText);
    c.Field("ShopOwnerDialogUiPlayable", &ShopKeeper::ShopOwnerDialogUiPlayable);
    c.Field("LeftDialogueImg", &ShopKeeper::LeftDialogueImg);
    c.Field("BuyModeDialogueSprite", &ShopKeeper::BuyModeDialogueSprite);
    c.Field("SoldModeDialogueSprite", &ShopKeeper::SoldModeDialogueSprite);
}

namespace {

// Island 1 is varlo's, whose own number is 5. Other numbers are cast as they stand, so 2 gives
// lumfy; one outside the enum finds no looks, and SetShopOwner falls back.
ShopOwner OwnerOf(int island) { return island == 1 ? ShopOwner::varlo : static_cast<ShopOwner>(island); }

std::string InCapitals(std::string_view name) {
    std::string capitals(name);
    for (char& letter : capitals) letter = static_cast<char>(std::toupper(letter));
    return capitals;
}

}  // namespace

// The first keeper stands in for an island that has none.
void ShopKeeper::SetShopOwner(int island) {
    const auto own = std::ranges::find(AllLooks, OwnerOf(island), &Looks::Owner);
    // The fallback needs at least one entry in AllLooks; with none, at throws.
    looks = own == AllLooks.end() ? AllLooks.at(0) : *own;
    TavenrokImg->Sprite = looks.Calm;
    Awning->Sprite = looks.Awning;
    WallThings->Sprite = looks.WallThings;
    TavenrokName->SetText(Phrase(LanguageDataGroup::CharacterNameShort, InCapitals(EnumName(looks.Owner))));
}

void ShopKeeper::SetLeftDialogueColor(int tabIndex) {
    LeftDialogueImg->Sprite = tabIndex == 0 ? BuyModeDialogueSprite : SoldModeDialogueSprite;
}

void ShopKeeper::Say(ShopEvent event) {
    // For lumfy and ShopEvent::Buy, which is 3, the key is msg_shop_lumfy_3.
    const std::string line = Phrase(fmt::format("msg_shop_{}_{}", EnumName(looks.Owner), static_cast<int>(event)));
    // A line that already stands there is not repeated, so picking ware after ware does not
    // restart the hop.
    if (line == TavenrokText->Content) return;
    TavenrokText->SetText(line);
    nextPose = PoseFor(event);
    Figure->Play("fl_talk");
}

void ShopKeeper::FallSilent() {
    // Replacing the text also lets the same line count as new when Say is next called.
    TavenrokText->SetText("…");
    nextPose = looks.Calm;
}

void ShopKeeper::OnLateStep() {
    // Asks again at each late step until the texture is there. The exchange then empties nextPose,
    // so the sprite is set once.
    if (nextPose && nextPose->Texture->Fetch()) TavenrokImg->Sprite = std::exchange(nextPose, nullptr);
}

const std::shared_ptr<Sprite>& ShopKeeper::PoseFor(ShopEvent event) const {
    switch (event) {
        case ShopEvent::EnterShop:
        case ShopEvent::Buy:
        case ShopEvent::AttackFail: return looks.Glad;
        case ShopEvent::ClickAttack:
        case ShopEvent::DoAttack: return looks.Cross;
        case ShopEvent::AttackSuccess: return looks.Sad;
        default: return looks.Calm;
    }
}
