#pragma once
#include <string>

#include "engine/data/Outline.h"

namespace game {

/// Reports an unknown command, and what is missing behind a known one or can be no number, choice and so on: in play it
/// would count as 0 or no. Hands the names to `Assets::mention`. The entry says where the line stands.
void checkWordsOfCommand(const std::string& line, engine::Outline entry);

}  // namespace game
