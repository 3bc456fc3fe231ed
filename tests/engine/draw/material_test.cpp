/*
 * Checks who owns a material's values when renderers share or copy it, and how values are read
 * from data. The first test makes real objects and clears the world itself, as it has no fixture
 * to do so.
 */
#include "engine/draw/material.h"

#include <gtest/gtest.h>

#include "engine/draw/image.h"
#include "engine/objects/type.h"
#include "engine/objects/world.h"

TEST(Material, ARendererGetsACopyOfItsOwnOnce) {
    const auto shared = std::make_shared<Material>(Shader::Find("Sprite"));
    shared->Name = "Paper";
    shared->Set("_Amount", 1.0f);
    Image& first = *Object::Create("First")->Add<Image>();
    first.Material = shared;
    // The first call puts a copy in place of the shared material; later calls return that copy, so
    // the address stays the same.
    first.OwnMaterial().Set("_Amount", 2.0f);
    EXPECT_NE(first.Material, shared);
    EXPECT_EQ(shared->GetFloat(ShaderId("_Amount")), 1);
    EXPECT_NE(first.Material->Name.find("Paper"), std::string::npos);
    EXPECT_EQ(&first.OwnMaterial(), first.Material.get());

    // A copied object starts with the same values, and changes its own only.
    Image& copy = *Copy(first.GetObject())->Get<Image>();
    EXPECT_EQ(copy.Material->GetFloat(ShaderId("_Amount")), 2);
    copy.OwnMaterial().Set("_Amount", 3.0f);
    EXPECT_EQ(first.Material->GetFloat(ShaderId("_Amount")), 2);
    World::Clear();
}

TEST(Material, ReadsItsValuesByKind) {
    Material material;
    Data values;
    values.Set("_Width", 0.5);
    values.Set("OUTLINE_ON", true);
    // The last two digits are alpha: 0x80 is 128 of 255, about 0.502.
    values.Set("_Tint", "#FF000080");
    // A list that is too short is filled up with zeros, here to (1, 2, 0, 0).
    values.Set("_Offset", Data::List{1.0, 2.0});
    Data data;
    data.Set("Shader", "Text");
    data.Set("Values", values);
    detail::ReadRecord(typeid(Material), &material, data, Links::None());
    EXPECT_EQ(material.Shader, Shader::Find("Text"));
    EXPECT_FLOAT_EQ(material.GetFloat(ShaderId("_Width")), 0.5f);
    EXPECT_EQ(material.GetFloat(ShaderId("OUTLINE_ON")), 1);
    EXPECT_NEAR(material.GetColor(ShaderId("_Tint")).a, 0.5f, 0.01f);
    EXPECT_EQ(material.Get(ShaderId("_Offset")), Vector4(1, 2, 0, 0));

    data.Set("Shader", "text");  // names are exact
    EXPECT_THROW(detail::ReadRecord(typeid(Material), &material, data, Links::None()), DataError);
}
