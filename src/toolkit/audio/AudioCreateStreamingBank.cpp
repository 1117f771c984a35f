#include "toolkit/audio/AudioCreateStreamingBank.h"

#include "toolkit/audio/AudioBankExternal.h"

namespace Tessera {

COMPONENT(AudioCreateStreamingBank) {
    FIELD(externalBank);
    FIELD(bankName);
    FIELD(startPreload);
}

}  // namespace Tessera
