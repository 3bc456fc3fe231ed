#include "game/gacha/machines/gacha.h"

#include "engine/services/log.h"

DESCRIBE(Gacha) {
    c.Base<Component>();
    c.Field("GachaMachine", &Gacha::GachaMachine);
}

void Gacha::Enter(GachaState next) {
    state = next;
    Log::Info("{}", state == GachaState::GachaInitialize ? "GachaState Start" : "State Start");
}
