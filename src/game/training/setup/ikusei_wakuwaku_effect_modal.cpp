/*
 * Lists the frame cards of one character with their effects, and shows a card when its line is
 * clicked. The character's id comes with the modal's option. From it the lines are built once, at
 * activation, and each keeps what it needs to open its own card. The pad's cancel button and the
 * DoClose operation both leave through the same closing animation.
 */
#include "game/training/setup/ikusei_wakuwaku_effect_modal.h"

#include "audio/audio_system.h"
#include "content/cache/pool_behaviour.h"
#include "core/util/util.h"
#include "engine/draw/text.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/gacha/machines/qav_gacha_show_drawn_card_modal.h"
#include "input/pad_links.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/motion/simple_platform_sub_ui_controller.h"
#include "ui/texts/phrase.h"

DESCRIBE(IkuseiWakuwakuEffectModal) {
    c.Base<Modal>();
    c.Field("CharacterName", &IkuseiWakuwakuEffectModal::CharacterName);
    c.Field("WakuWakuEffectPool", &IkuseiWakuwakuEffectModal::WakuWakuEffectPool);
    c.Field("NotOwnedColor", &IkuseiWakuwakuEffectModal::NotOwnedColor);
    c.Field("SGPC", &IkuseiWakuwakuEffectModal::SGPC);
    c.Field("SPSC", &IkuseiWakuwakuEffectModal::SPSC);
    c.Operation("OnItemSelect", &IkuseiWakuwakuEffectModal::OnItemSelect);
    c.Operation("DoClose", &IkuseiWakuwakuEffectModal::DoClose);
}

void IkuseiWakuwakuEffectModal::OnActivateWidget(ModalOptionPtr option) {
    // Set before the id is looked at, so the result is true even if the modal closes at once.
    ModalResult = true;
    const int id = option->GetIntParam("Id", -1);
    // Without an id there is nobody to show, and the modal closes before it has touched text or
    // pool.
    if (id == -1) return Close();
    const CharacterList& character = CharacterDataManager::Instance->GetCharacterById(id);
    CharacterName->SetText(Phrase(LanguageDataGroup::CharacterName, character.Name));
    SetWakuwakuEffectText(character);
    SGPC->Cancel_ButtonDownAction = {this, [this] { StartRoutine(DoClose()); }};
}

// The rare frame comes last.
void IkuseiWakuwakuEffectModal::SetWakuwakuEffectText(const CharacterList& character) {
    const auto rare = Collection().RareFrameOf(character.m_ID);
    std::vector<Ref<Button>> lines;
    const auto add = [&](int frame, std::string_view suffix) {
        // With the name "Abc", frame 3 has the key "Abc_3", or "Abc_3_WR" as the rare frame.
        const std::string key = fmt::format("{}_{}{}", character.Name, frame, suffix);
        lines.push_back(AddLine(character.m_ID, frame, Phrase(LanguageDataGroup::CharaWakuCardInfo, key)));
        // The line is already in the list, so the names begin with Line_1.
        lines.back()->GetObject().Name = fmt::format("Line_{}", lines.size());
    };
    for (int frame = 1; frame <= GachaCardAndPresentManager::Frames; ++frame) {
        // If 4 is the rare frame, the order is 1, 2, 3, 5 and so on, with 4 at the end. Without a
        // rare frame nothing is left out here.
        if (frame != rare) add(frame, "");
    }
    if (rare) add(*rare, "_WR");
    PadLinks::Column(PadLinks::Of(lines));
    SGPC->BindDefaultButtonAndAutoSelect(lines.front(), 0.1f, true);
}

Ref<Button> IkuseiWakuwakuEffectModal::AddLine(int characterId, int frame, const std::string& effect) {
    const bool owned = Collection().CheckHaveOwnedWakuCardByCharaIdAndWakuId(characterId, frame);
    const Ref<Object> line = &WakuWakuEffectPool->LoadOrCreate();
    const auto mark = Util::FindByName<Text>(*line, "Mark"), words = Util::FindByName<Text>(*line, "Effect");
    mark->SetText(Collection().GetRarityText(RewardType::REWARD_WAKU_CARD, frame, characterId));
    words->SetText(effect);
    if (!owned) mark->Color = words->Color = NotOwnedColor;
    line->FindDeep("Lock")->SetActive(!owned);
    const auto button = line->Get<Button>();
    // The values are copied into the handler, as it runs long after this method has returned.
    // Whether the card is owned is thus settled when the line is made.
    button->OnClick.Add(this, [=, this] { Begin(ShowWakuCard(characterId, frame, owned)); });
    return button;
}

void IkuseiWakuwakuEffectModal::OnItemSelect() {
    // With touch there is no cursor whose movement could be heard.
    if (!GameSetting::IsTouchMode()) AudioSystem::DefaultCursorSelectSe();
}

Routine IkuseiWakuwakuEffectModal::ShowWakuCard(int characterId, int frame, bool owned) {
    AudioSystem::Common_MenuOpenSe();
    const QavVending::Reward card{true, RewardType::REWARD_WAKU_CARD, characterId, frame, owned};
    co_await ShowDrawnCard("ShowCardSE=false", card);
}

Routine IkuseiWakuwakuEffectModal::DoClose() {
    // A second call during a running action ends here, before it locks the pad or starts the
    // animation.
    if (IsBusy()) co_return;
    isLeaving = true;
    SGPC->LockGamePadInputAndClearSelect(true);
    co_await SPSC->TopLevel("Main")->Played("fl_out").Finally(this, [this] { Close(); });
}
