#pragma once
#include "engine/core/Component.h"
#include "engine/core/PerRun.h"

namespace engine {

/// Where the ears are. Only sources that are `positional` care.
class AudioListener : public Component {
public:
    /// Null without one.
    static AudioListener* current() { return there_->get(); }

    void enabled() override { *there_ = this; }
    void disabled() override;

private:
    static inline PerRun<Ref<AudioListener>> there_;
};

}  // namespace engine
