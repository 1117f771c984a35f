/*
 * Checks the components that show, hide or remove parts of the interface by version, store,
 * platform, demo flag, cabinet mode or date. The facts are set first, then the panel is told that
 * it moves in, or is moved in, and the state of its objects is compared with a table. The date
 * switch and the picture swapper need no such message. Several tables contain a case in which the
 * component has to leave things as they are.
 */
#include "TestScene.h"
#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "engine/data/PlatformFacts.h"
#include "engine/interface/Image.h"
#include "engine/interface/WidgetEvents.h"
#include "gameflow/GameController.h"
#include "ui/editions/ActivateOnMarketplaces.h"
#include "ui/panels/PanelScene.h"

namespace game {

TEST(EditionSwitches, DecideAnewEachTimeTheirPanelArrives) {
    const char* release = "DisableTillRelease\n            objectToDisable .\n            featureToReleaseInKey asked";
    // Version parts are not compared as whole numbers: 2.25.1 comes before 2.3 although 25 is more
    // than 3, and 2.10.0 comes before 2.9 but not before 2.1. The row with "Steam" expects a match
    // with "steam", so case does not matter there, and activeWhenFalse turns the match into
    // hiding.
    const struct {
        std::string component;
        const char *version, *hides, *shows;
    } rows[] = {
        {release, "2.25.1", "2.3", "2.2"},
        {release, "2.10.0", "2.9", "2.1"},
        {"DisableObjectsTillRelease\n            objectToDisable .\n            featureToReleaseInKey asked", "2.25.1",
         "2.3", "2.2"},
        {"SetActiveOnEnvironmentVar\n            key asked\n            value Steam\n            activeWhenFalse yes",
         "1.0.0", "steam", "ios"},
        {"SetActiveOnEnvironmentVar\n            key asked\n            valueIsBool yes", "1.0.0", "no", "yes"},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.component);
        TestScene scene;
        EnvironmentController::addEnvironmentValueForKey(row.version, "bundleVersion");
        SceneObject& panel = *scene.build("object Panel\n    object Thing\n        " + row.component + "\n");
        // The same panel goes through both values, the hiding one first. The second message
        // therefore has to reach an object that is switched off, or it could never come back.
        for (const bool shown : {false, true}) {
            EnvironmentController::addEnvironmentValueForKey(shown ? row.shows : row.hides, "asked");
            panel.broadcast("panelWillMoveIn");
            EXPECT_EQ(panel.find("Thing")->isActive(), shown);
        }
    }
}

// Three components have to agree: the thing is active exactly when the demo flag is not set. The
// last one has no built-in notion of a demo and is given the key to look up.
TEST(EditionSwitches, HideWhatADemoOrASettingRulesOut) {
    for (const char* component : {"DisableUIOnDemo", "DisableUISceneObjectOnDemo\n            target .",
                                  "DisableUIOnStringForKey\n            key isappstoredemo"})
        for (const bool isDemo : {false, true}) {
            SCOPED_TRACE(component);
            TestScene scene;
            scene.add<GameController>();
            EnvironmentController::addEnvironmentValueForKey(isDemo ? "yes" : "no", "isappstoredemo");
            SceneObject& panel =
                *scene.build("object Panel\n    object Thing\n        " + std::string(component) + "\n");
            panel.broadcast("panelWillMoveIn");
            EXPECT_NE(panel.find("Thing")->isActive(), isDemo);
        }
}

TEST(EditionSwitches, KnowTheDeviceAndItsStore) {
    // On Android both objects are shown and on iOS both are hidden. Linux is the case in between:
    // the switch leaves each object as the content has it, and the sign keeps its star.
    const struct {
        Platform platform;
        const char *store, *picture;
        bool visible, hidden;  // what the content shows, and what it hides
    } rows[] = {
        {Platform::android, "google", "icons/pause", true, true},
        {Platform::ios, "ios", "icons/play", false, false},
        {Platform::linux, "steam", "icons/star", true, false},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.store);
        TestScene scene;
        Assets::current().readFolder("content");
        platformFacts().platform = row.platform;
        EnvironmentController::addEnvironmentValueForKey(row.store, "marketplaceForLinking");
        scene.build(R"(
object Visible
    ActivateOnPlatforms
        androidPlayer yes
object Hidden
    active no
    ActivateOnPlatforms
        androidPlayer yes
object Sign
    Image
        picture icons/star
    PlatformImageSwapper
        theImage .
        iOSSprite icons/play
        googlePlaySprite icons/pause
)");
        // Sent to each object itself, as one of them starts inactive. The sign needs no message to
        // choose its picture.
        for (const char* name : {"Visible", "Hidden"}) scene.world.find(name)->send("panelWillMoveIn");
        EXPECT_EQ(scene.world.find("Visible")->isActive(), row.visible);
        EXPECT_EQ(scene.world.find("Hidden")->isActive(), row.hidden);
        EXPECT_EQ(scene.world.find("Sign")->component<Image>()->picture->name, row.picture);
    }
}

// The default index 3 points past the only button. This has to be reported as an error, yet a
// button must still end up selected.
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
    // The selection is taken away on purpose: within two frames the component has to give it back
    // to the one button there is.
    WidgetEvents::select(nullptr);
    scene.frames(2);
    EXPECT_EQ(WidgetEvents::selected(), panel.find("Only"));
}

TEST(ActivateOnMarketplaces, KeepsItsPanelOutOfOtherStores) {
    // The filter admits Steam only. There the panel comes even with destroySelf set; elsewhere it
    // stays out, and destroySelf decides whether it is kept or removed altogether.
    const struct {
        const char* store;
        bool destroySelf, exists, comes;
    } rows[] = {{"steam", true, true, true}, {"ios", false, true, false}, {"ios", true, false, false}};
    for (const auto& row : rows) {
        SCOPED_TRACE(row.store);
        PanelScene scene;
        EnvironmentController::addEnvironmentValueForKey(row.store, "marketplaceForLinking");
        // A Ref, because it turns empty when the panel is destroyed. The last check relies on this
        // and asks the Ref before it looks at panelIsIn.
        const Ref<PanelMover> panel = scene.panel("Offer");
        scene.panels->bootstrap();
        ActivateOnMarketplaces& filter = panel->object().add<ActivateOnMarketplaces>();
        filter.steamPlayer = true;
        filter.destroySelf = row.destroySelf;
        scene.panels->moveInPanelWithName("Offer");
        scene.seconds(1);
        EXPECT_EQ(bool(panel), row.exists);
        EXPECT_EQ(panel && panel->panelIsIn, row.comes);
    }
}

// With just a year given, 2015 has passed and 2999 is still to come. No frame runs before the
// checks, so the choice has to be made while the scene is built.
TEST(EnableSceneObjectAtTime, SwitchesOnItsDay) {
    for (const auto& [year, hasCome] : {std::pair{"2015", true}, {"2999", false}}) {
        TestScene scene;
        SceneObject& feast = *scene.build(std::string(R"(
object Feast
    object Before
    object After
    EnableSceneObjectAtTime
        enableBeforeDate Before
        enableAfterDate After
        year )") + year);
        EXPECT_EQ(feast.find("After")->isActive(), hasCome);
        EXPECT_NE(feast.find("Before")->isActive(), hasCome);
    }
}

}  // namespace game
