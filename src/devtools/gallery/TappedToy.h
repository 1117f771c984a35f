#pragma once
#include "toolkit/io/touch/WatchForTaps.h"

namespace game {

/// Swells under a finger, and turns a quarter at each tap.
class TappedToy : public Tessera::WatchForTaps {
public:
    int taps = 0;

protected:
    void Clicked() override;
    void BeganHovering() override { object().setLocalScale(object().localScale() * kSwelling); }
    void StoppedHovering() override { object().setLocalScale(object().localScale() / kSwelling); }

private:
    static constexpr float kSwelling = 1.15f;
};

}  // namespace game
