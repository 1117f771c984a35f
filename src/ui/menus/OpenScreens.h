#pragma once

namespace game {

/// Before each hangar and each flight: all that is open goes, and nothing that was still to come does, since it would
/// lie over them.
void leaveOpenScreens();
/// Keeps the flight's own panels, or lets them come.
void leaveOpenScreensForFlight();

}  // namespace game
