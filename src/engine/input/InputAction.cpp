/*
 * Keeps each action in the list of its set for as long as it lives, so the set must be built
 * before the action and outlive it; as members of a derived set, actions do both.
 */
#include "engine/input/InputAction.h"

#include <algorithm>

#include "engine/input/ActionSet.h"

namespace engine {

std::string nameOf(const Binding& binding) {
    return std::visit([](auto control) { return nameOf(control); }, binding);
}

InputAction::InputAction(ActionSet& set, std::string name, std::initializer_list<Binding> bindings)
    : name(std::move(name)), bindings(bindings), set_(set) {
    set_.actions_.push_back(this);
}

InputAction::~InputAction() { std::erase(set_.actions_, this); }

bool InputAction::isBoundTo(const Binding& binding) const {
    return std::find(bindings.begin(), bindings.end(), binding) != bindings.end();
}

}  // namespace engine
