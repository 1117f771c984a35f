#pragma once
#include <string>

#include "ui/language/LocalizedLabel.h"

namespace game {

/// A text for shop windows and exhibitions: where it is missing, the label stays empty and does not complain.
class LocalizedUIDemoText : public LocalizedLabel {
public:
    std::string key = "game title";

    void enabled() override { updateText(); }
    void updateText();
};

}  // namespace game
