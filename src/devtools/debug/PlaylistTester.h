#pragma once
#include "engine/core/Component.h"

namespace game {

class QuestDefinition;

/// Holds in a scene where a trial of a quest was to begin. The game does not read it.
class PlaylistTester : public Component {
public:
    bool testActive = false;
    bool repeatTestQuest = true;
    Ref<QuestDefinition> testQuest;
    int initialChunkCountOffset = 0, initialQuestCountOffset = 0, startingScore = 0;
};

}  // namespace game
