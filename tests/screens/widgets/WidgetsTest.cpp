/*
 * Tries small interface components one at a time in scenes of a few objects, without launching the
 * game. A scene is built from text or piece by piece, then a click, a message or some time passes,
 * and the state of the objects is read.
 */
#include "TestScene.h"
#include "config/EnvironmentController.h"
#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/WidgetEvents.h"
#include "foundation/NotificationServer.h"
#include "ui/editions/ActivateOnMarketplaces.h"
#include "ui/panels/PanelScene.h"

namespace game {

TEST(ActivateOnMarketplaces, KeepsItsPanelOutOfOtherStores) {
    const struct {
        const char* store;
        bool destroySelf, exists, comes;
    } rows[] = {{"steam", true, true, true}, {"ios", false, true, false}, {"ios", true, false, false}};
    // Steam matches the filter, so its panel comes even with destroySelf set. On ios the panel
    // stays out, and with destroySelf it is gone altogether; the reference is then empty and must
    // be tested before panelIsIn is read.
    for (const auto& row : rows) {
        SCOPED_TRACE(row.store);
        PanelScene scene;
        EnvironmentController::addEnvironmentValueForKey(row.store, "marketplaceForLinking");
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

TEST(ButtonDebouncer, DropsEarlyAndDoubleClicks) {
    TestScene scene;
    // A click that gets through calls panelWillMoveIn on Count, whose delegate posts "Clicked",
    // and the observer below counts that.
    SceneObject& button = *scene.build(R"(
object Button
    Button
        clicks Count panelWillMoveIn
    ButtonDebouncer
    object Count
        PanelNotificationDelegate
            willMoveInNotification Clicked
)");
    int clicks = 0;
    NotificationServer::instance().addObserver(nullptr, "Clicked", [&] { ++clicks; });
    // Clicks fall at 0.2, 0.6, 0.8 and 1.2 s. The first comes too soon after the start and the
    // third too soon after the second; the totals are therefore 0, 1, 1 and 2.
    for (const auto& [wait, counted] : {std::pair{0.2, 0}, {0.4, 1}, {0.2, 1}, {0.4, 2}}) {
        scene.seconds(wait);
        WidgetEvents::submit(&button);
        EXPECT_EQ(clicks, counted);
    }
}

TEST(AlternatingListColours, HiddenRowsUseUpNoColour) {
    TestScene scene;
    SceneObject& list = *scene.build("object List\n    AlternatingListColours\n        colors #ff0000, #0000ff\n");
    std::vector<Image*> rows;
    for (int i = 0; i < 4; ++i) rows.push_back(scene.add<Image>({}, &list));
    // Row 0 takes red and the hidden row nothing, so row 2 gets blue and row 3 red again. If row 1
    // used up a colour, the last two would be swapped.
    rows[1]->object().setActive(false);
    list.send("panelWillMoveIn");
    scene.frames(3);
    EXPECT_EQ(rows[2]->color, Color::blue);
    EXPECT_EQ(rows[3]->color, Color::red);
}

TEST(EnableSceneObjectAtTime, SwitchesOnItsDay) {
    // One year is past and one far ahead, so exactly one of the two objects is active each time.
    // The year is appended to the scene's text and must therefore stay its last entry.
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
