#pragma once
#include <vector>

#include "engine/interface/Label.h"
#include "engine/interface/WidgetRect.h"
#include "progression/pilots/PilotOutfit.h"

namespace game {

class CharacterDetailController;
class CharacterLevelUI;
class NotEnoughCurrencyPanel;
class OutfitChooser;
class OutfitTab;

/// On the page of a pilot: his level, and what the player makes of him.
class PilotRecordCard : public Component {
public:
    Ref<SceneObject> record;  // his level
    Ref<SceneObject> outfit;  // holds what the card has for those who earn levels
    Ref<Label> story;         // in its place: what gold brings, and why the random pilot has no levels
    Ref<CharacterLevelUI> stars;
    Ref<Label> experience;
    std::vector<Ref<OutfitTab>> tabs;
    Ref<OutfitChooser> chooser;
    Ref<Label> opensLater;    // below what the pilot has, until his level brings a choice
    Ref<SceneObject> others;  // sells other things to choose from
    Ref<Label> price;
    Ref<NotEnoughCurrencyPanel> currencyErrorPanel;
    Ref<WidgetRect> window;  // through which the pilot is seen

    void panelWillMoveIn();
    void showPart(OutfitPart part);
    void outfitDidChange();
    void buyOthers();
    void update() override;

private:
    void tellStory() const;
    void showOutfit();

    Ref<CharacterDetailController> page_;
    CharacterMeta* pilot_ = nullptr;  // none for those without levels
    OutfitPart part_{};
    double sellsFrom_ = 0;
};

}  // namespace game
