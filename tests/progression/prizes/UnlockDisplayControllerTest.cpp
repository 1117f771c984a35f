/*
 * Runs the reveal of a won pilot on its own in the whole game, where it takes over from the
 * carousel as the one that answers an unlock notification. Posting that notification with a
 * pilot's key starts a reveal, and the tests then follow its timing.
 */
#include "progression/prizes/UnlockDisplayController.h"

#include "engine/draw/Camera.h"
#include "foundation/NotificationServer.h"
#include "progression/pilots/ProgressionController.h"
#include "screens/carousel/AtTheCarousel.h"

namespace game {
namespace {

/// The game, with the reveal in the carousel's place as the giver of prizes.
class Reveal : public AtTheCarousel {
protected:
    void beforeBoot() override {
        const Ref<SceneObject> screens = instantiate("RevealScreens");
        // The name is the first part of the paths by which the tests find its buttons.
        screens->name = "Reveal";
        screens->setParent(game->menuController->object(), false);
        reveal = Ref<SceneObject>(instantiate("Reveal"))->component<UnlockDisplayController>();
    }
    void SetUp() override {
        begin(Hand::finger);
        // The carousel answers the same notification and would give the prize too.
        NotificationServer::instance().removeObserver(&pilots().object(), "SecretCharacterShouldUnlockNotification");
    }

    Ref<UnlockDisplayController> reveal;
};

TEST_F(Reveal, ANewPilotIsUnlockedAndTheSameAgainPaysExperienceBeforeItsButtonsCome) {
    EconomyController::unlockCharacterForLimitedTime("goodguy_dog");
    post("SecretCharacterShouldUnlockNotification", "goodguy_dog");
    scene->seconds(0.6);
    EXPECT_TRUE(EconomyController::itemIsPermanentlyUnlocked("goodguy_dog")) << "who is lent can be won, too";
    choose("Reveal/UnlockDisplayButtons/nameButton");
    EXPECT_FALSE(reveal->unlockedCamera->isActive());
    goBack("Prizes/TopButtons/CharacterDetailBackButton/backbutton");
    EXPECT_TRUE(reveal->unlockedCamera->isActive());
    // Coming back from the details must not put a second model beside the first.
    EXPECT_EQ(reveal->mountPoint->children().size(), 1u);

    post("SecretCharacterShouldUnlockNotification", "goodguy_dog");
    scene->seconds(1.4);
    EXPECT_TRUE(shows("DuplicateCharacterBanner"));
    EXPECT_FALSE(shows("UnlockDisplayButtons"));
    // While the banner is shown the experience is not paid yet; 1.2 seconds later it is there, and
    // the buttons can be used.
    EXPECT_EQ(ProgressionController::getXP("goodguy_dog"), 0);
    scene->seconds(1.2);
    EXPECT_EQ(ProgressionController::getXP("goodguy_dog"), 60);
    choose("Reveal/UnlockDisplayButtons/PlayButton");
    EXPECT_EQ(game->player->currentCharacterID, "goodguy_dog");
}

}  // namespace
}  // namespace game
