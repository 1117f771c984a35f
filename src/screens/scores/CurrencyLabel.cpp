/*
 * Shows an amount and pulses the label by its change since the last call. begin() must run first,
 * as it supplies the label and its resting scale.
 */
#include "screens/scores/CurrencyLabel.h"

namespace game {

COMPONENT(CurrencyLabel) {
    FIELD(normalColor);
    FIELD(plusColor);
    FIELD(minusColor);
}

void CurrencyLabel::begin(const Ref<Label>& label) {
    label_ = label;
    scale = label->object().localScale().x;
    label->text.clear();
}

void CurrencyLabel::showAmount(int amount) {
    const int change = amount - std::exchange(lastAmount, amount);
    // From 100 to 601 the label swells by 2, from 100 to 600 only by 1.2.
    if (change > 0) pulse_.play(*this, label_, scale, change > 500 ? 2 : 1.2f, plusColor, normalColor);
    if (change < 0) pulse_.play(*this, label_, scale, 0.8f, minusColor, normalColor);
    label_->text = std::to_string(amount);
}

}  // namespace game
