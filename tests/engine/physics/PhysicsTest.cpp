/*
 * Casts rays at boxes, balls, flat sheets and a mesh and checks the distance, normal, point and
 * texture coordinate of what they hit. Some rays ask the whole physics world, which picks by
 * distance, layer and activity, and others ask a single collider. No frame is run between moving a
 * collider and casting, so rays have to work with the current placement.
 */
#include "engine/physics/Physics.h"

#include "TestScene.h"
#include "engine/draw/models/Mesh.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/SphereCollider.h"

namespace engine {
namespace {

TEST(Physics, RaysHitWhatTheyEnter) {
    TestScene scene;
    const Quaternion turned = Quaternion::euler(0, 45, 0);
    BoxCollider* box = scene.add<BoxCollider>({{"size", "2 2 2"}});
    SphereCollider* ball = scene.add<SphereCollider>({{"center", "1 0 0"}});
    BoxCollider* sheet = scene.add<BoxCollider>({{"size", "2 2 0"}});  // as widgets use them to stop touches
    box->object().setPosition({0, 0, 10});
    ball->object().setPosition({18, 0, 10});
    // The local centre of 1 is doubled and lands at x = 18 + 2 = 20. The radius follows the widest
    // scale by amount, here 2, and comes to 1, whatever the negative height says.
    ball->object().setLocalScale({2, -1, 1});
    sheet->object().setPosition({40, 0, 10});

    const struct {
        const char* name;
        Collider* collider;
        Quaternion rotation;
        Ray ray;
        // Measured in units of space, not in lengths of the direction: the first row has a
        // direction of length 3 and still expects 9. A negative value means that no hit is
        // expected, as for a ray that starts inside.
        float distance;
        Vector3 normal;
    } rows[] = {
        {"straight at a box", box, {}, {{0.5f, 0, 0}, {0, 0, 3}}, 9, {0, 0, -1}},
        {"at its edge", box, {}, {{1, 1, 0}, {0, 0, 1}}, 9, {0, 0, -1}},
        {"past it", box, {}, {{1.1f, 0, 0}, {0, 0, 1}}, -1, {}},
        {"away from it", box, {}, {{0, 0, 0}, {0, 0, -1}}, -1, {}},
        {"from inside", box, {}, {{0, 0, 10}, {0, 0, 1}}, -1, {}},
        {"from above", box, {}, {{0, 5, 10}, {0, -1, 0}}, 4, {0, 1, 0}},
        {"at a turned box",
         box,
         turned,
         {{-0.5f, 0, 0}, {0, 0, 1}},
         10.5f - std::sqrt(2.0f),
         turned * Vector3{0, 0, -1}},
        {"where only the turned box is",
         box,
         turned,
         {{1.2f, 0, 0}, {0, 0, 1}},
         10 - std::sqrt(2.0f) + 1.2f,
         turned * Vector3{1, 0, 0}},
        {"at a ball, as wide as its widest scale", ball, {}, {{20, 0, 0}, {0, 0, 1}}, 9, {0, 0, -1}},
        {"past the ball", ball, {}, {{21.1f, 0, 0}, {0, 0, 1}}, -1, {}},
        {"from inside the ball", ball, {}, {{20, 0, 10}, {0, 0, 1}}, -1, {}},
        {"at a sheet", sheet, {}, {{40, 0, 0}, {0, 0, 1}}, 10, {0, 0, -1}},
        {"along a sheet", sheet, {}, {{30, 0, 10}, {1, 0, 0}}, 9, {-1, 0, 0}},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        // Set anew for each row, so a box turned for one row is straight again for a later one
        // that gives no rotation.
        row.collider->object().setRotation(row.rotation);
        const auto hit = Physics::current().nearest(row.ray);
        ASSERT_EQ(hit.has_value(), row.distance >= 0);
        if (!hit) continue;
        EXPECT_EQ(hit->collider, row.collider);
        EXPECT_NEAR(hit->distance, row.distance, 1e-3f);
        EXPECT_LT(distance(hit->normal, row.normal), 1e-3f);
        // The ray counts in lengths of its direction, so the distance is divided first: 9 / 3 = 3
        // steps of (0, 0, 3) lead to z = 9.
        EXPECT_LT(distance(hit->point, {row.ray.at(hit->distance / row.ray.direction.length())}), 1e-3f);
    }
}

TEST(Physics, RaysChooseByDistanceLayerAndActivity) {
    TestScene scene;
    scene.world.layers.read(Outline::parse("glass\nwood\n", "layers"));
    std::vector<BoxCollider*> boxes;
    for (int i = 0; i < 3; ++i) {
        boxes.push_back(scene.add<BoxCollider>());
        // The farthest box is added first, at 9, then 6 and 3, so the order of adding can't pass
        // for the order of distance.
        boxes[std::size_t(i)]->object().setPosition({0, 0, 9.0f - 3 * float(i)});
        boxes[std::size_t(i)]->object().setLayer(i == 1 ? 2 : 1);
    }
    const Ray ray{{}, Vector3::forward};
    const Physics& physics = Physics::current();
    EXPECT_EQ(physics.nearest(ray)->collider, boxes[2]);
    EXPECT_EQ(physics.nearest(ray, 100, layers("wood"))->collider, boxes[1]);
    // The nearest box begins beyond a reach of 2, so the answer is empty.
    EXPECT_FALSE(physics.nearest(ray, 2));
    // A reach of 8 takes in the boxes around 3 and 6 but not the one around 9, and the results
    // come nearest first.
    const auto all = physics.all(ray, 8);
    ASSERT_EQ(all.size(), 2u);
    EXPECT_EQ(all[1].collider, boxes[1]);

    boxes[2]->object().setPosition({5, 0, 0});  // seen at once, without a step
    boxes[1]->setEnabled(false);
    EXPECT_EQ(physics.nearest(ray)->collider, boxes[0]);
    EXPECT_TRUE(boxes[0]->hit(ray, 10));
}

TEST(Physics, RaysReadTheTextureCoordinateOnAMesh) {
    TestScene scene;
    Mesh& mesh = Assets::current().make<Mesh>();
    mesh.setPositions({{0, 0, 0}, {0, 1, 0}, {1, 1, 0}, {1, 0, 0}});
    mesh.setUv({{0, 0}, {0, 1}, {1, 1}, {1, 0}});
    // The order of the corners decides which side is the front. These triangles face -z before the
    // object is turned, and a ray from behind passes through them.
    mesh.setTriangles({0, 1, 2, 0, 2, 3});
    MeshCollider* picture = scene.add<MeshCollider>();
    picture->mesh = mesh;
    picture->object().setLocalScale({4, 2, 1});
    picture->object().setPosition({10, 0, 5});
    picture->object().setEulerAngles({0, 90, 0});  // now it stretches from z = 5 to 1 and faces -x

    // The ray meets the picture at z = 4, one of its four units from the edge at 5, so u is 0.25.
    // Height 1.5 of 2 gives v = 0.75. The direction has length 2, yet the distance remains 10.
    const auto hit = picture->hit({{0, 1.5f, 4}, {2, 0, 0}}, 100);
    ASSERT_TRUE(hit);
    EXPECT_NEAR(hit->distance, 10, 1e-4f);
    EXPECT_LT(distance(hit->normal, {-1, 0, 0}), 1e-4f);
    EXPECT_LT(distance(hit->uv, {0.25f, 0.75f}), 1e-4f);
    EXPECT_FALSE(picture->hit({{0, 1.5f, 4}, {1, 0, 0}}, 9)) << "too far";
    EXPECT_FALSE(picture->hit({{20, 1.5f, 4}, {-1, 0, 0}}, 100)) << "from behind";
    EXPECT_FALSE(picture->hit({{0, 1.5f, 0.5f}, {1, 0, 0}}, 100)) << "past it";
}

}  // namespace
}  // namespace engine
