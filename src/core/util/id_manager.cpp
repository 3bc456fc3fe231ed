/*
 * Overwrites the Id of each IId that the object's search returns.
 */
#include "core/util/id_manager.h"

#include "engine/type.h"

DESCRIBE(IdManager) {
    c.Base<Component>();
    c.Operation("SetId", &IdManager::SetId);
}

void IdManager::SetId(int no) {
    for (const auto& part : GetObject().GetAll<IId>(true, true)) part->Id = no;
}
