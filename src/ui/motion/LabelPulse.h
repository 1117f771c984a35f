#pragma once
#include "engine/interface/Label.h"

namespace game {

/// A label that has something new to say swells for a moment, in another colour.
class LabelPulse {
public:
    /// `scale` is its size at rest. Nothing happens while the host is hidden.
    void play(Component& host, const Ref<Label>& label, float scale, float factor, const Color& color,
              const Color& normalColor);

private:
    RoutineHandle running_;
};

}  // namespace game
