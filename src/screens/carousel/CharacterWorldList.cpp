/*
 * Keeps a strip of world names and the carousel in step, in both directions. A new selection leads
 * through `selectionChanged` and `moveTo` to a timed scroll; a drag goes through `scrollBanner`,
 * which shifts the strip and sends the carousel to the world nearest the centre.
 * `bannerIsInControl` makes the strip ignore selections while it leads, and `blockDestination`
 * holds the world last aimed at, so that it is not asked for twice. `setup` has to run before the
 * strip can find a world.
 */
#include "screens/carousel/CharacterWorldList.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Text.h"
#include "engine/core/World.h"
#include "engine/interface/WidgetRect.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/device/SystemHelper.h"
#include "screens/carousel/CarouselItemSlot.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "screens/carousel/CharacterWorldSelector.h"

namespace game {

COMPONENT(CharacterWorldList) {
    FIELD(scrollObject);
    MESSAGE(panelWillMoveIn);
}

namespace {
constexpr float kWorldScrollTime = 0.35f;
}

void CharacterWorldList::setup() {
    // A second run would list each name twice and observe the selection again.
    if (std::exchange(hasBeenSetup, true)) return;
    carousel = findComponent<CharacterSelectionController>();
    NotificationServer::instance().addObserver(*this, "CharacterSelectionDidChangeNotification",
                                               &CharacterWorldList::selectionChanged);
    for (const SceneObject* child : scrollObject->object().children())
        if (const auto block = child->component<CharacterWorldSelector>()) blocks.push_back(block);
}

void CharacterWorldList::panelWillMoveIn() {
    setup();
    AnimationHelper::playOnNextFrame(this, [this] { catchUp(); });
}

/// While the strip was away or held, it may have missed a selection, or have been stopped half way.
void CharacterWorldList::catchUp() {
    bannerIsInControl = false;
    // With the old destination kept, `moveTo` would take the same world for reached and leave a
    // strip that was stopped half way where it is.
    blockDestination.clear();
    if (carousel) selectionChanged(carousel->currentSelection);
}

void CharacterWorldList::selectionChanged(const Value& payload) {
    const Ref<CarouselItemSlot> slot = payload.as<CarouselItemSlot>();
    if (slot && !bannerIsInControl && isActive()) moveTo(slot->block());
}

void CharacterWorldList::moveTo(const std::string& worldId) {
    // The new id is stored while the old one is compared, so going from pilot to pilot within a
    // world scrolls once. An empty id leaves the destination alone.
    if (worldId.empty() || std::exchange(blockDestination, worldId) == worldId) return;
    if (const Ref<CharacterWorldSelector> block = blockWithID(worldId)) scroll(-offsetOf(*block), kWorldScrollTime);
}

// How far a name is from the centre. With the strip at -300 and the name at 450 it is 150, and a
// scroll by -150 brings the strip to -450 and the name to 0.
float CharacterWorldList::offsetOf(const CharacterWorldSelector& block) const {
    return scrollObject->position.x + block.object().localPosition().x;
}

Ref<CharacterWorldSelector> CharacterWorldList::blockWithID(const std::string& worldId) const {
    for (const Ref<CharacterWorldSelector>& block : blocks)
        if (SystemHelper::stringsMatch(block->characterPackID, worldId)) return block;
    return nullptr;
}

// Compares distances without their sign; of two equally near names the earlier one wins. Null when
// there are no names.
Ref<CharacterWorldSelector> CharacterWorldList::closestToCenter() const {
    Ref<CharacterWorldSelector> closest;
    for (const Ref<CharacterWorldSelector>& block : blocks) {
        const float distance = std::fabs(offsetOf(*block));
        if (closest) ZDebug::Log("CLOSE?", distance, " ", block->characterPackID);
        if (!closest || distance < std::fabs(offsetOf(*closest))) closest = block;
    }
    return closest;
}

void CharacterWorldList::scroll(float distance, float time) {
    // A scroll still running would go on writing its own positions over those of the new one.
    stopAll();
    AnimationHelper::lerpMe(this, time < 0.001f ? 0 : time, AnimationHelper::curveWithType(AnimationCurveType::easeOut),
                            [this, distance, from = scrollObject->position.x](float part) {
                                scrollObject->position.x = lerp(from, from + distance, part);
                            });
}

void CharacterWorldList::scrollActive(bool fingerIsDown) {
    if (fingerIsDown) {
        stopAll();
        bannerIsInControl = true;
    } else if (bannerIsInControl) {  // a mouse that only passes over it has held nothing
        if (const auto block = closestToCenter()) scroll(-offsetOf(*block), kWorldScrollTime);
        // The wait outlasts the scroll of 0.35 seconds. Until then the banner stays in control, so
        // selections the carousel makes meanwhile do not pull the strip away.
        AnimationHelper::playAfterDelay(this, 0.4f, [this] { catchUp(); });
    }
}

void CharacterWorldList::scrollBanner(float distance) {
    bannerIsInControl = true;
    scroll(distance, 0);
    const Ref<CharacterWorldSelector> block = closestToCenter();
    if (!block) return;
    ZDebug::Log("closeBlock ", block->characterPackID, " ", blockDestination);
    // A drag brings many small moves; the carousel is called only when another world becomes the
    // nearest.
    if (SystemHelper::stringsMatch(block->characterPackID, blockDestination)) return;
    blockDestination = block->characterPackID;
    carousel->moveToBlock(blockDestination);
}

}  // namespace game
