#pragma once
#include <string>

#include "engine/core/Component.h"

namespace Tessera {

class AudioBankExternal;

/// Marks which bank of an `AudioBankExternal` belongs to its object. It does nothing by itself.
class AudioCreateStreamingBank : public Component {
public:
    Ref<AudioBankExternal> externalBank;
    std::string bankName;
    bool startPreload = true;
};

}  // namespace Tessera
