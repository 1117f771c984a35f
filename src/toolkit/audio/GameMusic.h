#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace engine {
class AudioSource;
}

namespace Tessera {

/// Keeps one of the sources below it playing, each time any of them.
class GameMusic : public Component {
public:
    void start() override;
    /// It goes on when its object is shown again.
    void enabled() override;

private:
    Routine keepPlaying();

    std::vector<Ref<AudioSource>> sources;
    Ref<AudioSource> picked;
};

}  // namespace Tessera
