#pragma once
#include "engine/interface/Label.h"
#include "progression/pilots/PilotOutfit.h"

namespace game {

class OutfitPicture;

/// Leads to one part of a pilot's outfit, and shows what he has there.
class OutfitTab : public Component {
public:
    OutfitPart part{};
    Ref<OutfitPicture> picture;
    Ref<SceneObject> lock;  // in its place, until his level opens it
    Ref<Label> caption;
    Ref<SceneObject> mark;  // on the one that is open

    void show(CharacterMeta& pilot, bool isCurrent);
    void wasPressed();
};

}  // namespace game
