/*
 * Plays the README's example of a new screen in the whole game, by finger, by keys and by
 * controller. connect reads the example into the assets, beforeBoot turns the Credits row of the
 * options towards it, and the test then walks there and back through the real menus.
 */
#include "ReadmeExample.h"
#include "engine/core/Text.h"
#include "engine/interface/Button.h"
#include "ui/ByHand.h"

namespace game {
namespace {

const std::string kOptions = "OptionsPanel/Room/Card/Rows/View/List";

/// The README's example of a new screen, in the place of the credits.
class NewScreenTest : public ByHand, public testing::WithParamInterface<Hand> {
protected:
    void connect(Outside&) override {
        const std::string screen = readmeExample("blueprint TeaScreen") + readmeExample("MenuScreen Tea");
        // The README names its screen Tea. Putting Example in its stead turns TeaScreen into
        // ExampleScreen, the name that inFocus is checked against below.
        Assets::current().read(replaced(screen, "Tea", "Example"), "example.content");
    }
    void beforeBoot() override {
        Call& click = find(kOptions + "/Credits")->component<Button>()->clicks.calls.at(0);
        click.message = "showScreenWithName";
        click.argument = "Example";
    }
};
INSTANTIATE_TEST_SUITE_P(, NewScreenTest, testing::Values(Hand::finger, Hand::keys, Hand::controller),
                         [](const auto& row) { return nameOf(row.param); });

TEST_P(NewScreenTest, TakesABlueprintAndARow) {
    begin(GetParam());
    // Sent from the hangar with the options not opened before, yet the way back has to pass
    // through them all the same.
    game->menuController->object().send("showScreenWithName", std::string("Example"));
    scene->seconds(2);
    goBack("TopButtons/CreditsBackButton/backbutton");
    goBack("TopButtons/OptionsBackButtonToFitout/backbutton");
    EXPECT_EQ(inFocus(), "FitoutMiddleButtons");

    choose("FitoutTopButtons/options");
    for (int time = 0; time < 2; ++time) {
        choose(kOptions + "/Credits");
        ASSERT_EQ(inFocus(), "ExampleScreen");
        ASSERT_FALSE(shows("OptionsPanel"));
        choose("ExampleScreen/Room/Card/Rows/View/List/Milk");
        goBack("TopButtons/CreditsBackButton/backbutton");
        ASSERT_EQ(inFocus(), "OptionsPanel");
        ASSERT_FALSE(shows("ExampleScreen") || shows("CreditsBackButton"));
    }
    goBack("TopButtons/OptionsBackButtonToFitout/backbutton");
    EXPECT_EQ(inFocus(), "FitoutMiddleButtons");
}

}  // namespace
}  // namespace game
