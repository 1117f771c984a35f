#pragma once
#include <string>

#include "engine/core/Component.h"

namespace engine {
class AudioClip;
}

namespace Tessera {

class AudioBankExternal;

/// Gives the source beside it a sound from an `AudioBankExternal`, as soon as that knows it.
class AudioStreamFromFile : public Component {
public:
    std::string fileName;  // or a part of it
    bool threeD = true;
    bool autoPlay = true;  // again and again
    Ref<AudioBankExternal> externalBank;
    bool popluateFromExternal = false;  // it looks for nothing: somebody else gives the source its clip

    bool success = false;  // a file was found; there is no second try

    void update() override;
    void destroyed() override;

private:
    void stream(const std::string& address);

    Ref<AudioClip> clip_;
};

}  // namespace Tessera
