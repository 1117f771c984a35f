/*
 * Runs a goal from the moment it leaves the pool until it is collected, missed or cleared.
 * OnExitPool() borrows a timer ring from the pool and setOut() then places the goal, which needs
 * the mover found before. The ship's entry either collects it at once or lets dwell() fill the
 * ring frame by frame, after which the goal flies to the score counter. These ways end in
 * ReturnSelf(), which hands back ring and goal together; the ring's reference also tells whether
 * the goal is out of the pool.
 */
#include "gameflow/daily/ObjectiveGoal.h"

#include <algorithm>
#include <string>

#include "enemies/movers/Movement.h"
#include "engine/draw/text/Text3D.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/physics/SphereCollider.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/ObjectiveController.h"
#include "player/PlayerController.h"
#include "screens/hud/HoverTimer.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(ObjectiveGoal) {
    BASE(ActorThatPools);
    FIELD(requiredProximityTime);
}

// --- Out of the pool, and back

void ObjectiveGoal::OnExitPool(ActorObjectPool&) {
    NotificationServer::instance().addObserver(*this, "GameShouldClearNotification", &ObjectiveGoal::ReturnSelf);
    mover = object().component<Movement>();
    AddTimer();
}

void ObjectiveGoal::AddTimer() {
    const Ref<SceneObject> ring = ObjectFactory::instance()->pooledObject("asset_HoverTimer");
    ring->setParent(object());
    ring->setLocalPosition({0, 0, 0.2f});
    hoverTimer = ring->component<HoverTimer>();
    // The ring takes its scale from the collision sphere, so a radius of 2 gives a scale of 2.
    hoverTimer->setScale(Vector3::one * object().component<SphereCollider>()->radius);
    goalTimerCanvas = ring->componentBelow<CanvasGroup>();
    goalTimerCanvas->alpha = 0;
}

void ObjectiveGoal::setOut(const Vector3& place, int newNumber) {
    object().setPosition(place);
    number = newNumber;
    numbersIveBeen.push_back(number);
    if (const Ref<Text3D> text = object().componentBelow<Text3D>()) text->text = std::to_string(number);
    mover->restart();
    // The goal grows from nothing to full size in 0.4 seconds.
    AnimationHelper::lerpMe(this, 0.4f, [this](float part) { object().setLocalScale(Vector3::one * clamp01(part)); });
}

void ObjectiveGoal::ReturnSelf() {
    if (!hoverTimer) return;  // the goal is back in its pool already
    elapsedTime = 0;
    playerInside = objectiveComplete = false;
    NotificationServer::instance().removeObserver(&object(), "GameShouldClearNotification");
    ObjectFactory& factory = *ObjectFactory::instance();
    // The ring is detached first, since it goes back to the pool as an object of its own and must
    // not leave with the goal.
    hoverTimer->object().setParent(nullptr);
    factory.returnPooledObject(hoverTimer->object());
    hoverTimer = nullptr;
    object().setPosition(ObjectiveController::instance()->inactiveGoalObjectPosition());
    factory.returnPooledObject(object());
}

// --- The ship

void ObjectiveGoal::PlayerEnter(PlayerController& player) {
    if (objectiveComplete) return;
    playerControl = player;
    // With a required time the ring starts from zero at each entry; without one the goal is
    // collected below, and playerInside stays false.
    if (requiredProximityTime > 0) {
        elapsedTime = 0;
        playerInside = true;
        FadeGoalTimer(true);
        hoverTimer->ScaleUp();
        return ZDebug::LogChatreuse("Player entered: ", object().name);
    }
    player.playObjectiveUpgradeParticles();
    SoundController::playSoundEvent(SoundEventType::collectablePickup);
    post("GotObjectiveCollectable", number);
    ZDebug::LogYellow("Instant collected objective goal: ", object().name);
    ReturnSelf();
}

void ObjectiveGoal::PlayerExit() {
    // This makes repeated calls harmless, as update() makes them in each frame while the ship is
    // dead.
    if (!playerInside) return;
    playerInside = false;
    elapsedTime = 0;
    FadeGoalTimer(false);
    hoverTimer->ScaleDown();
    hoverTimer->Reset();
    ZDebug::LogChatreuse("Player exited: ", object().name);
}

void ObjectiveGoal::FadeGoalTimer(bool in) {
    // Two fades at once would both write the alpha, so the running one gives way.
    stop(fade_);
    fade_ = AnimationHelper::lerpMe(
        this, 0.25f, [this, in](float part) { goalTimerCanvas->alpha = in ? clamp01(part) : 1 - clamp01(part); });
}

void ObjectiveGoal::update() {
    const GameController& game = *GameController::instance();
    if (game.gameIsPaused || objectiveComplete) return;
    if (game.player->isDead) return PlayerExit();  // a wreck ends its contacts without a word
    mover->updateWhileAlive();
    if (playerInside) dwell();
}

void ObjectiveGoal::dwell() {
    elapsedTime += Time::delta;
    hoverTimer->SetFill(clamp01(elapsedTime / requiredProximityTime));
    showDwellToTesters();
    if (elapsedTime <= requiredProximityTime) return;
    // Set before anything else, so that update() stops moving the goal, a fail point no longer
    // counts as a miss and a new entry is ignored during the flight to the counter.
    objectiveComplete = true;
    PlayerExit();
    playerControl->playObjectiveUpgradeParticles();
    SoundController::playSoundEvent(SoundEventType::collectablePickup);
    moveToUIAnchor();
    ZDebug::LogYellow("Slow collected objective goal: ", object().name);
}

void ObjectiveGoal::moveToUIAnchor() {
    AnimationHelper::lerpMe(
        this, 0.5f,
        [this, from = object().position()](float part) {
            // The counter's place is read anew in each step, so the goal still arrives if the
            // anchor moves. Its size falls to 0.3 on the way, with 0.65 at the half.
            const Vector3 counter = GameController::instance()->objectiveCounterAnchor->position();
            object().setPosition(lerp(from, counter, clamp01(part)));
            object().setLocalScale(Vector3::one * (1 - 0.7f * clamp01(part)));
        },
        [this] {
            // Full size is restored before the goal is pooled. The number outlasts ReturnSelf(),
            // so it can still be posted afterwards.
            object().setLocalScale(Vector3::one);
            ReturnSelf();
            post("UpdateScoreLabel");
            post("GotObjectiveCollectable", number);
        });
}

void ObjectiveGoal::contactBegan(Collider& other) {
    if (other.object().tag != "ObjectiveGoalFailPoint" || objectiveComplete) return;
    ZDebug::LogYellow("I was missed! I'm at: ", Value(object().position()).toText());
    ObjectiveController::instance()->MissedGoalObject();
    ReturnSelf();
}

// --- For developers

void ObjectiveGoal::showDwellToTesters() const {
    ObjectiveController& objectives = *ObjectiveController::instance();
    if (!objectives.showDebugUI) return;
    constexpr std::size_t kLength = 16;
    // Half of the time gives 0.5 * 17 = 8.5, cut to 8, plus 1: nine of sixteen marks. The minimum
    // holds the bar at its length when the time is over.
    const std::size_t full = std::min(kLength, std::size_t(elapsedTime / requiredProximityTime * (kLength + 1)) + 1);
    objectives.objectiveGoalString = std::string(full, 'X') + std::string(kLength - full, '-');
}

void ObjectiveGoal::PrintHistory() const {
    std::string text = "[OBJECTIVE] goal number history: ";
    // ReturnSelf() leaves this list alone, so it spans all uses of this pooled object.
    for (const int each : numbersIveBeen) text += std::to_string(each) + ", ";
    ZDebug::Log(text, "id: ", object().path());
}

}  // namespace game
