/*
 * Checks which blueprint key a template ends up with and that it draws its place as lines.
 */
#include "world/terrain/TerrainTemplate.h"

#include <set>

#include "TestScene.h"
#include "engine/draw/effects/DebugLines.h"
#include "foundation/debug/Gizmos.h"

namespace game {

TEST(TerrainTemplate, ChoosesOneOfItsPiecesAndMarksTheirPlace) {
    TestScene scene;
    std::set<std::string> chosen;
    for (int i = 0; i < 40; ++i)
        chosen.insert(
            scene.build("object Place\n    TerrainTemplate\n        blueprintKey hill\n        randomKeys wood, lake")
                ->component<TerrainTemplate>()
                ->blueprintKey);
    // The random keys replace hill, which never turns up.
    EXPECT_EQ(chosen, (std::set<std::string>{"lake", "wood"}));
    const auto* alone = scene.add<TerrainTemplate>({{"blueprintKey", "hill"}});
    EXPECT_EQ(alone->blueprintKey, "hill");
    Gizmos::current().show(true);
    Gizmos::current().frameBegins();
    // The 40 built places and the lone one all still exist, and each draws six lines.
    EXPECT_EQ(DebugLines::current().lines().size(), 41u * 6);
}

}  // namespace game
