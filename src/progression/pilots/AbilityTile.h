#pragma once
#include "engine/core/Component.h"

namespace engine {
class CanvasGroup;
class Image;
class Label;
}  // namespace engine

namespace game {

class PilotAbility;

/// Tells of one ability.
class AbilityTile : public Component {
public:
    Ref<Image> icon;
    Ref<Label> title, description;
    Ref<CanvasGroup> contents;  // faint while it is not earned
    Ref<SceneObject> lock;
    Ref<Label> lockLevel;

    /// With no ability it hides. `missingLevel` is the one that the pilot has yet to reach for it, or 0.
    void show(const Ref<PilotAbility>& ability, int missingLevel = 0);
};

}  // namespace game
