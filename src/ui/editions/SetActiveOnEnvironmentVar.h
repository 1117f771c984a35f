#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

/// Shows or hides its object by a setting, whenever its panel arrives.
class SetActiveOnEnvironmentVar : public Component {
public:
    std::string key, value;    // the setting is to have this value, in any letter case
    bool valueIsBool = false;  // or to say yes
    bool activeWhenFalse = false;

    void panelWillMoveIn();
};

/// Hides its object for good once a setting says yes.
class DisableUIOnStringForKey : public Component {
public:
    std::string key;

    void panelWillMoveIn();
};

}  // namespace game
