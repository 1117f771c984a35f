/*
 * Plays through the pilot carousel of the running game: choosing, winning, renting, trying out and
 * photographing pilots. A test begins with one hand, opens the row at a known place, feeds input
 * and lets the scene run until the row is still before it reads the selection. The checks then
 * compare that selection with what the rest of the game shows or stores, such as the flown pilot,
 * the world markers, the wallet and the unlocked items. Tests with a hand as parameter run once
 * for each kind of input.
 */
#include "screens/carousel/CharacterSelectionController.h"

#include <random>

#include "engine/data/DeviceClock.h"
#include "engine/data/Files.h"
#include "engine/draw/models/Material.h"
#include "foundation/NotificationServer.h"
#include "gameflow/daily/DailyMissionController.h"
#include "progression/pilots/PilotOutfit.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "screens/carousel/AtTheCarousel.h"
#include "screens/carousel/CharacterWorldList.h"
#include "screens/carousel/CharacterWorldSelector.h"
#include "screens/carousel/TerrainNubbin.h"
#include "screens/carousel/TerrainNubbinController.h"
#include "store/CloudTime.h"
#include "world/flipbooks/ModelSwapAnimation.h"

namespace game {
namespace {

class PilotCarousel : public AtTheCarousel {
protected:
    // The name of the first material tells how a pilot is shown, such as "not_yet", "silhouette"
    // or "gold". It is empty without a material, but the slot needs a swapper, which a pilot
    // without a head lacks.
    static std::string lookOf(const std::string& id) {
        const Ref<Material> material = pilots().slotForID(id)->swapper->getFirstMaterial();
        return material ? material->name : "";
    }
    // Needs at least one pilot that can still be rented, since front() of an empty list is
    // undefined. The answer changes as pilots are unlocked, so ask again after each win.
    static std::string someoneToWin() { return pilots().rentableItems().front()->itemIdKey; }
};

class PilotCarouselByHand : public PilotCarousel, public testing::WithParamInterface<Hand> {};
INSTANTIATE_TEST_SUITE_P(, PilotCarouselByHand,
                         testing::Values(Hand::finger, Hand::mouse, Hand::keys, Hand::controller),
                         [](const auto& row) { return nameOf(row.param); });

TEST_P(PilotCarouselByHand, APilotIsChosenInGoldAndIsThereAfterARestart) {
    begin(GetParam());
    // A gold variant has the ID of its base pilot with "_gold" behind it, and shares that pilot's
    // group.
    const std::string gold = pilotAt(1) + "_gold";
    EconomyController::unlockItem(gold);
    openPilotsAt(pilotAt(0));
    // From place 0 the steps lead to 1, 2 and back to 1, so both directions are tried before the
    // choice.
    for (const MoveDirection way : {MoveDirection::right, MoveDirection::right, MoveDirection::left}) turn(way);
    ASSERT_EQ(pilots().currentSelectedID(), pilotAt(1));

    // On the selected pilot this switches between the variants of one group; the row itself stays
    // where it is.
    hand >= Hand::keys ? hit(Key::Tab, Control::action3) : click(kMiddle);
    scene->seconds(0.3);
    ASSERT_EQ(pilots().currentSelectedID(), gold);
    hand >= Hand::keys ? hit(Key::Return, Control::action1) : choose(kPlay);
    scene->seconds(1.6);
    EXPECT_TRUE(shows("FitoutMiddleButtons"));
    EXPECT_FALSE(game->playerIsActive);
    EXPECT_EQ(game->player->currentCharacterID, gold);

    // Starts the game again on what it has saved, so the choice must have been stored and not just
    // held in memory.
    launch({}, true);
    EXPECT_EQ(game->player->currentCharacterID, gold);
    ASSERT_EQ(game->player->headMount->children().size(), 1u);
    // The head keeps the base pilot's name even for the gold variant; only its material tells the
    // two apart.
    EXPECT_EQ(game->player->headMount->children()[0]->name, pilotAt(1));
    EXPECT_EQ(game->player->swapper->getFirstMaterial()->name, "gold");
}

TEST_F(PilotCarousel, AKeyThatIsTooQuickForAFrameIsAStep) {
    begin(Hand::keys);
    openPilotsAt(pilotAt(0));
    turn(MoveDirection::right);
    for (const std::size_t place : {2, 3}) {
        // Down and up arrive with no frame between them. Code that asked once a frame whether the
        // key is held would miss the press.
        for (const bool down : {true, false}) Input::feed(KeyMoved{Key::RightArrow, down});
        scene->seconds(0.6);
        EXPECT_EQ(pilots().currentSelectedID(), pilotAt(place));
    }
}

TEST_P(PilotCarouselByHand, ALockedPilotCannotBeChosenAndBackLeadsToTheHangar) {
    begin(GetParam());
    const std::string locked = someoneToWin();
    openPilotsAt(locked);
    EXPECT_FALSE(sees(kPlay));
    EXPECT_TRUE(sees(kButtons + "Arrow"));
    EXPECT_EQ(lookOf(locked), "not_yet");
    EXPECT_EQ(lookOf(locked + "_gold"), "silhouette");
    // The keys can still be pressed although the play button is hidden. The press must neither
    // choose the pilot nor leave the screen, or the way back below would end somewhere else.
    if (hand >= Hand::keys) hit(Key::Return, Control::action1);
    goBack("Carousels/TopButtons/CharacterSelectBackButton/CharacterBackButton");
    EXPECT_EQ(inFocus(), "FitoutMiddleButtons");
    EXPECT_EQ(game->player->currentCharacterID, "goodguy_cat_zoomly");
}

TEST_F(PilotCarousel, TheRowAlwaysComesToRestWithTheSelectedPilotInTheMiddle) {
    begin(Hand::finger);
    const int last = int(pilots().allGroups.size()) - 1;
    const struct {
        const char* name;
        int from;
        float pace;
        int frames;
        double rest;
        // Neighbours stand 220 pixels apart. Holding after 21 * 20 = 420 pixels is nearly two
        // steps and rests at 2; 4 * 15 = 60 is under half a step and falls back to 1. The fling
        // covers only 200 pixels, so reaching place 3 or beyond takes its momentum. The last two
        // rows pull past an end and must stop at the first or last pilot.
        int least, most;
    } rows[] = {{"dragged and held", 0, -20, 21, 0.3, 2, 2},
                {"flung", 0, -40, 5, 0, 3, last},
                {"less than half a step", 1, 15, 4, 0.3, 1, 1},
                {"flung against the end", 1, 90, 5, 0, 0, 0},
                {"dragged beyond the end", last, -40, 12, 0.3, last, last}};
    openPilotsAt(pilotAt(0));
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        pilots().moveToItem(pilotAt(std::size_t(row.from)));
        swipe(kMiddle, row.pace, row.frames, row.rest);
        EXPECT_GE(placeOfSelection(), row.least);
        EXPECT_LE(placeOfSelection(), row.most);
        // The middle of the row is x 0, and a pilot has its full size only there. Both together
        // show that the row has stopped on a pilot and not between two.
        EXPECT_NEAR(pilots().currentSelection->object().position().x, 0, 0.02f);
        EXPECT_NEAR(pilots().currentSelection->geometry->worldScale().x, 1, 0.01f);
    }
}

TEST_F(PilotCarousel, TheWheelGoesFromPilotToPilot) {
    begin(Hand::mouse);
    openPilotsAt(pilotAt(0));
    const struct {
        const char* name;
        float steps;
        int times, place;
    } rows[] = {{"down", -1, 1, 1},
                {"quickly", -1, 3, 4},
                {"up", 1, 1, 3},
                {"a touchpad's half steps", -0.5f, 2, 4},
                {"beyond the first", 1, 9, 0}};
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        Input::feed(MouseMoved{kMiddle, {5, 5}});
        for (int time = 0; time < row.times; ++time) {
            Input::feed(WheelTurned{{0, row.steps}});
            // Keeps the turns apart, so that three quick ones count as three steps.
            scene->frames(2);
        }
        scene->seconds(0.8);
        EXPECT_EQ(placeOfSelection(), row.place);
        EXPECT_NEAR(pilots().currentSelection->object().position().x, 0, 0.02f);
    }
}

TEST_F(PilotCarousel, HastyHandsNeverLeaveItShowingOnePilotAndOfferingAnother) {
    begin(Hand::finger);
    openPilotsAt(pilotAt(0));
    // The fixed seed repeats the same deeds on each run, so the round named in a failure can be
    // played again.
    std::mt19937 dice(7);
    // Both ends are included: roll(-50, 50) takes the remainder by 101 and starts counting at -50.
    const auto roll = [&](int from, int to) { return from + int(dice() % unsigned(to - from + 1)); };
    const Key keys[] = {Key::LeftArrow, Key::RightArrow, Key::Tab, Key::LeftBracket, Key::RightBracket};
    for (int round = 0; round < 30 && !HasFailure(); ++round) {
        SCOPED_TRACE(round);
        for (int deed = 0; deed < 4; ++deed, scene->frames(roll(0, 10))) {
            // The heights reach from the pilots down past the markers at 555 and the names at 668,
            // so that all three rows get touched.
            Vector2 place{float(roll(340, 940)), float(roll(330, 690))};
            // Above 500 the finger moves only sideways; lower down it may drift upward as well, by
            // up to 20 pixels a frame.
            const Vector2 pace{float(roll(-50, 50)), place.y < 500 ? 0.0f : float(roll(-20, 0))};
            // Of six kinds one jumps to a random pilot, two press a key and three use the finger.
            if (const int kind = roll(0, 5); kind == 0) {
                pilots().moveToRandomItem();
            } else if (kind < 3) {
                press(keys[roll(0, 4)], 0);
            } else {
                Input::feed(Touched{1, TouchPhase::began, place});
                // Half of the touches get zero moves and are taps. The frame runs inside the
                // condition, before the count is tested, so even a tap lasts one frame between its
                // beginning and its end.
                for (int frames = roll(0, 1) * roll(1, 6); scene->frames(), frames > 0; --frames)
                    Input::feed(Touched{1, TouchPhase::moved, place = place + pace});
                Input::feed(Touched{1, TouchPhase::ended, place});
            }
        }
        // The deeds may leave the row in full motion, and the checks below hold only once it is at
        // rest.
        scene->seconds(2);
        CarouselItemSlot& selected = *pilots().currentSelection;
        EXPECT_NEAR(selected.object().position().x, 0, 0.02f);
        // Exactly the selected slot may be large. A second large one, or a small selected one,
        // would mean that the picture and the choice have parted.
        for (const Ref<CarouselItemSlot>& slot : pilots().allItems)
            EXPECT_EQ(slot->geometry->worldScale().x > 0.9f, slot == &selected) << slot->itemIdKey;
        ASSERT_TRUE(*TerrainNubbin::popped);
        // Pilots, markers and names are three rows that move separately, so each must have
        // followed to the same world.
        EXPECT_EQ((*TerrainNubbin::popped)->characterPackID, selected.block());
        EXPECT_EQ(findComponent<CharacterWorldList>()->closestToCenter()->characterPackID, selected.block());
    }
}

TEST_F(PilotCarousel, EveryWorldHasAMarkerAndANameAndEachLeadsToIt) {
    begin(Hand::finger);
    openPilotsAt(pilotAt(0));
    const std::vector<std::string>& worlds = SpecialCharacterController::instance()->orderedCharacterBlocks;
    // Waits for all the rows to settle and then compares them. The ASSERT leaves only this lambda,
    // so the test goes on after it fails.
    const auto expectAt = [&](const std::string& world) {
        scene->seconds(1);
        EXPECT_EQ(pilots().currentSelection->block(), world);
        ASSERT_TRUE(*TerrainNubbin::popped);
        EXPECT_EQ((*TerrainNubbin::popped)->characterPackID, world);
        EXPECT_NEAR((*TerrainNubbin::popped)->object().position().x, 0, 0.02f);
        EXPECT_EQ(findComponent<CharacterWorldList>()->closestToCenter()->characterPackID, world);
    };
    expectAt(worlds[0]);
    for (std::size_t i = 1; i < worlds.size(); ++i) {
        // The middle marker stands at x 640 and this touches its right-hand neighbour, so each
        // touch goes one world further.
        touch({840, 555});
        expectAt(worlds[i]);
    }
    // The rest goes back and forth between the last two worlds and needs both.
    if (worlds.size() < 2) return;
    const std::string &last = worlds.back(), &before = worlds[worlds.size() - 2];
    // 13 frames of 15 pixels pull the row 195 to the right, which brings the world before it into
    // the middle.
    swipe({640, 555}, 15, 13, 0.3);  // the markers
    expectAt(before);
    swipe({700, 668}, -15, 13, 0.3);  // the names
    expectAt(last);
    press(Key::LeftBracket);
    expectAt(before);
    // After the step up, the right arrow goes from world to world instead of from pilot to pilot.
    press(Key::UpArrow, 0.1);
    press(Key::RightArrow);
    expectAt(last);

    press(Key::Escape, 1);
    // The same key led one world back while the screen was open, so a carousel that still listened
    // would show up here.
    press(Key::LeftBracket);
    EXPECT_EQ(pilots().currentSelection->block(), last) << "closed, it stays where it is";
}

TEST_F(PilotCarousel, APrizeThatWasDrawnAheadIsGivenOnce) {
    begin(Hand::finger);
    // Posts the news of a prize and gives back the pilot that the carousel has turned to a second
    // later.
    const auto win = [&](const char* notification) {
        post(notification);
        scene->seconds(1);
        return pilots().currentSelectedID();
    };
    // Starts as true, so the false expected below can only come from the call.
    bool isDuplicate = true;
    pilots().prepickUnlockForPrizeMachine(isDuplicate, PilotVariant::Normal, true);
    const std::string drawn = pilots().prepickedUnlockKey;
    EXPECT_FALSE(isDuplicate);
    // The prize has to be the pilot drawn beforehand and not a fresh draw, since it is settled
    // before the news of it is posted.
    EXPECT_EQ(win("CharacterShouldUnlockNotification"), drawn);
    EXPECT_TRUE(sees("Carousels/CharacterSelectName/New"));
    EXPECT_TRUE(sees(kPlay));

    const std::string gold = win("GoldCharacterShouldUnlockNotification");
    EXPECT_TRUE(gold.ends_with("_gold")) << gold;
    EXPECT_EQ(lookOf(gold), "gold");
    EXPECT_TRUE(sees(kButtons + "Machine/TicketMachineButton"));
    // The random one is owned now too, but never stands for itself.
    for (int i = 0; i < 20; ++i) EXPECT_EQ(SpecialCharacterController::instance()->randomGoldCharacterID(), gold);

    // Draws the same pilot once more by hand. He is owned by now, so this is the way to a
    // duplicate.
    pilots().prepickedUnlockKey = drawn;
    EXPECT_EQ(win("CharacterShouldUnlockNotification"), drawn);
    EXPECT_TRUE(*VendingItemController::lastUnlockWasDuplicate);
    EXPECT_TRUE(sees("Carousels/CharacterSelectName/Again"));
    EXPECT_FALSE(sees("Carousels/CharacterSelectName/New"));
    EXPECT_TRUE(shows("LevelProgressBanner")) << "it has brought him experience";

    const int place = placeOfSelection();
    // The first place has no neighbour on the left, so there the turn goes right.
    turn(place ? MoveDirection::left : MoveDirection::right);
    EXPECT_NE(placeOfSelection(), place) << "opened over itself, it still takes the finger";

    // Asked only after the wins above, so this pilot is still locked. Here the news carries the ID
    // itself and needs no draw ahead.
    const std::string found = someoneToWin();
    post("SecretCharacterShouldUnlockNotification", found);
    scene->seconds(1);
    EXPECT_EQ(pilots().currentSelectedID(), found);
    EXPECT_TRUE(shows("SecretUnlockBanner"));
}

TEST_F(PilotCarousel, TheDaysRentalIsGrantedOnlyForAWholeVideoAndRunsOut) {
    begin(Hand::finger, kPhone);
    adverts->ready[AdvertFormat::rewarded] = true;
    choose("FitoutMiddleButtons/PilotButton");
    // Opened by the button alone, without naming a pilot, the carousel must come up at the rental
    // of the day.
    const std::string lent = pilots().currentSelectedID();
    ASSERT_EQ(lent, pilots().getTodayRent());

    // The video fails to open, is closed too early, or is watched to its reward. Only the last may
    // unlock the pilot.
    const std::vector<Kind> outcomes[] = {
        {Kind::openFailed}, {Kind::opened, Kind::closed}, {Kind::opened, Kind::rewardEarned, Kind::closed}};
    for (const std::vector<Kind>& outcome : outcomes) {
        // Also checks the round before: the second and third pass find the pilot still locked
        // after a failed and a broken-off video.
        EXPECT_FALSE(EconomyController::itemIsUnlocked(lent));
        choose(kButtons + "Action/RentButton");
        EXPECT_TRUE(shows("darkDropAds"));
        videoBecomes(outcome);
        EXPECT_FALSE(shows("darkDropAds"));
        EXPECT_TRUE(shows("CharacterSelectButtons"));
        // Offers a video again, so that the next round can press the button once more.
        adverts->ready[AdvertFormat::rewarded] = true;
    }
    EXPECT_TRUE(sees(kPlay));
    // A little of the day has already run, so the time left reads 23:59 and not 24:00.
    EXPECT_NE(textOf((kLines + "Info").c_str()).find("23:59"), std::string::npos);
    EXPECT_FALSE(pilots().hasRentableCharacter());

    // One hour more than the rental lasts, so it has surely run out.
    deviceClock().advance(std::chrono::hours(25));
    scene->seconds(0.5);
    EXPECT_FALSE(sees(kPlay));
    EXPECT_TRUE(pilots().hasRentableCharacter());

    // With every pilot owned, even a new day finds no one to lend.
    EconomyController::unlockEverything();
    deviceClock().advance(std::chrono::hours(25));
    EXPECT_FALSE(pilots().hasRentableCharacter()) << "nobody is left";
}

TEST_F(PilotCarousel, WhoOwnsAllThatItShowsHasTheWholeCollection) {
    begin(Hand::finger);
    // Unlocks exactly what the row shows. The totals would fall short if the roster counted a
    // pilot that has no slot here.
    for (const Ref<CarouselItemSlot>& slot : pilots().allItems) EconomyController::unlockItem(slot->itemIdKey);
    const SpecialCharacterController& roster = *SpecialCharacterController::instance();
    EXPECT_EQ(roster.totalNormalCharactersUnlockedForProgressCount(), roster.totalCharacters());
    EXPECT_TRUE(roster.unlockedAllGoldPrizeMachineCharacters());
}

TEST_F(PilotCarousel, EachItemHasItsPictureTakenInTheMiddle) {
    begin(Hand::finger);
    const std::filesystem::path pictures = folder->path / "screenshots/inAppScreens";
    create_directories(pictures);
    // Leftovers of an earlier run must be gone afterwards, so one is put there first.
    files::write(pictures / "of_last_time.png", "");
    Screen::open(Screen::Kind::picture, 160, 90);
    // Three slots are enough, and the run below has to finish within three seconds. The screen's
    // size, 160 by 90, returns in the names of the files.
    pilots().allItems.resize(3);
    pilots().screenShotAllItems();
    scene->seconds(3);
    EXPECT_EQ(pilots().currentSelection, pilots().allItems.back());
    EXPECT_FALSE(exists(pictures / "of_last_time.png"));
    for (const Ref<CarouselItemSlot>& slot : pilots().allItems)
        EXPECT_TRUE(exists(pictures / (slot->itemIdKey + "_160_90.png"))) << slot->itemIdKey;
}

TEST_F(PilotCarousel, APilotOnTrialFliesThreeTimesAndGivesThePlaneBack) {
    const auto pilot = [&] { return game->player->currentCharacterID; };
    // Hides the fixture's press for keys: in this test a press sends a message to the menu, as its
    // buttons would.
    const auto press = [&](const char* message) {
        game->menuController->object().send(message);
        scene->seconds(2);
    };
    const auto fly = [&] {
        takeOff();
        crash();
        press("showFitoutAfterRestart");
    };
    begin(Hand::finger);
    EconomyController::unlockItem("goodguy_dog");
    // The pilot to be given back after the trial. He differs from the one the game starts with, so
    // a mere reset to that one would be noticed.
    game->choosePilot("goodguy_dog");
    press("showFitoutAfterRestart");
    const std::string tried = someoneToWin();
    game->menuController->tryCharacterWasPressed(tried);
    scene->seconds(2);
    for (int flight = 0; flight < 3; ++flight) {
        EXPECT_EQ(pilot(), tried) << flight;
        press("showDailyMissions");  // a look at the calendar costs no flight
        press("backFromDailyMissions");
        EXPECT_EQ(pilot(), tried) << flight;

        // A daily mission lends its own pilot for one flight. The trial has to outlast it, and the
        // crash in it must not count as one of the three flights.
        game->playDailyMission(DailyMissionController::instance()->dailyMissionsByDate.begin()->second);
        scene->seconds(2);
        EXPECT_NE(pilot(), tried) << "it has a pilot of its own";
        crash();
        press("fromDailyMissionFailScreen");
        press("backFromDailyMissions");
        EXPECT_EQ(pilot(), tried) << flight;
        // Restarts after one counted flight, so the flights left have to be stored along with the
        // pilot on trial.
        if (flight == 1) begin(Hand::finger, {}, true);
        fly();
    }
    EXPECT_EQ(pilot(), "goodguy_dog");

    game->menuController->tryCharacterWasPressed(tried);
    scene->seconds(2);
    game->choosePilot("goodguy_cat_zoomly");
    // One flight more than a trial has. Were the trial still counting, it would have brought back
    // the dog by now.
    for (int flight = 0; flight < 4; ++flight) fly();
    EXPECT_EQ(pilot(), "goodguy_cat_zoomly") << "who chooses somebody else keeps him";
}

TEST_F(PilotCarousel, APilotWithoutAHeadHasAnEmptyPlaceAndIsNotFlown) {
    begin(Hand::finger);
    CharacterMeta nobody;
    nobody.characterID = "goodguy_nobody";
    nobody.startingState = "unlocked";
    // The ID has no head to show, yet it gets a slot. That slot has no swapper, and whoever reads
    // one must expect null.
    pilots().addHead(nobody);
    openPilotsAt("goodguy_nobody");
    EXPECT_FALSE(pilots().currentSelection->swapper);
    choose(kPlay);
    // The stored choice falls back to the random pilot, and the plane still carries exactly one
    // head.
    EXPECT_EQ(EconomyController::playerStringForKey("character selected"), "goodguy_random");
    EXPECT_EQ(game->player->headMount->children().size(), 1u);
}

TEST_P(PilotCarouselByHand, TheWayBackClosesAStory) {
    begin(GetParam());
    openPilotsAt("goodguy_cat_zoomly");
    // The story lies over the carousel and takes the focus, so going back must close just this
    // panel and not the whole screen.
    choose(kLines + "Story");
    EXPECT_EQ(inFocus(), "CharacterCreditsPanel");
    goBack("Carousels/CharacterCreditsPanel/Card/creditsCloseButton");
    EXPECT_EQ(inFocus(), "CharacterSelectButtons");
}

TEST_F(PilotCarousel, ATapBesideAStoryClosesIt) {
    begin(Hand::finger);
    openPilotsAt("goodguy_cat_zoomly");
    choose(kLines + "Story");
    EXPECT_EQ(inFocus(), "CharacterCreditsPanel");
    // Well to the left of the card, where nothing but the backdrop can take the tap.
    touch({100, 360});
    scene->seconds(0.7);
    EXPECT_EQ(inFocus(), "CharacterSelectButtons");
}

TEST_F(PilotCarousel, ADoubleClickOnShowOthersPaysOnce) {
    begin(Hand::mouse);
    CharacterMeta& cat = *SpecialCharacterController::instance()->getCharacterInfo("goodguy_cat_zoomly");
    cat.level = 1;
    PilotOutfit(cat).takeLevel();
    openPilotsAt(cat.characterID);
    choose(kLines + "nameButton");
    const Vector2 others = middleOf(*find("Prizes/CharacterDetailButtons/Card/Outfit/Others"));
    for (int purchase = 0; purchase < 2; ++purchase) {
        const int price = PilotOutfit(cat).priceOfOthers(OutfitPart::abilityOne);
        // Tops the wallet up to ten times the price, whatever it held. At a price of 5 it holds
        // 50, and after one purchase 45; a second payment would leave 40.
        EconomyController::incrementWallet(10 * price - EconomyController::playerWallet());
        click(others);
        // Read between the clicks, so the second click is caught if it draws new offers, even
        // without taking money.
        const std::vector<std::string> drawn = PilotOutfit(cat).offers(OutfitPart::abilityOne);
        click(others);
        EXPECT_EQ(EconomyController::playerWallet(), 9 * price);
        EXPECT_EQ(PilotOutfit(cat).offers(OutfitPart::abilityOne), drawn);
        // The second round shows that the button refuses only the hasty click and sells again
        // after a pause.
        scene->seconds(0.5);
    }
}

TEST_F(PilotCarousel, TheCameraButtonChoosesThePilotAndOffersAPhoto) {
    begin(Hand::finger);
    openPilotsAt("goodguy_cat_zoomly");
    choose(kLines + "Photo/CharacterShareButton");
    scene->seconds(1.2);
    EXPECT_EQ(inFocus(), "CarouselSharePanel");
    choose("CarouselSharePanel/Card/No");
    // Back at the hangar and not in the carousel, because the camera button has already chosen the
    // pilot.
    EXPECT_EQ(inFocus(), "FitoutMiddleButtons");
}

}  // namespace
}  // namespace game
