#pragma once
#include "engine/core/Component.h"

namespace game {

/// The row of the options that silences the music and leaves all other sounds.
class MusicToggle : public Component {
public:
    Ref<SceneObject> musicIsOnButton, musicIsOffButton;

    void panelWillMoveIn() { refresh(); }
    void turnMusic(bool on);

private:
    void refresh();
};

}  // namespace game
