#pragma once
#include "engine/core/Component.h"

namespace game {

class MissionDefinition;
class QuestDefinition;
class WaveDefinition;

/// All quests, missions and waves that a scene can play. A list that is left out holds all there are, but for the lists
/// of a theme.
class Playbook : public Component {
public:
    std::vector<Ref<QuestDefinition>> questHolders;
    std::vector<Ref<WaveDefinition>> waveHolders;
    std::vector<Ref<MissionDefinition>> missionHolders;
    std::vector<Ref<MissionDefinition>> animalMissions, foodMissions, robotMissions;

    void created() override;
};

}  // namespace game
