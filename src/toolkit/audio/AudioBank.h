#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace engine {
class AudioClip;
}

namespace Tessera {

/// Sounds that take turns in a random order, on the channels of the `AudioController`. All are heard before any comes
/// again.
class AudioBank : public Component {
public:
    std::vector<Ref<AudioClip>> clips;
    std::string audioBankName;
    float volume = 1;
    bool autoPlayBank = false, musicBank = false;  // with both it plays one after the other by itself

    void start() override;
    /// It plays on when its object is shown again.
    void enabled() override;
    void PlayRandomFromBank();

private:
    Routine autoPlay();
    /// None when the bank is empty.
    Ref<AudioClip> playCurrent();
    void advance();

    size_t lastPlayed = 0;  // the next one
    bool isShuffled = false;
};

}  // namespace Tessera
