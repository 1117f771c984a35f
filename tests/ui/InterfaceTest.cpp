/*
 * Builds the real interface and its texts from the content folder without booting the whole game,
 * then calls the menus and clicks their buttons directly. Some tests walk over buttons, texts or
 * languages to find gaps in the data; the others follow one menu through time, where
 * scene->seconds moves the clock and shows asks only whether a panel is active, even if it is
 * still moving.
 */
#include <set>

#include "config/ConfigurationController.h"
#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "engine/interface/WidgetEvents.h"
#include "foundation/AnimationHelper.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/DifficultyController.h"
#include "store/EconomyScene.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/language/LocalizationController.h"
#include "ui/language/LocalizedUIText.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"

namespace game {

using Economy = EconomyController;

/// The real panels with the real texts.
class InterfaceTest : public EconomyScene {
protected:
    // Keeps an order: the controllers get a frame to start before anything is loaded, the texts
    // are loaded before the interface that shows them, and game knows its panels and menus before
    // bootstrap runs.
    InterfaceTest() {
        scene->add<AnimationHelper>();
        scene->add<ControllerSupportManager>();
        scene->add<ConfigurationController>();
        scene->add<DifficultyController>();
        scene->frames();  // the game controller starts, and finds nothing to boot
        Assets::current().readFolder("content");
        texts = instantiate("Texts")->component<LocalizationController>();
        texts->loadConfiguration();
        root = instantiate("Interface");
        panels = root->component<PanelHelper>();
        menus = root->component<MenuController>();
        game->interfacePanels = panels;
        game->menuController = menus;
        panels->bootstrap();
    }
    bool shows(const char* panel) { return panels->panelWithName(panel)->object().isActive(); }

    Ref<LocalizationController> texts;
    Ref<SceneObject> root;
    Ref<PanelHelper> panels;
    Ref<MenuController> menus;
};

TEST_F(InterfaceTest, EveryButtonIsAnswered) {
    const auto answers = [](const SceneObject& object, Name message) {
        return std::ranges::any_of(object.components(), [&](Component* each) { return each->type().message(message); });
    };
    int calls = 0;
    for (const Button* button : root->componentsBelow<Button>(true))
        for (const Call& call : button->clicks.calls) {
            ++calls;
            bool answered = false;
            // A call that goes up climbs from its object to the parents until one has a component
            // for the message; another call has to be answered by the object itself. A call
            // without an object counts as unanswered.
            for (const SceneObject* each = call.object; each && !answered;
                 each = call.goesUp ? each->parent().get() : nullptr)
                answered = answers(*each, call.message);
            EXPECT_TRUE(answered) << button->object().path() << ": " << call.message.text();
        }
    EXPECT_GT(calls, 10);
}

TEST_F(InterfaceTest, EveryTextIsKnown) {
    for (const LocalizedUIText* text : root->componentsBelow<LocalizedUIText>(true)) {
        if (!text->isEnabled()) continue;
        EXPECT_NE(LocalizationController::stringForKey(text->key), "") << text->object().path() << ": " << text->key;
    }
}

TEST_F(InterfaceTest, EveryLanguageHasEveryText) {
    // Switches the language for real and copies the keys, as the next switch changes the
    // dictionary. Comparing whole sets finds a surplus key as well as a missing one.
    const auto keysOf = [this](SystemLanguage language) {
        texts->setLanguage(language);
        std::set<std::string> keys;
        for (const auto& [key, text] : texts->currentLanguageDictionary) keys.insert(key);
        return keys;
    };
    for (const SystemLanguage language : texts->supportedLanguages)
        EXPECT_EQ(keysOf(language), keysOf(SystemLanguage::English)) << nameOf(language);
}

TEST_F(InterfaceTest, TheButtonOfANewBestScoreLeadsOn) {
    Economy::setCurrentScore(1234);
    Economy::syncTopScore();
    menus->showHighScore();
    scene->seconds(1);
    EXPECT_TRUE(shows("HighScoreBanner"));
    root->find("SkipDeathPhotoHighScore/Row/skip")->component<Button>()->click();
    scene->seconds(3.5);  // the score is counted first
    EXPECT_FALSE(shows("HighScoreBanner"));
    EXPECT_FALSE(shows("SkipDeathPhotoHighScore"));
    EXPECT_TRUE(shows("GameOverMenu"));
}

TEST_F(InterfaceTest, TheOfferToContinueEndsOnceWhateverThePlayerDoes) {
    // The end of an offer is recognised by a line in the log, so everything has to be logged. The
    // level belongs to ZDebug and not to the scene, which is why it is put back at the end.
    ZDebug::SetLogLevel(LogLevel::All);
    EnvironmentController::addEnvironmentValueForKey("2", "continue popup seconds");
    EnvironmentController::addEnvironmentValueForKey("1", "coins per point to continue");
    Economy::setCurrentScore(5);
    const Ref<SceneObject> thermometer = root->find("ContinueBannerThermometer"),
                           no = thermometer->find("Banner/Button");
    const struct {
        const char* name;
        std::function<void()> act;
        double seconds;  // until it is over
    } rows[] = {
        {"waits", [] {}, 2.95},
        {"taps the number away", [&] { thermometer->send("tapToGoAwayWasTapped"); }, 1.05},
        {"says no, twice", [&] { WidgetEvents::submit(no), WidgetEvents::submit(no); }, 0.1},
        {"wants what is too dear", [&] { WidgetEvents::submit(root->find("ContinueBannerCoins/Banner/Button")); },
         2.95},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        scene->log.clear();
        const auto ends = [&] {
            return std::ranges::count_if(
                scene->log, [](const std::string& line) { return line.find("Starting score machine") != line.npos; });
        };
        menus->showContinue(false);
        scene->seconds(0.85);
        row.act();
        // Brackets the end between 0.45 seconds before row.seconds and 0.15 after it, counted from
        // the act. For 2.95 nothing has ended after 2.5 seconds and one end is logged by 3.1. For
        // the refusal at 0.1 the end has to be there at the first count already, where the
        // comparison gives true, or 1. Five more seconds show that no second end follows.
        scene->seconds(row.seconds - 0.45);
        EXPECT_EQ(ends(), row.seconds < 0.3);
        scene->seconds(0.6);
        EXPECT_EQ(ends(), 1);
        scene->seconds(5);
        EXPECT_EQ(ends(), 1);
    }
    ZDebug::SetLogLevel(LogLevel::None);
}

TEST_F(InterfaceTest, ThePauseEndsAfterTheCountdown) {
    std::string heard;
    // Notes the first letter of each notification, P for a pause and U for its end, so that one
    // string holds both their number and their order.
    for (const char* name : {"PauseGameNotification", "UnpauseGameNotification"})
        NotificationServer::instance().addObserver(nullptr, name, [&heard, name] { heard += name[0]; });
    game->playerIsActive = true;
    menus->pauseGame();
    scene->seconds(1);
    EXPECT_TRUE(shows("PausedGamePanel"));
    root->find("PausedGamePanel/Card/Resume")->component<Button>()->click();
    scene->seconds(1.5);
    EXPECT_EQ(heard, "PP") << "the game stands still while it counts";
    scene->seconds(1);
    EXPECT_EQ(heard, "PPU");
    scene->seconds(3);
    EXPECT_TRUE(shows("PauseButtonPanel"));
}

TEST_F(InterfaceTest, ALanguageIsChosenInTheOptions) {
    menus->showOptionsFromFitout();
    scene->seconds(1);
    menus->showLanguages();
    scene->seconds(1);
    WidgetEvents::submit(root->find("LanguagesPanel/Card/German"));
    scene->seconds(1);
    EXPECT_EQ(texts->currentLanguage, SystemLanguage::German);
    EXPECT_TRUE(shows("OptionsPanel"));
    EXPECT_TRUE(shows("OptionsBackButtonToFitout"));
    EXPECT_FALSE(shows("LanguagesPanel"));
    // Reading the label shows that a text already on the screen was translated, and not just the
    // setting changed.
    EXPECT_EQ(root->find("OptionsPanel/Room/Card/Title")->component<Label>()->text, "Optionen");
}

}  // namespace game
