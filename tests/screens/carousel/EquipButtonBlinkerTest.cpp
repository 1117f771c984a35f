/*
 * Watches the play button on the boost shelf, frame by frame, after a boost has been popped. The
 * icon has to blink while the text beside it stays in place, and opening the shelf the usual way
 * must show the icon steadily.
 */
#include "screens/carousel/EquipButtonBlinker.h"

#include <set>

#include "engine/interface/CanvasGroup.h"
#include "foundation/NotificationServer.h"
#include "progression/pilots/SlotItemController.h"
#include "screens/carousel/AtTheCarousel.h"

namespace game {
namespace {

class EquipButtonBlinkerTest : public AtTheCarousel {};

TEST_F(EquipButtonBlinkerTest, TheSignOfANewBoostBlinksWhileTheTextKeepsStill) {
    begin(Hand::finger);
    const std::string boost = findComponent<SlotItemController>()->allItems.at(1)->itemIdKey;
    EconomyController::unlockItemForLimitedTime(boost);
    const Ref<SceneObject> button = find("Carousels/ItemSelectPanelButtons/PlayButton");
    const CanvasGroup& sign = *button->find("Icon")->component<CanvasGroup>();
    // The second round shows that a steady icon starts to blink again with the next new boost.
    for (int time = 0; time < 2; ++time) {
        SCOPED_TRACE(time);
        post("PopBoost", boost);
        scene->seconds(2);
        // Sets drop repeats: one place means that the text never moved in 60 frames, and exactly 0
        // and 1 mean that the icon was seen both off and on, with no fading between.
        std::set<float> places, alphas;
        for (int frame = 0; frame < 60; ++frame) {
            scene->frames();
            places.insert(button->find("Text")->position().x);
            alphas.insert(sign.alpha);
        }
        EXPECT_EQ(places.size(), 1u);
        EXPECT_EQ(alphas, (std::set<float>{0, 1}));
        goBack("Carousels/TopButtons/ItemSelectBackButton/backbutton");
        scene->seconds(1);
        choose("FitoutMiddleButtons/BoostButton");
        EXPECT_EQ(sign.alpha, 1) << "now it is nothing new";
        goBack("Carousels/TopButtons/ItemSelectBackButton/backbutton");
        scene->seconds(1);
    }
}

}  // namespace
}  // namespace game
