#include "TestScene.h"
#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "engine/interface/WidgetEvents.h"

namespace game {

TEST(EditionSwitches, DecideAnewEachTimeTheirPanelArrives) {
    const char* release = "DisableTillRelease\n            objectToDisable .\n            featureToReleaseInKey asked";
    const struct {
        std::string component;
        const char *version, *hides, *shows;
    } rows[] = {
        {release, "2.25.1", "2.3", "2.2"},
        {release, "2.10.0", "2.9", "2.1"},
        {"SetActiveOnEnvironmentVar\n            key asked\n            value Steam\n            activeWhenFalse yes",
         "1.0.0", "steam", "ios"},
        {"SetActiveOnEnvironmentVar\n            key asked\n            valueIsBool yes", "1.0.0", "no", "yes"},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.component);
        TestScene scene;
        EnvironmentController::addEnvironmentValueForKey(row.version, "bundleVersion");
        SceneObject& panel = *scene.build("object Panel\n    object Thing\n        " + row.component + "\n");
        for (const bool shown : {false, true}) {
            EnvironmentController::addEnvironmentValueForKey(shown ? row.shows : row.hides, "asked");
            panel.broadcast("panelWillMoveIn");
            EXPECT_EQ(panel.find("Thing")->isActive(), shown);
        }
    }
}

TEST(EditionSwitches, ACabinetsRowOfButtonsOutlivesAWrongDefault) {
    TestScene scene;
    scene.add<ConfigurationController>({{"kioMode", true}});
    SceneObject& panel = *scene.build(R"(
object Panel
    SetButtonNavigationInKioMode
        buttons Only
        defaultSelectedIndex 3
    object Only
        Button
)");
    panel.broadcast("panelWillMoveIn");
    scene.expectError("no button number 3");
    WidgetEvents::select(nullptr);
    scene.frames(2);
    EXPECT_EQ(WidgetEvents::selected(), panel.find("Only"));
}

}  // namespace game
