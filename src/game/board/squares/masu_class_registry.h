// Which class a kind of square has: the one named like the kind's token, followed by "Masu". So this line in its source
// file is all that makes a new class the class of `Friend_1`:
//
//     DESCRIBE(FriendMasu) { c.Base<Masu>(); }
#pragma once

#include "game/characters/stats/qav_ikusei_enums.h"

class Type;

namespace MasuClassRegistry {

const Type* ClassOf(MasuType kind);  // none for `Unknow`

}  // namespace MasuClassRegistry
