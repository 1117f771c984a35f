#pragma once
#include "engine/interface/Button.h"
#include "engine/interface/Image.h"

namespace game {

/// Opens the store's own screen of achievements, and signs the player in for it.
class AchievementsOSButton : public Component {
public:
    Ref<Button> showAchievementOSButton;
    Ref<Image> iconImage, buttonImage;
    Ref<Texture> activeButton, inactiveButton;
    Ref<Texture> iOSIcon, iOSIconSignedIn, androidIcon, androidIconSignedIn, amazonIcon, amazonIconSignedIn;

    void panelWillMoveIn();
    void panelWillMoveOut();
    void tryToShowOsAchievementScreen();

private:
    void signIn();
    void checkAuthenticated(bool success);
    void refreshButtons(bool signedIn);
};

}  // namespace game
