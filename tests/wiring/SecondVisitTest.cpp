/*
 * Makes sure that a visit to a page looks the same late in a long session as right after a start
 * with the same save. One long session goes through the visits twice, first to have seen
 * everything, then with its save copied aside before each visit and its looks kept. Only then is
 * the game launched anew from each copy and the same visit compared. The order matters, as the
 * first new launch ends the long session.
 */
#include <filesystem>
#include <functional>

#include "SceneSnapshot.h"
#include "engine/core/Random.h"
#include "engine/data/Field.h"
#include "foundation/NotificationServer.h"
#include "progression/prizes/CharacterDetailController.h"
#include "store/KnownItems.h"
#include "ui/WholeGame.h"

namespace game {
namespace {

/// Somebody who has seen and bought everything before, and somebody with the same save who has just started the game.
class SecondVisit : public WholeGame {
protected:
    SecondVisit() { needsFirstTime = true; }

    struct Visit {
        const char* name;
        std::function<void()> open;
        std::string button;                 // and then
        std::string without = "/FreeGift";  // out of sight, it waits as its last visitor has left it
    };
    struct Course {
        std::string boost;  // where it stands in the hangar's picture
        std::vector<SceneSnapshot> looks;
    };

    Course goThrough(const Visit& visit) {
        // Both sides of the comparison draw the same chance only because each visit seeds it anew.
        Random::seed(7);
        Course course{engine::printField(scene->world.find("HeadDisplay/Mount")->localPosition()), {}};
        const auto look = [&] {
            scene->seconds(1.5);
            course.looks.emplace_back(visit.without);
        };
        visit.open();
        look();
        if (!visit.button.empty()) {
            tap(visit.button, 0);
            look();
        }
        scene->seconds(12);  // a prize takes its time
        return course;
    }
    /// He sits in the hangar with a boost, and a gift waits.
    void prepare(const std::string& pilot) {
        EconomyController::setPlayerStringForKey("last free gift time", "0");
        EconomyController::unlockItem(pilot);
        EconomyController::unlockItem("item_laser");
        EconomyController::setPlayerStringForKey(kChosenBoostKey, "item_laser");
        NotificationServer::instance().postNotification("PlayerHeadWillChangeNotification", pilot);
        game->choosePilot(pilot);
        game->showFitOutScreen(true);
        scene->seconds(3);
        // Has to come last: the test copies the save folder right after this, and a new launch can
        // know of these steps only what was written there.
        EconomyController::save();
    }
};

TEST_F(SecondVisit, GoesAsTheFirstOne) {
    const auto by = [this](const char* button) {
        return [this, button] { tap(std::string("FitoutMiddleButtons/") + button, 0); };
    };
    const Visit kVisits[] = {
        {"a prize", by("PrizeButton"), "Prizes/PrizeButtons/BuyPrize"},
        {"a golden one", by("GoldPrizeButton"), "Prizes/GoldPrizeButtons/BuyPrize"},
        {"a gift", [this] { game->menuController->showFreeGift(); }, "FreeGiftButtons/Row/Open", ""},
        {"a pilot", [] { findComponent<CharacterDetailController>()->show("goodguy_fox"); }, ""},
        {"a new prize", by("PrizeButton"), "Prizes/PrizeButtons/BuyOther"},
    };
    const auto copy = [](const std::filesystem::path& from, const std::filesystem::path& to) {
        using enum std::filesystem::copy_options;
        std::filesystem::copy(from, to, recursive | overwrite_existing);
    };
    launch();
    EconomyController::incrementWallet(20000);
    EconomyController::incrementGoldenTickets(1000, "test", true);
    for (const Visit& visit : kVisits) {
        prepare("goodguy_rabbit");
        // What comes back is not looked at; this round is only there to leave its traces.
        goThrough(visit);
    }
    prepare("goodguy_rabbit");
    game->menuController->exitButtonWasPressed();  // for the picture of a large pilot
    scene->seconds(1);

    struct Later : Course {
        TemporaryFolder saved;
    } later[std::size(kVisits)];
    for (std::size_t i = 0; i < std::size(kVisits); ++i) {
        prepare("goodguy_fox");
        // Copied before the visit, which may spend and win things: the first visit has to start
        // with the same purse.
        copy(folder->path, later[i].saved.path);
        // The cast assigns the Course alone and leaves the saved folder beside it untouched.
        static_cast<Course&>(later[i]) = goThrough(kVisits[i]);
    }
    for (std::size_t i = 0; i < std::size(kVisits); ++i) {
        SCOPED_TRACE(kVisits[i].name);
        copy(later[i].saved.path, folder->path);
        // prepare() is not called again, as what it has set comes with the copied save.
        launch({}, true);
        const Course first = goThrough(kVisits[i]);
        EXPECT_EQ(later[i].boost, first.boost);
        // Looks pair up by their number: 0 is the opened page, and 1 comes after the button if the
        // visit has one.
        for (std::size_t j = 0; j < first.looks.size(); ++j)
            EXPECT_EQ(difference(first.looks[j], later[i].looks[j]), "")
                << "- only the first visit has, + only a later one, after " << j << " buttons";
    }
}

}  // namespace
}  // namespace game
