#pragma once

namespace game {

/// The publisher's own analytics.
struct PambaSDKLauncher {
    /// Tells it what the player owns now.
    static void SetUserProfile();
};

}  // namespace game
