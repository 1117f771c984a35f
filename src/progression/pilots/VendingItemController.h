#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/PerRun.h"
#include "progression/pilots/PilotVariant.h"
#include "screens/carousel/CarouselWidgets.h"
#include "store/KnownItems.h"

namespace engine {
class Camera;
class Material;
class Renderer;
class Texture;
}  // namespace engine

namespace game {

class BackgroundTileAnimator;
class CarouselInputHandler;
class CarouselItemGroup;
class CarouselItemSlot;
class ListOfBlueprints;

/// Base of the carousels on which the player chooses and buys. It opens and closes the screen and decides which buttons
/// the item in the middle has; the slots show themselves, and the input handler moves them. Its sources:
/// VendingItemController.cpp (the screen), VendingItemControllerPrizes.cpp (prizes and the day's rental) and
/// VendingItemControllerAuthoring.cpp.
class VendingItemController : public Component, public CarouselWidgets {
public:
    // --- Set by the scene
    std::string stateKey = kChosenBoostKey;  // under which the player store keeps the choice
    std::string defaultItemKey;              // what a new player owns
    std::string lightRigKey;
    Ref<ListOfBlueprints> geometryBlueprints;  // the items' models, named after them
    Ref<SceneObject> itemBlueprint;            // each slot is a copy of it
    std::vector<std::string> itemOrderList;
    std::vector<Ref<Texture>> backdropTextureList;  // named after their keys, in any folder
    Ref<Texture> defaultBackdropTexture;
    Ref<Renderer> backdropRenderer;
    Ref<Camera> itemSelectionCamera;
    Ref<SceneObject> selectionRoot;  // each child is a place of the row
    Ref<CarouselInputHandler> inputControl;
    Ref<BackgroundTileAnimator> background;
    Ref<Material> blackMaterial;
    std::vector<std::string> kioModeItemWhitelist;  // an empty list keeps all
    bool useItemGroups = false;

    // --- Its state
    Ref<SceneObject> buttonController;
    std::vector<Ref<CarouselItemSlot>> allItems;
    std::vector<Ref<CarouselItemGroup>> allGroups;
    Ref<CarouselItemSlot> currentSelection;
    Ref<CarouselItemSlot> lastItemViewed;  // where it opens next time
    std::string rentCharacterKey;          // whom the player can borrow today; empty for nobody
    std::string prepickedUnlockKey;        // the next prize, if it was drawn ahead
    static inline PerRun<bool> lastUnlockWasDuplicate;

    virtual void bootstrap();

    // --- Opening and closing
    /// Opens where the player last looked, or at today's rental, or at the stored choice.
    virtual void show();
    /// Opens at this item; at the stored choice for an empty key. A gift brings panels of its own.
    virtual void show(const std::string& itemKey, bool isFromBoostGift);
    virtual void showPanels() {}
    /// Closes the carousel and leads back to the hangar.
    virtual void hide();
    virtual void hide(bool fitoutLoad);
    virtual void hideWithoutFitout();
    virtual void enableVendingController(bool state);
    bool isOpen() const { return isOpen_; }

    // --- The items
    std::string currentSelectedID() const;
    void findAllItems();
    Ref<CarouselItemSlot> slotForID(const std::string& itemKey);
    Ref<CarouselItemSlot> randomItem() const;
    int unlockedItemCount() const;
    bool itemCanBeUnlocked(const std::string& itemID);
    void removeItemFromCarousel(const std::string& itemID);
    void removeItemFromCarousel(CarouselItemSlot& slot);
    virtual void updateHeadDisplays();
    virtual void updateProgression();
    /// How many of the pilots the player has, as "3/30".
    static std::string characterCollectionProgression();

    // --- The one in the middle
    void moveToItem(const std::string& itemKey);
    void moveToRandomItem();
    void carouselSelectionDidChange(Ref<CarouselItemSlot> theSlot);
    void changeSelection(CarouselItemSlot& theSlot);
    void hideUnselected() { showOthers(false); }
    void showUnselected() { showOthers(true); }
    void resetAllToIdle();
    virtual void setBackdropForSlot(CarouselItemSlot&) { setBackdropTextureWithID({}); }
    void setBackdropTextureWithID(const std::string& itemID);

    // --- Which buttons show
    virtual void activatePlayButton();
    virtual void activateInfoButton();
    virtual void activateLockButton();
    virtual void activateBuyButton();
    virtual void activateCoinButton();
    virtual void activateTicketButton();

    // --- What they do
    void showButtonWasPressed();
    void backButtonWasPressed() { hide(); }
    void backButtonWasPressedFromQuestReward();
    void showPrizesFromItemSelector();
    void showGoldPrizesFromItemSelector();
    virtual void playButtonWasPressed() {}
    virtual void infoButtonWasPressed() {}
    virtual void linkButtonWasPressed() {}
    virtual void infoActionButtonWasPressed() {}
    virtual void infoActionBackButtonWasPressed() {}
    virtual void upgradeButtonWasPressed() {}
    virtual void rentButtonWasPressed();
    virtual void buyButtonWasPressed();
    virtual void buyTicketsButtonWasPressed() {}

    // --- Prizes
    /// Draws a pilot, unless one was drawn ahead, gives it to the player and opens on it.
    virtual void unlockItem(PilotVariant variant, bool unique);
    void prepickUnlockForPrizeMachine(bool& isDuplicate, PilotVariant variant, bool unique);
    virtual void showWinAPrizeInCarouselButton();
    void explodeItemAfterDelay(const std::string& itemID, float delay);
    void explodeBoostAfterDelay(const std::string& itemID, float delay);

    // --- One locked pilot a day can be borrowed for the price of an advert
    /// The pilot of the day; empty when he has been borrowed, or when nobody is left to borrow.
    std::string getTodayRent();
    bool hasRentableCharacter();
    /// Whether the banner can offer a pilot to borrow. Analytics hears of it.
    bool isShowRentBanner();
    bool canRentCurrentCharacter() const;
    void updateRentTodayUsed();
    std::vector<Ref<CarouselItemSlot>> rentableItems() const;
    Ref<CarouselItemSlot> rentableRandom() const;

    // --- For those who build a carousel by hand
    std::vector<std::string> allGeometryNames() const;
    Ref<SceneObject> geometryWithName(const std::string& checkName) const;
    static std::string filteredItemID(const std::string& rawID);
    void fillOrderList();
    void updateAllGeometry();
    void updateGeometry(CarouselItemSlot& theItem);
    void attachGeometry(CarouselItemSlot& theItem, const SceneObject& model);
    void showItemInEditor(const std::string& itemKey);
    /// Opens, and takes a picture of each item for the pages of the stores. Those of the last time are thrown away.
    void screenShotAllItems();

protected:
    /// What is seen and heard when the selected item has become the player's.
    void celebrateSelection();
    void switchInput(bool on);

private:
    void close();
    void showOthers(bool shown);
    void showAction(const Ref<SceneObject>& button);
    Routine changeBackdropWhenStill();
    Routine shootItems();
    std::string pickPrize(PilotVariant variant, bool unique) const;
    void awardExperience(const std::string& pilotId);
    static void startExplosion();

    bool isOpen_ = false;
    bool rentCharacterAlreadyOpened = false;
    bool slotClockIsActive = false;
    int slotClockCountdown = 0;  // tenths of a second until the backdrop changes
    Ref<CarouselItemSlot> changeToSlot;
};

}  // namespace game
