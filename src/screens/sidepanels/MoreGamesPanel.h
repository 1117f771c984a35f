#pragma once
#include <vector>

#include "foundation/SingletonNode.h"
#include "ui/input/IVariableDefaultSelectable.h"

namespace game {

struct GameEntity;

/// The studio's other games, a banner for each.
class MoreGamesPanel : public SingletonNode<MoreGamesPanel>, public IVariableDefaultSelectable {
public:
    Ref<SceneObject> bannerBlueprint, bannerParent;

    /// Adds banners to those that are there.
    void Populate(const std::vector<GameEntity>& games);
    void panelWillMoveIn();
    Ref<Selectable> defaultSelectable() override { return buttons_.empty() ? nullptr : buttons_.front(); }

private:
    std::vector<Ref<Selectable>> buttons_;
};

}  // namespace game
