/*
 * Tests that a pool lends copies of a template object, takes them back switched off and lends them
 * again, and what becomes of free and lent copies when the pool ends. The fixture puts the pool on
 * a row inside a list, so copies lent without a parent appear as the row's siblings. Tests that
 * destroy something run a frame before they look at what is left.
 */
#include "content/cache/pool_behaviour.h"

#include <gtest/gtest.h>

#include "engine/objects/world.h"

class PoolTest : public testing::Test {
protected:
    ~PoolTest() override { World::Clear(); }

    // The order of these members matters, as each initializer uses the one before it.
    Object& list = *Object::Create("List");
    Object& row = *Object::Create("Row", &list);
    PoolBehaviour& pool = *row.Add<PoolBehaviour>();
};

TEST_F(PoolTest, LendsTheSameCopiesAgain) {
    EXPECT_FALSE(row.IsActive());
    Object& first = pool.LoadOrCreate();
    Object& second = pool.LoadOrCreate();
    EXPECT_EQ(list.Children(), (std::vector<Ref<Object>>{&row, &first, &second}));
    EXPECT_TRUE(first.IsActive());

    pool.Release(first);
    EXPECT_FALSE(first.IsActive());
    Object& elsewhere = *Object::Create("Elsewhere");
    EXPECT_EQ(&pool.LoadOrCreate(&elsewhere), &first);
    EXPECT_TRUE(first.IsActive());
    EXPECT_EQ(first.Parent(), &elsewhere);

    pool.ReleaseAll();
    EXPECT_EQ(&pool.LoadOrCreate(), &first) << "the last given back comes first";
    pool.DestroyAll();
    World::Frame();
    EXPECT_EQ(list.Children(), std::vector<Ref<Object>>{&row});
    EXPECT_EQ(&pool.LoadOrCreate(), &second);
}

TEST_F(PoolTest, TakesWhatIsFreeWithIt) {
    // A Ref turns false once its object is gone, which tells the returned copy from the lent one.
    const Ref<Object> lent = &pool.LoadOrCreate();
    const Ref<Object> returned = &pool.LoadOrCreate();
    pool.Release(*returned);
    Destroy(&row);
    World::Frame();
    EXPECT_TRUE(lent);
    EXPECT_FALSE(returned);
}

TEST_F(PoolTest, WorksBeforeItsTemplateWoke) {
    // The screen starts switched off, so nothing below it has woken when the copy is asked for.
    Object& screen = *Object::Create("Screen", nullptr, false);
    Object& sleeping = *Object::Create("Sleeping", &screen);
    Object& copy = sleeping.Add<PoolBehaviour>()->LoadOrCreate(&list);
    EXPECT_TRUE(copy.IsActive());
    screen.SetActive(true);
    EXPECT_FALSE(sleeping.IsActive());
}

TEST_F(PoolTest, APoolByItselfEndsWithItsFreeCopies) {
    StagentPool lamps(Object::Create("Lamp", &list, false));
    const Ref<Object> lent = &lamps.Create(), returned = &lamps.Create();
    lamps.Release(*returned);
    lamps.Dispose();
    World::Frame();
    EXPECT_TRUE(lamps.IsDisposed());
    EXPECT_TRUE(lent);
    EXPECT_FALSE(returned);
    EXPECT_THROW(lamps.Create(), std::logic_error);
    EXPECT_THROW(lamps.Release(*lent), std::logic_error);
    EXPECT_THROW(lamps.DestroyAll(), std::logic_error);
}
