#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace engine {
class AudioSource;
}

namespace Tessera {

/// One knob for all sources below it. They keep their own volumes until it is first turned.
class AudioSetChildVolume : public Component {
public:
    float volume = 1;

    void start() override;
    void update() override;

private:
    std::vector<Ref<AudioSource>> sources;
    float volumeCache = 1;
};

}  // namespace Tessera
