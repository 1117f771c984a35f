/*
 * Lets the player rebind the gallery's fire action, and runs `fires` whenever that action is
 * pressed. `choose` starts listening, `accepts` judges each binding that is found, and `end`
 * closes every attempt by stopping the listening and showing the key now in force. The actions
 * belong to a GalleryPages above this object, so it must stand below one.
 */
#include "devtools/gallery/KeyChooser.h"

#include "devtools/gallery/GalleryPages.h"
#include "engine/interface/Label.h"

namespace game {

COMPONENT(KeyChooser) {
    FIELD(keyName);
    FIELD(message);
    FIELD(fires);
    MESSAGE(choose);
}

GalleryActions& KeyChooser::actions() const { return object().componentAbove<GalleryPages>()->actions; }

void KeyChooser::start() {
    actions().bindingFound = [this](InputAction&, const Binding& binding) { return accepts(binding); };
    actions().bindingAdded = [this](InputAction&, const Binding& binding) {
        end(nameOf(binding) + " fires from now on.");
    };
    keyName->text = nameOf(actions().fire.bindings[0]);
}

void KeyChooser::update() {
    if (actions().fire.wasPressed) fires();
}

void KeyChooser::disabled() {
    // Being switched off in the middle of a choice ends it, so that a later key press is not taken
    // for the answer.
    if (actions().isListening()) end("");
}

void KeyChooser::choose() {
    if (actions().isListening()) return end("All stays as it was.");
    actions().listenFor(actions().fire, actions().fire.bindings[0]);
    keyName->text = "...";
    message->text =
        "Press a key or a button of the controller. " + nameOf(actions().cancel.bindings[0]) + " keeps the old one.";
}

bool KeyChooser::accepts(const Binding& binding) {
    if (std::holds_alternative<MouseButton>(binding)) return false;  // mouse buttons are for the widgets
    // The cancel key ends the attempt, and the false after the comma keeps that key from being
    // bound to fire.
    if (actions().cancel.isBoundTo(binding)) return end("All stays as it was."), false;
    for (const InputAction* other : actions().actions()) {
        // Fire itself is passed over, so choosing the present key again is no clash.
        if (other == &actions().fire || !other->isBoundTo(binding)) continue;
        message->text = nameOf(binding) + " is taken by \"" + other->name + "\".";
        // Refuses without calling `end`, so the listening is not stopped here and the player can
        // try another key.
        return false;
    }
    return true;
}

void KeyChooser::end(const std::string& text) {
    actions().stopListening();
    // Read from the action at the end, so it names the new key after a success and the old one
    // after a cancel.
    keyName->text = nameOf(actions().fire.bindings[0]);
    message->text = text;
}

}  // namespace game
