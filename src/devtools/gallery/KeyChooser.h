#pragma once
#include "engine/core/Calls.h"
#include "engine/core/Component.h"
#include "engine/input/InputAction.h"

namespace engine {
class Label;
}

namespace game {

struct GalleryActions;

/// Lets the player choose the key that fires, and fires with it.
class KeyChooser : public Component {
public:
    Ref<Label> keyName, message;
    CallList fires;

    void start() override;
    void update() override;
    void disabled() override;

    /// Waits for a key. Called again, it keeps the old key.
    void choose();

private:
    GalleryActions& actions() const;
    bool accepts(const Binding& binding);
    void end(const std::string& text);
};

}  // namespace game
