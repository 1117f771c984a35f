/*
 * Builds the carousel of pilots, handles its buttons and unlocks, and puts the chosen pilot's head
 * on the ship. bootstrap prepares the stored choice and the observers; bootstrapDidComplete starts
 * the build, which fills allItems over several frames. allItems is the list that the jumps from
 * world to world search. A change of pilot goes through GameController, and updateCharacterHead
 * then reads the current key from there and mounts the matching model.
 */
#include "screens/carousel/CharacterSelectionController.h"

#include <algorithm>

#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "devtools/debug/DebugStatusController.h"
#include "engine/core/Text.h"
#include "engine/draw/models/Material.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/device/SystemHelper.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "progression/pilots/CharacterHead.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "screens/carousel/CarouselInputHandler.h"
#include "screens/carousel/CarouselItemGroup.h"
#include "screens/carousel/CarouselItemSlot.h"
#include "screens/carousel/TerrainNubbinController.h"
#include "services/adverts/AdNetworkController.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "store/EconomyController.h"
#include "store/KnownItems.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/layout/ObjectSpacer.h"
#include "ui/menus/MenuController.h"
#include "world/flipbooks/ModelSwapAnimation.h"

namespace game {

COMPONENT(CharacterSelectionController) {
    BASE(VendingItemController);
    FIELD(nubbins);
    FIELD(secretTextureName);
    FIELD(carouselSpacer);
    FIELD(itemGroupBlueprint);
    FIELD(useGoldPilots);
    FIELD(goldPiggyHeadBlueprint);
    MESSAGE(bootstrapDidComplete);
}

// Sets the factory's hook when the program's static objects are initialised. The carousel is
// looked up only when the hook is called, and without a carousel or blueprint the result is empty.
[[maybe_unused]] const auto forTheFactory = ObjectFactory::newGoldPiggyHead = []() -> Ref<SceneObject> {
    const Ref<CharacterSelectionController> carousel = findComponent<CharacterSelectionController>();
    if (!carousel || !carousel->goldPiggyHeadBlueprint) return {};
    return instantiate(*carousel->goldPiggyHeadBlueprint);
};

// --- Start

void CharacterSelectionController::bootstrap() {
    using Self = CharacterSelectionController;
    // A spacer set in the scene wins; otherwise the one on selectionRoot is used.
    if (!carouselSpacer) carouselSpacer = selectionRoot->component<ObjectSpacer>();
    carouselSpacer->clearObjects();
    enableVendingController(false);
    switchInput(false);
    // A player without a stored choice gets the default pilot, which is both selected and
    // unlocked, so that the stored key names an owned pilot.
    if (!EconomyController::playerHasKey(stateKey)) {
        EconomyController::setPlayerStringForKey(stateKey, defaultItemKey);
        EconomyController::unlockItem(defaultItemKey);
    }
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "CharacterShouldUnlockNotification", &Self::unlockCharacterNotification);
    server.addObserver(*this, "GoldCharacterShouldUnlockNotification", &Self::unlockGoldCharacterNotification);
    server.addObserver(*this, "SecretCharacterShouldUnlockNotification", &Self::unlockSecretCharacterNotification);
    server.addObserver(*this, "NewCharacterShouldUnlockNotification", &Self::unlockNewCharacterNotification);
    server.addObserver(*this, "CharacterHeadShouldUpdate", &Self::updateCharacterHead);
    // CharacterHeadSpinner reads this shared copy to decide whether it may reset a head's
    // position.
    usingItemGroups = useItemGroups;
}

void CharacterSelectionController::bootstrapDidComplete() {
    // Has to come before the build, because addHead reads this flag for each pilot.
    if (ConfigurationController::KioMode()) useGoldPilots = false;
    allItems.clear();
    buildCarosel();
}

// Spreads the making of heads over frames so that no single frame carries them all. With 25 heads
// it pauses after the 11th and the 22nd, and finishes the last 3 in the third stretch. Spacing and
// nubbins wait until all the heads are there.
Routine CharacterSelectionController::spaceOutCharacterHeadBuilding() {
    constexpr int kHeadsPerFrame = 11;
    const auto& pilots = SpecialCharacterController::instance()->orderedCharacters;
    int built = 0;
    for (std::size_t i = 0; i < pilots.size(); ++i) {
        // Pilots that are passed over don't count towards the batch, since nothing is built for
        // them.
        if (!hasPlaceFor(*pilots[i])) continue;
        addHead(*pilots[i]);
        if (++built % kHeadsPerFrame == 0) co_await nextFrame();
    }
    // From 11 heads on, the loop has already waited at least once. This covers the smaller counts,
    // so the completion message never goes out in the frame in which the build began.
    if (built < kHeadsPerFrame) co_await nextFrame();  // the game must not start before all have ended their boot
    ZDebug::Log("Num heads: ", built);
    carouselSpacer->spaceObjects();
    if (nubbins) nubbins->reorderNubbins();
    post("spaceOutCharacterHeadBuildingDidComplete");
}

bool CharacterSelectionController::hasPlaceFor(const CharacterMeta& pilot) const {
    if (CharacterHead::isPiggy(pilot.characterID)) return false;
    // Outside KioMode every pilot but a piggy gets a place. In KioMode an empty whitelist lets
    // them all in too, and a filled one admits only the ids it lists.
    return !ConfigurationController::KioMode() || kioModeItemWhitelist.empty() ||
           std::ranges::count(kioModeItemWhitelist, pilot.characterID) > 0;
}

Ref<CarouselItemGroup> CharacterSelectionController::groupOf(const CharacterMeta& pilot) const {
    for (const Ref<CarouselItemGroup>& group : allGroups)
        if (group->baseItemID == pilot.characterID) return group;
    // For addHead a null result means that the pilot's group has yet to be made.
    return nullptr;
}

void CharacterSelectionController::addHead(CharacterMeta& pilot) {
    // Without groups each pilot gets a single slot from itemBlueprint. The return below ends this
    // case, so no gold variant is added even if useGoldPilots is set.
    if (!useItemGroups) {
        SceneObject& place = instantiate(*itemBlueprint);
        carouselSpacer->placeObject(place);
        allItems.push_back(place.component<CarouselItemSlot>());
        return allItems.back()->attachHead(pilot, PilotVariant::Normal);
    }
    Ref<CarouselItemGroup> group = groupOf(pilot);
    // baseItemID must be set on a new group, as groupOf finds it by that id when AddGoldHead asks
    // for it.
    if (!group) {
        group = allGroups.emplace_back(instantiate(*itemGroupBlueprint).component<CarouselItemGroup>());
        group->baseItemID = pilot.characterID;
        carouselSpacer->placeObject(group->object());
    }
    CarouselItemSlot& slot = group->AddSlot(pilot, PilotVariant::Normal);
    group->object().name = slot.object().name;
    // The gold slot enters allItems before the normal slot of the same pilot, so a search from the
    // front meets the gold one first.
    if (useGoldPilots) AddGoldHead(pilot);
    allItems.emplace_back(slot);
}

void CharacterSelectionController::AddGoldHead(CharacterMeta& pilot) {
    // A pilot without a group is passed over, so this must run after the group has been made.
    if (const Ref<CarouselItemGroup> group = groupOf(pilot))
        allItems.emplace_back(group->AddSlot(pilot, PilotVariant::Gold));
}

// --- The screen

void CharacterSelectionController::enableVendingController(bool state) {
    VendingItemController::enableVendingController(state);
    showWidget(nubbins, state);
}

void CharacterSelectionController::showPanels() {
    GameController& game = *GameController::instance();
    for (const char* panel :
         {"CoinsPanel", "TicketsPanel", "CharacterSelectBackButton", "CharacterSelectName", "CharacterSelectButtons"})
        game.showPanelWithName(panel);
    showWinAPrizeInCarouselButton();
    game.showPanelWithName("CharacterSelectionWorldBanner");
}

void CharacterSelectionController::setBackdropForSlot(CarouselItemSlot& theSlot) {
    // The gold variant of a secret pilot doesn't count as secret here and gets the pilot's own
    // backdrop.
    const bool isSecret = theSlot.defaultState == CarouselItemState::secret && !theSlot.isGoldVariant;
    // Variants share the backdrop of their base pilot; a slot without a base key is looked up by
    // its own id.
    const std::string& id = theSlot.baseItemKey.empty() ? theSlot.itemIdKey : theSlot.baseItemKey;
    setBackdropTextureWithID(isSecret ? secretTextureName
                                      : SpecialCharacterController::instance()->backdropForCharacter(id));
}

// --- Buttons

void CharacterSelectionController::playButtonWasPressed() {
    // A locked pilot or an empty selection changes nothing on the ship, but hide is called all the
    // same.
    if (currentSelection && currentSelection->isUnlocked()) {
        // Posted before choosePilot, so observers hear of the new head while the old choice still
        // stands.
        post("PlayerHeadWillChangeNotification", currentSelection->itemIdKey);
        GameController::instance()->choosePilot(currentSelection->itemIdKey);
    }
    hide(true);
}

void CharacterSelectionController::infoButtonWasPressed() {
    if (currentSelection) currentSelection->infoButtonWasPressed(*this);
}
void CharacterSelectionController::infoActionButtonWasPressed() {
    if (currentSelection) currentSelection->infoActionButtonWasPressed(*this);
}
void CharacterSelectionController::infoActionBackButtonWasPressed() {
    if (currentSelection) currentSelection->infoActionBackButtonWasPressed(*this);
}
void CharacterSelectionController::upgradeButtonWasPressed() {
    if (currentSelection) currentSelection->upgradeButtonWasPressed(*this);
}

void CharacterSelectionController::linkButtonWasPressed() {
    if (EnvironmentController::marketplace() == EnvironmentMarketplace::unknown) return;
    // Slots without a link key ignore the press.
    if (currentSelection && !currentSelection->externalURLKey.empty())
        MenuController::open(currentSelection->externalURLKey);
}

void CharacterSelectionController::rentButtonWasPressed() {
    ZDebug::Log("RENT CHARACTER WITH AD!");
    // The id is captured at the press, so the reward goes to the pilot that was selected then,
    // even if the selection has changed by the time the video ends.
    AdNetworkController::instance().showVideoInTheDark(GameAdPlacement::RENT_BUTTON_WAS_PRESSED,
                                                       [self = Ref(*this), id = currentSelectedID()](bool rewarded) {
                                                           self->rentCharacterAdDidComplete(id, rewarded);
                                                       });
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_VIDEO_RENT_CHARACTER ");
}

void CharacterSelectionController::rentCharacterAdDidComplete(const std::string& pilotId, bool rewarded) {
    // An ad that gave no reward leaves both the daily rent and the pilot untouched.
    if (!rewarded) return;
    ZDebug::Log("rentCharacterAdDidComplete!");
    // The rent is marked as used before the unlock, so that the save made there comes after both
    // changes.
    updateRentTodayUsed();
    EconomyController::unlockCharacterForLimitedTime(pilotId);  // which saves
    celebrateSelection();
}

// --- From world to world

void CharacterSelectionController::update() {
    if (!isOpen() || !inputControl->isActive()) return;  // in flight these buttons fire
    const InputModuleActions& actions = *ControllerSupportManager::instance()->PlayerActions;
    if (actions.PrevSection.wasPressed) moveToPrevBlock();
    if (actions.NextSection.wasPressed) moveToNextBlock();
}

namespace {

/// The first slot of another world that follows the selected one.
template <class Iterator>
Ref<CarouselItemSlot> firstOfNextWorld(Iterator begin, Iterator end, const Ref<CarouselItemSlot>& selected) {
    // The inner find goes to the selected slot, the outer one on to the first slot with another
    // block. With worlds A A B B C and the third slot selected, forward iterators give C and
    // reverse ones the second A. If the selected slot isn't in the list, both searches stop at end
    // and the lambda never runs.
    const Iterator found = std::find_if(std::find(begin, end, selected), end,
                                        [&](const auto& slot) { return slot->block() != selected->block(); });
    return found == end ? nullptr : *found;
}

}  // namespace

// Doesn't wrap round: from the last world there is no next slot, and the carousel stays where it
// is.
void CharacterSelectionController::moveToNextBlock() {
    if (const Ref<CarouselItemSlot> slot = firstOfNextWorld(allItems.begin(), allItems.end(), currentSelection))
        inputControl->slewToKid(slot->object());
}

// The reverse search meets the previous world at its last slot. moveToBlock then looks for that
// world's first slot from the front, so that moving back also lands at the beginning of a world.
void CharacterSelectionController::moveToPrevBlock() {
    if (const Ref<CarouselItemSlot> slot = firstOfNextWorld(allItems.rbegin(), allItems.rend(), currentSelection))
        moveToBlock(slot->block());
}

void CharacterSelectionController::moveToBlock(const std::string& blockId) {
    // Goes to the first match in list order; an unknown block does nothing.
    for (const Ref<CarouselItemSlot>& slot : allItems)
        if (SystemHelper::stringsMatch(slot->block(), blockId)) return inputControl->slewToKid(slot->object());
}

// --- Pilots that are won

void CharacterSelectionController::unlockCharacterNotification() {
    MenuController& menus = *GameController::instance()->menuController;
    // The exchange reads the flag and clears it in one step, so a demand for a unique pilot holds
    // for one unlock only.
    unlockItem(PilotVariant::Normal, std::exchange(menus.nextNormalPilotUnlockMustBeUnique, false));
}

void CharacterSelectionController::unlockGoldCharacterNotification() {
    ZDebug::Log("CharacterSelectionController.unlockGoldCharacterNotification");
    MenuController& menus = *GameController::instance()->menuController;
    // The flag has the opposite sense to the normal one: gold unlocks ask for a unique pilot
    // unless a random one was requested, and that request too is used up here.
    unlockItem(PilotVariant::Gold, !std::exchange(menus.nextGoldPilotUnlockMustBeRandom, false));
}

void CharacterSelectionController::unlockSecretCharacterNotification(const std::string& pilotId) {
    // Unlocked before it is shown, so that the carousel opens on a pilot the player already owns.
    EconomyController::unlockItem(pilotId);
    show(pilotId, false);
    GameController::instance()->showPanelWithName("SecretUnlockBanner", 0.3f);
}

// Asks for a unique pilot without reading or clearing the menus' flag, which stays set for the
// next normal unlock.
void CharacterSelectionController::unlockNewCharacterNotification() { unlockItem(PilotVariant::Normal, true); }

void CharacterSelectionController::unlockAllNonSecret(const char* variantEnding) {
    // The ending is added to each id to name the variant to unlock. Secret pilots and piggies are
    // left out.
    for (const auto& pilot : SpecialCharacterController::instance()->orderedCharacters)
        if (!pilot->isSecret() && !CharacterHead::isPiggy(pilot->characterID))
            EconomyController::unlockItem(pilot->characterID + variantEnding);
}

// --- The pilot in the plane

bool CharacterSelectionController::idIsValid(const std::string& headKey) { return slotForID(headKey); }

// Unlike playButtonWasPressed, this doesn't check that the pilot is unlocked.
void CharacterSelectionController::tryoutCharacter(const std::string& pilotId) {
    post("PlayerHeadWillChangeNotification", pilotId);
    GameController::instance()->tryCharacter(pilotId);
    GameController::instance()->showFitOutScreen(true);
}

void CharacterSelectionController::updateCharacterHead() {
    const GameController& game = *GameController::instance();
    ZDebug::Log("headKey = ", game.currentCharacterKey);
    if (DebugStatusController::isFed()) {
        DebugStatusController::pushConsoleHead(game.currentCharacterKey);
        DebugStatusController::pushConsoleLine("[CHARACTER] headKey: " + game.currentCharacterKey);
    }
    // With an empty key, or one that has no slot, the ship keeps its present head.
    if (game.currentCharacterKey.empty()) return;
    if (!idIsValid(game.currentCharacterKey)) return ZDebug::Log("Head key was not valid");
    // The head is made from the key in lower case, while characterDidChange gets it as
    // GameController holds it.
    setHeadWithKey(lowered(game.currentCharacterKey));
    // game is a reference, so after a fallback this reads the key that is current by then, not the
    // one that failed.
    SpecialCharacterController::instance()->characterDidChange(game.currentCharacterKey);
}

void CharacterSelectionController::setHeadWithKey(const std::string& headKey) {
    // The new head is made before the ship is touched; if that fails, the old head is still
    // mounted and its key still stored.
    const Ref<SceneObject> head = CharacterHead::make(headKey, goldPiggyHeadBlueprint);
    if (!head) return fallBackOnRandomPilot();
    EconomyController::setPlayerStringForKey("last loaded head key", headKey);
    PlayerController& ship = *GameController::instance()->player;
    ship.resetHead();
    // Must come before mount, since it destroys all children of headMount, and before ship.swapper
    // is replaced, since it clears the frames of the old swapper.
    clearOldHead();
    CharacterHead::mount(*head, *ship.headMount);

    ship.usingGoldPilot = CharacterHead::isGold(headKey);
    ship.swapper = head->componentBelow<ModelSwapAnimation>(true);
    // Gold pilots wear the goldMaterial of the slot on itemBlueprint, others the first material of
    // their own model. A head without a ModelSwapAnimation isn't dressed.
    if (ship.swapper)
        CharacterHead::dress(*ship.swapper, ship.usingGoldPilot
                                                ? itemBlueprint->component<CarouselItemSlot>()->goldMaterial
                                                : ship.swapper->getFirstMaterial());
    ship.SetGoldSparkles(ship.usingGoldPilot);
    ZDebug::Log("CharacterSelectionController.setHeadWithKey() complete");
}

/// If the random pilot has no head either, the ship keeps the one it has.
void CharacterSelectionController::fallBackOnRandomPilot() {
    // updateCharacterHead below can lead back here through setHeadWithKey. The flag is then
    // already true, so the second call returns at once and the recursion ends.
    if (std::exchange(isFallingBack_, true)) return;
    ZDebug::Log("New head was null. Updating with the random character");
    GameController::instance()->choosePilot(kRandomPilot);
    updateCharacterHead();
    isFallingBack_ = false;
}

void CharacterSelectionController::clearOldHead() {
    PlayerController& ship = *GameController::instance()->player;
    if (!ship.swapper) return;
    ship.swapper->clearFrames();
    // Loops over a copy, because destroying a child changes the mount's own list of children
    // during the loop.
    for (SceneObject* old : std::vector(ship.headMount->children())) World::current().destroyNow(*old);
}

}  // namespace game
