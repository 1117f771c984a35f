#pragma once
#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/Screen.h"

namespace engine {
class Button;
class Label;
class Slider;
}  // namespace engine

namespace game {

/// What the player of a desktop wants of the picture. Nothing changes until it is applied.
class VideoOptions : public Component {
public:
    Ref<Label> resolutionText, antialiasingText, fullscreenText, vSyncText;
    // Of each pair one shows: what can be turned off is on.
    Ref<Button> fullscreenTurnOnButton, fullscreenTurnOffButton, vSyncTurnOnButton, vSyncTurnOffButton;
    Ref<Button> applyButton;
    Ref<Slider> resSlider, antialiasingSlider;

    static constexpr int antialiasingValues[] = {0, 2, 4, 8};  // samples a pixel

    /// What the player has never chosen stays as the machine has it.
    static void BootApplyVideoPrefs();
    static int savedAntialiasingIndex();
    static void setSavedAntialiasingIndex(int index);
    static bool savedVSyncSetting();
    static void setSavedVSyncSetting(bool on);
    /// The resolutions that are large enough, fit on the display and have its shape.
    static std::vector<Resolution> usableResolutions(std::vector<Resolution> all, Resolution display);

    void panelWillMoveIn();
    void SetResolution(float index);
    void SetAntialiasing(float index);
    void SetFullscreen(bool on);
    void SetVsync(bool on);
    void Apply();
    /// Asks the player about changes that he would lose; true when it does.
    bool CheckForUnappliedOptions();

private:
    void showResolution();
    void showAntialiasing();
    void updateApplyButton();
    void applyWindow();
    bool wantsFullscreen() const;
    bool wantsVsync() const;

    std::vector<Resolution> resolutions;
    int currResIndex = 0, newAntialiasingIndex = 0, initialResSetting = 0;
    bool inSetup = false, initialFullscreenSetting = false;
};

}  // namespace game
