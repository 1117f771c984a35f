#pragma once
#include "ui/motion/LabelPulse.h"

namespace game {

/// Base of the labels that show what the player owns. They swell when it grows and shrink when it is spent.
class CurrencyLabel : public Component {
public:
    Color normalColor = Color::white, plusColor = Color::blue, minusColor = Color::red;

protected:
    /// The text starts empty, so that a first amount shows with a pulse.
    void begin(const Ref<Label>& label);
    void showAmount(int amount);

    int lastAmount = 0;

private:
    Ref<Label> label_;
    float scale = 1;
    LabelPulse pulse_;
};

}  // namespace game
