#pragma once
#include "engine/core/Component.h"
#include "toolkit/io/touch/QZGUITouch.h"

namespace Tessera {

/// Keeps for each touch the list of those who want it, until the frame in which the touch ends is over.
class QZGUIInput : public Component {
public:
    void lateUpdate() override;

    static QZGUITouch& GetGUITouch(QZUserInput& input);
};

}  // namespace Tessera
