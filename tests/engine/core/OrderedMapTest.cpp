/*
 * Checks that entries keep their order of insertion through changes and removals.
 */
#include "engine/core/OrderedMap.h"

#include <gtest/gtest.h>

#include <string>

namespace engine {
namespace {

TEST(OrderedMap, WalksInTheOrderOfComing) {
    OrderedMap<std::string, int> map;
    for (const char* key : {"c", "a", "b", "d"}) map[key] = 1;
    map["a"] = 2;
    map.erase("c");
    map.erase("none");
    map["c"] = 3;
    using Entries = std::vector<std::pair<std::string, int>>;
    // Writing to "a" again keeps its place, while "c", erased and added anew, moves to the end.
    EXPECT_EQ(Entries(map.begin(), map.end()), (Entries{{"a", 2}, {"b", 1}, {"d", 1}, {"c", 3}}));
    EXPECT_EQ(*map.find("d"), 1);
    EXPECT_EQ(map.find("none"), nullptr);
}

}  // namespace
}  // namespace engine
