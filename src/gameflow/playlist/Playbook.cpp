/*
 * Completes a scene's lists of quests, waves and missions from the loaded assets when the
 * component is created, leaving alone a list that already has entries.
 */
#include "gameflow/playlist/Playbook.h"

#include <algorithm>

#include "enemies/waves/WaveDefinition.h"
#include "engine/data/Assets.h"
#include "gameflow/playlist/MissionDefinition.h"
#include "gameflow/playlist/QuestDefinition.h"

namespace game {

COMPONENT(Playbook) {
    FIELD(questHolders);
    FIELD(waveHolders);
    FIELD(missionHolders);
    FIELD(animalMissions);
    FIELD(foodMissions);
    FIELD(robotMissions);
}

namespace {
template <class T, class Test>
void fillWithAll(std::vector<Ref<T>>& list, Test&& belongs) {
    if (!list.empty()) return;
    for (const std::string& name : Assets::current().names(TypeOf<T>::info))
        if (const Ref<T> each = Assets::current().get<T>(name); belongs(each)) list.push_back(each);
}
}  // namespace

void Playbook::created() {
    const auto any = [](const auto&) { return true; };
    fillWithAll(questHolders, any);
    fillWithAll(waveHolders, any);
    fillWithAll(missionHolders, [this](const Ref<MissionDefinition>& mission) {
        // Missions of a theme stay out of the general list, because the playlist adds that list to
        // each theme's own and would hold them twice. Missions are compared by object, not by
        // name.
        for (const auto* themed : {&animalMissions, &foodMissions, &robotMissions})
            if (std::ranges::find(*themed, mission.get(), &Ref<MissionDefinition>::get) != themed->end()) return false;
        return true;
    });
}

}  // namespace game
