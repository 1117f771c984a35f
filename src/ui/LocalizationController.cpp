/*
 * Looks up a lower-cased key in the single instance's texts and turns break tags into newlines;
 * without an instance or entry the result is empty.
 */
#include "ui/LocalizationController.h"

#include "engine/core/Text.h"

namespace game {

COMPONENT(LocalizationController) {}

std::string LocalizationController::stringForKey(std::string_view key) {
    const auto localization = instance();
    if (!localization) return {};
    const auto text = localization->texts.find(lowered(key));
    return text == localization->texts.end() ? std::string() : replaced(text->second, "<br>", "\n");
}

}  // namespace game
