/*
 * Passes static calls on to the one worker that the singleton owns. Init must come first: until
 * then, Refresh and GetEntityList log an error, while the picture getters quietly return the
 * default icon or null.
 */
#include "services/feed/MoreGamesInterface.h"

#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(MoreGamesInterface) { FIELD(ignoreCache); }

MoreGamesWorker* MoreGamesInterface::worker() {
    const Ref<MoreGamesInterface> self = findComponent<MoreGamesInterface>();
    return self ? self->MoreGames.get() : nullptr;
}

void MoreGamesInterface::reportNoWorker() {
    ZDebug::LogError("[MoreGamesInterface] MoreGamesInterface has not been initialized.");
}

void MoreGamesInterface::Init(const std::string& host, const std::string& platform,
                              MoreGamesWorker::Finished finishedLoaded) {
    MoreGamesInterface& self = *instance();
    // The old worker's routines use its members, so they must stop before the assignment below
    // destroys it.
    self.stopAll();  // of an earlier worker
    self.MoreGames = std::make_unique<MoreGamesWorker>(self, host, platform);
    Refresh(std::move(finishedLoaded));
}

void MoreGamesInterface::Refresh(MoreGamesWorker::Finished finishedLoaded) {
    // Without a worker the callback is dropped uncalled.
    if (!worker()) return reportNoWorker();
    worker()->load(std::move(finishedLoaded), instance()->ignoreCache);
}

std::vector<GameEntity> MoreGamesInterface::GetEntityList() {
    if (worker()) return worker()->entityList;
    reportNoWorker();
    return {};
}

Ref<Texture> MoreGamesInterface::GetMoreGamesIcon(const Ref<Texture>& defaultIcon) {
    // The worker has an icon only once this game's own entry was listed with all its pictures.
    return worker() && worker()->moreGamesIcon ? worker()->moreGamesIcon : defaultIcon;
}

Ref<Texture> MoreGamesInterface::getSprite(const std::string& name) {
    return worker() ? worker()->pictures.getSprite(name) : nullptr;
}

}  // namespace game
