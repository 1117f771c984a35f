#pragma once
#include <string>

#include "progression/pilots/VendingItemController.h"

namespace game {

class CharacterMeta;
class ObjectSpacer;
class TerrainNubbinController;

/// The carousel on which the player chooses a pilot. It builds a place for each one while the game starts, puts the
/// chosen head on the ship, and gives out the pilots that are won.
class CharacterSelectionController : public VendingItemController {
public:
    Ref<TerrainNubbinController> nubbins;
    std::string secretTextureName;     // the backdrop of secret pilots
    Ref<ObjectSpacer> carouselSpacer;  // none is the one on `selectionRoot`
    Ref<SceneObject> itemGroupBlueprint;
    bool useGoldPilots = false;
    Ref<SceneObject> goldPiggyHeadBlueprint;

    static inline PerRun<bool> usingItemGroups;

    void bootstrap() override;
    void bootstrapDidComplete();
    void update() override;
    void buildCarosel() { run(spaceOutCharacterHeadBuilding()); }
    void addHead(CharacterMeta& pilot);
    void AddGoldHead(CharacterMeta& pilot);

    void enableVendingController(bool state) override;
    void showPanels() override;
    void setBackdropForSlot(CarouselItemSlot& theSlot) override;
    /// The next plain `show` opens where it stands now.
    void storeCurrentSlot() { lastItemViewed = currentSelection; }

    // --- Buttons
    void playButtonWasPressed() override;
    void infoButtonWasPressed() override;
    void linkButtonWasPressed() override;
    void infoActionButtonWasPressed() override;
    void infoActionBackButtonWasPressed() override;
    void upgradeButtonWasPressed() override;
    void rentButtonWasPressed() override;
    void showPrizesFromCharacterSelector() { showPrizesFromItemSelector(); }

    // --- From world to world
    void moveToPrevBlock();
    void moveToNextBlock();
    void moveToBlock(const std::string& blockId);

    // --- The pilot in the plane
    bool idIsValid(const std::string& headKey);
    void tryoutCharacter(const std::string& pilotId);
    void setHeadWithKey(const std::string& headKey);
    void clearOldHead();

    // --- For developers
    void debugUnlockAllNonSecretCharacters() { unlockAllNonSecret(""); }
    void debugUnlockAllNonSecretGoldCharacters() { unlockAllNonSecret("_gold"); }

private:
    Routine spaceOutCharacterHeadBuilding();
    bool hasPlaceFor(const CharacterMeta& pilot) const;
    Ref<CarouselItemGroup> groupOf(const CharacterMeta& pilot) const;

    void unlockCharacterNotification();
    void unlockGoldCharacterNotification();
    void unlockSecretCharacterNotification(const std::string& pilotId);
    void unlockNewCharacterNotification();
    void unlockAllNonSecret(const char* variantEnding);
    void rentCharacterAdDidComplete(const std::string& pilotId, bool rewarded);

    void updateCharacterHead();
    void fallBackOnRandomPilot();

    bool isFallingBack_ = false;
};

}  // namespace game
