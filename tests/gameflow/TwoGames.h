#pragma once
#include <filesystem>
#include <functional>

#include "SceneSnapshot.h"
#include "gameflow/FlightJournal.h"
#include "gameflow/SameChance.h"
#include "player/ArmedFlight.h"
#include "player/battery/GunBattery.h"
#include "player/guns/PlayerGun.h"
#include "ui/input/PanelUINavigation.h"

namespace game {

/// Lets somebody who has played for a while, and somebody with the same save who has just started the game, do the
/// same by the same chance: the same has to happen, down to the last shot.
class TwoGames : public ArmedFlight {
protected:
    TwoGames() { needsFirstTime = true; }

    /// `play` begins and ends in the hangar. Of two enemies that overlap, a shot hits the one that was made first: so a
    /// difference counts only if it is there whatever the chance.
    void compare(const std::function<void()>& play) {
        std::string differences;
        for (SameChance::number = 0; SameChance::number < 3; ++SameChance::number) {
            differences = differencesOf(play);
            if (differences.empty() || HasFailure()) return;
        }
        ADD_FAILURE() << "- only in the first flight, + only in a later one\n" << differences;
    }
    void look(const char* moment) { looks_.emplace_back(moment, SceneSnapshot("/Enemies")); }  // used ones come later

    /// A finger that holds the plane and leads it about, until it crashes.
    void flyAbout(double time) {
        for (int frame = 0; frame < int(time * 60) && game->playerIsActive; ++frame) {
            const float t = float(framesFlown_++) / 60;
            const float side = std::sin(t * 0.3f) > 0 ? 1 : -1;  // many fly in pairs, which meet in the middle
            Input::feed(Touched{1,
                                frame == 0 ? TouchPhase::began : TouchPhase::moved,
                                {640 + side * (190 + 90 * std::sin(t * 0.9f)), 200 + 120 * std::sin(t * 1.7f)}});
            scene->frames();
        }
        Input::feed(Touched{1, TouchPhase::ended, {640, 200}});
        scene->frames();
    }
    /// By the main button of whatever comes.
    void goHome() {
        constexpr const char* kButtons[] = {"MissionEnd/DailyMissionFailedButtons/Row/Calendar",
                                            "TopButtons/DailyMissionsBackButton/backbutton"};
        for (int turn = 0; turn < 60 && !shows("FitoutMiddleButtons"); ++turn) {
            scene->seconds(0.7);
            if (game->playerIsActive) crash();
            const auto button = std::ranges::find_if(
                kButtons, [&](const char* path) { return game->menuController->object().find(path)->isActive(); });
            if (button != std::end(kButtons))
                tap(*button);
            else if (shows("ItemSelectPanelButtons"))
                press(Key::Escape, 1);  // a boost that was a gift
            else if (PanelUINavigation::active() && PanelUINavigation::current()->defaultSelectable)
                tap(PanelUINavigation::current()->defaultSelectable->object().path().substr(sizeof "/Interface"));
        }
        ASSERT_TRUE(shows("FitoutMiddleButtons"));
        scene->seconds(3);
    }

private:
    using Looks = std::vector<std::pair<const char*, SceneSnapshot>>;
    struct Record {
        FlightJournal::Pages journal;
        Looks looks;
    };

    std::string differencesOf(const std::function<void()>& play) {
        using enum std::filesystem::copy_options;
        start(false);
        EconomyController::setPlayerStringForKey("hasViewedDailyMissions", "true");
        // Every few flights of a session a hint says what the trophy is for.
        EconomyController::setPlayerFlagForKey("achievementsButtonHasBeenPressed", true);
        EconomyController::incrementWallet(5000);
        for (int times = 0; times < 2 && !HasFatalFailure(); ++times) record(play);
        EconomyController::save();
        const TemporaryFolder saved;
        std::filesystem::copy(folder->path, saved.path, recursive | overwrite_existing);
        awaitFrameWithoutStep();
        const double now = Time::now, real = Time::real;
        const std::int64_t frame = Time::frame;
        const Record later = record(play);
        if (HasFatalFailure()) return {};

        std::filesystem::copy(saved.path, folder->path, recursive | overwrite_existing);
        start(true);
        awaitFrameWithoutStep();
        Time::now = now, Time::real = real, Time::frame = frame;
        const Record first = record(play);
        std::string differences = FlightJournal::difference(first.journal, later.journal);
        for (std::size_t i = 0; i < std::min(first.looks.size(), later.looks.size()); ++i)
            if (const std::string text = difference(first.looks[i].second, later.looks[i].second); !text.empty())
                differences += std::string(first.looks[i].first) + ":\n" + text;
        return differences;
    }
    void start(bool again) {
        startsAsSaved = again;
        launch({}, again);
        scene->world.get<SameChance>();
    }
    Record record(const std::function<void()>& play) {
        scene->world.get<SameChance>().begin();
        game->isPlayerFirstRunOfSession = false;                   // that one shows no best score
        for (WeaponPowerupGun& weapon : game->player->guns->guns)  // each is made when it is first collected
            if (!weapon.gun) {
                weapon.initGun(game->player->object());
                weapon.deactivate();
            }
        framesFlown_ = 0;
        looks_.clear();
        FlightJournal& journal = scene->world.get<FlightJournal>();
        journal.begin();
        play();
        journal.noteSave();
        return {journal.end(), std::move(looks_)};
    }
    /// Up to the one frame of six in which physics makes no step: else things meet a frame earlier or later.
    void awaitFrameWithoutStep() {
        int& steps = scene->world.get<SameChance>().steps;
        do {
            steps = 0;
            scene->frames();
        } while (steps > 0);
    }

    int framesFlown_ = 0;
    Looks looks_;
};

}  // namespace game
