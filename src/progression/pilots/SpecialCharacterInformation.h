#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

/// Stands on a pilot's head and says what the carousel tells of him.
class SpecialCharacterInformation : public Component {
public:
    std::string secretInfoKey = "NOT_AVAILABLE_IN_MACHINE";  // of the text that shows while he is a secret
    std::string unlockedInfoKey;                             // of the credits that show once he is won
    std::string externalURLKey;                              // the setting that holds a link
};

}  // namespace game
