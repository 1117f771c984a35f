#pragma once
#include <string>

#include "engine/core/Component.h"

namespace engine {
class Picture;
class Texture;
}  // namespace engine

namespace game {

class SharePolariod;

/// Hands a picture and a message to the device, and leaves the screen they came from when the player is back.
class ShareController : public Component {
public:
    bool shareFromHighScore = true;
    bool sharingPanelIsShowing = false;  // the device has the player's attention

    static std::string CurrentLanguage();
    static bool LangIsChineseSimplified();

    void bootstrap();
    /// With the score of the run and a link to the game.
    void shareThisImage(const SharePolariod& photo);
    void shareThisMessageWithImage(const std::string& message, const Texture& image);
    void applicationPaused(bool paused);

private:
    enum class Trouble { none, notWritten, noSpace };

    void share(const Picture& picture, const std::string& message, const std::string& link);
    Routine imitate(std::string message, std::string link);
    void playerIsBack();
    static bool stays(const char* panelName);
    Routine finish(Trouble trouble);

    bool isBusy_ = false;  // until the screen is left
};

}  // namespace game
