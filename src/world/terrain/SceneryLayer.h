#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace game {

/// Something that is seen only in some landscapes. While it is, it hangs beside its parent and not below it, so that a
/// shaking camera does not take it along.
class SceneryLayer {
public:
    void take(SceneObject& layer);
    void show();
    void hide();
    bool isShown() const { return layer_ && layer_->activeSelf(); }

    /// Without regard to letter case.
    static bool isAmong(const std::string& table, const std::vector<std::string>& tables);

private:
    Ref<SceneObject> layer_, parentCamera;
};

}  // namespace game
