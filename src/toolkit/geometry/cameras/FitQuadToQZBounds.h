#pragma once
#include "engine/core/Component.h"

namespace Tessera {

class QZBounds;

/// Makes its object, a quad that has been laid flat, as wide and deep as a box.
class FitQuadToQZBounds : public Component {
public:
    Ref<QZBounds> target;
    bool setOnAwake = true;

    void created() override {
        if (setOnAwake) UpdateQuad();
    }
    void UpdateQuad();
};

}  // namespace Tessera
