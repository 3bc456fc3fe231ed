// Templates make components by name and are copied for use. That must work for each class, also for those that no
// template of the sample has.
#include <gtest/gtest.h>

#include <set>

#include "engine/objects/type.h"
#include "engine/objects/world.h"

TEST(DescribedClasses, EveryComponentCanStandInATemplate) {
    for (const Type* type : Type::All()) {
        if (!type->isComponent || !type->create) continue;
        SCOPED_TRACE(type->name);
        EXPECT_TRUE(type->DerivesFrom(typeid(Component))) << "its description names no base";
        std::set<std::string> names;
        for (const Field& field : type->fields) EXPECT_TRUE(names.insert(field.name).second) << field.name;

        Object& original = *Object::Create("Original", nullptr, false);
        original.Add(*type);
        EXPECT_EQ(&Copy(original)->Components().at(0)->GetType(), type);
    }
    World::Clear();
}
