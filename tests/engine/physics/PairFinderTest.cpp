/*
 * Fills a pair finder with 300 random boxes for each row and compares its pairs with those found
 * by testing every box against every other. The rows vary spread and size from everything in one
 * point to millions of units. Each box gets its place, layer and size before it is added.
 */
#include "engine/physics/PairFinder.h"

#include <set>

#include "TestScene.h"
#include "engine/core/Random.h"
#include "engine/physics/BoxCollider.h"

namespace engine {
namespace {

/// Boxes of all sizes, near and very far, against every pair tried by hand.
TEST(PairFinder, FindsEachPairOnceWhateverTheSizesAndPlaces) {
    const struct {
        const char* name;
        Vector3 spread;
        float size, exponent;
    } rows[] = {
        {"flat field", {80, 0, 45}, 8, 1},
        {"upright field", {80, 45, 0}, 4, 1},
        {"a few giants among dwarfs", {80, 45, 10}, 400, 8},
        {"lost in space", {1e6f, 3, 1e7f}, 4e6f, 4},
        {"all in one place", {0, 0, 0}, 1, 1},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        TestScene scene;
        scene.world.layers.read(Outline::parse("a\n    meets b, c\nb\n    meets b\nc\nd\n", "layers"));
        std::vector<BoxCollider*> boxes;
        PairFinder finder;
        finder.clear();
        for (int i = 0; i < 300; ++i) {
            BoxCollider* box = boxes.emplace_back(scene.add<BoxCollider>());
            const auto draw = [] { return Random::range(-1.0f, 1.0f); };
            box->object().setPosition(scaled(row.spread, {draw(), draw(), draw()}));
            // Layers count from 1 in the order of the outline: every tenth box is an a, the others
            // are b, c or d. Boxes in d meet nobody, so they must never turn up in a pair.
            box->object().setLayer(i % 10 == 0 ? 1 : i % 3 + 2);
            // A high exponent makes most boxes small and a few huge: with size 400 and exponent 8,
            // a draw of 0.5 gives about 1.6 and a draw of 0.9 about 172.
            for (int axis = 0; axis < 3; ++axis) box->size[axis] = row.size * std::pow(std::fabs(draw()), row.exponent);
            finder.add(*box, box->object().layer());
        }

        std::multiset<std::pair<const Collider*, const Collider*>> found, wanted;
        // Sorting the two pointers makes (a, b) equal to (b, a), and the multiset keeps repeats,
        // so a pair reported twice fails the comparison.
        for (const auto& [a, b] : finder.find(scene.world.layers)) found.insert(std::minmax<const Collider*>(a, b));
        for (std::size_t i = 0; i < boxes.size(); ++i)
            for (std::size_t j = 0; j < i; ++j)
                if (scene.world.layers.metBy(boxes[i]->object().layer()).has(boxes[j]->object().layer()) &&
                    boxes[i]->bounds().intersects(boxes[j]->bounds()))
                    wanted.insert(std::minmax<const Collider*>(boxes[i], boxes[j]));
        // Guards against a row where hardly anything overlaps and equal sets would prove little.
        EXPECT_GT(wanted.size(), 10u);
        EXPECT_EQ(found, wanted);
    }
}

}  // namespace
}  // namespace engine
