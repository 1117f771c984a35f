/*
 * Plays whole runs up to a crash and shares the photo of it, with a recorder in place of the
 * device's share sheet. Most of the tests begin with flyABestScore, which ends a run in a new top
 * score and waits for the high score screen. From there they follow the photo out, the return to
 * the game over menu, a demo without share buttons, and the messages shown when the photo cannot
 * be stored.
 */
#include "progression/rewards/MysteryBoxController.h"
#include "services/sharing/ShareController.h"

#include "config/EnvironmentController.h"
#include "engine/data/Files.h"
#include "engine/draw/Camera.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "progression/prizes/PrizeController.h"
#include "ui/WholeGame.h"

namespace game {

class ShareControllerTest : public WholeGame {
protected:
    // Leaves the game shortly after a crash with 500 points as the new best. It launches afresh,
    // so a test may call it more than once.
    void flyABestScore() {
        launch();
        EnvironmentController::addEnvironmentValueForKey("https://example.org", "DefaultShareURL");
        EnvironmentController::addEnvironmentValueForKey("0", "xpGetHighScore");  // no new level comes between
        EconomyController::setPlayerIntForKey("mysteryBoxTotalCount_1_3", 13);    // the next safe is far away
        findComponent<MysteryBoxController>()->boxMoveTimeCurve = Curve::constant(0);
        takeOff();
        game->isPlayerFirstRunOfSession = false;
        game->continuesAvailable = 0;
        // The score is made the top score before the crash, so that the run ends on the high score
        // version of the photo screen.
        EconomyController::setCurrentScore(500);
        EconomyController::syncTopScore();
        game->player->killedByEnemyID = "enemy_bot_whale";
        crashNow();
        scene->seconds(1.5);
    }
};

TEST_F(ShareControllerTest, ABestScoreHasConfetti) {
    flyABestScore();
    const PartyParticles& confetti = game->prizes->confettiCloudExplosion;
    EXPECT_TRUE(confetti.explosionCam->isActive());
    EXPECT_FALSE(confetti.explosionSystem->particles().empty());
    // Four seconds are enough for the effect to end and switch its camera off again.
    scene->seconds(4);
    EXPECT_FALSE(confetti.explosionCam->isActive());
}

TEST_F(ShareControllerTest, ThePhotoGoesOutOnceWithTheScoreAndTheGameGoesOn) {
    flyABestScore();
    tap("SkipDeathPhotoHighScore/Row/share", 0.1);
    // The second tap comes while the first share is under way and must not start another: one call
    // is expected, holding file, text and link parted by bars.
    tap("SkipDeathPhotoHighScore/Row/share", 0.1);
    EXPECT_EQ(sharing->calls, std::vector<std::string>{"zoomly-welkin-screenshot.jpg|My new best score in Skies: 500! "
                                                       "Can you beat it?|https://example.org"});
    EXPECT_FALSE(Picture::load(folder->path / "screenshot/zoomly-welkin-screenshot.jpg").empty());
    // Plays the device's part and reports success, upon which the banner goes away by itself.
    sharing->done(true);
    scene->seconds(2.5);
    EXPECT_FALSE(shows("Fullscreen DeathPolaroidBanner"));
    tap("GameOverMenu/Row/Restart");

    takeOff();
    // Seven points do not beat 500, so the plain photo screen comes up and the text names both
    // scores.
    EconomyController::setCurrentScore(7);
    crash();
    tap("GameOverMenu/Row/share");
    tap("SkipDeathPhoto/Row/share", 0.1);
    EXPECT_NE(sharing->calls.back().find("I scored 7 in Skies. My best is 500."), std::string::npos);
    // Coming back to the game has to end the sharing too, or the banner would stay up for want of
    // an answer.
    game->shareControllerInstance->applicationPaused(false);  // back without a word from the device
    scene->seconds(2);
    EXPECT_FALSE(shows("DeathPolaroidBanner"));
    EXPECT_TRUE(shows("GameOverMenu"));
}

TEST_F(ShareControllerTest, ADemoLetsNothingOut) {
    launch({{"isappstoredemo", "yes"}, {"supportHost", "https://example.org"}});
    const auto isThere = [this](const char* path) { return game->menuController->object().find(path)->isActive(); };
    // Opened twice, so that the Support entry is also seen to stay hidden when the panel is shown
    // again.
    for (int visit = 0; visit < 2; ++visit) {
        tap("FitoutTopButtons/options");
        EXPECT_FALSE(isThere("OptionsPanel/Room/Card/Rows/View/List/Support"));
        tap("TopButtons/OptionsBackButtonToFitout/backbutton");
    }
    tap("FitoutMiddleButtons/PilotButton");
    // The story line beside it is there, so the missing button is hidden and not just part of a
    // card that has not opened.
    EXPECT_TRUE(isThere("Carousels/CharacterSelectName/Lines/Story"));
    EXPECT_FALSE(isThere("Carousels/CharacterSelectName/Lines/Photo/CharacterShareButton"));
    tap("Carousels/TopButtons/CharacterSelectBackButton/CharacterBackButton");
    takeOff();
    crash();
    tap("GameOverMenu/Row/share");
    EXPECT_TRUE(isThere("SkipDeathPhoto/Row/skip"));
    EXPECT_FALSE(isThere("SkipDeathPhoto/Row/share"));
}

TEST_F(ShareControllerTest, ThePlayerHearsWhyNothingWasShared) {
    // Each row breaks one condition for storing the photo: the first demands more free space than
    // there is, the second puts a plain file where the screenshot folder belongs.
    const struct {
        std::string panel;
        std::function<void()> spoil;
    } rows[] = {
        {"ShareSpaceErrorPanel",
         [] { EnvironmentController::addEnvironmentValueForKey("99999999", "freeSpaceRequired"); }},
        {"ShareErrorPanel", [this] { files::write(folder->path / "screenshot", "in the way"); }},
    };
    for (const auto& [panel, spoil] : rows) {
        SCOPED_TRACE(panel);
        flyABestScore();
        // Only now, with the flight over, so that the fault meets the sharing and not the run
        // before it.
        spoil();
        tap("SkipDeathPhotoHighScore/Row/share", 3);
        EXPECT_TRUE(sharing->calls.empty());
        tap(panel + "/Card/Yes");
        // After the message is closed the game must still lead back to the hangar.
        tap("GameOverMenu/Row/Restart");
        EXPECT_TRUE(shows("FitoutMiddleButtons"));
    }
}

}  // namespace game
