/*
 * Turns a key into the finished text of a label. updateText looks the key up, fills the place
 * "<1>", turns the gold marks into colour tags and sets the font last. A missing text shows as
 * "NOT FOUND: " with its key.
 */
#include "ui/language/LocalizedUIText.h"

#include <cmath>
#include <cstdio>

#include "engine/core/Text.h"
#include "engine/data/DataFolder.h"
#include "engine/input/Input.h"
#include "gameflow/GameController.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(LocalizedUIText) {
    BASE(LocalizedLabel);
    FIELD_NAMING(key, "text");
    FIELD(substituteControllerFireIcon);
    FIELD(substituteSaveFolder);
    MESSAGE(UpdateWithKey);
}

namespace {

/// The interface font has these signs where no text needs the letters.
std::string fireIcon() {
    const Ref<ControllerSupportManager> controls = ControllerSupportManager::instance();
    // Without a manager the sign for mouse or touch is used.
    const InputType device = controls ? controls->LastInputType : InputType::MouseOrTouch;
    if (device == InputType::MouseOrTouch) return "\uFB02";
    if (device == InputType::Keyboard) return "\u00B7";
    const Controller* controller = Input::activeController();
    return controller && nameOf(controller->model).starts_with("PlayStation") ? "\u00B0" : "\u2021";
}

}  // namespace

void LocalizedUIText::updateText() {
    std::string content = LocalizationController::stringForKey(key);
    if (content.empty()) content = "NOT FOUND: " + key;
    // With both switches on, the icon is put in first, and the folder finds only what it left.
    if (substituteControllerFireIcon) content = replaced(content, "<1>", fireIcon());
    if (substituteSaveFolder) content = replaced(content, "<1>", dataFolder().string());
    label().text = withGold(content);
    useCurrentFont();
}

std::string LocalizedUIText::withGold(const std::string& text) {
    constexpr Color gold = GameController::goldUIElementColor;
    // A part of 0.5 gives 127.5, rounded to 128 and written as 80. The mask keeps each part to two
    // digits, so the tag fits its buffer.
    const auto byte = [](float part) { return unsigned(std::lround(part * 255)) & 255u; };
    char tag[24];
    std::snprintf(tag, sizeof tag, "<color=#%02X%02X%02X%02X>", byte(gold.r), byte(gold.g), byte(gold.b), byte(gold.a));
    return replaced(replaced(text, "<goldopen>", tag), "<goldclose>", "</color>");
}

void LocalizedUIText::UpdateWithKey(const std::string& newKey) {
    key = newKey;
    // "game title" becomes "GAME_TITLE". The cast matters because toupper must not be given a
    // negative char.
    for (char& letter : key) letter = letter == ' ' ? '_' : char(std::toupper(static_cast<unsigned char>(letter)));
    // A hidden label gets its new text from enabled() later.
    if (object().isActive()) updateText();
}

}  // namespace game
