#pragma once
#include <string>

#include "ui/language/LocalizedLabel.h"

namespace game {

/// Shows a setting.
class ConfigText : public LocalizedLabel {
public:
    std::string key = "game title";

    void start() override;
    void updateText();
};

}  // namespace game
