/*
 * Follows data from a lattice of cells and from pictures to moving particles. QZImageStorage
 * splits its input into arrays of light, hue and colour when ProcessTexture is called;
 * VectorImageField turns these into directions, and ParticleSystemFieldFollow hands them to the
 * particles on the next frame.
 */
#include <stdexcept>
#include <vector>

#include "engine/draw/Texture.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "toolkit/geometry/SoundMesh.h"
#include "toolkit/geometry/fields/QZImageStorage.h"
#include "toolkit/geometry/fields/SpatialList.h"
#include "toolkit/geometry/fields/VectorImageField.h"

namespace Tessera {

TEST(SpatialList, FindsCellsByPlaceAndRefusesWhatLiesOutside) {
    SpatialList<int> lattice(2, 2, 2, Bounds::between({}, {4, 4, 4}));
    // Cells are 2 wide, so {3, 1, 4} falls into cell (1, 0, 2). The upper edge has an index of its
    // own, which makes 2 valid and 3 too large.
    lattice.AddAtLocation(7, {3, 1, 4});
    lattice.AddWithoutDuplicatesAtIndex(7, 1, 0, 2);
    // A single 7, since the second add found it there already.
    EXPECT_EQ(lattice.GetAtIndex(1, 0, 2), std::vector{7});
    expectNear(lattice.GetPositionForIndex(1, 0, 2), {2, 0, 4});
    EXPECT_FALSE(lattice.TryAddAtLocation(7, {0, 1, 1}));
    EXPECT_FALSE(lattice.TryAddWithoutDuplicatesAtIndex(7, 0, 3, 0));
    EXPECT_THROW(lattice.AddAtLocation(7, {9, 1, 1}), std::out_of_range);
    EXPECT_TRUE(lattice.TryAddAtIndex(7, 0, 1, 0));
    // Remove takes out one copy, the one in (0, 1, 0), which is why the last two lines find that
    // cell empty and the other still filled.
    EXPECT_TRUE(lattice.Remove(7));
    EXPECT_FALSE(lattice.RemoveAtIndex(7, 0, 1, 0));
    EXPECT_TRUE(lattice.RemoveAtLocation(7, {3, 1, 4}));
}

TEST(QZImageStorage, SmoothsItsLightAndTakesANewSize) {
    TestScene scene;
    auto* storage = scene.add<QZImageStorage>();
    storage->input = Texture::make(Picture(2, 2, {255, 255, 255}));
    // Each call goes a tenth of the remaining way to full light: 0.1, then 0.1 + 0.09, then 0.19 +
    // 0.081.
    for (const float light : {0.1f, 0.19f, 0.271f}) {
        storage->ProcessTexture();
        EXPECT_NEAR(storage->GetLuminenceArray()[3], light, 1e-5f);
    }
    // The picture changes from 2 by 2 to 3 by 1 in the same texture, so the arrays must be
    // resized.
    Picture row(3, 1, {255, 255, 0});
    row.at(0, 0) = {0, 255, 255};
    storage->input->set(row);
    storage->ProcessTexture();
    EXPECT_EQ(storage->GetHueArray(), (std::vector<float>{180, -1, -1}));
    storage->red[0] = 2;
    storage->RebuildColorFromComponents();
    // Column 3 of a row of 3 wraps round to 0, and red 2 is cut to 1, which turns cyan into white.
    EXPECT_EQ(storage->GetColor(3, 0), Color::white);
    EXPECT_EQ(storage->GetTexture().picture().at(2, 0), Pixel(255, 255, 0));
}

TEST(VectorImageField, CarriesAllParticlesTowardsTheDarkOrAlongTheEdge) {
    // With true the particles drift to +x, the half filled with zeros, and with false the other
    // way. A mix of 3 turns them along the border between the halves, which is z.
    const struct {
        float mix;
        bool pointToHighlight;
        Vector3 velocity;
    } rows[] = {{0, true, {1, 0, 0}}, {0, false, {-1, 0, 0}}, {3, true, {0, 0, 1}}};
    for (const auto& row : rows) {
        TestScene scene;
        SceneObject& object = *scene.build(R"(
object Field
    QZBounds
        bounds 0 0 0 2 1 2
    QZImageStorage
    VectorImageField
        qzbounds .
        imageStorage .
    ParticleSystem
        rate 0
    ParticleSystemFieldFollow
        field .
        pSystem .)");
        VectorImageField& field = *object.component<VectorImageField>();
        field.crossProductMixPercentage = row.mix, field.pointToHighlight = row.pointToHighlight;
        object.component<ParticleSystem>()->setParticles(std::vector<Particle>(5001));
        QZImageStorage& storage = *field.imageStorage;
        // The second picture has another size, so a field kept from the first would not fit.
        for (const int size : {8, 5}) {
            Picture picture(size, size, {0, 0, 0});
            for (int y = 0; y < size; ++y)
                for (int x = 0; x < size / 2; ++x) picture.at(x, y) = Pixel();
            storage.input = Texture::make(picture);
            storage.ProcessTexture();
            scene.frames(1, 0.001);
            // The last of 5001 particles, to show that none is left out at the end of a long list.
            expectNear(object.component<ParticleSystem>()->particles()[5000].velocity, row.velocity);
            // The frame must clear the flag.
            EXPECT_FALSE(storage.updated);
        }
        EXPECT_EQ(field.GetDirection({0, 1, 0}), Vector3::zero);
    }
}

}  // namespace Tessera
