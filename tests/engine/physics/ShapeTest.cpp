/*
 * Places two turned boxes just short of touching and just overlapping, and asks each whether it
 * touches the other. Both answers must agree, whichever box is asked.
 */
#include "engine/physics/Shape.h"

#include <gtest/gtest.h>

namespace engine {

TEST(Shape, TurnedBoxesTouchOnlyWhereTheyReallyDo) {
    const struct {
        const char* name;
        Vector3 firstTurn, secondTurn;
        Vector3 way;      // from the first to the second
        // A box reaches 1 to its side and 1.4142 to its edge, so a side against an edge meets at
        // 2.4142. Along (1, 0, 1), itself 1.4142 long, that is 1.7071 times the way.
        float touchesAt;  // times the way
    } rows[] = {
        {"side to side", {0, 90, 0}, {0, 180, 0}, {1, 0, 0}, 2},
        {"a corner to a side", {}, {0, 45, 0}, {1, 0, 0}, 2.4142f},
        {"a side to a corner", {}, {0, 45, 0}, {1, 0, 1}, 1.7071f},
        {"one on top of the other", {0, 30, 0}, {0, 70, 0}, {0, 1, 0}, 2},
        {"edge across edge", {45, 0, 0}, {0, 0, 45}, {0, 1, 0}, 2.8284f},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        const Shape first{{}, Vector3::one, 0, Quaternion::euler(row.firstTurn)};
        for (const float gap : {-0.01f, 0.01f}) {
            const Shape second{row.way * (row.touchesAt + gap), Vector3::one, 0, Quaternion::euler(row.secondTurn)};
            EXPECT_EQ(first.touches(second), gap < 0);
            EXPECT_EQ(second.touches(first), gap < 0);
        }
    }
}

}  // namespace engine
