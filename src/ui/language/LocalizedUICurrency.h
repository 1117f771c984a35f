#pragma once
#include "ui/language/LocalizedLabel.h"

namespace game {

/// An amount that stays in view while the language changes.
class LocalizedUICurrency : public LocalizedLabel {
public:
    void start() override;
    void setCurrencyValue(int amount);
};

}  // namespace game
