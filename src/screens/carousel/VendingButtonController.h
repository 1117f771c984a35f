#pragma once
#include "engine/core/PerRun.h"
#include "engine/interface/Selectable.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

class CarouselItemSlot;
class VendingItemController;

/// Base of the buttons and labels around a carousel. It hands them to its store, and passes their presses on.
class VendingButtonController : public Component {
public:
    Ref<Label> progressionLabel, priceLabel, creditsLabel, nameLabel, infoLabel;
    Ref<Image> itemNameSlug;
    Ref<SceneObject> playButton, buyButton, lockButton, infoButton, creditsButton, rentButton;
    /// Two widgets that nobody sees: while one has the focus, left and right move its row.
    Ref<Selectable> carouselNavSelectable, terrainNavSelectable;

    static inline PerRun<Ref<VendingButtonController>> lastActive;
    static bool carouselNavSelected() { return *lastActive && hasFocus((*lastActive)->carouselNavSelectable); }
    static bool terrainNavSelected() { return *lastActive && hasFocus((*lastActive)->terrainNavSelectable); }

    void panelWillMoveIn();
    void showButtonWasPressed();
    void playButtonWasPressed();
    /// Calls the store, if there is one.
    void forward(void (VendingItemController::*operation)());

protected:
    virtual void attachVendor() {}
    /// Hands over the widgets that all bars have.
    void attach(VendingItemController& store);
    virtual void showSelection(CarouselItemSlot&) {}
    Ref<VendingItemController> vendor();

private:
    static bool hasFocus(const Selectable* widget) { return widget && widget->isSelected(); }
    void selectionChanged();

    Ref<VendingItemController> theVendor;
};

}  // namespace game
