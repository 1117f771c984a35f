#pragma once
#include <string>

#include "engine/core/Component.h"

namespace engine {
class Label;
class RawImage;
}  // namespace engine

namespace game {

class CharacterMeta;
class HeadDisplayRenderer;

/// Puts a pilot forward after a flight: the same one, however often it comes, until the next flight has ended.
class CharacterPurchasePanel : public Component {
public:
    Ref<RawImage> displayImage;
    Ref<Label> priceLabel, titleLabel;
    bool useTryCharacter = false;  // the one who is on trial, in place of one that the player lacks
    bool giveBonusCoins = false;
    bool needsInternet = true;  // for panels that lead to a purchase or to an advert

    void start() override;
    void panelWillMoveIn();
    void panelDidMoveOut();
    void resetPanel() { firstrun = true; }

protected:
    virtual void loadCharacterImage(const Ref<HeadDisplayRenderer>& display);

    Ref<HeadDisplayRenderer> theHeadDisplay;
    std::string offeredID_;

private:
    bool chooseHeadToOffer();
    static bool isOfferable(const CharacterMeta& pilot);
    bool refuse(const char* reason);

    bool firstrun = true;
};

}  // namespace game
