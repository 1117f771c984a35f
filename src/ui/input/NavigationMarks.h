#pragma once
#include "engine/interface/Selectable.h"

// What a widget can tell the PanelUINavigation above it.
namespace game {

/// Keys and controllers pass its widget by.
class IgnoreInNavigation : public Component {};

/// Where the focus goes when its widget, or all of its toggle set, cannot take it.
class InactiveNavRedirect : public Component {
public:
    Ref<Selectable> redirectTarget, backupRedirectTarget;
};

/// Submitting its widget also clicks another one, or whichever shows in that one's place.
class RedirectSubmitEvent : public Component {
public:
    Ref<Selectable> targetToggleSetMember;
};

}  // namespace game
