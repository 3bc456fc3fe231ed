/*
 * Keeps the messages of a battle and shows the newest two as lines borrowed from a pool. Each new
 * text joins the history, pushes out the oldest line once two are up, and takes the new colour
 * while the other turns old. Clearing returns the lines and hides the log, but drops the history
 * only when asked.
 */
#include "game/battle/screen/battle_log.h"

#include "audio/audio_system.h"
#include "content/cache/pool_behaviour.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"

DESCRIBE(BattleMessageInfo) {
    c.Base<Component>();
    c.Field("Message", &BattleMessageInfo::Message);
    c.Field("Icon", &BattleMessageInfo::Icon);
    c.Field("IconSprite", &BattleMessageInfo::IconSprite);
}

DESCRIBE(BattleLog) {
    c.Base<Component>();
    c.Field("BattleLogObj", &BattleLog::BattleLogObj);
    c.Field("NewColor", &BattleLog::NewColor);
    c.Field("OldColor", &BattleLog::OldColor);
}

void BattleMessageInfo::SetIcon(int iconIndex) {
    Icon->GetObject().SetActive(iconIndex >= 0);
    // An index past the last sprite throws.
    if (iconIndex >= 0) Icon->Sprite = IconSprite.at(static_cast<size_t>(iconIndex));
}

void BattleLog::Add(const std::string& text, int iconIndex) {
    constexpr size_t linesSeen = 2;
    if (text.empty()) return;
    Log::Info("Got Message:{}", text);
    BattleLogMessage.push_back(text);
    AudioSystem::PlaySe("J7_SE_212");
    GetObject().SetActive(true);

    // With A and B up, C returns A's line to the pool, recolours B and then takes a line for
    // itself.
    if (lines.size() == linesSeen) {
        BattleLogObj->Release(lines.front()->GetObject());
        lines.pop_front();
    }
    for (const auto& older : lines) older->Message->Color = OldColor;
    const auto line = lines.emplace_back(BattleLogObj->LoadOrCreate().Get<BattleMessageInfo>());
    line->SetIcon(iconIndex);
    line->Message->SetText(text);
    line->Message->Color = NewColor;
}

void BattleLog::Clear(bool clearHistory) {
    if (clearHistory) BattleLogMessage.clear();
    BattleLogObj->ReleaseAll();
    // The pool has these objects back, so no reference to them may stay here.
    lines.clear();
    SetVisible(false);
}
