/*
 * Puts the text that guidText shows at the moment of the call on the clipboard.
 */
#include "services/support/SupportDataSentPanel.h"

#include "engine/interface/Label.h"
#include "engine/services/Clipboard.h"

namespace game {

COMPONENT(SupportDataSentPanel) {
    FIELD(guidText);
    MESSAGE(copyToClipboard);
}

void SupportDataSentPanel::copyToClipboard() { clipboard().copy(guidText->text); }

}  // namespace game
