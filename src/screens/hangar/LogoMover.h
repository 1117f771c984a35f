#pragma once
#include "engine/draw/models/MeshRenderer.h"
#include "ui/language/SystemLanguage.h"

namespace engine {
class Camera;
}

namespace game {

class WidescreenUIMask;

/// Moves the title over the screens. Its places are those of its own camera's picture, from 0 to 1 in x and y, z before
/// the camera.
class LogoMover : public Component {
public:
    Ref<SceneObject> geometry;  // the letters, moved in their parent's space
    Ref<MeshRenderer> backdrop;
    Ref<SceneObject> ornament;            // only in the middle: below the top there is a real plane
    Vector3 moveInOffset, moveOutOffset;  // where a slide comes from and goes to
    Vector3 homeScreenPosition{0.5f, 0.5f, 10};
    Vector3 homeScreenTopPosition{0.5f, 0.8f, 10};
    Vector3 activeTopPosition;                          // where the top is on this screen
    Vector3 homeScreenRotation, homeScreenTopRotation;  // local, in degrees
    Vector3 homeScreenScale{1, 1, 1};                   // at the top
    Ref<Camera> myCamera;
    Ref<SceneObject> logo_EN, logo_CN, logo_HK;
    float currentRatio = 0, screenRatio = 0;  // width by height, with and without the mask
    Ref<WidescreenUIMask> uiMask;
    bool isAtTop = false;

    // --- At once
    void goToOffscreenStart();
    void goToOffscreenEnd();
    void goToScreenCenter(bool updateForEnding);
    void jumpToTop();
    void goToScreenTop();
    void hideBackdrop();
    void showBackdrop();

    // --- In a moment
    void moveIn(bool updateEndPosition);
    void moveInAtTop();
    void moveToTopScreen();
    void moveOut();
    void fadeInBackdrop();
    void fadeOutBackdrop();

    void ShowTargetLogo(SystemLanguage language);
    void updateTopPosition();

    void start() override;

private:
    static SystemLanguage loadSystemLanguage();
    void surroundingsDidChange();
    void setPlace(const Vector3& viewportPoint);
    void bringIntoView();
    void showOrnament(bool shown);
    void slide(float time, std::function<void(float)> step, std::function<void()> completion = {});
    void slideIn(float time);

    RoutineHandle sliding, fading;
};

}  // namespace game
