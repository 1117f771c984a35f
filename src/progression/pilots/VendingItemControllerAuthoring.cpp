// For those who make content: fills a carousel that is laid out by hand with the models that are named after its
// items, and takes their pictures.
#include "devtools/capture/InAppPurchaseScreenshotMaker.h"
#include "engine/core/Text.h"
#include "engine/core/World.h"
#include "foundation/pools/ListOfBlueprints.h"
#include "progression/pilots/VendingItemController.h"
#include "screens/carousel/CarouselInputHandler.h"
#include "screens/carousel/CarouselItemSlot.h"
#include "screens/carousel/CarouselMoveOnSelect.h"

namespace game {

// Both dashes and dots become underscores, so a model called "Red-Fox.2" answers to "red_fox_2".
std::string VendingItemController::filteredItemID(const std::string& rawID) {
    return lowered(replaced(replaced(rawID, "-", "_"), ".", "_"));
}

// These names are lowered only: they keep the dashes and dots that geometryWithName would turn
// into underscores.
std::vector<std::string> VendingItemController::allGeometryNames() const {
    std::vector<std::string> names;
    for (const Ref<SceneObject>& model : geometryBlueprints->blueprints)
        if (model) names.push_back(lowered(model->name));
    return names;
}

// Only the model's name is filtered; the key is merely lowered. A key must therefore be written
// with underscores to match. The first match wins, and null means that no model has that name.
Ref<SceneObject> VendingItemController::geometryWithName(const std::string& checkName) const {
    for (const Ref<SceneObject>& model : geometryBlueprints->blueprints)
        if (model && filteredItemID(model->name) == lowered(checkName)) return model;
    return nullptr;
}

void VendingItemController::fillOrderList() {
    itemOrderList.clear();
    for (const CarouselItemSlot* slot : selectionRoot->componentsBelow<CarouselItemSlot>(true))
        itemOrderList.push_back(slot->itemIdKey);
}

void VendingItemController::updateAllGeometry() {
    for (CarouselItemSlot* slot : selectionRoot->componentsBelow<CarouselItemSlot>(true)) {
        updateGeometry(*slot);
        slot->setInitialRotation();
    }
}

void VendingItemController::updateGeometry(CarouselItemSlot& theItem) {
    constexpr int kMostFrames = 6;
    // The old models go first, so that filling a slot again does not stack copies.
    theItem.destroyModels();
    // Frame 0 is the plain key, and frames 1 to 6 add "_frame_1" to "_frame_6". A gap in the
    // numbers is skipped and does not end the search.
    for (int frame = 0; frame <= kMostFrames; ++frame) {
        const std::string ending = frame ? "_frame_" + std::to_string(frame) : "";
        if (const Ref<SceneObject> model = geometryWithName(theItem.itemIdKey + ending))
            attachGeometry(theItem, *model);
    }
}

void VendingItemController::attachGeometry(CarouselItemSlot& theItem, const SceneObject& model) {
    SceneObject& copy = instantiate(model, theItem.mountPoint);
    theItem.addModel(copy);
    // Position, scale and rotation are set after the copy is made, so whatever the blueprint
    // itself carries has no effect on how it sits in the slot.
    copy.setLocalPosition({});
    copy.setLocalScale({1, 1, 1});
    copy.setLocalRotation({});
}

void VendingItemController::showItemInEditor(const std::string& itemKey) {
    allItems.clear();
    findAllItems();
    resetAllToIdle();
    const Ref<CarouselItemSlot> slot = slotForID(itemKey);
    if (!slot) return;
    inputControl->snapToKid(slot->object());
    slot->object().component<CarouselMoveOnSelect>()->snapToShowPosition();
}

void VendingItemController::screenShotAllItems() {
    // The screen has to be open first, because the loop in shootItems runs only while isOpen_
    // holds.
    show({}, false);
    run(shootItems());
}

Routine VendingItemController::shootItems() {
    const InAppPurchaseScreenshotMaker screenShooter;
    screenShooter.setupAutoScreenshots();
    co_await seconds(1);  // the panels come in
    // The size and isOpen_ are read again after each pair of waits, so closing the screen or
    // shortening the list ends the run at the next item.
    for (std::size_t i = 0; i < allItems.size() && isOpen_; ++i) {
        const std::string key = lowered(allItems[i]->itemIdKey);
        moveToItem(key);
        co_await seconds(0.5);  // the model steps forward, and the backdrop follows
        InAppPurchaseScreenshotMaker::screenshot(screenShooter.inAppDir, key);
        // Without this wait the next moveToItem could change the scene before the picture is
        // taken.
        co_await nextFrame();  // the picture is taken at the end of this one
    }
}

}  // namespace game
