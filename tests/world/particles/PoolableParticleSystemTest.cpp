/*
 * Takes blasts from a pool at each explosion quality, starts them, and counts the particle systems
 * that are left. The quality is read from the LODController in the scene, so it is set before a
 * blast is taken.
 */
#include "world/particles/PoolableParticleSystem.h"

#include "TestScene.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "foundation/pools/ActorObjectPool.h"
#include "world/LODController.h"
#include "world/sound/SoundController.h"

namespace game {
namespace {

TEST(PoolableParticleSystem, ShowsAsMuchAsTheDeviceCan) {
    TestScene scene;
    scene.add<SoundController>();
    auto* device = scene.add<LODController>();
    scene.content(R"(
blueprint Blast
    ParticleSystem
        playsOnAwake no
    PoolableParticleSystem
        theSystem .
    object Smoke
        ParticleSystem
    object Sparks
        ParticleSystem
    object Ring
        ParticleSystem
)");
    ActorObjectPool pool;
    // All four are the system on Blast itself and those of its three children. Low and Medium may
    // lose one. Off and High need all four right after such a row, so a blast that comes back from
    // the pool must not stay short of a system.
    const struct {
        DeviceQualityLevel quality;
        int fewest, most;  // systems that are left
        bool plays;
    } rows[] = {
        {DeviceQualityLevel::Low, 3, 4, true},
        {DeviceQualityLevel::Off, 4, 4, false},
        {DeviceQualityLevel::Medium, 3, 4, true},
        {DeviceQualityLevel::High, 4, 4, true},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(nameOf(row.quality));
        device->explosionQuality = row.quality;
        // Many rounds, since the number left may differ from one blast to the next within the
        // bounds.
        for (int i = 0; i < 20; ++i) {
            const Ref<SceneObject> blast = pool.nextObjectThatMatches(Assets::current().blueprint("Blast"));
            blast->send("startSystem");
            const int left = int(blast->componentsBelow<ParticleSystem>().size());
            EXPECT_GE(left, row.fewest);
            EXPECT_LE(left, row.most);
            EXPECT_EQ(blast->component<ParticleSystem>()->isPlaying(), row.plays);
            pool.returnObject(blast);
        }
    }
}

}  // namespace
}  // namespace game
