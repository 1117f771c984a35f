#pragma once
#include <functional>

#include "config/CommandDispatch.h"
#include "engine/draw/Camera.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/ObjectiveController.h"
#include "gameflow/daily/ObjectiveGoal.h"
#include "ui/ByHand.h"

namespace game {

/// The real game on a day after its own missions have ended, so that the test can write that day's.
class MissionFlight : public ByHand {
protected:
    static constexpr DailyMission::Date kToday{std::chrono::year(2040) / 3 / 10};
    static constexpr const char* kDays = "Calendar/DailyMissionsPanel/Card/";
    static constexpr const char* kDetail = "Calendar/DailyMissionDetailPanel/Card/";

    /// `rest` is what the line says after its quest.
    static std::shared_ptr<DailyMission> write(const std::string& rest, int goal = 0, int day = 10,
                                               const std::string& quest = "daily_stroll") {
        CommandDispatch::execute("dailymission\t2040-03-" + std::to_string(day) +
                                 "\tgoodguy_fox\tforest_terrain_table\t" + quest + "\t" + rest);
        const auto mission = missions().missionOn(kToday.year() / kToday.month() / day);
        if (mission && goal > 0) mission->objective->goalScore = goal;
        return mission;
    }
    /// Enemies cannot hurt the plane: what becomes of the objective is the test's to say.
    void start(const std::shared_ptr<DailyMission>& mission) {
        game->playDailyMission(mission);
        game->player->godMode = true;
        scene->seconds(1);
        ASSERT_EQ(missions().currentDailyMission, mission);
    }
    static DailyMissionController& missions() { return *DailyMissionController::instance(); }
    static ObjectiveController& objective() { return *ObjectiveController::instance(); }

    Vector2 onScreen(const SceneObject& thing) const {
        const Vector3 place = game->mainCamera->worldToScreen(thing.position());
        return {place.x, place.y};
    }
    Vector2 plane() const { return onScreen(game->player->object()); }
    /// With a finger, towards a place on the screen, for as long as the objective is open.
    void fly(double seconds, const std::function<Vector2()>& target) {
        Vector2 finger = plane();
        Input::feed(Touched{1, TouchPhase::began, finger});
        for (int frame = 0; frame < seconds * 30 && game->playerIsActive; ++frame) {
            scene->frames(1, 1 / 30.0);
            finger = finger + (target() - plane()) * 0.2f;
            finger = {std::clamp(finger.x, 1.0f, Screen::size().x - 1),
                      std::clamp(finger.y, 1.0f, Screen::size().y - 1)};
            Input::feed(Touched{1, TouchPhase::moved, finger});
        }
        Input::feed(Touched{1, TouchPhase::ended, finger});
        scene->frames();
    }
    /// The goal with the lowest number from `leastNumber` on; without one, a place low in the middle.
    Vector2 nextGoal(int leastNumber = 1) const {
        const ObjectiveGoal* next = nullptr;
        for (const ObjectiveGoal* each : World::current().findAll<ObjectiveGoal>())
            if (each->number >= leastNumber && (!next || each->number < next->number)) next = each;
        return next ? onScreen(next->object()) : part(0.5f, 0.2f);
    }
    /// Beside where the ball will come down, so that the wing sends it towards the middle.
    Vector2 belowTheBall() {
        const Vector3 ball = find("BouncingBallController/Field/Ball")->position();
        return {ball.x + (ball.x > part(0.5f, 0).x ? 0.02f : -0.02f) * Screen::size().y, part(0, 0.22f).y};
    }
    static Vector2 part(float x, float y) { return {x * Screen::size().x, y * Screen::size().y}; }
};

}  // namespace game
