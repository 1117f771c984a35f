/*
 * Turns pointers, wheel, sticks and keys into movement of the carousel's rows, and shows the hint
 * to tap. A touch passes through touchDown, handleDrag and release, which calls it a tap, a slow
 * release or a fling. Each frame update() looks for a key step, then a held stick, then the drift
 * of a fling, and lets settle() snap the row when nothing else moves it. These paths share
 * dragInertia, the last frame's movement, and drifting, which says that a row still has to be
 * snapped.
 */
#include "screens/carousel/CarouselInputHandler.h"

#include <cmath>

#include "engine/core/Random.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "screens/carousel/CarouselItemGroup.h"
#include "screens/carousel/CarouselSelector.h"
#include "screens/carousel/CarouselSlot.h"
#include "screens/carousel/CarouselUIInputCapture.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "screens/carousel/TerrainNubbin.h"
#include "screens/carousel/VendingButtonController.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"

namespace game {

COMPONENT(CarouselInputHandler) {
    FIELD(dragThresholdScreenPercentage);
    FIELD(stopDriftVelocityScreenPercentage);
    FIELD(stickSensitivity);
    FIELD(stickPowerCurve);
    FIELD(arcadeStickSpeed);
    FIELD(arcadeStickAcceleration);
    FIELD(maxDirectionTapTime);
    FIELD(screenSpaceDragSpeed);
    FIELD(selector);
    FIELD(carouselSlotParent);
    FIELD(hasTerrainNubbins);
    FIELD(terrainParent);
    FIELD(carouselCamera);
    FIELD(inputMask);
    FIELD(easeOutCurve);
}

namespace {
bool rowHasFocus() {
    return VendingButtonController::carouselNavSelected() || VendingButtonController::terrainNavSelected();
}
}  // namespace

void CarouselInputHandler::start() {
    // Without slots there is nothing to move, so the component switches itself off before it
    // observes anything.
    if (!carouselSlotParent) return setEnabled(false);
    // The rows' resting places are noted before any move can shift them.
    slotMove_.home = carouselSlotParent->localPosition();
    if (terrainParent) terrainMove_.home = terrainParent->localPosition();
    NotificationServer::instance().addObserver(*this, "CharacterSelectionDidChangeNotification",
                                               &CarouselInputHandler::selectionChanged);
}

void CarouselInputHandler::reset() {
    ZDebug::Log("[CAROUSEL] reset()");
    touchIsDown = dragTerrain = drifting = false;
    terrainHit = nullptr;
    dragInertia = timeNotInteracting = 0;
    squishNubbins(nullptr);  // so that the world of whoever is selected comes to the middle
    const SceneObject& menus = GameController::instance()->menuController->object();
    for (CarouselUIInputCapture* capture : menus.componentsBelow<CarouselUIInputCapture>(true))
        capture->inputHandler = this;
}

void CarouselInputHandler::disabled() {
    // A touch still under way must not go on when the component is enabled again.
    touchIsDown = false;
    hideTapHint();
}

/// The width is worked out anew each time, as the window may have changed its shape.
float CarouselInputHandler::visibleWidth() const {
    const float far = carouselCamera->farPlane;
    // Corners at x = -8 and x = 8 give a width of 16.
    return carouselCamera->viewportToWorld({1, 1, far}).x - carouselCamera->viewportToWorld({0, 0, far}).x;
}

// --- Pointers

bool CarouselInputHandler::checkEventData(const Pointer& pointer) {
    timeNotInteracting = 0;
    hideTapHint();
    // The ray is only as long as the space between the near and the far plane.
    const auto hit = Physics::current().nearest(carouselCamera->screenRay(pointer.position),
                                                carouselCamera->farPlane - carouselCamera->nearPlane, inputMask);
    theHit = hit ? &hit->collider->object() : nullptr;
    return theHit;
}

bool CarouselInputHandler::touchDown(const Pointer& pointer) {
    // A press beside all colliders stops no move and starts no touch; it only ends the hint and
    // the idle time.
    if (!checkEventData(pointer)) return false;
    stopMoves();
    terrainHit = nullptr;
    touchIsDown = true;
    dragTerrain = drifting = false;
    timeDrifting = totalDrag = dragInertia = 0;
    return true;
}

void CarouselInputHandler::touchDownNubbins(const Pointer& pointer) {
    if (!hasTerrainNubbins) return touchDownCharacters(pointer);
    // Stays null if the object hit has no marker.
    if (touchDown(pointer)) terrainHit = theHit->component<TerrainNubbin>();
}

void CarouselInputHandler::handleDragCharacters(const Pointer& pointer) {
    if (!touchIsDown || !checkEventData(pointer)) return;
    if (std::exchange(lastDragWasNubbins, false)) ZDebug::Log("[CAROUSEL] Switched to dragging CHARACTERS");
    dragTerrain = false;
    handleDrag(pointer);
}

void CarouselInputHandler::handleDragNubbins(const Pointer& pointer) {
    if (!hasTerrainNubbins) return handleDragCharacters(pointer);
    if (!touchIsDown || !checkEventData(pointer)) return;
    if (!std::exchange(lastDragWasNubbins, true)) ZDebug::Log("[CAROUSEL] Switched to dragging NUBBINS");
    // The markers shrink once, when the drag goes over to the worlds, and not with every movement.
    if (!std::exchange(dragTerrain, true)) squishNubbins(nullptr);
    handleDrag(pointer);
}

void CarouselInputHandler::handleDrag(const Pointer& pointer) {
    // With a speed of 8, a movement of 108 pixels on a screen 1080 high gives 0.8 units.
    dragInertia = pointer.motion.x * screenSpaceDragSpeed / float(Screen::height());
    // Distances add up whatever their direction, so dragging out and back does not end as a tap.
    totalDrag += std::fabs(dragInertia);
    lastDragTime_ = Time::now;
    shiftKids(dragInertia);
}

/// A release counts also beside all colliders, or the touch would never end.
CarouselInputHandler::Release CarouselInputHandler::release(const Pointer& pointer) {
    constexpr double kHasComeToRest = 0.1;  // seconds; a pointer that stands still sends nothing
    // Clears the flag first, so a second release of the same touch does nothing.
    if (!std::exchange(touchIsDown, false)) return Release::none;
    checkEventData(pointer);
    const float width = visibleWidth();
    // At a width of 16 and the default fields, less than 0.16 units in all is a tap, and 0.064 in
    // the last movement is fast.
    const bool isTap = totalDrag < dragThresholdScreenPercentage * width;
    const bool isFast = std::fabs(dragInertia) >= stopDriftVelocityScreenPercentage * width &&
                        Time::now - lastDragTime_ < kHasComeToRest;
    // Keeps dragInertia, which drift() uses up in the following frames.
    if (!isTap && isFast) return drifting = true, Release::fling;
    dragInertia = 0;
    return isTap ? Release::tap : Release::slow;
}

void CarouselInputHandler::touchUpCharacters(const Pointer& pointer) {
    if (touchIsDown) dragTerrain = false;
    const Release how = release(pointer);
    if (how == Release::tap) handleTapCharacter();
    // A touch that began on a marker belongs to the worlds, even if it ended over the slots.
    if (how == Release::slow) terrainHit ? snapNubbins() : shiftKidsToNearestNib(carouselSlotParent);
}

void CarouselInputHandler::touchUpNubbins(const Pointer& pointer) {
    if (!hasTerrainNubbins) return touchUpCharacters(pointer);
    const Release how = release(pointer);
    if (how == Release::tap) handleTapNubbin();
    if (how == Release::slow) snapNubbins();
}

void CarouselInputHandler::handleTapCharacter() {
    if (terrainHit) return handleTapNubbin();  // a marker reaches a little below the line between the rows
    const Ref<CarouselSlot> slot = theHit ? theHit->component<CarouselSlot>() : nullptr;
    if (!slot) return;
    const Ref<CarouselItemGroup> group = slot->group();
    const SceneObject& place = group ? group->object() : slot->object();
    // The middle is at x = 0, so this is the distance still to go.
    const float offset = place.localPosition().x;
    ZDebug::Log("diff: ", offset);
    releaseSelectLock();
    // A tap on a slot off the middle brings it there; only a group already in the middle is
    // turned.
    if (std::fabs(offset) >= 0.1f)
        glide(*carouselSlotParent, place, 0.2f, AnimationCurveType::easeInEaseOut);
    else if (group)
        group->Rotate();
}

void CarouselInputHandler::handleTapNubbin() {
    if (!terrainHit) return;
    awaitTerrain(terrainHit->characterPackID);
    // The id is copied, as another touch or reset() may clear terrainHit during the delay.
    AnimationHelper::playAfterDelay(this, 0.1f, [id = terrainHit->characterPackID] {
        findComponent<CharacterSelectionController>()->moveToBlock(id);
    });
}

void CarouselInputHandler::turnWheel(float steps) {
    timeNotInteracting = 0;
    hideTapHint();
    // Steps that arrive during a touch are dropped and not saved up.
    if (touchIsDown) return;
    terrainHit = nullptr;
    dragTerrain = false;
    dragInertia = 0;
    // Three parts of 0.4 add up to 1.2: that moves one item and leaves 0.2 for the next time.
    for (wheel_ += steps; std::fabs(wheel_) >= 1; wheel_ -= std::copysign(1.0f, wheel_))
        slewByItemCount(wheel_ > 0 ? -1 : 1, *carouselSlotParent);
}

// --- Each frame

void CarouselInputHandler::update() {
    timeNotInteracting += Time::delta;
    // The countdown runs only while a change of world is waiting.
    if (needsChange && (changeTerrainCountdown -= Time::delta) < 0) {
        needsChange = false;
        moveTerrainToSelection(thisTerrain, false);
    }
    const InputModuleActions& actions = *ControllerSupportManager::instance()->PlayerActions;
    const float x = rowHasFocus() ? actions.UINavigate.value().x : 0;
    const bool hasStepped = stepWithKey(x);
    // Stored after stepWithKey, which needs the direction of the frame before: on release x is
    // already near zero.
    lastNavX = x;
    if (x != 0 && !hasStepped)
        followStick(x);
    else if (!touchIsDown && !drift())
        settle();
    if (selector->selectedGroup && actions.UISpecial.wasPressed) {
        // The lock on the selected slot has to go first, or it would outlast the turn.
        releaseSelectLock();
        selector->selectedGroup->Rotate();
    }
    updateTapHint();
}

/// A short press goes on to the next item, however little it has moved the row.
bool CarouselInputHandler::stepWithKey(float x) {
    constexpr float kNeutral = 0.2f;
    if (std::fabs(x) >= 1) lastStickFullOutTime = Time::now;
    if (std::fabs(x) >= kNeutral) return false;
    // Each neutral frame renews this time, so on release it still holds the last neutral moment
    // before the press.
    const double pressedAt = std::exchange(lastStickNeutralTime, Time::now);
    // Where frames are long, the key may have come up long before this one.
    const double heldFor = Time::now - pressedAt - double(Time::delta);
    // Neutral at 10.00 and again at 10.20 with a frame of 0.02 gives 0.18 seconds, below the
    // default 0.27, so it is a tap. The key must also have been fully out since then, which rules
    // out ordinary neutral frames.
    const bool wasTapped = ControllerSupportManager::instance()->lastUINavWasDiscrete &&
                           lastStickFullOutTime > pressedAt && heldFor < double(maxDirectionTapTime);
    return wasTapped && rowHasFocus() && slewByItemCount(lastNavX >= 0 ? 1 : -1, motionParent());
}

void CarouselInputHandler::followStick(float x) {
    SceneObject& row = motionParent();
    // A move to a chosen item is left to finish.
    if (moveOf(row).isSlew()) return;
    stop(moveOf(row).routine);
    resetCarouselToHome(row);
    const float heldFor = float(Time::now - lastStickNeutralTime);
    // A held key gathers speed: after half a second the defaults give 3 + 8 * 0.5 = 7. A stick has
    // a steady factor instead.
    const float speed = ControllerSupportManager::instance()->discreteUINav()
                            ? arcadeStickSpeed + arcadeStickAcceleration * heldFor
                            : stickSensitivity;
    // The minus sign moves the row against the stick. With a power of 2, half deflection gives a
    // factor of about 0.12 and full deflection about 0.84, so small movements stay fine.
    dragInertia = -Time::delta * speed * std::sin(x) * std::pow(std::fabs(x), stickPowerCurve);
    if (!wouldLeaveRow(row, dragInertia)) shiftKids(dragInertia, &row);
    // Makes settle() snap the row once the stick is let go.
    drifting = true;
}

/// Whether the row still coasts after a fling. A row that was moved by keys stops at once.
bool CarouselInputHandler::drift() {
    if (ControllerSupportManager::family() != InputType::MouseOrTouch || moveOf(motionParent()).isSlew()) return false;
    if (std::fabs(dragInertia) < stopDriftVelocityScreenPercentage * visibleWidth()) return false;
    timeDrifting = clamp01(timeDrifting + Time::delta);
    dragInertia *= easeOutCurve(timeDrifting);
    // At the end of the row the drift is cut to nothing, so the next frame falls below the limit
    // and settle() can snap.
    if (wouldLeaveRow(motionParent(), dragInertia)) dragInertia = 0;
    shiftKids(dragInertia);
    return true;
}

void CarouselInputHandler::settle() {
    SceneObject& row = motionParent();
    if (moveOf(row).isSlew()) return;
    // Taken and cleared in one go, so a coast is snapped once and not in each frame.
    if (std::exchange(drifting, false)) {
        &row == terrainParent ? snapNubbins() : shiftKidsToNearestNib(&row);
        dragInertia = timeDrifting = 0;
    }
    // Both rows must be at rest before the middle is judged, or a running move would be disturbed.
    if (slotMove_.routine || terrainMove_.routine) return;
    // A touch may have stopped a move half way, or have gone over to the other row.
    const Ref<SceneObject> middle = closestToCenter(*carouselSlotParent);
    // The small tolerance keeps rounding errors from starting snaps again and again.
    if (middle && std::fabs(middle->localPosition().x) > 0.01f)
        shiftKidsToNearestNib(carouselSlotParent);
    else
        followSelection();
}

// --- The hint that a tap turns a pilot gold

void CarouselInputHandler::updateTapHint() {
    if (ControllerSupportManager::family() != InputType::MouseOrTouch) {
        // With other input the idle time starts afresh, so a return to touch does not bring the
        // hint at once.
        timeNotInteracting = 0;
        return hideTapHint();
    }
    if (!hasTerrainNubbins || !selector->selectedGroup) return;
    const CarouselItemGroup& group = *selector->selectedGroup;
    if (group.showsVariant(PilotVariant::Gold)) return hideTapHint();  // the button turns him, too
    if (isTapping || !group.HasVariant(PilotVariant::Gold)) return;
    // The first hint comes after 3 idle seconds. Later the limit is drawn anew each frame, so the
    // hint can come at any moment after 5 seconds and by about 10 at the latest.
    if (timeNotInteracting <= (showedFingerFirstTime ? Random::range(5.0f, 10.0f) : 3)) return;
    // While isTapping is set, the panel is not asked for again.
    showedFingerFirstTime = isTapping = true;
    GameController::instance()->showPanelWithName("TapGoldPilot");
}

void CarouselInputHandler::hideTapHint() {
    // Called on every touch and in many frames, so it does nothing unless the hint is up.
    if (!std::exchange(isTapping, false)) return;
    // This also runs from disabled(), so the game and its panels are checked for first.
    if (const Ref<GameController> game = findComponent<GameController>(); game && game->interfacePanels)
        game->hidePanelWithName("TapGoldPilot");
}

}  // namespace game
