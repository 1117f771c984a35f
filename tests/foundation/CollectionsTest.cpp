/*
 * Puts the small collection and sorting helpers through their edge cases: empty containers,
 * growth, items changed from outside, and ties. Most tests work on plain values and stand alone;
 * the one for SortArray needs a scene, since it sorts scene objects by name and by height. Random
 * results are compared as sets of items, the others in their exact order.
 */
#include <gmock/gmock.h>

#include "TestScene.h"
#include "foundation/collections/FastQueue.h"
#include "foundation/collections/HistoricalSet.h"
#include "foundation/collections/IListExtensions.h"
#include "foundation/collections/NaturalStringComparer.h"
#include "foundation/collections/ShuffleBag.h"
#include "foundation/collections/SortArray.h"
#include "foundation/collections/SortedList.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

TEST(ShuffleBag, DrawsEachItemOnceARound) {
    ShuffleBag<int> bag;
    // An empty bag gives the default value of its type instead of failing.
    EXPECT_EQ(bag.Next(), 0);
    bag.AddRange({1, 2, 3});
    for (int round = 0; round < 20; ++round) {
        const std::vector<int> drawn{bag.Next(), bag.Next(), bag.Next()};
        EXPECT_THAT(drawn, UnorderedElementsAre(1, 2, 3));
    }
    bag.Next();
    // Two items are taken away behind the bag's back in the middle of a round. It must not reach
    // past the shorter list, so each draw gives the one item left.
    bag.data.erase(bag.data.begin(), bag.data.begin() + 2);
    for (int i = 0; i < 3; ++i) EXPECT_EQ(bag.Next(), bag.data[0]);
    bag.Clear();
    EXPECT_EQ(bag.Next(), 0);
    bag.AddRange({4, 5});
    const std::vector<int> drawn{bag.Next(), bag.Next()};
    EXPECT_THAT(drawn, UnorderedElementsAre(4, 5));
}

TEST(FastQueue, GrowsAndKeepsTheOrder) {
    // Starts with room for three and grows by two. After a is taken, b, c and d fill the three
    // places, e forces the growth to five and f takes the last place, so the order has to survive
    // both the wrap and the move.
    FastQueue<std::string> queue(3, 2);
    queue.Enqueue("a");
    queue.Enqueue("b");
    EXPECT_EQ(queue.Dequeue(), "a");
    for (const char* item : {"c", "d", "e", "f"}) queue.Enqueue(item);
    EXPECT_EQ(queue.Capacity(), 5);
    EXPECT_EQ(queue[0], "b");
    EXPECT_EQ(queue[4], "f");
    for (const char* item : {"b", "c", "d", "e", "f"}) EXPECT_EQ(queue.Dequeue(), item);
    EXPECT_THROW(queue.Dequeue(), std::out_of_range);
    EXPECT_THROW(FastQueue<int>(0, 0).Get(0), std::out_of_range);
}

TEST(HistoricalSet, RemembersTheLastItems) {
    HistoricalSet<char> set(2);
    // The set holds two items, so adding c pushes out a, the oldest.
    for (char item : {'a', 'b', 'c'}) set.Add(item);
    EXPECT_FALSE(set.Contains('a'));
    EXPECT_TRUE(set.Contains('b'));
    EXPECT_TRUE(set.Contains('c'));
}

TEST(SortedList, StaysInOrder) {
    SortedList<int, std::greater<int>> list;
    for (int item : {3, 1, 4, 1, 5}) list.Add(item);
    // The list is 5 4 3 1 1. Replacing at 0 takes out the 5 and puts the 2 where it belongs,
    // giving 4 3 2 1 1, and Remove then takes just one of the two ones.
    list.Replace(0, 2);
    EXPECT_TRUE(list.Remove(1));
    EXPECT_FALSE(list.Remove(9));
    // The index is no promise: the 0 lands at the end, where the order wants it.
    list.Insert(0, 0);
    std::vector<int> copy(6, 9);
    list.CopyTo(copy, 1);
    EXPECT_THAT(copy, ElementsAre(9, 4, 3, 2, 1, 0));
    // Five items from place 2 on would need seven places, but there are six.
    EXPECT_THROW(list.CopyTo(copy, 2), std::out_of_range);
}

TEST(IListExtensions, ShufflesInPlace) {
    std::vector<int> list{1, 2, 3, 4, 5, 6, 7, 8};
    const auto before = list;
    IListExtensions::Shuffle(list);
    EXPECT_NE(list, before);
    EXPECT_THAT(list, testing::UnorderedElementsAreArray(before));
}

TEST(NaturalStringComparer, ReadsNumbersAsNumbers) {
    const struct {
        const char *first, *second;
    } rows[] = {
        {"item2", "item10"}, {"a1", "a"}, {"a 2", "a10"}, {"a", "b1"}, {"9", "a"}, {"x99999999998", "x99999999999"},
    };
    for (const auto& row : rows) {
        EXPECT_LT(NaturalStringComparer::Compare(row.first, row.second), 0) << row.first;
        EXPECT_GT(NaturalStringComparer::Compare(row.second, row.first), 0) << row.first;
    }
    EXPECT_EQ(NaturalStringComparer::Compare("a 1", "a1"), 0);
    EXPECT_EQ(NaturalStringComparer::Compare("a", "a1"), 1);
}

TEST(SortArray, SortsBothWays) {
    TestScene scene;
    std::vector<engine::SceneObject*> objects{&scene.object("b"), &scene.object("A"), &scene.object("c")};
    SortArray::SortEngineObjectsByName(objects, true);
    EXPECT_EQ(objects[0]->name, "A");
    SortArray::SortEngineObjectsByName(objects, false);
    EXPECT_EQ(objects[0]->name, "c");
    // Sorted downwards the order is c, b, A, so this lowers A, and sorting by height brings it to
    // the front.
    objects[2]->setPosition({0, -1, 0});
    std::ranges::sort(objects, Transform_SortByPositionY());
    EXPECT_EQ(objects[0]->name, "A");

    std::vector<engine::Vector3> points{{1, 0, 2}, {2, 0, 1}};
    SortArray::SortVector3OnZ(points, true);
    EXPECT_EQ(points[0].z, 1);
}

}  // namespace
}  // namespace game
