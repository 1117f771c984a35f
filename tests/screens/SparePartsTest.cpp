// Parts that a screen can be built from. The game's own screens have others in their places.
#include "engine/interface/Image.h"
#include "foundation/AnimationHelper.h"
#include "gameflow/daily/MissionFlight.h"
#include "progression/pilots/SlotItemController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "screens/carousel/CharacterSelectionInput.h"
#include "screens/daily/DailyMissionsBanner.h"
#include "screens/gameover/CoinsToGoBanner.h"
#include "screens/hangar/LogoPanelAnimator.h"
#include "screens/hangar/StackedButtons.h"
#include "screens/hangar/UpgradeMover.h"
#include "screens/hud/GamePausePanel.h"
#include "screens/options/DifficultyListing.h"
#include "screens/scores/BonusCoinsText.h"
#include "screens/scores/SpriteDigit.h"
#include "store/EconomyScene.h"
#include "store/KnownItems.h"
#include "ui/layout/ObjectSpacer.h"

namespace game {

// The helper joins the scene in the constructor, so it is there before a test body builds its
// part.
class SpareParts : public EconomyScene {
protected:
    SpareParts() { scene->add<AnimationHelper>(); }
};

// The expected heights come from the panel: it is 1000 high, so an offset of 0 puts the logo at 0
// and 0.3 puts it at 300. The 900 written in the layout is replaced as soon as the panel moves in.
TEST_F(SpareParts, TheFlatTitleGlidesToItsPlaceUnlessTheHangarIsThereAtOnce) {
    SceneObject& panel = *scene->build(R"(
object Panel
    WidgetRect
        extraSize 100 1000
    LogoPanelAnimator
        startFitoutOffset 0
        normalizedFitoutOffset 0.3
        rootCanvas .
        logo Logo
    object Logo
        position 5 900 0
)");
    const auto height = [&] { return panel.find("Logo")->localPosition().y; };
    scene->frames();
    // The second round shows that moving in again puts the logo back at its start, even though the
    // first round left it at 300.
    for (int time = 0; time < 2; ++time) {
        panel.send("panelWillMoveIn");
        EXPECT_EQ(height(), 0);
        post("GameShouldRestartNotification");
        scene->seconds(0.25);
        // Roughly halfway after a quarter of a second; the wide tolerance leaves room for frame
        // timing.
        EXPECT_NEAR(height(), 150, 15);
        scene->seconds(0.3);
        EXPECT_NEAR(height(), 300, 0.01f);
    }
    post("LogoShouldNotAnimateNotification");
    panel.send("panelWillMoveIn");
    // No time has passed since the message, so the logo must have been placed at its end directly.
    EXPECT_NEAR(height(), 300, 0.01f);
}

// A home of 0.5 0.5 10 is the middle of the screen, ten units ahead of the camera. As the camera
// sits at the origin, Place is expected at (0, 0, 10).
TEST_F(SpareParts, TheModelSlidesInAndOut) {
    Screen::open(Screen::Kind::none, 1280, 720);
    SceneObject& stage = *scene->build(R"(
object Stage
    object Eye
        Camera
    object Place
        UpgradeMover
            geometry Model
            movement 4 9 0
            homeScreenPosition 0.5 0.5 10
            myCamera ../Eye
        object Model
            position 0 1 0
)");
    const Ref<SceneObject> model = stage.find("Place/Model");
    scene->frames(3);
    EXPECT_LT(distance(stage.find("Place")->position(), {0, 0, 10}), 0.01f);
    for (int time = 0; time < 2; ++time) {
        post("UpgradeSlotShouldHide");
        scene->seconds(0.6);
        // The model is switched off once it has slid out, but on the way back it must be active at
        // once, before any frame, so that the slide can be seen.
        EXPECT_FALSE(model->isActive());
        // Only the sideways part of the movement is applied: x goes from 0 to 4, while the model
        // keeps its own height of 1 despite the 9 in "movement 4 9 0".
        EXPECT_LT(distance(model->localPosition(), {4, 1, 0}), 0.01f);
        post("UpgradeSlotShouldShow");
        EXPECT_TRUE(model->isActive());
        scene->seconds(0.6);
        EXPECT_LT(distance(model->localPosition(), {0, 1, 0}), 0.01f);
    }
}

TEST_F(SpareParts, TheSlotIsEmptyUntilThereIsABoost) {
    auto* boosts = scene->add<SlotItemController>();
    auto* buttons = scene->add<StackedButtons>();
    buttons->slotItemController = boosts;
    buttons->slot = scene->object("Empty");
    buttons->current = scene->object("Boost");
    for (const auto& [boost, isEmpty] : {std::pair{"item_laser", false}, {kNoBoost, true}}) {
        EconomyController::setPlayerStringForKey(boosts->stateKey, boost);
        // Switching the object off and on makes the buttons look at the stored boost again;
        // changing the string alone is not relied on.
        for (const bool shown : {false, true}) buttons->object().setActive(shown);
        EXPECT_EQ(buttons->slot->isActive(), isEmpty);
        EXPECT_EQ(buttons->current->isActive(), !isEmpty);
    }
}

TEST_F(SpareParts, ADigitIsAPicture) {
    auto* digit = scene->add<SpriteDigit>();
    const Image& image = digit->object().add<Image>();
    // Ten separate textures, so that comparing pictures tells which digit is shown.
    for (int i = 0; i < 10; ++i) digit->digits.push_back(Assets::current().make<Texture>());
    digit->object().send("setDigitFromString", "7");
    EXPECT_EQ(image.picture, digit->digits[7]);
    // Ten is outside 0 to 9 and leaves the 7 in place, whereas text that is no number, as below,
    // shows 0.
    digit->setDigit(10);
    EXPECT_EQ(image.picture, digit->digits[7]);
    digit->object().send("setDigitFromString", "seven");
    EXPECT_EQ(image.picture, digit->digits[0]);
    digit->object().send("activateDigit", false);
    EXPECT_FALSE(image.isActive());
}

// An orthographicSize of 10 is half the view's height, so 1000 pixels span 20 units. Four objects
// spaced by 2 give the row resting places at 0, -2, -4 and -6.
TEST_F(SpareParts, ARowFollowsTheFingerAndSnaps) {
    Screen::open(Screen::Kind::none, 1000, 1000);
    SceneObject& stage = *scene->build(R"(
object Stage
    object Eye
        position 0 0 -10
        Camera
            orthographic yes
            orthographicSize 10
    object Row
        ObjectSpacer
            horizontalSpace 2
            verticalSpace 0
        CharacterSelectionInput
            theCamera ../Eye
            movementObject .
            dragThreshold 0.1
            dragFactor 1
        object 1
        object 2
        object 3
        object 4
)");
    SceneObject& row = *stage.find("Row");
    // The objects must be spaced before the first drag, as the places to snap to follow from where
    // they stand.
    row.component<ObjectSpacer>()->spaceObjects();
    const struct {
        const char* name;
        float way, end;  // in pixels, of which 50 are a unit; where the row is then
    } rows[] = {{"to the second", -130, -2},
                {"too little", -3, -2},
                {"beyond the last", -400, -6},
                {"before the first", 600, 0}};
    // Each drag starts where the last one ended. -130 pixels are -2.6 units, which settle at -2;
    // -3 pixels change nothing; -400 would lead from -2 to -10 but stops at the last object, -6;
    // 600 would lead from -6 to 6 but stops at 0.
    for (const auto& [name, way, end] : rows) {
        SCOPED_TRACE(name);
        Input::feed(Touched{1, TouchPhase::began, {500, 500}});
        // Frames run between the touch phases so that the row meets them one after another, as
        // with a real finger.
        scene->frames(2);
        Input::feed(Touched{1, TouchPhase::moved, {500 + way, 500}});
        scene->frames(2);
        Input::feed(Touched{1, TouchPhase::ended, {500 + way, 500}});
        scene->seconds(0.5);
        EXPECT_NEAR(row.localPosition().x, end, 0.01f);
    }
    // With input disabled, a drag of 400 pixels, or 8 units, must leave the row at 0, where the
    // table ended. It is measured while the finger is still down.
    post("DisableAllInputNotification");
    Input::feed(Touched{1, TouchPhase::began, {500, 500}});
    scene->frames(2);
    Input::feed(Touched{1, TouchPhase::moved, {100, 500}});
    scene->frames(2);
    EXPECT_NEAR(row.localPosition().x, 0, 0.01f);
}

// For parts that need a begun game around them, with its wallet, roster and missions.
class SpareBanners : public MissionFlight {
protected:
    // Puts a part and a Label on one object and joins them through the given member pointer, so
    // one helper serves parts whose label fields have different names.
    template <class Part>
    Part& label(Ref<Label> Part::*field) {
        Part& part = *scene->add<Part>();
        // "template" is required because the type of part depends on Part; without it the compiler
        // would read the < as a comparison.
        part.*field = part.object().template add<Label>();
        return part;
    }
};

TEST_F(SpareBanners, TheySayWhatThePlayerHasAndCanDo) {
    begin(Hand::finger, {{"date", "2040-03-10"}});
    const auto& missing = label(&CoinsToGoBanner::label);
    for (const auto& [coins, text] : {std::pair{40, "60 coins to go"}, {130, "0 coins to go"}}) {
        // Adds the difference, so the wallet holds exactly the wanted sum whatever it held before.
        // With 40 coins 60 are to go, which makes the goal 100; with 130 the text stops at 0
        // instead of showing -30.
        EconomyController::incrementWallet(coins - EconomyController::playerWallet());
        missing.object().send("panelWillMoveIn");
        EXPECT_EQ(missing.label->text, text);
    }

    // Set before the panel moves in, because that message fills in the text. The number is put
    // into the wording that bonusKey names.
    EnvironmentController::addEnvironmentValueForKey("25", "bonus coins count");
    auto& bonus = label(&BonusCoinsText::bonusLabel);
    bonus.bonusKey = "COINS_TO_GO";
    bonus.object().send("panelWillMoveIn");
    EXPECT_EQ(bonus.bonusLabel->text, "25 coins to go");

    auto* pause = scene->add<GamePausePanel>({{"backButton", Ref(scene->object("Back"))}});
    const auto& roster = SpecialCharacterController::instance()->orderedCharacters;
    // Unlocks one more pilot after each look at the panel. The button is compared with the
    // roster's own count, not with "owned", so pilots unlocked beforehand do no harm; it must show
    // from three upwards.
    for (std::size_t owned = 0; owned < 4; ++owned) {
        for (const bool shown : {false, true}) pause->object().setActive(shown);
        const int count = SpecialCharacterController::instance()->totalNormalCharactersUnlocked();
        EXPECT_EQ(pause->backButton->isActive(), count > 2) << count;
        EconomyController::unlockItem(roster[owned]->characterID);
    }
}

TEST_F(SpareBanners, ADifficultyIsARowOfAList) {
    begin(Hand::finger);
    scene->build(R"(
object Row
    WidgetRect
    DifficultyListing
        labelText Name
        numberText Number
        numberImage Number/Plate
        bannerImage Plate
        icon Icon
        difficultyDisplayInfo
            -
                difficulty Medium
                icon icons/level_medium
    object Name
        Label
    object Number
        Label
        object Plate
            Image
    object Plate
        Image
    object Icon
        Image
)");
    DifficultyListing& row = *findComponent<DifficultyListing>();
    // The position counts from zero and the label from one, so 1 is shown as "2". The icon is
    // found by matching the name "Medium" in difficultyDisplayInfo.
    row.setup(1, "Medium");
    EXPECT_EQ(row.labelText->text, "Medium");
    EXPECT_EQ(row.numberText->text, "2");
    EXPECT_EQ(row.icon->picture->name, "icons/level_medium");
    EXPECT_NE(row.description.find("extra golden ticket"), std::string::npos);
    row.setBannerColours(Color::blue, Color::green);
    // The second round checks that focusing does not overwrite the remembered banner colours:
    // after red, the row must return to blue and green again. Focus also enlarges the text limit
    // from 30 to 40 and shows the icon.
    for (int time = 0; time < 2; ++time) {
        row.setFocusColours(Color::red, Color::white);
        EXPECT_EQ(row.bannerImage->color, Color::red);
        EXPECT_EQ(row.labelText->greatestSize, 40);
        EXPECT_TRUE(row.icon->isActive());
        row.revertFocus();
        EXPECT_EQ(row.bannerImage->color, Color::blue);
        EXPECT_EQ(row.numberImage->color, Color::green);
        EXPECT_EQ(row.labelText->greatestSize, 30);
        EXPECT_FALSE(row.icon->isActive());
    }
}

TEST_F(SpareBanners, AMissionIsBoughtAndPlayedFromItsBanner) {
    begin(Hand::finger, {{"date", "2040-03-10"}});
    scene->build(R"(
object Row
    WidgetRect
    DailyMissionsBanner
        dayNumberText Day
        missionText Goal
        ticketImage Ticket
        dateBannerImage Ticket
        bannerImage Ticket
    object Day
        Label
    object Goal
        Label
    object Ticket
        Image
)");
    DailyMissionsBanner& row = *findComponent<DailyMissionsBanner>();
    // The 9 given here is the day that the row shows.
    row.mission = write("Parcels8\tShieldStartWith", 0, 9);
    row.setup();
    EXPECT_EQ(row.dayNumberText->text, "9");
    EXPECT_EQ(row.missionText->text, row.mission->objective->localizedName());
    EXPECT_FALSE(row.ticketImage->isActive());
    // The wallet cannot pay yet, so the same message that succeeds below must leave the mission
    // locked.
    row.object().send("unlockMission");
    EXPECT_FALSE(row.mission->isUnlocked()) << "without a coin";
    EconomyController::incrementWallet(1000);
    row.object().send("unlockMission");
    EXPECT_TRUE(row.mission->isUnlocked());
    // Buying also starts the flight, which needs a moment before the mission is current and the
    // player active.
    scene->seconds(1);
    EXPECT_EQ(missions().currentDailyMission, row.mission);
    EXPECT_TRUE(game->playerIsActive);
    row.mission->Complete();
    // The row is set up again so that it draws the completed state, in which the ticket appears.
    row.setup();
    EXPECT_TRUE(row.ticketImage->isActive());
}

}  // namespace game
