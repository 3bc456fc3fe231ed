#include "game/board/squares/masu_class_registry.h"

#include <fmt/format.h>

#include "core/missing.h"
#include "engine/objects/type.h"
#include "game/board/squares/masu.h"

// Stands in for the classes that are still to come.
class UnbuiltMasu : public Masu {
public:
    Routine BlockAction() override {
        Missing(fmt::format("the action of {} squares", KindToken(GetMasuType())));
        co_await NextFrame();
    }
};

DESCRIBE(UnbuiltMasu) { c.Base<Masu>(); }

const Type* MasuClassRegistry::ClassOf(MasuType kind) {
    if (kind < MasuType::None || kind >= MasuType::Unknow) return nullptr;
    const Type* own = Type::Find(fmt::format("{}Masu", KindToken(kind)));
    return own ? own : &Type::Of<UnbuiltMasu>();
}
