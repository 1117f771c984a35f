/*
 * Finds pilots in the ordered roster by id or by block, through an instance that is looked up on
 * first use. The pointers it hands out belong to orderedCharacters and are valid only as long as
 * their entries there.
 */
#include "progression/SpecialCharacterController.h"

#include "foundation/ZDebug.h"

namespace game {

COMPONENT(SpecialCharacterController) {}

Ref<SpecialCharacterController> SpecialCharacterController::instance() {
    static PerRun<Ref<SpecialCharacterController>> sharedInstance;
    // A failed search is not kept, so the next call searches and logs again.
    if (!*sharedInstance) sharedInstance = findComponent<SpecialCharacterController>();
    if (!*sharedInstance) ZDebug::LogError("No SpecialCharacterController. Add one to the scene.");
    return *sharedInstance;
}

CharacterMeta* SpecialCharacterController::getCharacterInfo(std::string_view id) const {
    for (const auto& character : orderedCharacters)
        if (character->characterID == id) return character.get();
    return nullptr;
}

std::vector<CharacterMeta*> SpecialCharacterController::getCharactersFromCharacterBlock(
    std::string_view characterBlock) const {
    std::vector<CharacterMeta*> members;
    for (const auto& character : orderedCharacters)
        if (character->characterBlock == characterBlock) members.push_back(character.get());
    return members;
}

}  // namespace game
