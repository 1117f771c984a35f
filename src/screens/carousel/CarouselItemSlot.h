#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "progression/pilots/PilotVariant.h"

namespace engine {
class Label;
class Material;
class ParticleSystem;
}  // namespace engine

namespace game {

class CarouselItemGroup;
class CharacterMeta;
class ModelSwapAnimation;
class SpecialCharacterInformation;
class VendingItemController;
struct CarouselWidgets;

ENUM(CarouselItemState, unknown, unlocked, secret, info, defaultUnlocked, locked);

/// One pilot or boost on a carousel: in its colours when the player has it, grey when not, black while it is a secret.
class CarouselItemSlot : public Component {
public:
    std::string itemIdKey = "MAIN_CAT";
    std::string baseItemKey;                                 // a pilot's id without "_gold"
    std::string secretInfoKey = "NOT_AVAILABLE_IN_MACHINE";  // keys of texts
    std::string unlockedInfoKey;
    std::string externalURLKey;  // the setting that holds a link
    CarouselItemState defaultState = CarouselItemState::unknown;
    Ref<SceneObject> geometry;  // what comes forward when it is selected
    Ref<SceneObject> mountPoint;
    Ref<ModelSwapAnimation> swapper, secondaySwapper;
    Ref<Material> unlockedMaterial, blackMaterial, lockedMaterial, goldMaterial;
    Ref<SceneObject> goldPiggyBlueprint;
    Ref<ParticleSystem> itemParticleEffect;  // plays while it is unlocked
    bool killOnAndroid = false;

    Ref<SpecialCharacterInformation> headInfo;
    CharacterMeta* headMeta = nullptr;  // the roster's; a boost has none
    bool isGoldVariant = false, showAsGoldVariant = false;
    bool isSelected = false;
    std::function<void()> onRentOver;

    void created() override;

    void attachHead(CharacterMeta& pilot, PilotVariant variant);
    Ref<CarouselItemGroup> group() const;
    /// The world that the pilot belongs to.
    std::string block() const;

    /// Whether the player has it. This is also where a rent that has run out ends.
    bool isUnlocked();
    bool shouldShowInfoButton() { return defaultState == CarouselItemState::info && !isUnlocked(); }
    bool shouldShowSecretButton() { return defaultState == CarouselItemState::secret && !isUnlocked(); }

    virtual void carouselSlotWasSelected() { object().sendUp("carouselSelectionDidChange", this); }
    virtual void updateHeadDisplay();
    virtual void updateInfoFields(const CarouselWidgets& widgets);
    void checkCreditsButton(const Ref<Label>& label, const Ref<SceneObject>& button) const;
    void checkBoostForMaterialChange();

    // --- The page on which it stands alone
    virtual void infoButtonWasPressed(VendingItemController& controller) { showAlone(controller); }
    virtual void upgradeButtonWasPressed(VendingItemController& controller) { showAlone(controller); }
    virtual void infoActionButtonWasPressed(VendingItemController&) {}
    virtual void infoActionBackButtonWasPressed(VendingItemController& controller);

    // --- Models
    void setInitialRotation();
    void destroyModels();
    void addModel(SceneObject& model);

    // --- What the player can make of the pilot
    const std::vector<std::string>& possibleTerrains() const;
    const std::vector<std::string>& possibleShips() const;
    void rerollAlternateTerrains(int count);
    void rerollAlternateShips(int count);
    void rerollAlternateAbilities(int count, const std::string& pilotId);
    void changeTerrain(const std::string& key);
    void changeShip(const std::string& key);
    void changeAbilitySlotOne(const std::string& key);
    void changeAbilitySlotTwo(const std::string& key);
    void changeAbilitySlotThree(const std::string& key);

private:
    void mountHead();
    CarouselItemState startingState() const;
    std::string displayName() const;
    std::string rentDuration() const;
    void showLevel(const Ref<SceneObject>& levelParent) const;
    void showLink(const CarouselWidgets& widgets) const;
    void showAlone(VendingItemController& controller);
    Routine updateTimeDisplay(Ref<Label> label);

    bool unlocked = false;
    RoutineHandle countdown_;
};

}  // namespace game
