/*
 * Puts single score, ticket and wallet labels into a small scene and checks their text, colour and
 * size while the numbers behind them change. Changes reach the labels in two ways: through calls
 * to the economy or through notifications posted by hand. A test sets a component's fields first
 * and then runs a frame, in which the component starts; only after that does it change anything.
 * Floating texts are tested with one or two labels, so that their reuse can be seen.
 */
#include "foundation/AnimationHelper.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/daily/Objective.h"
#include "gameflow/daily/ObjectiveController.h"
#include "screens/gameover/GameOverHighScoreDisplay.h"
#include "screens/scores/GenericFloatyScoreUI.h"
#include "screens/scores/ObjectiveScoreUI.h"
#include "screens/scores/PlayerScoreUI.h"
#include "screens/scores/PlayerShareScoreUI.h"
#include "screens/scores/PlayerTicketsUI.h"
#include "screens/scores/PlayerTopScoreUI.h"
#include "screens/scores/PlayerWalletUI.h"
#include "services/leaderboards/LeaderboardController.h"
#include "store/EconomyScene.h"
#include "ui/language/LocalizationController.h"

namespace game {

using Economy = EconomyController;

class ScoreLabelsTest : public EconomyScene {
protected:
    ScoreLabelsTest() {
        // The frame lets the helper start before a test adds its labels.
        scene->add<AnimationHelper>();
        scene->frames();
    }

    /// A component with a label below it; it starts in the next frame.
    template <class T, class Owner>
    T& labelled(Ref<Label> Owner::*field) {
        // Owner is deduced apart from T because the address of an inherited field has the type of
        // the class that declares it. With T alone, a label declared in a base class would not
        // match.
        T& component = *scene->add<T>();
        component.*field = newLabel(component);
        return component;
    }
    Ref<Label> newLabel(Component& owner) { return scene->object("Text", &owner.object()).add<Label>(); }
    static void post(const char* notification, const Value& payload = {}) {
        NotificationServer::instance().postNotification(notification, payload);
    }
    static float sizeOf(const Ref<Label>& label) { return label->object().localScale().x; }
};

TEST_F(ScoreLabelsTest, WhatComesInRisesFromTheScore) {
    auto& score = labelled<PlayerScoreUI>(&PlayerScoreUI::scoreLabel);
    score.floatyBits = {newLabel(score), newLabel(score)};
    // Doubles the floating texts: a gain of 10 rises as +20, one of 1 as +2.
    score.timesTwo = true;
    const Label &first = *score.floatyBits[0], &second = *score.floatyBits[1];
    scene->frames();
    EXPECT_EQ(score.scoreLabel->text, "0");
    Economy::incrementCurrentScore(5);
    EXPECT_EQ(score.scoreLabel->text, "5");
    EXPECT_FALSE(first.object().isActive()) << "nobody is playing";

    game->playerIsActive = true;
    Economy::incrementCurrentScore(10);
    // Short enough that the first text is still on its way, so the next gain has to take the
    // second one.
    scene->seconds(0.1);
    Economy::incrementCurrentScore(1);
    EXPECT_EQ(first.text + second.text, "+20+2");
    Economy::incrementCurrentScore(3);
    EXPECT_EQ(first.text + second.text, "+6+2") << "the first is used again when all are on their way";
    scene->seconds(1);
    EXPECT_FALSE(first.object().isActive());
    EXPECT_FLOAT_EQ(sizeOf(score.scoreLabel), score.scale);
}

TEST_F(ScoreLabelsTest, TheBestScoreShowsWhenItIsWorthIt) {
    auto& best = labelled<PlayerScoreUI>(&PlayerScoreUI::scoreLabel);
    auto& shared = labelled<PlayerShareScoreUI>(&PlayerShareScoreUI::scoreLabel);
    best.showsHighScore = shared.showsHighScore = true;
    scene->frames();
    // The best score stays hidden at 10 and appears at 11.
    for (const int score : {10, 11}) {
        Economy::setCurrentScore(score);
        Economy::syncTopScore();
        EXPECT_EQ(best.scoreLabel->object().activeSelf(), score > 10) << score;
    }
    EXPECT_EQ(best.scoreLabel->text, "11");
    EXPECT_EQ(shared.scoreLabel->text, "11");
}

TEST_F(ScoreLabelsTest, EachLabelCountsFromWhatItShowsItself) {
    // A decoy: the objective's label must reckon from its own 3, not from the player's score of
    // 500.
    Economy::setCurrentScore(500);
    scene->add<ObjectiveController>()->currentObjective = Assets::current().make<Objective>();
    ObjectiveController::instance()->objectiveCurrentScore = 3;
    ObjectiveController::instance()->currentObjective->goalScore = 10;
    auto& objective = labelled<ObjectiveScoreUI>(&ObjectiveScoreUI::scoreLabel);
    objective.floatyBits = {newLabel(objective)};
    scene->frames();
    // Up to here the label can only have seen 3, so the step to 4 must float as +1.
    objective.panelWillMoveIn();
    game->playerIsActive = true;
    ObjectiveController::instance()->objectiveCurrentScore = 4;
    post("ObjectiveScoreUpdated");
    // A second update without a new score must neither change the text nor let another number rise
    // in the only floating label.
    post("UpdateScoreLabel");
    EXPECT_EQ(objective.scoreLabel->text, "4/10");
    EXPECT_EQ(objective.floatyBits[0]->text, "+1");
}

TEST_F(ScoreLabelsTest, CoinsSwellTheLabelBySize) {
    auto& wallet = labelled<PlayerWalletUI>(&PlayerWalletUI::coinsLabel);
    scene->frames();
    // The rows build on one another, as the wallet keeps its balance. 500 coins still give the
    // small swelling, 501 the big one, and a loss makes the label shrink.
    const struct {
        int change;
        float size;
    } rows[] = {{500, 1.2f}, {501, 2}, {-1, 0.8f}};
    for (const auto& [change, size] : rows) {
        Economy::incrementWallet(change);
        EXPECT_EQ(wallet.coinsLabel->text, std::to_string(Economy::playerWallet()));
        EXPECT_EQ(wallet.coinsLabel->color, change > 0 ? wallet.plusColor : wallet.minusColor);
        // Keeps the size farthest from 1 in either direction, so the same loop finds a peak of 1.2
        // and a dip of 0.8. The 30 frames must also suffice for the colour to return to normal
        // before the next row.
        float farthest = 1;
        for (int i = 0; i < 30; ++i) {
            scene->frames();
            const float now = sizeOf(wallet.coinsLabel);
            if (std::abs(now - 1) > std::abs(farthest - 1)) farthest = now;
        }
        EXPECT_NEAR(farthest, size, 0.05f);
        EXPECT_EQ(wallet.coinsLabel->color, wallet.normalColor);
    }
}

TEST_F(ScoreLabelsTest, TicketsThatFlyInStopAtWhatThePlayerHas) {
    auto& tickets = labelled<PlayerTicketsUI>(&PlayerTicketsUI::ticketsLabel);
    scene->frames();
    // The player now owns 5, but the label still stands at 0. Steps of 3 then show 3, 5 instead of
    // 6, and 5 again.
    Economy::incrementGoldenTickets(5, "test", false);
    for (const char* shown : {"3", "5", "5"}) {
        post("PlayerGoldenTicketUpdateIncrementally", 3);
        EXPECT_EQ(tickets.ticketsLabel->text, shown);
    }
    // Errors must be logged for expectError to find this one. The level is static and outlives the
    // test, so it is set to None afterwards.
    ZDebug::SetLogLevel(LogLevel::ErrorOnly);
    post("PlayerGoldenTicketUpdateIncrementally", "three");
    scene->expectError("without an int");
    ZDebug::SetLogLevel(LogLevel::None);
}

TEST_F(ScoreLabelsTest, TheBestScoreStaysAWholeNumber) {
    auto* best = scene->add<PlayerTopScoreUI>();
    Label& label = best->object().add<Label>();
    // A float cannot hold this number and would make it 123456792, so the digits show whether the
    // label counts in whole numbers.
    LeaderboardController::instance().highScore = 123456789;
    scene->seconds(0.5);
    EXPECT_EQ(label.text, "123456789");
    // Switches the object off and on again, as parking a panel does. The new score is lower than
    // the old one, so the label must be able to go down as well.
    for (const bool shown : {false, true}) best->object().setActive(shown);
    LeaderboardController::instance().highScore = 7;
    scene->seconds(0.5);
    EXPECT_EQ(label.text, "7") << "also after its panel was parked";
}

TEST_F(ScoreLabelsTest, AnyTextCanRise) {
    auto* floaty = scene->add<GenericFloatyScoreUI>();
    floaty->floatyBits = {newLabel(*floaty)};
    scene->frames();
    post("FloatSomeNumbers", Value::of(FloatyUIText{Color::green, "+5 XP"}));
    EXPECT_EQ(floaty->floatyBits[0]->text, "+5 XP");
    EXPECT_EQ(floaty->floatyBits[0]->color, Color::green);
}

TEST_F(ScoreLabelsTest, TheScoreMachineMakesTheScoreBounce) {
    auto& score = labelled<PlayerScoreUI>(&PlayerScoreUI::scoreLabel);
    score.boingColour = Color::red;
    scene->frames();
    post("BounceUIScore");
    int bounces = 0;
    // Counts the changes to red, so several red frames in a row make one bounce. The loop goes on
    // to 3 s even after the eighth, so that surplus ones would be noticed; the limit of 100 ends
    // it in any case.
    for (bool wasRed = false; bounces < 100 && Time::now < 3; scene->frames()) {
        const bool isRed = score.scoreLabel->color == Color::red;
        bounces += isRed && !wasRed;
        wasRed = isRed;
    }
    EXPECT_EQ(bounces, 8);
}

}  // namespace game
