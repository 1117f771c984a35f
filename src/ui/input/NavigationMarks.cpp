/*
 * Registers the three marks and their fields; they hold data and no behaviour.
 */
#include "ui/input/NavigationMarks.h"

namespace game {

COMPONENT(IgnoreInNavigation) {}

COMPONENT(InactiveNavRedirect) {
    FIELD(redirectTarget);
    FIELD(backupRedirectTarget);
}

COMPONENT(RedirectSubmitEvent) { FIELD(targetToggleSetMember); }

}  // namespace game
